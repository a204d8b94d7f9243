/*
 * Turns game events into requests to the server through NetLogin, each with a fresh response
 * object that is not looked at afterwards. Tutorial steps get their name and number from Funnel,
 * and nothing is sent when it returns none. Adverts share AD_POS_CUR: a click stores the position,
 * and the closing report takes it out again.
 */
#include "web/EVT.h"

#include "core/Debugger.h"
#include "core/util/dates.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"
#include "player/zq_UserInfo.h"
#include "ui/window/UISceneManager.h"
#include "web/Funnel.h"

namespace game {

namespace {

void Tell(const std::optional<Funnel::Step>& step) {
  if (step) EVT::Tut(step->name, std::to_string(step->number));
}

// Before the player's data is there the step has no number.
void TellOfPause(const char* what, const char* value) {
  if (!zq_UserInfo::UserData()) {
    if (NetLogin::Instance) EVT::Tut(std::string("fish") + what, value);
  } else if (const auto step = Funnel::Next(what, 0)) {
    // The fish appears only in the name, as the value is fixed: with no catch yet, a pause is
    // "fish1Pause" with "38".
    EVT::Tut(step->name, value);
  }
}

// A round against the world boss counts as one against a hero too.
int SceneKind() {
  const Ref<UISceneManager> scenes = UISceneManager::Instance;
  // The first match wins, so a race is 2 whatever the other flags say.
  if (Race::Type != RaceType::Null) return 2;
  if (scenes && scenes->sceneType == InGameSceneType::EquipChallenge) return 4;
  // Has to come before isActHero, or a world boss would be reported as 3.
  if (zq_ActHeroFishing::isWorldBoss) return 5;
  return zq_ActHeroFishing::isActHero ? 3 : 1;
}

}  // namespace

void EVT::Tut(std::string_view k, std::string_view v) {
  const Arguments arguments{
      {std::string(k), v}, {"time", ZqUtil::GetDate8Now()}, {"ms", std::to_string(ZqUtil::GetTimestampMS())}};
  NetLogin::Req(Ptr<proto::ReqTut>::New(arguments), Ptr<proto::ResTut>::New());
}

void EVT::SMS(int v) { Tut("sms", std::to_string(v)); }

void EVT::TutEvent_GoPause() { TellOfPause("Pause", "38"); }
void EVT::TutEvent_GoRegain() { TellOfPause("Regain", "39"); }
void EVT::TutEvent_GoScene() {
  // As with pauses, the value stays "37" for each fish; the step's own number is not used.
  if (const auto step = Funnel::Next("GoScene", 0)) Tut(step->name, "37");
}
// With two catches this is "fish3Wait" with 100 * 2 + 104 = 304.
void EVT::TutEvent_Wait() { Tell(Funnel::Next("Wait", 104)); }
void EVT::TutEvent_Hook() { Tell(Funnel::Next("Hook", 105)); }
void EVT::TutEvent_Operate(std::string_view stage, int addNum, bool isNotAddOne) {
  Tell(Funnel::Of(stage, addNum, isNotAddOne));
}

void EVT::ADShow(std::string_view pos) { AD(pos, "10"); }
void EVT::ADClick(std::string_view pos) {
  AD_POS_CUR = pos;
  AD(pos, "20");
}
void EVT::ADFailClick(std::string_view pos) {
  AD_POS_CUR = pos;
  AD(pos, "21");
}
// The exchange empties the position, so one click leads to one closing report at most. A second
// one, or one without a click, ends in the error of AD.
void EVT::ADNotDone() { AD(std::exchange(AD_POS_CUR, ""), "27"); }
void EVT::ADDone() { AD(std::exchange(AD_POS_CUR, ""), "30"); }

void EVT::AD(std::string_view pos, std::string_view doit) {
  if (pos.empty()) return Debugger::LogError("pos  null");
  NetLogin::Req(Ptr<proto::ReqADShow>::New(Arguments{{"pos", pos}, {"do", doit}}), Ptr<proto::ResADShow>::New());
}

void EVT::CastRecord() { NetLogin::Req(Ptr<proto::ReqHook>::New(SceneKind()), Ptr<proto::ResHook>::New()); }

}  // namespace game
