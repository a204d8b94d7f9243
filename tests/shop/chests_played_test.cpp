// Chests with the finger, over the real server: at the water and in the store.
#include "data/Equip.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "player/profile/SaveData_User.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/chests/BoxProduct.h"
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"
#include "shop/chests/ViewTiny_FailBoxAnim.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"
#include "shop/chests/ViewTiny_OpenBoxTenAnim.h"

namespace game {
namespace {

template <class Window>
bool IsOpen() {
  return SingleView<Window>::IsLifeOn(true);
}
// Touches the button as a finger would, so it has to be reachable on the screen. A failed ASSERT
// leaves this function only, and the calling test goes on.
template <class Window>
void Tap(const char* button) {
  ASSERT_TRUE(IsOpen<Window>()) << button;
  EXPECT_TRUE(drive::Tap(SingleView<Window>::Living()->node()->FindDeep(button))) << button;
  drive::Run(0.5F);
}

// The hint to tap appears when the chest has shown everything. Without a window this is false, so
// it can be polled before the window opens.
template <class Window>
bool HasBeenSeen() {
  const Ref<Window> chest = SingleView<Window>::Living();
  return chest && chest->node()->FindDeep("tapHint")->active();
}

TEST_F(StartedGame, APackOfChestsIsBoughtInTheStore) {
  // Events and player have to be in place before Start, since the game asks for them as it starts.
  Files::MakeFolder(server.board);
  Files::Write(server.board + "/activities.json", R"({"activities":[{"kind":101,"status":7,"discounts":[100,100,50],)"
                                                  R"("start":"2020-01-01 00:00:00","days":25000}]})");
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  ASSERT_TRUE(Start());
  drive::Run(3);
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnChest")));
  // The window alone is not enough: its LimitAdvertInfo has to be there as well.
  ASSERT_TRUE(drive::Until([] {
    const Ref<ViewTiny_RandomStore> store = SingleView<ViewTiny_RandomStore>::Living();
    return store && store->LimitAdvertInfo;
  }));
  drive::Run(2);
  drive::Picture("house 1");
  // The place of this pack in the store, and in the discounts above, where the third is 50.
  constexpr std::size_t tenAmethysts = 2;
  ASSERT_TRUE(drive::Tap(
      SingleView<ViewTiny_RandomStore>::Living()->list_BoxProducts.at(tenAmethysts)->node()->FindDeep("btn_Box")));
  drive::Run(1);
  drive::Picture("house 2");
  Tap<ViewTiny_BuyBox_MakeSure>("btn_Buy");
  ASSERT_TRUE(drive::Until(&HasBeenSeen<ViewTiny_OpenBoxTenAnim>));
  drive::Picture("house 3");
  // Going back must not close the chest, since the tap that follows needs it open.
  drive::Back();
  Tap<ViewTiny_OpenBoxTenAnim>("btn_Click");
  drive::Run(1);
  drive::Picture("house 4");
  EXPECT_FALSE(IsOpen<ViewTiny_OpenBoxTenAnim>());
  EXPECT_TRUE(IsOpen<ViewTiny_RandomStore>());
  // Half of 270, so 135 jewels are gone.
  EXPECT_EQ(jewels - 270 / 2, zq_UserInfo::UserData()->m_nCash());
  drive::Back();
  EXPECT_TRUE(drive::Until([] { return !IsOpen<ViewTiny_RandomStore>(); }));
}

TEST_F(FishingScene, AChestComfortsAfterALostFish) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/trader.json");
  ASSERT_TRUE(Enter());
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  // Opened directly, without a fish being lost first.
  SingleView<ViewTiny_FailBoxAnim>::Instance()->Open();
  // The two pictures show the window before and after its offer has appeared.
  drive::Run(1.5F);
  drive::Picture("water 1");
  drive::Run(2);
  drive::Picture("water 2");
  Tap<ViewTiny_FailBoxAnim>("btn_Buyone");
  drive::Run(0.5F);
  drive::Picture("water 3");
  Tap<ViewTiny_BuyBox_MakeSure>("btn_Buy");
  ASSERT_TRUE(drive::Until(&HasBeenSeen<ViewTiny_OpenBoxAnim>));
  Tap<ViewTiny_OpenBoxAnim>("btn_Click");
  drive::Run(1);
  drive::Picture("water 5");
  EXPECT_FALSE(IsOpen<ViewTiny_OpenBoxAnim>());
  // A single chest at its full price, as no event is set here.
  EXPECT_EQ(jewels - 60, zq_UserInfo::UserData()->m_nCash());
  // Opening a chest may change the speed of the game, and it has to be normal again.
  EXPECT_EQ(1, Time::scale());
  // With all windows gone, the water has to take the finger again and the control return to
  // waiting.
  drive::Drag({0, -390}, {0, -90});
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameWait_R; }));
}

}  // namespace
}  // namespace game
