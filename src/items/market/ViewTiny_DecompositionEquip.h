// The market: takes gear apart for fish coins, and makes gear for them.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class DecompositionEquip_BuyPanel;
class DecompositionEquip_SellPanel;

class ViewTiny_DecompositionEquip : public IView_Tiny {
 public:
  Ref<DecompositionEquip_SellPanel> SellPanel;
  Ref<DecompositionEquip_BuyPanel> BuyPanel;
  ActionDefault act_Out;  // when it closes
  bool isInLock = false;  // a tap on gear locks it

  void Open(ActionDefault act, bool isBuyPanel);
  void Close(ActionDefault act);
  void HideLockDesc();  // out of the locks
  void In() override;
  void OnTinyEscape() override {}

 protected:
  void OnCreated() override;

 private:
  void Show() { Open({}, false); }  // for those who know only its name
  void Exit(ActionDefault act) { Close(std::move(act)); }
  void Renew();
  void Turn(bool isBuy);
  void SetLock(bool locks);

  Ref<ClickDad> btn_BuyEquip, btn_SellEquip, btn_Desc, btn_Lock;
  Ref<Widget> widget_LockDesc;
  FIELDS(ViewTiny_DecompositionEquip, SellPanel, BuyPanel, btn_BuyEquip, btn_SellEquip, btn_Desc, btn_Lock,
         widget_LockDesc)
  OPERATIONS(ViewTiny_DecompositionEquip, Show, Exit, Renew, HideLockDesc)
};

}  // namespace game
