// Signing in as a popup, with a page for the calendar and one for the month's cards.
#pragma once

#include "engine/resources.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class MonthCardUICtr;
class ThrityDaySignUI;

ENUM(WelfareUIType, NULL_, ThritySign, MonthCard)

class ViewTiny_SignLandMainUI : public IView_Tiny {
 public:
  void Show();
  void ChooseWelfareUI(WelfareUIType type);
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  WelfareUIType UIType = WelfareUIType::NULL_;
  Ref<Label> m_SignTip;
  Ref<ClickDad> m_BtnThrityDaySign, m_BtnMonthCard;
  Ref<Node> m_ChooseObj;  // stands at the chosen button
  Ref<Grid> m_grid;
  Ref<ThrityDaySignUI> ThrityDay;
  Ref<MonthCardUICtr> MonthCard;
  FIELDS(ViewTiny_SignLandMainUI, m_SignTip, m_BtnThrityDaySign, m_BtnMonthCard, m_ChooseObj, m_grid, ThrityDay,
         MonthCard)
};

// The button that opens it.
class SignLandIconCtr : public Component {
  void OnStarted() override;
  Ref<ClickDad> m_BtnOpen;
  FIELDS(SignLandIconCtr, m_BtnOpen)
};

}  // namespace game
