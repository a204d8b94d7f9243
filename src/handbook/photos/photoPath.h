#pragma once

#include <string>
#include <string_view>

namespace game::ZqUtil {

std::string FishPhotoPathCtrl(std::string_view fishid);  // where the photo of a caught fish is kept

}  // namespace game::ZqUtil
