// Titles that a player earns and wears. There are none yet: the window opens empty.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;

class ViewTiny_Title : public IView_Tiny {
 public:
  static Ref<ViewTiny_Title> Instance() { return SingleView<ViewTiny_Title>::Instance(); }
  void Show() {}
  void OnTinyEscape() override;  // the way back of the screen

 private:
  Ref<Label> m_lblTitleUsed, m_lblHide;
  Ref<Grid> m_TitleTypeGrid;
  Ref<Sprite> m_TitleUsed;
  Ref<ClickDad> m_BtnHide;
  Ref<Node> m_TypeObj;  // template of a kind
  FIELDS(ViewTiny_Title, m_lblTitleUsed, m_lblHide, m_TitleTypeGrid, m_TitleUsed, m_BtnHide, m_TypeObj)
};

// A kind of titles, and how many of them the player has.
class TitleTypeUI : public Component {
 public:
  int Type = 0;

 private:
  Ref<Label> m_LblTypeName, m_LblProgress;
  Ref<Toggle> m_toggle;
  FIELDS(TitleTypeUI, m_LblTypeName, m_LblProgress, m_toggle, Type)
};

class TitleUI : public Component {
 public:
  void Init() {}

 private:
  Ref<Label> m_LblGetCondition, m_LblCondition, m_LblUsed, m_LblUse;
  Ref<Sprite> m_Title;
  Ref<ClickDad> m_BtnUse;
  Ref<Node> m_IsNew, m_NotGet;
  FIELDS(TitleUI, m_LblGetCondition, m_LblCondition, m_LblUsed, m_LblUse, m_Title, m_BtnUse, m_IsNew, m_NotGet)
};

}  // namespace game
