// Replies of sign-ins, timed events and the season pass.
// Members of type JsonText are records that their own feature defines.
#pragma once

#include "aquarium/sim/AquaSave.h"
#include "events/calendar/SignSave.h"
#include "events/framework/SqlDataActivity.h"
#include "net/transport/records/ProgressRecords.h"

namespace game {

// Carries what sign-ins, recharge events and the season pass report back, as plain records that
// depend on one another only where one contains another. Most of the rewards come as lists of
// Equip, while progress comes as counters or lists of ints. Some maps are optional, which keeps a
// map that was never set apart from an empty one.
struct ResSignLand {
  int State = 0;
  Ptr<SignDayData> DayData;
  std::vector<Ptr<::game::Equip>> Equip;
  int Jewel = 0;
  FIELDS(ResSignLand, State, DayData, Equip, Jewel)
};

struct ResPSignData {
  int State = 0;
  std::string Date;
  int Num = 0;
  Ptr<::game::Equip> Equip;
  // Two keys lead to a fish: with {"a": {"b": fish}} it is "a", then "b". The optional has to be
  // tested first, and the Ptr at the end may still be null.
  std::optional<Map<std::string, Map<std::string, Ptr<PsionicFishInfo>>>> AllPAqua;
  FIELDS(ResPSignData, State, Date, Num, Equip, AllPAqua)
};

struct ResRevSign {
  int State = 0;
  std::vector<Ptr<Equip>> GiveEquips, TotalEquips;
  FIELDS(ResRevSign, State, GiveEquips, TotalEquips)
};

struct ResRevSignDay {
  int Day = 0, Stare = 0;
  FIELDS(ResRevSignDay, Day, Stare)
};

struct ResActivity {
  // Each map has its own optional, so one can be set without the other. The values stay undecoded
  // text under their int keys.
  std::optional<Map<int, JsonText>> Activtys, ActivityInfos;
  FIELDS(ResActivity, Activtys, ActivityInfos)
};

struct ResActRechargeInfo {
  int CurRechangeCnt = 0;
  std::vector<SqlDataActivity> Datas;
  FIELDS(ResActRechargeInfo, CurRechangeCnt, Datas)
};

struct ResActGetReward {
  int State = 0;
  std::vector<Ptr<Equip>> GiveEquips, TotalEquips;
  // The same record that reports the recharge count by itself, so taking a reward can refresh
  // CurRechangeCnt and Datas too. Null means there is nothing to refresh from.
  Ptr<ResActRechargeInfo> ResInfo;
  FIELDS(ResActGetReward, State, GiveEquips, TotalEquips, ResInfo)
};

struct ResAccRcgRwd {
  int State = 0;
  std::vector<Ptr<Equip>> GiveEquips;
  std::vector<int> States;
  FIELDS(ResAccRcgRwd, State, GiveEquips, States)
};

struct ResContinueGetReward {
  int State = 0;
  std::vector<Ptr<Equip>> GiveEquips, TotalEquips;
  // A list of lists, unlike the flat States of ResAccRcgRwd: States[1][0] is the first number of
  // the second inner list. The inner lists may differ in length, so both sizes need checking.
  std::vector<std::vector<int>> States;
  int CurDay = 0;
  FIELDS(ResContinueGetReward, State, GiveEquips, TotalEquips, States, CurDay)
};

struct ResContinueReCharge {
  int CurRechCnt = 0;
  std::vector<std::vector<int>> States;
  FIELDS(ResContinueReCharge, CurRechCnt, States)
};

struct ResExpendState {
  int CostJewel = 0;
  std::vector<int> RewardList;
  FIELDS(ResExpendState, CostJewel, RewardList)
};

// When the world boss appears.
struct WBTimeInfo {
  std::string StartTime, EndTime, NotifyT1;
  FIELDS(WBTimeInfo, StartTime, EndTime, NotifyT1)
};
struct InitGameWBInfo {
  std::vector<WBTimeInfo> TimesInfo;
  FIELDS(InitGameWBInfo, TimesInfo)
};
struct SLargeAct {
  int ActID = 0;  // LimitActivity::ActivityType
  // Held by value, so it is there whatever ActID says; with nothing read into it, TimesInfo is
  // simply empty.
  InitGameWBInfo ActInfo;
  FIELDS(SLargeAct, ActID, ActInfo)
};
struct ResLargeAct {
  std::vector<Ptr<SLargeAct>> LargeActInfo;
  FIELDS(ResLargeAct, LargeActInfo)
};

struct ResSTAddExp {
  int State = 0, Lv = 0, Exp = 0;
  std::string Data;
  FIELDS(ResSTAddExp, State, Lv, Exp, Data)
};

struct ResSTChangeStyle {
  int State = 0, Style = 0, Lv = 0, Exp = 0;
  FIELDS(ResSTChangeStyle, State, Style, Lv, Exp)
};

struct ResSTReward {
  int State = 0, Reward = 0;
  std::vector<Ptr<Equip>> AllEquips, GiveEquips;
  FIELDS(ResSTReward, State, Reward, AllEquips, GiveEquips)
};

}  // namespace game
