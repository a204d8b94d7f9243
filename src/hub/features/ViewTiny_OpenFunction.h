// Shows what has opened to the player, one after the other, or what will open.
#pragma once

#include <vector>

#include "data/zq_GameData.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_OpenFunction : public IView_Tiny {
 public:
  static Ref<ViewTiny_OpenFunction> Instance();
  void ShowUI(std::vector<LevelUpClass> opened);
  void Show(const LevelUpClass& func, bool IsOpen);
  ActionDefault m_Act;  // when it closes

  void Out() override;
  void OnTinyEscape() override;

 protected:
  void OnCreated() override;

 private:
  NESTED_ENUM(FunState, Open, Wait, Close)  // a tap ends the effect; nothing; closes it
  void SkipAni();
  void Next();
  void EndEffect();
  Routine PlayEffect();

  std::vector<LevelUpClass> m_waiting;  // after the one that shows
  FunState state = FunState::Close;
  Ref<ClickDad> m_SkipBtn;
  Ref<Label> m_LblTitle, m_OpenName, m_LblIntroduce, m_OPenLv;
  Ref<Sprite> m_OPenIcon;
  Ref<Node> m_Effect1, m_Effect2;  // the glow behind it, and the burst
  Ref<TweenRotation> m_TwRot;
  FIELDS(ViewTiny_OpenFunction, m_SkipBtn, m_LblTitle, m_OpenName, m_LblIntroduce, m_OPenLv, m_OPenIcon, m_Effect1,
         m_Effect2, m_TwRot)
};

}  // namespace game
