// A letter in the mailbox, with up to seven things in it.
#pragma once

#include <string>

#include "engine/fields.h"
#include "engine/text.h"

namespace game {
using namespace engine;

struct zq_MailData {
  static constexpr int ITEM_MAX = 4;
  std::string MailID, From, Title, Content, StartTime, EndTime;
  int Annex = 0;  // 1: carries something
  std::string BaseItem1Id;
  int BaseItem1Count = 0, BaseItem1EnhancedLv = 0;
  std::string BaseItem2Id;
  int BaseItem2Count = 0, BaseItem2EnhancedLv = 0;
  std::string BaseItem3Id;
  int BaseItem3Count = 0, BaseItem3EnhancedLv = 0;
  std::string Item1Id;
  int Item1Count = 0, Item1EnhancedLv = 0;
  std::string Item2Id;
  int Item2Count = 0, Item2EnhancedLv = 0;
  std::string Item3Id;
  int Item3Count = 0, Item3EnhancedLv = 0;
  std::string Item4Id;
  int Item4Count = 0, Item4EnhancedLv = 0;
  int ConditionType = 0;  // 3 result of a race, 4 answer to the player
  int UserID = 0, LvMin = 0, LvMax = 0;
  int m_iRaceID = 0, m_iRaceRankLv = 0, m_isMailed = 0;  // a race's results
  int Item1Time = 0, Item2Time = 0, Item3Time = 0, Item4Time = 0;
  int WorldBossID = 0;  // rewards of a world boss
  static constexpr const char* Row = "t1-t40";
  FIELDS(zq_MailData, MailID, From, Title, Content, StartTime, EndTime, Annex, BaseItem1Id, BaseItem1Count,
         BaseItem1EnhancedLv, BaseItem2Id, BaseItem2Count, BaseItem2EnhancedLv, BaseItem3Id, BaseItem3Count,
         BaseItem3EnhancedLv, Item1Id, Item1Count, Item1EnhancedLv, Item2Id, Item2Count, Item2EnhancedLv, Item3Id,
         Item3Count, Item3EnhancedLv, Item4Id, Item4Count, Item4EnhancedLv, ConditionType, UserID, LvMin, LvMax,
         m_iRaceID, m_iRaceRankLv, m_isMailed, Item1Time, Item2Time, Item3Time, Item4Time, WorldBossID)
};

// Where the things in a letter stand: three base items, then four others.
struct MailSlot {
  std::string zq_MailData::* id;
  int zq_MailData::*count, zq_MailData::*level;
  bool isBase;
  // In any letter case a base item is none when it is called so, another one only in small letters.
  bool IsEmpty(const zq_MailData& letter) const {
    const std::string& name = letter.*id;
    return name.empty() || letter.*count == 0 || name == "empty" || (isBase && Text::SameWithoutCase(name, "empty"));
  }
};
inline constexpr MailSlot MailSlots[] = {
    {&zq_MailData::BaseItem1Id, &zq_MailData::BaseItem1Count, &zq_MailData::BaseItem1EnhancedLv, true},
    {&zq_MailData::BaseItem2Id, &zq_MailData::BaseItem2Count, &zq_MailData::BaseItem2EnhancedLv, true},
    {&zq_MailData::BaseItem3Id, &zq_MailData::BaseItem3Count, &zq_MailData::BaseItem3EnhancedLv, true},
    {&zq_MailData::Item1Id, &zq_MailData::Item1Count, &zq_MailData::Item1EnhancedLv, false},
    {&zq_MailData::Item2Id, &zq_MailData::Item2Count, &zq_MailData::Item2EnhancedLv, false},
    {&zq_MailData::Item3Id, &zq_MailData::Item3Count, &zq_MailData::Item3EnhancedLv, false},
    {&zq_MailData::Item4Id, &zq_MailData::Item4Count, &zq_MailData::Item4EnhancedLv, false}};

}  // namespace game
