/*
 * Builds the open sign-in calendars from the config and the server's record, and carries a tap on
 * a day through to its reward. CreateSignInfo fills OpenSigns; each day derives its state from the
 * date and the record, and today's day sets the shared flag behind AllowAddSign::CanSign. A tap
 * sends a request, and nothing is paid or marked before the reply. The reply updates the record
 * first, then the matching day in whatever calendars are open by that time.
 */
#include "events/calendar/SignLandManager.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "events/calendar/ViewTiny_SignSure.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EventRecords.h"
#include "payment/monthcards/MonthCard.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr int kRefused = 0, kNotEnoughJewels = -2;

// Null both for a calendar without rewards and for a day that has none.
Ptr<SignRewardsData> RewardOf(int signId, int day) {
  const auto* const rewards = zq_GameData::m_DicSignReward.get(signId);
  return rewards ? rewards->value(day) : nullptr;
}

// By dates, so that it moves on at midnight.
int Today(const SQLSignData& told) {
  const auto start = DateTime::Parse(told.StartTime);
  // The start date itself is day 1: begun on 3 May, the calendar is at day 3 on 5 May. If
  // StartTime can't be parsed, the day last told by the server is used.
  return start ? (ToolTime::SerTimeNewest.date() - start->date()).days() + 1 : told.Day;
}

Ptr<SignLandDays> Find(int signId, int day) {
  const Ptr<SignLandBase> calendar = SignLandManager::OpenSigns.value(signId);
  for (const Ptr<DayBase>& one : calendar ? calendar->days : std::vector<Ptr<DayBase>>()) {
    const Ptr<SignLandDays> found = one.As<SignLandDays>();
    if (found && found->Day() == day) return found;
  }
  return nullptr;
}

void OfferJewels() {
  ZqUtil::Zarn_JewelMark(false, [] { ZqUtil::RewardEvtEnterName = "Supplement_Sign_NotEnughJewel"; });
}

}  // namespace

// --- The calendars

void SignLandManager::CreateSignInfo() {
  NewDate::Follow(&CreateSignInfo);
  OpenSigns.clear();
  // Must come before the loop: building a calendar runs State for today's day, which may raise the
  // flag, and a reset afterwards would wipe that out.
  AllowAddSign::CanSign(false);  // until one of them has a day for today
  for (const Ptr<SignConfigTable>& row : zq_GameData::m_ListSignConfig) {
    const Ptr<SQLSignData> told = zq_UserInfo::DicSQLSignData.value(row->Id);
    if (!told || row->signType != SignNewType::AllowAddSign) continue;
    // With OpenDays 30 and DelayDays 5, a calendar stays open through day 35 and is left out from
    // day 36.
    if (Today(*told) <= row->OpenDays + row->DelayDays) OpenSigns.Set(row->Id, Ptr<AllowAddSign>::New(row->Id));
  }
}

void SignLandManager::BuyMonthCard(int id) {
  if (const Ptr<MonthCard> cards = OpenMonthCard.As<MonthCard>()) cards->RefreshMonthCardDate(id);
}

AllowAddSign::AllowAddSign(int SignID) {
  signId = SignID;
  AllowAddSign::AnalyticSignDaysData();
}

void AllowAddSign::AnalyticSignDaysData() {
  const Ptr<SignConfigTable> row = zq_GameData::m_DicSignConfig.at(signId);
  signType = row->signType;
  DaysNum = row->OpenDays;
  const Ptr<SQLSignData> told = zq_UserInfo::DicSQLSignData.at(signId);
  for (const auto& [number, day] : told->SignDayDatas) {
    // Days without a reward are left out, so every day built here has a dayReward that can be read
    // without a null check.
    if (day && RewardOf(signId, day->Day)) days.push_back(Ptr<SignLandDays>::New(*day, signId, Today(*told)));
  }
}

void AllowAddSign::CanSign(bool value) {
  // Set before the callbacks run, so a listener that asks CanSign() gets the new value.
  canSign = value;
  SignEvent(value);
  act();
}

// --- A day

SignLandDays::SignLandDays(const SignDayData& signDay, int signId, int nowDay)
    : dayReward(RewardOf(signId, signDay.Day)), _day(signDay.Day), _signId(signId) {
  SetState(nowDay, signDay.State);
}

void SignLandDays::SetState(int nowDay, int state) {
  using enum SignLandState;
  // Has to be set before State is called, which reads it to decide whether the shared flag
  // changes.
  isCurDay = _day == nowDay;
  const bool isSigned = state == SignDayData::kSigned || state == SignDayData::kMadeUp;
  // On day 5, an unsigned day 3 becomes UnSigned, day 5 Sign and day 7 NotSign; a day already
  // signed or made up is Signed whatever the date.
  State(isSigned ? Signed : _day < nowDay ? UnSigned : isCurDay ? SignLandState::Sign : NotSign);
}

void SignLandDays::State(SignLandState state) {
  _state = state;
  // Other days leave the flag alone; otherwise making up a missed day would clear it while today's
  // still waits.
  if (isCurDay) AllowAddSign::CanSign(state == SignLandState::Sign);
}

void SignLandDays::BtnSign(ActionGeneric<const SignLandDays&> act) {
  // Stored before the switch, because the copies of the day made for the popup and the request
  // carry it along to Mark.
  _act = std::move(act);
  switch (_state) {
    case SignLandState::UnSigned:
      return SignEventUnSigned();
    case SignLandState::Signed:
      return SignEventSigned();
    case SignLandState::Sign:
      return SignEventSign();
    case SignLandState::NotSign:
      return SignEventNotSign();
  }
}

void SignLandDays::SignEventSign() { Sign(SignDayData::kSigned); }

void SignLandDays::SignEventUnSigned() {
  if (zq_UserInfo::UserData()->m_nCash() < dayReward->Cost) return OfferJewels();
  // Captures a copy, so the answer doesn't depend on this day still existing when the player
  // confirms. Sign copies the day again for its reply.
  SingleView<ViewTiny_SignSure>::Instance()->Init(*this, [missed = *this] { missed.Sign(SignDayData::kMadeUp); });
}

void SignLandDays::Sign(int type) const {
  AskSurely<proto::ReqThrityDaySign, ResSignLand>(
      {{"SignId", std::to_string(_signId)}, {"Day", std::to_string(_day)}, {"Type", std::to_string(type)}},
      [asked = *this](const ResSignLand& reply) { asked.Answered(reply); });
}

// Meanwhile another day may have begun, and the calendar been built anew.
void SignLandDays::Answered(const ResSignLand& reply) const {
  if (reply.State == kNotEnoughJewels) return OfferJewels();
  // A refusal that brings the day's data still marks the day as signed, but adds no items and
  // leaves the jewels alone.
  if (reply.State == kRefused) return reply.DayData ? Mark(reply) : CommUIRem::ShowCommonMark("Sign_Tip_01");
  if (reply.State != SignDayData::kSigned && reply.State != SignDayData::kMadeUp) return;
  GoUtilS::RewardEvt("XinShouQianDao", reply.State == SignDayData::kSigned ? "30-QianDao" : "20-BuQian", "");
  // The balance is replaced by the figure in the reply, so the cost of a made-up day is not
  // subtracted here.
  zq_UserInfo::UserData()->m_nCash(reply.Jewel);
  for (const Ptr<Equip>& item : reply.Equip) {
    zq_UserInfo::Instance().AddItem_Enhance(item, false, std::to_string(_signId), std::to_string(_day));
  }
  CommUIRem::ShowReward(reply.Equip);
  Mark(reply);
}

void SignLandDays::Mark(const ResSignLand& reply) const {
  const Ptr<SQLSignData> told = zq_UserInfo::DicSQLSignData.value(_signId);
  // The record is updated even if the calendar has gone, so that one built later from it agrees
  // with the server.
  if (told && reply.DayData) told->SignDayDatas.Set(_day, reply.DayData);
  // This object is only the copy taken for the request; the day on show has to be looked up, and
  // it is that one the callback receives.
  const Ptr<SignLandDays> signedDay = Find(_signId, _day);
  if (!signedDay) return;  // it has ended
  signedDay->State(SignLandState::Signed);
  _act(*signedDay);
}

}  // namespace game
