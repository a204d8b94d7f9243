#include "ui/popup/ViewQueue.h"

#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class Queue : public UiScene {
 protected:
  Queue() { Node::New("Managers")->Add<ViewQueue>(); }
  void Add(QueueType kind, const std::string& name) {
    ViewQueue::Begin_Add(
        kind, [this, name] { seen.push_back(name); }, [this, name] { seen.push_back(name + " ended"); });
  }
  static void CloseWindow() {
    ViewQueue::End_ChangeExecute();
    ViewQueue::RudiVize();
  }
  std::vector<std::string> seen;
};

TEST_F(Queue, ShowsOneAtATimeByItsOrder) {
  Add(QueueType::MainQuestOpen, "quest");
  Add(QueueType::LevelUp, "level");
  Add(QueueType::MainQuestReward, "reward");
  Add(QueueType::VersionBulletin, "notice");
  Add(QueueType::VersionBulletin, "again");
  for (int i = 0; i < 3; ++i) ViewQueue::RudiVize();
  EXPECT_THAT(seen, ElementsAre("notice"));
  EXPECT_EQ(QueueType::VersionBulletin, ViewQueue::CurrentQueueType());
  CloseWindow();
  EXPECT_THAT(seen, ElementsAre("notice", "notice ended", "level"));
  CloseWindow();
  CloseWindow();
  CloseWindow();
  EXPECT_THAT(std::vector(seen.begin() + 3, seen.end()),
              ElementsAre("level ended", "reward", "reward ended", "quest", "quest ended"));
  EXPECT_FALSE(ViewQueue::IsQueue());
}

TEST_F(Queue, LetsLessonsWaitForEachOther) {
  const auto teachName = [this] { seen.emplace_back("name"); };
  const auto teachRod = [this] { seen.emplace_back("rod"); };
  for (int i = 0; i < 2; ++i) {
    ViewQueue::Begin_Add(QueueType::Tutorial, teachName);
    ViewQueue::Begin_Add(QueueType::Tutorial, teachRod);
  }
  ViewQueue::RudiVize();
  EXPECT_THAT(seen, ElementsAre("name"));
  CloseWindow();
  EXPECT_THAT(seen, ElementsAre("name", "rod"));
  ViewQueue::End_ChangeExecute();
  ViewQueue::Begin_Add(QueueType::Tutorial, teachRod);  // once more, as at the next place
  ViewQueue::RudiVize();
  EXPECT_THAT(seen, ElementsAre("name", "rod", "rod"));
  CloseWindow();
  EXPECT_FALSE(ViewQueue::IsQueue());
}

TEST_F(Queue, GoesOnWhenNothingOpens) {
  ViewQueue::Begin_Add(QueueType::Board, &ViewQueue::End_ChangeExecute,
                       [this] { Add(QueueType::Tutorial, "tutorial"); });
  ViewQueue::Begin_Add(QueueType::LevelUp, [] { throw std::runtime_error("no such window"); });
  ViewQueue::RudiVize();
  EXPECT_THAT(seen, ElementsAre("tutorial"));
  EXPECT_TRUE(drive::Logged("no such window"));
}

TEST_F(Queue, GoesOnWhenTheOneWhoAskedIsGone) {
  const Ref<Node> asking = Node::New("asking");
  ViewQueue::Begin_Add(QueueType::Board, {asking, [this] { seen.push_back("board"); }});
  Add(QueueType::LevelUp, "level");
  Destroy(asking);
  drive::Frames();
  ViewQueue::RudiVize();
  EXPECT_THAT(seen, ElementsAre("level"));
}

TEST_F(Queue, DefersAnActionToTheLastOne) {
  const auto note = [this](const char* word) { return [this, word] { seen.emplace_back(word); }; };
  ViewQueue::End_To_Act(note("at once"));
  Add(QueueType::SeasonTheory, "season");
  Add(QueueType::Board, "board");
  ViewQueue::RudiVize();
  ViewQueue::End_To_Act(note("last"));
  CloseWindow();
  CloseWindow();
  EXPECT_THAT(seen, ElementsAre("at once", "board", "board ended", "season", "season ended", "last"));
}

TEST_F(Queue, ForgetsWhatIsPendingBeforeACast) {
  Add(QueueType::Board, "board");
  Add(QueueType::LevelUp, "level");
  ViewQueue::RudiVize();
  ViewQueue::RestoreQueue();
  EXPECT_FALSE(ViewQueue::IsHaveQueue(QueueType::LevelUp));
  CloseWindow();
  Add(QueueType::Board, "next board");
  ViewQueue::RudiVize();
  CloseWindow();
  EXPECT_THAT(seen, ElementsAre("board", "next board", "next board ended"));
}

// Also when it is taken away in place of closing; another one that still shows holds up nothing.
TEST_F(Queue, EndsWithAWindow) {
  std::vector<Ref<IView_Tiny>> windows;
  for (const QueueType kind : {QueueType::Board, QueueType::LevelUp, QueueType::OpenFunc}) {
    ViewQueue::Begin_Add(kind, [&windows] {
      windows.push_back(Node::New("window")->Add<IView_Tiny>());
      windows.back()->In();
      ViewQueue::EndsWith(windows.back());
    });
  }
  const auto opened = [&windows] {
    for (int i = 0; i < 3; ++i) ViewQueue::RudiVize();
    return windows.size();
  };
  EXPECT_EQ(1U, opened());
  windows[0]->Out();
  EXPECT_EQ(2U, opened());
  Destroy(windows[1]->node());
  EXPECT_EQ(3U, opened());
  EXPECT_TRUE(ViewQueue::IsQueue());
  windows[2]->Out();
  opened();
  EXPECT_FALSE(ViewQueue::IsQueue());
}

TEST_F(Queue, WaitsWhileTheBagIsOpen) {
  const Ref<IView_Tiny> bag = Node::New("bag")->Add<IView_Tiny>();
  bag->stopsQueue = true;
  bag->In();
  Add(QueueType::Board, "board");
  ViewQueue::RudiVize();
  EXPECT_TRUE(seen.empty());
  bag->Out();
  ViewQueue::RudiVize();
  EXPECT_THAT(seen, ElementsAre("board"));
}

}  // namespace
}  // namespace game
