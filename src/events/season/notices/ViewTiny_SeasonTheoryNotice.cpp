/*
 * One of two faces is chosen once, on creation: the dates of the season, or on its last day a
 * countdown with the number of rewards left. Both buttons lead to the season, and ask for the
 * first look only before the last day. Tick drives the countdown from m_end, which OnCreated reads
 * from the event, and returns at once while the other face shows.
 */
#include "events/season/notices/ViewTiny_SeasonTheoryNotice.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/Commondata_Act.h"
#include "events/season/SeasonRewards.h"
#include "events/season/notices/season.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_SeasonTheoryNotice, IView_Tiny)

namespace {

using Ctrl = SeasonTheoryCtrl;
using Rewards = SeasonRewards;

// The test leans on the order of Language: values up to Lan_ChineseTrandition get the form with
// the year first.
std::string Day(DateTime servers) {
  return ToolTime::DoTime2LocalZone(servers).Text(
      LocalizationFishS::ELan() <= Language::Lan_ChineseTrandition ? "yyyy年MM月dd日" : "dd/MM/yyyy");
}

}  // namespace

void ViewTiny_SeasonTheoryNotice::OnCreated() {
  IView_Tiny::OnCreated();
  // Days count from 0, so with QuestDays at 30 the last-day face would show from CurrDays 29 on.
  const bool isLastDay = Ctrl::CurrDays() + 1 >= Ctrl::QuestDays;
  goBegin->active(!isLastDay);
  goEnd->active(isLastDay);
  for (const Ref<ClickDad>& button : {m_btnGo, m_btnReward}) {
    button->onClick = [isLastDay] { ZqUtil::LeaveForSeason("ViewTiny_SeasonTheoryNotice", !isLastDay); };
  }
  // Has to come before ShowDates, which reads m_end.
  if (const Ptr<ActivityDataBaseData> event = Ctrl::seasonTheoryData()) m_end = event->data->overtime;
  isLastDay ? ShowLastDay() : ShowDates();
}

// The last day is the one on which it ends, or the one before when that is midnight.
void ViewTiny_SeasonTheoryNotice::ShowDates() {
  const Ptr<ActivityDataBaseData> event = Ctrl::seasonTheoryData();
  lblTime->text(event ? Day(event->data->starttime) + "~" + Day(m_end.AddSeconds(-1)) : "");
}

void ViewTiny_SeasonTheoryNotice::ShowLastDay() {
  const SeasonTheory& season = *zq_UserInfo::UserData()->seasonTheory;
  // Each track counts from the level last taken on it, with no upper level given, and the bought
  // track counts even for a player without it.
  const std::size_t left = Rewards::Of(Rewards::Track::Free, season.NReward).size() +
                           Rewards::Of(Rewards::Track::Bought, season.HReward).size();
  lblWarnNum->text("[b]" + std::to_string(left));
  constexpr std::size_t room = 11;
  Rewards::List best = Rewards::Special(Rewards::Track::Bought);
  // The smaller of the two sizes, since resizing a shorter list to 11 would pad it with empty
  // entries.
  best.resize(std::min(best.size(), room));
  Rewards::Show(gridAdvance, best, Rewards::Look::Bare);
}

void ViewTiny_SeasonTheoryNotice::Tick() {
  if (!goEnd->active()) return;
  // Once the end has passed the time left stays at zero instead of turning negative.
  const TimeSpan left = std::max(TimeSpan(), m_end - ToolTime::SerTimeNewest);
  // The text is built again only when the seconds change; m_second starts at -1, so the first tick
  // draws.
  if (std::exchange(m_second, left.seconds()) == left.seconds()) return;
  constexpr int calm = 13;  // hours
  tweenColorWarn->enabled(left.hours() < calm);
  lblWarn->text(Text::Format("{0:00} {1:00} {2:00}", {left.hours(), left.minutes(), left.seconds()}));
}

}  // namespace game
