/*
 * Turns the festival code of the current event into a page, an icon and a title. The code is read
 * once at creation, and the tab is on only while the event still has that code.
 */
#include "events/festival/ActivitySpecialFishIconCtrl.h"

#include "core/Debugger.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/EventHub.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ActivitySpecialFishIconCtrl, WelfareRewardIconBase)

namespace {

std::string PageOf(int code) {
  switch (code) {
    case 132:
      return "ViewTiny_IgniteFireWork";
    case 134:
      return "ViewTiny_CollectNewYear";
    case 135:
    case 136:
      return "ViewTiny_ExchangeNewYear";
    case 137:
      return "ViewTiny_LuckyWheel_MidAutumn";
    // An unknown code gives an empty name, which keeps the tab off in IsOn.
    default:
      Debugger::LogError("未知的活动类型");
      return "";
  }
}

}  // namespace

void ActivitySpecialFishIconCtrl::OnCreated() {
  // Page and icon are set before the base's OnCreated runs. Without an event m_code stays 0.
  if (const auto event = ActivityDataManager::Of(type)) {
    m_code = event->data->returnenum;
    Obj = PageOf(m_code);
    IconName = zq_GameData::ReturnCurrCoinsID(m_code, 1);
  }
  WelfareRewardIconBase::OnCreated();
}

std::string ActivitySpecialFishIconCtrl::Title() const {
  const auto event = ActivityDataManager::Of(type);
  return event ? LocalizationFishS::Get("ActivityName_" + std::to_string(event->data->returnenum)) : "";
}

bool ActivitySpecialFishIconCtrl::IsOn() const {
  const auto event = ActivityDataManager::Of(type);
  // A tab made for 135 goes off when the event changes to 137, since Obj still names the old page.
  return event && event->data->returnenum == m_code && !Obj.empty() && Resources::Exists("View/VTiny/events/" + Obj);
}

void ActivitySpecialFishIconCtrl::ShowUI() {
  Hub()->IsShowZhongQiuActivityBg(true);  // a page that wants another one asks for it in its Show
  WelfareRewardIconBase::ShowUI();
}

void ActivitySpecialFishIconCtrl::CreateUI() { UIObj->Call("Show", data->data); }

}  // namespace game
