/*
 * Checks a list that shows many entries with few cells, moving those that leave one end to the
 * other. The rows are 100 high and the entries are the numbers from 0 on, so the number in a row
 * also tells where it has to stand. A test creates the list, scrolls by rows and compares the
 * cells from first to last.
 */
#include <numeric>

#include "ui/list/ZqTools.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class Row : public Component {
 public:
  int shown = -1;
  // A kind of 0 adds nothing, so the number stays equal to the index. at() throws for an index
  // outside the list.
  void FillItem(int kind, const std::vector<int>& datas, int index) { shown = kind * 100 + datas.at(index); }
  void FillItem(const std::vector<int>& datas, int index) { shown = datas.at(index); }
};
REGISTER(Row, Component)

// Five rows of 100 fit.
class Recycling : public ::testing::Test {
 protected:
  Recycling() {
    const Ref<Panel> panel = Node::New("list")->Add<Panel>();
    panel->clipSize({300, 500});
    view = panel->node()->Add<ScrollView>();
    grid = Node::New("grid", panel->node())->Add<Grid>();
    grid->perLine = 1;
    row = Node::NewTemplate("row");
    row->Add<Row>();
    // Stands in the grid before the list is made. Shown compares childCount with the cells, so it
    // has to be gone by then.
    Node::New("old", grid->node());
  }
  static std::vector<int> Numbers(int count) {
    std::vector<int> numbers(static_cast<std::size_t>(count));
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
  }
  void Create(int count) { ZqTools::CreateScrollView<Row>(0, grid, row, Numbers(count)); }
  void Scroll(float rows) { view->MoveBy({0, rows * 100}); }
  // From the first cell to the last; each has to stand at its place.
  std::vector<int> Shown(float step = -100) const {
    std::vector<int> shown;
    for (const Ref<Node>& cell : grid->Get<RecyclingList>()->cells()) {
      shown.push_back(cell->Get<Row>()->shown);
      EXPECT_EQ(step * static_cast<float>(shown.back()), cell->localPosition().y);
    }
    EXPECT_EQ(shown.size(), grid->node()->childCount());
    return shown;
  }

  Ref<ScrollView> view;
  Ref<Grid> grid;
  Ref<Node> row;
};

TEST_F(Recycling, MovesCellsToTheOtherEnd) {
  Create(20);
  drive::Frames(2);
  EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7));
  Scroll(1);
  EXPECT_THAT(Shown(), ElementsAre(1, 2, 3, 4, 5, 6, 7, 8));
  Scroll(-1);
  EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7));
  Scroll(-1);  // beyond the start
  EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7));
  // The view still stands one row before the start, so six rows lead to row 5.
  Scroll(6);
  EXPECT_THAT(Shown(), ElementsAre(5, 6, 7, 8, 9, 10, 11, 12));
  // Back at row 4, rows 4 to 8 are in view; 2 and 3 are spare above them, 9 below.
  Scroll(-1);
  EXPECT_THAT(Shown(), ElementsAre(2, 3, 4, 5, 6, 7, 8, 9));
  grid->Reposition();
  EXPECT_THAT(Shown(), ElementsAre(2, 3, 4, 5, 6, 7, 8, 9));
  Scroll(11);  // a fling to the end
  EXPECT_THAT(Shown(), ElementsAre(12, 13, 14, 15, 16, 17, 18, 19));
}

TEST_F(Recycling, ShowsOtherEntries) {
  Create(20);
  Scroll(4);
  ZqTools::MainDatasCtrl<Row>(0, grid, Numbers(3));
  EXPECT_THAT(Shown(), ElementsAre(0, 1, 2));
  drive::Run(3);  // it comes back to where they stand
  EXPECT_EQ(0, view->node()->localPosition().y);
  ZqTools::MainDatasCtrl<Row>(0, grid, Numbers(40));
  // Eight cells for 40 entries can begin no later than at 32, although row 35 is now at the top.
  Scroll(35);
  EXPECT_THAT(Shown(), ElementsAre(32, 33, 34, 35, 36, 37, 38, 39));
  ZqTools::MainDatasCtrl<Row>(0, grid, Numbers(0));
  EXPECT_THAT(Shown(), ElementsAre());
}

TEST_F(Recycling, BeginsAtItsStartWhenItIsMadeAnew) {
  for (const bool isFlung : {false, true}) {
    Create(20);
    Scroll(9);
    // The old list is left moving, by a fling or by a spring, and neither may drag the new one
    // away from its start.
    isFlung ? view->momentum({0, 900, 0}) : view->SpringTo({0, 700, 0});
    Create(20);
    drive::Frames(2);
    EXPECT_EQ(0, view->node()->localPosition().y) << isFlung;
    EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7)) << isFlung;
  }
}

TEST_F(Recycling, ShortListsSpringBackAfterAFling) {
  view->stillWhenItFits = view->restrictToContent = false;
  Create(4);
  view->momentum({0, 900, 0});
  drive::Run(4);
  EXPECT_EQ(0, view->node()->localPosition().y);
  Create(7);
  EXPECT_FALSE(view->onMomentum);
}

TEST_F(Recycling, SeasonListsRunTheOtherWay) {
  int moves = 0;
  ZqTools::CreateSeasonTheoryScrollView<Row>(grid, row, Numbers(20), [&moves] { ++moves; });
  // The entries go upwards here, 100 a row, so a move of -2 leads further into the list. The
  // callback comes once for it, and not on the way back.
  Scroll(-2);
  EXPECT_THAT(Shown(100), ElementsAre(2, 3, 4, 5, 6, 7, 8, 9));
  EXPECT_EQ(1, moves);
  Scroll(3);
  EXPECT_EQ(1, moves);
}

}  // namespace
}  // namespace game
