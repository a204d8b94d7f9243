/*
 * Runs a tank whose stage, hills and sky change with the time of day. Two layers take turns: one
 * is seen while the other waits behind it with the next look. OnCreated sets both from the
 * server's time, and m_UpdateDay later starts a fade that swaps them. The look is the DayState's
 * number and picks the pictures as well as the two lights.
 */
#include "aquarium/decoration/FishingTank.h"

#include <array>

#include "core/ToolTime.h"
#include "engine/model.h"
#include "engine/numbers.h"
#include "engine/time.h"
#include "scene/water/WaterAWaterS.h"

namespace game {

REGISTER(FishingTank, SmallTank)

namespace {

constexpr std::array kWaterLight{White, Color{0.905F, 0.5F, 0.5F, 1}, Color{0.268F, 0.268F, 0.268F, 1}};
constexpr std::array kFishLight{1.0F, 2.0F, 3.0F};

void Fade(const std::vector<Ref<Renderer>>& layers, std::size_t front, float alpha) {
  for (std::size_t i = 0; i < layers.size(); ++i) {
    layers[i]->material()->color({1, 1, 1, i == front ? alpha : 1});
    // The front layer is drawn after the others, so lowering its alpha uncovers the opaque one
    // behind it.
    layers[i]->material()->queue = i == front ? 2901 : 2900;
  }
}

}  // namespace

DayState FishingTank::StateAt(int minute, int second) {
  constexpr int dusk = 300, night = 360;
  // Only the last digit of the minute counts: 17:30 gives 7 * 60 + 30 = 450 seconds, which is
  // wanshang, while 15:00 gives exactly 300 and is already bangwan.
  const int passed = minute % 10 * 60 + second;
  return passed < dusk ? DayState::baitian : passed < night ? DayState::bangwan : DayState::wanshang;
}

void FishingTank::OnCreated() {
  Instance = this;
  const DateTime now = ToolTime::SerTimeNewest;
  m_eCurrDayState = StateAt(now.minute(), now.second());
  const auto look = static_cast<std::size_t>(m_eCurrDayState);
  Show(0, look);
  Show(1, (look + 1) % m_texSky.size());
  game::Fade(m_tmBG, 0, 1);
  game::Fade(m_tmQiu, 0, 1);
  m_WaterLight->color = kWaterLight[look];
  m_FishLight->strength = kFishLight[look];
  m_tmWaterSurface->Fill(1);
}

void FishingTank::Tick() {
  constexpr float once = 65;  // seconds in which the clouds come round
  m_cloudOffset -= Time::delta() / once;
  for (const char* texture : {"_MainTex", "_Texture2"}) m_tmCloud->material()->offset({m_cloudOffset, 0}, texture);
  if (m_cloudOffset <= 0) m_cloudOffset = 1;
}

// --- The day

void FishingTank::Show(std::size_t layer, std::size_t look) {
  m_tmBG[layer]->material()->texture(m_texStage[look]);
  m_tmQiu[layer]->material()->texture(m_texQiu[look]);
  m_tmCloud->material()->texture(m_texSky[look], layer == 0 ? "_MainTex" : "_Texture2");
}

void FishingTank::m_UpdateDay(DayState eState) {
  if (eState == m_eCurrDayState) return;
  m_eCurrDayState = eState;
  // Later states have no look in the tables. They are still remembered, so coming back from one
  // starts a fade.
  if (eState > DayState::wanshang) return;
  // Two fades at once would both write the same alphas and light.
  Stop("Fade");
  start(Fade(static_cast<std::size_t>(eState)), "Fade");
}

// The layer behind gets the new look, and the one before it fades.
Routine FishingTank::Fade(std::size_t look) {
  constexpr float seconds = 6;
  const std::size_t front = m_front, behind = 1 - front;
  // Mixing starts from the light as it is now, so a fade that was cut short doesn't make it jump.
  const Color light = m_WaterLight->color;
  Show(behind, look);
  // Switched before the first wait, so if this fade is stopped, the next one takes the incoming
  // layer as its front.
  m_front = behind;
  m_FishLight->strength = kFishLight[look];
  for (float passed = 0; passed < 1;) {
    co_await NextFrame();
    // The clamp makes the last step land on exactly 1: the old layer ends at alpha 0 and the light
    // at its full new colour.
    passed = Math::Clamp01(passed + Time::delta() / seconds);
    m_WaterLight->color = Mix(light, kWaterLight[look], passed);
    game::Fade(m_tmBG, front, 1 - passed);
    game::Fade(m_tmQiu, front, 1 - passed);
    // Both skies share one material. Layer 0 is its first texture and layer 1 its second, so the
    // blend runs up or down depending on which one comes in.
    m_tmCloud->material()->number("_Blend", behind == 1 ? passed : 1 - passed);
  }
}

// --- Fish

void FishingTank::StartLoadFish(const ActionDefault& delLoadComplete) {
  // The last number gives all kinds the same usual speed here, instead of each kind's own.
  Load({6, 0.8F, 0.3F, 0.5F}, m_tmFishParent);
  delLoadComplete();
}

}  // namespace game
