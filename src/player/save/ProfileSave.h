// The profile, settings and counters in the player's save.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

// Held by value in SaveData, so a reply without it gives level 0 and empty purses, not a null. The
// amounts are plain ints and must stay within 2,147,483,647.
struct UserBase {
  int Level = 0, Exp = 0, Energy = 0;
  std::string EnergyTime;
  int Gold = 0, Jewel = 0, FishCoin = 0, OceanMat = 0, LakeMat = 0, RiverMat = 0;
  std::string EquipGroup;
  int RechargeNum = 0, KunBought = 0, ActivityCoin = 0;
  FIELDS(UserBase, Level, Exp, Energy, EnergyTime, Gold, Jewel, FishCoin, OceanMat, LakeMat, RiverMat, EquipGroup,
         RechargeNum, KunBought, ActivityCoin)
};

// Also held by value: a 0 here may mean that the reply lacked the member.
struct UserConst {
  int TutStage = 0, BagSlot = 0, Day = 0, TodayBuyGoldCnt = 0, GoldNotCriteTime = 0, SignToday = 0, SignDay = 0,
      SignKeepDay = 0, LvMax = 0, SendEgyTime = 0, BoardVersion = 0, BoxFree01 = 0, BoxFree02 = 0, BoxFree03 = 0;
  FIELDS(UserConst, TutStage, BagSlot, Day, TodayBuyGoldCnt, GoldNotCriteTime, SignToday, SignDay, SignKeepDay, LvMax,
         SendEgyTime, BoardVersion, BoxFree01, BoxFree02, BoxFree03)
};

// FIELDS has to name a new member too, or the field table does not know it.
struct PlayData {
  int CastingCnt = 0, CatchCnt = 0, CatchCntSTwo = 0, BuyGoldCnt = 0, MaxPlaceIdx = 0, MaxDamage = 0;
  std::string CreateTime, LandTime, Oddstime;
  int ActHeroType = 0, IsSkipTut = 0, TutIndex = 0, Aquafsellcnt = 0, TutLowBoxOpened = 0, TutHighBoxOpened = 0;
  std::string TutRace;
  int TutLimitShop = 0;
  FIELDS(PlayData, CastingCnt, CatchCnt, CatchCntSTwo, BuyGoldCnt, MaxPlaceIdx, MaxDamage, CreateTime, LandTime,
         Oddstime, ActHeroType, IsSkipTut, TutIndex, Aquafsellcnt, TutLowBoxOpened, TutHighBoxOpened, TutRace,
         TutLimitShop)
};

// SaveData holds this by Ptr, so a login can leave it out; test for null before use.
struct SettingInfo {
  int Head = 0;
  std::string Name;
  int NameTimes = 0, Music = 0, SoundEffect = 0, Vibration = 0, CameraShoot = 0, LCID = 0;
  FIELDS(SettingInfo, Head, Name, NameTimes, Music, SoundEffect, Vibration, CameraShoot, LCID)
};

// Stands in an optional map under a text key. A missing map means that the earlier mails go on,
// while an empty one is a real answer.
struct MailInfo {
  int Read = 0, Expired = 0, Receive = 0, Delete = 0;
  FIELDS(MailInfo, Read, Expired, Receive, Delete)
};

struct HandbookInfo {
  int Star = 0;
  FIELDS(HandbookInfo, Star)
};

// Unlike the two records above, there is one for the whole save, with a number for each key.
struct FishBookInfo {
  Map<std::string, int> Progress;
  FIELDS(FishBookInfo, Progress)
};

}  // namespace game
