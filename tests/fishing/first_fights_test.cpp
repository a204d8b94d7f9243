// What a beginner who has not skipped the lessons sees in the first fights.
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "player/profile/SaveData_User.h"
#include "tutorial/FightLesson.h"

namespace game {
namespace {

class FirstFights : public Angler, public testing::WithParamInterface<int> {
 protected:
  bool Hook(int catches) {
    if (!Enter()) return false;
    zq_UserInfo::UserData()->m_nIsSkipTut = 0;
    zq_UserInfo::UserData()->m_nCatchCnt = catches;
    drive::Run(1);
    return Cast() && FightUntil([] { return Round() == FSMRule::GameFighting_R; });
  }
};

TEST_P(FirstFights, TeachWhatToDo) {
  ASSERT_TRUE(Hook(GetParam()));
  const Ref<FightLesson> lesson = Node::FindType<FightLesson>();
  ASSERT_TRUE(lesson);
  const std::string first = lesson->text->text();
  EXPECT_TRUE(FightUntil([&] { return lesson->text->text() != first; }));
  drive::Run(0.4F);
  drive::Picture("lesson " + std::to_string(GetParam()));
  Fight(true);
  EXPECT_EQ(FSMRule::GameLanding_R, Round());
  EXPECT_TRUE(drive::Until([&] { return !lesson; })) << "it goes with the fight";
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(Catches, FirstFights, testing::Range(0, 4));

TEST_F(FirstFights, AreNotLost) {
  ASSERT_TRUE(Hook(4));
  for (const bool isSlack : {true, false}) {
    SCOPED_TRACE(isSlack);
    if (!isSlack) drive::Press(kReel);
    ASSERT_TRUE(FightUntil([] { return Round() == FSMRule::GamePause_R; }, false));
    if (!isSlack) drive::Release();
    drive::Run(0.5F);
    const Ref<Node> goOn = InGameUICtrlS::GetCtrl_Tension()->TutProtect->FindDeep("m_closeHint");
    drive::Tap(goOn);
    EXPECT_EQ(FSMRule::GamePause_R, Round()) << "not before it can have been read";
    drive::Run(3);
    drive::Picture(isSlack ? "too slack" : "too tight");
    EXPECT_TRUE(drive::Tap(goOn));
    drive::Run(0.2F);
    EXPECT_EQ(FSMRule::GameFighting_R, Round());
  }
  Fight(true);
  EXPECT_EQ(FSMRule::GameLanding_R, Round());
}

}  // namespace
}  // namespace game
