// What is told of a fight when it is over.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

enum class FSMRule;
struct zq_FightInfoData;

namespace ZqUtil {

// For the server, with every request that ends one.
Map<std::string, std::string> DicFishing();
// For tests: entries while the fight runs, written to a file of the data folder at its end.
std::vector<zq_FightInfoData>& FightInfo();
void FightStrAdd(std::string_view name, std::string_view value, std::string_view time);
std::string FishState(FSMRule state);
void WriteFightInfoToLocal();

}  // namespace ZqUtil

}  // namespace game
