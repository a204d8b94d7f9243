// Message ids are no numbers of their own but the hash of the class's full name, as in "proto.ReqHeartBeat".
#pragma once

#include <cstdint>
#include <string_view>

namespace game {

struct StringUtility {
  static std::uint32_t Hash(std::string_view msgType);
};

}  // namespace game
