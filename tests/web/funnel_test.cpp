/*
 * Checks the progress events that the game sends to its server. The tests call EVT, a scripted
 * peer keeps the requests, and the JSON of the last one is compared with what is expected. What
 * gets sent depends on shared state such as the catch count, the server time and the kind of play,
 * which the tests set beforehand.
 */
#include "core/ToolTime.h"
#include "engine/json.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "net/session/ScriptedPeer.h"
#include "player/zq_UserInfo.h"
#include "ui/stage.h"
#include "web/EVT.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

class FunnelSteps : public UiScene {
 protected:
  // The first argument of the last request: "fish3Hook 305"; empty when there was none.
  std::string Sent() {
    // Taken also empties the list. Without this check a step that sends nothing would be judged by
    // the request before it, which last still holds.
    if (server->Taken().empty()) return "";
    const Ptr<RequestM> request = FromJson<RequestM>(server->last);
    const auto& [name, value] = *request->SubArg->begin();
    return name + " " + value.value<std::string>();
  }
  static void Catches(int count) { zq_UserInfo::UserData()->m_nCatchCnt = count; }

  const Ref<ScriptedPeer> server = ScriptedPeer::New();
};

TEST_F(FunnelSteps, EndAfterTheFirstFish) {
  EVT::TutEvent_GoPause();
  EXPECT_EQ("fishPause 38", Sent());
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  // Discards whatever loading the save has sent, so the rows start from an empty list.
  Sent();

  struct Row {
    int catches;
    void (*report)();
    const char* sent;
  };
  const Row rows[] = {
      {0, &EVT::TutEvent_GoRegain, "fish1Regain 39"},
      {20, &EVT::TutEvent_GoPause, "fish21Pause 38"},
      {21, &EVT::TutEvent_GoPause, ""},
      {2, &EVT::TutEvent_GoScene, "fish3GoScene 37"},
      {2, &EVT::TutEvent_Hook, "fish3Hook 305"},
      {20, &EVT::TutEvent_Wait, "fish21Wait 2104"},
      {21, &EVT::TutEvent_Wait, ""},
      {20, [] { EVT::TutEvent_Operate("fish", 40); }, "fish21 2140"},
      {21, [] { EVT::TutEvent_Operate("fish", 40); }, ""},
      {21, [] { EVT::TutEvent_Operate("fish", 30, true); }, "fish21 2130"},
      {22, [] { EVT::TutEvent_Operate("fish", 30, true); }, ""},
  };
  // A step names the fish being played for, one more than the catches: 20 gives fish21, and at 21
  // the reports stop. Some codes contain that number times 100, as in 21 * 100 + 40 = 2140. With
  // true as the last argument the catches count as they are, so 21 still gives fish21 and 22 is
  // the first to send nothing.
  for (const Row& row : rows) {
    Catches(row.catches);
    row.report();
    EXPECT_EQ(row.sent, Sent()) << row.catches;
  }
}

TEST_F(FunnelSteps, TellWhen) {
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12);
  EVT::SMS(EVT::SMS_SUC);
  // Only the first digits of the milliseconds are compared; noon UTC on this day is 1709812800
  // seconds after the epoch.
  EXPECT_THAT(server->last, HasSubstr(R"("SubArg":{"sms":"6","time":"2024-03-07 12:00:00","ms":"17098)"));
}

TEST_F(FunnelSteps, FollowAnAdvert) {
  EVT::ADClick("mainui");
  EXPECT_THAT(server->last, HasSubstr(R"({"pos":"mainui","do":"20"})"));
  EVT::ADDone();
  EXPECT_THAT(server->last, HasSubstr(R"({"pos":"mainui","do":"30"})"));
  server->Taken();
  // The first ADDone has used up the click, so a second one has nothing to report.
  EVT::ADDone();
  EVT::ADClick("");
  EXPECT_THAT(server->Taken(), ElementsAre());
}

TEST_F(FunnelSteps, NameTheKindOfACast) {
  const auto kind = [this] {
    EVT::CastRecord();
    return FromJson<RequestM>(server->last)->I;
  };
  EXPECT_EQ(1, kind());
  // Nothing is reset between these steps, so they also show which state wins: the world boss over
  // the hero event, the challenge scene over both, and a weight race over all of them.
  zq_ActHeroFishing::isActHero = true;
  EXPECT_EQ(3, kind());
  zq_ActHeroFishing::isWorldBoss = true;
  EXPECT_EQ(5, kind());
  UISceneManager::Instance->sceneType = InGameSceneType::EquipChallenge;
  EXPECT_EQ(4, kind());
  Race::Type = RaceType::Weight;
  EXPECT_EQ(2, kind());
}

}  // namespace
}  // namespace game
