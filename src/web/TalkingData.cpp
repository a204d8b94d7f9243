/*
 * Turns session, account, level, purchase and mission events into an operation name with text
 * arguments and hands them to AnalyticsSdk::host. The events all ask TalkingDataCtrl first, so a
 * beta build sends none of them. The engine's start, pause and quit callbacks open and close the
 * session, while game code calls the static methods directly. SetAccount has to run before
 * SetLevel, which needs the stored account.
 */
#include "web/TalkingData.h"

#include "boot/BetaModes.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/text.h"
#include "net/session/AccountX.h"
#include "platform/SinglPay.h"

namespace game {

ActionGeneric<AnalyticsSdk::Call> AnalyticsSdk::host;

Ref<TalkingData> TalkingData::Instance;
REGISTER(TalkingData, Component)

namespace {

// Makes no check of its own, so a new caller has to ask TalkingDataCtrl first.
void Tell(std::string operation, std::vector<std::string> arguments = {}) {
  AnalyticsSdk::host({std::move(operation), std::move(arguments)});
}

void LogTopic(std::string_view text) {
  if (zq_DebugSwitch::GameLog) Debugger::Log(text);
}

// The step names both the log line and the operation: "Begin" is sent as "missionBegin". The id
// serves only the log, which is why callers put it into the arguments as well.
void Mission(const char* step, const std::string& id, std::vector<std::string> arguments) {
  if (!TalkingData::TalkingDataCtrl()) return;
  Debugger::Log(std::string("TalkingData-On") + step + "-missionId:" + id);
  Tell(std::string("mission") + step, std::move(arguments));
}

}  // namespace

bool TalkingData::TalkingDataCtrl() { return !BetaModes::IsBeta; }

void TalkingData::OnStart() {
  if (!TalkingDataCtrl()) return;
  LogTopic("TalkingDataCtrl OnStart");
  const std::string channel = EnumName(SinglPay::OnlinePayType);
  Debugger::Log("Talkingdata channel: " + channel);
  // OnStart is static and can run without a component; the app id then goes out as empty text.
  Tell("start", {Instance ? Instance->AppId : "", channel});
}

void TalkingData::OnEnd() {
  if (!TalkingDataCtrl()) return;
  Debugger::Log("OnEnd");
  Tell("end");
}

void TalkingData::SetAccount() {
  if (!TalkingDataCtrl()) return;
  // Set only past the check above, so m_Account stays empty in a beta build.
  m_Account = std::to_string(AccountX::UID());
  Tell("account", {*m_Account});
}

void TalkingData::SetLevel(int level) {
  if (!TalkingDataCtrl()) return;
  Debugger::Log("TalkingData-SetLevel-level:" + std::to_string(level));
  // A level reported before SetAccount is logged but not sent, and it is not kept for later.
  if (m_Account) Tell("level", {*m_Account, std::to_string(level)});
}

void TalkingData::OnChargeReq(const std::string& orderId, const std::string& iapId, double currencyAmount,
                              const std::string& currencyType, double virtualCurrencyAmount,
                              const std::string& paymentType) {
  if (!TalkingDataCtrl()) return;
  Debugger::Log(
      Text::Format("TalkingData-OnChargeRequest-orderId:{0},iapId:{1},currencyAmount:{2},currencyType:{3},"
                   "virtualCurrencyAmount:{4},paymentType:{5}",
                   {orderId, iapId, currencyAmount, currencyType, virtualCurrencyAmount, paymentType}));
  // The host takes only text, so the amounts pass through the same "{0}" formatting as in the log.
  Tell("chargeRequest", {orderId, iapId, Text::Format("{0}", {currencyAmount}), currencyType,
                         Text::Format("{0}", {virtualCurrencyAmount}), paymentType});
}

void TalkingData::OnChargeSuc(const std::string& orderId) {
  if (!TalkingDataCtrl()) return;
  Debugger::Log("TalkingData-OnChargeSuccess-orderId:" + orderId);
  Tell("chargeSuccess", {orderId});
}

void TalkingData::OnReward(double virtualCurrencyAmount, const std::string& reason) {
  if (TalkingDataCtrl()) Tell("reward", {Text::Format("{0}", {virtualCurrencyAmount}), reason});
}

void TalkingData::OnBeginNew(const std::string& missionId) { Mission("Begin", missionId, {missionId}); }
void TalkingData::OnComp(const std::string& missionId) { Mission("Completed", missionId, {missionId}); }
// The cause goes to the host as second argument; the log line shows only the id.
void TalkingData::OnFailedNew(const std::string& missionId, const std::string& cause) {
  Mission("Failed", missionId, {missionId, cause});
}

void TalkingData::OnStarted() {
  LogTopic("talkingdata ---- Start ----");
  OnStart();
}

void TalkingData::OnPaused(bool paused) {
  LogTopic(paused ? "Pause" : "Resume");
  // A pause ends the session and a resume begins a new one, so the host gets "start" with app id
  // and channel again after each resume.
  paused ? OnEnd() : OnStart();
}

void TalkingData::OnQuit() {
  LogTopic("talkingdata ---- Quit ----");
  OnEnd();
}

}  // namespace game
