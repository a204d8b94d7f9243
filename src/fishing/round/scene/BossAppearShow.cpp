/*
 * Plays the banner of a boss and fits the camera's picture into its frame. Init takes the camera
 * and remembers its full rectangle and angle, Run plays the tweens and pauses in order, and
 * LateTick reads the frame's current scale to cut the picture to match. When Run is done it closes
 * the view and destroys the banner.
 */
#include "fishing/round/scene/BossAppearShow.h"

#include <algorithm>
#include <cmath>

#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "engine/world.h"
#include "fishing/round/scene/BossAppearService.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(BossAppearShow, Component)

void BossAppearShow::Init(std::string_view bossID, Ref<Camera> view) {
  m_lblName->text(LocalizationFishS::Get(bossID));
  m_view = view;
  // On a screen 1.25 times as high as Screen::Height the share is 0.8, and the picture's height
  // and offset shrink by it.
  const float share = Screen::Height / Screen::height();  // a taller screen has the same frame
  m_rect = view->rect * Vec4(1, share, 1, share);
  m_angle = view->view;
  LateTick();  // shut until the frame opens
}

void BossAppearShow::OnStarted() { start(Run()); }

void BossAppearShow::Scale(float to, float seconds) const {
  Tween::Scale(m_texMainBG->node(), Vec3(to), seconds);
  Tween::Scale(m_texBossAppear, Vec3(to), seconds);
}

// The pauses add up to 1.7 seconds, the same as BossAppearService::Length; change the two
// together.
Routine BossAppearShow::Run() {
  const auto shake = [this](float turn) {
    Tween::Rotate(m_texBossAppear, {turn, 30, 0}, 0.1F);
    Scale(1.5F, 0.1F);
  };
  const auto rest = [this] {
    Tween::Rotate(m_texBossAppear, Vec3(0), 0.1F);
    Scale(1, 0.1F);
  };
  m_texMainBG->node()->active(true);
  co_await Seconds(0.1F);
  m_texBossAppear->active(true);
  Scale(1, 0.2F);
  Tween::Rotate(m_texBossAppear, Vec3(0), 0.2F);
  co_await Seconds(0.1F);
  m_texLight->node()->active(true);
  m_texShakeLight->node()->active(true);
  m_bshowLight = true;
  co_await Seconds(0.3F);
  shake(20);
  co_await Seconds(0.1F);
  rest();
  co_await Seconds(0.4F);
  shake(-20);
  co_await Seconds(0.1F);
  rest();
  co_await Seconds(0.4F);
  m_texLight->node()->active(false);
  m_texShakeLight->node()->active(false);
  Tween::ScaleY(m_texMainBG->node(), 0, 0.2F);
  Tween::ScaleY(m_texBossAppear, 0, 0.2F);
  co_await Seconds(0.2F);
  BossAppearService::Close();
  Destroy(node());
}

// The look at the boss opens and closes with its frame.
void BossAppearShow::LateTick() {
  if (m_view) {
    const float open = m_texMainBG->node()->localScale().y, height = m_rect.w * open;
    m_view->enabled(height > 0);
    const float frame = m_texMainBG->size().x * m_texMainBG->node()->localScale().x / Screen::width();
    // The picture is never wider than its full rectangle. With a full width of 0.5 and a frame of
    // 0.3 it is 0.3 wide and moves in by 0.1 to stay centred.
    const float width = std::min(frame, m_rect.z);
    m_view->rect = {m_rect.x + (m_rect.z - width) / 2, m_rect.y + (m_rect.w - height) / 2, width, height};
    // Narrows the angle along with the height, so the fish is cropped and not squashed: 60 degrees
    // at half open become about 32.
    m_view->view = 2 * std::atan(std::tan(m_angle * Math::ToRadians / 2) * open) * Math::ToDegrees;
  }
  if (!m_bshowLight || m_arrLight.empty()) return;
  // Counts 0 to 8 each second; the remainder below keeps it inside a shorter list.
  const auto frame = static_cast<std::size_t>(std::fmod(Time::game() * 9, 9.0));
  m_texShakeLight->texture = m_arrLight.at(frame % m_arrLight.size());
}

}  // namespace game
