// The rename popup: a name is typed or drawn by lot and tested here. In the naming lesson it is chosen without further
// question; else ViewTiny_NameSure asks again, with the price.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_ModifyName : public IView_Tiny {
 public:
  void Show();
  void Out() override;
  static std::string RandomName();

 protected:
  void OnCreated() override;

 private:
  void _ClickOK();
  void _ClickDiceNew();
  void _ReqChangeNamePrice();

  Ref<ClickDad> m_btnOK, m_btnDice, m_btnClose;
  Ref<Node> _sprJewel;  // on the button, beside a price
  Ref<InputField> m_strInput;
  std::string _strPrice;   // as the server told it
  std::string m_lastName;  // when the popup opened
  FIELDS(ViewTiny_ModifyName, m_btnOK, m_btnDice, m_btnClose, _sprJewel, m_strInput)
};

}  // namespace game
