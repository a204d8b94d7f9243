// The market of jewels: three packs, and after a tap all of them.
#pragma once

#include <vector>

#include "payment/PayMall.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;
class PayMallItem;

class ViewTiny_PayMall : public IView_Tiny {
 public:
  void Show();
  void OpenOutAct(ActionDefault act) { act_Out = std::move(act); }  // runs when it closes
  void Refresh();                                                   // after a purchase
  void In() override;
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  void Renew() { UpdateText(); }
  void UpdateText();  // what the player has
  void _UpdateItem(const PayMallRes& mall);
  void ShowPacks();
  Routine Expand();
  PayMallRes _Result;
  ActionDefault act_Out;
  Ref<ClickDad> m_btnMore;
  std::vector<Ref<PayMallItem>> arrNormalPay, arrMorePay;
  Ref<Node> mNormalGrid, mMoreGrid;
  Ref<Label> m_lblGoldNum, m_lblJewelNum;
  Ref<ClipPlayer> m_aniNormal, m_aniMore;
  FIELDS(ViewTiny_PayMall, m_btnMore, arrNormalPay, arrMorePay, mNormalGrid, mMoreGrid, m_lblGoldNum, m_lblJewelNum,
         m_aniNormal, m_aniMore)
  OPERATIONS(ViewTiny_PayMall, Renew)
};

}  // namespace game
