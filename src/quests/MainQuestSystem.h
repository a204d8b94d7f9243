// The main quest and the daily ones, as the server reports them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"

namespace game {
using namespace engine;

class RenwuSItem;
struct DQuestInfo;
struct STQuestInfo;

struct MainQuestSystem {
  // In place of a progress.
  static constexpr float USERTARGETCOMPLETE = -1, USERTARGETISREAD = -2;
  static bool MainQuestIsComplete();  // the reward waits
  static bool MainQuestDontRead();    // a new one, which the player has not accepted yet
  // Reads the current main quest's row again, and its hint for the next cast.
  static void MianQuestIsReadCtrl();  // the lessons that come with some quests, once they have been read
  static void ResetQuestCasting(bool flag);
  // What to tell the player in place of this cast, or nothing. Counts the cast.
  static std::string IsCanCast();

  // What a reply tells. `reward`: it has been rewarded, and the next one follows; `isRead`: the player has accepted it.
  static void RefreshMainQuest(bool quest, float prog, std::string_view NextID, bool reward, bool isRead, bool isNew);
  static void RefreshDailyQuest(const std::vector<Ptr<DQuestInfo>>& list);
  static void RefreshSeasonTheoryQuest(const std::vector<Ptr<STQuestInfo>>& list);

  // Empty until the player's level opens them.
  static std::vector<Ptr<RenwuSItem>> GetQuestList_CurrDaily();
};

}  // namespace game
