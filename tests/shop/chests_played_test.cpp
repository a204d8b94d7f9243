// Chests at the water: from the comfort for a lost fish to the next cast, over the real server.
#include "data/Equip.h"
#include "engine/time.h"
#include "fishing/FishingScene.h"
#include "player/profile/SaveData_User.h"
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"
#include "shop/chests/ViewTiny_FailBoxAnim.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"

namespace game {
namespace {

template <class Window>
bool IsOpen() {
  return SingleView<Window>::IsLifeOn(true);
}
template <class Window>
void Tap(const char* button) {
  ASSERT_TRUE(IsOpen<Window>()) << button;
  EXPECT_TRUE(drive::Tap(SingleView<Window>::Living()->node()->FindDeep(button))) << button;
  drive::Run(0.5F);
}

TEST_F(FishingScene, AChestComfortsAfterALostFish) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/trader.json");
  ASSERT_TRUE(Enter());
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  SingleView<ViewTiny_FailBoxAnim>::Instance()->Open();
  drive::Run(1.5F);
  drive::Picture("water 1");
  drive::Run(2);
  drive::Picture("water 2");
  Tap<ViewTiny_FailBoxAnim>("btn_Buyone");
  drive::Run(0.5F);
  drive::Picture("water 3");
  Tap<ViewTiny_BuyBox_MakeSure>("btn_Buy");
  EXPECT_TRUE(drive::Until([] {
    const Ref<ViewTiny_OpenBoxAnim> chest = SingleView<ViewTiny_OpenBoxAnim>::Living();
    return chest && chest->node()->FindDeep("tapHint")->active();
  }));
  Tap<ViewTiny_OpenBoxAnim>("btn_Click");
  drive::Run(1);
  drive::Picture("water 5");
  EXPECT_FALSE(IsOpen<ViewTiny_OpenBoxAnim>());
  EXPECT_EQ(jewels - 60, zq_UserInfo::UserData()->m_nCash());
  EXPECT_EQ(1, Time::scale());
  drive::Drag({0, -390}, {0, -90});
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameWait_R; }));
}

}  // namespace
}  // namespace game
