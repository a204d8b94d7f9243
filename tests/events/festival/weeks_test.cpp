// Who never leaves the game finds something else each week: coins come from his tank or with a fish, and buy something.
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/tank/AquaCore.h"
#include "data/zq_GameData.h"
#include "debug/TestFishForTop.h"
#include "engine/camera.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "events/festival/EventDay.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/framework/WelfareRewardIconBase.h"
#include "fishing/results/CatchCard.h"
#include "fishing/results/ViewInGame_Success.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/NetLogin.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

using Hub = ViewTiny_RewardMainUImanager;
using enum WelfareRewardUIType;

// One row for each event the test passes through. The tab alone doesn't tell the event, since
// ACTIVITYSPECIALFISH stands for four of them. isFromTank chooses how coins are earned: StrokeAll
// if true, Catch if false.
struct Week {
  int event;
  WelfareRewardUIType tab;
  // A date alone, to which the test adds noon. The last row holds a Saturday, 13 February 2027.
  const char* monday;
  const char* button;  // that takes coins
  int price;
  bool isFromTank;
};

// Each step reports whether it succeeded and leaves the game where the next can begin: Find with
// the hub on the wanted tab, Leave with it closed, StrokeAll and Catch at home again. Both ways to
// earn start from home, so the hub must be left first.
struct Weeks : EventDay {
  // With five fish that have long grown up, and some coins from the year before.
  bool Arrive(const std::string& time) {
    // The five differ only in t1 and t6: for i = 2 these are Fish_01_01_03 and two seconds past
    // the start of 1 December 2026. StrokeAll counts on this number of fish.
    std::string tank;
    for (int i = 0; i < 5; ++i) {
      tank += std::string(i == 0 ? "" : ",") + R"({"t1":"Fish_01_01_0)" + std::to_string(i + 1) +
              R"(","t2":1.5,"t4":"Map_0001_01","t5":3,"t6":")" + std::to_string(DateTime(2026, 12, 1).unix() + i) +
              R"(","t8":40})";
    }
    // Nine of a kind is less than the 15 that two rows of kWeeks ask, so old coins alone don't pay
    // there.
    Map<std::string, int> coins;
    for (const char* coin : {"134_01", "135_01", "135_02", "136_01", "136_02", "137_01"}) {
      coins["Ie_act_" + std::string(coin)] = 9;
    }
    // The last argument is a bare member of the save's JSON object, so its brackets close the
    // list, "p" and "Aqua", and no more.
    return EventDay::Arrive(time, coins,
                            R"("Aqua":{"id":"Aqua_01_01","a":["Aqua_01_01"],"p":{"Aqua_01_01":[)" + tank + "]}}");
  }
  static bool IsHome() {
    // Being in the main scene isn't enough: windows may still open by themselves, so it runs on
    // for a while and then puts them away. Otherwise they would take the next tap.
    const bool isHome = drive::Until([] { return !View_GameStartLoading::Instance && ViewInner_CommTops::IsInMain(); });
    drive::Run(6);
    return isHome && PutAwayWhatOpens();
  }
  // Null if the hub has no such tab. The hub must be alive.
  static Ref<WelfareRewardIconBase> Tab(WelfareRewardUIType type) {
    const auto tabs = SingleView<Hub>::Living()->node()->AllBelow<WelfareRewardIconBase>();
    const auto tab = std::ranges::find(tabs, type, [](const auto& one) { return one->type; });
    return tab == tabs.end() ? nullptr : *tab;
  }
  // By the icon in the harbour and the event's tab.
  static bool Find(WelfareRewardUIType type) {
    const Ref<Node> icon = Node::FindActive("hub_events");
    if (!icon || !Tap(icon->Below<ClickDad>()->node())) return false;
    if (!drive::Until([] {
          const auto hub = SingleView<Hub>::Living();
          return hub && hub->CurUIType() > NULL2;
        })) {
      return false;
    }
    drive::Run(1);
    const Ref<Hub> hub = SingleView<Hub>::Living();
    const Ref<WelfareRewardIconBase> tab = Tab(type);
    // Each pass reads the position again, as a drag moves the strip. A tab at x = 700 is out of
    // reach, so the finger goes from 200 to -200 and pulls it leftwards; at -700 it goes the other
    // way. Eight passes at most, and none without a tab; the comparison after the loop decides.
    for (int i = 0; i < 8 && tab && hub->CurUIType() != type; ++i) {
      const Vec3 at = tab->node()->position();
      if (std::abs(at.x) < 300) {
        drive::Tap(tab->node()->Below<ClickDad>());
      } else {  // the strip has more than can be seen
        const float from = at.x > 0 ? 200 : -200;
        drive::Drag({from, at.y}, {-from, at.y}, 10);
      }
      drive::Run(1);
    }
    return hub->CurUIType() == type;
  }
  static bool Leave() {
    drive::Back();
    drive::Run(2);
    return !SingleView<Hub>::IsLifeOn(false);
  }

  // Event 130 keeps its coins in a field of its own, the others in the map under the event's coin
  // id.
  static int Held(int event) {
    if (event == 130) return zq_UserInfo::UserData()->m_nActivityCoin;
    return zq_UserInfo::UserData()->m_DCoinS.value(zq_GameData::ReturnCurrCoinsID(event, 1));
  }
  // A finger on each fish, until all have paid.
  static bool StrokeAll(int event) {
    if (!drive::Tap(Node::FindActive("Menu")->FindDeep("m_btnAqua"))) return false;
    // Both are needed before the first tap: all five fish of the save, and the tank's main screen
    // on top.
    if (!drive::Until([] {
          return AquaCore::Instance && std::ssize(AquaCore::Instance->loaded()) == 5 &&
                 AquaUISceneManager::instance()->CurrUI() == AquaUIInterface::AquaMainUI;
        })) {
      return false;
    }
    drive::Run(1);
    drive::Picture("week_" + std::to_string(event) + "_tank");
    const int before = Held(event);
    // One coin is expected of each fish: from 9 the loop goes on to 14, or gives up after 200
    // passes.
    for (int i = 0; i < 200 && Held(event) < before + 5; ++i) {
      for (const auto& [id, fish] : AquaCore::Instance->loaded()) {
        // Touch::Find takes pixels and drive::Tap units, hence the conversion. A fish behind
        // something that takes touches is left for a later pass, or the finger would press that
        // instead.
        const Vec3 pixels = Camera::Main()->WorldToScreen(fish->position());
        if (!Touch::Find(Vec2(pixels))) drive::Tap(Screen::ToUnits(Vec2(pixels)));
      }
      drive::Run(0.3F);
      if (!drive::Until([] { return !AquaCore::Instance->IsRewardActivityCoin; })) return false;
    }
    drive::Run(2);
    while (UISceneManager::IsInAqua()) {
      drive::Back();
      drive::Run(1.5F);
    }
    // Equality also catches a fish that has paid twice.
    return Held(event) == before + 5 && IsHome();
  }

  static bool Catch(int event) {
    ZqUtil::GoFishing(1, false, true, "");
    if (!GetReady()) return false;
    // Names the fish that will bite, such as Fish_134_01_01 for event 134, so the catch doesn't
    // hang on chance.
    TestFishForTop::bEnhanceTestFishId = true;
    TestFishForTop::_strCurrFishId = "Fish_" + std::to_string(event) + "_01_01";
    if (!Land()) return false;
    // Asked again and again by Until: it taps the sell button once that is active, and until then
    // puts away the drop that may come first. The card is looked for among inactive nodes too.
    const auto sells = [] {
      const Ref<CatchCard> card = IViewInGame_Success::Current()->node()->Below<CatchCard>(Node::Inactive);
      if (card->m_btnSell->node()->active() && drive::Tap(card->m_btnSell)) return true;
      PutAwayTheDrop();
      return false;
    };
    if (!drive::Until(sells) || !GetReady()) return false;
    for (int i = 0; i < 8 && IsReady(); ++i) {
      drive::Back();
      drive::Run(3);
    }
    return IsHome();
  }
};

// In order of date, because a single session lives through all of them and its clock only moves
// forward.
constexpr Week kWeeks[] = {
    {130, FORTUNE_WHEEL_ACTIVITY, "2026-12-21", "bt_roll_once", 3, true},
    {137, ACTIVITYSPECIALFISH, "2026-12-28", "bt_roll_once", 15, false},
    {133, COLLECT_NEWYEAR, "2027-01-04", "button", 4, true},
    {134, ACTIVITYSPECIALFISH, "2027-01-11", "button", 15, false},
    {138, FORTUNE_WHEEL_MERMAIL, "2027-01-18", "bt_roll_once", 3, true},
    {135, ACTIVITYSPECIALFISH, "2027-01-25", "button", 5, false},
    {131, FORTUNE_WHEEL_NEWYEAR, "2027-02-01", "bt_roll_once", 5, true},
    {136, ACTIVITYSPECIALFISH, "2027-02-13", "button", 5, false},  // until then it is the spring festival's
};

TEST_F(Weeks, EachHasSomethingToWin) {
  ASSERT_TRUE(Arrive("2026-12-20 12:00:00"));
  for (const Week& week : kWeeks) {
    SCOPED_TRACE(week.event);
    const std::string name = "week_" + std::to_string(week.event);
    server::Order(server, "clock " + std::string(week.monday) + " 12:00:00");
    drive::Run(3);
    ASSERT_TRUE(PutAwayWhatOpens());
    ASSERT_TRUE(Find(week.tab));
    EXPECT_TRUE(SingleView<Hub>::Living()->Shows(ACTIVITYDECOM)) << "the market's, which comes each weekend";
    drive::Picture(name + "_page");
    ASSERT_TRUE(Leave());
    ASSERT_TRUE(week.isFromTank ? StrokeAll(week.event) : Catch(week.event));

    ASSERT_TRUE(Find(week.tab));
    const int before = Held(week.event);
    // Looked for below this tab's own UIObj, as several pages use the same button names.
    const Ref<Node> button = Tab(week.tab)->UIObj->FindDeep(week.button);
    ASSERT_TRUE(Tap(button));
    ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
    drive::Run(1);
    drive::Picture(name + "_bought");
    drive::Tap(Vec2(0, -500));
    drive::Run(2);
    EXPECT_EQ(before - week.price, Held(week.event));
    EXPECT_FALSE(View_Masks::IsLock());
    ASSERT_TRUE(Leave());
  }

  // What the game has made of all that is what the server has.
  const auto has = [] {
    const SaveData_User& player = *zq_UserInfo::UserData();
    // The tuple holds values, not references, so what was read before Doubt() can be compared with
    // what is there after it.
    return std::tuple(player.m_nGold(), player.m_nCash(), player.m_DCoinS, player.m_nActivityCoin);
  };
  const auto before = has();
  NetLogin::Doubt();
  drive::Run(3);
  EXPECT_EQ(before, has());
}

}  // namespace
}  // namespace game
