/*
 * Turns touches on a button into clicks, and shows whether it can be pressed. ClickDad keeps the
 * delegates, the caption, the pictures and the glow; OnclickEnhance clicks on release over the
 * button, OnclickOriginal when the engine reports a click, and both run ClickJudge and then
 * OnDoubleClick. The behaviours after them add themselves to onPress_Act or onClick_Act of the
 * button on the same node, so they need it to be there when they are created.
 */
#include "ui/button/ClickDad.h"

#include "core/Debugger.h"
#include "engine/layout.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ClickDad, Component)
REGISTER(OnclickEnhance, ClickDad)
REGISTER(OnclickOriginal, ClickDad)
REGISTER(OnclickBtnAnimation, Component)
REGISTER(OnBtnColor, Component)
REGISTER(OnclickTextAnimation, Component)

namespace {

constexpr Vec3 kAside{3000, 0, 0};
constexpr Color kGrey{0.5F, 0.5F, 0.5F, 1};
constexpr float kDoubleClick = 0.05F;

std::string GreyOf(const std::string& sprite) {
  // The part before the first underscore counts: "btn_yellow_big" and "btn_grey" both give
  // "btn_grey". The answer is empty when the common atlas has no such picture.
  const std::string grey = sprite.substr(0, sprite.find('_')) + "_grey";
  return !sprite.empty() && Resources::Exists("Atlas/common/" + grey) ? grey : "";
}

template <class T>
Ref<T> Child(const Ref<Node>& node, std::string_view name) {
  const Ref<Node> child = node->Find(name);
  return child ? child->Get<T>() : nullptr;
}

// The glow of a button, which goes aside from its place.
Ref<Node> FindShine(const Ref<Node>& button, Vec3& place) {
  const Ref<Node> shine = button->Find("shine");
  if (!shine) return shine;
  // The place must be read before the move. A second call for the same button would read kAside as
  // its place, so callers look at _tmShin first.
  place = shine->localPosition();
  shine->localPosition(kAside);
  return shine;
}

// `<button>` and `<cellbutton>` in layout files
template <class Kind>
void MakeButton(Ref<Node> node) {
  node->Add<Sprite>();
  node->Add<BoxCollider>();
  node->Add<Kind>();
  // Added after the button, because its OnCreated looks for a ClickDad on the node and destroys
  // itself without one.
  node->Add<OnclickBtnAnimation>();
}
const bool elements = Layouts::AddElement("button", &MakeButton<OnclickEnhance>) &&
                      Layouts::AddElement("cellbutton", &MakeButton<OnclickOriginal>);

}  // namespace

void ClickDad::OnCreated() {
  if (const Ref<Label> caption = Text()) caption->isStrong = true;
  GetSprite();
  // What the button shows at creation is its normal picture unless the field names another;
  // ShowState and OnPress return to it.
  if (m_strDefault.empty() && _spr) m_strDefault = _spr->sprite;
  if (!_tmShin) _tmShin = FindShine(node(), _Vec3Shin);
}

Ref<Label> ClickDad::Text() {
  if (!_lbl) _lbl = Child<Label>(node(), "text");
  return _lbl;
}

Ref<Label> ClickDad::TextSub() {
  if (!_lblSub) _lblSub = Child<Label>(node(), "textsub");
  return _lblSub;
}

Ref<Sprite> ClickDad::GetSprite() {
  if (!_spr) _spr = Get<Sprite>();
  if (!_spr) _spr = Child<Sprite>(node(), "bg");
  return _spr;
}

// False when it looks the same in both.
bool ClickDad::ShowState(bool enabled) {
  if (!GetSprite()) return false;
  if (!m_strDisable.empty()) {
    _spr->sprite = enabled ? m_strDefault : m_strDisable;
    return true;
  }
  const std::string grey = GreyOf(_spr->sprite);
  // m_ungreyed is filled once per disabling; a second disabling would otherwise store the grey
  // picture as the one to restore.
  if (!grey.empty() && !enabled && m_ungreyed.empty()) m_ungreyed = std::exchange(_spr->sprite, grey);
  if (enabled && !m_ungreyed.empty()) _spr->sprite = std::exchange(m_ungreyed, "");
  // Also true on the way back, since the name of a grey picture leads to itself.
  return !grey.empty();
}

void ClickDad::ClickJudge() {
  const Ref<ClickDad> self = this;  // a handler may destroy the button
  const Ref<Node> go = node();
  // Copied before the first handler runs, so that nothing is read from the button after it may be
  // gone. The later two still run then.
  const Link bound = click;
  const VoidDelegate listeners = onClick_Act;
  onClick(go);
  listeners(go);
  bound(go);
}

void ClickDad::OnPress(bool isPressed) {
  if (!m_strPress.empty() && GetSprite()) _spr->sprite = isPressed ? m_strPress : m_strDefault;
  const BoolDelegate listeners = onPress_Act;
  const Ref<Node> go = node();
  onPress(go, isPressed);
  listeners(go, isPressed);
}

void ClickDad::OnDoubleClick() {
  const double time2 = Time::real();
  if (time1 >= 0 && time2 - time1 < static_cast<double>(kDoubleClick)) {
    onDoubleClick(node());
    onDoubleClick_Act(node());
  }
  time1 = time2;
}

void ClickDad::SetText(std::string_view content, bool fromLocalization) {
  if (!Text()) {
    Debugger::LogError("SetText Error. Label is Null. btnName:" + node()->name());
    return;
  }
  _lbl->text(fromLocalization ? LocalizationFishS::Get(content) : std::string(content));
}

// Both the component and its collider must be on; a button without a collider counts as disabled.
bool ClickDad::isEnabled() const {
  const Ref<BoxCollider> collider = Get<BoxCollider>();
  return enabled() && collider && collider->enabled();
}

// False when there is nothing to switch.
bool ClickDad::SwitchCollider(bool enabled) {
  const Ref<BoxCollider> collider = Get<BoxCollider>();
  if (collider) collider->enabled(enabled);
  return static_cast<bool>(collider);
}

// Whether it looks different then.
bool ClickDad::Switch(bool enabled) { return enabled != isEnabled() && SwitchCollider(enabled) && ShowState(enabled); }

void ClickDad::isEnabled(bool enabled) { Switch(enabled); }

void ClickDad::isEnabled2(bool enabled) {
  // Switch is false when the state stays the same, there is no collider or the picture doesn't
  // change; the caption then keeps its colour.
  if (!Switch(enabled) || !Text()) return;
  if (!enabled) m_captionColor = _lbl->color();
  _lbl->color(enabled ? m_captionColor.value_or(_lbl->color()) : kGrey);
}

void ClickDad::SetBtnMode(std::string_view text, ActiveState state) {
  const bool active = state == ActiveState::Active;
  // The state is stored before the other tests, so a later call with the same state does nothing,
  // not even with another text.
  if (std::exchange(_eActive, state) == state || !SwitchCollider(active) || !ShowState(active)) return;
  const std::string caption = LocalizationFishS::Get(text);
  if (Text()) {
    _lbl->effect = active ? LabelEffect::Outline8 : LabelEffect::None;
    _lbl->text(active ? caption : "[2C2B30FF]" + caption);
  }
  if (TextSub()) {
    if (active) _lblSub->text(caption);
    _lblSub->alpha(active ? 1 : 0);
  }
}

void ClickDad::IsShin(bool shine) {
  if (shine == _bShin) return;
  if (!_tmShin) _tmShin = FindShine(node(), _Vec3Shin);  // the button hasn't been seen yet
  if (!_tmShin) return Debugger::LogError("tmShin == null");
  // Set after the test, so a call that found no glow can be repeated.
  _bShin = shine;
  _tmShin->localPosition(shine ? _Vec3Shin : kAside);  // moved, not switched off: its animation goes on
}

void OnclickEnhance::OnPress(bool isPressed) {
  const Ref<OnclickEnhance> self = this;
  ClickDad::OnPress(isPressed);
  // The handlers in OnPress may have destroyed the button, so self is tested before node() is
  // used. A finger that slid off makes no click.
  if (isPressed || !self || Touch::under() != node()) return;
  ClickJudge();
  if (self) OnDoubleClick();
}

void OnclickOriginal::OnClick() {
  const Ref<OnclickOriginal> self = this;
  ClickJudge();
  if (self) OnDoubleClick();
}

// --- Behaviours

void OnclickBtnAnimation::OnCreated() {
  const Ref<ClickDad> target = Get<ClickDad>();
  if (!target) return Destroy(Ref<Component>(this));
  target->onPress_Act += {this, [this](Ref<Node>, bool pressed) {
                            // Tick switches the component off at rest, so a press or release has
                            // to wake it.
                            enabled(true);
                            m_direction = pressed ? 1 : -1;
                          }};
}

void OnclickBtnAnimation::OnShown() { SetScale(m_fScaleMin); }

void OnclickBtnAnimation::SetScale(float scale) {
  if (scale == _fCurrScale) return;
  _fCurrScale = scale;
  node()->localScale(scale);
}

void OnclickBtnAnimation::Tick() {
  if (m_direction == 0) return enabled(false);
  const float next = _fCurrScale + static_cast<float>(m_direction) * Time::delta() * m_fSpeed;
  const float end = m_direction > 0 ? m_fScaleMax : m_fScaleMin;
  // At speed 2 a frame of 0.02 s changes the scale by 0.04; a step past the end is cut to it.
  const bool arrived = m_direction > 0 ? next >= end : next <= end;
  SetScale(arrived ? end : next);
  if (arrived) m_direction = 0;
}

void OnBtnColor::OnCreated() {
  const Ref<OnclickEnhance> target = Get<OnclickEnhance>();
  if (!m_PressSprite || !target) return;
  target->onPress_Act += {this, [this](Ref<Node>, bool pressed) {
                            Tween::Colored(m_PressSprite, pressed ? m_fPressColor : m_fNormalColor, m_fDuration);
                          }};
}

void OnclickTextAnimation::OnCreated() {
  const Ref<ClickDad> target = Get<ClickDad>();
  if (!target) return Destroy(Ref<Component>(this));
  _lbl = target->Text();
  target->onClick_Act += {this, [this] {
                            _fCurrTimer = m_fTimerMax;
                            _fCurrAlpha = 1;
                            m_running = true;
                          }};
}

void OnclickTextAnimation::Tick() {
  if (!m_running || !_lbl) return;
  if (_fCurrTimer > 0) {
    _fCurrTimer -= Time::delta();
    _lbl->alpha(1);
    return;
  }
  // After m_fTimerMax seconds in full view the caption fades by m_fSpeed a second: at 2 it is gone
  // in 0.5 s.
  _fCurrAlpha = std::max(_fCurrAlpha - Time::delta() * m_fSpeed, 0.0F);
  _lbl->alpha(_fCurrAlpha);
  m_running = _fCurrAlpha > 0;
}

}  // namespace game
