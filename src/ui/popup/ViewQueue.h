// The popups that features want to show on the house screen and before a cast: one at a time, by a fixed order of
// kinds.
//
//   ViewQueue::Begin_Add(QueueType::LevelUp, [] { SingleView<ViewTiny_LevelUPError>::Instance()->Show(); });
//
// The start action opens the window and says EndsWith(window), or the window calls End_ChangeExecute itself once it has
// closed. A start action that shows nothing calls that at once.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

ENUM(QueueType, VersionBulletin, LoginTip, Board, WelfareMainUI, RewardMainUI, MCardRenew, SigReCharge, AccReCharge,
     JewelExpand, HandBook, MainQuestOpen, MainQuestAnim, MainQuestReward, MainQuestRead, LevelUp, OpenFunc, TutRace,
     Tutorial, FreeGift, RankPromoted, RankFrame, OddsGift, FristPayGift, OpenFishRank, OpenEquipChallenge, OpenActHero,
     DailyOpenBox, MapGiftOpen, Activity, DailyReward, PopupAchievement, Cheap01, RaceOpenPopup, WBOpenPopup, GoodPing,
     TutRaceResult, LoadShowTrialTime, RankChangeTip, SeasonTheory)

// Nothing shown; start action due; window showing; end action due.
ENUM(QueueExecute, Nil, Start, Continue, End)

class IView;

class ViewQueue : public Component {
 public:
  // Ignored while the kind is pending; a lesson only when it is the same one, by where it was asked for.
  static void Begin_Add(QueueType kind, ActionDefault startAct, ActionDefault endAct = {});
  // Each step is left only for the next one; in any other step these do nothing.
  static void End_ChangeExecute() { SetExecute(QueueExecute::End); }
  static void Nil_ChangeExecute() { SetExecute(QueueExecute::Nil); }
  static void SetExecute(QueueExecute step);
  // For start actions: their entry, and no other one, ends when this window has closed or is gone.
  static void EndsWith(const Ref<IView>& window);

  // Whether anything is pending, the showing one included. End_To_Act runs an action after the last of them.
  static bool IsQueue();
  static void End_To_Act(const ActionDefault& act);
  // Whether the player is in the middle of one, as of a reward or a lesson. On a page he does as he likes.
  static bool IsHeld();
  static bool IsHaveQueue(QueueType kind);
  static QueueType CurrentQueueType();
  // Drops all that is pending, without its end actions. A showing window stays, and nothing waits for it any more.
  static void RestoreQueue();

  // What the screens call in each frame; it waits while the player looks at certain windows, casts, or is on his way.
  static void RudiVize();
  static void UpdateIt();

 protected:
  void OnCreated() override;
};

}  // namespace game
