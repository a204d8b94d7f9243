/*
 * Keeps the player's tanks as two lists side by side: the IDs that he owns, and an entry with the
 * fish for each known tank, owned or not. TestParse fills both from the login, Read from the local
 * save. The questions then join an ID to its entry here and to its row in the game's tables, which
 * tells size and price. The ID contains the size, so widening a tank has to change it in both
 * lists and in the main tank's ID.
 */
#include "aquarium/sim/UAquaData.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"

namespace game {

void UAquaData::TestParse(const SaveData& data) {
  told = ToolTime::SerTimeNewest;
  m_strMainAquaID = data.Aqua.id;
  m_ListUser = data.Aqua.a;
  m_ListData.clear();
  for (const auto& [tank, fishes] : data.Aqua.p) {
    const auto entry = Ptr<FishAquarium>::New();
    entry->m_strAquaID = tank;
    for (const Ptr<AquaInfo::AquaFish>& fish : fishes) {
      const Ptr<FishingAqua> kept = fish ? addAquaFish(*fish) : nullptr;
      // addAquaFish may give nothing for a record. It must not get into the list, since the loops
      // over the fish read each one without a check.
      if (kept) entry->m_listAquaFish->push_back(kept);
    }
    m_ListData.push_back(entry);
  }
}

// --- Questions

Ptr<FishAquarium> UAquaData::Entry(std::string_view strAquaID) const {
  const auto found = std::ranges::find(m_ListData, strAquaID, [](const auto& tank) { return tank->m_strAquaID; });
  return found == m_ListData.end() ? nullptr : *found;
}

Ptr<AquaFishes> UAquaData::GetAquaData(std::string_view strAquaID) const {
  const Ptr<FishAquarium> tank = Entry(strAquaID);
  return tank ? tank->m_listAquaFish : Ptr<AquaFishes>::New();
}

bool UAquaData::IsUserInclude(std::string_view strAquaID) const {
  const Ptr<zq_Data_Aquarium> wanted = zq_GameData::GetAquarium(strAquaID);
  return wanted && std::ranges::any_of(m_ListUser, [&wanted](const std::string& owned) {
           const Ptr<zq_Data_Aquarium> row = zq_GameData::GetAquarium(owned);
           return row && row->m_strAquaBaseID == wanted->m_strAquaBaseID;
         });
}

int UAquaData::GetAquaCurrSize(std::string_view strAquaID) const {
  return static_cast<int>(GetAquaData(strAquaID)->size());
}

int UAquaData::GetAquaMaxSize(std::string_view strAquaID) const {
  const Ptr<zq_Data_Aquarium> tank = zq_GameData::GetAquarium(strAquaID);
  return tank ? tank->m_iMaxCount : 0;
}

bool UAquaData::IsFullCurAqua(std::string_view strAquaID) const {
  // A tank without a row has a size of 0, so 0 >= 0 makes it full and no catch is landed in it.
  return GetAquaCurrSize(strAquaID) >= GetAquaMaxSize(strAquaID);
}

bool UAquaData::IsFullAqua(int reserve) const {
  int room = 0;
  // A tank that holds more than its size takes room from the others. Two tanks of size 5 with 5
  // and 3 fish leave a room of 2, which is full for a reserve of 2 but not for 1.
  for (const std::string& tank : m_ListUser) room += GetAquaMaxSize(tank) - GetAquaCurrSize(tank);
  return room <= reserve;
}

std::string UAquaData::GetAquaForLandingFish() const {
  if (!IsFullCurAqua(m_strMainAquaID)) return m_strMainAquaID;
  const auto found = std::ranges::find_if(m_ListUser, [this](const std::string& tank) { return !IsFullCurAqua(tank); });
  return found == m_ListUser.end() ? "" : *found;
}

Ptr<zq_Data_Aquarium> UAquaData::PriceRowOf(std::string_view strAquaID) {
  return zq_GameData::GetAquarium(TankSizes::Following(strAquaID));
}
Ptr<zq_Data_Aquarium> UAquaData::NextSizeOf(std::string_view strAquaID) {
  // The row with the price and the tank that results can differ: Aqua_01_01 is priced by
  // Aqua_01_02 but becomes Aqua_01_06. Without a price row there is no next size, whatever Next
  // names.
  return PriceRowOf(strAquaID) ? zq_GameData::GetAquarium(TankSizes::Next(strAquaID)) : nullptr;
}

std::vector<std::string> UAquaData::GetDefListAquaID() const {
  std::vector<std::string> tanks, bases;
  for (const Ptr<FishAquarium>& tank : m_ListData) {
    const Ptr<zq_Data_Aquarium> row = zq_GameData::GetAquarium(tank->m_strAquaID);
    // The first entry of each base stands for it, in the order of m_ListData. A tank without a row
    // is left out.
    if (!row || std::ranges::find(bases, row->m_strAquaBaseID) != bases.end()) continue;
    bases.push_back(row->m_strAquaBaseID);
    tanks.push_back(tank->m_strAquaID);
  }
  return tanks;
}

int UAquaData::GetTransferAquaIdx(std::string_view strAquaID) const {
  const auto found = std::ranges::find(m_ListData, strAquaID, [](const auto& tank) { return tank->m_strAquaID; });
  return found == m_ListData.end() ? -1 : static_cast<int>(found - m_ListData.begin());
}

bool UAquaData::IsHaveLove() const {
  return std::ranges::any_of(m_ListData, [](const Ptr<FishAquarium>& tank) {
    return std::ranges::any_of(*tank->m_listAquaFish, [](const auto& fish) { return fish->m_fishlove == 1; });
  });
}

int UAquaData::NumberOf(std::string_view strAquaID) {
  const std::vector<std::string> parts = Text::Split(strAquaID, "_");
  return parts.size() > 1 ? Text::Int(parts[1]) : 0;
}

// --- What the server has confirmed

// The server has taken it in, so a tank that it did not tell of at the login gets its entry now.
void UAquaData::AddFish(std::string_view strAquaID, const Ptr<FishingAqua>& fish) {
  Ptr<FishAquarium> tank = Entry(strAquaID);
  if (!tank) {
    // Neither listed nor owned: the fish is dropped before anything in it has changed.
    if (std::ranges::find(m_ListUser, strAquaID) == m_ListUser.end()) return;
    tank = Ptr<FishAquarium>::New();
    tank->m_strAquaID = strAquaID;
    m_ListData.push_back(tank);
  }
  fish->m_strAquaID = strAquaID;
  tank->m_listAquaFish->push_back(fish);
}

void UAquaData::RemoveFish(std::string_view strAquaID, const Ptr<FishingAqua>& fish) {
  // This is the entry's own list, so erasing from it changes the tank, and later fish move up by
  // one index. For an unknown tank it is a fresh empty list, and nothing happens.
  const Ptr<AquaFishes> fishes = GetAquaData(strAquaID);
  const auto found = std::ranges::find(*fishes, fish);
  if (found != fishes->end()) fishes->erase(found);
}

void UAquaData::SetMainAqua(std::string_view strAquaID) {
  m_strMainAquaID = strAquaID;
  zq_UserInfo::Instance().SaveX_Aqua();
}

void UAquaData::Rename(std::string_view oldID, const std::string& newID) {
  for (const Ptr<FishAquarium>& tank : m_ListData) {
    if (tank->m_strAquaID == oldID) tank->m_strAquaID = newID;
  }
}

void UAquaData::BuyAqua(const std::string& baseID, const std::string& newID) {
  m_ListUser.push_back(newID);
  // The entry that was on offer becomes the owned tank by taking the new ID. If there was none,
  // only the list of owned tanks grows, and AddFish makes the entry with the first fish.
  Rename(baseID, newID);
}

std::string UAquaData::IncreaseAquaSize(std::string_view oldID, const std::string& newID) {
  if (m_strMainAquaID == oldID) m_strMainAquaID = newID;
  const auto owned = std::ranges::find(m_ListUser, oldID);
  if (owned != m_ListUser.end()) m_ListUser.erase(owned);
  // The new ID goes to the end and not into the old one's place: of tanks A and B, widening A
  // leaves B first. GetAquaForLandingFish follows this order when the main tank is full.
  m_ListUser.push_back(newID);
  Rename(oldID, newID);
  return newID;
}

// --- For the local save

void UAquaData::Write(JSONObject json) const {
  std::string owned;
  for (const std::string& tank : m_ListUser) owned += tank + ",";
  json.SetField("User", owned);
  json.SetField("MainAqua", m_strMainAquaID);
  JSONObject tanks = JSONObject::arr();
  for (const Ptr<FishAquarium>& tank : m_ListData) {
    const JSONObject written = JSONObject::obj();
    tank->DataToJsonNew(written);
    tanks.Add(written);
  }
  json.SetField("Data", tanks);
}

// Adds to both lists without clearing them, so they have to be empty before; a second read would
// double the tanks. The main tank and the owned IDs are read alike for both formats, and `read` is
// the method that knows the format of an entry.
void UAquaData::Read(const JSONObject& json, void (FishAquarium::*read)(JSONObject)) {
  m_strMainAquaID = json["MainAqua"].str();
  for (const std::string& tank : Text::Split(json["User"].str(), ",")) {
    // Write puts a comma after the last ID too, so an empty piece can follow it. That must not
    // become a tank.
    if (tank.size() > 1) m_ListUser.push_back(tank);
  }
  for (const JSONObject& one : json.GetList("Data")) {
    const auto tank = Ptr<FishAquarium>::New();
    ((*tank).*read)(one);
    m_ListData.push_back(tank);
  }
}

void UAquaData::DataSetFromJson(JSONObject json) { Read(json, &FishAquarium::DataSetFromJson); }
void UAquaData::CompatibleHistoryJson(JSONObject json) { Read(json, &FishAquarium::CompatibleHistoryJson); }

void UAquaData::JianRongStars() {
  for (const Ptr<FishAquarium>& tank : m_ListData) {
    for (const Ptr<FishingAqua>& fish : *tank->m_listAquaFish) {
      // The field takes the rarity here, whatever its name says. A fish whose kind has no row
      // keeps the value it had.
      if (const Ptr<zq_FishData> kind = zq_GameData::GetFish(fish->m_strFishID))
        fish->m_nAquaFishUID = kind->m_iRareRate;
    }
  }
}

}  // namespace game
