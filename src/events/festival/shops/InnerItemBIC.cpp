/*
 * Shows the costs or rewards of an offer in a row of cells. Fill pairs cells and items by their
 * index and hides the cells left over. Initialize draws one item and remembers its amount, with
 * which LableItemExchangeCtrl then compares the coins held, so a changed number of coins needs no
 * second Initialize.
 */
#include "events/festival/shops/InnerItemBIC.h"

#include "data/Equip.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/cells/ItemSmallPrefab.h"
#include "ui/text/durations.h"

namespace game {

REGISTER(InnerItemBIC, Component)

void InnerItemBIC::Fill(const std::vector<Ref<InnerItemBIC>>& cells, const std::vector<zq_QuestItem>& items,
                        int coinCount) {
  for (std::size_t i = 0; i < cells.size(); ++i) {
    cells[i]->node()->active(i < items.size());
    if (i < items.size()) cells[i]->Initialize(items[i], coinCount);
  }
}

void InnerItemBIC::Initialize(const zq_QuestItem& item, int coinCount) {
  constexpr float large = 93 / 68.0F;
  constexpr Vec3 place{-7, 11, 0};
  const bool isBare = item.ID.find("134") != std::string::npos;
  iCount = item.Cont;
  m_item->festival = "midautumn";
  m_item->Init(item.ID, item.Cont, true, item.Time, false, !isBare);
  if (isBare) {
    m_item->Count("", White);
  } else if (zq_PropCommon::TryType(item.ID) == zq_PropType::PT_Skin) {
    m_item->Count(Text::Replace(ZqUtil::TimeToString(item.Time), "天", "d"), White);  // so long it can be worn
  }
  m_item->node()->localPosition(isBare ? place : Vec3(0));
  m_item->node()->localScale(isBare ? large : 1);
  iconItemShadow->node()->active(isBare);
  iconItemShadow->sprite = item.ID + "_Blur";
  labelMoneyCount->node()->active(isBare);
  LableItemExchangeCtrl(coinCount);
}

void InnerItemBIC::LableItemExchangeCtrl(int coinCount) {
  const std::string held = std::to_string(coinCount), needed = "[FFE300]" + std::to_string(iCount) + "[-]";
  // With 3 held of 5 needed, the 3 keeps the label's own colour and the 5 is tinted; from 5 held
  // on, both are.
  labelMoneyCount->text((coinCount < iCount ? held : "[FFE300]" + held + "[-]") + "/" + needed);
}

}  // namespace game
