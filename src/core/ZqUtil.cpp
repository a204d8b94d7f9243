/*
 * Fills labels, words durations in localized units and drives a countdown whose state the caller
 * keeps.
 */
#include "core/ZqUtil.h"

#include "engine/log.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

void ZqUtil::SetText(const Ref<Label>& lbl, std::string_view str, bool fromLocal, const LocalizationFishS::Args& args) {
  lbl->text(fromLocal ? LocalizationFishS::Get(str, args) : std::string(str));
}

std::string ZqUtil::TimeToString(int minutes) {
  if (minutes == -1) return LocalizationFishS::Get("Permanent");
  std::string text;
  const auto add = [&text](const char* key, int amount) {
    if (amount != 0) text += LocalizationFishS::Get(key, {amount});
  };
  // 1500 minutes give 1 day and 1 hour; the minutes come to 0 and are left out. For 0 minutes the
  // whole text stays empty.
  add("Mail_Day", minutes / 1440);
  add("Mail_Hour", minutes / 60 % 24);
  add("_Minutes", minutes % 60);
  return text;
}

std::string ZqUtil::TimeToString2(int seconds) {
  struct Unit {
    int seconds;
    const char* key;
  };
  // Goes from the largest unit down; the first that fits wins and the rest is dropped, so 7199
  // seconds read as 1 hour.
  for (const Unit& unit : {Unit{86400, "Mail_Day"}, Unit{3600, "Mail_Hour"}, Unit{60, "_Minutes"}}) {
    if (seconds >= unit.seconds) return LocalizationFishS::Get(unit.key, {seconds / unit.seconds});
  }
  return LocalizationFishS::Get("_Shop_Second_Amount", {seconds});
}

void ZqUtil::TimerUtil(float& timer, float originalTimer, const ActionDefault& sustainAct,
                       const ActionDefault& onceTimerAct) {
  // The call that takes the timer below 0 still runs sustainAct; onceTimerAct follows in the next
  // call.
  if (timer >= 0) {
    timer -= Time::delta();
    sustainAct();
  } else {
    // Reset before the action runs, so that the action can still set another time itself.
    timer = originalTimer;
    onceTimerAct();
  }
}

void ZqUtil::PressToCastCtrl(bool) { NOT_BUILT(); }
void ZqUtil::Zarn_GoldMark(bool, ActionDefault) { NOT_BUILT(); }
bool ZqUtil::DoBuyError(int, int, std::string_view, ActionDefault) { return NOT_BUILT(); }

}  // namespace game
