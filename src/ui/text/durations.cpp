/*
 * Builds texts for lengths of time from string table entries, each taking its amount as the
 * argument.
 */
#include "ui/text/durations.h"

#include "engine/text.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

std::string ZqUtil::TimeToString(int minutes) {
  if (minutes == -1) return LocalizationFishS::Get("Permanent");
  std::string text;
  const auto add = [&text](const char* key, int amount) {
    if (amount != 0) text += LocalizationFishS::Get(key, {amount});
  };
  // 1500 minutes give 1 day and 1 hour; the zero minutes are left out. So 0 gives an empty text.
  add("Mail_Day", minutes / 1440);
  add("Mail_Hour", minutes / 60 % 24);
  add("_Minutes", minutes % 60);
  return text;
}

std::string ZqUtil::TimeToString(TimeSpan span) {
  if (span.totalSeconds() <= -1) return "";
  // Unlike the version for minutes, this one shows the days even when they are 0.
  return LocalizationFishS::Get("Mail_Day", {span.days()}) +
         Text::Format("{0}:{1}:{2}", {span.hours(), span.minutes(), span.seconds()});
}

std::string ZqUtil::TimeToString2(int seconds) {
  struct Unit {
    int seconds;
    const char* key;
  };
  for (const Unit& unit : {Unit{86400, "Mail_Day"}, Unit{3600, "Mail_Hour"}, Unit{60, "_Minutes"}}) {
    // Largest unit first, rounded down: 7199 seconds read as 1 hour. Less than a minute falls
    // through to seconds.
    if (seconds >= unit.seconds) return LocalizationFishS::Get(unit.key, {seconds / unit.seconds});
  }
  return LocalizationFishS::Get("_Shop_Second_Amount", {seconds});
}

}  // namespace game
