// Rules that all features share.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

struct ZqUtil {
  static inline bool BtnEventShield = false;  // buttons of result screens ignore clicks

  // A text of the string table, or the text itself.
  static void SetText(const Ref<Label>& lbl, std::string_view str, bool fromLocal = true,
                      const LocalizationFishS::Args& args = {});
  // Days, hours and minutes; -1 lasts for ever.
  static std::string TimeToString(int minutes);
  // The largest whole unit only: "2 hours".
  static std::string TimeToString2(int seconds);
  // One frame of a countdown: sustains until the time is below zero, then starts anew and reports.
  static void TimerUtil(float& timer, float originalTimer, const ActionDefault& sustainAct,
                        const ActionDefault& onceTimerAct);

  // The hint to cast by pressing, in the fishing scene.
  static void PressToCastCtrl(bool b);
  // Opens the store at its gold page, or says first that there is not enough; `act` runs when the store closes.
  static void Zarn_GoldMark(bool isEnough = true, ActionDefault act = {});
  // Answers a failed purchase. False when the state is none.
  static bool DoBuyError(int state, int need, std::string_view name = "", ActionDefault act = {});
};

}  // namespace game
