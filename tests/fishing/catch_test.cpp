// A whole round, played with the finger.
#include "fishing/FishingScene.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

constexpr Vec2 kReel{0, -390};

FSMRule Round() { return GameMainCtrl::Instance->GetCtrl_R(); }

// Holds the reel while the line bears it, and taps away what somebody says.
bool Fight(const std::function<bool()>& isOver) {
  bool isHeld = false;
  for (int frames = 0; frames < 60 * 120 && !isOver(); ++frames) {
    const bool holds = zq_EquipInfo::m_fCurTensRate < 0.6F;
    if (holds != isHeld) holds ? drive::Press(kReel) : drive::Release();
    isHeld = holds;
    drive::Frames();
    if (Time::scale() == 0 && frames % 30 == 0) {
      if (isHeld) drive::Release();
      isHeld = false;
      drive::Tap({0, 0});
    }
    if (frames % 120 == 0) drive::Picture("fight " + std::to_string(1000 + frames / 60));
  }
  if (isHeld) drive::Release();
  return isOver();
}

TEST_F(FishingScene, AFishIsCaught) {
  ASSERT_TRUE(Enter());
  drive::Run(1);
  drive::Picture("1 ready");
  drive::Drag(kReel, kReel + Vec2(0, 300));
  drive::Run(0.5F);
  drive::Picture("2 cast");
  for (int i = 0; i < 600 && Round() != FSMRule::GameHook_R; ++i) drive::Frames();
  drive::Picture("3 bite");
  ASSERT_EQ(FSMRule::GameHook_R, Round());
  EXPECT_TRUE(Fight([] { return Round() != FSMRule::GameHook_R && Round() != FSMRule::GameFighting_R; })) << +Round();
  drive::Run(1);
  drive::Picture("5 landing");
  drive::Run(3);
  drive::Picture("6 landed");
  drive::Run(4);
  drive::Picture("7 landed");
  std::cout << EnumName(Round()) << "\n";
}

}  // namespace
}  // namespace game
