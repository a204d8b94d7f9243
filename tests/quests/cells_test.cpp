/*
 * Makes the cells for quest rewards from their resources, fills them with items and compares the
 * background and count they choose. It then shows the notice of a received quest and checks that
 * it goes away by itself. No quest has to be played for this, as the cells are filled directly.
 */
#include "engine/resources.h"
#include "engine/widgets.h"
#include "net/transport/records/ProgressRecords.h"
#include "quests/ViewTiny_MainQuestReveive.h"
#include "quests/cells/MainQuestItem.h"
#include "quests/cells/QuestRewardItem.h"
#include "server/played.h"
#include "ui/icon/IconItem.h"

namespace game {
namespace {

TEST_F(PlayedWindows, RewardsOfQuestsFitTheirCells) {
  const auto make = [](const char* name) { return Resources::Make("View/Collaborative/" + std::string(name)); };
  // Joins background and count, so one comparison covers both.
  const auto show = [&](const char* id, int count) {
    const Ref<Node> cell = make("MainQuestItem");
    cell->Get<MainQuestItem>()->Init(id, count);
    return cell->FindDeep("ColorIcon")->Get<Sprite>()->sprite + " " + cell->FindDeep("Num")->Get<Label>()->text();
  };
  EXPECT_EQ("equipOrange x50", show("Ie_gold_01", 50));
  EXPECT_EQ("equipWhite x20", show("Bait_0001_01", 20));
  // A rod is shown as a single one, whatever count is passed: 20 becomes x1, while the bait above
  // keeps its 20.
  EXPECT_EQ("equipWhite x1", show("Rod_0001_01", 20));

  const Ref<Node> cell = make("QuestRewardItem");
  cell->Get<QuestRewardItem>()->InitInfo({"Rod_0005_01", 2, 3});
  EXPECT_EQ("equipGreen", cell->FindDeep("mSprBg")->Get<Sprite>()->sprite);
  // Fills the same cell a second time, so the background of the rod must give way to that of gold.
  cell->Get<QuestRewardItem>()->InitInfo({"Ie_gold_01", 2, 3});
  EXPECT_EQ("equipGold", cell->FindDeep("mSprBg")->Get<Sprite>()->sprite);

  ViewTiny_MainQuestReveive::Instance()->Show("Received", "A bell");
  drive::Run(0.5F);
  EXPECT_TRUE(IsOpen<ViewTiny_MainQuestReveive>());
  // Nobody closes the notice; it has to end on its own within these five seconds.
  drive::Run(5);
  EXPECT_FALSE(SingleView<ViewTiny_MainQuestReveive>::Living());
}

}  // namespace
}  // namespace game
