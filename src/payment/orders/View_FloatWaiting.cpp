/*
 * Shows a tappable notice and animates the dots behind its text, which Tick rewrites whenever its
 * countdown runs out.
 */
#include "payment/orders/View_FloatWaiting.h"

#include "engine/time.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(View_FloatWaiting, Component)

void View_FloatWaiting::OnCreated() {
  // Reads ActJudge at the tap, so it may be set after creation.
  m_btn->onClick = {this, [this] { ActJudge(); }};
}

void View_FloatWaiting::In() {
  constexpr int depth = 290;
  m_panel->depth(depth);
  node()->active(true);
}

void View_FloatWaiting::Out() { node()->active(false); }

void View_FloatWaiting::Tick() {
  constexpr int points = 5;
  constexpr float step = 0.2F;
  _fNextTime -= Time::delta();
  if (_fNextTime >= 0) return;
  _fNextTime = step;
  m_lblDesc->text(LocalizationFishS::Get("_Pay_OnTheWay") + std::string(static_cast<std::size_t>(_iPointIdx), '.'));
  // Runs from 0 to 5 dots and starts over: six steps, about 1.2 seconds.
  _iPointIdx = _iPointIdx < points ? _iPointIdx + 1 : 0;
}

}  // namespace game
