// What the login reply carries beside the save: the server's switches, limits and tables.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "events/calendar/SignSave.h"
#include "payment/GiftSave.h"

namespace game {

// Switches and limits; each is read by the feature that it concerns.
struct MainTain {
  int RacePre = 0, Race = 0;
  int RT = 0;  // minutes of a race; -1: 60
  int FriendPre = 0, Friend = 0, ChestLimit = 0, LimitHide = 0, BoxLimit = 0, DataVer = 0, ChatCharLtd = 0,
      ChatLineLtd = 0, ChatIntv = 0;
  std::string SysChatInit;
  int WBBT = 0, WBCM = 0;
  std::vector<int> WBBC;
  int AquaFHMax = 0, Christmas = 0;
  std::string ActivityCanOpen, ActivityCanEnd;
  int SpecialFishType = 0;
  std::string SpecialFishPrice, SpecialFishOpen, SpecialFishEnd;
  int CNGreenFishType = 0;
  std::string CNGreenFishOpen, CNGreenFishEnd;
  std::vector<int> Ads;
  int EnergyMax = 0, UseEnergy = 0;
  int ReplyEnergyTime = 0;  // minutes until the next point of energy
  std::string ActivityUIPop;
  int MemoryNum = 0, FightingStyle = 0;
  std::string HotMD5;
  FIELDS(MainTain, RacePre, Race, RT, FriendPre, Friend, ChestLimit, LimitHide, BoxLimit, DataVer, ChatCharLtd,
         ChatLineLtd, ChatIntv, SysChatInit, WBBT, WBCM, WBBC, AquaFHMax, Christmas, ActivityCanOpen, ActivityCanEnd,
         SpecialFishType, SpecialFishPrice, SpecialFishOpen, SpecialFishEnd, CNGreenFishType, CNGreenFishOpen,
         CNGreenFishEnd, Ads, EnergyMax, UseEnergy, ReplyEnergyTime, ActivityUIPop, MemoryNum, FightingStyle, HotMD5)
};

// The first four hold JSON themselves. The switches with "AOrB" and "AorB" choose between two variants: 0 is the first.
struct Netres {
  std::string PayMall, Board, Activity, MainTain;
  std::string DataMD5, FontMD5, AllMD5;
  int IsSixDayNew = 0;
  std::string ACTime, WBInfo;
  std::optional<Map<int, JsonText>> NewPlayerAct, ActivityInfo;
  int AOrBBoxTut = 0, AOrBTeach = 0, AOrBNewPlayerAngerTeach = 0, AOrBSixLvFishFish = 0, AOrBLineTolerance = 0,
      AOrBReelCast = 0, AorBTutRace = 0, AorBSmallGift = 0, AorBDragAnger = 0, AorBTutTrial = 0, AorBCameraShoot = 0,
      AorBDailyJewel = 0, AorBSuccessUI = 0;
  FIELDS(Netres, PayMall, Board, Activity, MainTain, DataMD5, FontMD5, AllMD5, IsSixDayNew, ACTime, WBInfo,
         NewPlayerAct, ActivityInfo, AOrBBoxTut, AOrBTeach, AOrBNewPlayerAngerTeach, AOrBSixLvFishFish,
         AOrBLineTolerance, AOrBReelCast, AorBTutRace, AorBSmallGift, AorBDragAnger, AorBTutTrial, AorBCameraShoot,
         AorBDailyJewel, AorBSuccessUI)
};

struct Netres2 {
  std::optional<Map<int, Ptr<SQLSignData>>> SignDatas;  // by calendar
  std::optional<Map<int, Ptr<MonthCardInfo>>> MonthCards;
  FIELDS(Netres2, SignDatas, MonthCards)
};

}  // namespace game
