/*
 * The season's times stand above a strip of its level rewards, and the button leads on to the
 * season without the first look. Texts and button are set once, on creation, where the strip is
 * also tied to SeaseonRedDotCtr for its Refresh; the strip is filled at each In.
 */
#include "events/season/notices/ViewTiny_SeasonTheoryNoticeOld.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "events/season/SeasonTheoryLvRewardItem.h"
#include "events/season/notices/season.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"

namespace game {

REGISTER(ViewTiny_SeasonTheoryNoticeOld, IView_Tiny)

namespace {

// In Chinese only its first and last day.
std::string TimeOf(const ActivityItemData& event) {
  const char* form = IsChinese() ? "MM月dd日" : "dd/MM/yyyy HH:mm";
  // The Chinese form has no clock time, so an end at midnight would name a day too many: 00:00 on
  // 8 May reads as 7 May there, but as 08/05 00:00 elsewhere.
  const DateTime end = event.overtime.AddSeconds(IsChinese() ? -1 : 0);
  return LocalizationFishS::Get("NoticeOldTime", {ToolTime::DoTime2LocalZone(event.starttime).Text(form),
                                                  ToolTime::DoTime2LocalZone(end).Text(form)});
}

}  // namespace

void ViewTiny_SeasonTheoryNoticeOld::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnSeasonTheory->onClick = [] { ZqUtil::LeaveForSeason("ViewTiny_SeasonTheoryNoticeOld", false); };
  const Ptr<ActivityDataBaseData> event = SeasonTheoryCtrl::seasonTheoryData();
  lblTime->text(event ? TimeOf(*event->data) : "");
  // The player can take rewards here too.
  ActivityDataManager::SeaseonRedDotCtr += {m_strip, &SeasonRewardStrip::Refresh};
}

void ViewTiny_SeasonTheoryNoticeOld::In() {
  IView_Tiny::In();
  // Lists have panels of their own, which must lie above the window's to be seen; the depth is
  // read anew at each In.
  for (const Ref<ScrollView>& list : node()->AllBelow<ScrollView>()) list->panel()->depth(mPanel->depth() + 1);
  m_strip->Fill();
}

}  // namespace game
