// The line is out: the server says which fish bites, and after a while it does.
#include <algorithm>
#include <array>
#include <optional>
#include <string>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "core/U.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "debug/AutoRobotCtrl.h"
#include "debug/TestFishForTop.h"
#include "engine/math.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "events/competitive/Race.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "fishing/buffs/BuffMonitor.h"
#include "fishing/buffs/NewNatureBuff.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/states.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "items/StanTrade.h"
#include "net/session/NetLogin.h"
#include "net/session/ProtocolCtrl.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/topbar/ExpValueS.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/day/SceneEnvCtrl.h"
#include "scene/place/MapSInfo.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"
#include "web/EVT.h"

namespace game {

namespace {

using Fish = TargetFishing;

std::string TextOf(int value) { return std::to_string(value); }

// The sign belongs to the reel, so without a reel nothing is shown or hidden.
void ShowWaiting(bool show) {
  const Ref<GameReelUICtrl>& reel = GameReelUICtrl::Instance;
  if (reel && reel->m_waitFishbait) reel->m_waitFishbait->node()->active(show);
}

// --- The request

// Casts are counted for the fish that the main quest asks for; it bites the sooner.
void CountForQuest() {
  const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID);
  if (!quest) return;
  constexpr int here = 11, anywhere[] = {12, 13, 24};
  // Category 11 counts only at the quest's own place, the three others at any. A category outside
  // both lists leaves the counter alone.
  const bool isHere = quest->m_iMap == MapSInfo::CurPlace()->m_iNO && quest->m_iCategory == here;
  if (isHere || std::ranges::count(anywhere, quest->m_iCategory) > 0) ++Fish::Index_QuestCatchFish;
}

using Order = std::pair<DATA_TYPE, Arguments>;

// Testers say which fish it is.
std::optional<Order> OrderOfTester() {
  using Robot = AutoRobotCtrl;
  using Wish = TestFishForTop;
  // The lesson's wish comes first, then the robot's, then the tester's. No wish, or a fish that
  // the tables don't know, gives no order, and RequestOfRound goes on with the usual request.
  const bool isLesson = Tut_Switch::sm_bTutorialDrag && TutDragCtrl::Instance;
  if (isLesson && Wish::bEnhanceTestFishId) {
    Debugger::Log("Test");
    return Order{DATA_TYPE::testfishing,
                 {{"placeName", zq_AllPlaceSubData::GetPlaceName2()}, {"fishName", Wish::GetFishId()}}};
  }
  const bool isRobot = !isLesson && Robot::Switch_Robot && Robot::Switch_ChooseFish();
  if (!isRobot && !Wish::bEnhanceTestFishId) return std::nullopt;
  const Ptr<zq_FishData> fish = zq_GameData::GetFish(isRobot ? Robot::GetRobotFishID() : Wish::GetFishId());
  if (!fish) return std::nullopt;
  const std::array grades{fish->m_iGrade1, fish->m_iGrade2, fish->m_iGrade3, fish->m_iGrade4, fish->m_iGrade5};
  // The tester's level counts from 0, so 0 takes m_iGrade1 and 4 takes m_iGrade5; at() throws for
  // others. The robot brings its own grade and doesn't use the list.
  const int grade = isRobot ? Robot::GetRobotFishGrade() : grades.at(static_cast<std::size_t>(Wish::lv));
  Arguments::Values wish{{"placeName", fish->m_strHabitat}, {"fishName", fish->m_strID}, {"grade", TextOf(grade)}};
  // The robot's wish is sent as plain test fishing even during a race; only a tester's own wish
  // carries the race's number.
  if (isRobot || Race::Type == RaceType::Null) return Order{DATA_TYPE::testfishing, wish};
  wish.Set("raceid", TextOf(Race::ID()));
  return Order{DATA_TYPE::RaceFishingTest, wish};
}

// The index is added only while the robot plays, so the requests of players don't have that field.
Arguments WithRobot(Arguments::Values values) {
  if (AutoRobotCtrl::Switch_Robot) values.Set("RobotCtrl", TextOf(AutoRobotCtrl::_robotFishIndex));
  return values;
}

// The first kind of round that fits decides. The world boss is asked about before the hero round,
// because a round can be both, as ModelOf shows.
Order RequestOfRound() {
  if (const std::optional<Order> wish = OrderOfTester()) return *wish;
  const std::string place = zq_AllPlaceSubData::GetPlaceName2();
  if (zq_ActHeroFishing::isWorldBoss) return {DATA_TYPE::WorldBossFishing, {}};
  if (zq_ActHeroFishing::isActHero) return {DATA_TYPE::actHerofishing, Arguments::Values()};
  if (UISceneManager::Instance->sceneType == InGameSceneType::EquipChallenge) {
    return {DATA_TYPE::actChallengefishing,
            {{"ChaType", TextOf(+zq_EquipChallenge::m_ChallengeType)},
             {"DifType", TextOf(+zq_EquipChallenge::m_ChallengeDif)}}};
  }
  if (Race::Type != RaceType::Null) {
    return {DATA_TYPE::RaceFishing,
            WithRobot({{"placeName", place}, {"raceid", TextOf(Race::ID())}, {"md", TextOf(+Race::Type)}})};
  }
  // Reached by ordinary casts only, and before the arguments are made, so the counter that is sent
  // includes this cast.
  CountForQuest();
  const Ref<SceneEnvCtrl>& clock = SceneEnvCtrl::Instance;
  // With no clock in the scene, the day state baitian is sent.
  return {DATA_TYPE::Fishing, WithRobot({{"placeName", place},
                                         {"WinCount", TextOf(Fish::Index_winCount)},
                                         {"QuestCatchFish", TextOf(Fish::Index_QuestCatchFish)},
                                         {"DayState", TextOf(+(clock ? clock->m_eCurrDayState : DayState::baitian))}})};
}

// --- The answer

void TakeBossHp() {
  // 600000 points of the boss become 10000 in the fight. The current points are taken besides the
  // total, so the fight begins with a boss that others may have worn down.
  constexpr int perHitPoint = 60;
  const Ptr<WorldBossActivity>& boss = WorldBossActivity::CurrActivity;
  if (!zq_ActHeroFishing::isWorldBoss || !boss) return;
  Fish::m_fFishLenRelateHP = static_cast<float>(boss->BossTotalHP / perHitPoint);
  Fish::m_fCurHP = static_cast<double>(boss->HPBoss / perHitPoint);
}

void TakeFish(const Ptr<ResFishing>& fish) {
  AutoRobotCtrl::_ctrlFightRecord = true;
  Fish::m_iRetrynum = Fish::m_iProtectnum = 0;
  // Before the landing type is read from CurFishData further down.
  Fish::SetFishData(fish->ID);
  Fish::m_fFishLen = fish->Len;
  Fish::m_fFishWeight = fish->Weight;
  // The server's count replaces the local one, to which CountForQuest adds with each cast.
  Fish::Index_QuestCatchFish = fish->QuestCatchFish;
  if (const auto result = IViewInGame_Success::Current()) result->listRewardData = fish->RewardArray;
  if (fish->HP > 0) {
    Fish::m_fFishLenRelateHP = fish->HP;
  } else {
    Debugger::LogError("鱼血量不能为零");
  }
  // After the fish's own points, as it overwrites them for a world boss.
  TakeBossHp();
  Fish::m_nFishExp = fish->RewardExp;
  Fish::m_nFishGold = fish->RewardGold;
  Fish::m_nFishScore = fish->RewardScore;
  Fish::m_nFishGrade = fish->Grade;
  zq_UserInfo::m_couponlist = fish->Coupondrop;
  // Gear counts as a drop only for fish of landing type 1, a coupon for any fish as long as its ID
  // isn't 0.
  Fish::m_bIsDropItem = (Fish::CurFishData()->m_iLandingType == 1 && !fish->DropEquip.empty()) ||
                        (fish->Coupondrop && fish->Coupondrop->ID != 0);
  for (const Ptr<zq_MapFishData>& row : MapSInfo::CurPlace()->m_fishes) {
    if (row->m_strFishID == fish->ID) {
      Fish::SetMapFishData(row);
      break;
    }
  }
}

// Bosses are named by their scene.
std::string ModelOf(const ResFishing& fish) {
  // An ordinary fish's model goes by its own ID; only hero rounds look at the scene.
  if (!zq_ActHeroFishing::isActHero) return fish.ID;
  const std::string& scene = Scene::active();
  return scene == "ActHero_01" ? "HaiLong" : scene == "ActHero_02" ? "JiJuXie" : scene == "WorldBoss_01" ? "Kun" : "";
}

// The player has been told why; he may cast again, or leave.
void OnFailure() {
  const bool isLesson = Tut_Switch::sm_bTutorialDrag;  // the answer to the prompt reaches the usual round only
  // The player can still choose to wait, so the request stays as it is.
  if (View_Masks::MayWaitOn() && !isLesson) return;
  ProtocolCtrl::ClearDic();
  const Ref<RoundCtrl> round = RoundCtrl::Running();
  // The round may have moved on since the request, and then it must not be thrown back to the
  // ready state.
  if (!round || round->State() != FSMEvent::GameWait_E) return;
  round->ChangeRule(FSMRule::GameReady_R);
  if (const Ref<ViewInner_InGame> panel = InGameUICtrlS::InGameActionNew()) panel->ActiveOnReady(true);
}

// `round` has asked; none any more when the player has left it for another water, where this fish doesn't live.
void OnAnswer(const Ref<RoundCtrl>& round, const std::vector<Any>& texts) {
  // An answer that can't be read is treated as a failed request.
  const Ptr<ResFishing> fish = U::parse<ResFishing>(texts.at(0).value<std::string>());
  if (!fish) return OnFailure();
  // The answer to a cast that has been given up costs as much, but once only.
  static std::int64_t paid = 0;
  // For answers 7, 7 and 8, the first 7 and the 8 are paid for. A FID of 0 is paid for each time,
  // since it can't tell one answer from another.
  if (fish->FID == 0 || fish->FID != paid) StanTrade::ConsumeN(fish->Consume, true, "Fishing");
  paid = fish->FID;
  ZqUtil::RefreshADMCtrl(fish->ResADM, true);
  View_Masks::LockCircle(false);
  ProtocolCtrl::ClearDic();

  // Paying is done by now even if nobody waits. The fish itself is taken only while the same round
  // is still in its wait and bChange3 is unset; otherwise a late answer would replace a fish
  // already on its way.
  const bool isWaitedFor = round && round->State() == FSMEvent::GameWait_E && !round->bChange3;
  if (!isWaitedFor) return;
  // It has come while the player was asked what to do without it.
  View_Masks::CloseFishingErr();
  if (!zq_ActHeroFishing::isActHero) ShowWaiting(true);
  // Besides keeping the answer for the report, this satisfies bChange1 in GameWaitState.
  zq_UserInfo::m_latestFishRes = fish;
  InGameInfoS::SetGameModeNew(fish->PlayMode);
  TakeFish(fish);
  NewPersonData::Instance->Init();
  NewFishData::Instance->Init();
  BuffMonitor::Instance->Init();
  FSMManager::GetGameCoreCtrl()->TryFish(ModelOf(*fish));
  PreStart::GoCoroutine(GameMainCtrl::PlaySharkAnim());
  EVT::TutEvent_Wait();
}

}  // namespace

// The one that drives the round now: the lesson, under the same condition as in
// GameMainCtrl::GetCtrl_R, or else the main controller.
Ref<RoundCtrl> RoundCtrl::Running() {
  if (Tut_Switch::sm_bTutorialDrag && TutDragCtrl::Instance) return TutDragCtrl::Instance;
  return GameMainCtrl::Instance;
}

// Counted in calls of Change_Rule, not in seconds, so the wait depends on the frame rate: at 60
// frames a second, about half a second to one and a half.
void RoundCtrl::RandomWaitTimeCtrl() {
  iWaitingTime = 0;
  iRandomWaitTime = Random::Range(30, 90);
}

Routine GameMainCtrl::PlaySharkAnim() {
  co_await Seconds(0);
  // Asked for after the pause, not before, as the round may have gone or been handed to the lesson
  // in between.
  if (const Ref<RoundCtrl> round = RoundCtrl::Running()) round->bChange3 = true;
}

// Sets the wait back before the request goes out, so an answer can't meet the counters and flags
// of the cast before.
void GameWaitState::Entering() {
  MessageCenter::SendMessage(MsgType::Casting, {"IsCast", false});
  if (!Tut_Switch::sm_bTutRaceOpen) Contests::DropPopups();
  ctrl->RandomWaitTimeCtrl();
  ctrl->WaitToChangeCtrl();
  GameMainCtrl::LineBreakTimeCtrl();
  ShowWaiting(true);
  NewNatureBuff::Instance->Init();
  const auto [code, arguments] = RequestOfRound();
  // Keeps the round that asks: a late answer is checked against that one and not against whichever
  // runs by then.
  const auto answered = [round = RoundCtrl::Running()](const std::vector<Any>& texts) { OnAnswer(round, texts); };
  ProtocolCtrl::CacheIt(code, answered, arguments, &OnFailure);
  ProtocolCtrl::SendIt();
}

// The bite needs three things in any order: bChange1, an answer or a mode other than the normal
// one; bChange2, enough calls; bChange3, set by PlaySharkAnim after the fish was taken. With a
// wait of 45, bChange2 holds from the 46th call; if the answer comes at the 100th, the round goes
// on as soon as bChange3 is set.
void GameWaitState::Change_Rule() {
  // Refused after all, while he was asked whether to wait for it.
  if (View_Masks::IsFishingErr && !NetLogin::IsReqFishing) {
    View_Masks::CloseFishingErr();
    return OnFailure();
  }
  ++ctrl->iWaitingTime;
  ctrl->bChange1 = !InGameInfoS::IsNormalModeNew() || zq_UserInfo::m_latestFishRes;
  ctrl->bChange2 = ctrl->iRandomWaitTime < ctrl->iWaitingTime;
  if (ctrl->bChange1 && ctrl->bChange2 && ctrl->bChange3) ctrl->ChangeRule(FSMRule::GameLoad_R);
}

// Whatever ends the wait, a bite or a failure, the sign goes with it.
void GameWaitState::Leaving() { ShowWaiting(false); }

}  // namespace game
