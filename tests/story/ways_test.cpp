// Each way that "Where from" and the day's quests know, from the house and from the water, and back by the arrow or by
// the back key.
#include "debug/Beginner.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/ViewTiny_NewBag.h"
#include "monkey/sight.h"
#include "quests/ViewX_QQQuest.h"
#include "quests/daily/NewDailyItem.h"
#include "quests/daily/ViewTiny_QuestStatus.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

// Follows the ways offered for two pieces of gear and by four daily quest cards, and checks that
// the player can return from each destination. The parameter picks where he starts and whether he
// goes back by arrow or by key. Each round opens the bag or the daily window, taps one way and
// hands over to Visit, which must bring him back to the start, since the next round begins there.
// Waiting is done by polling with a limit, so a missing button becomes a failure with a picture.
struct From {
  bool isWater, byKey;
};

class Ways : public Angler, public ::testing::WithParamInterface<From> {
 protected:
  static bool Soon(const std::function<bool()>& condition, int seconds = 15) {
    int frames = 0;
    // Until also ends when the frames run out, so the condition is asked once more for the result.
    // With 3 seconds it gives up after more than 180 failed checks.
    drive::Until([&] { return condition() || ++frames > 60 * seconds; });
    return condition();
  }
  // A tap on what can be reached within some seconds.
  static bool Tap(const std::function<Ref<Node>()>& find, const std::string& what) {
    // The search runs again at each check, so a button that appears late or is replaced is still
    // found.
    if (!Soon([&] { return !View_Masks::IsLock() && Beginner::CanReach(find()); })) {
      ADD_FAILURE() << what << " can't be tapped: " << Situation();
      drive::Picture("no " + what);
      return false;
    }
    drive::Tap(find());
    return true;
  }
  static bool IsFree() { return IView_Tiny::StackUI().empty() && !View_Masks::IsLock(); }
  static bool IsHome() {
    return IsFree() && ViewInner_CommTops::IsInMain() && Beginner::CanReach(Node::FindActive("m_btnGoFishing1"));
  }
  static bool IsAtWater() {
    // The order counts: the reel button is looked at only once IsReady holds.
    return IsFree() && IsReady() && Beginner::CanReach(GameReelUICtrl::Instance->tmReelButton);
  }
  static bool IsBack() { return GetParam().isWater ? IsAtWater() : IsHome(); }

  // Some windows only have a cross.
  static void GoBack(bool isFirst) {
    const Ref<Node> arrow = ViewInner_CommTops::Instance()->m_btnBack->node(), tank = Node::FindActive("MBthReturn");
    if (isFirst && GetParam().byKey) return drive::Back();
    for (const Ref<Node>& way : {arrow, tank}) {
      if (isFirst && Beginner::CanReach(way)) return static_cast<void>(drive::Tap(way));
    }
    const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
    for (const Ref<ClickDad>& button : top ? top->node()->AllBelow<ClickDad>() : std::vector<Ref<ClickDad>>()) {
      // The cross is known by its sprite, not by the name of its node.
      const bool isCross = button->GetSprite() && button->GetSprite()->sprite == "close";
      if (isCross && Beginner::CanReach(button->node())) return static_cast<void>(drive::Tap(button));
    }
  }

  // Arrives somewhere, and comes back.
  static void Visit(const std::string& way) {
    const std::string name =
        way + (GetParam().isWater ? " from the water" : " from the house") + (GetParam().byKey ? " by key" : "");
    SCOPED_TRACE(name);
    drive::Run(3);
    Soon([] { return !View_Masks::IsLock(); });
    drive::Picture(name);
    // Kept from the arrival, so that a failure shows both where he came to and where he got stuck.
    const std::string there = Situation();
    std::cout << name << ": " << there << "\n";
    // Up to 12 tries, each after waiting up to 3 seconds to be back. Even tries use the key or
    // arrow, odd ones the cross, so a window that ignores one can be closed by the other.
    for (int tries = 0; tries < 12 && !Soon(&IsBack, 3); ++tries) {
      GoBack(tries % 2 == 0);
    }
    if (IsBack()) return;
    drive::Picture("stuck, " + name);
    FAIL() << there << "\n" << Situation();
  }
  static Ref<Node> Gear(const std::string& id) {
    const auto bag = SingleView<ViewTiny_NewBag>::Living();
    // While the bag isn't open there is no cell to look for, and the result is null.
    const Ref<Node> cell = bag ? bag->FindTargetBagBaseItem(id) : nullptr;
    return cell ? cell->FindDeep("btn") : nullptr;
  }
};

TEST_P(Ways, LeadThereAndBack) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  std::string save = Files::ReadText(SOURCE_DIR "/tests/server/hero.json").value();
  // The key found is written back after the new entry, so the save stays valid JSON.
  save = Text::Replace(save, "\"CastingCnt\"", R"("CatchCntSTwo": 9, "CastingCnt")");
  // Four quests, to match the four cards tapped at the end of the test.
  save = Text::Replace(save, "\"HaveItems\"", R"("DailyQuest":{"ResetDate":"2024-03-07 08:00:00","RefreshTime":5,
    "DailyItem":[{"ID":"EvdQ0025","MapIdx":3,"Prog":0},{"ID":"EvdQ0028","MapIdx":1,"Prog":0},
    {"ID":"EvdQ0027","MapIdx":1,"Prog":0},{"ID":"EvdQ0034","MapIdx":2,"Prog":0}]}, "HaveItems")");
  Files::Write(file, save);
  // The server must have the changed save before the game starts and loads the player.
  server::Order(server, "player " + file);
  ASSERT_TRUE(GetParam().isWater ? Enter(5) : Start());
  ASSERT_TRUE(Soon(&IsBack));
  const auto openBag = [] {
    return Tap(
        []() -> Ref<Node> {
          if (!GetParam().isWater) return UI_HouseMenu::Instance->node()->FindDeep("m_btnBag");
          return ViewInner_InGame::Instance->node()->FindDeep("m_tmBarEquip")->Below<ClickDad>()->node();
        },
        "bag");
  };
  for (const char* gear : {"Rod_0002_01", "Rod_0011_01"}) {
    for (std::size_t way = 0; way < 6; ++way) {
      ASSERT_TRUE(openBag());
      ASSERT_TRUE(Tap([gear] { return Gear(gear); }, gear));
      ASSERT_TRUE(Tap([] { return Node::FindActive("m_BtnGetItemMethod"); }, "where from"));
      ASSERT_TRUE(Soon([] { return Node::FindActive("m_gridListBtn") && !View_Masks::IsLock(); }));
      drive::Run(1);
      const Ref<Node> ways = Node::FindActive("m_gridListBtn");
      const std::size_t count = ways->childCount();
      // After the listed ways come the box and the store. With 3 ways, 0 to 2 are from the list, 3
      // is the box and 4 the store.
      const Ref<Node> chosen = way < count    ? ways->Child(way)
                               : way == count ? Node::FindActive("Btn_Box")
                                              : Node::FindActive("m_BtnGoStore");
      const Ref<Label> text = chosen->Below<Label>();
      // Read before the tap, as the window may be gone afterwards.
      const std::string name = way < count ? text->text() : chosen->name();
      ASSERT_TRUE(drive::Tap(chosen)) << name;
      Visit(name);
      // FAIL inside Visit leaves only Visit, so the test has to stop itself here.
      if (HasFatalFailure()) return;
      // The store is the last choice. The loop's bound of 6 leaves room for up to four listed
      // ways.
      if (way > count) break;
    }
  }
  for (std::size_t card = 0; card < 4; ++card) {
    ASSERT_TRUE(Tap(
        []() -> Ref<Node> {
          if (!GetParam().isWater) return UI_HouseMenu::Instance->node()->FindDeep("m_btnDaily");
          return ViewX_QQQuest::Instance->node()->FindDeep("m_btnDailyIn");
        },
        "daily"));
    ASSERT_TRUE(Soon([] { return SingleView<ViewTiny_QuestStatus>::IsLifeOn(true) && !View_Masks::IsLock(); }));
    drive::Run(1);
    // Collected anew in each round, because the visit before has closed the window. With fewer
    // than four cards, at() throws.
    const auto cards = SingleView<ViewTiny_QuestStatus>::Living()->node()->AllBelow<NewDailyItem>();
    ASSERT_TRUE(drive::Tap(cards.at(card)->m_btnGoTO->node())) << card;
    Visit("daily " + std::to_string(card));
    if (HasFatalFailure()) return;
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(, Ways,
                         ::testing::Values(From{false, false}, From{false, true}, From{true, false}, From{true, true}),
                         [](const auto& info) {
                           // Gives names such as WaterKey in place of a number, so one combination
                           // can be picked by filter.
                           return std::string(info.param.isWater ? "Water" : "House") +
                                  (info.param.byKey ? "Key" : "Arrow");
                         });

}  // namespace
}  // namespace game
