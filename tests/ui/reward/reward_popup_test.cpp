/*
 * Drives the popup of quest rewards inside the scene that UiScene builds, and checks its size, its
 * ways to close, its titles and what it makes of odd lists. The fixture fetches the popup again
 * for each test into a static reference, which its helpers read. Time passes where a test calls
 * drive::Run, so the checks between two runs see the popup at a known moment.
 */
#include "data/Equip.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

// Counts run from 1 upwards, so the entries differ though they share one ID: Coins(3) holds 1, 2
// and 3.
std::vector<Ptr<Equip>> Coins(int count) {
  std::vector<Ptr<Equip>> items;
  for (int i = 0; i < count; ++i) {
    items.push_back(Ptr<Equip>::New());
    items.back()->ID = "Ie_gold_01";
    items.back()->Count = i + 1;
  }
  return items;
}

class RewardPopup : public UiScene {
 protected:
  static Ref<Node> Part(const char* name) { return popup->node()->FindDeep(name); }
  static float Height() { return Part("texture_Bg")->Get<Widget>()->height(); }
  static std::string Title() { return TextOf(popup->node(), "lbl_Title"); }
  static inline Ref<ViewTiny_MainQuestReward> popup;
  // The base constructor has set the asset folder and built the stage by now. The static reference
  // must be set anew here, as each test has a stage of its own.
  RewardPopup() { popup = ViewTiny_MainQuestReward::Instance(); }
};

TEST_F(RewardPopup, MakesRoomForItsCells) {
  const float height = Height();
  const Ref<Grid> grid = Part("grid_Rewards")->Get<Grid>();
  struct Row {
    int count;
    float width, scale;
    int moreRows;
  };
  // Five cells fill a row, so there are (count - 1) / 5 more rows: 0 for 5 cells, 1 for 6, 2 for
  // 11 and 5 for 30.
  constexpr Row rows[] = {{1, 130, 1, 0},    {2, 170, 1, 0},     {4, 130, 1, 0},    {5, 120, 0.9F, 0},
                          {6, 120, 0.9F, 1}, {11, 120, 0.9F, 2}, {30, 120, 0.9F, 5}};
  for (const Row& row : rows) {
    SCOPED_TRACE(row.count);
    popup->Show(Coins(row.count));
    EXPECT_EQ(row.width, grid->cell.x);
    // The height was taken before the first Show, so each row is measured against the empty popup
    // and not against the row before it.
    EXPECT_EQ(height + static_cast<float>(row.moreRows) * grid->cell.y, Height());
    const std::vector<Ref<Node>> cells = grid->node()->children();
    ASSERT_EQ(static_cast<std::size_t>(row.count), cells.size());
    EXPECT_EQ(Vec3(row.scale), cells[0]->localScale());
    if (row.count > 1) EXPECT_NEAR(row.width, cells[1]->localPosition().x - cells[0]->localPosition().x, 0.01F);
    // The last cell comes into sight between 0.15 and 0.3 seconds, for one cell as for thirty.
    drive::Run(0.15F);
    EXPECT_FALSE(cells.back()->active());
    drive::Run(0.15F);
    EXPECT_TRUE(cells.back()->active());
    EXPECT_LT(Part("lbl_Title")->position().y, 540) << "all of it is seen";
    popup->Out();
    // Out empties the grid at once, else the cells of this row would count in the next.
    EXPECT_EQ(0U, grid->node()->childCount());
  }
}

TEST_F(RewardPopup, IsClosedByATapOrByItself) {
  std::vector<int> closed;
  const auto show = [&closed](bool isClickClose, int note) {
    popup->Show(Coins(1), 0, false, false, isClickClose, [&closed, note] { closed.push_back(note); });
  };
  show(false, 1);
  // Going back at 1.7 seconds leaves the popup open; by 2 seconds it has closed by itself.
  drive::Run(1.7F);
  drive::Back();
  EXPECT_TRUE(popup->Running());
  drive::Run(0.3F);
  EXPECT_FALSE(popup->Running());
  show(false, 2);
  drive::Run(1);
  EXPECT_TRUE(drive::Tap({0, -400}));
  EXPECT_FALSE(popup->Running());
  // Runs past the time at which the popup would have closed by itself, to show that its callback
  // isn't called a second time after the tap.
  drive::Run(2);
  EXPECT_THAT(closed, ElementsAre(1, 2));
  show(true, 3);
  // With isClickClose the popup waits for a tap, even long after the 2 seconds.
  drive::Run(5);
  EXPECT_TRUE(popup->Running());
  EXPECT_TRUE(drive::Tap({0, 40}));  // also on the rewards themselves
  EXPECT_THAT(closed, ElementsAre(1, 2, 3));
}

TEST_F(RewardPopup, TakesInWhatComesWhileItIsOpen) {
  std::vector<int> closed;
  popup->Show(Coins(4), 0, false, false, false, [&closed] { closed.push_back(1); });
  drive::Run(1);
  // The second Show joins the open popup, 4 + 3 = 7 cells, and its isClickClose now holds for all
  // of them. Its callback opens the popup again while that is still closing.
  popup->Show(Coins(3), 0, false, true, true, [&closed] {
    closed.push_back(2);
    popup->Show(Coins(2), 0, false, false, true, [&closed] { closed.push_back(3); });
  });
  EXPECT_EQ(7U, Part("grid_Rewards")->childCount());
  drive::Run(3);
  ASSERT_TRUE(popup->Running());
  EXPECT_TRUE(drive::Tap(Part("m_Receive")));
  // One tap calls both callbacks in the order of their Show. The list shown from the second one
  // starts afresh with 2 cells, and its own callback waits for the next close.
  EXPECT_THAT(closed, ElementsAre(1, 2));
  drive::Run(1);
  EXPECT_TRUE(popup->Running());
  EXPECT_EQ(2U, Part("grid_Rewards")->childCount());
  popup->Out();
  EXPECT_THAT(closed, ElementsAre(1, 2, 3));
}

TEST_F(RewardPopup, IsTitledByItsKind) {
  const auto entry = Ptr<zq_QuestItem>::New();
  entry->ID = "Ie_gold_01";
  const char* const items[] = {"_RenWuReward",   "_GetRewardItem", "_Challenge_GetReward", "_Aqua_BuySuc",
                               "Market_Tips_05", "SinRecharge",    "_RenWuReward"};
  for (int kind = 0; kind < 7; ++kind) {
    popup->Show(Coins(1), kind, false, true);
    EXPECT_EQ(items[kind], Title());
    // A zq_QuestItem has titles of its own for kinds 0 to 3 only and takes the first one above
    // that: kind 5 is "SinRecharge" for coins but "_RenWuReward" here.
    popup->Show({entry}, kind, false, true);
    EXPECT_EQ(items[kind > 3 ? 0 : kind], Title());
  }
  popup->Show(Coins(1), 2);  // without the button there is nothing to take
  EXPECT_EQ("_GetRewardItem", Title());
}

TEST_F(RewardPopup, ShowsWhatItCanOfABadList) {
  std::vector<Ptr<Equip>> items = Coins(2);
  items[0]->ID = "S_Unknown";
  // The list now has an unknown ID, a good coin and a pointer to nothing.
  items.emplace_back();
  popup->Show(items);
  drive::Run(1);
  EXPECT_TRUE(popup->Running());
  popup->Out();
  popup->Show(std::vector<Ptr<Equip>>());
  drive::Run(1);
  EXPECT_TRUE(popup->Running());
}

}  // namespace
}  // namespace game
