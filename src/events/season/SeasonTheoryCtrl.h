// The season pass: what its record means for all that shows it, and what the player asks the server for. Whatever
// changes is told to the season's window while it is open, and to ActivityDataManager::SeaseonRedDotCtr.
#pragma once

#include <string>

#include "engine/values.h"

namespace game {
using namespace engine;

class ActivityDataBaseData;
struct SeasonTheory;
struct SeasonTheoryRewardData;

struct SeasonTheoryCtrl {
  static constexpr int MAXLV = 30, QuestDays = 7;
  static constexpr float QuestReached = -1, QuestTaken = -2;  // in place of a progress

  // The event with the season's dates; none while no season runs.
  static Ptr<ActivityDataBaseData> seasonTheoryData();
  static int CurrDays();  // that have passed since it began: 0 on the first one

  // --- How far the player is
  struct Progress {
    int exp, span;  // within the level; both are the span at the highest one
    float share;
  };
  static Progress OfLevel(const SeasonTheory& season);
  // A level's reward for all, and for who has bought the track. One can be taken after the other.
  enum class Reward { Ahead, Waits, Taken };
  static Reward Normal(const SeasonTheory& season, const SeasonTheoryRewardData& level);
  static Reward High(const SeasonTheory& season, const SeasonTheoryRewardData& level);

  // --- What waits for him
  static bool RewardWaits(const SeasonTheory& season);
  static bool OneKeyWaits(const SeasonTheory& season);  // whether all rewards together can be taken
  static bool FreeExpWaits(const SeasonTheory& season);
  static bool QuestWaits(const SeasonTheory& season, int day = 0);  // of this day, or of any
  static bool HasNews();                                            // any of it

  // --- Requests. What gives or changes something locks the game until the answer has come, or none.
  static void SeasonTheoryAddExpCtrl(const std::string& questID);
  static void SeasonTheoryFreeExpCtrl();
  static void SeasonTheoryNormalRewardCtrl();
  static void SeasonTheoryHighRewardCtrl();
  static void SeasonTheoryOneKeyRewardCtrl();
  static void SeasonTheoryQuestState();  // of the race and the world boss, at each opening of the window
  // After a purchase has been delivered: what the player has now.
  static void SeasonTheoryChangeStyleCtrl();
  static void SeasonTheoryChangeStyleMaxCtrl();
  static void SeasonTheoryBuyLv(int buyLv);
};

}  // namespace game
