// What a player has done is shown by the window in which he did it, though no answer comes, not even to the second
// request.
#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "items/StoreItem.h"
#include "items/equipment/page/UI_RodReelInfo.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "items/equipment/page/ViewTiny_UpgToMax.h"
#include "items/market/ViewTiny_Decomposition_MakeSure.h"
#include "net/session/NetLogin.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/firstpay/ViewTiny_FirstPay.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/activity/ViewTiny_Liveness.h"
#include "shop/ViewTiny_BuyLimit_MakeSure.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"
#include "shop/purchases.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

// Whether a button of the house menu carries its badge, which tells the player that something
// waits there.
bool HasNumber(const char* button) { return UI_HouseMenu::Instance->node()->FindDeep(button)->Find("badge")->active(); }

// Finds a part of an open window by name. The window must be living, as the result isn't checked
// here.
template <class Window>
Ref<Node> Part(const char* name) {
  return SingleView<Window>::Living()->node()->FindDeep(name);
}

void OpenPage(const char* gear) {
  ViewTiny_NewBagItemInfo::Instance()->Open(StoreItem::CreateStoreItemData(gear), false, false);
  drive::Run(1);
}

// A trophy waits until it has closed.
void OpenStore() {
  // The store must be open before the trophy is queued, otherwise the trophy could come first and
  // lie in the way of the tap.
  ViewTiny_RandomStore::Instance()->Open();
  drive::Run(2);
  ViewQueue::Begin_Add(QueueType::PopupAchievement, &ViewQueue::End_ChangeExecute);
}

// One thing a player can do: open leads to the window, button is what he taps there, and request
// is the message that the server will leave unanswered. isShown must be false before the tap and
// true after it. They are plain function pointers, so the lambdas can't capture anything.
struct Deed {
  const char *name, *request;
  void (*open)();
  Ref<Node> (*button)();
  bool (*isShown)();
};
// googletest finds this by argument-dependent lookup and uses the output as the test's name, so
// each name must be unique and made of letters and digits only.
void PrintTo(const Deed& deed, std::ostream* out) { *out << deed.name; }

const Deed kDeeds[] = {
    {"AnActivityChest", "ReqGetLiveReward", [] { SingleView<ViewTiny_Liveness>::Instance()->Show(); },
     [] { return Part<ViewTiny_Liveness>("m_dayBoxes")->Child(1)->FindDeep("m_btn"); },
     [] {
       // Two places must agree: the chest's light is out, and the badge in the house menu is gone.
       const Ref<Node> chest = Part<ViewTiny_Liveness>("m_dayBoxes")->Child(1);
       return !chest->FindDeep("m_light")->active() && !HasNumber("btn_Liveness");
     }},
    {"AnotherLook", "ReqEquipSkin",
     [] {
       // The save gives this rod a second look. The two taps lead from the rod's page to that
       // look, where equipping it sends the request.
       OpenPage("Rod_0005_01");
       for (const char* button : {"MBtnEquipSkin", "m_next"}) {
         drive::Tap(Part<ViewTiny_NewBagItemInfo>(button));
         drive::Run(1);
       }
     },
     [] { return Part<ViewTiny_NewBagItemInfo>("MBtnEquip"); },
     [] { return Part<ViewTiny_NewBagItemInfo>("MEquiped")->active(); }},
    {"AllUpgradesAtOnce", "ReqUpgradeRod",
     [] {
       OpenPage("Rod_0002_01");
       // This opens the window that asks for the price; the upgrade itself is sent by the tap on
       // m_btnPrice.
       SingleView<ViewTiny_NewBagItemInfo>::Living()->node()->Below<UI_RodReelInfo>()->_UpgToMax();
     },
     [] { return Part<ViewTiny_UpgToMax>("m_btnPrice"); },
     [] { return !SingleView<ViewTiny_UpgToMax>::IsLifeOn(true) && !HasNumber("m_btnBag1"); }},
    {"GearTakenApart", "ReqDecompositionEquip",
     [] {
       SingleView<ViewTiny_Decomposition_MakeSure>::Instance()->Initialize(
           StoreItem::CreateStoreItemData("Rod_0002_01"));
     },
     [] { return Part<ViewTiny_Decomposition_MakeSure>("btn_Buy"); },
     [] { return !SingleView<ViewTiny_Decomposition_MakeSure>::IsLifeOn(true); }},
    {"AHotOffer", "ReqBuyLimitProduct",
     [] {
       OpenStore();
       // The offer bought is the first of the list, so the sold mark is looked for in the first
       // child of the grid.
       ViewTiny_BuyLimit_MakeSure::Instance()->OpenHot(ViewTiny_RandomStore::Instance()->list_HotProducts.front());
     },
     [] { return Part<ViewTiny_BuyLimit_MakeSure>("btn_Buy"); },
     [] { return Part<ViewTiny_RandomStore>("grid_HotProduct")->Child(0)->FindDeep("go_Buyed")->active(); }},
    {"AFreeChest", "ReqBuyBoxKing",
     [] {
       OpenStore();
       // The chest is free at first. Once it has been opened, the label for the free price must
       // go.
       ViewTiny_BuyBox_MakeSure::Instance()->Show(1);
     },
     [] { return Part<ViewTiny_BuyBox_MakeSure>("btn_Buy"); },
     [] { return !Part<ViewTiny_BuyBox_MakeSure>("lbl_PriceFree")->active(); }},
    {"TheFirstPurchasesGift", "ReqFreeSpecialGift", [] { SingleView<ViewTiny_FirstPay>::Instance()->Open(); },
     [] { return Part<ViewTiny_FirstPay>("m_btnBuy"); },
     [] { return !UI_HouseMenu::Instance->node()->FindDeep("m_fristPay")->parent()->activeSelf(); }}};

class ToldAgain : public StartedGame, public ::testing::WithParamInterface<Deed> {};

// Each deed runs in a game started afresh from the same save. The window must change although the
// server stays silent, and no error may be logged on the way.
TEST_P(ToldAgain, IsShown) {
  // One save serves all the deeds: 20 pieces of Rod_0002_01 for upgrading and taking apart, a
  // second look for Rod_0005_01, 60 points of activity for the chest, jewels for the store and an
  // open gift for the first purchase.
  constexpr std::string_view save = R"({"PlayData":{"CastingCnt":14,"CatchCnt":13,"IsSkipTut":1,"MaxPlaceIdx":1,
    "TutLimitShop":1},"Base":{"Exp":10400,"Level":16,"Gold":50000,"Jewel":500,"RechargeNum":6},
    "OtherConst":{"BoxFree03":1},"FreeGiftInfo":{"first_pay":{"State":0}},
    "HaveItems":[{"ID":"Rod_0001_01","UpgLv":1},{"ID":"Rod_0002_01","UpgLv":2,"Count":20},
    {"ID":"Rod_0005_01","UpgLv":2},{"ID":"Sr_0001_01","UpgLv":1}],
    "EquipSkin":{"Rod_0005_01":[{"Skin":"S_Rod_0005_02","EndT":"0"}]},
    "Live":{"Date":"2024-03-07 08:00:00","LiveNum":60,"Reward":{"20":-1}}})";
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, Bytes(save.begin(), save.end()));
  server::Order(server, "player " + file);
  ASSERT_TRUE(Start());
  const Deed& deed = GetParam();
  deed.open();
  // While a mask lies over the screen a tap would not reach the button.
  ASSERT_TRUE(drive::Until([] { return !View_Masks::IsLock(); }));
  drive::Run(1);
  // Without this check a deed that looks done from the start would pass without any effect of the
  // tap.
  EXPECT_FALSE(deed.isShown());
  // Each order silences one request. Two are needed, since the client asks a second time when no
  // answer comes.
  for (int i = 0; i < 2; ++i) server::Order(server, std::string("once silent ") + deed.request);
  ASSERT_TRUE(drive::Tap(deed.button()));
  EXPECT_TRUE(drive::Until(deed.isShown));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(, ToldAgain, ::testing::ValuesIn(kDeeds), ::testing::PrintToStringParamName());

// He has read that the connection is lost, and buys again before it is back, also something else in between.
TEST_F(StartedGame, WhoBuysAgainBeforeHisSaveHasComePaysOnce) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  ASSERT_TRUE(Start());
  // The jewels as the client counts them, which needn't be the server's count at that moment.
  const auto jewels = [] { return zq_UserInfo::UserData()->m_nCash(); };
  int answers = 0;
  const auto buy = [&answers](const char* pack = "Gold_1") {
    ZqUtil::BuyLimitProduct(pack, [&](const StructBuyLimitProduct&) { ++answers; });
  };
  const int before = jewels();
  // The first purchase reaches the server but its answer doesn't come back. Then the connection
  // closes, and the same pack is bought again while the client can't know whether he has paid.
  server::Order(server, "once silent ReqBuyLimitProduct");
  buy();
  drive::Run(1);
  server::Order(server, "close");
  drive::Run(20);
  buy("Gold_3");  // he is too poor for it
  drive::Run(20);
  buy();
  drive::Run(1);
  server::Order(server, "normal");
  // Exactly one answer for three calls: the repeat counts as the first purchase, and Gold_3 gives
  // none.
  ASSERT_TRUE(drive::Until([&] { return answers == 1 && NetLogin::Instance->IsCalm(); }));
  drive::Run(1);
  // The price is measured here, not written down. Had the repeat been paid too, this would be
  // twice the price p; the end would then be before - 4p, the line at the bottom would expect
  // before - 6p, and the test would fail.
  const int price = before - jewels();

  // The next two are two, since he sees the first before he buys the second.
  for (int i = 0; i < 2; ++i) server::Order(server, "once silent ReqBuyLimitProduct");
  buy();
  // Waits until the jewels fall below what the first purchase left, which is how he sees that this
  // one went through. Only then is the next call a purchase of its own.
  ASSERT_TRUE(drive::Until([&] { return jewels() < before - price; }));
  buy();
  ASSERT_TRUE(drive::Until([&] { return answers == 2; }));
  NetLogin::Doubt();  // the server's count is meant
  drive::Run(2);
  // One purchase from the first part and two from the second make three prices.
  EXPECT_EQ(before - 3 * price, jewels());
}

// The store then asks what it sells. That this comes late raises no doubt about the save.
TEST_F(StartedGame, ASlowStoreUnderAFingerTellsTheSaveOnlyOnce) {
  ASSERT_TRUE(Start());
  OpenStore();
  int saves = 0;
  // Counts how often the client tells that the save has come again; the doubt raised below should
  // cause it once.
  MessageCenter::AddMsgListener(MsgType::SaveAgain, [&saves] { ++saves; });
  server::Order(server, "slow 7000 ReqLimitShopInfo");
  // The finger stays down while the save is in doubt and is only lifted after the first message,
  // so both the touch and the late store answer could set off another.
  drive::Press({0, 0});
  NetLogin::Doubt();
  EXPECT_TRUE(drive::Until([&saves] { return saves == 1; }));
  drive::Release();
  // Long enough for the slow answer to come in, so a second message would be counted before the
  // check.
  drive::Run(30);
  EXPECT_EQ(1, saves);
}

}  // namespace
}  // namespace game
