#include "data/tables/FishTables.h"
#include "fishing/FishingScene.h"
#include "fishing/buffs/BuffMonitor.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/buffs/Sub_FishSkill.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/TargetFishing.h"

namespace game {
namespace {

struct Skills : FishingScene {
  // A fight in which the fish has these skills.
  void Begin(const std::string& first, const std::string& second = "") {
    ASSERT_TRUE(Enter());
    const auto fish = Ptr<zq_FishData>::New(*TargetFishing::CurFishData());
    fish->m_sSkill1 = first;
    fish->m_sSkill2 = second;
    TargetFishing::CurFishData(fish);
    TargetFishing::m_fHP = TargetFishing::m_fCurHP = 100;
    BuffMonitor::Instance->Init();
  }
  static void Fight(int frames) {
    for (int i = 0; i < frames; ++i) {
      GameMainCtrl::Instance->ChangeRule(FSMRule::GameFighting_R);
      drive::Frames(1);
    }
  }
};

TEST_F(Skills, LastWhileTheirConditionHolds) {
  Begin("ALLDMGDOWN");
  const NewFishData& fish = *NewFishData::Instance;
  const float usual = fish.Defense_Fish_Original;
  Fight(5);
  EXPECT_EQ(usual, fish.Defense_Fish);
  SkillManager::Drag();
  Fight(5);
  EXPECT_EQ(usual + 500, fish.Defense_Fish);
  SkillManager::UnDrag();
  Fight(5);
  EXPECT_EQ(usual, fish.Defense_Fish);
  SkillManager::Drag();
  Fight(5);
  EXPECT_EQ(usual + 500, fish.Defense_Fish);
}

TEST_F(Skills, ThatWaitLeaveTheOthersAlone) {
  Begin("ALLDMGDOWN", "GUARD");  // both defend the fish
  const NewFishData& fish = *NewFishData::Instance;
  SkillManager::Drag();
  Fight(5);
  for (int i = 0; i < 4; ++i) {
    EXPECT_EQ(fish.Defense_Fish_Original + 500, fish.Defense_Fish);
    Fight(1);
  }
}

TEST_F(Skills, OfOneUseWorkForOneFrameInAFight) {
  Begin("FALLDOWN", "TOUGH");
  const NewPersonData& player = *NewPersonData::Instance;
  const float usual = player.TakeUpSpeed_Person_Original;
  SkillManager::Counter();
  int slowed = 0;
  for (int i = 0; i < 20; ++i) {
    Fight(1);
    slowed += player.TakeUpSpeed_Person < usual ? 1 : 0;
  }
  EXPECT_EQ(1, slowed);
  TargetFishing::m_fCurHP = 5;
  Fight(5);
  EXPECT_EQ(55, TargetFishing::m_fCurHP);
  TargetFishing::m_fCurHP = 5;
  Fight(5);
  EXPECT_EQ(5, TargetFishing::m_fCurHP);
  BuffMonitor::Instance->Init();
  Fight(5);
  EXPECT_EQ(55, TargetFishing::m_fCurHP);
}

TEST_F(Skills, BlindThePlayerAfterAMoment) {
  Begin("BLINDNESS");
  const Ref<Node> cover = InGameUICtrlS::InGameFighting()->node()->FindDeep("Blindness");
  Sub_FishSkill::Instance->Blindness_B();
  EXPECT_FALSE(cover->activeSelf());
  drive::Run(2.1F);
  EXPECT_TRUE(cover->activeSelf());
  BuffProcessor::RestoreBlindness();
  EXPECT_FALSE(cover->activeSelf());
}

TEST(SkillNames, LeadToTheSkillAndWhatItDoes) {
  EXPECT_EQ("FONE", SkillData::ChineseToEnglish("鱼一"));
  EXPECT_EQ("", SkillData::ChineseToEnglish("人一"));
  EXPECT_TRUE(SkillData::EnglishToChinese("HEEOIC").starts_with("英姿"));
}

}  // namespace
}  // namespace game
