// Rounds against bosses, with the finger.
#include "aquarium/screens/IAquaUI.h"
#include "debug/AutoRobotCtrl.h"
#include "debug/TestFishForTop.h"
#include "engine/animator.h"
#include "engine/world.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/Angler.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/boss/ActFishState.h"
#include "fishing/fish/boss/Coils.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/BossAppearService.h"
#include "fishing/round/zq_SpecialData.h"
#include "player/profile/SaveData_User.h"
#include "quests/NewMainQuest.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

using Fish = TargetFishing;
using enum FSMEvent;

// By how many degrees the rod turns at most from one frame to the next, of those that are noted, how far it moves
// before the player's eyes, and how far the line's end moves.
struct Swing {
  // std::exchange stores the new value and hands back the old, so each Note measures against the
  // one before it, and the first against the values taken when the Swing was made. Make it right
  // before the loop, or whatever moved in between counts as a single jump.
  void Note() {
    const Quat now = GameRodCtrl::Instance->node()->rotation();
    most = std::max(most, Math::Angle(std::exchange(last, now), now));
    rod = std::max(rod, Math::Distance(std::exchange(lastRod, Rod()), Rod()));
    line = std::max(line, Math::Distance(std::exchange(lastLine, Line()), Line()));
  }
  // Taken in the camera's own space, so a shake that moves camera and rod alike cancels out.
  static Vec3 Rod() { return GameCameraCtrl::Instance->tmThis->ToLocal(GameRodCtrl::Instance->node()->position()); }
  // In the world's space, unlike the rod, so this also counts a movement that the camera shares.
  static Vec3 Line() { return GameLureCtrl::Instance->node()->position(); }
  float most = 0, rod = 0, line = 0;
  // These starting values read the rod, the camera and the lure, so a Swing can be made only after
  // a fishing place has loaded.
  Quat last = GameRodCtrl::Instance->node()->rotation();
  Vec3 lastRod = Rod(), lastLine = Line();
};

class BossFight : public Angler {
 protected:
  // The save is ordered before Start, which logs in with it. The flag for the world boss is
  // written for other places too, so that nothing lingers from an earlier test.
  bool Meet(int place, const char* scene) {
    server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
    if (!Start()) return false;
    zq_ActHeroFishing::isWorldBoss = place == 10;
    ZqUtil::GoFishing(place, true, true, scene);
    return GetReady();
  }
  // Neither wins by chance before the test is done.
  static void Endure() {
    // Full and current health rise together, so the boss counts as unhurt. Calling this again
    // wipes out the blows so far.
    Fish::m_fHP = Fish::m_fCurHP = 1e6;
    Fish::m_fCurrPersionHP = 100;
  }
  // The condition runs in each frame of the fight and once more at its end, so the camera's height
  // is checked all the way and not just on arrival. The boss must exist by then, since Boss()
  // dereferences its instance.
  bool Comes(FSMEvent state) {
    return FightUntil([state] {
      EXPECT_GT(GameCameraCtrl::Instance->tmThis->position().y, 0.2F) << "under water";
      return Boss().State() == state;
    });
  }
  // After what a boss leaves to be seen.
  static bool IsHome() {
    drive::Run(10);
    return drive::Until([] { return Scene::active() == "UIMain"; });
  }
  // Empty while the label is switched off, because the player wouldn't see its text.
  static std::string WhyLost() {
    const Ref<Label> why = UI_InGame::Instance()->node()->FindDeep("m_lblDefeatWhy")->Get<Label>();
    return why->isOn() ? why->text() : "";
  }
  static GameActHeroFishCtrl& Boss() { return *GameActHeroFishCtrl::Instance; }
};

// The scene also names the test, so it must be unique and consist of letters, digits and
// underscores.
struct Hero {
  int place;
  const char* scene;
};
class HeroFight : public BossFight, public ::testing::WithParamInterface<Hero> {};
INSTANTIATE_TEST_SUITE_P(, HeroFight, ::testing::Values(Hero{8, "ActHero_01"}, Hero{9, "ActHero_02"}),
                         [](const auto& hero) { return std::string(hero.param.scene); });

// Leads one round from the cast through an exchange of blows and a forced stagger to the hero's
// death and the reward. Health is refilled ahead of the long waits, so the end comes where the
// test puts it.
TEST_P(HeroFight, EndsWithTheDeathOfTheHero) {
  ASSERT_TRUE(Meet(GetParam().place, GetParam().scene));
  ASSERT_TRUE(Cast());
  drive::Film("appears", 45);
  ASSERT_TRUE(Comes(ActFishPatrol_E));
  EXPECT_GT(Boss().tmFish->position().y, -2) << "nobody sees it down there";
  EXPECT_EQ(FSMRule::GameFighting_R, Round());
  EXPECT_EQ(100, Fish::m_fCurrPersionHP);
  Endure();
  // Stops at the player's first wound or when the round ends some other way; the next check tells
  // the two apart.
  ASSERT_TRUE(FightUntil([] { return Fish::m_fCurrPersionHP < 100 || Round() != FSMRule::GameFighting_R; }));
  // The plus turns the enum into a number that the stream can print.
  ASSERT_EQ(FSMRule::GameFighting_R, Round())
      << +Fish::m_lastLineBreakWhy << " tension " << zq_EquipInfo::m_fCurTensRate;
  EXPECT_LT(Fish::m_fCurHP, Fish::m_fHP);
  EXPECT_LT(Math::Angle(GameCameraCtrl::Instance->tmThis->rotation(), GameRodCtrl::Instance->node()->rotation()), 90)
      << "his rod turns with him";
  GameCameraCtrl::Instance->WobbleBegin(0.2F, 0.5F);  // while the hit still shakes him
  drive::Run(0.5F);
  // Measured on the rod's parent: anything left over here would be an offset that the shake never
  // gave back.
  EXPECT_LT(Math::Distance(zq_SpecialData::vRodInitPos, GameRodCtrl::Instance->node()->parent()->localPosition()),
            0.01F)
      << "his hand comes back";
  // The exchange has cost both sides health, and more blows can fall before the boss patrols
  // again.
  Endure();
  ASSERT_TRUE(Comes(ActFishPatrol_E));
  StateAnimator& animator = *Boss().m_ActFishState->MAnim;
  animator.SetTrigger(animator.states[2].name);  // a skill, in this very moment
  // Trigger and change of rule fall into the same frame, so the animator has two wishes at once.
  // The state changes immediately; the animation gets three frames and must end up in the hit, not
  // in the skill.
  Boss().ChangeRule(FSMRule::ActFishBeat_R);
  EXPECT_EQ(ActFishBeat_E, Boss().State());
  drive::Frames(3);
  EXPECT_EQ("ShouJi", animator.state());
  ASSERT_TRUE(Comes(ActFishPatrol_E));

  // One point is left for the player's ordinary fighting to take, so the boss dies by a real blow
  // and not by a call from the test.
  Fish::m_fCurHP = 1;
  ASSERT_TRUE(FightUntil([] { return Round() == FSMRule::GameReady_R; }));
  EXPECT_TRUE(GameCameraCtrl::Instance->isBossDead);
  drive::Film("dies", 45);
  EXPECT_EQ("M_siwang", Boss().m_ActFishState->MAnim->state());
  EXPECT_EQ(ActFishIdle_E, Boss().State());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());

  drive::Run(5);
  EXPECT_GT(GameCameraCtrl::Instance->MainCamera->view, 15) << "it doesn't come ever nearer";
  EXPECT_EQ(1, zq_UserInfo::UserData()->m_nAHTimeFree);
  // Noted before the button is tapped, for the comparison at home must show what the reward added.
  const int gold = zq_UserInfo::UserData()->m_nGold();
  EXPECT_TRUE(drive::Tap(IViewInGame_Success::Current()->node()->FindDeep("m_btnActHeroGetReward")));
  EXPECT_TRUE(IsHome());
  EXPECT_LT(gold, zq_UserInfo::UserData()->m_nGold());
}

TEST_P(HeroFight, IsLostWithThePlayersLastPoint) {
  ASSERT_TRUE(Meet(GetParam().place, GetParam().scene));
  ASSERT_TRUE(Cast());
  ASSERT_TRUE(Comes(ActFishAppear_E));
  drive::Run(1.3F);
  EXPECT_TRUE(Boss().node()->FindDeep("goes under")->active());  // the water stirs where it will come up
  ASSERT_TRUE(Comes(ActFishPatrol_E));
  Endure();
  // Has to follow Endure, which sets the player to 100. The boss keeps its million, so the round
  // ends with the player's loss and not with a win.
  Fish::m_fCurrPersionHP = 1;
  // Returns as soon as the round is neither hooking nor fighting, so the next line sees the first
  // state after the fight.
  Fight(true);
  EXPECT_EQ(FSMRule::GameDefeat_R, Round());
  EXPECT_EQ(ActFishDefeat_E, Boss().State());
  EXPECT_EQ(Fish::LineBreak::ActHeroHPZero, Fish::m_lastLineBreakWhy);
  drive::Run(4);
  drive::Picture("defeat");
  // Asked before IsHome, since WhyLost looks the label up in the UI of the round.
  EXPECT_EQ(LocalizationFishS::Get("_Defeat_Hit"), WhyLost());
  EXPECT_TRUE(IsHome());
  EXPECT_FALSE(SingleView<ViewInGame_FailV2>::Living());
  const Ref<Node> questsArrow = Node::FindType<NewMainQuest>()->node()->FindDeep("m_BtnUICtr");
  EXPECT_TRUE(drive::Until([&questsArrow] { return questsArrow->active(); }));
}

TEST_P(HeroFight, EndsForTheRobotToo) {
  ASSERT_TRUE(Meet(GetParam().place, GetParam().scene));
  AutoRobotCtrl::Switch_Robot = true;
  // Nobody calls Cast here: with the switch on, the robot has to throw and hook by itself.
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameFighting_R; }));
  // Both are read once the fight is on. The same number of casts at home means that the robot
  // hasn't thrown again after its win.
  const int gold = zq_UserInfo::UserData()->m_nGold(), casts = zq_UserInfo::UserData()->m_nCastingCnt;
  Fish::m_fCurHP = 1;
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  EXPECT_LT(gold, zq_UserInfo::UserData()->m_nGold());
  EXPECT_EQ(casts, zq_UserInfo::UserData()->m_nCastingCnt);
}

TEST_P(HeroFight, WaitsWhileThePlayerIsAtHisAquarium) {
  ASSERT_TRUE(Meet(GetParam().place, GetParam().scene));
  const ViewInner_InGame& panel = *InGameUICtrlS::InGameActionNew();
  // The button for the aquarium belongs to the function list, so the list is opened first unless
  // it already is.
  if (panel.eFunctionType != FunctionType::Open) drive::Tap(panel.m_btnShowFunctionList);
  drive::Run(1);
  ASSERT_TRUE(drive::Tap(panel.m_btnAqua));
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(IAquaUI::Instance(AquaUIInterface::AquaMainUI)); }));
  drive::Run(2);
  drive::Back();
  // Back must lead to the same fight and not to the house; a failure prints where it led instead.
  EXPECT_TRUE(drive::Until([] { return Scene::active() == GetParam().scene; })) << Scene::active();
}

TEST_F(BossFight, TheWorldBossOutlivesEverybodyButItsEvent) {
  const auto event = Ptr<WorldBossActivity>::New();
  event->MActiveState = ActivityState::Activiting;
  event->BossTotalHP = 240'000;
  // 200 of 240,000 is 1/1200 of the whole.
  event->HPBoss = 200;  // less than one point here
  ASSERT_TRUE(Meet(10, "WorldBoss_01"));
  WorldBossActivity::CurrActivity = event;
  ASSERT_TRUE(Cast());
  EXPECT_GT(Node::FindTagged("Fish")->Find("body")->localPosition().y, -0.05F) << "it dives from where it lay";
  drive::Film("kun", 60);
  // The remainder becomes one whole point; at 0 the boss would be dead before the fight.
  EXPECT_EQ(1, Fish::m_fCurHP);
  ASSERT_TRUE(Comes(ActFishSkill_E));
  EXPECT_EQ("Sha", Boss().m_ActFishState->MAnim->state()) << "its worst, at once";
  int frames = 0;
  Swing swing;
  // Without Endure the boss stays at its single point while an able player fights for 300 frames,
  // five seconds at 60 a second. Should its health reach 0, the loop stops early and the check
  // below fails.
  FightUntil([&] {
    swing.Note();
    return Fish::m_fCurHP <= 0 || ++frames > 300;
  });
  EXPECT_LT(swing.most, 10);
  EXPECT_LT(swing.rod, 0.1F) << "a blow shakes it with the player";
  EXPECT_GT(Fish::m_fCurHP, 0);
  EXPECT_EQ(FSMRule::GameFighting_R, Round());
  // The end of the event, not anybody's health, has to finish the round.
  event->MActiveState = ActivityState::CloseActivity;
  drive::Run(0.1F);
  EXPECT_EQ(FSMRule::GameDefeat_R, Round());
  GameMainCtrl::Instance->ChangeRule(FSMRule::GameReady_R);
  drive::Run(0.5F);
  const Vec3 lure = GameLureCtrl::Instance->node()->position();
  EXPECT_LT(Math::Distance(lure, GameRodCtrl::Instance->GetGuideToEnd()->position()), 1);
  drive::Run(4);
  // Compares just the beginning, so the label may go on after it.
  EXPECT_THAT(WhyLost(), ::testing::StartsWith(LocalizationFishS::Get("_Defeat_Gone")));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Angler, MeetsTheBossOfAPlace) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/boss.json");
  // Fixes which fish bites, so the boss doesn't depend on luck. Set before Enter, it holds from
  // the start of the round.
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = "Fish_01_03_10";
  drive::ScreenSize(540, 1200);
  ASSERT_TRUE(Enter(3));
  ASSERT_TRUE(Cast());
  // Cast returns as soon as the round turns to the hook, so these checks see the appearance at its
  // very start: first with its camera off, then two frames later with its model.
  ASSERT_TRUE(BossAppearService::m_objBossAppearPrefab);
  EXPECT_FALSE(BossAppearService::m_objBossAppearPrefab->Below<Camera>()->isOn()) << "its frame is still shut";
  drive::Frames(2);
  EXPECT_TRUE(BossAppearService::m_objBossAppearPrefab->Below<SkinnedRenderer>());
  drive::Film("boss", 4);
  const auto height = [](std::string_view name) { return Node::FindActive(name)->position().y; };
  // Makes 215, the least height by which the bait must stand above the background's middle.
  constexpr float apart = (300 + 130) / 2;
  EXPECT_GT(height("m_fishBait") - height("m_texMainBG"), apart) << "nothing covers the look at it";
  drive::Film("boss on", 12);
  drive::Run(0.3F);
  EXPECT_FALSE(BossAppearService::m_objBossAppearPrefab);
  ASSERT_TRUE(FightUntil([] { return Round() == FSMRule::GameFighting_R; }));
  EXPECT_EQ(1, Fish::m_iJumpTime);  // it begins with a leap
  int frames = 0;
  Swing swing;
  // Runs for 900 frames, fifteen seconds at 60 a second. No health is raised here, so the round
  // has to last that long by itself.
  FightUntil([&] {
    swing.Note();
    return ++frames > 900;
  });
  EXPECT_EQ(FSMRule::GameFighting_R, Round());
  EXPECT_LT(swing.most, 20);
  EXPECT_LT(swing.rod, 0.3F) << "it is shaken with the player";
  EXPECT_LT(swing.line, 1) << "the fish takes its time to turn";
}

// --- How they behave

struct Probe : ActFishState {
  using ActFishState::GetAllCanUseSkill, ActFishState::MEnergy, ActFishState::MFishActionList, ActFishState::ReadySkill,
      ActFishState::SKilPosTag, ActFishState::InitActFishPatrolState;
};

TEST(Boss, ChoosesTheCheapestSkillThatItCanUse) {
  const Ref<Node> eye = Node::New("eye");
  eye->tag("MainCamera");
  eye->Add<Camera>();
  const Ref<Probe> boss = Node::New("boss")->Add<Probe>();
  struct {
    const char* name;
    // With 30 energy none will do: "cooling" is affordable but has waited 0 of 9, and the others
    // cost 40 or more. With 50, "dear" is still too much, and "cheap" at 40 beats "middle" at 45
    // although it stands last in the list.
    float energy, length, waited;
  } const skills[] = {{"cooling", 5, 9, 0}, {"dear", 99, 0, 0}, {"middle", 45, 5, 4.9995F}, {"cheap", 40, 0, 0}};
  for (const auto& [name, energy, length, waited] : skills) {
    ActFishSkillAndAnim& skill = boss->MFishActionList.emplace_back();
    skill.SkillName = name;
    skill.EnergyConsumption = energy;
    skill.SkillCooling = length;
    skill.SkillCoolingCurr = waited;
    skill.LookX = 20;
  }
  boss->MEnergy = 30;
  boss->GetAllCanUseSkill();
  EXPECT_FALSE(boss->ReadySkill());
  boss->MEnergy = 50;
  // From 40 away, the place to strike from must lie 20 from the origin, as LookX says, and off to
  // the positive side.
  boss->node()->position({0, 0, 40});
  boss->GetAllCanUseSkill();
  ASSERT_TRUE(boss->ReadySkill());
  EXPECT_EQ("cheap", boss->ReadySkill()->SkillName);
  EXPECT_NEAR(20, Math::Length(boss->SKilPosTag), 0.01);
  EXPECT_GT(boss->SKilPosTag.x, 0);
  // Nearer than the circle from which it strikes, even right where the player is.
  for (const float away : {5.0F, 0.0F}) {
    // At 0 there is no direction from the player to the boss that could be stretched to 20, so the
    // result must not rest on one.
    boss->node()->position({0, 0, away});
    boss->InitActFishPatrolState();
    boss->GetAllCanUseSkill();
    EXPECT_NEAR(20, Math::Length(boss->SKilPosTag), 0.01);
  }
}

// Also after a leap to another place, however its parts differ in size. No part changes sides when it goes straight up
// or down.
TEST(Coils, KeepTheBodyTogether) {
  const Ref<Node> head = Node::New("snake");
  const Ref<Coils> coils = head->Add<Coils>();
  for (int i = 0; i < 8; ++i) {
    coils->parts.push_back(Node::New("part", head));
    // Sizes fall from 2 to 0.6, so each pair of neighbours has its own proper distance.
    coils->parts.back()->localScale(2 - 0.2F * static_cast<float>(i));
  }
  coils->wave = 1;
  std::vector<Quat> last(coils->parts.size());
  for (int frame = 0; frame < 240; ++frame) {
    const float angle = static_cast<float>(frame) * 0.05F;
    // An oval 9 to each side and 4.5 up and down, run through almost twice in 240 frames. From
    // frame 121 on it lies 100 further along x, which is the leap.
    head->position(Vec3(std::sin(angle), std::cos(angle) * 0.5F, 0) * 9.0F + Vec3(frame > 120 ? 100 : 0, 0, 0));
    drive::Frames();
    for (std::size_t i = 1; i < coils->parts.size(); ++i) {
      const Node &before = *coils->parts[i - 1], &part = *coils->parts[i];
      // Half of both sizes together: the first two parts, 2 and 1.8, belong 1.9 apart and may be
      // up to 2.66.
      const float gap = (before.localScale().x + part.localScale().x) / 2;
      ASSERT_LT(Math::Distance(before.position(), part.position()), gap * 1.4F) << frame << " " << i;
      const float turn = Math::Angle(std::exchange(last[i], part.rotation()), part.rotation());
      // Frame 0 merely fills `last`, which holds no real rotation before that.
      if (frame > 0) ASSERT_LT(turn, 16) << frame << " " << i;
    }
  }
}

}  // namespace
}  // namespace game
