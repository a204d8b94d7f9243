/*
 * Fills a cell with an item's picture, name and amount and, if asked, with what the item does: a
 * description for lures and lines, a damage figure for rods, reels and their parts. A separate
 * call fades the cell's bg out.
 */
#include "events/calendar/ViewItem_FreeGiftItem.h"

#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ViewItem_FreeGiftItem, IViewItem)

namespace {

// Parts tell of what is made of them.
std::string Damage(const StoreItem& item) {
  using enum BagViewItemType;
  const bool isRod = item.m_viewItemType == Rod || item.m_viewItemType == DebrisRod;
  const zq_PropType kind = isRod ? zq_PropType::PT_Rod : zq_PropType::PT_Reel;
  if (item.m_viewItemType == Rod || item.m_viewItemType == Reel)
    return zq_PropCommon::AttrText_RodReel1(kind, item, "");
  // A part has no figure of its own, so its id leads to the equipment it makes, and a temporary
  // item of that kind supplies the text. Both lookups must find an entry.
  const std::string made = zq_GameData::GetDebrisDataById(item.m_strPropID)->m_strEqpId;
  return zq_PropCommon::AttrText_RodReel1(kind, StoreItem(kind, *zq_PropCommon::TryData(made)), "");
}

}  // namespace

void ViewItem_FreeGiftItem::Show(const Ptr<StoreItem>& item, bool isShowInfo) {
  using enum BagViewItemType;
  // Reset before the early returns, so a reused cell doesn't keep an old description or damage
  // line.
  m_lblDesc->text("");
  m_lblDesc->node()->active(true);
  m_lblDamage->node()->active(false);
  if (!item) return;
  const std::string& id = item->m_strPropID;
  const BagViewItemType type = item->m_viewItemType;
  const bool isLure = type == Lure, isLine = type == Line;
  m_texIcon->spriteName(item->m_strTuBiao);
  m_sprIconBg->sprite = StoreInfoS::GradeSprite(id);
  ZqUtil::SetText(m_lblName, id);
  // Rods and reels show "x1" whatever their buy amount; a lure with an amount of 20 shows "x20".
  m_lblItemNum->text("x" + std::to_string(type == Rod || type == Reel ? 1 : item->m_nBuyAmount));
  if (!isShowInfo) return;
  if (isLure || isLine) {
    m_lblDesc->text(isLure ? zq_PropCommon::BaitAttrText(id, zq_BaitAttr::DeliciousAdd)
                           : zq_PropCommon::LineAttrText(id, zq_LineAttr::LA_Len));
  } else if (type != Null && type != Chest) {
    m_lblDesc->node()->active(false);
    m_lblDamage->node()->active(true);
    ZqUtil::SetText(m_lblDamage, "*B1_Info_ReelHarm");
    m_lblDamageCount->text(Damage(*item));
  }
}

void ViewItem_FreeGiftItem::xiaoshi() {
  constexpr float wait = 0.2F, fade = 1;
  bg->node()->active(true);
  // Back to full alpha so that the fade can be played again; it holds for 0.2 seconds, then takes
  // 1 second.
  bg->alpha(1);
  After(wait, {this, [this] { Tween::Alpha(bg, 0, fade).Ease(Ease::Linear); }});
}

}  // namespace game
