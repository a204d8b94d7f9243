/*
 * Takes the time passed since the start from the length of the offer, then cuts words off the
 * front of the text. This needs a text whose parts are split by single spaces, the largest first.
 */
#include "ui/text/CountBackWardsTimer.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

int CountBackWardsTimer::CountBackWards(int Minutes, const Ref<Label>& timeLabel, std::string_view beginData) {
  const TimeSpan passed = ToolTime::SerTimeNewest - ToolTime::StringToDate(beginData);
  // The minute under way is shown as seconds, hence the 1: of 60 minutes, after 10 minutes and 20
  // seconds, 49 and 40 are left.
  const int left = Minutes - (passed.days() * 1440 + passed.hours() * 60 + passed.minutes()) - 1;
  if (left < 0) return -1;
  const int days = left / 1440, hours = left % 1440 / 60, minutes = left % 60;
  std::string text = LocalizationFishS::Get("*GiftRemainTime", {days, hours, minutes, 60 - passed.seconds()});
  if (left < 1440) text = GetArrayEndString(text);
  if (left < 60) text = GetArrayEndString(text);
  if (left < 60 && minutes == 0) text = GetArrayEndString(text);
  timeLabel->text(text);
  return minutes;
}

std::string CountBackWardsTimer::GetArrayEndString(std::string_view strContent) {
  const std::size_t space = strContent.find(' ');
  return std::string(space == std::string_view::npos ? strContent : strContent.substr(space + 1));
}

}  // namespace game
