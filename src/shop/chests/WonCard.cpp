/*
 * Fills a card face down with one won item, flips it over, then slides out what the win means for
 * the player. Fill comes first: it works out the grade, the parts held before the win and the
 * parts still needed, and Turn and Tell only read these. Turn and Tell start their motion and
 * return at once, so the caller has to wait the seconds they give back before the next step.
 */
#include "shop/chests/WonCard.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/routine.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/equipment/card/DebrisBar.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(WonCard, Component)

namespace {

constexpr float kDetailsFrom = 330, kDetailsAt = 282, kSlide = 0.3F, kCounting = 0.8F;

// The player's balance for the three money ids and nullopt for any other id, so it also serves as
// the test for money. A balance of 0 is still a value and must not be taken for "no money".
std::optional<int> MoneyOf(const std::string& id) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  if (id == zq_CommonValue::GOLD_ID) return player.m_nGold();
  if (id == zq_CommonValue::JEWEL_ID) return player.m_nCash();
  if (id == zq_CommonValue::ENERGY_ID) return player.m_nEnergy();
  return std::nullopt;
}

Color ColorOf(const std::string& water) {
  if (water == "Ocean") return {0.45F, 0.68F, 1, 1};
  if (water == "Lake") return {0.004F, 0.839F, 0.984F, 1};
  return {1, 0.921569F, 0.0156863F, 1};
}

// Parts count as gear as well, because they are booked on the rod or reel that they belong to.
bool IsGear(const StoreItem& item) {
  using enum BagViewItemType;
  const BagViewItemType kind = item.m_viewItemType;
  return kind == Rod || kind == Reel || kind == DebrisRod || kind == DebrisReel;
}

}  // namespace

void WonCard::Fill(const Equip& item) {
  const std::string name = LocalizationFishS::Get(item.ID);
  // Money gets no record. Everything below must cope with that: the id itself names the icon, the
  // grade is 1, and the card shows a stock instead of gear.
  const Ptr<StoreItem> record = MoneyOf(item.ID) ? nullptr : StoreItem::CreateStoreItemData(item.ID);
  m_won = item.Count;
  m_isNew = false;
  m_isGear = record && IsGear(*record);
  ZqUtil::SetTextShadow(lbl_Name, name);
  ZqUtil::SetTextShadow(lbl_DetailName, name);
  lbl_Count->text("x" + std::to_string(item.Count));
  icon->spriteName(record ? record->m_strTuBiao : item.ID);
  ShowGrade(record ? record->m_nGrade : 1);
  // Gear that is neither a reel nor a reel's parts is a rod or its parts. The record may be read
  // here because m_isGear is only true with one.
  const bool isRod = m_isGear && record->m_viewItemType != BagViewItemType::Reel &&
                     record->m_viewItemType != BagViewItemType::DebrisReel;
  icon->node()->localEuler({0, 0, isRod ? 10.0F : 0.0F});
  if (m_isGear) {
    // "D_Rod_0002_01" becomes "Rod_0002_01", since level and count are looked up under the id of
    // the gear.
    FillGear(*record, item.ID.starts_with("D_") ? item.ID.substr(2) : item.ID);
  } else {
    FillStock(item.ID, name);
  }
  gear->active(m_isGear);
  stock->active(!m_isGear);
  for (const Ref<Node>& part : {back, face, details, newSign}) part->active(false);
  // Judged by the parts held before this win. Tell judges again with the won ones included.
  arrow->active(m_isGear && m_need && m_held >= *m_need);
}

void WonCard::ShowGrade(int grade) {
  // Sprites are numbered from 0, so grade 1 takes "Cardback_0" and grade 5 "Cardback_4". A grade
  // outside 1 to 5 is pulled to the nearer end.
  m_grade = std::clamp(grade, 1, 5);
  const std::string look = std::to_string(m_grade - 1);
  spr_Back->sprite = "Cardback_" + look;
  spr_Face->sprite = "Cardface_" + look;
  for (const Ref<Sprite>& side : {spr_Back, spr_Face}) side->picture();  // read now, not in its flight
  for (const Ref<Node>& light : {yellowLight, purpleLight, plainLight}) light->active(false);
}

void WonCard::FillGear(const StoreItem& item, const std::string& gearId) {
  const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(gearId);
  // Gear that the player doesn't own counts as level 0, so the row looked up next is that of level
  // 1.
  const int level = owned ? owned->UpgLv : 0;
  const Ptr<zq_PropData> next = zq_GameData::GetLevelRow(gearId, level + 1);
  m_need = next ? std::optional(next->NeedDebrisCnt) : std::nullopt;
  // The won parts are taken off again to get the starting point for the counter: 15 owned with 5
  // won gives 10, and Tell counts from 10 to 15.
  m_held = owned ? std::max(0, owned->Count - m_won) : 0;
  // New means that nothing was held beyond this win and the gear has never been raised.
  m_isNew = owned && owned->Count <= m_won && level == 0;
  debris->Show(m_held, m_need);
  lbl_Level->text(LocalizationFishS::Get("_Chest_Level", {level}));
  // Level 0 borrows the row of level 1. Without a row the water comes from the item's record.
  const Ptr<zq_PropData> row = zq_GameData::GetLevelRow(gearId, std::max(level, 1));
  const std::string water = row ? row->m_strWaterType : item.m_WaterType;
  spr_Water->sprite = water + "Corner2";
  lbl_Water->text(LocalizationFishS::Get("_" + water));
  lbl_Water->color(ColorOf(water));
}

void WonCard::FillStock(const std::string& id, const std::string& name) {
  const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(id);
  // Money shows its balance, other items the owned count, and an item that isn't found at least
  // what was just won.
  const int count = MoneyOf(id).value_or(owned ? owned->Count : m_won);
  lbl_Stock->text(LocalizationFishS::Get("_Your") + name + ": " + std::to_string(count));
}

float WonCard::Turn() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  back->active(true);
  (m_grade == 5 ? yellowLight : m_grade == 4 ? purpleLight : plainLight)->active(true);
  clips->Stop();
  clips->Start();
  start(ShowFace());
  return clips->Length();
}

// When the card stands on its edge.
Routine WonCard::ShowFace() {
  // A fixed time, not taken from the clip. If the clip's timing changes, this has to change with
  // it, or the sides swap in plain sight.
  co_await Seconds(0.5F);
  VoiceCtrl_UIS::Play(m_grade >= 4 ? zq_UI_SOUND::ChestFlyOut : zq_UI_SOUND::GoFishingScene);
  back->active(false);
  face->active(true);
}

float WonCard::Tell() {
  newSign->active(m_isNew);
  details->active(true);
  // Put back to the start each time, so that a card used again slides out anew. Only x moves; the
  // height stays as laid out.
  details->localPosition({kDetailsFrom, details->localPosition().y, 0});
  Tween::MoveX(details, kDetailsAt, kSlide);
  if (!m_isGear) return kSlide;
  // With 18 held, 5 won and 20 needed, the bar counts from 18 to 23 and the callback turns the
  // arrow on, which Fill had left off.
  debris->CountUp(m_held, m_held + m_won, m_need, kCounting,
                  {this, [this] { arrow->active(m_need && m_held + m_won >= *m_need); }});
  // The slide of 0.3 seconds runs alongside the counting of 0.8, so the longer one is the time to
  // wait.
  return kCounting;
}

}  // namespace game
