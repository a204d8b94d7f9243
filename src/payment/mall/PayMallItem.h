// A pack of jewels in the market: what is in it, its sign and its price. A tap buys it.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class PriceTag;
struct PayMallItemRes;

class PayMallItem : public Component {
 public:
  void Init(const Ptr<PayMallItemRes>& entry);  // one without goods leaves the cell empty

 private:
  void ShowSign(const PayMallItemRes& entry, bool isFirst);
  void ShowGoods(const PayMallItemRes& entry, bool isFirst);
  Ref<ClickDad> m_btnBuy;
  Ref<PriceTag> price;
  Ref<Sprite> mSprBg, mSprIcon, mSprSign;
  Ref<Label> m_lblSignDesc, m_lblNum, m_lblIconNum;
  Ref<Node> m_objAdd;
  Ref<Grid> mGrid;
  FIELDS(PayMallItem, m_btnBuy, price, mSprBg, mSprIcon, mSprSign, m_lblSignDesc, m_lblNum, m_lblIconNum, m_objAdd,
         mGrid)
};

}  // namespace game
