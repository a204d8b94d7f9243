/*
 * Writes what the player has as sorted lines of text, once from the server's save and once from
 * the game's own memory, so that both lists can be laid side by side. Each function gathers plain
 * numbers in a map and whole records as JSON, and Lines adds gear, name and quest to them. The
 * labels have to be spelled alike in both functions, or a thing that is equal on both sides shows
 * up as a difference.
 */
#include "monkey/belongings.h"

#include <algorithm>

#include "aquarium/sim/UAquaData.h"
#include "engine/clock.h"
#include "engine/json.h"
#include "hub/settings/zq_SettingData.h"
#include "player/profile/SaveData_User.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "server/players/Rules.h"

namespace game {

namespace {

using Counts = Map<std::string, int>;

void AddParts(Counts& counts, const PsionicFishMap& spirits) {
  // The key has the spirit's id but not its tank, so the same parts in another tank give the same
  // line.
  for (const auto& [id, spirit] : spirits) counts.Set("parts of " + id, spirit->Debris);
}

// What both sides keep in the same records.
using Records = std::vector<std::string>;

template <class T>
void Add(Records& records, const std::string& kind, const T& record) {
  records.push_back(kind + " " + ToJson(record));
}
template <class T>
void AddEach(Records& records, const std::string& kind, const Map<std::string, T>& all) {
  for (const auto& [id, record] : all) Add(records, kind + " " + id, record);
}
template <class T>
void AddEach(Records& records, const std::string& kind, const std::optional<T>& all) {
  // A part that the save doesn't have adds no lines, just as an empty map on the other side adds
  // none.
  if (all) AddEach(records, kind, *all);
}

template <class Worn>
std::vector<std::string> Lines(Records lines, const Counts& counts, const std::vector<Ptr<Equip>>& items,
                               const Worn& worn, const std::string& name, const std::string& quest) {
  lines.push_back("wears " + worn.RodID + " " + worn.ReelID + " " + worn.LineID + " " + worn.LureID);
  lines.push_back("is called " + name);
  lines.push_back("follows " + quest);
  for (const auto& [what, count] : counts) {
    // An entry of 0 on one side has to equal a missing entry on the other, so neither gives a
    // line; 5 of gold give "gold 5".
    if (count > 0) lines.push_back(what + " " + std::to_string(count));
  }
  for (const Ptr<Equip>& item : items) {
    if (item->Count > 0) {
      lines.push_back(item->ID + " " + std::to_string(item->Count) + ", level " + std::to_string(item->UpgLv));
    }
  }
  // The two sides may hold the same things in a different order; after sorting only the content
  // counts.
  std::ranges::sort(lines);
  return lines;
}

}  // namespace

std::vector<std::string> KeptBelongings(const SaveData& save) {
  UserBase base = save.Base;
  // Energy is brought up to the present on a copy, as the save is const and the stored figure
  // belongs to an earlier moment.
  server::RefillEnergy(base, DateTime::UtcNow() + Clock::Offset());
  Counts counts = save.CoinActivity.Coins;
  counts.Set("gold", base.Gold);
  counts.Set("jewels", base.Jewel);
  counts.Set("fish coins", base.FishCoin);
  counts.Set("energy", base.Energy);
  counts.Set("experience", base.Exp);
  counts.Set("event coins", base.ActivityCoin);
  for (const auto& [tank, fish] : save.Aqua.p) counts.Set("fish in " + tank, static_cast<int>(fish.size()));
  if (save.Psionic && save.Psionic->PsionicAqua) {
    for (const auto& [tank, spirits] : *save.Psionic->PsionicAqua) AddParts(counts, spirits);
  }
  Records records;
  AddEach(records, "letter", save.MailInfo);
  AddEach(records, "page", save.HandbookInfo);
  AddEach(records, "gift", save.FreeGiftInfo);
  AddEach(records, "looks of", save.EquipSkin);
  AddEach(records, "trophy", save.Achv);
  Add(records, "coupons", save.Coupons);
  Add(records, "season", save.SeasonTheory);
  Add(records, "day", save.Live);
  Add(records, "week", save.LiveWeek);
  return Lines(std::move(records), counts, save.HaveItems, save.EquipOn, save.SettingInfo ? save.SettingInfo->Name : "",
               save.Quest ? save.Quest->ID : "");
}

std::vector<std::string> KnownBelongings() {
  // The player is used without a check, so this may only be called once the game has loaded him.
  const SaveData_User& player = *zq_UserInfo::UserData();
  Counts counts = player.m_DCoinS;
  counts.Set("gold", player.m_nGold());
  counts.Set("jewels", player.m_nCash());
  counts.Set("fish coins", player.FishCoin());
  counts.Set("energy", player.m_nEnergy());
  counts.Set("experience", player.m_iExp());
  counts.Set("event coins", player.m_nActivityCoin);
  for (const Ptr<FishAquarium>& tank : zq_UserInfo::AquaData()->m_ListData) {
    // An empty tank gives 0, which Lines drops, so it equals a tank that the save doesn't list.
    counts.Set("fish in " + tank->m_strAquaID, static_cast<int>(tank->m_listAquaFish->size()));
  }
  for (const auto& [tank, spirits] : zq_UserInfo::m_dicPsionicFish) AddParts(counts, spirits->_PsionicFishInfo);
  Records records;
  AddEach(records, "letter", zq_UserInfo::m_dicMailInfo);
  AddEach(records, "page", zq_UserInfo::m_dicHandbookInfo);
  AddEach(records, "gift", zq_UserInfo::m_dicFreeSpaGift);
  AddEach(records, "looks of", zq_UserInfo::m_dicEquipSkin);
  AddEach(records, "trophy", AchieveInfo::AchvInfo);
  Add(records, "coupons", zq_UserInfo::m_listCoupons);
  Add(records, "season", player.seasonTheory);
  Add(records, "day", player.m_LiveInfo);
  Add(records, "week", player.m_LiveWeekInfo);
  return Lines(std::move(records), counts, player.m_listProp, player.m_EquipOn, zq_UserInfo::SetData->m_strName(),
               player.CurrQuestID);
}

}  // namespace game
