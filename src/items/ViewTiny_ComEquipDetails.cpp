#include "items/ViewTiny_ComEquipDetails.h"

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/coupons.h"
#include "items/equipment/looks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/durations.h"

namespace game {

REGISTER(ViewTiny_ComEquipDetails, IView_Tiny)

namespace {

using Kind = BagViewItemType;

// Money and its like are explained by their names.
std::string TaleOf(const std::string& id) {
  const std::string tale = id + "_BookDesc";
  return LocalizationFishS::Get(LocalizationFishS::IsExists(tale) ? tale : id);
}

}  // namespace

void ViewTiny_ComEquipDetails::Open(std::string_view altas, std::string_view name, std::string_view title,
                                    const Ptr<Equip>& equip) {
  const bool isLure = equip && zq_PropCommon::TryType(equip->ID) == zq_PropType::PT_Lure;
  const std::string id = isLure ? equip->ID : std::string(name);
  lbl_Title->text(std::string(title));
  lbl_ItemName->text(LocalizationFishS::Get(id));
  icon->atlas = altas;
  icon->sprite = name;
  spr_EquipBg->sprite = StoreInfoS::GetPropBg(id);
  spr_Water->node()->active(false);
  m_CouponTip->active(false);
  lbl_Water->text("");
  if (equip && zq_PropCommon::IsCoupons(equip->ID)) {
    ShowCoupon(*equip);
  } else if (const Ptr<EquipSkinData> skin = ZqUtil::IdIsSkin(id)) {
    spr_EquipBg->sprite = StoreInfoS::GetPropBg(skin->m_strID);
    lbl_ItemName->text(LocalizationFishS::Get(skin->SkinId));
    m_lblDes->text(TaleOf(skin->SkinId));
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
  m_lblDes->text(LocalizationFishS::Get(
      "BoxCouponDesc", {LocalizationFishS::Get(look.id), look.discount, ZqUtil::TimeToString(coupon.UpgLv)}));
}

void ViewTiny_ComEquipDetails::ShowItem(const std::string& id) {
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(id);
  const Kind kind = item ? item->m_viewItemType : Kind::Null;
  const bool isGear = kind == Kind::Rod || kind == Kind::Reel;
  const bool isPart = kind == Kind::DebrisRod || kind == Kind::DebrisReel;
  icon->node()->localEuler({0, 0, kind == Kind::Rod || kind == Kind::DebrisRod ? 10.0F : 0.0F});
  if (item) icon->sprite = item->m_strTuBiao;
  if (item && !item->m_WaterType.empty()) {
    spr_Water->node()->active(true);
    spr_Water->sprite = item->m_WaterType + "Corner2";
    if (isGear || isPart) lbl_Water->text(LocalizationFishS::Get("_" + item->m_WaterType));
  }
  m_lblDes->text(TaleOf(isGear ? "D_" + id : id));
}

}  // namespace game
