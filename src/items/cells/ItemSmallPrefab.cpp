/*
 * Fills a small cell by id, and pairs two of them under one level. The long Init switches off the
 * marks of the last filling, deals with "Empty" apart, writes the count and then lets ShowItem
 * choose picture and marks by kind. ShowItem comes after the count because gear and skins
 * overwrite it. A tap opens the shared popup with the values first given to Init.
 */
#include "items/cells/ItemSmallPrefab.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_DropItemShow.h"
#include "items/cells/ItemPrefab.h"
#include "items/coupons.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/amounts.h"
#include "ui/text/builtIn.h"

namespace game {

REGISTER(ItemSmallPrefab, Component)
REGISTER(ItemDoublePrefab, Component)

namespace {

// Ids of kind PT_ETC that serve as their own sprite name.
constexpr std::string_view kPictured[] = {
    zq_CommonValue::EXP_ID,      zq_CommonValue::GOLD_ID, zq_CommonValue::JEWEL_ID, zq_CommonValue::ENERGY_ID,
    zq_CommonValue::FishCoin_ID, "Ie_ActHero_01",         "Ie_Chest_Silver",        "Ie_Chest_King",
    "Ie_Chest_Platina"};
// These glow whatever their grade.
constexpr std::string_view kGlowing[] = {"Bait_0011_01", "Bait_0012_01"};

// Below 1000 the number stands in full. In Chinese, 1500 becomes 1.5千 and 12500 becomes 1.25万;
// other languages leave the shortening to StoreFontChangeFomat.
std::string ShortCount(int count) {
  const std::string whole = "[i]x" + std::to_string(count);
  if (count < 1000) return whole;
  if (!IsChinese()) return ZqUtil::StoreFontChangeFomat(count);
  const int unit = count >= 10000 ? 10000 : 1000;
  return engine::Text::Of(static_cast<float>(count) / static_cast<float>(unit)) + (unit == 10000 ? "万" : "千");
}

}  // namespace

// `isShowAll` decides whether an item gets its background and the marks of water, part, skin and
// discount. An empty cell shows its background either way, or nothing would be seen.
void ItemSmallPrefab::Init(std::string_view name, int count, bool isStandard, int Time, bool isLightAnim,
                           bool isShowAll) {
  for (const Ref<Node>& mark :
       {m_SkinSpr, m_CouponTip, m_BoxNum, goClockDial, goLightAnim, spr_Water->node(), m_sprPart->node()}) {
    mark->active(false);
  }
  const bool isEmpty = name == "Empty";
  spr_Item->node()->active(!isEmpty);
  lbl_Count->node()->active(!isEmpty);
  spr_Bg->node()->active(isEmpty || isShowAll);
  if (isEmpty) {
    spr_Bg->sprite = isStandard ? "cell" : "cell_empty";  // without a grade
    // Takes away the handler of an earlier item, so that a tap on the empty cell opens nothing.
    btnShowTime->onClick = {};
    return;
  }
  spr_Bg->sprite = StoreInfoS::GradeSprite(name, festival);
  spr_Item->node()->localEuler(Vec3(0));
  lbl_Count->text(ShortCount(count));
  ShowItem(name, isShowAll);
  if (isLightAnim) Glow();
  // The handler outlives this call and `name` is only a view, so it keeps a string of its own.
  btnShowTime->onClick = {this, [this, id = std::string(name), count, Time] { ShowTime(id, count, Time); }};
}

void ItemSmallPrefab::Init(std::string_view name) {
  Init(name, 1, true, 0, false, true);
  lbl_Count->node()->active(false);
}

// Use it after Init, which writes the count anew. Init does not reset the colour, so a refilled
// cell keeps the last one set.
void ItemSmallPrefab::Count(std::string_view text, Color color) {
  lbl_Count->text(std::string(text));
  Count(color);
}

void ItemSmallPrefab::Count(Color color) { lbl_Count->color(color); }

// Kinds that break go on to the picture from the store data below; those that return have dealt
// with their picture themselves.
void ItemSmallPrefab::ShowItem(std::string_view name, bool isShowAll) {
  using enum zq_PropType;
  const zq_PropType kind = zq_PropCommon::TryType(name);
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(name);
  switch (kind) {
    case PT_Rod:
    case PT_Reel:
      // Gear shows as one piece whatever count came in; the popup still gets the count given.
      lbl_Count->text(ShortCount(1));
      ShowWater(item ? item->m_WaterType : "", isShowAll);
      break;
    case PT_DebrisRod:
    case PT_DebrisReel:
      ShowWater(zq_PropCommon::GetPropItem(kind, name)->m_strWaterType, isShowAll);
      m_sprPart->node()->active(isShowAll);
      break;
    case PT_ETC:
      if (!std::ranges::count(kPictured, name) && !zq_GameData::IsCoins(name) &&
          !zq_GameData::IsPsionicFishDebris(name)) {
        // An unknown id is logged and the picture of the last filling stays.
        return Debugger::LogError("未知的道具类型: " + std::string(name));
      }
      return Picture(std::string(name));
    case PT_Skin:
      Picture(zq_PropCommon::m_dicPropSkin.at(name)->m_strIcon);
      lbl_Count->text(ShortCount(1));
      m_SkinSpr->active(isShowAll);
      goClockDial->active(true);
      // A skin glows whatever its grade, so it need not reach the test at the end.
      return Glow();
    case PT_Coupons:
      return ShowCoupon(name, isShowAll);
    default:
      break;
  }
  if (!item) return;
  Picture(item->m_strTuBiao);
  // Legend itself is included, as are higher grades.
  if (item->m_nGrade >= StoreInfoS::GradeLegend || std::ranges::count(kGlowing, name)) Glow();
}

void ItemSmallPrefab::ShowCoupon(std::string_view name, bool isShowAll) {
  const CouponLook look(name);
  Picture(look.icon);
  // A coupon without a discount text gets no tip, even with isShowAll.
  m_CouponTip->active(isShowAll && !look.discount.empty());
  m_CouponNum->text(look.discount);
  m_BoxNum->active(look.isForTen);
}

void ItemSmallPrefab::ShowWater(const std::string& water, bool isShowAll) {
  spr_Water->node()->active(isShowAll);
  spr_Water->sprite = water + "Corner";
}

void ItemSmallPrefab::Picture(const std::string& name) { spr_Item->spriteName(name); }

void ItemSmallPrefab::Glow() { goLightAnim->active(true); }

// The popup is one shared instance, so it is filled anew before it is shown.
void ItemSmallPrefab::ShowTime(const std::string& name, int count, int time) {
  const Ref<ViewTiny_DropItemShow> popup = ViewTiny_DropItemShow::Instance();
  popup->Init(name, count, ItemShow::Bag, time);
  popup->Show();
}

// m_items must hold at least two cells. Both are filled through the short Init, so neither shows a
// count.
void ItemDoublePrefab::Init(std::string_view name1, std::string_view name2, int lv) {
  m_items.at(0)->Init(name1);
  m_items.at(1)->Init(name2);
  lblLv->text(LocalizationFishS::Get("ManualLV", {lv}));
}

}  // namespace game
