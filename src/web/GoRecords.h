// What features tell the data-collection service about, and what it says of the player.
#pragma once

#include <optional>
#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

// Stands in most reports.
struct PlayerBaseInfo {
  std::int64_t UID = 0;
  int PayID = 0, Exp = 0, Level = 0, ChannelID = 0, ApkVer = 0;
  FIELDS(PlayerBaseInfo, UID, PayID, Exp, Level, ChannelID, ApkVer)
};

struct Player {
  int UID = 0;
  std::string Name, Avatar;
  int Level = 0;
  int BookC = 0;  // kinds of fish that were caught
  FIELDS(Player, UID, Name, Avatar, Level, BookC)
};

// A change in the number of an item.
struct DBEvent {
  std::string ID;
  int UpdLv = 0;
  int Nowdb = 0;  // before the change
  int Changedb = 0;
  std::string Why;
};

// A step of a daily quest. What doesn't apply is -1.
struct DQEvent {
  std::string ID;
  int State = 0;  // 1 claimed, 2 completed, 3 given up, 4 refreshed
  int IsOwn = -1, Sec = -1, RefreshCnt = -1, Gold = -1;
};

// A round that has ended.
struct FightingResult {
  int Cast = 0, Catch = 0;
  std::int64_t FID = 0;
  std::string FishID;
  float FishHP = 0;
  int FishGrade = 0, JumpTime = 0, DragTime = 0, AngerPosTime = 0, ComboTime = 0, AngerUseTime = 0, CRLTime = 0,
      PressTime = 0, FightTime = 0;
  std::string Rod, Reel, Line, Lure, Arr, Skill;
  bool IsAqua = false, IsWin = false;
  int LoseWhy = 0;
  std::string IsDrop;
  int Retrynum = 0;
  FIELDS(FightingResult, Cast, Catch, FID, FishID, FishHP, FishGrade, JumpTime, DragTime, AngerPosTime, ComboTime,
         AngerUseTime, CRLTime, PressTime, FightTime, Rod, Reel, Line, Lure, Arr, Skill, IsAqua, IsWin, LoseWhy, IsDrop,
         Retrynum)
};

}  // namespace game
