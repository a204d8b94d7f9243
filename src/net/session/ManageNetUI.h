// The prompts about connections that failed before the game had begun, and what their button does.
#pragma once

#include <atomic>

#include "core/Callbacks.h"

namespace game {

struct ResAddr;

struct ManageNetUI {
  // The stage at which the connection failed, 0 for none. The transport's threads write it.
  static inline std::atomic<int> ErrorPos{0};
  // Off while a prompt is up, so that they don't pile up.
  static inline bool CanShowConnErrUI = false;

  // Whether a failure waits to be shown; the session asks in each frame.
  static bool CanShowErrUI() { return ErrorPos != 0 && CanShowConnErrUI; }
  // The prompt of the present stage. Its button runs NetLogin::NetErrAct.
  static void ShowErrUI();
  // The route server has no game server for us. `act` asks it again.
  static void RouteErr(ActionDefault act, Ptr<ResAddr> res);
  // The configuration could not be fetched. `act` fetches it again.
  static void ConfigDataErr(int state, ActionDefault act);

  // Takes away the prompts of this class, and no other.
  static void DestroyUI();
  // No prompts for now.
  static void SetErrFlag(int) { CanShowConnErrUI = false; }
  // A connection stands: nothing is wrong any more.
  static void ResetErrFlag();
};

}  // namespace game
