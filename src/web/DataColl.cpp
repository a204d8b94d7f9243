/*
 * Builds analytics records and hands them to GoUtilS in two ways. Changes of currency, experience
 * and energy and round results go through Report, which adds each to a batch for its code and
 * sends the whole batch, so a failed send is made good by the next report of that code. The other
 * reports go through Send, which only logs the outcome, or through a gift queue that sends one
 * record at a time. Unconfirmed rounds also outlive the run: OnQuit writes them to a file, and
 * OnCreated reads them back.
 */
#include "web/DataColl.h"

#include <cmath>

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/util/WithoutSecrets.h"
#include "core/util/dates.h"
#include "engine/device.h"
#include "engine/json.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/time.h"
#include "net/session/RegistOl.h"
#include "net/transport/records/AccountRecords.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "ui/window/UISceneManager.h"

namespace game {

Ref<DataColl> DataColl::_instance;
REGISTER(DataColl, Component)

namespace {

using Values = Map<std::string, Any>;

// Both the code that is sent with rounds and their key in m_batches, so loading, reporting and
// saving must all use it.
constexpr const char* kRounds = "fr";
constexpr std::size_t kMostUnsentRounds = 100;

std::string RoundsPath() { return zq_UserInfo::SaveRootPath() + "log_fr.json"; }

JsonText Written(const Values& values) { return {ToJson(values)}; }
// Get_PlayerBaseInfo hands out a shared object that later calls update, so it is turned into text
// here and the record keeps the values of this moment.
Any Base() { return JsonText{ToJson(*GoUtilS::Get_PlayerBaseInfo())}; }

// A failed send is not repeated. The code is copied into the callback because that can run long
// after this function has returned.
void Send(const std::string& code, const JsonText& record, GoProtocol channel = GoProtocol::dc) {
  GoUtilS::TrySend({channel, code, record, [code](bool isDone, const GoSendArg::Result&) {
                      if (zq_Log::GO) Debugger::Log(code + (isDone ? " send ok!" : " send failed"));
                    }});
}
void Send(const std::string& code, const Values& values) { Send(code, Written(values)); }

// Reads a counter through a pointer to member and gives 0 while there is no player. The overload
// below does the same for values that are read by a method.
int Profile(int SaveData_User::* counter) {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  return player ? (*player).*counter : 0;
}
int Profile(int (SaveData_User::*value)() const) {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  return player ? ((*player).*value)() : 0;
}

}  // namespace

Ref<DataColl> DataColl::Instance() {
  // The result of Add is not needed, since OnCreated stores the new component in _instance.
  if (!_instance && PreStart::Instance && PreStart::Instance->m_goEvt()) PreStart::Instance->m_goEvt()->Add<DataColl>();
  return _instance;
}

void DataColl::OnCreated() {
  _instance = this;
  // Rounds of the last run join the batch here but are not sent yet; they wait for the next
  // OnFightingResult.
  _Load_FR();
}

// --- Kept until they are confirmed

void DataColl::OnGoldChange(int change, std::string_view why) {
  Change("Gold", Profile(&SaveData_User::m_nGold), change, why);
}
void DataColl::OnCashChange(int change, std::string_view why) {
  Change("Cash", Profile(&SaveData_User::m_nCash), change, why);
}
void DataColl::OnExpChange(int change, std::string_view why) {
  Change("Exp", Profile(&SaveData_User::m_iExp), change, why);
}
void DataColl::OnEnergyChange(int change, std::string_view why) {
  Change("Energy", Profile(&SaveData_User::m_nEnergy), change, why);
}

// One name yields the code and the field names: "Gold" with a change of -20 is sent under "gold"
// with NowGold and ChangeGold = -20. The values and the time are fixed here, even if Report then
// has to wait.
void DataColl::Change(const std::string& name, int now, int change, std::string_view why) {
  start(Report(
      Text::Lower(name),
      Written({{"Now" + name, now}, {"Change" + name, change}, {"Why", why}, {"ClientTime", ZqUtil::GetDate8Now()}})));
}

// The result is written out before the coroutine starts, so the caller's reference need not
// outlive this call.
void DataColl::OnFightingResult(const FightingResult& result) { start(Report(kRounds, {ToJson(result)})); }

// One send of a kind at a time; it carries all that is unconfirmed.
Routine DataColl::Report(std::string code, JsonText record) {
  // A code seen for the first time gets a null entry from the map, which is then filled with an
  // empty batch.
  Ptr<Batch>& known = m_batches[code];
  if (!known) known = Ptr<Batch>::New();
  // Its own pointer keeps the batch at hand across the wait, when reports with other codes may add
  // entries to the map.
  const Ptr<Batch> batch = known;
  while (batch->isSending) co_await NextFrame();
  // Taken after the wait, so one current description of the player covers the whole list, older
  // records included.
  batch->PlayerBase = GoUtilS::Get_PlayerBaseInfo();
  // If a change of +50 failed and one of -20 follows, the list holds both and both are sent. After
  // a failure nothing is sent again until such a further report comes.
  batch->List.push_back(record);
  const JsonText all{ToJson(*batch)};
  // Must be set before TrySend, which calls back at once when there is no GoUtilS. Set afterwards,
  // it would overwrite the callback's false and hold up every later report of this code.
  batch->isSending = true;
  GoUtilS::TrySend({GoProtocol::dc, code, all, [batch, code](bool isDone, const GoSendArg::Result&) {
                      batch->isSending = false;
                      if (zq_Log::GO) Debugger::Log("Send " + code + "->" + (isDone ? "True" : "False"));
                      // Nothing can have joined the list during the send, because Report adds only
                      // while isSending is false. Clearing therefore drops just the records that
                      // were confirmed.
                      if (isDone) batch->List.clear();
                    }});
}

// Rounds of the last run that the service has not heard of go out with the next one.
void DataColl::_Load_FR() {
  const std::string path = RoundsPath();
  const std::optional<std::string> text = Files::ReadText(path);
  if (!text) return;
  // Deleted before it is parsed, so a file that can't be read or holds too many rounds is not met
  // again at the next start.
  Files::Delete(path);
  const Ptr<Batch> unsent = FromJson<Batch>(*text);
  // The limit drops the list as a whole: 100 rounds are taken over, 101 are all discarded.
  if (!unsent || unsent->List.empty() || unsent->List.size() > kMostUnsentRounds) return;
  Ptr<Batch>& rounds = m_batches[kRounds];
  if (!rounds) rounds = Ptr<Batch>::New();
  // Put in front, so older rounds stay ahead of any that this run has already added.
  rounds->List.insert(rounds->List.begin(), unsent->List.begin(), unsent->List.end());
}

void DataColl::OnQuit() {
  // Only rounds are written; unconfirmed changes of gold, cash, experience and energy end with the
  // run. Rounds whose send is still unanswered are in the list too and are saved with the rest.
  // Without a batch no file is written.
  if (const Ptr<Batch> rounds = m_batches.value(kRounds)) Files::Write(RoundsPath(), ToJson(*rounds));
  Send("logout", {{"PlayerBase", Base()},
                  {"OnlineMinutes", static_cast<int>(std::ceil(Time::real() / 60))},
                  {"ClientTime", ZqUtil::GetDate8Now()}});
  if (UISceneManager::IsInAqua()) GoUtilS::Evt("OutAqua");
}

// --- Sent once

void DataColl::Login() { Send("login", {{"PlayerBase", Base()}, {"ClientTime", ZqUtil::GetDate8Now()}}); }

// Identifies the player by UID and device values under PlayerBI, in place of the PlayerBase that
// Login sends.
void DataColl::LoginF() {
  const Values player{{"UID", GoUtilS::UID()}, {"IMEI", RegistOl::UNIQUE_ID()}, {"RealIMEI", zq_UserInfo::REALIMEI()}};
  Send("loginf", {{"PlayerBI", player}, {"ClientTime", ZqUtil::GetDate8Now()}});
}

void DataColl::Evt(std::string_view key, std::string_view value) {
  Send("evt", {{"PlayerBase", Base()}, {"MainStage", key}, {"MainDesc", value}, {"ClientTime", ZqUtil::GetDate8Now()}});
}

// Unlike Evt, this record carries no ClientTime.
void DataColl::RewardEvt(std::string_view key, std::string_view value, std::string_view value2) {
  Send("rewardevt3", {{"PlayerBase", Base()},
                      {"EnterName", ZqUtil::RewardEvtEnterName},
                      {"MainStage", key},
                      {"MainDesc", value},
                      {"ProductId", value2}});
}

// A usertime of exactly "0" is replaced by a fixed date; other text goes out unchanged, even when
// empty.
void DataColl::TutEvent(std::string_view stage, int step, std::string_view usertime) {
  Send("tutevent", {{"PlayerBase", Base()},
                    {"Stage", stage},
                    {"Step", step},
                    {"UserTime", usertime == "0" ? "2000-01-01 00:00:00" : usertime},
                    {"ClientTime", ZqUtil::GetDate8Now()}});
}

// Both counters are 0 while there is no player.
void DataColl::MainQuestEvent(std::string_view questid, int qusetState) {
  Send("mainquest", {{"PlayerBase", Base()},
                     {"QuestID", questid},
                     {"State", qusetState},
                     {"CatchCnt", Profile(&SaveData_User::m_nCatchCnt)},
                     {"CastCnt", Profile(&SaveData_User::m_nCastingCnt)},
                     {"ClientTime", ZqUtil::GetDate8Now()}});
}

// Fields that the caller left at -1 are sent as -1, not left out.
void DataColl::DailyQuestEvent(const DQEvent& dailyQuest) {
  Send("dailyquest", {{"PlayerBase", Base()},
                      {"ID", dailyQuest.ID},
                      {"State", dailyQuest.State},
                      {"IsOwn", dailyQuest.IsOwn},
                      {"Sec", dailyQuest.Sec},
                      {"RefreshCnt", dailyQuest.RefreshCnt},
                      {"Gold", dailyQuest.Gold},
                      {"CatchCnt", Profile(&SaveData_User::m_nCatchCnt)},
                      {"CastCnt", Profile(&SaveData_User::m_nCastingCnt)},
                      {"ClientTime", ZqUtil::GetDate8Now()}});
}

void DataColl::DebrisEvent(const DBEvent& debris) {
  Send("debris", {{"PlayerBase", Base()},
                  {"ID", debris.ID},
                  {"UpdLv", debris.UpdLv},
                  {"Nowdb", debris.Nowdb},
                  {"Changedb", debris.Changedb},
                  {"Why", debris.Why},
                  {"ClientTime", ZqUtil::GetDate8Now()}});
}

// Needs no player data, so it can report steps before any is loaded. Its IMEI comes straight from
// Device, while LoginF takes it from RegistOl.
void DataColl::HttpLoginStep(int mainstep) {
  Send("httploginstep", {{"ChannelID", BuildManagerS::GetChannelId()},
                         {"ApkVer", BuildManagerS::GetInnerVersion()},
                         {"MainStep", mainstep},
                         {"IMEI", Device::id()},
                         {"RealIMEI", zq_UserInfo::REALIMEI()},
                         {"PhoneModel", Device::model()},
                         {"ClientTime", ZqUtil::GetDate8Now()}});
}

// The caller picks the channel, and with it the address and the rule for success in GoUtilS.
// Get_RegInfo has to return a record, as its fields are read directly. Level is sent as 0 and Ext
// as null whatever the record says.
void DataColl::Ex(std::string_view reason, GoProtocol pp) {
  const Ptr<RegInfo> info = RegistOl::Get_RegInfo();
  Send("exhttp",
       Written({{"UID", info->UID},
                {"Level", 0},
                {"ChannelID", info->ChannelID},
                {"ApkVer", info->ApkVer},
                {"RegistType", info->RegistType},
                {"IMEI", info->IMEI},
                {"RealIMEI", info->RealIMEI},
                {"ClientTime", info->ClientTime},
                {"ExWhy", WithoutSecrets(std::string(reason))},
                {"Account", info->Account},
                {"PhoneModel", info->PhoneModel},
                {"Ext", nullptr}}),
       pp);
}

// The record is complete before it queues, so ClientTime is the moment of the event and not of the
// send.
void DataColl::sendGiftStatis(std::string_view productId, std::string_view place, int process) {
  start(ReportGift(Written({{"UID", GoUtilS::UID()},
                            {"Level", Profile(&SaveData_User::m_nLevel)},
                            {"PayID", GoUtilS::PAYID()},
                            {"ChannelID", BuildManagerS::GetChannelId()},
                            {"IMEI", RegistOl::UNIQUE_ID()},
                            {"RealIMEI", zq_UserInfo::REALIMEI()},
                            {"ClientTime", ZqUtil::GetDate8Now()},
                            {"SeverTime", nullptr},
                            {"ProductID", productId},
                            {"Place", place},
                            {"Process", process}})));
}

// Unlike Report, it keeps nothing for a second try: each record is sent once, after the one before
// it has ended.
Routine DataColl::ReportGift(JsonText record) {
  while (_bOnSendGiftStatis) co_await NextFrame();
  // Set before TrySend for the same reason as isSending in Report: the callback may run inside
  // that call.
  _bOnSendGiftStatis = true;
  GoUtilS::TrySend({GoProtocol::giftInfo, "giftUp", record, {this, [this](bool isDone, const GoSendArg::Result&) {
                                                               // Cleared on either outcome, so a failure can't
                                                               // block the queue. GoUtilS answers false on this
                                                               // channel even when the request got through, so the
                                                               // log line below says "False" then too.
                                                               _bOnSendGiftStatis = false;
                                                               if (zq_Log::GO)
                                                                 Debugger::Log(std::string("send giftstatis.->") +
                                                                               (isDone ? "True" : "False"));
                                                             }}});
}

}  // namespace game
