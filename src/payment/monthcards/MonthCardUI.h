// A card that pays every day, as the store and the hubs show it: buy it, take what it pays today, buy it anew.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class MoneyCardBar;
class MonthCardDay;
class PriceTag;

class MonthCardUI : public Component {
 public:
  bool isShop = true;  // the store only sells
  void Init(const Ptr<MonthCardDay>& card);

 protected:
  void OnShown() override;

 private:
  void SetActive(const MonthCardDay& card, int state);
  void Draw();
  Ptr<MonthCardDay> _Card;
  Ref<Sprite> m_BgTex;
  Ref<Label> m_CardName, m_CardTime, m_BuyReward, m_DayReward, m_DayReward2, m_LblFreeUseExplain, m_Received;
  Ref<Node> m_BuyTitle, m_HotObj, m_ReceivedObj, m_RenewObj;
  Ref<PriceTag> price;
  Ref<MoneyCardBar> moneyCard;
  Ref<ClickDad> m_BtnBuy, m_BtnReceive;
  FIELDS(MonthCardUI, isShop, m_BgTex, m_CardName, m_CardTime, m_BuyReward, m_DayReward, m_DayReward2,
         m_LblFreeUseExplain, m_Received, m_BuyTitle, m_HotObj, m_ReceivedObj, m_RenewObj, price, moneyCard, m_BtnBuy,
         m_BtnReceive)
};

}  // namespace game
