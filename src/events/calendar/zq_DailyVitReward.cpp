/*
 * Keeps track of two daily energy gifts and fetches them from the server. The server's hour picks
 * the window, and the two flags tell which gift is gone; together they decide the event's state,
 * the look of the button and whether a request is sent. Replies pass through TakeFlags, which also
 * refreshes the event's state. While a gift is being asked for, isAsking holds back a second
 * request.
 */
#include "events/calendar/zq_DailyVitReward.h"

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "hub/topbar/flyingRewards.h"
#include "net/session/AskQuietly.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/QuestRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/toast/CommUIRem.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

using Gifts = zq_DailyVitReward;

const EventRecords<EnergyData> records{CallBoardCSProtocal::DailyEnergy};

bool isAsking = false;  // for a gift

int Hour() { return ToolTime::SerTimeNewest.hour(); }
// The lead moves just the start: with 1 hour before, noon runs from 11:00 until 14:00, the end
// hour itself being outside.
bool IsNoon(int hoursBefore = 0) {
  return Hour() >= Gifts::_MorReStartTime - hoursBefore && Hour() < Gifts::_MorReEndtTime;
}
bool IsEvening(int hoursBefore = 0) {
  return Hour() >= Gifts::_EveReStartTime - hoursBefore && Hour() < Gifts::_EveReEndtTime;
}

Ptr<ActivityDataBaseData> Event() { return ActivityDataManager::Of(CallBoardCSProtocal::DailyEnergy); }

// The hours come and go by themselves.
void Follow() {
  const Ptr<ActivityDataBaseData> event = Event();
  const std::vector<int> states{Gifts::CanReceiveEnergy(0) ? 1 : 0};
  // The states are set when they differ, so the repeated call does nothing while the hour and
  // flags give the same answer.
  if (event && event->States() != states) event->States(states);
}

void TakeFlags(const ResDailyVitReward& reply) {
  Gifts::isRewardMor = reply.IsRewardMor == 1;
  Gifts::isRewardEve = reply.IsRewardEve == 1;
  Follow();
}

Ptr<Equip> Energy(int count) {
  const auto energy = Ptr<Equip>::New();
  energy->ID = zq_CommonValue::ENERGY_ID;
  energy->Count = count;
  return energy;
}

void Add(int count, bool isReplace) {
  zq_UserInfo::Instance().AddItem_Enhance(Energy(count), isReplace, "DailyReward", "Energy");
}

void OnState(const ResDailyVitReward& reply) {
  Add(reply.NowEnergy, true);
  // The clock is set before TakeFlags, because that judges by the hour whether a gift is due.
  ToolTime::SetSerTime(reply.TimeCur);
  SaveData_User& player = *zq_UserInfo::UserData();
  player.m_strEnergyTime(reply.EnergyTime);
  player.m_BoxLimit = reply.BoxLimit;
  player.m_BoxLimitHide = reply.BoxLimitHide;
  TakeFlags(reply);
}

void Taken(const ResDailyVitReward& reply, bool isNoon, const Ref<Node>& btn) {
  isAsking = false;
  TakeFlags(reply);
  // Taken before the player's energy is changed: with 60 held and 80 in the reply, 20 is the gift.
  // Once the total was replaced, the difference would be lost.
  const int more = reply.NowEnergy - zq_UserInfo::UserData()->m_nEnergy();
  const bool isGiven = more > 0 && (isNoon ? Gifts::isRewardMor : Gifts::isRewardEve);
  // The evening sets the total to the server's number even if nothing was gained; noon adds the
  // difference, and just when there is one.
  if (!isNoon) {
    Add(reply.NowEnergy, true);
  } else if (more > 0) {
    if (isGiven) CommUIRem::ShowReward(Energy(more));
    Add(more, false);
  }
  if (!isGiven) return CommUIRem::ShowCommonMark("_DailyVitNotTime");  // by the server's clock, or from another device
  constexpr int drops = 6;
  if (btn) ZqUtil::PlayCurrencyAnim(btn, drops, zq_CommonValue::ENERGY_ID);
  GoUtilS::RewardEvt("Xianshitili", "20-Reward", "");
  if (!isNoon) CommUIRem::ShowCommonMark("_DailyVitSuc");
}

template <class Request>
void Take(const Ref<Node>& btn, bool isNoon) {
  // Cleared by the reply and by the failure handler alike; left set, it would block further gifts.
  isAsking = true;
  AskSurely<Request, ResDailyVitReward>(
      {}, [btn, isNoon](const ResDailyVitReward& reply) { Taken(reply, isNoon, btn); }, [](int) { isAsking = false; });
}

}  // namespace

void EnergyData::GetItems() {
  constexpr float period = 5;
  constexpr const char* name = "energy gift";
  PreStart& game = *PreStart::Instance;
  // The name guards against a second timer when the items are asked for again.
  if (!game.HasCall(name)) game.Every(period, &Follow, name, 0);
}

void Gifts::RefreshDailyVitReward() {
  NewDate::Follow(&RefreshDailyVitReward);
  AskQuietly<proto::ReqDailyEnergyGetBool, ResDailyVitReward>(&OnState);
}

bool Gifts::CanReceiveEnergy(int hoursBefore) {
  if (!Event()) return false;
  // Inside the noon window its own flag decides alone; a taken noon gift doesn't fall through to
  // the evening.
  if (IsNoon(hoursBefore)) return !isRewardMor;
  return IsEvening(hoursBefore) && !isRewardEve;
}

// The first field names the gift to show, the second whether it can be taken. At 13:00 with noon
// taken it shows the evening, and at 22:00 with the evening taken it shows noon. Between the
// windows 15:00 gives the evening, while 23:00 and 9:00 give noon.
std::optional<Gifts::Look> Gifts::LookNow() {
  if (!Event()) return {};
  if (IsNoon()) return Look{isRewardMor, !isRewardMor && !isAsking};
  if (IsEvening()) return Look{!isRewardEve, !isRewardEve && !isAsking};
  return Look{Hour() >= _MorReEndtTime && Hour() < _EveReStartTime, false};
}

void Gifts::GiveVitToPlayer(const Ref<Node>& btn) {
  const bool isNoon = IsNoon();
  // A repeated press while a request is under way is dropped without a message.
  if (isAsking) return;
  if (!isNoon && !IsEvening()) return CommUIRem::ShowCommonMark("FreeEnegyFailed");
  if (isNoon ? isRewardMor : isRewardEve) return CommUIRem::ShowCommonMark("_DailyVitNotTime");
  isNoon ? Take<proto::ReqDailyEnergyRewardMor>(btn, true) : Take<proto::ReqDailyEnergyRewardEve>(btn, false);
}

}  // namespace game
