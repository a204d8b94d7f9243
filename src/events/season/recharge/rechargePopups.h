// The events for purchases, each in a popup of its own with the page of its tab. They close when the event ends.
#pragma once

#include <vector>

#include "events/framework/Commondata_Act.h"
#include "ui/window/IView.h"

namespace game {

class RechargePage;

class RechargePopup : public IView_Tiny {
 public:
  void Show();  // or a word that the event doesn't run

 protected:
  void Tick() override;

 private:
  std::vector<CallBoardCSProtocal> kinds;  // the first that runs
  bool closesAtEnd = true;
  Ref<RechargePage> m_page;
  FIELDS(RechargePopup, kinds, closesAtEnd, m_page)
  OPERATIONS(RechargePopup, Show)
};

class ViewTiny_AccRecharges : public RechargePopup {};  // all purchases together
class ViewTiny_AllRecharge : public RechargePopup {};   // the same, only its rows
class ViewTiny_SigRec : public RechargePopup {};        // single purchases
class ViewTiny_ContinueRec : public RechargePopup {};   // days with a purchase
class ViewTiny_JewelExpend : public RechargePopup {     // spent jewels
 public:
  void ShowTime();  // once the server has told of them
};

}  // namespace game
