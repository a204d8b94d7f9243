// A place's gift pack as both windows show it that sell one: what is in it, what it costs, and how long it can be had.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class GiftOnShow;
class MoneyCardBar;
class PriceTag;
struct zq_RewardsData;

class PlaceGift : public Component {
 public:
  ActionDefault over;  // when the time is
  // `name` is for the reports.
  void Show(const zq_RewardsData& row, DateTime end, const char* name);

 protected:
  void Tick() override;

 private:
  DateTime m_end;
  Ref<Label> m_lblTitle, m_MapGifttime;
  Ref<GiftOnShow> show;
  Ref<MoneyCardBar> moneyCard;
  Ref<ClickDad> m_btnBuy;
  Ref<PriceTag> m_lblOriginalPrice, price;
  FIELDS(PlaceGift, m_lblTitle, m_lblOriginalPrice, m_MapGifttime, show, moneyCard, m_btnBuy, price)
};

}  // namespace game
