/*
 * Works out from the tables, a save and the time what a player has: his level, his energy, his
 * beginnings and what counts for the day. Only the limits are kept here, built once; all else is
 * returned or stands in the save that is passed in. NewSave sets the first level and full energy,
 * then lets GiveTanks, OpenOffers and EventCatches fill in their parts. RefillEnergy and UseEnergy
 * share EnergyTime, the moment from which the next point is counted.
 */
#include "server/players/Rules.h"

#include <algorithm>
#include <cmath>

#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "player/save/ProfileSave.h"
#include "player/save/SaveData.h"
#include "quests/QuestSave.h"

namespace game::server {

// Built at the first call and the same object ever after, so the reference may be kept.
// RefillEnergy counts with EnergyMax and ReplyEnergyTime from here, so that server and client go
// by the same numbers.
const MainTain& Limits() {
  static const MainTain limits = [] {
    MainTain made;
    made.RT = -1;
    made.ChatCharLtd = 60;
    made.ChatLineLtd = 50;
    made.ChatIntv = 10;
    made.AquaFHMax = 5;
    made.EnergyMax = 30;
    made.FightingStyle = 1;  // close to the water
    made.UseEnergy = 1;
    made.ReplyEnergyTime = 3;
    made.MemoryNum = 1;  // players may be asked how they like the game
    return made;
  }();
  return limits;
}

// A feature that no row names stays shut at every level.
bool HasOpened(const Tables& tables, int level, std::string_view feature) {
  return std::ranges::any_of(tables.Rows<zq_NewPersionCSV>("Person"), [&](const Ptr<zq_NewPersionCSV>& row) {
    return row->funcopen == feature && row->Lv <= level;
  });
}
bool HasOpened(const Tables& tables, const SaveData& save, std::string_view feature) {
  return HasOpened(tables, save.Base.Level, feature);
}

int HighestLevel(const Tables& tables) {
  const std::vector<Ptr<zq_NewPersionCSV>>& rows = tables.Rows<zq_NewPersionCSV>("Person");
  // Takes the last row, so the rows have to stand in rising order of level.
  return rows.empty() ? 1 : rows.back()->Lv;
}

int LevelOf(const Tables& tables, const SaveData& save) {
  int level = save.Base.Level;
  for (const Ptr<zq_NewPersionCSV>& row : tables.Rows<zq_NewPersionCSV>("Person")) {
    // LvMax of the save caps what experience can give, but not a level he already has.
    if (row->exp <= save.Base.Exp && row->Lv <= save.OtherConst.LvMax) level = std::max(level, row->Lv);
  }
  return level;
}

Period MarketEvent(DateTime now) {
  constexpr int saturday = 6;
  const int day = now.dayOfWeek();
  // Sunday is 0 and belongs to the weekend that began the day before, hence -1. Wednesday, 3,
  // gives 6 - 3 = 3 days ahead, and Saturday 0. The end, two days on, is Monday's midnight.
  const DateTime start = now.date().AddDays(day == 0 ? -1 : saturday - day);
  return {start, start.AddDays(2)};
}

SaveData NewSave(const Tables& tables, DateTime now) {
  const std::string time = now.Text(TimeForm);
  const auto item = [](const char* id, int count, int level = 0) {
    const auto made = Ptr<Equip>::New();
    made->ID = id;
    made->Count = count;
    made->UpgLv = level;
    return made;
  };
  SaveData save;
  const Ptr<zq_NewPersionCSV> first = tables.Find("Person", &zq_NewPersionCSV::Lv, 1);
  save.Base.Level = 1;
  save.Base.Exp = first ? first->exp : 0;
  save.Base.Energy = Limits().EnergyMax;
  save.Base.EnergyTime = time;
  save.Base.Gold = 1000;
  save.Base.Jewel = 100;
  save.OtherConst.BagSlot = 15;
  save.OtherConst.LvMax = HighestLevel(tables);
  save.HaveItems = {item("Rod_0001_01", 0, 1), item("Sr_0001_01", 0, 1), item("Line_0001_01", 20),
                    item("Bait_0001_01", 20)};
  save.EquipOn.RodID = "Rod_0001_01";
  save.EquipOn.ReelID = "Sr_0001_01";
  save.EquipOn.LineID = "Line_0001_01";
  save.EquipOn.LureID = "Bait_0001_01";
  save.Quest = Ptr<QuestInfo>::New();
  save.Quest->ID = "Q01001";
  save.Quest->Date = time;
  constexpr std::size_t tasks = 3;  // a day's
  for (const Ptr<zq_DailyQuestData>& quest : tables.Rows<zq_DailyQuestData>("QuestData")) {
    if (save.DailyQuest.DailyItem.size() == tasks) break;
    save.DailyQuest.DailyItem.push_back(Ptr<DailyItem>::New(DailyItem{quest->m_strID, quest->m_iMap, 0, time}));
  }
  save.Aqua = {"Aqua_01_01", {{"Aqua_01_01", {}}}, {"Aqua_01_01"}};
  GiveTanks(save, tables);
  OpenOffers(save, tables, now);
  EventCatches(save, now);
  save.PlayData.MaxPlaceIdx = 1;
  save.PlayData.CreateTime = time;
  save.SettingInfo = Ptr<SettingInfo>::New();
  save.SettingInfo->Music = save.SettingInfo->SoundEffect = 1;
  save.SettingInfo->Vibration = save.SettingInfo->CameraShoot = 1;
  save.SettingInfo->Head = 1;
  return save;
}

void GiveTanks(SaveData& save, const Tables& tables) {
  const auto baseOf = [&tables](const std::string& id) {
    const Ptr<zq_Data_Aquarium> row = tables.Find("AquariumData", &zq_Data_Aquarium::m_strAquaID, id);
    return row ? row->m_strAquaBaseID : "";
  };
  // A tank added here is seen in the next round, so of several new ones with the same base only
  // the first that can be bought gets in.
  for (const Ptr<zq_Data_Aquarium>& tank : tables.Rows<zq_Data_Aquarium>("AquariumData")) {
    const bool isThere =
        std::ranges::any_of(save.Aqua.p, [&](const auto& one) { return baseOf(one.first) == tank->m_strAquaBaseID; });
    if (tank->m_bCanBuy && !isThere) save.Aqua.p.Add(tank->m_strAquaID, {});
  }
}

ActivityCanSave& EventCatches(SaveData& save, DateTime now) {
  const std::string today = now.date().Text(TimeForm);
  Ptr<ActivityCanSave>& counts = save.ActivityCanSave;
  // Both are midnights as text, so they differ as soon as the date does, and the counts begin
  // anew.
  if (!counts || counts->LastestTime != today) {
    counts = Ptr<ActivityCanSave>::New();
    counts->LastestTime = today;
  }
  return *counts;
}

void RefillEnergy(UserBase& base, DateTime now) {
  const auto since = DateTime::Parse(base.EnergyTime);
  const int most = Limits().EnergyMax;
  // More than the most is a gift's and stays.
  if (!since || *since > now || base.Energy >= most) {
    base.EnergyTime = now.Text(TimeForm);
    return;
  }
  const int minutes = Limits().ReplyEnergyTime;
  // Only whole points count, and EnergyTime moves on by just what they took: 10 points at 12:00
  // are 13 at 12:10, with 12:09 kept, so the odd minute isn't lost.
  const double points = std::floor((now - *since).totalMinutes() / minutes);
  // Compared as double, since the points of a very long absence might not fit an int.
  base.Energy = static_cast<int>(std::min<double>(most, base.Energy + points));
  base.EnergyTime = (base.Energy == most ? now : since->AddMinutes(points * minutes)).Text(TimeForm);
}

void UseEnergy(UserBase& base, int energy, DateTime now) {
  // From full, the wait for the next point begins now. Below that the old time stays, or each use
  // would throw away the minutes already waited.
  if (base.Energy >= Limits().EnergyMax) base.EnergyTime = now.Text(TimeForm);
  base.Energy = std::max(0, base.Energy - energy);
}

}  // namespace game::server
