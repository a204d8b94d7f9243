// The bundle that can be had once: a strong rod, and its values, for a fifth of the price. Its page among the gifts and
// its popup after a lost fish share it:
//
//   <copy of="View/Collaborative/SupremacyGift" id="gift" eventName="Chaoji"/>
#pragma once

#include "core/MessageCenter.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class AttributeBars;
class ClickDad;
class GiftOnShow;
class ItemPrefab;
class MoneyCardBar;
class PriceTag;
struct zq_GiftData1;

class SupremacyGift : public Component {
 public:
  std::string eventName;  // in reports
  void Show(const Ptr<zq_GiftData1>& data);

 protected:
  void OnDestroyed() override;

 private:
  void HandleMessage(KeyValuesUpdate) { SetBtnState(); }
  void Renew() { SetBtnState(); }
  void SetBtnState();
  void ShowDiscount();
  void ShowValues();
  void Compare();

  Ptr<zq_GiftData1> m_giftInfo;
  Ref<GiftOnShow> show;
  Ref<ItemPrefab> itemPrefab;
  Ref<Label> m_lblOne;
  Ref<PriceTag> m_lblOriginalPrice, m_lblNowPrice;
  Ref<ClickDad> m_btnBuy, btn_EquipDetail;
  Ref<Node> m_BtnEffect, m_prices;
  Ref<AttributeBars> bars;
  Ref<MoneyCardBar> moneyCard;
  FIELDS(SupremacyGift, eventName, show, itemPrefab, m_lblOne, m_lblOriginalPrice, m_lblNowPrice, m_btnBuy,
         btn_EquipDetail, m_BtnEffect, m_prices, bars, moneyCard)
  OPERATIONS(SupremacyGift, Renew)
};

}  // namespace game
