#include "fishing/round/scene/FishManagerS.h"

#include "engine/log.h"

namespace game {

std::string FishManagerS::GetStrModel(std::string_view) { return NOT_BUILT(); }
void FishManagerS::Init() { NOT_BUILT(); }
std::vector<std::string> FishManagerS::GetFishList() const { return NOT_BUILT(); }
std::vector<std::string> FishManagerS::GetOnlyFishList() const { return NOT_BUILT(); }

}  // namespace game
