// The jewels for signing in outside the hub: a page that tells more, and a popup with it, always of twelve days.
#pragma once

#include "events/calendar/JewelSignActivity.h"
#include "ui/window/IView.h"

namespace game {

class JewelSign : public JewelSignActivity {
 public:
  std::string m_dateForm;  // of the period; without one by the language and the device's clock
  void Show(const Ptr<ActivityItemData>& event) override;

 protected:
  void ShowState(int signedDays, bool canSign) override;

 private:
  std::string Period(const ActivityItemData& event) const;
  Ref<Label> m_lblLimitTime, lvsignjewel, m_signjewel;  // when, for whom, and how many days have been signed
  FIELDS(JewelSign, m_dateForm, m_lblLimitTime, lvsignjewel, m_signjewel)
};

class ViewTiny_SignJewels : public IView_Tiny {
 public:
  static inline DateTime startTime, endTime;
  static inline int startLv = 0;

  void OnTinyEscape() override;  // signs in

 protected:
  void OnCreated() override;

 private:
  Ref<JewelSign> m_days;
  FIELDS(ViewTiny_SignJewels, m_days)
};

}  // namespace game
