// The main quest and the daily ones, as the server reports them. The server counts; the game only shows it.
//
// main.cpp takes in the progress, targets.cpp words the goals, lessons.cpp starts what hangs on some quests,
// daily/progress.cpp keeps the day's quests, casting.cpp reminds the player of the goal.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"
#include "quests/QuestTarget.h"

namespace game {
using namespace engine;

class RenwuSItem;
struct DQuestInfo;
struct STQuestInfo;
struct zq_QuestData;

struct MainQuestSystem {
  // --- The main quest
  // In place of a progress.
  static constexpr float USERTARGETCOMPLETE = -1, USERTARGETISREAD = -2;
  static bool MainQuestIsComplete();  // the reward waits
  static bool MainQuestDontRead();    // a new one, which the player has not accepted yet
  // What a reply tells of it.
  enum class News {
    Progress,
    Accepted,  // by the player
    Rewarded,  // and the next one follows
  };
  static void RefreshMainQuest(bool quest, float prog, std::string_view NextID, News news);
  static void MianQuestIsReadCtrl();  // the lessons that come with some quests, once they have been read
  static void TeachForQuest();        // the one that a quick cast has kept from coming
  static bool IsQuestTalkMode();      // its story or a reward is on the screen: no way back meanwhile

  // --- The words for a quest
  static constexpr const char *MAINON = "_On", *MAINUNABLE = "_Unable", *DAILYDESC = "_Description",
                              *DAILYTITLE = "_Title", *DAILYPUBLISHER = "_Publisher";
  static constexpr const char* BGName[] = {"TipBottom", "TipBottomBlue", "TipBottomYellow"};
  static QuestContent UserTargetDescCtrl(const UserTargetDesc& UTD, bool islineFeed, bool isSeasonTheory);
  static UserTargetDesc TargetOf(const zq_QuestData& quest, float progress = UserTargetDesc::Unknown);

  // --- The day's quests, and those of the season
  static void RefreshDailyQuest(const std::vector<Ptr<DQuestInfo>>& list);
  static void RefreshSeasonTheoryQuest(const std::vector<Ptr<STQuestInfo>>& list);
  // By quest, in the order of the player's record; made anew by the operation below.
  static Map<std::string, Ptr<RenwuSItem>>& dicQuestDaily();
  static void RefreshAt_QuestDailyParam();
  static std::vector<Ptr<RenwuSItem>> GetQuestList_CurrDaily();  // empty until the player's level opens them
  static std::vector<Ptr<RenwuSItem>> TryGetQuestList_Running(bool haveDaily);

  // --- The reminder at some casts
  static void ResetQuestCasting(bool isload);  // for another quest; `isload`: for the same as before the start
  static std::string IsCanCast();              // what to tell the player in place of this cast, or nothing. Counts it.
  static void RefreshQuestCasting(bool isCast);
};

}  // namespace game
