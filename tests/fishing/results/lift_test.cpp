// The moment of the catch: the fish is lifted and hangs, and all of it is seen.
//   PICTURES=/tmp/pictures ./test Lift
#include "engine/camera.h"
#include "fishing/results/QuickRound.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "net/session/Netres.h"

namespace game {
namespace {

struct Catch {
  int style;
  const char* fish;
  int grade;
};

class Lift : public QuickRound, public ::testing::WithParamInterface<Catch> {
 protected:
  // Its lowest and highest point on the screen, from 0 to 1; outside of that when it leaves the picture at a side.
  static Vec2 Seen() {
    const GameFishCtrl& fish = *GameFishCtrl::Instance;
    const Camera& eye = *GameCameraCtrl::Instance->MainCamera;
    const Vec3 mouth = fish.GetLureDummyPosition(), tail = fish.tmFish->position() * 2.0F - mouth;
    const Vec3 a = eye.WorldToView(mouth), b = eye.WorldToView(tail);
    const bool isInside = std::min(a.x, b.x) > 0 && std::max(a.x, b.x) < 1;
    return isInside ? Vec2(std::min(a.y, b.y), std::max(a.y, b.y)) : Vec2(-1, 2);
  }
};

TEST_P(Lift, ShowsTheWholeFish) {
  const auto [style, fish, grade] = GetParam();
  ASSERT_TRUE(Start());
  zq_UserInfo::m_MainTen->FightingStyle = style;
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  ASSERT_TRUE(Land(fish, grade));
  Vec3 last = GameFishCtrl::Instance->vFishPos;  // where it gave up
  for (int i = 0; i < 18; ++i) {                 // out of the water
    const Vec3 place = GameFishCtrl::Instance->tmFish->position();
    EXPECT_LT(Math::Distance(std::exchange(last, place), place), 3) << i;
    drive::Frames();
  }
  for (int i = 0; GameFishCtrl::Instance->GetCtrl_R() == FSMRule::FishLifting_R; ++i) {
    const Vec2 seen = Seen();
    EXPECT_GT(seen.x, 0.02F) << i;
    EXPECT_LT(seen.y, 0.98F) << i;
    drive::Frames();
    if (i % 40 == 0)
      drive::Picture(std::string("lift_") + fish + std::to_string(style) + "_" + std::to_string(100 + i));
  }
  ASSERT_TRUE(drive::Until([] { return GameFishCtrl::Instance->GetCtrl_R() == FSMRule::FishPostHang_R; }));
  drive::Run(2);
  drive::Picture(std::string("hangs_") + fish + std::to_string(style));
  constexpr float card = 0.44F, stars = 0.78F;
  EXPECT_GT(Seen().x, card);
  EXPECT_LT(Seen().y, stars);
}

INSTANTIATE_TEST_SUITE_P(, Lift,
                         ::testing::Values(Catch{1, "Fish_01_01_01", 0}, Catch{1, "Fish_01_01_10", 6},
                                           Catch{0, "Fish_01_01_01", 0}, Catch{0, "Fish_01_01_10", 6}));

}  // namespace
}  // namespace game
