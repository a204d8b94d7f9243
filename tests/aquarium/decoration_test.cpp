// Tanks that only decorate. No scene holds one yet.
//   PICTURES=/tmp/pictures ./test SmallTanks
#include "aquarium/decoration/AquaCamera.h"
#include "aquarium/decoration/FishingTank.h"
#include "aquarium/tank/TigerAquaFish.h"
#include "engine/camera.h"
#include "engine/resources.h"
#include "fishing/round/scene/CreateFishing.h"
#include "server/played.h"

namespace game {
namespace {

// Eight names but seven real fish: "Nobody" stands in the middle, so the names after it show
// whether loading carries on past one that yields no fish.
const std::vector<std::string> kFish{"Fish_01_01_01", "Nobody",        "Fish_01_01_02", "Fish_01_01_03",
                                     "Fish_01_01_04", "Fish_01_01_05", "Fish_01_01_06", "Fish_01_01_07"};

struct SmallTanks : PlayedWindows {
  SmallTanks() {
    Node::New("loader")->Add<CreateFishing>();
    // Turns off the cameras that exist by now; one made later in a test stays on.
    for (const Ref<Camera>& other : Node::FindTypes<Camera>()) other->enabled(false);
  }
};

TEST_F(SmallTanks, HaveADayOfTenMinutes) {
  struct Case {
    int minute, second;
    DayState state;
  };
  // The minutes wrap at ten: 15:00 counts as 5:00 and gives bangwan, 19:59 counts as 9:59 and
  // gives wanshang. The pair 5:59 and 6:00 pins the edge between those two states.
  for (const Case& one : {Case{3, 59, DayState::baitian},
                          {15, 0, DayState::bangwan},
                          {5, 59, DayState::bangwan},
                          {6, 0, DayState::wanshang},
                          {19, 59, DayState::wanshang}}) {
    EXPECT_EQ(one.state, FishingTank::StateAt(one.minute, one.second)) << one.minute << ":" << one.second;
  }

  const Ref<Node> eye = Node::New("eye");
  eye->tag("MainCamera");
  eye->Add<Camera>();
  const Ref<FishingTank> tank = Resources::Make("View/Aqua/FishingTank")->Get<FishingTank>();
  tank->Init(kFish);
  int loaded = 0;
  // The callback is expected once for the whole list, not once per fish. It holds loaded by
  // reference, so it must run before this test returns.
  tank->StartLoadFish([&loaded] { ++loaded; });
  // The day goes on while they are on their way.
  for (const DayState state : {DayState::wanshang, DayState::baitian}) tank->m_UpdateDay(state);
  drive::Run(7);
  EXPECT_EQ(1, loaded);
  EXPECT_EQ(7U, tank->node()->AllBelow<TigerAquaFish>().size());
  drive::Picture("tank_day");
  // The loop above ended on baitian, so the day picture is already taken and two states remain.
  for (const auto& [state, picture] : {std::pair{DayState::bangwan, "tank_dusk"}, {DayState::wanshang, "tank_night"}}) {
    tank->m_UpdateDay(state);
    drive::Run(7);
    drive::Picture(picture);
  }
}

TEST_F(SmallTanks, StandBehindTheWindows) {
  CreateAqua::Show(kFish);
  // Showing twice must still leave a single AquaCamera.
  CreateAqua::Show(kFish);
  drive::Run(2);
  const auto views = Node::FindTypes<AquaCamera>();
  ASSERT_EQ(1U, views.size());
  // The same list gives five fish here, against seven in the FishingTank.
  EXPECT_EQ(5U, views[0]->node()->AllBelow<TigerAquaFish>().size());
  views[0]->_SetBgTex(1);
  drive::Run(1);
  drive::Picture("tank_behind");
  CreateAqua::Hide();
  // The camera may outlast the call to Hide(), so frames pass before the check.
  drive::Frames();
  EXPECT_FALSE(Node::FindType<AquaCamera>());
}

}  // namespace
}  // namespace game
