/*
 * Fills and shows a window with one item, its count and its story. Init or InitCNGreen comes first
 * and switches on one of two groups of nodes, goNormal or CNGreenActivity, and the other off; Show
 * or ShowFind then sets the heading and opens the window. StoryOf finds the text by building a
 * localization key from the item's id. While the window is in, the models of a notice behind it
 * are hidden.
 */
#include "items/ViewTiny_DropItemShow.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/cells/ItemPrefab.h"
#include "items/coupons.h"
#include "items/equipment/looks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_DropItemShow, IView_Tiny)

namespace {

using V = zq_CommonValue;
constexpr std::string_view kPlain[] = {V::EXP_ID, V::GOLD_ID, V::JEWEL_ID, V::FishCoin_ID, V::ENERGY_ID};

// Of the season's notice, which would show behind the item.
void ShowModels(bool isShown) {
  // ModelCtrl is called by its name as text, so renaming it in that window would break this
  // without a compile error.
  if (const Ref<IView> notice = UI_ViewPool::Find("ViewTiny_SeasonTheoryNoticeOld")) notice->Call("ModelCtrl", isShown);
}

}  // namespace

std::string StoryOf(std::string_view itemId) {
  std::string id(itemId);
  if (id == "Ie_ActHero_01") return LocalizationFishS::Get(id + "_Desc");
  if (std::ranges::count(kPlain, id)) return LocalizationFishS::Get(id);
  if (ZqUtil::IdIsSkin(id)) {
    // Such skins share the key "_Skin_BookDesc".
    if (!LocalizationFishS::IsExists(id + "_BookDesc")) id = "_Skin";  // few have one of their own
  } else if (const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(id)) {
    using enum BagViewItemType;
    const BagViewItemType kind = item->m_viewItemType;
    const bool isGear = kind == Rod || kind == Reel || kind == DebrisRod || kind == DebrisReel;
    if (isGear && !id.starts_with("D_")) id = "D_" + id;  // parts and what they make have one story
  }
  // The fallback takes itemId, not the changed id: a rod "R1" looks for "D_R1_BookDesc" and, if
  // that does not exist, gets the text of "R1".
  const std::string story = id + "_BookDesc";
  return LocalizationFishS::Get(LocalizationFishS::IsExists(story) ? story : std::string(itemId));
}

Ref<ViewTiny_DropItemShow> ViewTiny_DropItemShow::Instance() { return SingleView<ViewTiny_DropItemShow>::Instance(); }

void ViewTiny_DropItemShow::Init(std::string_view strItemID, int iCount1, ItemShow viewType, int Time) {
  goNormal->active(true);
  CNGreenActivity->active(false);
  m_lblDes->node()->active(!std::ranges::count(kPlain, strItemID));  // it would repeat their names
  if (!zq_PropCommon::IsCoupons(strItemID)) {
    m_lblDes->text(StoryOf(strItemID));
    return m_item->Init(strItemID, iCount1, viewType, true, true, Time);
  }
  // A coupon is passed on as an Equip, with Time carried in UpgLv, and its story comes from the
  // StoryOf that takes an Equip.
  Equip coupon;
  coupon.ID = strItemID;
  coupon.UpgLv = Time;
  coupon.Count = iCount1;
  m_item->Init(coupon, false, true);
  m_lblDes->text(StoryOf(coupon));
}

void ViewTiny_DropItemShow::InitCNGreen(std::string_view strItemID, int iCount1) {
  goNormal->active(false);
  CNGreenActivity->active(true);
  // Digits count from 1 and the lists from 0, so an id ending in 3 takes entry 2. The clamp turns
  // 0 into 1 and holds larger digits to the shorter of the two lists.
  const std::size_t index =
      std::clamp<std::size_t>(static_cast<std::size_t>(strItemID.back() - '0'), 1,
                              std::min(ArrCNGreenActivity.size(), ArrCNGreenActivityColor.size()));
  CNGreenActivityItem->sprite = ArrCNGreenActivity.at(index - 1);
  CNGreenActivityNum->text("+" + std::to_string(iCount1));
  CNGreenActivityNum->color(ArrCNGreenActivityColor.at(index - 1));
}

void ViewTiny_DropItemShow::Show() {
  m_lblRaw->key("_Reward");
  Open();
}

void ViewTiny_DropItemShow::ShowFind() {
  Show();
  // Show has just set "_Reward", so the heading must be replaced after it.
  m_lblRaw->key("_DropGot");
}

void ViewTiny_DropItemShow::In() {
  IView_Tiny::In();
  ShowModels(false);
}

void ViewTiny_DropItemShow::Out() {
  // The caller's action runs before the models return and the base class takes the window out.
  outAct();
  ShowModels(true);
  IView_Tiny::Out();
}

}  // namespace game
