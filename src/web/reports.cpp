// What features report, on its way to the collector.
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/util/dates.h"
#include "net/session/RegistOl.h"
#include "player/zq_UserInfo.h"
#include "web/DataColl.h"
#include "web/Funnel.h"

namespace game {

namespace {

// Calls this member of the collector while zq_GoDoor::V2 is on and there is an instance; otherwise
// the report is dropped without a sign. The two packs are deduced apart, so what is given need not
// have the exact type of the parameter: it is converted at the call.
template <class... Parameters, class... Given>
void Tell(void (DataColl::*report)(Parameters...), const Given&... given) {
  if (!zq_GoDoor::V2) return;
  if (const Ref<DataColl> collector = DataColl::Instance()) (&*collector->*report)(given...);
}

}  // namespace

void GoUtilS::Login() { Tell(&DataColl::Login); }
void GoUtilS::Gold(int change, std::string_view reason) { Tell(&DataColl::OnGoldChange, change, reason); }
void GoUtilS::Cash(int change, std::string_view reason) { Tell(&DataColl::OnCashChange, change, reason); }
// A change of 0 is left out here and in Energy, whereas Gold and Cash pass it on.
void GoUtilS::Exp(int change, std::string_view reason) {
  if (change != 0) Tell(&DataColl::OnExpChange, change, reason);
}
void GoUtilS::Energy(int change, std::string_view reason) {
  if (change != 0) Tell(&DataColl::OnEnergyChange, change, reason);
}
void GoUtilS::DebrisEvent(const DBEvent& event) { Tell(&DataColl::DebrisEvent, event); }
// "shop" and "rod" give "shop_rod". The underscore stays when one of them is empty.
std::string GoUtilS::Str_Joint_Why(std::string_view reason, std::string_view commonuse) {
  return std::string(reason) + "_" + std::string(commonuse);
}
void GoUtilS::FightingResult(const ::game::FightingResult& result) { Tell(&DataColl::OnFightingResult, result); }
void GoUtilS::MainQuestEvent(std::string_view questId, int state) { Tell(&DataColl::MainQuestEvent, questId, state); }
void GoUtilS::DailyQuestEvent(const DQEvent& event) { Tell(&DataColl::DailyQuestEvent, event); }

void GoUtilS::Evt(std::string_view key, std::string_view value) { Tell(&DataColl::Evt, key, value); }
void GoUtilS::RewardEvt(std::string_view key, std::string_view value, std::string_view value2) {
  Tell(&DataColl::RewardEvt, key, value, value2);
}
void GoUtilS::GiftStatis(std::string_view productId, std::string_view place, int process) {
  Tell(&DataColl::sendGiftStatis, productId, place, process);
}
void GoUtilS::HttpLoginStep(int mainStep) { Tell(&DataColl::HttpLoginStep, mainStep); }

// For callers without a time of their own. The two functions below come through here too.
void GoUtilS::TutEvent(std::string_view stage, int step) { TutEvent(stage, step, ZqUtil::GetDate8Now()); }
void GoUtilS::TutEvent(std::string_view stage, int step, std::string_view userTime) {
  Tell(&DataColl::TutEvent, stage, step, userTime);
}
// The Funnel decides: when it has no step, nothing is sent, and otherwise the name and number come
// from its answer.
void GoUtilS::TutEvent_Hook() {
  if (const auto step = Funnel::Next("Hook", 105)) TutEvent(step->name, step->number);
}
void GoUtilS::TutEvent_Operate(std::string_view stage, int addNum, bool isNotAddOne) {
  if (const auto step = Funnel::Of(stage, addNum, isNotAddOne)) TutEvent(step->name, step->number);
}

// The same text goes out twice, first for dc and then for dcsub.
void GoUtilS::ExEvent(std::string_view text) {
  for (const GoProtocol channel : {GoProtocol::dc, GoProtocol::dcsub}) Tell(&DataColl::Ex, text, channel);
}
// The log gets the text even while V2 is off; only the way to RegistOl depends on the switch.
void GoUtilS::ExData(std::string_view text) {
  Debugger::LogError(text);
  if (zq_GoDoor::V2) RegistOl::ExDataIn(std::string(text));
}
void GoUtilS::CheckSaveExData() {
  if (zq_GoDoor::V2) RegistOl::CheckExData();
}

}  // namespace game
