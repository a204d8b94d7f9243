/*
 * Fills a small window that explains one item and then opens it. Open sets the common parts and
 * hides the optional ones, then takes one of three ways: coupon, skin or ordinary item. Each way
 * overwrites what it knows better, such as the name, background or picture.
 */
#include "items/ViewTiny_ComEquipDetails.h"

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_DropItemShow.h"
#include "items/coupons.h"
#include "items/equipment/looks.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_ComEquipDetails, IView_Tiny)

void ViewTiny_ComEquipDetails::Open(std::string_view altas, std::string_view name, std::string_view title,
                                    const Ptr<Equip>& equip) {
  // For a lure the ID comes from the owned item; for the rest `name` serves as both sprite name
  // and ID.
  const bool isLure = equip && zq_PropCommon::TryType(equip->ID) == zq_PropType::PT_Lure;
  const std::string id = isLure ? equip->ID : std::string(name);
  lbl_Title->text(std::string(title));
  lbl_ItemName->text(LocalizationFishS::Get(id));
  icon->atlas = altas;
  icon->sprite = name;
  spr_EquipBg->sprite = StoreInfoS::GetPropBg(id);
  // Hidden and emptied on each opening, so that no water mark or coupon tip of an earlier item
  // remains.
  spr_Water->node()->active(false);
  m_CouponTip->active(false);
  lbl_Water->text("");
  if (equip && zq_PropCommon::IsCoupons(equip->ID)) {
    ShowCoupon(*equip);
  } else if (const Ptr<EquipSkinData> skin = ZqUtil::IdIsSkin(id)) {
    spr_EquipBg->sprite = StoreInfoS::GetPropBg(skin->m_strID);
    lbl_ItemName->text(LocalizationFishS::Get(skin->SkinId));
    m_lblDes->text(StoryOf(skin->SkinId));
  } else {
    ShowItem(id);
  }
  IView_Tiny::Open();
}

void ViewTiny_ComEquipDetails::ShowCoupon(const Equip& coupon) {
  const CouponLook look(coupon);
  m_CouponTip->active(true);
  m_CouponNum->text(look.discount);
  m_BoxNum->node()->active(look.isForTen);
  lbl_ItemName->text(LocalizationFishS::Get("Box_Coupon", {look.discount}));
  m_lblDes->text(StoryOf(coupon));
}

void ViewTiny_ComEquipDetails::ShowItem(const std::string& id) {
  using enum BagViewItemType;
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(id);
  const BagViewItemType kind = item ? item->m_viewItemType : Null;
  // Rods and their debris are tilted by 10 degrees; the others are set back to 0 in case a rod was
  // shown before.
  icon->node()->localEuler({0, 0, kind == Rod || kind == DebrisRod ? 10.0F : 0.0F});
  if (item) icon->sprite = item->m_strTuBiao;
  m_lblDes->text(StoryOf(id));
  if (kind == Null || kind == Chest) return;
  const Ptr<zq_PropData> row = zq_PropCommon::GetPropItem(zq_PropCommon::TryType(id), id);
  // Without a water type the mark stays hidden, as Open left it.
  if (!row || row->m_strWaterType.empty()) return;
  spr_Water->node()->active(true);
  // The water type builds both names: "Sea" would give the sprite "SeaCorner2" and the text key
  // "_Sea".
  spr_Water->sprite = row->m_strWaterType + "Corner2";
  lbl_Water->text(LocalizationFishS::Get("_" + row->m_strWaterType));
}

}  // namespace game
