/*
 * Checks that cells copied from a layout show an item's count and grade in the parts named for
 * them.
 */
#include "ui/icon/ItemCells.h"

#include "ui/reward/RewardAtRew.h"
#include "ui/stage.h"

namespace game {
namespace {

TEST(ItemCells, ShowCountAndGrade) {
  const Ref<Node> cells = Layouts::ReadTemplate(SOURCE_DIR "/tests/ui/assets/Cells.xml")->Copy();
  const Ref<Node> item = cells->Find("item"), graded = cells->Find("graded");
  item->Get<ViewTiny_BaseItem>()->Init("Ie_gold_01", 500);
  EXPECT_EQ("x500", item->Find("m_lblCount")->Get<Label>()->text());
  EXPECT_EQ(Vec3(5, -2, 0), item->Find("m_texIcon")->localPosition());

  const auto shown = [&graded](int grade) {
    graded->Get<ViewItem_CommonItem>()->Init("Rod_0001_01", grade);
    std::pair<int, int> count;
    for (const Ref<Node>& part : graded->children()) {
      // active() adds 1 or 0, so the pair holds the numbers of active stars and active quality
      // parts.
      if (part->name() == "m_stars") count.first += part->active();
      if (part->name() == "m_quality") count.second += part->active();
    }
    return count;
  };
  EXPECT_EQ(std::pair(3, 1), shown(3));
  // The same cell has just shown grade 3, so its stars and its quality part have to go off again.
  EXPECT_EQ(std::pair(0, 0), shown(0));

  const Ref<Node> reward = cells->Find("reward");
  reward->Get<RewardAtRew>()->Reward("12", "Ie_gold_01");
  EXPECT_EQ("x12", reward->Find("m_lblCount")->Get<Label>()->text());
  EXPECT_TRUE(reward->Find("m_itemStar")->Child(3)->active());
  EXPECT_FALSE(reward->Find("m_itemStar")->Child(4)->active());
}

}  // namespace
}  // namespace game
