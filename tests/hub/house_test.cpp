// The house, from the game's start on with a server in this process.
//   PICTURES=/tmp/pictures ./test House     saves what it looks like
#include "boot/View_GameStartLoading.h"
#include "core/ToolTime.h"
#include "engine/camera.h"
#include "engine/device.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/RaceIConCtr.h"
#include "fishing/FishingScene.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "hub/features/ViewTiny_OpenFunction.h"
#include "hub/house/UI_House.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/flyingRewards.h"
#include "net/session/NetLogin.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "social/FriendList.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

using testing::IsEmpty;

// Runs the whole game against the server, each test from its own save. Tap and IsLocked look below
// the node "Menu", so they serve while the harbour is shown; windows and the top bar are reached
// through UI_ViewPool and ViewInner_CommTops.
struct House : StartedGame {
  // At a level, with the camera at rest.
  bool Arrive(int level = 1) {
    // The level follows from the experience: Arrive(6) writes kExperience[6], which is 730. The
    // level has to be within 0 and 14, the entries of that table.
    const std::string save = R"({"Base":{"Exp":)" + std::to_string(kExperience[static_cast<std::size_t>(level)]) +
                             R"(},"PlayData":{"CastingCnt":9,"CatchCnt":9,"IsSkipTut":1,"MaxPlaceIdx":1},)" +
                             R"("FreeGiftInfo":{"lv_5":{"State":1}}})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, Bytes(save.begin(), save.end()));
    // The server has to have the save before the game starts and logs in.
    server::Order(server, "player " + file);
    if (!Start()) return false;
    const bool isThere =
        drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_GameStartLoading::Instance; });
    drive::Run(5);
    return isThere;
  }
  // False when the button is missing below the menu and also when something else takes the tap, so
  // a false result serves as proof that the menu is covered or locked.
  static bool Tap(const char* button) {
    const Ref<Node> node = Node::FindActive("Menu")->FindDeep(button);
    return node && drive::Tap(node);
  }
  static bool IsLocked(const char* button) {
    return Node::FindActive("Menu")->FindDeep(button)->Find("lock")->active();
  }
  static bool IsToastUp() { return static_cast<bool>(Node::FindType<Destroy_>()); }

  static constexpr std::array kExperience{0, 0, 60, 120, 270, 450, 730, 1230, 1790, 2420, 3500, 4700, 6050, 6950, 7950};
};

TEST_F(House, FliesThePlayerToTheWaterAndIsThereAgain) {
  ASSERT_TRUE(Arrive());
  // The Ref empties when this harbour is destroyed, which shows below that the water has replaced
  // it. After the way back Instance is another menu.
  const Ref<UI_HouseMenu> menu = UI_HouseMenu::Instance;
  EXPECT_FALSE(View_Masks::IsLock());
  EXPECT_TRUE(Tap("m_btnGoFishing1"));
  EXPECT_TRUE(ViewInner_CommTops::IsOnTheWay());
  drive::Run(1);
  EXPECT_LT(menu->m_tfHousePar->localPosition().z, 0);
  EXPECT_TRUE(drive::Until([] { return FishingScene::IsReady(); }));
  EXPECT_FALSE(menu);
  drive::Run(1);
  SingleView<ViewTiny_StoryMode>::Instance()->StoryShow("Take another rod.", {}, 2, true);
  drive::Run(0.5F);
  ViewInner_CommTops::TryExit();
  ASSERT_TRUE(drive::Until([] { return UI_HouseMenu::Instance && ViewInner_CommTops::IsInMain(); }));
  EXPECT_FALSE(SingleView<ViewTiny_StoryMode>::IsLifeOn(true));
  drive::Run(1);
  EXPECT_FALSE(View_Masks::IsLock());
  // The flight moves the harbour along z, below 0 on the way; it has to be back at 0 for the next
  // flight to begin from the right place.
  EXPECT_EQ(Vec3(0), UI_HouseMenu::Instance->m_tfHousePar->localPosition());
  EXPECT_TRUE(Tap("m_btnGoFishing1"));
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

TEST_F(House, ChoosesAPlaceFromLevelSixOn) {
  ASSERT_TRUE(Arrive(6));
  EXPECT_TRUE(Tap("m_btnGoFishing1"));
  drive::Run(4);
  EXPECT_TRUE(UI_ViewPool::IsLifeOn("ViewTiny_NewGoFishing", true));
  EXPECT_TRUE(ViewInner_CommTops::IsGoFishing());
  EXPECT_FALSE(View_Masks::IsLock());
  drive::Back();
  drive::Run(2);
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
  EXPECT_TRUE(Tap("m_btnGoFishing1"));
}

TEST_F(House, LocksNobodyInOnAWayThatLeadsNowhere) {
  ASSERT_TRUE(Arrive());
  ViewInner_CommTops::SetCurrToLock();  // and what it leads to never comes
  // Locked, so the tap fails. The lock has to give way by itself within 12 s, as nothing here
  // releases it.
  EXPECT_FALSE(Tap("m_btnGoFishing1"));
  drive::Run(12);
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
  ASSERT_TRUE(Tap("m_btnGoFishing1"));
  drive::Run(0.8F);
  // The flight's own movement is killed 0.8 s after the tap; the arrival at the water must not
  // depend on its end.
  Tween::KillAll(UI_HouseMenu::Instance->m_tfHousePar);  // somebody puts the harbour back meanwhile
  EXPECT_TRUE(drive::Until([] { return FishingScene::IsReady(); }));
}

// The bag asks the server first. When it has come without the answer, that opens it no second time.
TEST_F(House, OpensTheBagOnceOnASlowLine) {
  ASSERT_TRUE(Arrive());
  const auto isOpen = [] { return UI_ViewPool::IsLifeOn("ViewTiny_NewBag", true); };
  // Holds back one answer, so that the bag opens before it and the answer comes late.
  server::Order(server, "once slow 9000 ReqEquipTrialExpired");
  EXPECT_TRUE(Tap("m_btnBag1"));
  ASSERT_TRUE(drive::Until(isOpen));
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(Node::FindActive("m_gridBagEquipItem")->Child(0)->FindDeep("m_BtnUI")));
  drive::Run(0.8F);
  // Taken with the item's window on top of the bag. If the late answer opened the bag again, the
  // stack would differ after the 4 s.
  const auto popups = IView_Tiny::StackUI();
  drive::Run(4);
  EXPECT_EQ(popups, IView_Tiny::StackUI()) << "nor does it cover what he has opened from there";
  for (int i = 0; i < 2; ++i) {
    drive::Back();
    drive::Run(1);
  }
  EXPECT_FALSE(isOpen());
  EXPECT_TRUE(ViewInner_CommTops::IsInMain() && Tap("m_btnGoFishing1"));
}

TEST_F(House, StaysAtTheBookUntilItsWindowCoversIt) {
  ASSERT_TRUE(Arrive(2));
  ASSERT_TRUE(Tap("m_btnBook1"));
  const Ref<Node> harbour = UI_HouseMenu::Instance->m_tfHousePar;
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_FishBook>::IsLifeOn(true); }));
  // The harbour is still moved towards the book when the window comes alive. It may return to 0
  // only once the window is opaque, or the jump would be seen.
  EXPECT_NE(Vec3(0), harbour->localPosition());
  const Ref<Panel> book = SingleView<ViewTiny_FishBook>::Living()->GetPanel();
  ASSERT_TRUE(drive::Until([&harbour] { return harbour->localPosition() == Vec3(0); }));
  EXPECT_EQ(1, book->alpha());
}

TEST_F(House, TellsWhatIsLockedOrStillToCome) {
  ASSERT_TRUE(Arrive());
  for (const char* button : {"m_btnFriend", "m_btnBook1", "m_btnChest", "btn_DecompositionEquip"}) {
    EXPECT_TRUE(IsLocked(button)) << button;
    EXPECT_TRUE(Tap(button));
    drive::Frames(3);
    EXPECT_TRUE(IsToastUp()) << button;
    drive::Run(2.5F);
    EXPECT_FALSE(View_Masks::IsLock()) << button;
  }
  zq_UserInfo::Instance().SetLevel(16);
  UI_HouseMenu::Instance->BtnClickCtrl();
  EXPECT_FALSE(IsLocked("m_btnFriend") || IsLocked("m_btnChest"));
  EXPECT_TRUE(Node::FindActive("m_btnChallenge")->Find("new")->active()) << "its free try";
}

// Whatever stands behind them.
TEST_F(House, IsUsableAfterEachButton) {
  ASSERT_TRUE(Arrive(13));  // races begin above
  // Each thing in the scene is touched where the camera shows it. The height is a distance above
  // its origin, 4 for the boat, so that the point lies on the thing and not at its foot. What the
  // touch meets must be the button of its sign; an empty name means that it met nothing.
  for (const auto& [thing, height, sign] : {std::tuple("cup", 0.8F, "m_btnAchi"), std::tuple("book", 0.0F, "m_btnBook"),
                                            std::tuple("tank", 1.8F, "m_btnAqua"), std::tuple("rod", 0.5F, "m_btnBag"),
                                            std::tuple("boat", 4.0F, "m_btnGoFishing")}) {
    const Vec3 seen = Camera::Main()->WorldToScreen(Node::FindActive(thing)->ToWorld({0, height, 0}));
    const Ref<Node> met = Touch::Find({seen.x, seen.y});
    EXPECT_EQ(sign, met ? met->name() : "") << thing;
  }
  for (const char* button : {"m_btnMailBox", "m_btnAchv", "m_btnAqua", "m_BtnChat"}) {
    EXPECT_TRUE(Tap(button)) << button;
    drive::Run(4);
    drive::Back();
    drive::Run(2);
    EXPECT_TRUE(ViewInner_CommTops::IsInMain() && !View_Masks::IsLock()) << button;
  }
}

TEST_F(House, CelebratesEachLevelAndIsQuietAgain) {
  ASSERT_TRUE(Arrive());
  NetLogin::Instance->peer->UnRegisterMessage<proto::ResCommon>();  // whose save knows nothing of these levels
  SaveData_User& player = *zq_UserInfo::UserData();
  for (int level = 2; level <= 13; ++level) {
    // The experience that completes level 1 makes level 2, and so on to 13. Each level has to be
    // finished with, queue and lock included, before the next is given.
    player.m_iExp(zq_GameData::GetMaxExp(level - 1));
    // Looked up anew at each call, because every level brings another window.
    const auto popup = [] { return SingleView<ViewTiny_LevelUPError>::Living(); };
    ASSERT_TRUE(drive::Until([&] { return popup() && popup()->Running(); })) << level;
    drive::Run(2.5F);
    if (level == 2) drive::Picture("house_level");
    EXPECT_TRUE(drive::Tap(popup()->node()->FindDeep("m_btnYes"))) << level;
    drive::Run(2.5F);
    // A level can open several features, each with its own window, or none. A tap in the corner
    // closes the present one.
    while (SingleView<ViewTiny_OpenFunction>::IsLifeOn(true)) {  // what it has opened
      drive::Tap({0, 0});
      drive::Run(1);
    }
    drive::Run(1);
    EXPECT_FALSE(ViewQueue::IsQueue()) << level;
    EXPECT_FALSE(Tut_Switch::IsTutMode() || View_Masks::IsLock()) << level;
  }
  EXPECT_EQ(13, player.m_nLevel());  // the next begins the lesson on races
  drive::Picture("house_13");
}

TEST_F(House, CountsWhatComesIn) {
  Device::freeMegabytes(1);
  ASSERT_TRUE(Arrive());
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(ViewTiny_CommonPrompt::Instance); }));
  EXPECT_THAT(ViewTiny_CommonPrompt::Instance->m_lblContent->text(), testing::HasSubstr("make room"));
  drive::Run(1);
  drive::Picture("house without space");
  drive::Back();
  drive::Run(1);
  // While he plays it is told whenever that begins.
  for (const int free : {1, 20, 1, 10'000, 1}) {
    // Asked at the start of each round, so it covers the value before. After the first warning 1,
    // 20 and 1 stay silent: 20 is not enough to count as room again. 10'000 is, and the last 1
    // warns anew, which is seen after the loop.
    EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
    Device::freeMegabytes(free);
    drive::Run(61);
  }
  EXPECT_TRUE(ViewTiny_CommonPrompt::Instance);
  drive::Back();
  drive::Run(1);
  const Ref<RoleValueCtrlS> effects = RoleValueCtrlS::Instance();
  const Ref<Node> bar = ViewInner_CommTops::Instance()->node(), sparkle = effects->node()->FindDeep("m_goCashGetBook");
  SaveData_User& player = *zq_UserInfo::UserData();
  // The icons fly while the sum grows. After 0.9 s the sparkle has to sit at the jewels, and 2 s
  // later the label must have reached the whole sum, 30 more than before.
  ZqUtil::PlayCurrencyAnim(UISceneManager::IViewTiny(), 3, "Ie_jewel_01");
  player.m_nCash(player.m_nCash() + 30);
  drive::Run(0.9F);
  EXPECT_TRUE(sparkle->active());
  EXPECT_EQ(effects->NowJewelPosition(), sparkle->position());
  drive::Run(2);
  EXPECT_EQ(std::to_string(player.m_nCash()), bar->FindDeep("Jewel")->FindDeep("m_lblContent")->Get<Label>()->text());
}

// Where the player has been is kept as soon as that is possible again.
TEST_F(House, SaysOnceThatItCannotKeepAnything) {
  ASSERT_TRUE(Arrive());
  const std::string file = Resources::dataFolder() + "/preferences";
  // A folder in the file's place makes each attempt to write it fail.
  Files::Delete(file);
  Files::MakeFolder(file);
  EXPECT_TRUE(Tap("m_btnGoFishing1"));
  EXPECT_TRUE(drive::Until([] { return FishingScene::IsReady(); }));
  drive::Run(20);
  EXPECT_EQ(1, std::ranges::count_if(drive::Lines(LogKind::Error),
                                     [&file](const std::string& line) { return line.find(file) != line.npos; }));
  Files::Delete(file);
  // Nothing is tapped here; the file must come back by a later attempt of the game's own.
  drive::Run(11);
  EXPECT_TRUE(Files::Read(file));
}

TEST_F(House, FitsATallScreenAndTellsWhatOpensNext) {
  drive::ScreenSize(540, 1200);
  ASSERT_TRUE(Arrive(12));
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnAvatar));
  drive::Run(1);
  EXPECT_TRUE(UI_ViewPool::IsLifeOn("ViewTiny_Set", true));
  drive::Back();
  drive::Run(1);
  EXPECT_TRUE(Tap("m_BtnFuncTip"));
  drive::Run(1);
  const Ref<ViewTiny_OpenFunction> preview = SingleView<ViewTiny_OpenFunction>::Living();
  ASSERT_TRUE(preview && preview->Running());
  EXPECT_EQ(LocalizationFishS::Get("Market_Name"), preview->node()->FindDeep("m_OpenName")->Get<Label>()->text());
  drive::Back();
  drive::Run(1);
  EXPECT_FALSE(preview);
  // Nothing can be tapped while the game waits for an answer, not at the edges either.
  View_Masks::IsAddCollider(true);
  EXPECT_FALSE(Tap("m_btnAchv"));
  View_Masks::WaitExit();
  // The next tap closes the tip on energy and does nothing else, down to the lowest button.
  const Ref<Node> energy = ViewInner_CommTops::Instance()->node()->FindDeep("Energy");
  EXPECT_TRUE(drive::Tap(energy->FindDeep("m_btnCountDown")));
  EXPECT_TRUE(energy->FindDeep("m_bg")->active());
  // The tip takes this tap, so the button below gets none of it and Tap returns false; the same
  // tap closes the tip.
  EXPECT_FALSE(Tap("m_btnAchv"));
  EXPECT_FALSE(energy->FindDeep("m_bg")->active());
  // Above all levels there is nothing to tell.
  zq_UserInfo::Instance().SetLevel(60);
  // The hint is chosen anew for level 60, which finds nothing, and the next tap meets no button.
  UI_HouseMenu::Instance->SetNextOpenFunc();
  EXPECT_FALSE(Tap("m_BtnFuncTip"));
  EXPECT_TRUE(Tap("m_btnAchv"));
  drive::Run(2);
  const Ref<Panel> list = Node::FindActive("m_scroll")->Get<Panel>();
  // The lower edge of what the list shows: its middle less half its height. The middle of the
  // screen is 0, so at a height of 960 the bottom is -480, and the list has to end within 20 of
  // it.
  const float end = list->node()->position().y + list->visibleCenter().y - list->clipSize().y / 2;
  EXPECT_NEAR(-Screen::height() / 2, end, 20);
}

TEST_F(House, TheBarCoversNothingOfTheMarketOnALowScreen) {
  drive::ScreenSize(768, 1024);
  ASSERT_TRUE(Arrive(14));
  EXPECT_EQ(960, Screen::height());
  drive::Picture("house_low");
  EXPECT_TRUE(Tap("btn_Liveness"));  // below it are the offers
  drive::Run(2.5F);
  drive::Back();
  drive::Run(2.5F);
  EXPECT_TRUE(Tap("btn_DecompositionEquip"));
  drive::Run(3);
  const Ref<IView> market = UI_ViewPool::Find("ViewTiny_DecompositionEquip");
  ASSERT_TRUE(market);
  EXPECT_TRUE(drive::Tap(market->node()->FindDeep("btn_BuyEquip")));
}

TEST_F(House, CountsDownToRacesFromTheirLevelOn) {
  ASSERT_TRUE(Arrive(14));
  // FindActive needs the icon on screen, so it is fetched at level 14; level 13 hides it.
  const Ref<RaceIConCtr> races = Node::FindActive("m_RaceTime")->Get<RaceIConCtr>();  // its lesson holds it
  // 13 comes first, so that the icon is left showing for the label: 125 s is 2 min and 5 s.
  for (const int level : {13, 14}) {
    zq_UserInfo::Instance().SetLevel(level);
    UI_HouseMenu::Instance->SetRaceTime(RaceSituation::WillStart, TimeSpan::FromSeconds(125));
    EXPECT_EQ(level == 14, races->IsShow);
  }
  EXPECT_EQ("02:05", races->node()->FindDeep("m_lblTime")->Get<Label>()->text());
}

TEST_F(House, ShowsThatFriendsHaveWritten) {
  ASSERT_TRUE(Arrive(14));
  const Ref<ClickDad> friends = Node::FindActive("Menu")->FindDeep("m_btnFriend")->Get<ClickDad>();
  FriendList::ListWaitAgreeInfo.clear();  // somebody may ask by now
  UI_HouseMenu::Instance->BtnClickCtrl();
  EXPECT_FALSE(friends->IsShin());
  FriendList::ListWaitAgreeInfo = {Ptr<FriendInfo>::New()};
  UI_HouseMenu::Instance->BtnClickCtrl();
  EXPECT_TRUE(friends->IsShin());
}

// The connection ends in place of an answer.
TEST_F(House, SettingsHoldAgainAfterACutLine) {
  ASSERT_TRUE(Arrive());
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnAvatar));
  drive::Run(1);
  const auto press = [](const char* button) {
    return drive::Tap(UI_ViewPool::Find("ViewTiny_Set")->node()->FindDeep(button));
  };
  server::Order(server, "once close ReqSetting");
  EXPECT_TRUE(press("m_btnMusicOn"));
  ASSERT_TRUE(drive::Until([] { return !NetLogin::Instance->IsKnown(); }));
  // Pressed while the session is lost. This change has to take hold once the line is back, and the
  // music switched off before the cut must still be off.
  EXPECT_TRUE(press("m_btnVibrationOn"));
  EXPECT_TRUE(drive::Until([] { return !zq_UserInfo::SetData->m_bVIB; }));
  EXPECT_FALSE(zq_UserInfo::SetData->m_bBgMusic);
  EXPECT_FALSE(View_Masks::IsLock());
}

TEST(HouseDay, FollowsTheServersClock) {
  // Each pair stands on both sides of a change, one second apart: the minutes 5, 6 and 10 of the
  // hour begin another state.
  const std::pair<DateTime, DayState> rows[] = {
      {{2024, 3, 7, 10, 4, 59}, DayState::baitian},  {{2024, 3, 7, 10, 5, 0}, DayState::bangwan},
      {{2024, 3, 7, 10, 5, 59}, DayState::bangwan},  {{2024, 3, 7, 10, 6, 0}, DayState::wanshang},
      {{2024, 3, 7, 10, 9, 59}, DayState::wanshang}, {{2024, 3, 7, 10, 10, 0}, DayState::baitian}};
  for (const auto& [time, state] : rows) EXPECT_EQ(state, UI_House::StateAt(time)) << time.Text();
}

}  // namespace
}  // namespace game
