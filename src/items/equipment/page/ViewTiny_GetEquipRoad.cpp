/*
 * Builds a popup with a button for each way to get one item. Show sets the place for the item's
 * water, then hands the way numbers of the item's table row to ShowAndBtnCtrl one by one. That
 * method drops ways whose conditions fail and gives the rest a picture and an action through
 * AddWay. The place must be set before the ways are walked, since two of them read it. Taking a
 * way closes this popup and the bag pages below it before going on; the store alone opens over
 * them.
 */
#include "items/equipment/page/ViewTiny_GetEquipRoad.h"

#include <algorithm>
#include <limits>

#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "items/ViewTiny_NewBag.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/ScenePlace.h"
#include "scene/place/places.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_GetEquipRoad, IView_Tiny)

namespace {

constexpr const char* kVisit = "EquipGetRoad";

// The numbers of the table.
enum Way { FirstPurchase = 1, Bundle, Fishing, DailyQuests, Challenge, Races, Events, Store, Handbook, None, ItsWater };

// The place where a player of that level fishes in that water.
int PlaceFor(std::string_view water, int level) {
  struct Places {
    int level, ocean, river, lake;  // up to that level
  };
  // The rows stand in rising order of level, and the last one has the largest int as its limit, so
  // the search finds a row for any level. At level 20 the limits 5 and 11 are too low and 26 fits:
  // ocean 1, river 4, lake 3. A 0 means that this water has no place yet, as for rivers up to
  // level 11.
  constexpr Places all[] = {
      {5, 1, 0, 0}, {11, 2, 0, 0}, {26, 1, 4, 3}, {35, 5, 4, 3}, {std::numeric_limits<int>::max(), 5, 4, 6}};
  const Places& mine = *std::ranges::find_if(all, [level](const Places& one) { return level <= one.level; });
  if (water == "Ocean") return mine.ocean;
  if (water == "River") return mine.river;
  if (water == "Lake") return mine.lake;
  // An item that was not found comes here too, with an empty water type. The 0 then hides the ways
  // that need a place.
  Debugger::LogError("未知的类型");
  return 0;
}

ActionDefault ToGifts(WelfareRewardUIType page) {
  return [page] { EventHub::Open(page, kVisit); };
}

}  // namespace

Ref<ViewTiny_GetEquipRoad> ViewTiny_GetEquipRoad::Instance() { return SingleView<ViewTiny_GetEquipRoad>::Instance(); }

void ViewTiny_GetEquipRoad::OnCreated() {
  IView_Tiny::OnCreated();
  Btn_Box->onClick = [] { ZqUtil::Zarn_BoxMark({}, {}); };
  m_BtnGoStore->onClick = {this, [this] {
                             ZqUtil::RewardEvtEnterName = kVisit;
                             GoStore(true);
                           }};
  // The second light follows the opening by a fifth of a second.
  After(0.2F, {this, [this] { m_boxEffect2->active(true); }});
}

void ViewTiny_GetEquipRoad::BoxEffect() { m_boxEffect->active(true); }

void ViewTiny_GetEquipRoad::Show(std::string_view equipID) {
  Open();
  const Ptr<zq_PropData> item = zq_PropCommon::GetPropItem(zq_PropCommon::TryType(equipID), equipID);
  GoFishingScene = PlaceFor(item ? item->m_strWaterType : "", zq_UserInfo::UserData()->m_nLevel());
  if (const Ptr<zq_GetRoadData> ways = zq_GameData::GetEquipData(equipID)) {
    for (const int way : ways->ListRoad) ShowAndBtnCtrl(way);
  }
  // The grid is laid out once, after the last button has been added.
  m_gridListBtn->Reposition();
}

// The owner's action runs before the base class closes the window. It also runs when the player
// takes a way, because OutAllBag calls this.
void ViewTiny_GetEquipRoad::Out() {
  actOut();
  IView_Tiny::Out();
}

// --- The ways

void ViewTiny_GetEquipRoad::ShowAndBtnCtrl(int type) {
  const auto hasTab = &ActivityDataManager::HasTab;
  // A player whose furthest place is still 0 is sent to place 1.
  const int furthest = std::max(1, zq_UserInfo::UserData()->MaxPlaceIdx);
  // Returning without AddWay leaves a way out of the list. The two gifts need both their tab and
  // an offer that still stands, other ways need their function to be open, and an unknown number
  // is only logged.
  switch (type) {
    case FirstPurchase:
      if (!hasTab(WelfareRewardUIType::FRIST_PAY) || !ZqUtil::IsBoolDisPlayGift("first_pay")) return;
      return AddWay(type, "BtnGift03Normal", ToGifts(WelfareRewardUIType::FRIST_PAY));
    case Bundle:
      if (!hasTab(WelfareRewardUIType::SUPREMACYGIFT) || !ZqUtil::GetCheap01()) return;
      return AddWay(type, "Chaoji_01", ToGifts(WelfareRewardUIType::SUPREMACYGIFT));
    case Fishing:
      return AddFishing(type, "Liveness", furthest);
    case DailyQuests:
      if (zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENDAILY)) AddFishing(type, "IconDailTask", furthest);
      return;
    case Challenge:
      if (!zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENEQPCHA)) return;
      return AddWay(type, "antiguobehemoth", [] { OpenWindows::Visit("ViewTiny_ListChallenge"); });
    case Races:
      if (!zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENRACE)) return;
      // The action stays empty for races and for the store, because AddWay gives these two their
      // own handlers by type.
      return AddWay(type, "RaceIcon", {});
    case Events:
      if (!ActivityDataManager::isHaveActOpen()) return;
      return AddWay(type, "ActivityNormal",
                    [] { EventHub::Open(MainUIType::REWARD, WelfareRewardUIType::NULL_, kVisit); });
    case Store:
      return AddWay(type, "Store", {});
    case Handbook:
      if (GoFishingScene == 0) return;
      // The place is copied into the action, which runs after this popup has been closed and so
      // does not read the member.
      return AddWay(type, "bthBook", [place = GoFishingScene] {
        SingleView<ViewTiny_FishBook>::Instance()->Show(
            [place] { SingleView<ViewTiny_FishBook>::Instance()->OnViewToSub(place); });
      });
    case None:
      return;
    case ItsWater:
      if (GoFishingScene != 0) AddFishing(type, "EqpChallenge", GoFishingScene);
      return;
    default:
      Debugger::LogError("未知的类型");
  }
}

void ViewTiny_GetEquipRoad::AddWay(int type, const char* picture, ActionDefault go) {
  const Ref<Node> way = m_goBtnRoad->CopyInto(m_gridListBtn->node());
  way->active(true);
  way->Find("picture")->Get<Sprite>()->sprite = picture;
  // The text key has two digits: way 3 reads "GetRoad_03", way 11 reads "GetRoad_11".
  way->Below<Label>()->text(LocalizationFishS::Get((type < 10 ? "GetRoad_0" : "GetRoad_") + std::to_string(type)));
  const Ref<ClickDad> button = way->Get<ClickDad>();
  if (type == Store) {
    button->onClick = {this, [this] { GoStore(false); }};
  } else if (type == Races) {
    button->onClick = {this, [this] {
                         // Closing is left to the callback, so the bag stays until Contests hands
                         // over the action that opens the race. That action is copied first, since
                         // the reference may not outlast the closing.
                         Contests::Visit(Contest::Race, {this, [this](const ActionDefault& next) {
                                                           const ActionDefault open = next;
                                                           OutAllBag();
                                                           open();
                                                         }});
                       }};
  } else {
    button->onClick = {this, [this, go = std::move(go)] {
                         const ActionDefault next = go;  // the button goes with the window
                         OutAllBag();
                         next();
                       }};
  }
}

void ViewTiny_GetEquipRoad::AddFishing(int type, const char* picture, int place) {
  AddWay(type, picture, [place] {
    // By now AddWay's handler has closed the bag. A player who is already fishing at place 4 and
    // picks place 4 is therefore back at the water, and no new trip is started.
    if (UISceneManager::IsInGame() && ScenePlace::LastEnterStageIdx == place) return;
    ZqUtil::GoFishing(place, false, true, "");
  });
}

// This popup and all that lies below it.
void ViewTiny_GetEquipRoad::OutAllBag() {
  Out();
  // These pages are looked up by name and closed only if they are running, as the popup can be
  // reached from either of them.
  for (const char* page : {"ViewTiny_NewBagItemInfo", "ViewTiny_NewCompareItem"}) {
    if (const Ref<IView> open = UI_ViewPool::Find(page); open && open->Running()) open->Out();
  }
  // Nor does the window come back from which the player has gone to the bag.
  if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->ForgetReturn();
  OpenWindows::Close("ViewTiny_NewBag");
}

// --- The store opens over the bag

void ViewTiny_GetEquipRoad::GoStore(bool toChests) {
  const Ref<ViewTiny_RandomStore> store = ViewTiny_RandomStore::Instance();
  // The store is opened first and then moved to its chests. This popup is not closed, so it is
  // still there afterwards.
  store->Open();
  if (toChests) store->LocateStore(StoreType::BoxStore);
}

}  // namespace game
