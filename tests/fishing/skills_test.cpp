/*
 * Checks the fish's and player's skills in two ways. The Skills tests give a fish chosen skills,
 * hold the round in its fighting rule frame by frame, and compare single values with their
 * originals. SkillsInAFight plays whole fights in child processes, once without a skill and once
 * with it, and looks for a difference between the two records. Both put a changed copy of the
 * current fish in place and then call BuffMonitor's Init, in that order, so that it starts from
 * the new skills.
 */
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <set>

#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "debug/TestFishForTop.h"
#include "engine/text.h"
#include "fishing/Angler.h"
#include "fishing/buffs/BuffMonitor.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/buffs/Sub_FishSkill.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/TargetFishing.h"

namespace game {
namespace {

struct Skills : FishingScene {
  // A fight in which the fish has these skills.
  void Begin(const std::string& first, const std::string& second = "") {
    ASSERT_TRUE(Enter());
    // Works on a copy, so the fish's entry in the tables keeps its own skills.
    const auto fish = Ptr<zq_FishData>::New(*TargetFishing::CurFishData());
    fish->m_sSkill1 = first;
    fish->m_sSkill2 = second;
    TargetFishing::CurFishData(fish);
    TargetFishing::m_fHP = TargetFishing::m_fCurHP = 100;
    BuffMonitor::Instance->Init();
  }
  static void Fight(int frames) {
    for (int i = 0; i < frames; ++i) {
      // Asks for the fighting rule before each frame, so that the round stays in the fight
      // although nobody plays it.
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
  // The second drag gives 500 over the original again, not 1000: the effect is taken back
  // completely in between.
  EXPECT_EQ(usual + 500, fish.Defense_Fish);
}

TEST_F(Skills, ThatWaitLeaveTheOthersAlone) {
  Begin("ALLDMGDOWN", "GUARD");  // both defend the fish
  const NewFishData& fish = *NewFishData::Instance;
  SkillManager::Drag();
  Fight(5);
  for (int i = 0; i < 4; ++i) {
    // The second skill is still waiting. In these frames it may neither add its own defence nor
    // reset the 500 of the first.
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
    // Counts the frames in which the player is slower than usual: one counter may slow him for a
    // single frame out of twenty.
    slowed += player.TakeUpSpeed_Person < usual ? 1 : 0;
  }
  EXPECT_EQ(1, slowed);
  TargetFishing::m_fCurHP = 5;
  Fight(5);
  // The skill gives back 50 points, from 5 to 55. It works once, so the next fall to 5 stays,
  // until Init makes it ready again.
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
  // The cover is still off right after the call and must be on 2.1 seconds later.
  drive::Run(2.1F);
  EXPECT_TRUE(cover->activeSelf());
  BuffProcessor::RestoreBlindness();
  EXPECT_FALSE(cover->activeSelf());
}

// --- In a real fight

std::set<std::string> SkillsOfTheSheets() {
  std::set<std::string> skills;
  // Ends at the first level without a row, so levels have to follow each other from 1 without a
  // gap.
  for (int level = 1; const auto row = zq_GameData::GetPersionCSV(level); ++level) {
    skills.insert({row->skill1, row->skill2, row->skill3, row->skill4, row->skill5});
  }
  for (const auto& [id, fish] : zq_GameData::m_dicFish) {
    skills.insert({fish->m_sSkill1, fish->m_sSkill2, fish->m_sSkill3, fish->m_sSkill4, fish->m_sSkill5});
  }
  std::erase_if(skills, [](const std::string& id) { return id.empty() || id == "DontHave"; });
  return skills;
}

class SkillsInAFight : public Angler {
 protected:
  // How the present fight goes on with this skill alone. A process of its own plays it, so that each begins here.
  std::string Story(const std::string& skill, std::uint32_t seed) {
    int ends[2];
    if (pipe(ends) != 0) return "";
    // The child gets a copy of the whole state. Whatever it plays leaves the parent's fight where
    // it was, so each story begins at the same point.
    const pid_t player = fork();
    if (player == 0) {
      const std::string story = Play(skill, seed);
      // Leaves without running exit handlers or static destructors, which belong to the parent's
      // test run.
      _exit(write(ends[1], story.data(), story.size()) < 0);
    }
    // The parent's own writing end has to be closed, else read would wait for more and never
    // report the end.
    close(ends[1]);
    std::string story(1 << 12, 0);
    std::size_t length = 0;
    // One read may bring just a part of the story, so it goes on until the child has closed its
    // end. It also stops when the 4096 bytes are full, as a read of size 0 returns 0.
    for (ssize_t got = 0; (got = read(ends[0], story.data() + length, story.size() - length)) > 0;) {
      length += static_cast<std::size_t>(got);
    }
    close(ends[0]);
    waitpid(player, nullptr, 0);
    return story.substr(0, length);
  }

 private:
  std::string Play(const std::string& skill, std::uint32_t seed) {
    const auto fish = Ptr<zq_FishData>::New(*TargetFishing::CurFishData());
    for (std::string* own : {&fish->m_sSkill1, &fish->m_sSkill2, &fish->m_sSkill3, &fish->m_sSkill4}) own->clear();
    fish->m_sSkill1 = skill;
    TargetFishing::CurFishData(fish);
    BuffMonitor::Instance->Init();
    TargetFishing::m_fHP = TargetFishing::m_fCurHP = 2000;
    // The same seed gives the same course of chance, so two stories differ through the skill.
    Random::Seed(seed);
    const float line = TargetFishing::m_fMaxDist;
    constexpr float near = 15;  // else it is landed
    std::string story;
    for (int second = 0; second < 50; ++second) {
      TargetFishing::m_fVirDist = std::max(TargetFishing::m_fVirDist, near);
      // It leaps whenever it can, with each seed from a later second on.
      TargetFishing::m_nJumpOdds = second < static_cast<int>(seed) ? 0 : 100;
      // For one second the line is just a fifth longer than the present distance, which gives
      // skills that depend on a nearly spent line their moment.
      if (second == 20) TargetFishing::m_fMaxDist = TargetFishing::m_fVirDist * 1.2F;  // nearly gone
      if (second == 21) TargetFishing::m_fMaxDist = line;
      if (second == 40) TargetFishing::m_fCurHP = 90;  // nearly beaten
      int frames = 0;
      FightUntil([&frames] { return ++frames > 60; });
      story += Text::Of(zq_FightingInfo::m_fCurStunValue) + " " + Text::Of(TargetFishing::m_fCurHP) + " " +
               Text::Of(TargetFishing::m_fVirDist) + "\n";
    }
    return story;
  }
};

TEST_F(SkillsInAFight, EachOfTheSheetsChangesIt) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/boss.json");
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = "Fish_01_03_04";  // leaps well
  ASSERT_TRUE(Enter(3));
  ASSERT_TRUE(Cast());
  ASSERT_TRUE(FightUntil([] { return Round() == FSMRule::GameFighting_R; }));
  constexpr std::uint32_t seeds = 12;  // the first leap may come without fury to lose, or the loss be made up at once
  std::vector<std::string> without;
  for (const std::string& skill : SkillsOfTheSheets()) {
    std::uint32_t seed = 0;
    // Tries further seeds as long as the skill changes nothing. The seed stays at the first one
    // that shows a difference; if none of the twelve does, it reaches 12 and the check below
    // fails.
    for (bool isSame = true; isSame && seed < seeds; seed += isSame ? 1 : 0) {
      // Stories without a skill are played when first needed and kept for the other skills. Seeds
      // rise by one from 0, so a missing story is always the next to append.
      if (seed == without.size()) without.push_back(Story("", seed));
      isSame = Story(skill, seed) == without[seed];
    }
    EXPECT_LT(seed, seeds) << skill;
  }
  // Fifty lines, one for each second, show that the story came through whole. Playing it again
  // must give the same text, or a difference would prove nothing about a skill.
  ASSERT_EQ(50, std::ranges::count(without[0], '\n'));
  EXPECT_EQ(without[0], Story("", 0));
}

TEST(SkillNames, LeadToTheSkillAndWhatItDoes) {
  EXPECT_EQ("FONE", SkillData::ChineseToEnglish("鱼一"));
  EXPECT_EQ("", SkillData::ChineseToEnglish("人一"));
  EXPECT_TRUE(SkillData::EnglishToChinese("HEEOIC").starts_with("英姿"));
}

}  // namespace
}  // namespace game
