// Buttons. OnclickEnhance clicks when the touch is released over the same button, also after a drag; OnclickOriginal
// clicks as the toolkit counts clicks, which suits cells of lists.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

ENUM(ActiveState, Null, Active, InActive)

class ClickDad : public Component {
 public:
  using VoidDelegate = Callback<void(Ref<Node>)>;
  using BoolDelegate = Callback<void(Ref<Node>, bool)>;

  // The window's handlers are assigned, further listeners added with += and taken out with -=. They get the button's
  // node.
  VoidDelegate onClick, onClick_Act;
  BoolDelegate onPress, onPress_Act;
  VoidDelegate onDoubleClick, onDoubleClick_Act;

  // Names of the sprite in each state. Without one for the disabled state that is the grey one of its kind:
  // "button_grey" for "button_green".
  std::string m_strDefault, m_strPress, m_strDisable;
  Link click;  // as a layout file binds it

  void CallClick() { ClickJudge(); }
  void SetText(std::string_view content, bool fromLocalization = true);
  Ref<Label> Text();
  Ref<Label> TextSub();
  Ref<Sprite> GetSprite();

  // Takes touches and looks like it. The second form greys the caption too.
  bool isEnabled() const;
  void isEnabled(bool enabled);
  void isEnabled2(bool enabled);
  ActiveState IsActive() const { return _eActive; }
  void SetBtnMode(std::string_view text, ActiveState state);
  // A glow over the button, its child "shine".
  bool IsShin() const { return _bShin; }
  void IsShin(bool shine);

  void OnPress(bool isPressed) override;
  void OnDoubleClick() override;

 protected:
  void OnCreated() override;
  void ClickJudge();

 private:
  bool SwitchCollider(bool enabled);
  bool Switch(bool enabled);
  bool ShowState(bool enabled);
  Ref<Label> _lbl, _lblSub;
  Ref<Sprite> _spr;
  Ref<Node> _tmShin;
  Vec3 _Vec3Shin{0};
  bool _bShin = false;
  double time1 = -1;
  ActiveState _eActive = ActiveState::Null;
  std::string m_ungreyed;  // its own sprite and colour while they are grey
  std::optional<Color> m_captionColor;
  FIELDS(ClickDad, m_strDefault, m_strPress, m_strDisable, click)
};

class OnclickEnhance : public ClickDad {
 public:
  static Ref<OnclickEnhance> GetNew(Ref<Node> node) { return node->GetOrAdd<OnclickEnhance>(); }
  void OnPress(bool isPressed) override;
};

class OnclickOriginal : public ClickDad {
 public:
  static Ref<OnclickOriginal> Get(Ref<Node> node) { return node->GetOrAdd<OnclickOriginal>(); }
  void OnClick() override;
};

// Grows a little while pressed.
class OnclickBtnAnimation : public Component {
 public:
  float m_fScaleMax = 1.05F, m_fScaleMin = 1, m_fSpeed = 1;

 protected:
  void OnCreated() override;
  void OnShown() override;
  void Tick() override;

 private:
  void SetScale(float scale);
  float _fCurrScale = 1;
  int m_direction = 0;
  FIELDS(OnclickBtnAnimation, m_fScaleMax, m_fScaleMin, m_fSpeed)
};

// Fades an overlay in while pressed.
class OnBtnColor : public Component {
 public:
  Ref<Sprite> m_PressSprite;
  Color m_fNormalColor{1, 1, 1, 0}, m_fPressColor;
  float m_fDuration = 0.2F;

 protected:
  void OnCreated() override;
  FIELDS(OnBtnColor, m_PressSprite, m_fNormalColor, m_fPressColor, m_fDuration)
};

// Shows the caption for a while after a click, then fades it out.
class OnclickTextAnimation : public Component {
 public:
  float m_fTimerMax = 1, m_fSpeed = 1;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  Ref<Label> _lbl;
  float _fCurrTimer = 0, _fCurrAlpha = 1;
  bool m_running = false;
  FIELDS(OnclickTextAnimation, m_fTimerMax, m_fSpeed)
};

}  // namespace game
