/*
 * Builds the small window that tells where the parts of a rod or reel can be got. Show looks the
 * parts up by id, fills the header with the item's details, then has a row cloned from a template
 * for each open place in the parts' path text, and a last one if the chest holds them. The length
 * of m_ViewItemPath sets the height of the background. An unknown id is logged and the window
 * stays closed. SetDamageAdd is separate and compares two damage values beside the item.
 */
#include "items/ViewTiny_DebrisGetChannel.h"

#include <algorithm>
#include <cmath>

#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/cells/ViewItem_Path.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_DebrisGetChannel, IView_Tiny)

namespace {

constexpr Color kBetter{0.41F, 1, 0.25F, 1}, kWorse{0.99F, 0.1F, 0.1F, 1};

// Either condition suffices: the player's level reaches m_iRequireLv, or the event under the
// place's id is complete.
bool IsOpen(const zq_MapData& place) {
  return zq_UserInfo::UserData()->m_nLevel() >= place.m_iRequireLv || zq_UserInfo::GetEventComplete(place.m_strID);
}

// Whether it comes out of the chest that the player's level gets.
bool IsInChest(const zq_DebrisData& debris) {
  if (!zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENGACHA)) return false;
  const Ptr<zq_GachaData> chest = zq_GameData::GetBoxData_King(zq_UserInfo::UserData()->m_nLevel());
  // The ids are split at commas and compared whole, so chest "1" does not match an entry "12". A
  // null chest gives false before its id is read.
  return chest && std::ranges::count(Text::Split(debris.m_strPashGacha, ","), chest->m_strID) > 0;
}

}  // namespace

void ViewTiny_DebrisGetChannel::OnCreated() {
  IView_Tiny::OnCreated();
  // Two equal values make a change of 0, which blanks the text and hides m_AddSpr until a real
  // comparison is passed in.
  SetDamageAdd(0, 0);
}

void ViewTiny_DebrisGetChannel::Show(const StoreItem& data) {
  const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(data.m_strPropID);
  if (!debris) return Debugger::LogError("no parts: " + data.m_strPropID);
  SetItemInfo(data, *debris);
  SetGetPath(*debris);
  Open();
}

void ViewTiny_DebrisGetChannel::SetItemInfo(const StoreItem& data, const zq_DebrisData& debris) {
  m_ItemName->text(data.m_strQuanCheng);
  m_ItemIcon->spriteName(data.m_strTuBiao);
  m_StarBg->sprite = StoreInfoS::GradeSprite(data.m_strPropID);
  m_DebrisBg->sprite = StoreInfoS::GradeDebrisSprite(data.m_nGrade);
  m_ItemUserLv->text(LocalizationFishS::Get("_Shop_Grade") + std::to_string(data.m_nLv));
  const Ptr<zq_PropData> made = zq_PropCommon::TryData(debris.m_strEqpId);
  // Name, icon and grades are set by now, so a missing row of the finished item leaves only the
  // damage text untouched.
  if (!made) return;
  const bool isReel = data.m_viewItemType == BagViewItemType::DebrisReel;
  // `data` describes the parts, so the damage is worked out from a record of what they make.
  const StoreItem record(made->m_ePropType, *made);
  m_ItemDamage->text(zq_PropCommon::AttrText_RodReel(isReel ? zq_PropType::PT_Reel : zq_PropType::PT_Rod, record,
                                                     record.m_nUpg, false, ""));
}

void ViewTiny_DebrisGetChannel::SetGetPath(const zq_DebrisData& debris) {
  const std::vector<std::string> places = Text::Split(debris.m_strPath, "_");
  for (std::size_t i = 1; i < places.size(); ++i) {  // the first is none
    const int number = Text::Int(places[i]);
    // Numbers count from 1 but Places from 0: a path "0_3_5" reads Places[2] and Places[4]. A
    // number out of range is logged and skipped, and the rest still get their rows.
    if (number < 1 || number > MapSInfo::MapNum) {
      Debugger::LogError("no place: " + places[i]);
      continue;
    }
    const Ptr<zq_MapData> place = zq_GameData::GetPlace(MapSInfo::Places.at(static_cast<std::size_t>(number) - 1));
    if (IsOpen(*place)) ClonePrefab()->SetScene(*place, number);
  }
  if (IsInChest(debris)) ClonePrefab()->SetChest();
  m_GridInfo->Reposition();
  SetBGSize(m_ViewItemPath.size());
}

Ref<ViewItem_Path> ViewTiny_DebrisGetChannel::ClonePrefab() {
  const Ref<Node> way = m_PrefabInfo->node()->CopyInto(m_GridInfo->node());
  // The row shows even when the template itself is kept switched off.
  way->active(true);
  return m_ViewItemPath.emplace_back(way->Get<ViewItem_Path>());
}

// The window is as high as its list; more than three ways scroll.
void ViewTiny_DebrisGetChannel::SetBGSize(std::size_t num) {
  constexpr std::size_t most = 3;
  constexpr float x = 10;
  m_CenterBG->height(num < most ? 480 : num == most ? 570 : 650);
  m_CenterBG->node()->localPosition({x, num < most ? 82 : num == most ? 43 : -6, 0});
}

void ViewTiny_DebrisGetChannel::SetDamageAdd(int add1, int add2) {
  // With 120 and 137 the difference of 17 becomes 1.7 and is shown as 2. Halves round to even in
  // the default mode, so a difference of 5 gives 0 and shows nothing.
  const int change = static_cast<int>(std::nearbyint(static_cast<float>(add2 - add1) * 0.1F));
  const bool isWorse = change < 0;
  const char* tint = isWorse ? StoreInfoS::strDiffMinus : StoreInfoS::strDiffPlus;
  m_AddDamage->text(change == 0 ? "" : Text::Format("{0}{1:n0}", {tint, change}));
  m_AddSpr->color(isWorse ? kWorse : kBetter);
  // Half a turn about x puts the sprite upside down, so one picture serves for better and worse.
  m_AddSpr->node()->localEuler({isWorse ? 180 : 0, 0, 0});
  m_AddSpr->node()->active(change != 0);
}

}  // namespace game
