// Sells one of the house's gift packs, for jewels, gold or money.
#pragma once

#include "core/MessageCenter.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class GiftOnShow;
class PriceTag;
struct zq_GiftData1;

class ViewTiny_GiftFour01 : public IView_Tiny {
 public:
  void Init(const Ptr<zq_GiftData1>& data);

  // They need no window.
  static void JewelGift(const std::string& productId, int price);
  static void GoldGift(const std::string& productId, int price);
  static void RMBGift(const std::string& productId, int price, std::string_view name);

  // Hides the models of the open window, if there is one, and gives what shows them again.
  static ActionDefault ControlModel();

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void InitLabel();
  void InitItem();
  void _Buy();
  void OnBought(const KeyValuesUpdate& message);
  void Renew();

  Ptr<zq_GiftData1> m_GiftData;
  Ref<Label> m_lblTitle01, m_lblTitle02, m_lblTitle03;
  Ref<PriceTag> originalPrice, price;
  Ref<GiftOnShow> show;
  Ref<Grid> m_gridItem;
  Ref<ClickDad> m_btnBuy;
  FIELDS(ViewTiny_GiftFour01, m_lblTitle01, m_lblTitle02, m_lblTitle03, originalPrice, price, show, m_gridItem,
         m_btnBuy)
  OPERATIONS(ViewTiny_GiftFour01, Renew)
};

}  // namespace game
