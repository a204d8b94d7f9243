/*
 * Fills a cell of the jewel market from an entry. Init asks once whether this would be a first
 * purchase and passes the answer to ShowSign and ShowGoods, so the sign and the goods agree. The
 * button keeps the entry and hands it to BuyJewels.
 */
#include "payment/mall/PayMallItem.h"

#include "core/Debugger.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "items/cells/ItemPrefab.h"
#include "payment/PayMall.h"
#include "payment/jewels.h"
#include "shop/StoreRecords.h"
#include "shop/cells/PriceTag.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(PayMallItem, Component)

void PayMallItem::Init(const Ptr<PayMallItemRes>& entry) {
  // Returns before the node is activated, so a hidden cell stays hidden.
  if (entry->m0.empty()) return;
  node()->active(true);
  const bool isFirst = ZqUtil::TimesBought(entry->m4) < 1;
  ShowSign(*entry, isFirst);
  ShowGoods(*entry, isFirst);
  mSprIcon->sprite = entry->m3;
  price->Show(ZqUtil::DoPrice2Yuan(entry->m1), +StoreMoney::RealMoney);
  m_btnBuy->onClick = [entry] { ZqUtil::BuyJewels(*entry); };
}

void PayMallItem::ShowSign(const PayMallItemRes& entry, bool isFirst) {
  const bool isHot = entry.m2 == "Hot", isCheap = entry.m2 == "Cheap";
  // A first purchase outranks the entry's own sign: a "Cheap" pack is green at first, and yellow
  // once it has been bought.
  mSprBg->sprite = isFirst || isHot ? "Item_Gre1" : isCheap ? "Item_Yel2" : "Item_Normal";
  mSprSign->node()->active(isFirst || isHot || isCheap);
  ZqUtil::SetText(m_lblSignDesc, isFirst ? "_FirstDoublePay" : entry.m2);
}

void PayMallItem::ShowGoods(const PayMallItemRes& entry, bool isFirst) {
  constexpr int firstTime = 0, always = 1;
  std::vector<Ptr<Goods>> shown;
  for (const Ptr<Goods>& goods : entry.m0) {
    // With goods of r4 1, 0 and 2, a first purchase shows 1 and 0, a later one 1 and 2.
    if (goods->r4 == always || (goods->r4 == firstTime) == isFirst) shown.push_back(goods);
  }
  if (shown.empty()) return Debugger::LogError("没有奖励发放");
  m_lblNum->text(std::to_string(shown[0]->r3));
  m_objAdd->active(shown.size() == 2);
  if (shown.size() == 2) m_lblIconNum->text("+" + std::to_string(shown[1]->r3));
  for (const Ref<Node>& cell : mGrid->node()->children()) Destroy(cell);
  // The two labels suffice for one or two goods. The old cells are removed before this return, so
  // none stay behind when a pack shrinks.
  if (shown.size() <= 2) return;
  for (const Ptr<Goods>& goods : shown) {
    const Ref<Node> cell = Resources::Make("View/Collaborative/ItemPrefab", mGrid->node());
    cell->Get<ItemPrefab>()->Init(goods->r1, goods->r3, ItemShow::Bag, true, true, 0);
  }
  mGrid->Reposition();
}

}  // namespace game
