/*
 * Lines from the bulletin run one after another over a plate in the strip. The first end of
 * loading starts an endless routine, and bulletin messages hand it further lines through the
 * ScollBulletin they share. Each round takes the next line, fades out the old one, fades in the
 * new one and slides it left as far as its length needs. A turned screen or a fading panel changes
 * the strip around the line without stopping the routine.
 */
#include "hub/notices/ViewTiny_ScrollNot.h"

#include <algorithm>

#include "engine/widgets.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_ScrollNot, Component)

namespace {

constexpr float kHidden = 0.01F, kFade = 1;
constexpr float kLetter = 30;  // the room for one; most are narrower

}  // namespace

void ViewTiny_ScrollNot::OnCreated() {
  m_home = node()->localPosition();
  m_lblMain->alpha(kHidden);
  m_sprMain->alpha(kHidden);
  MessageCenter::AddMsgListener(MsgType::LoadEnd, {this, &ViewTiny_ScrollNot::OnLoadEnd});
  MessageCenter::AddMsgListener(MsgType::Bulletin, {this, &ViewTiny_ScrollNot::OnBulletin});
}

void ViewTiny_ScrollNot::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::LoadEnd, {this, &ViewTiny_ScrollNot::OnLoadEnd});
  MessageCenter::RemoveMsgListener(MsgType::Bulletin, {this, &ViewTiny_ScrollNot::OnBulletin});
}

void ViewTiny_ScrollNot::OnLoadEnd(KeyValuesUpdate) {
  constexpr float everySeconds = 120;
  // Loading can end more than once, but a second routine would take lines from the same bulletin
  // and move the same label.
  if (std::exchange(m_runs, true)) return;
  start(bulletin.TryScrollNotice(everySeconds));
  start(ShowLines());
}

void ViewTiny_ScrollNot::OnBulletin(KeyValuesUpdate message) {
  if (message.Key == KeyType::Normal) {
    if (const auto* line = message.Values.get<Ptr<DBBulletinData>>()) bulletin.AddLocal((*line)->N);
  } else if (message.Key == KeyType::Race || message.Key == KeyType::WorldBoss) {
    bulletin.AddLocal(message.Values.value<std::string>());
  }
}

Routine ViewTiny_ScrollNot::ShowLines() {
  constexpr float reading = 8.3F;
  co_await Seconds(3);
  for (bool isShown = false; true;) {
    const std::string line = bulletin.PopBulletin();
    if (isShown || !line.empty()) Leave();
    isShown = !line.empty();
    // This wait also paces the idle rounds: while there is no line, the loop asks again once a
    // second instead of spinning.
    co_await Seconds(kFade);
    if (!isShown) continue;
    Enter(line);
    co_await Seconds(kFade);
    // A label 900 wide gives 900 / 30 - 20 = 10 letters too many, so it slides to 140 - 300 =
    // -160, in 5 seconds at the default speed. One 600 wide gives 0 and just moves to 120 in the
    // least time, 2 seconds.
    const float more = m_lblMain->width() / kLetter - 20;  // than fit
    anim =
        Tween::MoveX(m_lblMain->node(), more < 1 ? 120 : 140 - kLetter * more, std::max(more * m_fScrollSpeed, 2.0F));
    co_await Seconds(reading);
    anim.Kill();
  }
}

void ViewTiny_ScrollNot::Leave() {
  Tween::To(
      m_lblMain->node(), [this] { return m_lblMain->node()->localScale().y; },
      [this](float height) { m_lblMain->node()->localScale({1, height, 1}); }, 0, kFade);
  Tween::Alpha(m_lblMain, kHidden, kFade);
  Tween::Alpha(m_sprMain, kHidden, kFade);
}

void ViewTiny_ScrollNot::Enter(const std::string& line) {
  constexpr float appearing = 1.65F, plateAlpha = 0.627F;
  // The flattening begun in Leave lasts as long as the wait before this call, so a last step of it
  // could still undo the scale set next.
  Tween::KillAll(m_lblMain->node());
  m_lblMain->node()->localScale(1);
  m_lblMain->node()->localPosition({480, 0, 0});
  m_lblMain->text(line);
  Tween::Alpha(m_lblMain, 1, appearing);
  Tween::Alpha(m_sprMain, plateAlpha, appearing);
}

void ViewTiny_ScrollNot::Turn(bool isCrosswise) {
  // The side place is given in the space of the small windows, so it goes through world space into
  // that of the parent, which localPosition expects.
  const Vec3 side = UISceneManager::IViewTiny()->ToWorld({257, 0, 0});
  node()->localPosition(isCrosswise ? node()->parent()->ToLocal(side) : m_home);
  node()->localEuler({0, 0, isCrosswise ? -90.0F : 0.0F});
}

void ViewTiny_ScrollNot::TweenIn() { Tween::Alpha(m_panelMain, 1, kFade); }

void ViewTiny_ScrollNot::TweenOut() {
  // TweenIn brings back just the panel; the line and its plate return with the next Enter.
  Tween::Alpha(m_panelMain, kHidden, kFade);
  Tween::Alpha(m_lblMain, kHidden, kFade);
  Tween::Alpha(m_sprMain, kHidden, kFade);
}

}  // namespace game
