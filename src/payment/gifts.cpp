/*
 * Looks up offers in the reward table and decides from the player's records, his level, the place
 * and the server's time which of them apply. Lookups give null when no row fits, so callers have
 * to check. Free gifts are recorded in zq_UserInfo by gift id, map and surprise gifts by the
 * place's number as text; the Ctrl functions write such records and then refresh the icon on the
 * game screen. Receive asks the server for a free gift, adds the items at once and the money after
 * the reward window.
 */
#include "payment/gifts.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/U.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "debug/AutoRobotCtrl.h"
#include "engine/text.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/TargetFishing.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/places/IconMapGift.h"
#include "payment/places/IconSurpriseGift.h"
#include "player/state/LateGoods.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

constexpr int kClosed = -1, kTaken = 1;
constexpr const char* kMapOpen = "mapopen";

bool Has(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

template <class Rows, class Test>
Ptr<zq_RewardsData> Find(const Rows& rows, const Test& fits) {
  for (const Ptr<zq_RewardsData>& row : rows) {
    if (fits(*row)) return row;
  }
  return nullptr;
}
template <class Test>
Ptr<zq_RewardsData> First(const Test& fits) {
  return Find(zq_GameData::m_ListRewardsData, fits);
}
template <class Test>
Ptr<zq_RewardsData> Last(const Test& fits) {
  return Find(std::views::reverse(zq_GameData::m_ListRewardsData), fits);
}

// The player's record of a gift, made when there is none yet.
template <class State>
State& StateOf(Map<std::string, Ptr<State>>& gifts, std::string_view key) {
  // A key without a record yields a null entry. It is filled through the reference, so the new
  // record stays in the map.
  Ptr<State>& state = gifts[key];
  if (!state) state = Ptr<State>::New();
  return *state;
}

// The pointer to a member lets one function serve several icons. Outside the game, or without the
// screen or its icon, nothing happens; the record has been stored by then.
template <class Icon>
void Refresh(Ref<Icon> ViewInner_InGame::* icon) {
  const Ref<ViewInner_InGame> screen = ViewInner_InGame::Instance;
  if (!UISceneManager::IsInGame() || !screen || !((*screen).*icon)) return;
  ((*screen).*icon)->RefreshICON();
}

// None when nothing is known of such a condition.
std::optional<bool> Holds(std::string_view condition, const std::string& target) {
  if (condition == "lv") {
    // A target that is not a number makes the condition fail; it does not count as unknown.
    const std::optional<std::int64_t> level = Text::ToInt(target);
    return level && zq_UserInfo::UserData()->m_nLevel() >= *level;
  }
  if (condition == "pickup") return !ZqUtil::IsBoolDisPlayGift(target);
  return std::nullopt;
}

// One failed condition closes the gift, and unknown ones are passed over, but at least one must be
// known. With "lv" and a target of 10, level 12 opens it and level 9 does not; a row that has only
// unknown conditions stays closed.
bool IsOpen(const zq_RewardsData& row) {
  bool isKnown = false;
  std::string target = std::to_string(row.m_DisConTar);  // only the first condition has one
  for (const std::string& condition : row.m_DisplayCons) {
    const std::optional<bool> holds = Holds(condition, std::exchange(target, ""));
    if (holds == false) return false;
    // This asks whether there is a value at all. It can only be true here, since false has already
    // returned.
    isKnown = isKnown || holds;
  }
  return isKnown;
}

std::vector<int> ReceiveLevels(const zq_RewardsData& row) {
  const int targets[] = {row.m_ReceiveConTar, row.m_ReceiveConTar1};
  std::vector<int> levels;
  // Conditions and targets are paired by position, and a third condition has no target, so it is
  // ignored. A condition other than "lv" still uses up its place: with "x" and "lv" and the
  // targets 3 and 8, the result is 8 alone.
  for (std::size_t i = 0; i < std::min(row.m_ReceiveCons.size(), std::size(targets)); ++i) {
    if (row.m_ReceiveCons[i] == "lv") levels.push_back(targets[i]);
  }
  return levels;
}

void OnReceived(const ResBuy& given, const zq_RewardsData& gift, const std::string& name, const ActionDefault& actDef,
                const ActionDefault& rewardAct) {
  Debugger::Log("res.Base.EquipHave.Count  :" + std::to_string(given.EquipHave.size()));
  for (const Ptr<Equip>& item : given.EquipHave) {
    zq_UserInfo::Instance().AddItem_Enhance(item, true, name, gift.m_ID);
  }
  // Recorded before actDef runs, because that callback may redraw a button from this very state,
  // as the first purchase gift does.
  StateOf(zq_UserInfo::m_dicFreeSpaGift, gift.m_ID).State = kTaken;
  actDef();

  std::vector<Ptr<zq_QuestItem>> items;
  for (const zq_QuestItem& item : gift.m_arrItem) items.push_back(Ptr<zq_QuestItem>::New(item));
  const LateGoods money(
      Map<std::string, int>{{zq_CommonValue::GOLD_ID, given.Gold}, {zq_CommonValue::JEWEL_ID, given.Jewel}});
  // Runs when the reward window closes, long after the reply has been handled, so it holds copies.
  // The money is added before rewardAct, which can then count on it.
  const auto closed = [money, name, rewardAct] {
    money.Take(name);
    rewardAct();
  };
  ViewTiny_MainQuestReward::Instance()->Show(items, 1, false, false, false, closed);
}

}  // namespace

// --- What there is

Ptr<zq_RewardsData> ZqUtil::TiliGift() {
  // Rows are tried in the table's order, so the next pack comes up once the one before it has been
  // taken.
  return First([](const zq_RewardsData& row) { return Has(row.m_ID, "tili_") && GetGiftState(row.m_ID) != kTaken; });
}

Ptr<zq_RewardsData> ZqUtil::GetSmallGiftData() {
  return Last([](const zq_RewardsData& row) { return row.m_ID == "smallgift"; });
}

Ptr<zq_RewardsData> ZqUtil::TrialGiftData() {
  const int level = zq_UserInfo::UserData()->m_nLevel();
  // The level must match exactly: a row for level 5 is not found at level 6.
  return First([level](const zq_RewardsData& row) { return row.m_ID == "trialgift" && row.m_DisConTar == level; });
}

Ptr<zq_RewardsData> ZqUtil::MapGiftByMapIdx() {
  return Last([](const zq_RewardsData& row) {
    return Has(row.m_ID, "mapgift") && row.m_DisplayCon == kMapOpen && row.m_DisConTar == ScenePlace::LastEnterStageIdx;
  });
}

bool ZqUtil::IsMapGiftOffered() {
  const Ptr<MapGifts> gift = zq_UserInfo::m_dicMapSpaGift.value(std::to_string(ScenePlace::LastEnterStageIdx));
  // Three things must hold: the record is in state 0, its end lies after the server's time, and
  // the table has a row for the place.
  return gift && gift->State == 0 && ToolTime::StringToDate(gift->OutTime) > ToolTime::SerTimeNewest &&
         MapGiftByMapIdx();
}

Ptr<zq_RewardsData> ZqUtil::SurpriseGiftByMapIdx() {
  const int place = MapSInfo::CurPlace()->m_iNO;
  return Last([place](const zq_RewardsData& row) { return Has(row.m_ID, "surprise") && row.m_DisConTar == place; });
}

Ptr<zq_GiftData1> ZqUtil::GetCheap01() {
  constexpr const char* id = "chaoji_01";
  const Ptr<GiftInfo> state = zq_UserInfo::m_dicGiftInfo.value(id);
  return state && state->Buy == 0 ? zq_GameData::m_dicGiftData1.value(id) : nullptr;
}

// --- When it shows itself

bool ZqUtil::IsPopupSmallGift() {
  if (zq_UserInfo::BoolAorBSmallGift()) return false;
  const Ptr<zq_RewardsData> gift = GetSmallGiftData();
  const Ptr<SmallGiftSave>& shown = zq_UserInfo::UserData()->SmallGiftSave;
  // The row's m_DisConTar serves here as the number of showings allowed. With 3, the gift may pop
  // up while Times is 0, 1 or 2; a player without a record counts as 0.
  return gift && (shown ? shown->Times : 0) < gift->m_DisConTar && !smallGiftContainMap();
}

bool ZqUtil::smallGiftContainMap() {
  const Ptr<SmallGiftSave>& bought = zq_UserInfo::UserData()->SmallGiftSave;
  return bought && std::ranges::count(bought->BuyedYard, MapSInfo::CurPlace()->m_iNO) > 0;
}

bool ZqUtil::IsPopTrialGift(const Ptr<zq_RewardsData>& trialGiftData) {
  constexpr int mostTimes = 2;
  const Ptr<TrialGiftSave>& trial = zq_UserInfo::UserData()->TrialGiftSave;
  if (!trialGiftData || !trial || trial->Times > mostTimes || ToolTime::TimeIsExpired(trial->LastestTime)) return false;
  const Ptr<zq_FishData> fish = TargetFishing::CurFishData();
  return fish && (fish->m_strID == "Fish_01_01_09" || fish->m_strID == "Fish_01_01_10");
}

bool ZqUtil::IsCurEquipTrail() {
  const Ptr<TrialGiftSave>& trial = zq_UserInfo::UserData()->TrialGiftSave;
  return !zq_UserInfo::BoolAorBTutTrial() && trial && ToolTime::TimeIsExpired(trial->LastestTime);
}

void ZqUtil::TutTrial() {
  AskSurely<proto::ReqTutTrial, ResTrialGift>({}, [](const ResTrialGift& res) {
    // A reply without the record leaves the present one as it is.
    if (res.TrialGift) zq_UserInfo::UserData()->TrialGiftSave = res.TrialGift;
  });
}

void ZqUtil::MapGiftCtrl(std::string_view mapGiftID, const Ptr<MapGifts>& mapGift) {
  for (const Ptr<zq_RewardsData>& row : zq_GameData::m_ListRewardsData) {
    // The loop goes on after a match, so an id with rows for several places is recorded under each
    // of them. SurpriseGiftCtrl stops at the first row.
    if (row->m_ID != mapGiftID || !Has(row->m_ID, "mapgift") || row->m_DisplayCon != kMapOpen) continue;
    zq_UserInfo::m_dicMapSpaGift.Set(std::to_string(row->m_DisConTar), mapGift);
    Refresh(&ViewInner_InGame::icon_MapGift);
  }
}

void ZqUtil::SurpriseGiftCtrl(std::string_view mapGiftID, const Ptr<MapGifts>& gift) {
  const Ptr<zq_RewardsData> row = First([&](const zq_RewardsData& one) {
    return one.m_ID == mapGiftID && Has(one.m_ID, "surprise") && one.m_DisplayCon == kMapOpen;
  });
  if (!row) return;
  zq_UserInfo::Dic_SurpriseSpaGift.Set(std::to_string(row->m_DisConTar), gift);
  Refresh(&ViewInner_InGame::icon_Surprise);
}

void ZqUtil::OddGiftQueueShowCtrl(bool isShow, std::string_view OddsTime) {
  constexpr int firstPlace = 1, offered = 0;
  const int place = MapSInfo::CurPlace()->m_iNO;
  if (!isShow || OddsTime.empty() || place == firstPlace) return;
  // A record that the place already has is used again: whatever its state was, it is offered anew
  // with the new end.
  MapGifts& gift = StateOf(zq_UserInfo::Dic_SurpriseSpaGift, std::to_string(place));
  gift.State = offered;
  gift.OutTime = OddsTime;
  if (!AutoRobotCtrl::Switch_ConFight) Refresh(&ViewInner_InGame::icon_Surprise);
}

// --- Free gifts

Ptr<zq_RewardsData> ZqUtil::FreeGift() {
  // A row that costs something, or is taken or closed, is passed over, and so is one whose
  // conditions do not hold. The order of the table decides between several open gifts.
  for (const Ptr<zq_RewardsData>& row : zq_GameData::m_ListRewardsData) {
    if (row->m_NowPrice != 0 || !IsBoolDisPlayGift(row->m_ID)) continue;
    if (row->m_DisplayCons.empty()) return nullptr;  // what follows is not offered
    if (IsOpen(*row)) return row;
  }
  return nullptr;
}

bool ZqUtil::IsBoolDisPlayGift(std::string_view giftID) {
  const std::optional<int> state = GetGiftState(giftID);
  // A gift without a record passes too, since an empty optional is equal to neither constant.
  return state != kClosed && state != kTaken;
}

std::optional<int> ZqUtil::GetGiftState(std::string_view giftID) {
  // The type needs its full name, because the function FreeGift hides it inside ZqUtil.
  const Ptr<::game::FreeGift> gift = zq_UserInfo::m_dicFreeSpaGift.value(giftID);
  return gift ? std::optional(gift->State) : std::nullopt;
}

int ZqUtil::GetReceiveLv(const Ptr<zq_RewardsData>& rewardsData) {
  const std::vector<int> levels = ReceiveLevels(*rewardsData);
  return levels.empty() ? 0 : levels.back();
}

bool ZqUtil::IsReceiveGift(const Ptr<zq_RewardsData>& rewardsData) {
  const std::vector<int> levels = ReceiveLevels(*rewardsData);
  // All the levels must be reached, so the largest decides: 5 and 9 ask for 9. The test for empty
  // comes first because the maximum of an empty range is undefined; without a level the answer is
  // no.
  return !levels.empty() && zq_UserInfo::UserData()->m_nLevel() >= std::ranges::max(levels);
}

void ZqUtil::Receive(const Ptr<zq_RewardsData>& m_GiftData, std::string_view giftName, ActionDefault actDef,
                     ActionDefault rewardAct, ActionDefault failed) {
  // The callback `failed` is copied and not moved, since both the reply and the error handler need
  // it.
  AskSurely<proto::ReqFreeSpecialGift, ResFreeGift>(
      {{"FreeGiftID", m_GiftData->m_ID}, {"GiftState", std::to_string(kTaken)}},
      [gift = m_GiftData, name = std::string(giftName), actDef = std::move(actDef), rewardAct = std::move(rewardAct),
       failed](const ResFreeGift& res) {
        // A reply can arrive and still give nothing: no Base, or a negative state, counts as a
        // failure.
        if (!res.Base || res.Base->State < 0) return failed();
        OnReceived(*res.Base, *gift, name, actDef, rewardAct);
      },
      [failed](int) { failed(); });
}

}  // namespace game
