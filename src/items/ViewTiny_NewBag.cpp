/*
 * Runs the bag window: a bar of the four worn items above eight grids of cells taken from a pool.
 * Open has trials checked first and fills everything in the callback; later changes rebuild the
 * bar or the grids and then bring a kind back to the top, using currItemType and m_EquipTypeGroup.
 * Tut_Switch flags decide which lessons go on or end along the way. Casting is switched off in
 * OnCreated and on again in Out, which Close calls last.
 */
#include "items/ViewTiny_NewBag.h"

#include <algorithm>
#include <utility>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "core/pool/GameObjectPool.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "hub/house/UI_HouseMenu.h"
#include "items/bag/BagBaseItem.h"
#include "items/bag/BagEquipItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/upgrades.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/FitMode.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_NewBag, IView_Tiny)

using Kind = BagViewItemType;

namespace {

constexpr const char *kCells = "BagItem", *kFillers = "NoneItem";  // in the pool
constexpr std::size_t kPerRow = 4;

void AllowCasts(bool areAllowed) {
  // Instance can be null, so the bag also works where there is no reel control.
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = areAllowed;
}

void Report(int step) {
  GoUtilS::TutEvent_Operate("fish", step, true);
  EVT::TutEvent_Operate("fish", step, true);
}

// An empty id and an id without a table row both log the error and give null; CreateEquipItem then
// uses Kind::Null for the cell.
Ptr<StoreItem> Worn(const std::string& id) {
  const zq_PropType type = zq_PropCommon::TryType(id);
  const Ptr<zq_PropData> row = id.empty() ? nullptr : zq_PropCommon::TryData(id);
  if (!row) Debugger::LogError("更新装备栏失败！！！");
  return row ? Ptr<StoreItem>::New(type, *row) : nullptr;
}

}  // namespace

Ref<ViewTiny_NewBag> ViewTiny_NewBag::Instance() { return SingleView<ViewTiny_NewBag>::Instance(); }

void ViewTiny_NewBag::OnCreated() {
  IView_Tiny::OnCreated();
  AllowCasts(false);
  ZqUtil::SetScreenScale(m_obj);
  MessageCenter::AddMsgListener(MsgType::BtnClick, {this, &ViewTiny_NewBag::HandleMessage});
}

void ViewTiny_NewBag::OnDestroyed() {
  // Must name the same object and method as in OnCreated, so that messages stop reaching a window
  // that is gone.
  MessageCenter::RemoveMsgListener(MsgType::BtnClick, {this, &ViewTiny_NewBag::HandleMessage});
}

void ViewTiny_NewBag::HandleMessage(KeyValuesUpdate v) {
  // BagBaseItem sends this when a rod or reel cell is tapped, so the pointing hand has done its
  // work. The other key has the worn rod and reel checked against the water again.
  if (v.Key == KeyType::Btn_InBagItem) DestroyHandGuide();
  if (v.Key == KeyType::Btn_DoBagEquip) ChangeWaterGuide();
}

// --- In and out

// Trials that are over are taken back first.
void ViewTiny_NewBag::Open(ActionDefault act, Kind itemType) {
  if (Tut_Switch::sm_bTutEquipTrial) PreStart::Instance->CommonMarkDestroy(false);
  // Nothing is shown until the check has answered. Inside the callback RefreshItem must come
  // before ChangeWaterGuide, whose hand points at the first cell of a block.
  zq_PropCommon::IsTrialExoiredFromNet({this,
                                        [this, act, itemType] {
                                          In();
                                          RefreshEquipOn();
                                          RefreshItem();
                                          ChangeWaterGuide();
                                          ChangGridPos(itemType, true);
                                          ActOut1 = act;
                                        }},
                                       false);
}

void ViewTiny_NewBag::In() {
  IView_Tiny::In();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  const Ref<Panel> list = m_scrollViewByBagItem->panel();
  // The list lies one above the window and the buttons one above the list: with mPanel at 10 they
  // get 11 and 12, so cells scroll beneath the buttons.
  list->depth(mPanel->depth() + 1);
  btnPanel->depth(list->depth() + 1);
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
}

void ViewTiny_NewBag::Renew() {
  if (!Lesson::IsHandFree()) return;  // it points at a cell
  // Read before the rebuild and written back last, after ChangGridPos, so that the list stays
  // where the player had scrolled it.
  const float place = m_scrollViewByBagItem->value();
  RefreshEquipOn();
  RefreshItem();
  ChangGridPos(currItemType, false);
  m_scrollViewByBagItem->value(place);
}

void ViewTiny_NewBag::EndLessons() {
  const auto takeHand = [] { PreStart::Instance->CommonMarkDestroy(false); };
  // std::exchange reads the flag and clears it in one step, so a lesson is ended and reported
  // once; a further call does nothing until the flag is set again.
  if (std::exchange(Tut_Switch::sm_bTutUpgrade, false)) {
    Tut_Switch::tutIndex = 0;
    Report(90);
    ViewQueue::End_ChangeExecute();
    takeHand();
  }
  if (std::exchange(Tut_Switch::sm_bTutEquipLure, false)) {
    Tut_Switch::tutIndex = 0;
    Report(70);
    takeHand();
  }
  if (std::exchange(Tut_Switch::sm_ShowCanLevelUp, false)) takeHand();
}

void ViewTiny_NewBag::Close(ActionDefault act) {
  // Runs while the bag is still in; the actions kept in ActOut and ActOut1 follow later, from Out.
  act();
  if (UISceneManager::IsInGame()) EndLessons();
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->LoadRod(false);
  Out();
}

void ViewTiny_NewBag::Out() {
  GameObjectPool::instance()->Clear(kCells);
  GameObjectPool::instance()->Clear(kFillers);
  ActOut();
  // This is the action given to Open, unless ForgetReturn has emptied it.
  ActOut1();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  AllowCasts(true);
  if (Tut_Switch::sm_bTutEquipTrial) Lesson{Tut_Switch::sm_bTutEquipTrial}.End();
  if (!Tut_Switch::IsTutMode()) PreStart::Instance->CommonMarkDestroy(false);
  IView_Tiny::Out();
}

// --- What it shows

void ViewTiny_NewBag::RefreshEquipOn() {
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  m_listEquipItem.clear();
  for (const Ref<Node>& cell : m_gridBagEquipItem->node()->children()) Destroy(cell);
  for (const std::string& id : {worn.RodID, worn.ReelID, worn.LineID, worn.LureID}) {
    const Ref<Node> cell = m_BagEquipItem->root->Copy(m_gridBagEquipItem->node());
    // A null item still gets its cell, so the other worn items keep their places in the bar.
    CreateEquipItem(cell->Get<BagEquipItem>(), Worn(id));
  }
  m_gridBagEquipItem->Reposition();
  GoOnWithLessons();
}

// From here they point at what is worn.
void ViewTiny_NewBag::GoOnWithLessons() {
  // This runs at every rebuild of the bar, so the step is checked too: the lure lesson goes on
  // only at step 2, the trial lesson only at 2 or 6. At other steps nothing is started.
  const int step = Tut_Switch::tutIndex;
  const auto goOn = [](void (*lesson)()) { PreStart::GoCoroutine(Tut_Switch::WaitToTut(lesson, 0.4F)); };
  if (Tut_Switch::sm_bTutEquipLure && step == 2) goOn(&Tut_Switch::TutEquipLure);
  if (Tut_Switch::sm_bTutEquipTrial && (step == 2 || step == 6)) goOn(&Tut_Switch::TutEquipTrial);
}

void ViewTiny_NewBag::CreateEquipItem(const Ref<BagEquipItem>& cell, const Ptr<StoreItem>& item) {
  m_listEquipItem.push_back(cell);
  const Kind kind = item ? item->m_viewItemType : Kind::Null;
  const auto show = [this] { mGo->active(true); };
  // The callbacks run after this call has returned, so they capture item, kind and show by value.
  // The water is set before ChangGridPos, which brings up the block of the chosen water; an item
  // without a water leaves the choice as it was.
  cell->Initialize(kind, item, {this, show}, {this, [this, item, kind] {
                                                if (!item->m_WaterType.empty()) m_EquipTypeGroup = item->m_WaterType;
                                                ChangGridPos(kind, false);
                                                m_scrollViewByBagItem->Reset();
                                              }});
  // The item's page may have changed levels or counts, so the list is built anew before the kind
  // is brought back to the top.
  cell->ActDef = {this, [this, show, kind] {
                    show();
                    RefreshItem();
                    ChangGridPos(kind, false);
                  }};
}

void ViewTiny_NewBag::RefreshItem(int) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const auto count = [](const std::vector<Ref<Label>>& labels, int held) {
    for (const Ref<Label>& label : labels) label->text("x" + std::to_string(held));
  };
  count(oceanMat, player.m_nOceanMat);
  count(lakeMat, player.m_nLakeMat);
  count(riverMat, player.m_nRiverMat);
  for (const Ref<Grid>& grid : m_gridByBagItem) {
    // The old cells must leave the grids before new ones are added, or items would appear twice
    // and the count of fillers would be wrong.
    for (const Ref<Node>& cell : grid->node()->children()) GameObjectPool::instance()->MyDestory(cell, mPanel);
  }
  InitaliBagItem(BagDataTool::GetAllItenList(), m_gridByBagItem);
}

void ViewTiny_NewBag::InitaliBagItem(const std::array<BagDataTool::List, 8>& lists,
                                     const std::vector<Ref<Grid>>& grids) {
  // Lists and grids are paired by index, and gridName is used with the same index to find a block.
  // The three orders must agree: index 3 is "ReelOcean" in each.
  for (std::size_t i = 0; i < lists.size(); ++i) Fill(lists[i], grids[i]);
  // Started after the loop, so the blocks are placed by grids that are already full.
  start(ReposTable(false));
}

void ViewTiny_NewBag::Fill(const BagDataTool::List& items, const Ref<Grid>& grid) {
  const auto add = [&](const char* kind, const Ptr<Template>& original) {
    const Ref<Node> cell = GameObjectPool::instance()->CreateObject(kind, original->root, grid->node());
    // A reused cell could otherwise keep a scale from before.
    cell->localScale(1);
    return cell;
  };
  for (const Ptr<StoreItem>& item : items) {
    const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(item->m_strPropID);
    // An item with -1 here appears only while the player holds at least one. Others get a cell
    // even if the player has none.
    if (item->m_nShopXuhao == -1 && (!owned || owned->Count <= 0)) continue;
    const Kind kind = item->m_viewItemType;
    // Comes before Initialize, so that the cell draws the item with whatever this changes in it.
    if (kind == Kind::Rod || kind == Kind::Reel) zq_EquipInfo::GetCurEquipSkin(*item);
    const Ref<BagBaseItem> cell = add(kCells, m_Bagitem)->Get<BagBaseItem>();
    cell->Initialize(kind, item, {this, [this] { mGo->active(true); }});
    // currItemType is read when the page closes, not now, so the list returns to the kind that is
    // at the top then.
    cell->ActDef = {this, [this] {
                      mGo->active(true);
                      RefreshItem();
                      ChangGridPos(currItemType, false);
                    }};
  }
  while (grid->node()->children().size() % kPerRow != 0) add(kFillers, m_NoneItem);
  // Fillers have completed the last row by now: 10 items get 2 to make 12. An empty grid gets
  // none, since 0 is already a multiple of 4.
  grid->Reposition();
}

Ref<Node> ViewTiny_NewBag::FindTargetBagBaseItem(std::string_view ID) const {
  const zq_PropType type = zq_PropCommon::TryType(ID);
  std::string block = type == zq_PropType::PT_Lure ? "Lure" : type == zq_PropType::PT_Line ? "Line" : "";
  if (type == zq_PropType::PT_Rod || type == zq_PropType::PT_Reel) {
    const bool isRod = type == zq_PropType::PT_Rod;
    const Ptr<zq_PropData> row =
        isRod ? Ptr<zq_PropData>(zq_GameData::GetRodData(ID, 1)) : zq_GameData::GetReelData(ID, 1);
    // A reel for "Lake" gives "ReelLake". Without a row the name stays "Rod" or "Reel", which no
    // block has, so the search logs the second error and returns null.
    block = (isRod ? "Rod" : "Reel") + (row ? row->m_strWaterType : "");
  }
  if (block.empty()) Debugger::LogError("不存在的装备类型");
  const auto at = std::ranges::find(gridName, block);
  if (!block.empty() && at == gridName.end()) Debugger::LogError("不存在的水质类型");
  if (at == gridName.end()) return nullptr;
  return m_gridByBagItem[static_cast<std::size_t>(at - gridName.begin())]->node()->Find(ID);
}

// --- The lesson on gear for other waters

void ViewTiny_NewBag::ChangeWaterGuide(int) {
  constexpr int kLooksForGear = 4;
  const bool hasFished = !MapSInfo::m_strLastLeavePlaceID.empty();  // else no water is meant
  if (!hasFished || Preferences::Int("Index_GuideChange") != kLooksForGear) return;
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // The rod goes first: when both are wrong only the rod is pointed at, and a later call gets to
  // the reel once the rod suits the water.
  const bool isRodRight = BagDataTool::IsEquipAdaptWater(worn.RodID);
  if (isRodRight && BagDataTool::IsEquipAdaptWater(worn.ReelID)) return;
  ShowGivenEffect(MapSInfo::CurPlace()->m_strWaterType, isRodRight ? Kind::Reel : Kind::Rod);
}

void ViewTiny_NewBag::ShowGivenEffect(std::string_view waterType, Kind itemType) {
  const std::string block = (itemType == Kind::Rod ? "Rod" : "Reel") + std::string(waterType);
  const auto at = std::ranges::find(gridName, block);
  // A water with no block of its own ends here, before the effect is moved or shown.
  if (at == gridName.end()) return;
  const Ref<Node> cells = m_gridByBagItem[static_cast<std::size_t>(at - gridName.begin())]->node();
  // An empty block still gets the effect, but there is no cell for the hand to point at.
  if (!cells->children().empty()) ShowHandGuide(cells->Child(0));
  go_Effect->active(true);
  // The effect hangs beside the grid, not in it. As a child of the grid it would be counted as a
  // cell, moved by Reposition and removed by RefreshItem.
  go_Effect->parent(cells->parent());
  go_Effect->localPosition({0, -250, 0});
}

void ViewTiny_NewBag::EndTheWaterGuide() {
  go_Effect->active(false);
  DestroyHandGuide();
}

}  // namespace game
