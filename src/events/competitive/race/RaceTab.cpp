/*
 * Marks the race tab while there is a race the player hasn't looked at, and opens the list of
 * races from its page. The ID of the last race seen is kept in the preferences: ShowCtr writes it,
 * and a repeated check compares it with the current one.
 */
#include "events/competitive/race/RaceTab.h"

#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(RaceIconCtr, WelfareRewardIconBase)
REGISTER(RaceTip, Component)

namespace {

constexpr const char* kSeen = "RaceId1";

// An ID of -1 means that there is no race to mark.
bool IsNew() { return Race::RaceID != -1 && Race::RaceID != Preferences::Int(kSeen); }

}  // namespace

bool RaceIconCtr::IsOn() const { return Race::IsOpen && zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENRACE); }

void RaceIconCtr::OnCreated() {
  WelfareRewardIconBase::OnCreated();
  // Asked again and again, so the mark follows a change of Race::RaceID and goes out soon after
  // ShowCtr has stored the ID.
  Every(0.1F, {this, [this] { SetReceiveNum(IsNew()); }}, "news", 0);
}

void RaceIconCtr::ShowCtr() {
  if (IsNew()) Preferences::Set(kSeen, Race::RaceID);
  WelfareRewardIconBase::ShowCtr();
}

void RaceTip::_OpenRace() {
  SingleView<ViewTiny_RaceInfos>::Instance()->Show();
  GoUtilS::RewardEvt("Race", "20-GoUI");
}

}  // namespace game
