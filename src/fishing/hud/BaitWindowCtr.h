// When the player is told about better lures: it counts catches and losses in a row on this device, and what has been
// shown today.
#pragma once

namespace game {

struct BaitWindowCtr {
  static void Reset();  // once for each fishing screen: a new day starts afresh
  // Each hint, when it is due.
  static bool UserLv();
  static bool FailedNum();
  static bool QuestLureTip();
  // And when it has gone again.
  static void UserLvShown();
  static void FailedNumShown();
  static void QuestLureTipShown();

  static void RemumberSuccessNum();  // a fish has been sold or kept
  static void RemumberFailedNum();   // or lost
};

}  // namespace game
