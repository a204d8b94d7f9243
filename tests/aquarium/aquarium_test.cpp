// The aquarium itself, from the harbour on and with a server in this process.
//   PICTURES=/tmp/pictures ./test Aquarium
#include "aquarium/screens/AquaFullHint.h"
#include "aquarium/screens/AquaListUI.h"
#include "aquarium/screens/AquaNormalFishInfoUI.h"
#include "aquarium/screens/AquaPsFishInfoUI.h"
#include "aquarium/screens/AquaPsFishMainUI.h"
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/screens/FeedFish.h"
#include "aquarium/screens/ViewTiny_BuyofAqua.h"
#include "aquarium/screens/ViewTiny_MoveGoOther.h"
#include "aquarium/screens/ViewTiny_SaleFishing.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/RefreshFishReward.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaCore.h"
#include "aquarium/tank/AquaFObject.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "engine/camera.h"
#include "engine/device.h"
#include "engine/picture.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "payment/paying.h"
#include "platform/Till.h"
#include "scene/CameraEffects.h"
#include "shop/ViewTiny_NotJewel.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "tutorial/features/Lesson.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/widgets/splashEffect.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

// It has brought all that it can.
constexpr const char* kFullSpirit = R"({"Aqua_01_01":{"Ie_Mermaid":{"FId":"Ie_Mermaid","AquaId":"Aqua_01_01","Star":1,
    "PutInTime":"2024-03-01 00:00:00"}}})";

// Starts the game on a save of its own and leads it into the first tank. From there the tests tap
// buttons by name, let time pass with drive::Run, and use drive::Until for whatever depends on an
// answer of the server or on something that has yet to load.
struct Aquarium : StartedGame {
  // The tilt belongs to the device and not to the fixture: a test that ends lying down would leave
  // the next one lying too.
  ~Aquarium() override { Device::tilt({0, -1, 0}); }

  // Fish in the first tank, one of them long grown up.
  bool Arrive(int fishes = 5, const std::string& spirits = "{}", const std::string& more = "") {
    std::string tank;
    // Noon of 2024-03-07 is the present for the saves here; the times of spirits and events in the
    // tests are chosen around it.
    const std::int64_t now = DateTime(2024, 3, 7, 12).unix();
    const char* const kinds[] = {"Fish_01_01_01", "Fish_01_01_02", "Fish_01_01_07", "Fish_01_01_04", "Fish_01_01_03"};
    for (int i = 0; i < fishes; ++i) {
      // The first fish is a whole day old, the others a little over ten minutes. Adding `i` gives
      // each its own start, 601 to 604 seconds ago for the next four, as tests look a fish up by
      // its start date.
      const std::int64_t start = i == 0 ? now - 86400 : now - 600 - i;
      // t8 is the gold of a fish, 40 for the first and one more for each further one; t2 is its
      // weight. The sales below reckon with these numbers.
      tank += std::string(i ? "," : "") + R"({"t1":")" + kinds[i % 5] + R"(","t2":1.5,"t4":"Map_0001_01","t5":)" +
              std::to_string(i % 7) + R"(,"t6":")" + std::to_string(start) + R"(","t8":)" + std::to_string(40 + i) +
              "}";
    }
    // With six fish the second tank is missing from the save, so the full tank is the only one the
    // player has.
    const std::string save =
        R"({"Base":{"Exp":3000,"Gold":9000},"PlayData":{"CastingCnt":9,"CatchCnt":9,"IsSkipTut":1,"MaxPlaceIdx":1},
      "Aqua":{"id":"Aqua_01_01","a":["Aqua_01_01")" +
        std::string(fishes < 6 ? R"(,"Aqua_02_01")" : "") + R"(],"p":{"Aqua_01_01":[)" + tank +
        R"(],"Aqua_02_01":[]}},"Psionic":{"PsionicAqua":)" + spirits + "}" + more + "}";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, Bytes(save.begin(), save.end()));
    // The server has to know the save before Start, or the game would come in as another player.
    server::Order(server, "player " + file);
    if (!Start() || !drive::Until([] { return ViewInner_CommTops::IsInMain(); })) return false;
    drive::Run(5);
    return ToTheTank(fishes);
  }
  // Also used by itself, to come back into the aquarium from the main view. `fishes` must be the
  // exact number in the tank that is shown, or the wait ends without success.
  static bool ToTheTank(int fishes) {
    if (!drive::Tap(Node::FindActive("Menu")->FindDeep("m_btnAqua"))) return false;
    const bool isThere = drive::Until([fishes] {
      const bool isFull = AquaCore::Instance && std::ssize(AquaCore::Instance->loaded()) == fishes;
      // Once the white begins to fade the player can see the tank, so all fish must have been
      // loaded by then. Until asks again and again, so this is checked throughout the wait and not
      // just at its end.
      const bool isSeen = AquaCore::Instance && splashEffect::Instance->mSprWrite->alpha() < 1;
      EXPECT_TRUE(isFull || !isSeen) << "the fish come behind the white";
      return isFull && AquaUISceneManager::instance()->CurrUI() == AquaUIInterface::AquaMainUI;
    });
    drive::Run(1);
    return isThere;
  }

  static AquaUISceneManager& screens() { return *AquaUISceneManager::instance(); }
  static UAquaData& tanks() { return *zq_UserInfo::AquaData(); }
  // Searches below this screen's window only, because the screens share names: MGruid and
  // MBthReturn exist in the list of fish, of spirits and of tanks.
  static Ref<Node> Part(AquaUIInterface screen, const char* name) {
    return IAquaUI::Instance(screen)->node()->FindDeep(name);
  }
  // The name goes into the message because all presses fail at this same line. The pause gives the
  // window that opens time to come to rest before the next step looks for its parts.
  static void Press(AquaUIInterface screen, const char* button) {
    EXPECT_TRUE(drive::Tap(Part(screen, button))) << button;
    drive::Run(1.5F);
  }
  // What stands behind the tank, high above the ground, whoever swims before it.
  static std::uint32_t Water() {
    Canvas canvas;
    canvas.Resize(64, 114);
    const Ref<Camera> eye = Camera::Main();
    // With the near plane at 100 all that is closer is cut off, fish included. The old distance is
    // put back at once, since the game goes on drawing with this camera.
    const float nearest = std::exchange(eye->nearest, 100.0F);
    WorldPicture::behind(canvas);
    eye->nearest = nearest;
    // Column 2 of row 30, in a picture 64 wide and 114 high.
    return canvas.pixels.at(64 * 30 + 2);
  }
  // The topmost popup, or the current screen of the aquarium when there is none.
  static Ref<Node> InFront() {
    const auto& popups = IView_Tiny::StackUI();
    return popups.empty() ? IAquaUI::Instance(screens().CurrUI())->node() : popups.back()->node();
  }
  // What a finger can't reach of the window in front: buttons at its edge, and the first cell of each list.
  static std::vector<std::string> OutOfReach() {
    std::vector<std::string> lost;
    // A button is lost when its box leaves the screen or when a finger at its middle meets another
    // node. Inactive ones and those without an enabled collider can't be meant for a finger and
    // are passed over.
    const auto check = [&lost](const Ref<Node>& node) {
      const Ref<BoxCollider> touch = node->Get<BoxCollider>();
      const Ref<Widget> widget = node->Get<Widget>();
      if (!node->active() || !touch || !touch->enabled() || !widget || node->name() == "bgCollider") return;
      const Vec2 at(node->position()), half = widget->size() / 2.0F;
      // Lying down, the windows are turned by a quarter, so a button of 200 by 60 takes up 60 by
      // 200 of the screen. Positions count from the middle: on a screen 640 wide, a button at 290
      // that reaches 50 to each side ends at 340, beyond 320, and is cut.
      const Vec2 reach = AquaUISceneManager::IsCrosswise() ? Vec2(half.y, half.x) : half;
      const bool isCut =
          std::abs(at.x) + reach.x > Screen::width() / 2 || std::abs(at.y) + reach.y > Screen::height() / 2;
      const Ref<Node> met = Touch::Find(Screen::ToPixels(at));
      if (isCut || met != node) lost.push_back(node->name() + (isCut ? " is cut" : " is hidden"));
    };
    const std::vector<Ref<ScrollView>> lists = InFront()->AllBelow<ScrollView>();
    for (const Ref<ClickDad>& button : InFront()->AllBelow<ClickDad>()) {
      // Cells further down a list may well be scrolled out of sight, so whatever stands in a list
      // is left out here and only the first cell of each list is looked at below.
      const auto holds = [&button](const Ref<ScrollView>& list) { return button->node()->Above<ScrollView>() == list; };
      if (std::ranges::none_of(lists, holds)) check(button->node());
    }
    for (const Ref<ScrollView>& list : lists) {
      const Ref<Node> cells = list->node()->Below<Grid>()->node();
      if (cells->childCount() > 0) check(cells->Child(0)->Below<ClickDad>()->node());
    }
    return lost;
  }
  // Counts within the list of the current screen. The list must be filled already: nothing here
  // waits for it.
  static Ref<Node> Cell(std::size_t index) {
    return Part(screens().CurrUI(), "MGruid")->Child(index)->FindDeep("m_sBg");
  }
};

using enum AquaUIInterface;

TEST_F(Aquarium, ShowsItsFishAndLeadsBack) {
  ASSERT_TRUE(Arrive(5, kFullSpirit));
  drive::Run(3);
  drive::Picture("aquarium");
  // A touch makes a fish bolt.
  const Ref<AquaFObject> fish = AquaCore::Instance->loaded().begin()->second->Get<AquaFObject>();
  // Puts the fish at a fixed place and clears its state first, so that the Escape below can only
  // come from the touch.
  fish->SetFishSpeedState(FISH_SPEED::InvalidState);
  fish->node()->localPosition({0, -5, 8});
  drive::Frames();
  // The camera answers in pixels, while a tap wants the units of the interface.
  const Vec3 seen = Camera::Main()->WorldToScreen(fish->node()->position());
  drive::Tap(drive::Place(Screen::ToUnits({seen.x, seen.y})));
  drive::Frames(2);
  EXPECT_EQ(FISH_SPEED::Escape, fish->speedState());
  drive::Run(0.25F);
  drive::Picture("aquarium_touch");

  // Two tanks differ in their water, and the way back must give the very same pixel. That works
  // because Water cuts off whatever moves.
  const std::uint32_t water = Water();
  EXPECT_GT(water & 0xFF, 0x40U);  // the picture is light there; haze would hide it
  Press(AquaMainUI, "GoNextAqua");
  EXPECT_NE(water, Water());
  Press(AquaMainUI, "GoLastAqua");
  EXPECT_EQ(water, Water());

  Device::tilt({-1, 0, 0});
  drive::Run(2);
  EXPECT_TRUE(AquaUISceneManager::IsCrosswise());
  drive::Picture("aquarium_across");
  Press(AquaMainUI, "GoNorFish");
  drive::Picture("aquarium_list_across");
  // The device is turned back while the list is open. The first step back must then lead from the
  // list to the tank, and only the second one out to the harbour.
  Device::tilt({0, -1, 0});
  drive::Run(2);
  drive::Back();
  drive::Run(1);
  EXPECT_EQ(AquaMainUI, screens().CurrUI());
  drive::Back();
  EXPECT_TRUE(drive::Until([] { return UI_HouseMenu::Instance && ViewInner_CommTops::IsInMain(); }));
  EXPECT_TRUE(Node::FindActive("m_btnAqua")->Find("new")->active());
}

// As after gold that was short.
TEST_F(Aquarium, TheStoreLeavesNoBarBehind) {
  ASSERT_TRUE(Arrive(5, kFullSpirit));
  const Ref<Node> bar = ViewInner_CommTops::Instance()->node()->FindDeep("m_tmTopBar");
  // The place of the bar while it is out of sight. The store brings it down, to a smaller y, and
  // closing the store has to put it back exactly here.
  const float away = bar->position().y;
  ZqUtil::Zarn_GoldMark(true);
  ASSERT_TRUE(drive::Until([] { return OpenWindows::IsLimitShop() && !View_Masks::IsLock(); }));
  drive::Run(1);
  EXPECT_LT(bar->position().y, away);
  drive::Back();
  drive::Run(2);
  EXPECT_FALSE(OpenWindows::IsLimitShop());
  drive::Picture("aquarium_after_store");
  EXPECT_FLOAT_EQ(away, bar->position().y);
}

// Each window, opened in both positions and turned while it is open.
struct AquariumOnAnyScreen : Aquarium, ::testing::WithParamInterface<std::pair<int, int>> {};

// Opens each window from the main screen in one position, then turns the device and asks each time
// what a finger can't reach. The parameter is the size of the screen, width first.
TEST_P(AquariumOnAnyScreen, CanBeUsedHoweverTheDeviceIsHeld) {
  drive::ScreenSize(GetParam().first, GetParam().second);
  ASSERT_TRUE(
      Arrive(5, R"({"Aqua_01_01":{"Ie_Mermaid":{"FId":"Ie_Mermaid","AquaId":"Aqua_01_01","Star":1,"Exp":9,"Mood":50,
    "Debris":12,"PutInTime":"2024-03-07 11:29:30"}},"IdleAqua":{"Ie_Kun":{"FId":"Ie_Kun","AquaId":"IdleAqua","Star":6}}})"));
  // An empty name stops at the fish itself; otherwise the button of that name is pressed on its
  // page.
  const auto fish = [](const char* button) {
    Press(AquaMainUI, "GoNorFish");
    EXPECT_TRUE(drive::Tap(Cell(1)));
    drive::Run(1.5F);
    if (*button) Press(NormalFishInfoUI, button);
  };
  // Each of these starts from the main screen, so the loop below has to return there before the
  // next one.
  const std::pair<const char*, std::function<void()>> windows[] = {
      {"main", [] {}},
      {"fishes", [] { Press(AquaMainUI, "GoNorFish"); }},
      {"fish", [fish] { fish(""); }},
      {"sale", [fish] { fish("Btn_Sell"); }},
      {"move", [fish] { fish("Btn_Move"); }},
      {"spirits", [] { Press(AquaMainUI, "GoSylphlikeFish"); }},
      {"spirit",
       [] {
         Press(AquaMainUI, "GoSylphlikeFish");
         Press(PsionicFishMainUI, "m_BtnFishInfo");
       }},
      {"tanks", [] { Press(AquaMainUI, "GoAquarium"); }},
      {"buy",
       [] {
         Press(AquaMainUI, "GoAquarium");
         Press(AquariuListUI, "m_btnExpand");
       }},
  };
  constexpr Vec3 upright{0, -1, 0}, lying{-1, 0, 0};
  for (const auto& [name, open] : windows) {
    for (const bool isLying : {true, false}) {
      SCOPED_TRACE(std::string(name) + (isLying ? " lying" : " upright"));
      Device::tilt(isLying ? lying : upright);
      drive::Run(1.5F);
      open();
      for (int turn = 0; turn < 3; ++turn) {
        SCOPED_TRACE(turn);
        // Turn 0 keeps the position in which the window was opened, turn 1 tips it over and turn 2
        // brings it back. Opened lying, that makes lying, upright, lying.
        Device::tilt(isLying == (turn % 2 == 0) ? lying : upright);
        drive::Run(1.5F);
        EXPECT_THAT(OutOfReach(), ::testing::IsEmpty());
        // The picture is named after the position it shows, which at turn 1 is the opposite of the
        // one the window was opened in.
        if (turn == 1) drive::Picture(std::string("turned_") + name + (isLying ? "_upright" : "_lying"));
      }
      // A popup above a page above a list takes several steps back. The limit of four keeps a
      // window that won't close from holding the test forever.
      for (int i = 0; i < 4 && screens().CurrUI() != AquaMainUI; ++i) {
        drive::Back();
        drive::Run(1);
      }
    }
  }
}

// Heights of about 1.78, 2.22 and 1.5 times the width: a usual screen, a long one and a short one.
INSTANTIATE_TEST_SUITE_P(, AquariumOnAnyScreen,
                         ::testing::Values(std::pair(640, 1136), std::pair(540, 1200), std::pair(640, 960)));

// While an event runs, grown fish have a coin for who strokes them, and in the next one again.
TEST_F(Aquarium, GrownFishPayTheCoinsOfAnEvent) {
  // The events must lie on the board before Arrive starts the game. The first runs for 30 days
  // from March 1 and so covers the day of the save; the second begins on April 1, to which the
  // clock is moved further down.
  Files::MakeFolder(server.board);
  Files::Write(server.board + "/activities.json",
               R"({"activities":[{"kind":131,"status":31,"start":"2024-03-01 00:00:00","days":30},
                                 {"kind":133,"status":33,"start":"2024-04-01 00:00:00","days":7}]})");
  ASSERT_TRUE(Arrive());
  // Looks up the fish that is shown at each call, as another one may have been chosen since, and
  // draws the finger 30 units to either side of it.
  const auto stroke = [] {
    const Ref<Node> fish =
        AquaCore::Instance->GetFishObjectNew(AquaNormalFishInfoUI::M_DateOfFeed()->MFishingAquaFish()->m_strStartDate);
    const Vec3 pixels = AquaFishCamera::Instance->subCamera->WorldToScreen(fish->position());
    const Vec2 at = Screen::ToUnits({pixels.x, pixels.y});
    drive::Drag(at - Vec2(30, 0), at + Vec2(30, 0), 8);
  };
  const auto coins = [](const char* id) { return zq_UserInfo::UserData()->m_DCoinS.value(id); };
  Press(AquaMainUI, "GoNorFish");
  EXPECT_TRUE(drive::Tap(Cell(0)));
  drive::Run(1.5F);
  drive::Picture("aquarium_event");
  stroke();
  EXPECT_TRUE(drive::Until([&] { return coins("Ie_act_131_01") == 1; }));
  drive::Run(2);
  EXPECT_EQ("1", Part(NormalFishMainUI, "MLblActivityCoin")->Get<Label>()->text());
  stroke();  // once
  drive::Run(1);
  // The second stroke must not pay: the flag is off and the purse still holds 1.
  EXPECT_FALSE(AquaCore::Instance->IsRewardActivityCoin);
  EXPECT_EQ(1, coins("Ie_act_131_01"));
  // With the list go the values.
  drive::Back();
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(Part(NormalFishMainUI, "ToggleFishList")));
  // Looks while the list is still on its way out; by then the values must have faded by more than
  // half.
  drive::Run(0.4F);
  EXPECT_LT(IAquaUI::Instance(NormalFishMainUI)->node()->Below<AquaValues>()->Get<Widget>()->alpha(), 0.5F);

  // With the new date the first event is over. The aquarium is left and entered again, so that the
  // second event is met by a tank that was opened during it.
  server::Order(server, "clock 2024-04-01 12:00:00");
  EXPECT_TRUE(drive::Until([] { return !AquaCore::Instance->IsOpenActivity(); }));
  while (UISceneManager::IsInAqua()) {
    drive::Back();
    drive::Run(1.5F);
  }
  ASSERT_TRUE(drive::Until([] { return ViewInner_CommTops::IsInMain(); }));
  drive::Run(5);
  ASSERT_TRUE(PutAwayWhatOpens());
  ASSERT_TRUE(ToTheTank(5));
  Device::tilt({-1, 0, 0});
  drive::Run(1.5F);
  Press(AquaMainUI, "GoNorFish");
  // Tries until the tap succeeds, since the cell need not be there as soon as the screen is.
  EXPECT_TRUE(drive::Until([] { return drive::Tap(Cell(0)); }));
  drive::Run(1.5F);
  drive::Picture("aquarium_event_lying");
  // Lying down there is less room beside the list, so a finger on the purse must meet nothing that
  // takes touches.
  const Ref<Node> purse = Part(NormalFishMainUI, "MSprActivityCoinBG");
  EXPECT_FALSE(Touch::Find(Screen::ToPixels(Vec2(purse->position()))));  // the list doesn't cover it
  stroke();
  EXPECT_TRUE(
      drive::Until([&] { return coins("Ie_act_133_01") > 0; }));  // all have grown, and more may meet the finger
}

TEST_F(Aquarium, SellsForDoubleGold) {
  Files::MakeFolder(server.board);
  // One day from midnight of the day of the save, so the event is running at noon.
  Files::Write(server.board + "/activities.json",
               R"({"activities":[{"kind":24,"status":2,"start":"2024-03-07 00:00:00","days":1}]})");
  ASSERT_TRUE(Arrive());
  Press(AquaMainUI, "GoNorFish");
  Press(NormalFishMainUI, "MBtnSellAllFish");
  drive::Picture("aquarium_double_gold");
  const Ref<Node> window = SingleView<ViewTiny_SaleFishing>::Living()->node();
  // The grown fish brings ten times its 40, the others 41 + 42 + 43 + 44 = 170. That makes 570,
  // and the event doubles it to 1140.
  EXPECT_EQ("1140", window->FindDeep("priceLabel")->Get<Label>()->text());  // 400 for the grown one, and 170
  EXPECT_TRUE(drive::Tap(window->FindDeep("btnSale")));
  EXPECT_TRUE(drive::Until([] { return tanks().GetAquaCurrSize("Aqua_01_01") == 0; }));
  // The save begins with 9000, so the server has paid exactly what the window promised.
  EXPECT_EQ(9000 + 1140, zq_UserInfo::UserData()->m_nGold());
}

// The quest, which wants one fish sold, is done with it too.
TEST_F(Aquarium, SaysThatItIsFull) {
  // Six fish fill the tank, as its size is 6. The quest comes in by the last argument, which is
  // added to the save as it stands.
  ASSERT_TRUE(Arrive(6, "{}", R"(,"Quest":{"ID":"Q01014"})"));
  drive::Run(4);
  drive::Picture("aquarium_full");
  const Ref<AquaFullHint> hint = Node::FindType<AquaFullHint>();
  ASSERT_TRUE(hint);
  const Ref<Label> text = hint->node()->FindDeep("text")->Get<Label>();
  EXPECT_EQ(LocalizationFishS::Get("aqua_full_tips_01"), text->text());
  // Until a fish is sold, to which the game leads.
  drive::Run(2);
  // The test has pressed nothing so far: the game itself has opened the list and chosen the first
  // fish, so Btn_Sell can be pressed right away.
  EXPECT_EQ(1, Part(NormalFishMainUI, "MGruid")->Child(0)->FindDeep("m_sToggle")->Get<Widget>()->alpha());
  Press(NormalFishInfoUI, "Btn_Sell");
  EXPECT_TRUE(drive::Until([] { return tanks().GetAquaCurrSize("Aqua_01_01") == 5; }));
  while (screens().CurrUI() != AquaMainUI) {
    drive::Back();
    drive::Run(1);
  }
  // The hint itself lives on, but has neither words nor a title once there is room again.
  EXPECT_EQ("", text->text());
  EXPECT_FALSE(hint->node()->FindDeep("title")->active());
}

TEST_F(Aquarium, ShowsItsFishFromNearAndFar) {
  ASSERT_TRUE(Arrive());
  for (const Vec3& down : {Vec3(0, -1, 0), Vec3(-1, 0, 0)}) {
    const bool isLying = down.x < 0;
    SCOPED_TRACE(isLying);
    Device::tilt(down);
    drive::Run(4);
    int seen = 0;
    constexpr int looks = 60;
    for (int i = 0; i < looks; ++i) {
      drive::Run(0.25F);
      for (const auto& [id, fish] : AquaCore::Instance->loaded()) {
        const Vec3 at = Camera::Main()->WorldToView(fish->position());
        // In view coordinates the picture runs from 0 to 1 both ways, and z is the distance ahead.
        // Each fish inside adds 1.
        seen += at.x > 0 && at.x < 1 && at.y > 0 && at.y < 1 && at.z > 0;
        EXPECT_GT(at.z, 4);  // it would fill the picture
      }
    }
    // Five fish and 60 looks make 300 at most. More than 120 means that on average over two of the
    // five are in the picture.
    EXPECT_GT(seen, 2 * looks);  // of five

    // One that is looked at closely turns with the finger.
    Press(AquaMainUI, "GoNorFish");
    EXPECT_TRUE(drive::Tap(Cell(1)));
    drive::Run(1.5F);
    const std::string which = AquaNormalFishInfoUI::M_DateOfFeed()->MFishingAquaFish()->m_strStartDate;
    const Ref<Node> fish = AquaCore::Instance->GetFishObjectNew(which);
    const Vec3 pixels = AquaFishCamera::Instance->subCamera->WorldToScreen(fish->position());
    // Lying down the picture is turned by a quarter, so the same stroke across the fish runs along
    // the other axis of the screen.
    const Vec2 at = Screen::ToUnits({pixels.x, pixels.y}), aside = isLying ? Vec2(0, -50) : Vec2(50, 0);
    const float yaw = fish->localEuler().y;
    drive::Drag(at - aside, at + aside, 8);
    drive::Frames(2);
    // DeltaAngle takes the shorter way round: from 350 to 10 degrees is 20 and not 340.
    EXPECT_GT(std::abs(Math::DeltaAngle(yaw, fish->localEuler().y)), 10);
    drive::Picture(isLying ? "aquarium_close_lying" : "aquarium_close");
    while (screens().CurrUI() != AquaMainUI) {
      drive::Back();
      drive::Run(1);
    }
  }
}

// It doesn't hide behind the menu below an empty tank.
TEST_F(Aquarium, ShowsItsOnlyFish) {
  ASSERT_TRUE(Arrive(1));
  const Ref<Node> fish = AquaCore::Instance->loaded().begin()->second;
  int hidden = 0, longest = 0;
  for (int i = 0; i < 120; ++i) {
    drive::Run(1);
    const Vec3 at = Camera::Main()->WorldToView(fish->position());
    // Counts the seconds in a row without the fish and begins anew when it is seen. The lowest 15
    // percent of the picture count as hidden, for there the menu lies over the tank.
    hidden = at.x > 0 && at.x < 1 && at.y > 0.15F && at.y < 1 ? 0 : hidden + 1;
    longest = std::max(longest, hidden);
  }
  EXPECT_LT(longest, 20);  // seconds
}

TEST_F(Aquarium, BlursSoftlyBehindAFish) {
  ASSERT_TRUE(Arrive());
  Press(AquaMainUI, "GoNorFish");
  const Ref<Camera> eye = Camera::Main();
  // The lambda keeps the last blur as a variable of its own, so the second call goes on from where
  // the first one ended and would notice a jump between them as well.
  auto follow = [&eye, blur = eye->blur]() mutable {
    for (int i = 0; i < 60; ++i) {
      drive::Frames();
      // exchange hands out the old value while it stores the new one, so each frame is compared
      // with the one before it. A blur above 10 thus needs at least three frames to build up.
      EXPECT_LT(std::abs(eye->blur - std::exchange(blur, eye->blur)), 4);
    }
    return eye->blur;
  };
  drive::Tap(Cell(1));
  EXPECT_GT(follow(), 10);
  drive::Back();
  EXPECT_EQ(0, follow());
}

TEST_F(Aquarium, SellsMovesAndWidens) {
  ASSERT_TRUE(Arrive());
  Press(AquaMainUI, "GoNorFish");
  drive::Picture("aquarium_list");

  // The grown one brings ten times its gold, at once.
  const int gold = zq_UserInfo::UserData()->m_nGold();
  EXPECT_TRUE(drive::Tap(Cell(0)));
  drive::Run(1.5F);
  EXPECT_EQ(NormalFishInfoUI, screens().CurrUI());
  drive::Picture("aquarium_fish");
  // The save has 1.5 kilograms, and 1.5 times 2.2046 is 3.31 pounds.
  EXPECT_EQ("3.31 lb", Part(NormalFishInfoUI, "Lable_Weight")->Get<Label>()->text());
  EXPECT_FALSE(Part(NormalFishInfoUI, "Hint")->Get<BoxCollider>()->enabled());  // there is no tip
  Press(NormalFishInfoUI, "Btn_Sell");
  // Ten times the 40 gold of the first fish.
  EXPECT_TRUE(drive::Until([gold] { return zq_UserInfo::UserData()->m_nGold() == gold + 400; }));
  EXPECT_EQ(4, tanks().GetAquaCurrSize("Aqua_01_01"));
  // The data and the swimming objects are counted apart; a sale has to take the fish from both.
  EXPECT_EQ(4U, AquaCore::Instance->loaded().size());
  drive::Run(2);

  // A kept one stays when all are sold.
  EXPECT_TRUE(drive::Tap(Part(NormalFishMainUI, "MGruid")->Child(1)->FindDeep("m_btn_lover")));
  EXPECT_TRUE(drive::Until([] { return tanks().IsHaveLove(); }));
  // Another one moves.
  EXPECT_TRUE(drive::Tap(Cell(0)));
  drive::Run(1);
  Press(NormalFishInfoUI, "Btn_Move");
  drive::Picture("aquarium_move");
  const Ref<ViewTiny_MoveGoOther> move = SingleView<ViewTiny_MoveGoOther>::Living();
  ASSERT_TRUE(move);
  // Chooses the second tank by its index, which counts from 0.
  move->_SetClick(1);
  EXPECT_TRUE(drive::Tap(move->node()->FindDeep("m_btnSure")));
  EXPECT_TRUE(drive::Until([] { return tanks().GetAquaCurrSize("Aqua_02_01") == 1; }));
  // The view has followed the fish into the other tank, so the test must go back before it can
  // sell the rest.
  EXPECT_EQ("Aqua_02_01", Data_AquaCurS::m_strCurAquaID());
  drive::Run(2);
  screens().GoLastAquaFun();
  drive::Run(2);

  IAquaUI::Instance(NormalFishMainUI)->In();
  drive::Run(1);
  Press(NormalFishMainUI, "MBtnSellAllFish");
  drive::Picture("aquarium_sale");
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_SaleFishing>::Living()->node()->FindDeep("btnSale")));
  // Of five fish one was sold and one moved. The sale takes two of the remaining three and leaves
  // the kept one.
  EXPECT_TRUE(drive::Until([] { return tanks().GetAquaCurrSize("Aqua_01_01") == 1; }));
  drive::Run(3);

  // The tank grows and stays the one that is shown.
  Press(NormalFishMainUI, "MBthReturn");
  Press(AquaMainUI, "GoAquarium");
  drive::Picture("aquarium_tanks");
  EXPECT_TRUE(drive::Tap(Part(AquariuListUI, "MGruid")->Child(0)->FindDeep("m_btnExpand")));
  drive::Run(1);
  drive::Picture("aquarium_expand");
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_BuyofAqua>::Living()->node()->FindDeep("btnYes")));
  // The size rises from 6 to 20. It is asked for by the current id, so this also fails if the game
  // has gone over to another tank.
  EXPECT_TRUE(drive::Until([] { return tanks().GetAquaMaxSize(Data_AquaCurS::m_strCurAquaID()) == 20; }));
  drive::Run(3);
  Press(AquariuListUI, "MBthReturn");
  drive::Picture("aquarium_at_the_end");
  EXPECT_EQ(AquaMainUI, screens().CurrUI());
}

// The player may close a window before the server answers.
TEST_F(Aquarium, LateAnswersCount) {
  ASSERT_TRUE(Arrive(5, kFullSpirit));
  const auto pressAndClose = [](const Ref<IView>& window, const char* button) {
    // CallClick acts at once, where a tap would need frames. The window is destroyed straight
    // afterwards, so the answer must find its way without it.
    window->node()->FindDeep(button)->Get<ClickDad>()->CallClick();
    Destroy(window->node());
  };
  const int gold = zq_UserInfo::UserData()->m_nGold();
  Press(AquaMainUI, "GoSylphlikeFish");
  const Ref<Node> spirit = Part(PsionicFishMainUI, "MGruid")->Child(0);
  spirit->FindDeep("m_BtnReceive")->Get<ClickDad>()->CallClick();
  // Only the cell goes here and the screen stays; the gold has to arrive all the same.
  Destroy(spirit);
  EXPECT_TRUE(drive::Until([gold] { return zq_UserInfo::UserData()->m_nGold() > gold; }));
  Press(PsionicFishMainUI, "MBthReturn");

  Press(AquaMainUI, "GoNorFish");
  // The list stays where the player has moved it.
  const Ref<ScrollView> list = IAquaUI::Instance(NormalFishMainUI)->node()->Below<ScrollView>();
  // Moves the list by hand and has it refreshed. A refresh that went back to the top would take
  // away the cell the player was looking at.
  list->MoveBy({0, 30});
  const Vec3 place = list->node()->localPosition();
  screens().UpdatSell();
  EXPECT_EQ(place, list->node()->localPosition());

  // Back to the top, so that the second cell is where a finger can reach it.
  list->Reset();
  EXPECT_TRUE(drive::Tap(Cell(1)));
  drive::Run(1);
  Press(NormalFishInfoUI, "Btn_Move");
  const Ref<ViewTiny_MoveGoOther> move = SingleView<ViewTiny_MoveGoOther>::Living();
  move->_SetClick(1);
  pressAndClose(move, "m_btnSure");
  EXPECT_TRUE(drive::Until([] { return tanks().GetAquaCurrSize("Aqua_02_01") == 1; }));
  EXPECT_EQ(4, tanks().GetAquaCurrSize("Aqua_01_01"));
  EXPECT_EQ(4U, AquaCore::Instance->loaded().size());

  // Opened without its button, since here only the answer to a closed window matters.
  ViewTiny_BuyofAqua::Offer("Aqua_01_01", AquariuListUI);
  drive::Run(1);
  pressAndClose(SingleView<ViewTiny_BuyofAqua>::Living(), "btnYes");
  EXPECT_TRUE(drive::Until([] { return tanks().GetAquaMaxSize(Data_AquaCurS::m_strCurAquaID()) == 20; }));
}

// The game has given the sale up, and the player looks at another fish by then.
TEST_F(Aquarium, ALateSaleHoldsNoOtherFish) {
  ASSERT_TRUE(Arrive());
  // Slows the answer to this one request, so that the sale is still open when the test has waited
  // and chosen another fish.
  server::Order(server, "slow 15000 ReqSaleAquaFish");
  Press(AquaMainUI, "GoNorFish");
  EXPECT_TRUE(drive::Tap(Cell(0)));
  drive::Run(1);
  Press(NormalFishInfoUI, "Btn_Sell");
  drive::Run(11);
  ASSERT_TRUE(drive::Tap(Cell(2)));
  const std::string which = AquaNormalFishInfoUI::M_DateOfFeed()->MFishingAquaFish()->m_strStartDate;
  const Ref<AquaFObject> fish = AquaCore::Instance->GetFishObjectNew(which)->Get<AquaFObject>();
  // The chosen fish is shown first and has to swim freely again in the end. The sale, which
  // concerns another one, must not keep it in its state.
  EXPECT_EQ(AquaFishState::Show, fish->m_enFishState);
  EXPECT_TRUE(drive::Until([fish] { return fish->m_enFishState == AquaFishState::MoveFree; }));
}

// No answer comes, not even to the second request: what is sold has gone, and a tank that was widened keeps its fish.
TEST_F(Aquarium, ShowsWhatIsThereOnceTheGameKnows) {
  ASSERT_TRUE(Arrive(5, kFullSpirit));
  const auto loseAnswers = [this](const char* request) {
    // Each order silences one answer. The game asks a second time, so it takes two to leave it
    // without any.
    for (int i = 0; i < 2; ++i) server::Order(server, std::string("once silent ") + request);
  };
  // Text and tank must agree at the same moment: `count` is what the list says, `fish` how many
  // objects swim.
  const auto shows = [](const char* count, std::size_t fish) {
    return drive::Until([&] {
      return Part(NormalFishMainUI, "MLblNum")->Get<Label>()->text() == count &&
             AquaCore::Instance->loaded().size() == fish;
    });
  };
  Press(AquaMainUI, "GoNorFish");
  EXPECT_TRUE(drive::Tap(Cell(0)));
  drive::Run(1);
  // Given just before the button is pressed, so that all requests up to here have been answered as
  // usual.
  loseAnswers("ReqSaleAquaFish");
  Press(NormalFishInfoUI, "Btn_Sell");
  EXPECT_TRUE(shows("4/6", 4));

  drive::Run(1);
  loseAnswers("ReqIncreaseAqua");
  ViewTiny_BuyofAqua::Offer("Aqua_01_01", NormalFishMainUI);
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_BuyofAqua>::Living()->node()->FindDeep("btnYes")));
  // The limit has grown and the four fish are still there, though the game had to find out both by
  // itself.
  EXPECT_TRUE(shows("4/20", 4));
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_BuyofAqua>::IsLifeOn(); }));
  drive::Run(1);

  Press(NormalFishMainUI, "MBthReturn");
  Press(AquaMainUI, "GoSylphlikeFish");
  EXPECT_TRUE(drive::Tap(Part(PsionicFishMainUI, "MGruid")->Child(0)->FindDeep("m_BtnFishInfo")));
  drive::Run(1);
  loseAnswers("ReqMovePFish");
  Press(PsionicFishInfoUI, "m_PutInOrOut");
  // The only spirit of this save leaves the tank, so its cell goes and the list is empty. Its
  // AquaId below says that it idles now.
  EXPECT_TRUE(drive::Until([] { return Part(PsionicFishMainUI, "MGruid")->childCount() == 0; }));
  EXPECT_EQ(RefreshFishReward::Idle, AquaPsFishInfoUI::PsFishInfo()->AquaId);
  screens().Renew();  // what the player looks at stays before him
  EXPECT_TRUE(AquaFishCamera::Instance->m_tmPsFishParent->Find("Ie_Mermaid")->active());
}

// From the shortfall over the till to the goods. Above the store, which stands upright, all of it does too.
TEST_F(Aquarium, SellsJewelsLyingDown) {
  // The till must know the server's payments before the game starts.
  Till::Use(server.payments());
  ASSERT_TRUE(Arrive(2));
  Device::tilt({-1, 0, 0});
  drive::Run(2);
  for (const std::string over : {"tank", "store"}) {
    SCOPED_TRACE(over);
    const auto look = [&over](const char* picture) {
      drive::Run(0.6F);
      drive::Picture("lying " + over + picture);
      for (const Ref<Node>& layer : {UISceneManager::IViewTiny(), View_Masks::Instance->node()}) {
        for (const Ref<Label>& words : layer->AllBelow<Label>()) {
          // Words that belong to the screens of the aquarium are passed over; only what lies above
          // them is asked for its direction.
          if (words->node()->Above<IAquaUI>()) continue;
          // The right side of upright words points along x, so x is near 1; lying down it points
          // along y and x is near 0. 0.5 parts the two.
          EXPECT_EQ(over == "store", words->node()->right().x > 0.5F) << words->text();
        }
      }
    };
    if (over == "store") {
      ZqUtil::Zarn_GoldMark(true);
      ASSERT_TRUE(drive::Until([] { return OpenWindows::IsLimitShop() && !View_Masks::IsLock(); }));
    }
    // Read anew in each round, since the first purchase has already added to it.
    const int before = zq_UserInfo::UserData()->m_nCash();
    ZqUtil::DoBuyError(-1, 20);
    look(" 1 notice");
    EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_NotJewel>::IsLifeOn(true); }));
    const Ref<Node> shortfall = SingleView<ViewTiny_NotJewel>::Living()->node();
    // The window opens before its product is there, and the button to buy it can be used only
    // afterwards.
    EXPECT_TRUE(drive::Until([shortfall] { return shortfall->FindDeep("item_Product")->active(); }));
    look(" 2 shortfall");
    EXPECT_TRUE(drive::Tap(shortfall->FindDeep("btn_QuickBuyJewel")));
    look(" 3 till");
    EXPECT_TRUE(paying::Answer(true));
    EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
    look(" 4 goods");
    // At least 60, so that anything given on top doesn't break the test.
    EXPECT_LE(before + 60, zq_UserInfo::UserData()->m_nCash());
    drive::Run(3);
    look(" 5 after");
  }
}

// Who explains something lies as the device does, and goes with a tap.
TEST_F(Aquarium, IsExplained) {
  ASSERT_TRUE(Arrive(2));
  for (const Vec3& down : {Vec3(0, -1, 0), Vec3(-1, 0, 0)}) {
    Device::tilt(down);
    drive::Run(2);
    bool isTold = false;
    Lesson::Say(LocalizationFishS::Get("guide_talk_aqua_02"), [&isTold] { isTold = true; });
    drive::Run(1);
    drive::Picture(down.x < 0 ? "aquarium_talk_across" : "aquarium_talk");
    drive::Tap({0, -100});
    EXPECT_TRUE(drive::Until([&isTold] { return isTold; }));
    drive::Run(1);
    // The blur behind the speaker must be gone with him, or the tank would stay hazy.
    EXPECT_EQ(0, Node::FindType<ImageEff_BoxBlur>()->BlurSize);
  }
}

TEST_F(Aquarium, SpiritFishGrowGoldAndStars) {
  ASSERT_TRUE(
      Arrive(2, R"({"Aqua_01_01":{"Ie_Mermaid":{"FId":"Ie_Mermaid","AquaId":"Aqua_01_01","Star":1,"Exp":9,"Mood":50,
    "Debris":12,"PutInTime":"2024-03-07 11:29:30"}},"IdleAqua":{"Ie_Kun":{"FId":"Ie_Kun","AquaId":"IdleAqua","Star":6}}})"));
  drive::Run(1);
  // The end of a lesson: the hand leads to what the fish has brought.
  Tut_Switch::sm_bTutOpenPsFish = true;
  // Sets the state of the lesson by hand, as if the player had come through the steps before.
  Tut_Switch::tutIndex = 2;
  Press(AquaMainUI, "GoSylphlikeFish");
  ASSERT_EQ(PsionicFishMainUI, screens().CurrUI());
  drive::Run(1);
  const Ref<ViewTiny_HandMask> hand = PreStart::Instance->commonMask;
  ASSERT_TRUE(hand);
  drive::Picture("spirits");
  const int gold = zq_UserInfo::UserData()->m_nGold();
  // Taps where the hand points and not on the button by name, so the gold comes only if the hand
  // leads to the right place.
  drive::Tap(Vec2(hand->node()->FindDeep("mainHand")->position()));
  EXPECT_TRUE(drive::Until([gold] { return zq_UserInfo::UserData()->m_nGold() == gold + 36; }));
  drive::Run(1);
  EXPECT_FALSE(Tut_Switch::sm_bTutOpenPsFish);
  EXPECT_FALSE(hand);

  EXPECT_TRUE(drive::Tap(Part(PsionicFishMainUI, "MGruid")->Child(0)->FindDeep("m_BtnFishInfo")));
  drive::Run(2);
  ASSERT_EQ(PsionicFishInfoUI, screens().CurrUI());
  drive::Picture("spirit");
  // The fish has 12 pieces, and 30 more must show as 42 while the page is open. They are taken
  // back, so that the star is paid from the first 12.
  zq_UserInfo::Instance().Give("Ie_D_Mermaid", 30, "Test");
  EXPECT_THAT(Part(PsionicFishInfoUI, "m_LblNeedDebris")->Get<Label>()->text(), ::testing::HasSubstr(" 42/"));
  zq_UserInfo::Instance().Give("Ie_D_Mermaid", -30, "Test");
  Press(PsionicFishInfoUI, "m_StarUp");
  EXPECT_TRUE(drive::Until([] { return AquaPsFishInfoUI::PsFishInfo()->Star == 2; }));
  drive::Run(2.5F);
  drive::Picture("spirit_star");
  // Counts the spirits in the first tank. The move has to be answered before the number changes,
  // hence the wait.
  const auto swimsThere = [](int count) {
    return drive::Until([count] { return RefreshFishReward::CountIn("Aqua_01_01") == count; });
  };
  Press(PsionicFishInfoUI, "m_PutInOrOut");
  EXPECT_TRUE(swimsThere(0));
  // Both idle now: the one just taken out and Ie_Kun, which the save put there.
  EXPECT_EQ(2, RefreshFishReward::CountIn(RefreshFishReward::Idle));
  drive::Run(1);
  drive::Picture("spirit_out");
  Press(PsionicFishInfoUI, "m_PutInOrOut");
  EXPECT_TRUE(swimsThere(1));
  drive::Run(1);
  drive::Back();
  drive::Run(1);
  drive::Picture("spirits_after");

  // The other one has all its stars and helps in fights.
  EXPECT_TRUE(drive::Tap(Part(PsionicFishMainUI, "Ie_Kun")->FindDeep("m_BtnFishInfo")));
  drive::Run(2);
  drive::Picture("spirit_all_stars");
  // The save gives this one star 6, at which the page shows m_Max.
  EXPECT_TRUE(Part(PsionicFishInfoUI, "m_Max")->active());
  Press(PsionicFishInfoUI, "m_PutInOrOut");
  EXPECT_TRUE(swimsThere(2));
  drive::Run(1);
  drive::Back();
  drive::Run(1);
  drive::Picture("spirits_both");
  // The two spirits are useful in different ways: one shows what it brings, while the other has no
  // reward and shows its help instead.
  EXPECT_TRUE(Part(PsionicFishMainUI, "Ie_Mermaid")->FindDeep("m_LblRewardNum")->active());
  EXPECT_FALSE(Part(PsionicFishMainUI, "Ie_Kun")->FindDeep("m_LblRewardNum")->active());
  // From any other tank it wouldn't, and the player reads so.
  const auto help = [] { return Part(PsionicFishMainUI, "Ie_Kun")->FindDeep("m_LblAddAttri")->Get<Label>()->text(); };
  EXPECT_EQ("Damage +240", help());
  // Changed in the data behind the game's back, so the screen has to be told to update itself. The
  // number stays and a second line explains why it doesn't count.
  zq_UserInfo::AquaData()->m_strMainAquaID = "Aqua_02_01";
  IAquaUI::Of<AquaPsFishMainUI>()->UpdateUi();
  EXPECT_EQ("Damage +240\nOnly in the tank for new fish", help());
  drive::Picture("spirits_elsewhere");
  Device::tilt({-1, 0, 0});
  drive::Run(2);
  drive::Picture("spirits_across");
  // Two have to be scrolled there. When the lower one has gone, the other stands where it can be seen.
  Part(PsionicFishMainUI, "MuIscrollView")->Get<ScrollView>()->value(1);
  EXPECT_TRUE(drive::Tap(Part(PsionicFishMainUI, "MGruid")->Child(1)->FindDeep("m_BtnFishInfo")));
  drive::Run(2);
  Press(PsionicFishInfoUI, "m_PutInOrOut");
  EXPECT_TRUE(swimsThere(1));
  drive::Run(1);
  drive::Picture("spirit_across_alone");
  EXPECT_TRUE(drive::Tap(Part(PsionicFishMainUI, "MGruid")->Child(0)->FindDeep("m_BtnFishInfo")));
  drive::Run(2);
  drive::Picture("spirit_across");
  // With the list the fish goes as well.
  EXPECT_TRUE(drive::Tap(Part(PsionicFishMainUI, "ToggleFishList")));
  drive::Run(2);
  // Closing the list from the page of a spirit must lead to the main screen in one go and let go
  // of the spirit as well.
  EXPECT_EQ(AquaMainUI, screens().CurrUI());
  EXPECT_FALSE(AquaPsFishInfoUI::PsFishInfo());
  // Nor does it stay when the whole aquarium goes.
  Press(AquaMainUI, "GoSylphlikeFish");
  EXPECT_TRUE(drive::Tap(Part(PsionicFishMainUI, "Ie_Mermaid")->FindDeep("m_BtnFishInfo")));
  EXPECT_TRUE(AquaPsFishInfoUI::PsFishInfo());
  // Destroys all screens while a spirit is chosen. The frame afterwards gives what was destroyed
  // the time to go before the choice is looked at.
  IAquaUI::DestroyAll();
  drive::Frames();
  EXPECT_FALSE(AquaPsFishInfoUI::PsFishInfo());
  // Looks at the errors logged, so a step that went wrong without changing a value checked above
  // still fails the test.
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
