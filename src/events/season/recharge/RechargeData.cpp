/*
 * Keeps the player's progress in the events for purchases and spent jewels in step with the
 * server. Each variant sends its own request, and the answers end in Tell, which stores the count
 * and the states of the tiers. A reward that is taken is granted first, then shown, and after that
 * the new states are told or asked for. The pages read all this through Tiers and StateOf and
 * redraw on DataChange.
 */
#include "events/season/recharge/RechargeData.h"

#include <algorithm>
#include <initializer_list>

#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/season/recharge/RewardActData.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/AskQuietly.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EventRecords.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/popup/MayOpen.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

using enum CallBoardCSProtocal;

const EventRecords<CumulativeRechargeData> total{AccReCharge};
const EventRecords<CumulativeRechargeSPData> festival{AccReChargeSP};
const EventRecords<SingleReChargeData> single{SigReCharge};
const EventRecords<ContinueReChargeData> days{ContinueReChaege};
const EventRecords<CumulativeUserJewelData> spent{JewelExpend};

void AskAgain(std::initializer_list<CallBoardCSProtocal> codes) {
  for (const CallBoardCSProtocal code : codes) {
    // A code for which no event is found is passed over, so callers can name all they care about.
    if (const auto event = ActivityDataManager::Of<RechargeData>(code)) event->Ask();
  }
}

void OnList(KeyValuesUpdate message) {
  if (message.Key == KeyType::ActivityInfo) {
    AskAgain({AccReCharge, AccReChargeSP, SigReCharge, ContinueReChaege, JewelExpend});
  }
}

void Grant(const std::vector<Ptr<Equip>>& totals, std::string_view why) {
  for (const Ptr<Equip>& item : totals) zq_UserInfo::Instance().AddItem_Enhance(item, true, why, "");
}

using Won = std::vector<Ptr<Equip>>;

void FlyToTheBar(const Won& won) { CommUIRem::ShowReward(won); }
void ShowInPopup(const Won& won) {
  constexpr int takeIt = 2;
  ViewTiny_MainQuestReward::Instance()->Show(won, takeIt, false, true, true);
}
void ShowAsPresent(const Won& won) {
  constexpr int forPurchases = 5;
  ViewTiny_MainQuestReward::Instance()->Show(won, forPurchases, false, true, true);
}
void SayIt(const Won&) { CommUIRem::ShowCommonMark("_GetRewardSuccess"); }

// Neither during the start and what the first arrival brings, nor while he has a fish on.
bool IsPlayerFree() {
  if (ViewQueue::IsQueue() || Tut_Switch::IsTutMode()) return false;
  // In the main scene the house menu must exist already; in the game scene MayOpenByItself
  // decides, and any other scene counts as not free.
  if (UISceneManager::IsInMain()) return static_cast<bool>(UI_HouseMenu::Instance);
  return UISceneManager::IsInGame() && ZqUtil::MayOpenByItself();
}

}  // namespace

// --- What they share

// The list that has just come is about to be told.
void RechargeData::GetItems() {
  static bool isFollowing = false;
  // The exchange gives back the old value: the first call gets false and goes on, each later one
  // gets true and leaves. Otherwise every further call would add the listeners again and multiply
  // the requests.
  if (std::exchange(isFollowing, true)) return;
  MessageCenter::AddMsgListener(MsgType::GetData, &OnList);
  // Only this event counts by the day, so a new date changes its state without a purchase.
  NewDate::Begins() += [] { AskAgain({ContinueReChaege}); };
}

void RechargeData::AfterPurchase() { AskAgain({AccReCharge, AccReChargeSP, SigReCharge, ContinueReChaege}); }
void RechargeData::AfterSpending() { AskAgain({JewelExpend}); }

std::vector<Ptr<RewardActData>> RechargeData::Tiers() const {
  return ActivityDataManager::GetActivityRewards(data->status);
}

SqlDataActivity RechargeData::StateOf(const RewardActData& tier) const {
  const auto& states = States_v2();
  // Found by threshold, not by ID, so tiers of one event need different thresholds to have states
  // of their own.
  const auto found = std::ranges::find(states, tier.Recharge(), &SqlDataActivity::Actlevel);
  SqlDataActivity state = found == states.end() ? SqlDataActivity{tier.ID, tier.Recharge(), Unreached, 0} : *found;
  // After the end a tier that was Reached or has no entry becomes Over, while Taken stays Taken.
  if (IsOver() && state.Status != Taken) state.Status = Over;
  return state;
}

// The moment of the end itself counts as over, so Left gives 0 from then on.
bool RechargeData::IsOver() const { return data->overtime <= ToolTime::SerTimeNewest; }

TimeSpan RechargeData::Left() const { return IsOver() ? TimeSpan() : data->overtime - ToolTime::SerTimeNewest; }

void RechargeData::Tell(int count, std::vector<SqlDataActivity> tiers) {
  if (tiers.empty()) return DataChange();  // it has just ended there, and what was taken stays so
  m_count = count;
  States_v2(std::move(tiers));
}

void RechargeData::Tell(const ResActRechargeInfo& info) { Tell(info.CurRechangeCnt, info.Datas); }

template <class Request>
void RechargeData::AskTiers() {
  // A weak pointer, so that a pending question doesn't keep an event alive that a newer one has
  // replaced; its answer is then dropped.
  AskQuietly<Request, ResActRechargeInfo>([self = weak_from_this()](const ResActRechargeInfo& info) {
    if (const auto event = self.lock()) event->Tell(info);
  });
}

template <class Request, class Tier>
void RechargeData::TakeTier(std::string_view argument, const Tier& tier, std::string_view why, ShowWon show,
                            std::string_view step) {
  // Held strongly, unlike in AskTiers: the reward must be granted even if nobody else holds the
  // event by the time of the reply. The views why and step are held as long, so callers must pass
  // text that lasts, as the literals here do.
  const auto self = shared_from_this();
  AskSurely<Request, ResActGetReward>(
      Arguments{{std::string(argument), tier}},
      [self, why, show, step](const ResActGetReward& reply) {
        const bool isTaken = reply.State == 1;
        if (isTaken) {
          GoUtilS::RewardEvt(self->ReportName(), step, "");
          Grant(reply.TotalEquips, why);
          show(reply.GiveEquips);
        } else {
          CommUIRem::ShowCommonMark("_IsGetRewarded");
        }
        // Must come before the next line: SingleReChargeData empties m_told in it, and while that
        // is set an answer to Ask is merely stored and not told.
        self->Ended(isTaken);
        reply.ResInfo ? self->Tell(*reply.ResInfo) : self->Ask();
      },
      [self](int) {
        self->Ended(false);
        self->Ask();  // he may have it
      });
}

// --- The variants

void CumulativeRechargeData::Ask() { AskTiers<proto::ReqAccReChargeInfo>(); }
void CumulativeRechargeData::Take(const RewardActData& tier) {
  TakeTier<proto::ReqAccReChargeReward>("ActID", tier.ID, "AccmltRecharge_New", &FlyToTheBar);
}

void CumulativeRechargeSPData::Ask() { AskTiers<proto::ReqAccReChargeInfoSP>(); }
void CumulativeRechargeSPData::Take(const RewardActData& tier) {
  TakeTier<proto::ReqAccReChargeRewardSP>("ActID", tier.ID, "AccmltRecharge_New", &FlyToTheBar);
}

void SingleReChargeData::Ask() {
  AskQuietly<proto::ReqSigRechargeInfo, ResActRechargeInfo>([self = weak_from_this()](const ResActRechargeInfo& info) {
    const auto event = std::static_pointer_cast<SingleReChargeData>(self.lock());
    if (!event) return;
    // A reward is on its way already. The answer is kept for Ended, so a second request doesn't
    // start beside the first.
    if (event->m_told) return void(*event->m_told = info);
    const auto waiting = std::ranges::find(info.Datas, +Reached, &SqlDataActivity::Status);
    // Without a waiting tier, after a failure or while the player is busy, the states are told at
    // once and the reward waits in its row. Otherwise telling is put off until the request has
    // ended.
    if (waiting == info.Datas.end() || !event->m_comesByItself || !IsPlayerFree()) return event->Tell(info);
    event->m_told = Ptr<ResActRechargeInfo>::New(info);
    event->Take(waiting->Actid, &ShowAsPresent);
  });
}
void SingleReChargeData::Take(const RewardActData& tier) { Take(tier.ID, &ShowInPopup); }
void SingleReChargeData::Take(int id, ShowWon show) {
  TakeTier<proto::ReqSigReward>("ActID", std::to_string(id), "SigReCharge", show);
}
void SingleReChargeData::Ended(bool isTaken) {
  const auto told = std::exchange(m_told, nullptr);
  if (isTaken || !told) return;
  // Without this the Ask after a failed request would find the same tier Reached and take it
  // again, over and over. A failed tap of the player's has no m_told and leaves the flag alone.
  m_comesByItself = false;
  Tell(*told);
}

void CumulativeUserJewelData::Ask() {
  AskQuietly<proto::ReqJewelExpend, ResExpendState>([self = weak_from_this()](const ResExpendState& spent) {
    const auto event = std::static_pointer_cast<CumulativeUserJewelData>(self.lock());
    if (!event) return;
    std::vector<SqlDataActivity> states;
    const auto tiers = event->Tiers();
    // The server sends bare states in the order of the tiers. With five tiers and three states the
    // last two get no entry, and StateOf calls them Unreached. If either list is empty, Tell
    // leaves the old states as they are.
    for (std::size_t i = 0; i < std::min(tiers.size(), spent.RewardList.size()); ++i) {
      states.push_back({tiers[i]->ID, tiers[i]->Recharge(), spent.RewardList[i], 0});
    }
    event->Tell(spent.CostJewel, std::move(states));
  });
}
void CumulativeUserJewelData::Take(const RewardActData& tier) {
  // This request names the tier by its threshold, where the others send its ID.
  TakeTier<proto::ReqJewelExpendReward>("CostJewel", std::to_string(tier.Recharge()), "JewelExpend", &SayIt,
                                        "20-Reward");
}

void ContinueReChargeData::TellDays(int today, const std::vector<std::vector<int>>& days) {
  std::vector<SqlDataActivity> states;
  const auto tiers = Tiers();
  for (std::size_t i = 0; i < std::min(tiers.size(), days.size()); ++i) {
    // The first number of a day is its state, and a day without numbers is Open: {{2}, {1}, {}}
    // becomes Taken, Reached, Open.
    states.push_back({tiers[i]->ID, tiers[i]->Recharge(), days[i].empty() ? +Open : days[i][0], 0});
  }
  Tell(today, std::move(states));
}
void ContinueReChargeData::Ask() {
  AskQuietly<proto::ReqContinueReChargeInfo, ResContinueReCharge>(
      [self = weak_from_this()](const ResContinueReCharge& reply) {
        const auto event = std::static_pointer_cast<ContinueReChargeData>(self.lock());
        if (event) event->TellDays(reply.CurRechCnt, reply.States);
      });
}
void ContinueReChargeData::Take(const RewardActData& tier) {
  const auto self = std::static_pointer_cast<ContinueReChargeData>(shared_from_this());
  // The date at the time of the request. If it is sent at 23:59 and answered at 00:01, the reward
  // is still granted, but the states in the reply are left aside and asked for anew.
  const DateTime today = ToolTime::SerTimeNewest.date();
  AskSurely<proto::ReqContinueReChargeReward, ResContinueGetReward>(
      Arguments{{"ActID", tier.ID}},
      [self, today](const ResContinueGetReward& reply) {
        if (reply.State == 1) {
          GoUtilS::Evt("30Lianchong");
          Grant(reply.TotalEquips, "ads");
          ShowInPopup(reply.GiveEquips);
        } else {
          CommUIRem::ShowCommonMark("_IsGetRewarded");
        }
        if (ToolTime::SerTimeNewest.date() != today) return self->Ask();  // it tells of the day before
        self->TellDays(reply.CurDay, reply.States);
      },
      [self](int) { self->Ask(); });
}

}  // namespace game
