// Offers a small gift for money to who has lost some good fish, a few times a day and until he has bought it here. The
// server counts how often.
#pragma once

#include "payment/OfferPopup.h"

namespace game {

class ClickDad;
class GiftOnShow;
class MoneyCardBar;
class PriceTag;

class ViewTiny_SmallGift : public OfferPopup {
 public:
  void In() override;
  // Tells the server that it has been shown, or bought, and learns what that makes of the player's record.
  static void SmallGift(bool isPay);

 protected:
  void OnCreated() override;
  void GoAway() override;

 private:
  Ref<Label> m_lblTitle;
  Ref<GiftOnShow> show;
  Ref<ClickDad> m_btnBuy;
  Ref<PriceTag> m_Money;
  Ref<MoneyCardBar> moneyCard;
  FIELDS(ViewTiny_SmallGift, m_lblTitle, show, m_btnBuy, m_Money, moneyCard)
};

}  // namespace game
