/*
 * Explains a reward or a currency: name, text, picture and, for rods, reels and their parts, the
 * water they are for. Open fills the window before the base shows it and remembers the cell that
 * asked; Out tells that cell to stop its stars.
 */
#include "events/competitive/hero/ViewTiny_ActHeroEquip.h"

#include <algorithm>

#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "events/competitive/hero/BaseActRewardItem.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_DropItemShow.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_ActHeroEquip, IView_Tiny)

namespace {

// Currencies, and the key of what is said of them.
struct Currency {
  const char *id, *text;
};
constexpr Currency kCurrencies[] = {{"Ie_exp_01", "acthero_Prop_describe_experience"},
                                    {"Ie_gold_01", "acthero_Prop_describe_Goldcoin"},
                                    {"Ie_jewel_01", "Ie_jewel_01"},
                                    {"Ie_vit_01", "Ie_vit_01"}};

// The water that gear is made for, and that its parts will be for; else none.
std::string WaterOf(const StoreItem& item) {
  using enum BagViewItemType;
  // Whole gear carries its water itself. For parts it is read from the row of what they make, and
  // it stays empty if there is none.
  if (item.m_viewItemType == Rod || item.m_viewItemType == Reel) return item.m_WaterType;
  if (item.m_viewItemType != DebrisRod && item.m_viewItemType != DebrisReel) return "";
  const std::string& id = item.m_strPropID;
  const Ptr<zq_PropData> made = zq_PropCommon::GetPropItem(zq_PropCommon::TryType(id), id);
  return made ? made->m_strWaterType : "";
}

}  // namespace

void ViewTiny_ActHeroEquip::Open(const std::string& name, const Ref<BaseActRewardItem>& item) {
  // Kept until Out; null when a button without a cell has asked.
  m_item = item;
  lbl_ItemName->text(LocalizationFishS::Get(name));
  spr_EquipBg->sprite = StoreInfoS::GetPropBg(name);
  Describe(name);
  IView_Tiny::Open();
}

void ViewTiny_ActHeroEquip::Describe(const std::string& id) {
  // Both are hidden first, because each early return below leaves them so and the window may have
  // shown gear before.
  spr_Water->node()->active(false);
  lbl_Water->node()->active(false);
  const auto* const currency = std::ranges::find_if(kCurrencies, [&id](const Currency& one) { return id == one.id; });
  const bool isCurrency = currency != std::end(kCurrencies);
  m_lblDes->text(isCurrency ? LocalizationFishS::Get(currency->text) : StoryOf(id));
  // Currencies aren't looked up as goods; their picture goes by the id, as it does when no item
  // could be made.
  const Ptr<StoreItem> item = isCurrency ? nullptr : StoreItem::CreateStoreItemData(id);
  icon->spriteName(item ? item->m_strTuBiao : id);
  if (!item) return;
  const bool isRod = item->m_viewItemType == BagViewItemType::Rod || item->m_viewItemType == BagViewItemType::DebrisRod;
  // A rod is tilted by ten degrees. The zero for other goods undoes the tilt that a rod has left.
  icon->node()->localEuler({0, 0, isRod ? 10.0F : 0.0F});
  const std::string water = WaterOf(*item);
  if (water.empty()) return;
  spr_Water->node()->active(true);
  lbl_Water->node()->active(true);
  spr_Water->sprite = water + "Corner2";
  lbl_Water->text(LocalizationFishS::Get("_" + water));
}

void ViewTiny_ActHeroEquip::Out() {
  // The cell is told first, and only if there is one.
  if (m_item) m_item->StopFramani();
  IView_Tiny::Out();
}

}  // namespace game
