/*
 * Gives the currency counters their common behaviour: signing in, showing a change and telling
 * where particles should fly. A counter reports to RoleValueCtrlS when it is shown and signs off
 * when hidden. ChangeValue() starts a routine on PreStart that waits, flashes the difference,
 * counts or writes the new number, and writes the final text once more. Several such routines can
 * overlap on one label, and m_changes decides which of them has the last word.
 */
#include "player/topbar/RoleValue.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/DigitalChange.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/amounts.h"

namespace game {

REGISTER(RoleValue, Component)

namespace {

// The first amount to be shortened: 100000 is still written in full, 100001 is not.
constexpr int kCompactFrom = 100001;
constexpr Color kGain{1, 0.92F, 0.016F, 1}, kLoss{1, 0, 0, 1};

// Energy is tested first and is never shortened: 30 with a default of 50 reads "30/50".
std::string TextOf(int value, bool isJewel, bool isEnergy) {
  if (isEnergy) return Text::Of(value) + "/" + Text::Of(zq_UserInfo::DefaultEnergy);
  if (value < kCompactFrom) return Text::Of(value);
  return isJewel ? ZqUtil::GetJewelI32(value) : ZqUtil::GetMoneyI32(value);
}

// Reads the number back from the label, so that counting goes on from what the player sees. Nine
// digits at most fit an int without overflow. Shortened amounts, "30/50" or an empty text give
// `otherwise`.
int ShownNumber(const Label& label, int otherwise) {
  const std::string& text = label.text();
  const bool isNumber =
      !text.empty() && text.size() < 10 && std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
  return isNumber ? std::stoi(text) : otherwise;
}

}  // namespace

void RoleValue::OnCreated() {
  // The button is optional. The call is virtual, so the handler of the derived counter runs.
  if (m_btnToEvt) m_btnToEvt->onClick = {this, &RoleValue::OnBtnEvt};
  if (LangS::eLan() == Language::Lan_Indonesia) m_lblContent->font(30);
  if (LangS::eLan() == Language::Lan_ChineseTrandition) m_lblContent->effectDistance = {2, 2};
}

void RoleValue::OnShown() {
  if (const Ref<RoleValueCtrlS> ctrl = RoleValueCtrlS::Instance()) ctrl->Avtive(this);
}

void RoleValue::OnHidden() {
  if (const Ref<RoleValueCtrlS> ctrl = RoleValueCtrlS::Instance()) ctrl->InActive(this);
}

// It goes on when the counter is hidden meanwhile.
void RoleValue::ChangeValue(int value, int changevalue, bool isJewel, bool isEnergy) {
  // A label without text gets the old amount first: a gain of 50 up to 500 starts at 450.
  if (m_lblContent->text().empty()) m_lblContent->text(TextOf(value - changevalue, isJewel, isEnergy));
  PreStart::GoCoroutine(ValueChange(value, changevalue, isJewel, isEnergy));
}

Routine RoleValue::ValueChange(int value, int changevalue, bool isJewel, bool isEnergy) {
  // Numbers this change. If a second one starts half a second later, the first finds 2 instead of
  // 1 at its end and leaves the text alone.
  const int change = ++m_changes;
  co_await Seconds(0.7F);
  const std::string text = TextOf(value, isJewel, isEnergy);
  if (changevalue > 0) m_lblContent->node()->localScale(1.1F);
  ShowAddCount(changevalue);
  // Losses, energy and shortened amounts are written in one go, as their texts cannot be counted
  // up digit by digit or need no such show.
  const bool countsUp = changevalue > 0 && !isEnergy && value < kCompactFrom;
  if (countsUp) {
    DigitalChange::DigitalChanger(ShownNumber(*m_lblContent, value - changevalue), value, m_lblContent, 1);
  } else {
    m_lblContent->text(text);
  }
  co_await Seconds(1);
  m_lblContent->node()->localScale(1);
  // The count of an earlier change may have ended later than this one.
  co_await Seconds(0.5F);
  if (change == m_changes) m_lblContent->text(text);
}

// Zero shows nothing, and a counter may lack this label. A minus comes with the number itself, so
// just the plus is added.
void RoleValue::ShowAddCount(int count) {
  if (count == 0 || !lbl_AddCount) return;
  lbl_AddCount->text((count > 0 ? "+" : "") + Text::Of(count));
  lbl_AddCount->node()->active(true);
  // Starts transparent, fades in for 0.2 seconds, settles for 0.1 and stays for 0.7. Afterwards
  // the node remains active with alpha 0, ready for the next change.
  lbl_AddCount->color((count > 0 ? kGain : kLoss).withAlpha(0));
  Sequence()
      .Owner(lbl_AddCount)
      .Append(Tween::Alpha(lbl_AddCount, 1, 0.2F))
      .Join(Tween::Scale(lbl_AddCount->node(), 1.1F, 0.2F))
      .Append(Tween::Scale(lbl_AddCount->node(), 1, 0.1F))
      .Wait(0.7F)
      .Call({lbl_AddCount, [label = lbl_AddCount] { label->alpha(0); }});
}

// Prefers the point set for particles, then the number's place, and gives the origin when there is
// neither.
Vec3 RoleValue::GetParticlePoint() const {
  if (m_tmParticlePoint) return m_tmParticlePoint->position();
  return m_lblContent ? m_lblContent->node()->position() : Vec3(0);
}

}  // namespace game
