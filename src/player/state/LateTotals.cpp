/*
 * Keeps, for each total of an answer, what the player had when it came, and later sets the total
 * only if he still has just that much; where the amount has changed it calls NetLogin::Doubt
 * instead.
 */
#include "player/state/LateTotals.h"

#include "data/Equip.h"
#include "data/zq_GameData.h"
#include "net/session/NetLogin.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

int Held(std::string_view id) {
  using G = zq_GameData;
  const SaveData_User& player = *zq_UserInfo::UserData();
  if (G::IsCash(id)) return player.m_nCash();
  if (G::IsGold(id)) return player.m_nGold();
  if (G::IsFishCoin(id)) return player.FishCoin();
  if (G::IsEnergy(id)) return player.m_nEnergy();
  const Ptr<Equip> item = zq_UserInfo::Instance().GetProp(id);
  // Whatever the profile doesn't count itself is looked up in the bag, where a missing item counts
  // as 0.
  return item ? item->Count : 0;
}

}  // namespace

LateTotals::LateTotals(const std::vector<Ptr<Equip>>& totals) {
  for (const Ptr<Equip>& total : totals) m_totals.emplace_back(total, Held(total->ID));
}

void LateTotals::Take(std::string_view reason, std::string_view detail) const {
  for (const auto& [total, before] : m_totals) {
    if (before != Held(total->ID)) {
      NetLogin::Doubt();
    } else {
      // The true replaces the amount, so a total of 80 over 50 gives 80, not 130.
      zq_UserInfo::Instance().AddItem_Enhance(total, true, reason, detail);
    }
  }
}

}  // namespace game
