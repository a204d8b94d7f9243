/*
 * Feeds the fight's display with chosen values and reads back what it shows: labels, colours,
 * sprites and active nodes. Begin() opens a place, switches the round to fighting and sets the
 * fish and the line; after that a test writes to the static fight data and lets time run. Hurt()
 * passes damage in and Numbers() reads the floating numbers that come of it. The steps within a
 * test build on each other, so moving one or changing its running time changes what later ones
 * find.
 */
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/FishingScene.h"
#include "fishing/fight/FightingProcData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/Sub_DamageFloat.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/TargetFishing.h"
#include "player/profile/SaveData_User.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

using Fish = TargetFishing;
using testing::ElementsAre;
using testing::IsEmpty;

// The fight's display over a place, with a fish of 100 hit points.
struct FightBars : FishingScene {
  void Begin(bool isBoss = false) {
    ASSERT_TRUE(Enter());
    zq_ActHeroFishing::isActHero = isBoss;
    fight = InGameUICtrlS::InGameFighting();
    // The rule is changed first and the values are written after it, so that they stand whatever
    // the start of a fight sets.
    GameMainCtrl::Instance->ChangeRule(FSMRule::GameFighting_R);
    Fish::m_fHP = Fish::m_fCurHP = 100;
    Fish::m_fMaxDist = 50;
    Fish::m_fVirDist = 9;
    Fish::m_bJump = false;
    Fish::FishState = FSMRule::Fighting1StepCycle_R;
    GameFishCtrl::Instance->vFishPos = {0.6F, -0.1F, 8};
    fight->HpBarState(FISHINFO_STATE::In);
    fight->JudgeState_ActiveTopBar(true);
    drive::Frames(2);
  }
  Ref<Node> Part(std::string_view name) const { return fight->node()->FindDeep(name); }
  // As the formulas do.
  static void Hurt(double points, bool critical = false) {
    // The hit points fall at once, while fDamage gathers and isCRL stays set until the display
    // takes them. HPValueTo() comes last, when all three are up to date.
    Fish::m_fCurHP -= points;
    FightingProcData::fDamage += points;
    FightingProcData::isCRL |= critical;
    SubCtrl_HpSDamage::Instance->HPValueTo();
  }
  // Gives one string for each active number, in the order of the pool. The labels of a number are
  // joined, and those named Shadow are left out.
  std::vector<std::string> Numbers() const {
    std::vector<std::string> numbers;
    for (const Ref<Node>& number : Part("pool")->children()) {
      if (!number->active()) continue;
      std::string& text = numbers.emplace_back();
      for (const Ref<Label>& label : number->AllBelow<Label>()) {
        if (label->node()->name() != "Shadow") text += label->text();
      }
    }
    return numbers;
  }

  Ref<ViewTiny_InGameFighting> fight;
};

TEST_F(FightBars, DamageGathersUntilItBecomesANumberAndTheBarFollows) {
  Begin();
  const Ref<Sprite> value = Part("m_sprHpHpHp")->Get<Sprite>();
  // A full bar has a fill of 0.6, so the later values are shares of that and not of 1.
  EXPECT_FLOAT_EQ(0.6F, value->fill());

  // One point of damage shows as 240, so this makes 0.24, too little for a number. It must not be
  // lost, though, and neither must its critical flag.
  Hurt(0.001, true);  // a quarter of a point
  drive::Run(1);
  EXPECT_THAT(Numbers(), IsEmpty());
  Hurt(9.999);
  EXPECT_FLOAT_EQ(0.6F, value->fill()) << "moves with the number";
  drive::Run(0.55F);
  // 0.001 and 9.999 make 10, shown as 2400. It counts as critical although only the tiny first
  // part was.
  EXPECT_THAT(Numbers(), ElementsAre("2400")) << "critical";
  // 90 of 100 points are left, and 0.6 * 0.9 = 0.54.
  EXPECT_NEAR(0.54F, value->fill(), 1e-4);
  EXPECT_EQ(2400, Fish::m_fFishingDamage);
  drive::Picture("fight_critical");

  Hurt(50);
  drive::Run(0.6F);
  // 50 points make 12000, in the slanted style of a plain hit. The first number is still floating
  // and stands before it.
  EXPECT_THAT(Numbers(), ElementsAre("2400", "[i]12000[/i]"));
  EXPECT_EQ(Color(1, 0.922F, 0.016F, 1), value->color());
  drive::Picture("fight_normal");

  Fish::FishState = FSMRule::DizzyCycle_R;
  Hurt(10);
  // Long enough for both earlier numbers to fade, so an empty list also shows that the hit on the
  // dizzy fish made none.
  drive::Run(6);
  EXPECT_THAT(Numbers(), IsEmpty()) << "each has gone, and none comes from a dizzy fish";
  // Skill damage is shown as given, without the factor of 240, and even over a dizzy fish.
  Sub_DamageFloat::Instance->DamageSkillRunning(98123);
  drive::Run(0.3F);
  EXPECT_THAT(Numbers(), ElementsAre("[i]98123[/i]"));
  drive::Picture("fight_skill");

  // The skill's number has been up for only 0.3 seconds when the bar closes, so opening it again
  // must not bring it back.
  fight->JudgeState_ActiveTopBar(false);
  drive::Run(2);
  fight->JudgeState_ActiveTopBar(true);
  EXPECT_THAT(Numbers(), IsEmpty()) << "none is left from the fight before";
}

TEST_F(FightBars, TheLineWarnsWhenLittleOfItIsLeft) {
  Begin();
  const Ref<Label> current = Part("m_lblCurrLine")->Get<Label>();
  const Ref<Node> alarm = Part("alarm");
  const Color yellow{1, 0.922F, 0.016F, 1}, red{1, 0, 0, 1};
  struct Case {
    float distance;
    Color color;
    bool alarm;
  };
  zq_UserInfo::UserData()->m_nCatchCnt = 9;  // beginners see colours for the line's way too
  zq_UserInfo::UserData()->m_nLevel(9);
  // With a line of 50, a distance of 41 turns the label yellow and 46 turns it red with the alarm.
  // The last case goes back to 30 to see both taken away again.
  for (const Case& one : {Case{20, White, false}, {41, yellow, false}, {46, red, true}, {30, White, false}}) {
    Fish::m_fVirDist = one.distance;
    drive::Frames(2);
    EXPECT_EQ(LocalizationFishS::GetLengthOfLineDis(one.distance), current->text());
    EXPECT_EQ(one.color, current->color()) << one.distance;
    EXPECT_EQ(one.alarm, alarm->active()) << one.distance;
    if (one.alarm) drive::Picture("fight_line");
  }
  Fish::m_fVirDist = 55;
  drive::Frames(2);
  // A fish beyond the line's end pushes the limit out with it, from 50 to 55.
  EXPECT_EQ(55, Fish::m_fMaxDist);

  // The reason is written before the bar closes, because the closing decides which defeat is
  // shown.
  Fish::m_lastLineBreakWhy = Fish::LineBreak::BeyondLineLen;
  Fish::m_bAllowFishJump = true;
  fight->JudgeState_ActiveTopBar(false);
  drive::Run(0.3F);
  EXPECT_TRUE(Part("m_goLineDefeat")->active());
  drive::Picture("fight_line_out");
}

TEST_F(FightBars, EachMessageShowsAndEnds) {
  Begin();
  NewPersonData::Instance->isComboOpen = true;
  Fish::IsCriticalStrike = false;
  Fish::m_iComboTime = 0;
  for (int i = +FIGHTING_MSG::TensionAnger; i < +FIGHTING_MSG::Extend; ++i) {
    const auto message = static_cast<FIGHTING_MSG>(i);
    // The number of the message decides which node plays it: 0, then up to 9, up to 13, and the
    // rest.
    const Ref<Node> text = Part(i == 0    ? "subCtrlAngerAnim"
                                : i <= 9  ? "subCtrlComboAnim"
                                : i <= 13 ? "subCtrlLongRunAnim"
                                          : "subCtrlDeadAnim");
    fight->Msg_Combo(message);
    drive::Run(0.5F);
    // Message 0 is expected to leave its node off; the others must show theirs after half a second
    // and be gone after three.
    EXPECT_EQ(i > 0, text->active()) << EnumName(message);
    drive::Picture("fight_" + EnumName(message));
    drive::Run(2.5F);
    EXPECT_FALSE(text->active()) << EnumName(message);
  }
  // The count began at 0, so 45 is what one pass through the messages adds.
  EXPECT_EQ(45, Fish::m_iComboTime);

  fight->Msg_Combo(FIGHTING_MSG::ReelCombo_1);
  drive::Run(0.5F);
  fight->Msg_Combo(FIGHTING_MSG::ReelCombo_2);
  drive::Run(0.9F);
  // This is 1.4 seconds after the first message but 0.9 after the second, whose time must count
  // from its own start.
  EXPECT_TRUE(Part("subCtrlComboAnim")->active()) << "a new one prolongs it";
}

TEST_F(FightBars, AgainstABossThePlayerHasHitPointsToo) {
  Begin(true);
  // Gives the number of lit pips and the index of the last one that blinks, or -1 if none does.
  const auto blinking = [this] {
    int lit = 0, blinks = -1, at = 0;
    for (const Ref<Node>& pip : Part("listBoatHP")->parent()->children()) {
      if (pip->Get<Sprite>()->sprite == "Boat_HPLight") ++lit;
      if (pip->Get<TweenAlpha>()->enabled()) blinks = at;
      ++at;
    }
    return std::pair(lit, blinks);
  };
  Fish::m_fPersionHP = 100;
  struct Case {
    float left;
    std::pair<int, int> pips;
    std::string boat;
  };
  // At 75 four pips are lit and the fourth blinks; at 30 two are lit and the second blinks. Below
  // zero none is lit, but the boat keeps its picture 1.
  for (const Case& one :
       {Case{80, {4, -1}, "4"}, {75, {4, 3}, "4"}, {60, {3, -1}, "3"}, {30, {2, 1}, "2"}, {-5, {0, -1}, "1"}}) {
    Fish::m_fCurrPersionHP = one.left;
    SubCtrl_HpSDamage::Instance->PersionHPValueTo();
    drive::Run(1);
    EXPECT_EQ(one.pips, blinking()) << one.left;
    EXPECT_EQ(one.boat, Part("boat")->Get<Sprite>()->sprite);
    drive::Picture("fight_boss_" + one.boat);
  }
  Hurt(12.5);
  drive::Run(1);
  EXPECT_EQ("87.50%", Part("lblActHeroHPPercent")->Get<Label>()->text());
  EXPECT_THAT(Numbers(), IsEmpty()) << "a hero's bar tells enough";
  // The event ends in mid-fight.
  zq_ActHeroFishing::isWorldBoss = true;
  WorldBossActivity::CurrActivity = nullptr;
  Hurt(10);
  drive::Run(1);
  // Only the new 10 points show, as 2400. The 12.5 dealt to the boss before must not be added,
  // which would make 5400.
  EXPECT_THAT(Numbers(), ElementsAre("[i]2400[/i]"));
}

}  // namespace
}  // namespace game
