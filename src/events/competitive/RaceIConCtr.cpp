#include "events/competitive/RaceIConCtr.h"

#include "boot/PreStart.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "quests/quests.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(RaceIConCtr, IBaseIcon)

namespace {

constexpr const char* kBlink = "blink";

void OpenRaces() {
  if (Tut_Switch::sm_bTutRaceOpen) PreStart::Instance->CommonMarkDestroy(false);
  if (!OpenWindows::IsThere("ViewTiny_RaceInfos")) return CommUIRem::ShowCommonMark("_NotThereYet");
  SingleView<ViewTiny_RaceInfos>::Instance()->Show();
  if (UISceneManager::IsInGame()) ViewInner_InGame::Instance->m_tmBarContainerTopInfo->active(false);
  GoUtilS::Evt("Race_Game");
  ZqUtil::MainQuestCloseCtr();
}

}  // namespace

void RaceIConCtr::OnStarted() {
  if (_raceState == RaceSituation::Nill) Reset();
  Get<ClickDad>()->onClick = &OpenRaces;
}

void RaceIConCtr::Reset() {
  CancelCalls(kBlink);
  m_TimeSprObj->active(false);
  m_EffectObj->active(false);
  const bool stays = IsInMain && zq_GameData::CanOpenFun("competitive");
  stays ? Show() : Hide();
}

void RaceIConCtr::TutShow() { Tut_Switch::sm_bTutRaceOpen ? Show() : Reset(); }

void RaceIConCtr::Init(RaceSituation raceState, TimeSpan span) {
  if (!zq_GameData::CanOpenFun("competitive")) return Hide();
  const bool isSoon = raceState == RaceSituation::WillStart;
  if (!isSoon && raceState == _raceState) return;
  _raceState = raceState;
  CancelCalls(kBlink);
  if (!isSoon && raceState != RaceSituation::AlreadyStart) return Reset();
  Show();
  act();
  m_TimeSprObj->active(isSoon);
  if (!isSoon) return Every(t, {this, &RaceIConCtr::PlayPlayAni1}, kBlink, 0);
  m_lblTime->text(Text::Format("{0:00}:{1:00}", {span.minutes(), span.seconds()}));
  m_EffectObj->active(true);
}

void RaceIConCtr::PlayPlayAni1() {
  m_EffectObj->active(true);
  Get<ClipPlayer>()->Rewind();
  Get<ClipPlayer>()->Start();
}

}  // namespace game
