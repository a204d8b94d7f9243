/*
 * Fills a cell from an owned piece, a quest's gift or a bare id. The full Init methods first call
 * Clear, which wipes the marks of the last filling, and then reach Fill or FillCoupon. Fill hands
 * bag items to FillFromBag, where skins, parts and gear each get their own marks, and ShowGrade
 * ends with the effects. Trials are filled as the item they lend, with the trial's marks put on
 * afterwards. Parts that a template lacks are passed over by Show and Say.
 */
#include "items/cells/ItemPrefab.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/coupons.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/durations.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ItemPrefab, Component)

namespace {

// These have no look-up in StoreItem: their id is the name of their sprite.
constexpr std::string_view kCurrencies[] = {zq_CommonValue::EXP_ID, zq_CommonValue::GOLD_ID, zq_CommonValue::JEWEL_ID,
                                            zq_CommonValue::ENERGY_ID, zq_CommonValue::FishCoin_ID};
constexpr int kBursts = 4, kCircles = 5;  // from which grade on

void Show(const Ref<Node>& part, bool shown = true) {
  if (part) part->active(shown);
}
template <class T>
void Show(const Ref<T>& part, bool shown = true) {
  if (part) part->node()->active(shown);
}

// Also shows the label, which Clear may have hidden.
void Say(const Ref<Label>& label, const std::string& text) {
  if (!label) return;
  label->text(text);
  Show(label);
}

// Looks for "Chest_" anywhere in the id, so "Ie_Chest_Silver" counts as a chest too.
ItemShow ViewOf(std::string_view id) {
  return id.find("Chest_") == std::string_view::npos ? ItemShow::Bag : ItemShow::Chest;
}

std::string FrameOf(std::string_view id, bool isbig) {
  return isbig ? StoreInfoS::GetPropBg(id) : StoreInfoS::GradeSprite(id);
}

// Empty both without a trial and once its time is up; ShowTrial then hides the time.
std::string TimeLeft(const Ptr<Trial>& trial) {
  if (!trial) return "";
  const TimeSpan left = ToolTime::StringToDate(trial->EndT) - ToolTime::SerTimeNewest;
  return left > TimeSpan() ? ZqUtil::TimeToString2(static_cast<int>(left.totalSeconds())) : "";
}

Routine ShowCircle(Ref<Node> circle) {
  co_await Seconds(0.5F);
  Show(circle);
}

}  // namespace

// --- The ways to fill it

void ItemPrefab::Init(const Equip& equip, bool isWaterTip, bool isbig) {
  Clear(isWaterTip);
  const zq_PropType kind = zq_PropCommon::TryType(equip.ID);
  if (kind == zq_PropType::PT_Coupons) return FillCoupon(equip, isbig);
  // Count goes in twice: as the count, and as the time that a skin shows.
  if (kind != zq_PropType::PT_Trial)
    return Fill(equip.ID, equip.Count, ViewOf(equip.ID), isWaterTip, isbig, equip.Count);
  const Ptr<Trial> trial = equip.Trials.empty() ? nullptr : equip.Trials.front();
  // The trial's id leads to the item it lends, which gives the name and picture. The view still
  // follows the trial's own id.
  const std::string& lent = zq_PropCommon::m_dicPropTrial.at(equip.ID)->ItemID;
  Fill(lent, trial ? trial->Upglv : 0, ViewOf(equip.ID), isWaterTip, isbig, 0);
  // Comes after Fill, so that the time left replaces what a lent skin has written into the same
  // label.
  ShowTrial(TimeLeft(trial));
}

void ItemPrefab::Init(const zq_QuestItem& item, bool isWaterTip, bool isbig) {
  Clear(isWaterTip);
  const bool isTrial = zq_PropCommon::TryType(item.ID) == zq_PropType::PT_Trial;
  const std::string id = isTrial ? zq_PropCommon::m_dicPropTrial.at(item.ID)->ItemID : item.ID;
  Fill(id, item.Cont, ViewOf(item.ID), isWaterTip, isbig, 0);
  if (isTrial) ShowTrial(ZqUtil::TimeToString(item.Time));
}

void ItemPrefab::Init(std::string_view name, int count, ItemShow viewType, bool isWaterTip, bool isbig, int Time) {
  Clear(isWaterTip);
  Fill(name, count, viewType, isWaterTip, isbig, Time);
}

void ItemPrefab::Init(const Equip& equip) {
  Clear(false);
  // Clear has just switched this label on; the card uses lbl_MonenyCount in its place.
  Show(lbl_Count, false);
  // Whole units only: 650 shows as 6.
  Say(lbl_MonenyCount, std::to_string(equip.Count / 100));
  Name(LocalizationFishS::Get(equip.ID));
  spr_Bg->sprite = FrameOf(equip.ID, true);
  spr_Item->spriteName(equip.ID);
}

// Does not go through Clear, so marks, labels and name stay as they were.
void ItemPrefab::Init(std::string_view name) {
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(name);
  spr_Item->spriteName(item ? item->m_strTuBiao : std::string(name));
  spr_Item->node()->localEuler(Vec3(0));
  spr_Bg->sprite = FrameOf(name, false);
}

// Puts a used cell back to a plain one. The count must come on again because gear and skins hide
// it, and the picture must be set straight because rods tilt it.
void ItemPrefab::Clear(bool isWaterTip) {
  for (const Ref<Node>& mark :
       {go_BoomEffect, go_CircleEffect, m_goPresent, m_SkinSpr, m_SkinTimeTip, m_CouponTip, m_BoxNum, obj_TrialTip}) {
    Show(mark, false);
  }
  for (const Ref<Label>& label : {m_SkinTime, lbl_MonenyCount, m_lblUpgradeBG}) Show(label, false);
  for (const Ref<Sprite>& badge : {spr_Water, m_sprUpgradeBG, m_sprPart}) Show(badge, false);
  if (lbl_WaterTip) lbl_WaterTip->text("");
  Show(lbl_WaterTip, isWaterTip);
  Show(lbl_Count);
  spr_Item->node()->localEuler(Vec3(0));
  // Otherwise OnShown would start the circle for an item of a lower grade.
  isPlayCircle = false;
}

void ItemPrefab::Fill(std::string_view name, int count, ItemShow viewType, bool isWaterTip, bool isbig, int time) {
  Name(LocalizationFishS::Get(name));
  // Outside the bag view the count given is ignored and "x1" stands.
  lbl_Count->text("x" + std::to_string(viewType == ItemShow::Bag ? count : 1));
  if (viewType == ItemShow::Bag) return FillFromBag(name, count, isWaterTip, isbig, time);
  spr_Bg->sprite = FrameOf(name, isbig);
  spr_Item->spriteName(viewType == ItemShow::Coupon ? "" : std::string(name));
}

void ItemPrefab::FillFromBag(std::string_view name, int count, bool isWaterTip, bool isbig, int time) {
  const zq_PropType kind = zq_PropCommon::TryType(name);
  // For a skin the count is no number of pieces: anything but 0 shows the mark of limited time.
  if (kind == zq_PropType::PT_Skin) return ShowSkin(name, count != 0, isbig, time);
  const Ptr<StoreItem> item = std::ranges::count(kCurrencies, name) ? nullptr : StoreItem::CreateStoreItemData(name);
  spr_Item->spriteName(item ? item->m_strTuBiao : std::string(name));
  spr_Bg->sprite = FrameOf(name, isbig);
  // Currencies and ids without store data end here, with picture and frame but no grade effects.
  if (!item) return;

  using enum BagViewItemType;
  const BagViewItemType place = item->m_viewItemType;
  // Rods and their parts lie tilted by 10 degrees; Clear undoes it for the next item.
  if (place == Rod || place == DebrisRod) spr_Item->node()->localEuler({0, 0, 10});
  if (place == DebrisRod || place == DebrisReel) {
    ShowWater(zq_PropCommon::GetPropItem(kind, name)->m_strWaterType, isWaterTip);
    Show(m_sprPart);
  } else if (place == Rod || place == Reel) {
    ShowWater(item->m_WaterType, isWaterTip);
    if (m_sprUpgradeBG) m_sprUpgradeBG->sprite = "Debris_" + std::to_string(item->m_nGrade);
    Show(m_sprUpgradeBG);
    // The count of gear is its level, so it goes into the badge and the "x" label is hidden.
    Say(m_lblUpgradeBG, std::to_string(count));
    Show(lbl_Count, false);
  }
  ShowGrade(item->m_nGrade);
}

void ItemPrefab::FillCoupon(const Equip& equip, bool isbig) {
  const CouponLook look(equip);
  Show(m_CouponTip);
  Say(m_CouponNum, look.discount);
  Name(LocalizationFishS::Get("Box_Coupon", {look.discount}));
  Show(m_BoxNum, look.isForTen);
  spr_Item->spriteName(look.icon);
  spr_Bg->sprite = FrameOf(equip.ID, isbig);
  lbl_Count->text("x" + std::to_string(look.count));
}

// --- Its marks

void ItemPrefab::ShowSkin(std::string_view name, bool isLimited, bool isbig, int time) {
  const Ptr<EquipSkinData> row = zq_PropCommon::m_dicPropSkin.at(name);
  // A row without an icon falls back on the skin's id as the sprite name.
  spr_Item->spriteName(row->m_strIcon.empty() ? std::string(name) : row->m_strIcon);
  spr_Bg->sprite = FrameOf(row->m_strID, isbig);
  Say(m_SkinTime, ZqUtil::TimeToString(time));
  Show(m_SkinTimeTip, isLimited);
  Show(m_SkinSpr);
  Show(lbl_Count, false);
}

void ItemPrefab::ShowTrial(const std::string& time) {
  Show(obj_TrialTip);
  Show(m_SkinTimeTip, !time.empty());
  if (!time.empty()) Say(m_SkinTime, time);
}

void ItemPrefab::ShowWater(const std::string& water, bool isWaterTip) {
  // The text is set even when no tip is wanted, as Clear has already settled whether the label
  // shows. For "Lake" the key is "_Lake" and the sprite "LakeCorner", or "LakeCorner2" with the
  // tip.
  if (lbl_WaterTip) lbl_WaterTip->text(LocalizationFishS::Get("_" + water));
  if (spr_Water) spr_Water->sprite = water + (isWaterTip ? "Corner2" : "Corner");
  Show(spr_Water);
}

// Grade 4 gets the burst, grade 5 the burst and the circle.
void ItemPrefab::ShowGrade(int grade) {
  Show(go_BoomEffect, grade >= kBursts);
  isPlayCircle = grade >= kCircles && go_CircleEffect;
  // A cell that is already on gets no new OnShown, so it is called by hand; a hidden one starts
  // the circle when it is shown.
  if (node()->active()) OnShown();  // it shows already
  if (tween_Effect) tween_Effect->Restart();
}

// It may have shadows below it.
void ItemPrefab::Name(const std::string& text) {
  for (const Ref<Label>& label : lbl_Name->node()->AllBelow<Label>(Node::Inactive)) label->text(text);
}

// The water tip moves down to make room for the taller name. Clear does not reset these places, so
// one call lasts through later fillings.
void ItemPrefab::NameInTwoLines() {
  lbl_Name->size({124, 46});
  lbl_Name->node()->localPosition({0, -62, 0});
  if (lbl_WaterTip) lbl_WaterTip->node()->localPosition({0, -94, 0});
}

void ItemPrefab::OnShown() {
  if (isPlayCircle) PreStart::GoCoroutine(ShowCircle(go_CircleEffect));
}

// Call it after Init, since Clear hides the mark. It is scaled to 3 while still hidden, appears
// after 0.15 s and shrinks to 1 within 0.2 s.
Routine ItemPrefab::WaitToPresent() {
  if (!m_goPresent) co_return;
  ZqUtil::SetText(m_lblPresent, "_Zeng");
  m_goPresent->localScale(3);
  co_await Seconds(0.15F);
  Show(m_goPresent);
  Tween::Scale(m_goPresent, 1, 0.2F);
}

}  // namespace game
