/*
 * Shows an amount beside the sign of its currency, or the label for free in place of both. Show
 * leaves the free state first, so ShowFree has to come after it to last.
 */
#include "shop/cells/PriceTag.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/widgets.h"
#include "platform/AndroidPGoogle.h"
#include "shop/StoreRecords.h"

namespace game {

REGISTER(PriceTag, Component)

namespace {

// Stands the sign close before the amount, and both in the middle.
void PlaceSideBySide(const Ref<Sprite>& sign, const Ref<Label>& amount) {
  // With an amount 60 wide and a sign 30 wide, the sign goes to -32 and the amount to 17, so the
  // pair reaches from -47 to 47.
  constexpr float gap = 4;
  const auto move = [](const Ref<Node>& node, float x) { node->localPosition({x, node->localPosition().y, 0}); };
  move(sign->node(), -(gap + amount->printedSize().x) / 2);
  move(amount->node(), (gap + sign->size().x) / 2);
}

}  // namespace

void PriceTag::Show(const std::string& price, int moneyType) {
  SetFree(false);
  lbl_price->text(price);
  switch (static_cast<StoreMoney>(moneyType)) {
    case StoreMoney::Gold:
      spr_currency->sprite = zq_CommonValue::GOLD_ID;
      break;
    case StoreMoney::Jewel:
      spr_currency->sprite = zq_CommonValue::JEWEL_ID;
      break;
    case StoreMoney::RealMoney:
      spr_currency->sprite = AndroidPGoogle::IsGoogle() ? "dollar" : "yuan";
  }
  // Comes last, since it measures the amount as printed.
  PlaceSideBySide(spr_currency, lbl_price);
}

void PriceTag::SetFree(bool isFree) {
  lbl_PriceFree->node()->active(isFree);
  lbl_price->node()->active(!isFree);
  spr_currency->node()->active(!isFree);
}

}  // namespace game
