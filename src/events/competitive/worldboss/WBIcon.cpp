/*
 * Keeps the icon in step with the current boss: Init looks up which one it is, UpdateIcon picks
 * the time to count down to, and Tick writes what is left. When that time is reached, Tick calls
 * Init again, which moves on from the start of the fight to its end. After Close, Tick does
 * nothing until Init finds a boss anew.
 */
#include "events/competitive/worldboss/WBIcon.h"

#include "core/ToolTime.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(WBIcon, IBaseIcon)

void WBIcon::OnStarted() {
  Get<ClickDad>()->onClick = [] { UI_ViewPool::GiveTinyUI("ViewTiny_WorldBoss")->In(); };
}

void WBIcon::Init() {
  CurrWorldBossActivity = WorldBossActivity::GetCurrWoldBoss();
  const bool isNear = CurrWorldBossActivity && zq_GameData::CanOpenFun("Boss");
  isNear ? UpdateIcon() : Close();
}

void WBIcon::UpdateIcon() {
  if (zq_ActHeroFishing::isActHero) return;
  const ActivityDate& date = CurrWorldBossActivity->MActivityDate;
  isActiving = CurrWorldBossActivity->MActiveState == ActivityState::Activiting;
  // Before the announcement, and at its very moment, the icon stays hidden.
  if (!isActiving && ToolTime::SerTimeNewest <= date.AdvanceInformTime) return Close();
  m_end = isActiving ? date.EndTime : date.StatrTime;
  FX->active(isActiving);
  Show();
  if (isActiving) Get<ClipPlayer>()->Start();
}

void WBIcon::Close() {
  CurrWorldBossActivity = nullptr;
  isActiving = false;
  FX->active(false);
  Hide();
}

void WBIcon::OnFocusChanged(bool hasFocus) {
  if (hasFocus) Init();
}

void WBIcon::Tick() {
  if (!CurrWorldBossActivity) return;
  const TimeSpan left = m_end - ToolTime::SerTimeNewest;
  if (left.ticks() <= 0) return Init();
  m_lblTime->text(Text::Format("{0:00}:{1:00}", {left.minutes(), left.seconds()}));
  constexpr float pause = 5;
  // Counts only while the boss is open; the clip then starts again every 5 seconds.
  anim = isActiving ? anim + Time::delta() : 0;
  if (anim < pause) return;
  anim = 0;
  Get<ClipPlayer>()->Start();
}

}  // namespace game
