// The ranking of titles, as the data-collection service tells it.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

// Plain data for rankings; only this first record lists its members with FIELDS, and the last one
// joins a player's own standing with the rows of users.
struct DataGameEntryInt {
  int ListLimitMin = 0;
  std::string GameName;
  bool IsToday = false;
  std::string UserID;
  bool IsGoScene = false;
  FIELDS(DataGameEntryInt, ListLimitMin, GameName, IsToday, UserID, IsGoScene)
};

struct DataGameEntryOfBase {
  std::string StartTime, EndTime, GameIcon, GameRewardList;
};

struct DataGameEntryRes {
  std::string UserID, UserHead, UserScore;
  int UserRankScore = 0;
  std::string UserName, GameName;
};

// A fresh record has rank -1, so it can be told from rank 0, while its score already reads "0.00".
struct DataGameEntryWithMe {
  int MyRankScore = -1;
  std::string MyScore = "0.00";
  std::vector<DataGameEntryRes> ResUserInfo;
};

}  // namespace game
