/*
 * Two layers answer changes of the time of day, and both hide when they find the fighting style
 * shown. The second blends a picture in through ChangeTexture and ChangeDay, while FadeFadeIn runs
 * a separate value, _Blend2. By night a repeated ChangeTime goes on to cycle three pictures. The
 * routines share dayState and changeTime, so a later change of state reaches a blend that is still
 * running.
 */
#include "scene/day/sky/night_sky.h"

#include <algorithm>

#include "engine/time.h"
#include "events/framework/activities.h"

namespace game {

REGISTER(SceneObserverSky2, SkyLayer)
REGISTER(SceneObserverSky2_06, SkyLayer)

void SceneObserverSky2::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  node()->active(!ZqUtil::IsShowFightingStyle());
  if (node()->activeSelf()) ChangeTo(targetDayState, 0.01F);
}

void SceneObserverSky2_06::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  if (ZqUtil::IsShowFightingStyle()) return node()->active(false);
  dayState = targetDayState;
  node()->active(true);
  const bool isNight = targetDayState == DayState::wanshang;
  if (!isNight && targetDayState > DayState::wanshang) return;
  ChangeTexture(isNight ? TextureOrder::FirstTex : TextureOrder::NullTex);
  start(FadeFadeIn(isNight));
  CancelCalls("ChangeTime");
  if (!isNight) return ChangeTexture(TextureOrder::NullTex);  // so the pictures go twice as fast
  m_Time = 0;
  Every(std::max(Time::delta(), 0.001F), [this] { ChangeTime(); }, "ChangeTime", 0);
}

void SceneObserverSky2_06::ChangeTexture(TextureOrder picture) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  Prepare(m_SpriteMeshInstance->Painted(static_cast<std::size_t>(picture)));
  start(ChangeDay());
}

void SceneObserverSky2_06::ChangeTime() {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  const float frame = Time::delta();
  if (m_Time >= 3 * m_ChangeTime) m_Time = 0;
  m_Time += frame;
  // One frame wide, so a picture is chosen in a single call: at 0.02 a frame and 5 seconds for
  // each, the second comes between 5 and 5.02.
  const auto reaches = [&](float moment) { return m_Time >= moment && m_Time < moment + frame; };
  if (reaches(m_ChangeTime)) {
    ChangeTexture(TextureOrder::SecondTex);
  } else if (reaches(2 * m_ChangeTime)) {
    ChangeTexture(TextureOrder::ThirdTex);
  } else if (m_Time <= frame) {
    ChangeTexture(TextureOrder::FirstTex);
  }
}

Routine SceneObserverSky2_06::ChangeDay() {
  // Heads for the end at which _Blend is not yet, so successive blends go up and down in turn.
  const float frame = Time::delta(), way = m_Material->number("_Blend") <= frame ? frame : -frame;
  co_await Run("_Blend", way / changeTime);
  // Read after the blend: a night that began meanwhile keeps the node active.
  if (dayState == DayState::baitian) node()->active(false);
  changeTime = 2;
}

Routine SceneObserverSky2_06::FadeFadeIn(bool isShow) {
  co_await Run("_Blend2", (isShow ? -Time::delta() : Time::delta()) / changeTime);
  changeTime = 2;
}

}  // namespace game
