/*
 * Works out a step's name and number from the player's catch count, and gives none without a
 * player or past the limit.
 */
#include "web/Funnel.h"

#include "player/zq_UserInfo.h"

namespace game {

namespace {

constexpr int kLastCatches = 20, kByFish = 100;

}  // namespace

std::optional<int> Funnel::Fish() {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  // 0 catches give fish 1 and 20 give fish 21; from 21 on there is none.
  if (!player || player->m_nCatchCnt > kLastCatches) return {};
  return player->m_nCatchCnt + 1;
}

std::optional<Funnel::Step> Funnel::Next(std::string_view what, int code) {
  const std::optional<int> fish = Fish();
  if (!fish) return {};
  return Step{"fish" + std::to_string(*fish) + std::string(what), kByFish * (*fish - 1) + code};
}

std::optional<Funnel::Step> Funnel::Of(std::string_view stage, int code, bool isCounted) {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  // A catch already counted raises the limit by one, so both cases end at fish 21.
  if (!player || player->m_nCatchCnt > kLastCatches + (isCounted ? 1 : 0)) return {};
  const int fish = player->m_nCatchCnt + (isCounted ? 0 : 1);
  return Step{std::string(stage) + std::to_string(fish), code + kByFish * fish};
}

}  // namespace game
