/*
 * Carries the player's fish and tanks between the save's records, JSON and memory, and puts tanks
 * in order. EachMember ties each saved member to a key number and serves reading and writing
 * alike, so the two can't drift apart. The current form puts "t" before the number and the older
 * one "m"; writing uses only "t". Tanks go through the same steps and hand each fish on to its own
 * methods. From takes the other way in, from a save record, and fills what depends on the kind of
 * fish from the game's tables.
 */
#include "aquarium/sim/FishingAqua.h"

#include <array>

#include "aquarium/sim/UAquaData.h"
#include "core/Debugger.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

int GoldOfAStep(const zq_FishData& fish, int grade) {
  // The order must follow the grades from 0 for D to 6 for SSS: grade 2 takes the gold of B. A
  // grade outside that range gives 0 instead of reading past the array.
  const std::array gold{fish.m_iGoldPerGrowthD,  fish.m_iGoldPerGrowthC, fish.m_iGoldPerGrowthB,
                        fish.m_iGoldPerGrowthA,  fish.m_iGoldPerGrowthS, fish.m_iGoldPerGrowthSS,
                        fish.m_iGoldPerGrowthSSS};
  return grade >= 0 && grade < static_cast<int>(gold.size()) ? gold[static_cast<std::size_t>(grade)] : 0;
}

// "Fish_01_01_9" was written by an old version.
std::string WithTwoDigits(const std::string& fish) {
  const std::vector<std::string> parts = Text::Split(fish, "_");
  // Only an id of four parts with a single character at the end is changed: "Fish_01_01_9" becomes
  // "Fish_01_01_09", while "Fish_01_01_12" stays.
  if (parts.size() != 4 || parts[3].size() != 1) return fish;
  return parts[0] + "_" + parts[1] + "_" + parts[2] + "_0" + parts[3];
}

// All members with the numbers of their keys, in the order in which they are written.
template <class Fish, class Visit>
void EachMember(Fish& fish, Visit visit) {
  // These numbers are the keys of stored data. Giving one to another member would make existing
  // saves read wrongly, so a new member needs a number of its own; the gaps, such as 4 to 7, are
  // no mistake to be closed up. Fish is a template parameter so that const fish can be written
  // with the same list.
  visit(1, fish.m_strFishID);
  visit(2, fish.m_fFishWeight);
  visit(3, fish.m_strStartDate);
  visit(8, fish.m_strAquaID);
  visit(9, fish.m_nAquaFishUID);
  visit(10, fish.m_fishlove);
  visit(12, fish.m_strWordMapID);
  visit(13, fish.m_bIsStampBoss);
  visit(14, fish.m_bIsStampBigFish);
  visit(15, fish.m_bIsStampSpecial);
  visit(16, fish.m_bIsStampNewFish);
  visit(17, fish.m_bIsStampNewRecord);
  visit(18, fish.m_bIsGoldBoos);
  visit(19, fish.m_iGoldFish);
  visit(20, fish.m_iGradeFish);
  visit(21, fish.m_strFishMoveDate);
  visit(22, fish.m_iTimeFishNeedGrow);
  visit(23, fish.m_iGoldFishNeedGrow);
  visit(24, fish.m_iGrowMax);
  visit(25, fish.m_getActivityReward);
  visit(26, fish.m_strUpdateDate);
}

// The member's type picks the overload, so a member of a new type in EachMember needs one here
// too.
void Read(const JSONObject& value, std::string& member) { member = value.str(); }
void Read(const JSONObject& value, float& member) { member = value.f(); }
void Read(const JSONObject& value, int& member) { member = value.i(); }
void Read(const JSONObject& value, std::int64_t& member) { member = static_cast<std::int64_t>(value.n()); }
void Read(const JSONObject& value, bool& member) { member = value.b(); }

void ReadFish(FishingAqua& fish, const JSONObject& json, char key) {
  // With 't' and 20 the key is "t20", which goes into m_iGradeFish.
  EachMember(fish, [&](int number, auto& member) { Read(json[key + std::to_string(number)], member); });
}

void ReadTank(FishAquarium& tank, const JSONObject& json, const std::string& key, bool isOld) {
  tank.m_strAquaID = json[key + "1"].str();
  const JSONObject fishes = json[key + "2"];
  // Anything but an array leaves the tank without new fish, and entries that aren't objects are
  // skipped. Fish are appended, so the tank should be fresh when it is read.
  if (fishes.type() == JSONObject::Type::ARRAY) {
    for (const JSONObject& one : fishes.list()) {
      if (one.type() != JSONObject::Type::OBJECT) continue;
      const auto fish = Ptr<FishingAqua>::New();
      isOld ? fish->CompatibleHistoryJson(one) : fish->DataSetFromJson(one);
      tank.m_listAquaFish->push_back(fish);
    }
  }
  tank.m_nAquaGradeUp = json[key + "4"].i();
}

}  // namespace

Ptr<FishingAqua> FishingAqua::From(const AquaInfo::AquaFish& fish) {
  const Ptr<zq_FishData> kind = zq_GameData::GetFish(fish.t1);
  // Without the row, the rarity, growth and gold below can't be filled, so no fish is made and the
  // caller must be ready for null.
  if (!kind) {
    Debugger::LogError("the fish data is null ,fishID :  " + fish.t1);
    return nullptr;
  }
  const auto kept = Ptr<FishingAqua>::New();
  kept->m_strFishID = fish.t1;
  kept->m_fFishWeight = fish.t2;
  kept->m_strAquaID = fish.t3;
  kept->m_strWordMapID = fish.t4;
  kept->m_iGradeFish = fish.t5;
  kept->m_strStartDate = fish.t6;
  kept->m_strFishMoveDate = fish.t7;
  kept->m_iGoldFish = fish.t8;
  kept->m_fishlove = fish.t10;
  kept->m_getActivityReward = fish.t11;
  // From here on the values come from the tables, not the save, so a changed table also reaches
  // fish that were caught before.
  kept->m_nAquaFishUID = kind->m_iRareRate;
  // A kind that costs no cash to complete pays gold: 0 gives true, 3 gives false.
  kept->m_bIsGoldBoos = kind->m_iGrowthCompleteCash < 1;
  kept->m_iTimeFishNeedGrow = kind->m_iGrowthMinute;
  kept->m_iGrowMax = kind->m_iGrowthMax;
  kept->m_iGoldFishNeedGrow = GoldOfAStep(*kind, fish.t5);
  return kept;
}

void FishingAqua::DataSetFromJson(JSONObject json) {
  ReadFish(*this, json, 't');
  // Done after reading, so that later lookups by id meet the two-digit form.
  m_strFishID = WithTwoDigits(m_strFishID);
}

void FishingAqua::CompatibleHistoryJson(JSONObject json) { ReadFish(*this, json, 'm'); }

void FishingAqua::DataToJsonNew(JSONObject json) const {
  EachMember(*this, [&json](int number, const auto& member) {
    const std::string key = "t" + std::to_string(number);
    // decltype of the parameter includes const and the reference, so a comparison with plain float
    // would never match. Floats are widened to double for SetField; the other types go as they
    // are.
    if constexpr (std::is_same_v<decltype(member), const float&>) {
      json.SetField(key, static_cast<double>(member));
    } else {
      json.SetField(key, member);
    }
  });
}

void FishAquarium::DataSetFromJson(JSONObject json) { ReadTank(*this, json, "t", false); }
void FishAquarium::CompatibleHistoryJson(JSONObject json) { ReadTank(*this, json, "m", true); }

void FishAquarium::DataToJsonNew(JSONObject json) const {
  const JSONObject fishes = JSONObject::arr();
  for (const Ptr<FishingAqua>& fish : *m_listAquaFish) {
    JSONObject written = JSONObject::obj();
    // The object is passed by value and still comes back filled, because copies of a JSONObject
    // share their content. The same lets a copy of the const array take the new entry below.
    fish->DataToJsonNew(written);
    JSONObject(fishes).Add(written);
  }
  json.SetField("t1", m_strAquaID);
  json.SetField("t2", fishes);
  json.SetField("t4", m_nAquaGradeUp);
}

int FishAquarium::CompareTo(const FishAquarium& other) const {
  const UAquaData& tanks = *zq_UserInfo::AquaData();
  const bool isOwned = tanks.IsUserInclude(m_strAquaID);
  // Ownership outweighs the number: an owned tank 5 comes before tank 2 that isn't owned. Within a
  // group the difference decides, so 2 against 5 gives -3 and equal numbers give 0.
  if (isOwned != tanks.IsUserInclude(other.m_strAquaID)) return isOwned ? -1 : 1;
  return UAquaData::NumberOf(m_strAquaID) - UAquaData::NumberOf(other.m_strAquaID);
}

}  // namespace game
