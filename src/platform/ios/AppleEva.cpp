#include "platform/ios/AppleEva.h"

#include "boot/PreStart.h"
#include "core/JSONObject.h"
#include "core/ToolTime.h"
#include "engine/device.h"
#include "engine/fields.h"
#include "platform/ios/AppleReqPfuS.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/popup/ViewQueue.h"

namespace game {

Ref<AppleEva> AppleEva::Instance;
REGISTER(AppleEva, Component)

namespace {

enum EvaluateState { NotEva, HaveEva, No };
enum Answer { Now, Later };

// The server has no place for these.
constexpr const char *kState = "EvaluateState", *kDate = "LastGuideEvaluateDate";

}  // namespace

void AppleEva::InitEvaluate() {
  SaveData_User& player = *zq_UserInfo::UserData();
  player.m_iEvaluateState = Preferences::Int(kState);
  player.m_strLastGuideEvaluateDate(Preferences::Text(kDate));
  SingleIOSPluginS::InitIosEvaluta(PreStart::Instance->m_goEvt()->name(), "EvaluateCallBack");
}

void AppleEva::ReqShow() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const TimeSpan since = ToolTime::SerTimeNewest - ToolTime::StringToDate(player.m_strLastGuideEvaluateDate());
  if (player.m_iEvaluateState != NotEva || since.totalDays() < 1) return;
  if (zq_UserInfo::m_bShowCdkAndPingLun) return Offer();
  AppleReqPfuS::Instance()->ReqShow(ReqPfuType::Evaluate);
}

void AppleEva::Offer() {
  ViewQueue::Begin_Add(QueueType::GoodPing, [] {
    ViewQueue::EndsWith({});  // a store's window may never tell its end
    SingleIOSPluginS::EvaluateNew();
  });
}

void AppleEva::EvaluateCallBack(std::string text) {
  SaveData_User& player = *zq_UserInfo::UserData();
  const int answer = JSONObject(text)["evaluate"].i();
  player.m_iEvaluateState = answer == Now ? HaveEva : answer == Later ? NotEva : No;
  if (answer == Later) player.m_strLastGuideEvaluateDate(ToolTime::SerTimeNewest.Text("yyyy/MM/dd"));
  Preferences::Set(kState, player.m_iEvaluateState);
  Preferences::Set(kDate, player.m_strLastGuideEvaluateDate());
}

}  // namespace game
