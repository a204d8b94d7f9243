// The event that pays for signing in, day by day: its record, its tab in the hub of events, and the page there. Where
// it runs for three or seven days the page has a layout of its own, else one of twelve.
#pragma once

#include "core/Callbacks.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class IconItem;
struct ResRevSignDay;
struct zq_SignJewelData;

struct JewelSignData : ActivityDataBaseData {
  using ActivityDataBaseData::ActivityDataBaseData;
  void GetItems() override;  // its state is 1 while today's gift waits
};

// What a day pays.
class JewelSignDay : public Component {
 public:
  void SetDaily(const zq_SignJewelData& day);
  void Complete(bool isSigned) { goComplete->active(isSigned); }
  void SignToday();  // the stamp comes down
  void Light(bool isToday) { m_tmLight->active(isToday); }

 protected:
  void OnCreated() override;

 private:
  void ShowCoupon(const zq_SignJewelData& day);
  Ref<Label> title, Count, m_couponNum;
  Ref<IconItem> IconSpr;
  Ref<Node> m_part, m_tmLight, goComplete, m_LocalizeSpr, m_coupon, m_boxNum;
  float m_broader = 0;  // than the others, as the last of seven
  std::vector<Ref<Widget>> m_broad;
  FIELDS(JewelSignDay, title, Count, m_couponNum, IconSpr, m_part, m_tmLight, goComplete, m_LocalizeSpr, m_coupon,
         m_boxNum, m_broader, m_broad)
};

class JewelSignActivity : public Component {
 public:
  static void AllowRedSign();  // asks again whether today's waits, for all who show it
  virtual void Show(const Ptr<ActivityItemData>& event);
  void OnSign();

 protected:
  // `signedDays` count up to now.
  virtual void ShowState(int signedDays, bool canSign);
  std::vector<Ref<JewelSignDay>> m_arrSignItem;

 private:
  void AskDay();
  void RefreshSignData(const ResRevSignDay& today);
  void SignToday();

  Ptr<ActivityItemData> m_event;
  int m_iSignKeeypDay = 0;           // signed up to the last answer
  std::vector<Ref<Node>> m_signObj;  // for three, seven and twelve days
  Ref<ClickDad> m_btnSign;
  FIELDS(JewelSignActivity, m_signObj, m_btnSign)
};

class JewelSignIconCtr : public WelfareRewardIconBase {
 public:
  void ShowCtr() override;

 protected:
  void CreateUI() override;
};

}  // namespace game
