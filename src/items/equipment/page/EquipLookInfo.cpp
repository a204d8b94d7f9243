/*
 * Shows one card for each look of an item and lets the player wear the one in the middle. The
 * LookKind given to Init supplies all that differs between skins and effects: the owned looks,
 * pictures, added values and the request. Init builds the cards; a card that comes to the middle
 * calls Choose, and Wear sends that choice. The answer updates the player's data first and then
 * the page, through Worn and Renew.
 */
#include "items/equipment/page/EquipLookInfo.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/GearChoice.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/page/lookKinds.h"
#include "items/equipment/page/wearing.h"
#include "items/equipment/upgrades.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/Carousel.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(EquipLookInfo, Component)

void EquipLookInfo::OnCreated() {
  MBtnEquip->onClick = {this, &EquipLookInfo::Wear};
  m_next->onClick = {this, &EquipLookInfo::ShowNext};
}

// After the last comes the first.
void EquipLookInfo::ShowNext() {
  const auto shown = std::ranges::find(m_made, m_chosen, &Card::look);
  // With three cards, the last has index 2, and 3 % 3 leads back to 0. The list isn't empty after
  // Init, which always adds the item's own look.
  const auto next = static_cast<std::size_t>(shown - m_made.begin()) + 1;
  cards->Show(static_cast<int>(next % m_made.size()));
}

// With the item's own look, number 1, which lasts for ever.
void EquipLookInfo::Init(const LookKind& kind, const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip) {
  // Only the address is kept, so the kind has to outlive the page and its requests.
  m_kind = &kind;
  mItemData = itemData;
  mEquip = equip ? equip : Ptr<Equip>::New();
  // The id has to be set before GearRows, which looks the row up by it. An item that the player
  // doesn't have gets a blank Equip for this.
  mEquip->ID = itemData->m_strPropID;
  MData = GearRows(mEquip).now;
  for (const Card& card : m_made) DestroyNow(card.choice->node());
  m_made.clear();

  const std::string own = kind.prefix + mEquip->ID;
  std::vector<LookKind::Look> looks = kind.owned(mEquip->ID);
  // The own look is taken out if it is listed and added again without an end, so it is there
  // exactly once. Sorting by id then puts looks that differ in their last digit in the order of
  // their numbers.
  std::erase_if(looks, [&](const LookKind::Look& look) { return look.id == own; });
  looks.push_back({own, "0"});
  std::ranges::sort(looks, {}, &LookKind::Look::id);
  int worn = 0;
  for (const LookKind::Look& look : looks) {
    const Ref<GearChoice> made = UI_ViewPool::GetCommonUI<GearChoice>("GearChoice", MSkinGrid->node());
    made->head->Show(*MData, kind.picture(look.id));
    made->head->Held(mEquip->UpgLv > 0);
    if (look.id != own) made->head->Name(LocalizationFishS::Get(look.id));
    made->Show(look.end, look.isNew);
    made->chosen = {this, [this, id = look.id] { Choose(id); }};
    // This holds copies and not the page. The id has to be copied in both callbacks, since the
    // loop's `look` is gone when they run.
    made->noticed = [notice = kind.notice, item = mEquip->ID, id = look.id] { notice(item, id); };
    // The last digit of the id is the look's number: '2' - '0' is 2. If none matches, the first
    // card is shown.
    if (look.id.back() - '0' == WornNumber()) worn = static_cast<int>(m_made.size());
    m_made.push_back({look.id, made});
  }
  MSkinGrid->Reposition();
  m_next->node()->active(m_made.size() > 1);
  ShowValues();
  Choose(m_made[static_cast<std::size_t>(worn)].look);
  cards->Show(worn);
}

// What the player doesn't have wears none.
int EquipLookInfo::WornNumber() const { return (*mEquip).*m_kind->worn; }

void EquipLookInfo::Choose(const std::string& look) {
  m_chosen = look;
  const bool isWorn = look.back() - '0' == WornNumber();
  MBtnEquip->node()->active(!isWorn);
  MEquiped->active(isWorn);
}

// Against what is worn now.
void EquipLookInfo::ShowValues() {
  GearValues values(MData, nullptr, mEquip, *mItemData);
  // The constructor fills `look` from the skin; the page may be showing effects, so the kind's own
  // values replace it.
  values.look = m_kind->wornAdds(mEquip, *mItemData);
  for (const Card& card : m_made) {
    const std::vector<float> adds = m_kind->adds(card.look, mItemData->m_viewItemType);
    for (std::size_t i = 0; i < std::min({adds.size(), values.look.size(), values.gain.size()}); ++i) {
      // If the worn look adds 3, one that adds 5 shows a gain of 2 and one that adds 1 shows -2.
      // The bound is the shortest of the three lists.
      values.gain[i] = adds[i] - values.look[i];
    }
    card.choice->bars->Show(values, LvUpType::Skin);
  }
}

void EquipLookInfo::Wear() {
  // The page may be closed before the answer comes. The new item is stored and followed all the
  // same; only the last call needs the page, and its Ref is tested first.
  const auto answered = [kind = m_kind, page = Ref<EquipLookInfo>(this)](int state, const Ptr<Equip>& item) {
    if (state == 1 && item) {
      zq_UserInfo::Instance().AddItem_Enhance(item, true, EnumName(kind->change), item->ID);
      Wearing::Follow(item->ID);
    }
    if (page) page->Worn(state, item);
  };
  m_kind->wear(mEquip->ID, m_chosen, answered);
}

void EquipLookInfo::Worn(int state, const Ptr<Equip>& item) {
  constexpr int kAlready = 0, kOver = -1, kNotOwned = -2;
  if (state == kAlready) return CommUIRem::ShowCommonMark("_Shop_Equiped");
  if (state == kOver) return CommUIRem::ShowCommonMark("Mail_Expired");
  if (state == kNotOwned) return CommUIRem::ShowCommonMark("_DontHave");
  // Other states pass without a message. State 1 is success, but it counts only with an item.
  if (state != 1 || !item) return;
  Renew();
  ZqUtil::PlayAttributeChangeAnim(m_kind->change);
}

void EquipLookInfo::Renew() {
  // If no own item is found, the old one stays. Choose runs again with the same look because the
  // worn number may have changed, and with it whether the button or the mark is shown.
  if (const Ptr<Equip> own = zq_UserInfo::Instance().GetProp(mItemData->m_strPropID, true)) mEquip = own;
  ShowValues();
  Choose(m_chosen);
}

}  // namespace game
