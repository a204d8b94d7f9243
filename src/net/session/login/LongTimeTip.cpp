/*
 * Writes the waiting text once at the start, in the player's language, and then changes the dots
 * about every half second. Outside Chinese the dots label is hidden, though Tick still writes to
 * it.
 */
#include "net/session/login/LongTimeTip.h"

#include "engine/time.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"

namespace game {

REGISTER(LongTimeTip, Component)

void LongTimeTip::OnStarted() {
  if (!IsChinese()) {
    lbl_point->node()->active(false);
    const Ref<Node> text = m_lblText->node();
    text->localPosition({-45, text->localPosition().y, 0});
    m_lblText->text(BuiltIn("", "Hard to login", "Sedang masuk"));
  } else if (LocalizationFishS::ELan() == Language::Lan_Chinese) {
    m_lblText->text("努力登录中");
  }
}

void LongTimeTip::Tick() {
  constexpr const char* dots[] = {".", ". .", ". . ."};
  if (_timeSpan > 0) {
    _timeSpan -= Time::delta();
    return;
  }
  _timeSpan = 0.5F;
  // The setter wraps at three, which keeps the index inside the array: 2 + 1 gives 0.
  Index(_index + 1);
  lbl_point->text(dots[_index]);
}

}  // namespace game
