/*
 * Pins down the results of helpers on small inputs: word filtering, geometry, node lookups, files
 * and choices from tables. The file tests build their own temporary folder and delete it at the
 * end. Where chance is involved, Random::Draws sets the numbers beforehand, so the order of the
 * calls after it matters.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "core/util/CSVOperation.h"
#include "core/util/ProhibitedWord.h"
#include "core/util/zq_MathUtil.h"
#include "engine/system/files.h"
#include "ui/widgets/zq_TCommonFunc.h"

namespace game {
namespace {

TEST(BlockedWords, TheShortestFromEachPlace) {
  struct Case {
    std::vector<std::string> blocked;
    const char* text;
    std::vector<std::string> found;
  };
  // Matches may overlap: in "xab", "ab" starts at 1 and "b" at 2, and both count. From one place
  // just the shortest is taken, so "abcdab" gives "ab" twice and not "abc". A failed start at "a"
  // in "abd" must not hide the "bd" behind it.
  const Case cases[] = {
      {{"ab", "b"}, "xab", {"ab", "b"}},
      {{"abc", "ab"}, "abcdab", {"ab", "ab"}},
      {{"abc", "bd"}, "abd", {"bd"}},
      {{"abc", "b"}, "ab", {"b"}},  // also inside a match that the text's end cuts off
      {{"Ab", ""}, "ab", {}},
      {{"坏鱼"}, "一条坏鱼", {"坏鱼"}},
  };
  for (const Case& one : cases) {
    ProhibitedWord filter;
    filter.createTree(one.blocked);
    filter.searchWord(one.text);
    EXPECT_EQ(filter.words, one.found) << one.text;
  }
}

TEST(BlockedWords, LoseTheirLastCharacter) {
  ProhibitedWord filter;
  filter.createTree({"abc", "ab", "坏鱼"});
  // One star stands for one whole character, even if that has several bytes. "abc" becomes "a*c"
  // because the shorter "ab" is met first.
  EXPECT_EQ(filter.ExchangeWord("xabyabc 一条坏鱼"), "xa*ya*c 一条坏*");
  EXPECT_EQ(filter.ExchangeWord("aab"), "aab");  // begins inside a false start
}

TEST(FishingMath, LinesMeetPlanesAndSpheres) {
  EXPECT_EQ(zq_MathUtil::IntersectLineWaterPlane({2, 10, 0}, {0, -1, 0}), Vec3(2, 0, 0));
  EXPECT_EQ(zq_MathUtil::IntersectLineWaterPlane({2, 10, 0}, {0, 1, 0}), Vec3(2, 0, 0));  // behind
  EXPECT_FALSE(zq_MathUtil::IntersectLineWaterPlane({0, 10, 0}, {1, 0, 0}));
  // The plane is given by its normal and a distance that is added, so -5 puts it at z = 5.
  EXPECT_EQ(zq_MathUtil::IntersectLinePlane({0, 0, 1}, {0, 0, 2}, {{0, 0, 1}, -5}), Vec3(0, 0, 5));

  EXPECT_TRUE(zq_MathUtil::IsCollideLineSphere({0, 0, 0}, {0, 0, 1}, {0, 1, 5}, 1.01F));
  EXPECT_FALSE(zq_MathUtil::IsCollideLineSphere({0, 0, 0}, {0, 0, 1}, {0, 1, 5}, 0.99F));
  EXPECT_FALSE(zq_MathUtil::IsCollideLineSphere({0, 0, 0}, {0, 0, -1}, {0, 0, 5}, 1));
  // A sphere behind the start is missed, but here the start lies inside it: 0.5 from the centre,
  // with radius 1.
  EXPECT_TRUE(zq_MathUtil::IsCollideLineSphere({0, 0, 4.5F}, {0, 0, -1}, {0, 0, 5}, 1));
}

TEST(FishingMath, NearTo) {
  // The last two arguments multiplied are the share of the way: 2 * 0.25 gives half of 10. A share
  // above 1, as in the next line, stops at the target.
  EXPECT_EQ(zq_MathUtil::FloatNearTo(0, 10, 2, 0.25F), 5);
  EXPECT_EQ(zq_MathUtil::FloatNearTo(0, 10, 3, 1), 10);
  EXPECT_EQ(zq_MathUtil::VectorNearTo({0, 2, 0}, {4, 2, 8}, 1, 0.5F), Vec3(2, 2, 4));
  EXPECT_TRUE(zq_MathUtil::IsFloatValueEqual(1.0001F, 1));
  EXPECT_FALSE(zq_MathUtil::IsVector3ValueEqual({1, 2, 3}, {1, 2, 3.001F}));
  Random::Draws({1, 0, 0, 1});
  EXPECT_EQ(zq_MathUtil::RandomRange(10, 0.5F), 6);
  EXPECT_EQ(zq_MathUtil::RandomRange(10, 0.5F), 10.5F);
}

TEST(CommonHelpers, LookUpsBelowWhatMayBeAbsent) {
  struct Mark : Component {};
  const Ref<Node> rod = Node::New("rod"), joint = Node::New("joint", rod);
  const Ref<Node> tip = Node::New("tip", joint);
  const Ref<Mark> own = rod->Add<Mark>(), below = tip->Add<Mark>();
  joint->active(false);
  EXPECT_EQ(zq_TCommonFunc::FindChildInObject(rod, "tip"), tip);
  EXPECT_EQ(zq_TCommonFunc::FindChildInObject(rod, "joint/tip"), tip);
  EXPECT_FALSE(zq_TCommonFunc::FindChildInObject(rod, "handle/tip"));
  EXPECT_FALSE(zq_TCommonFunc::FindChildInObject(nullptr, "tip"));
  EXPECT_EQ(zq_TCommonFunc::FindChildInObject<Mark>(rod, true), own);
  // The flag says whether the node itself may be the answer. Without it the search goes down,
  // through the inactive joint too.
  EXPECT_EQ(zq_TCommonFunc::FindChildInObject<Mark>(rod, false), below);
  EXPECT_FALSE(zq_TCommonFunc::FindChildInObject<Mark>(nullptr, true));
}

TEST(CommonHelpers, APathIsMadeReadyForWriting) {
  const std::string folder = Files::NewTemporaryFolder(), file = folder + "/a/b/mark";
  zq_TCommonFunc::CheckFileExist(file);
  EXPECT_TRUE(Files::IsFolder(folder + "/a/b"));
  Files::Write(file, "1");
  zq_TCommonFunc::CheckFileExist(file);
  EXPECT_FALSE(Files::Exists(file));
  Files::Delete(folder);
}

TEST(CommonHelpers, FoldersAreReplacedByTheFilesOfAnother) {
  const std::string folder = Files::NewTemporaryFolder() + "/", from = folder + "from/", to = folder + "to/";
  Files::Write(from + "new", "1");
  Files::Write(from + "inside/deep", "1");
  Files::Write(to + "old", "1");
  Files::Write(to + "inside/stays", "1");
  // Just the files directly in the two folders are replaced, so "inside" keeps "stays" and doesn't
  // get "deep".
  zq_TCommonFunc::CopyFolder(from, to);
  EXPECT_THAT(Files::List(to), ::testing::ElementsAre("inside", "new"));
  EXPECT_THAT(Files::List(to + "inside"), ::testing::ElementsAre("stays"));

  std::string date, content;
  zq_TCommonFunc::SplitMD5FileContent(zq_TCommonFunc::MergeMD5FileContent("2024", "a__b"), date, content);
  EXPECT_EQ(date + "|" + content, "2024|a__b");
  zq_TCommonFunc::SplitMD5FileContent("a_b", date, content);
  EXPECT_EQ(date + "|" + content, "|a_b");

  const CSVOperation::Rows rows{{"a", "", "b"}, {"鱼"}};
  CSVOperation::WriteCSV(folder + "t.csv", {rows[0]});
  CSVOperation::AddCSV(folder + "t.csv", {{}, rows[1]});
  EXPECT_EQ(CSVOperation::ReadCSV(folder + "t.csv"), rows);
  Files::Write(folder + "wide.csv", Bytes{'a', 0, ',', 0, ',', 0, 'b', 0, '\r', 0, '\n', 0, 0x7C, 0x9C});
  EXPECT_EQ(CSVOperation::ReadCSV(folder + "wide.csv"), rows);
  EXPECT_TRUE(CSVOperation::ReadCSV(folder + "none.csv").empty());
  Files::Delete(folder);
}

TEST(CommonHelpers, ChoicesFromTables) {
  const int numbers[] = {0, 3, 6, 9};
  EXPECT_EQ(zq_TCommonFunc::BinarySearch(-1, numbers), 1);
  EXPECT_EQ(zq_TCommonFunc::BinarySearch(5, numbers), 2);
  EXPECT_EQ(zq_TCommonFunc::BinarySearch(10, numbers), 3);
  EXPECT_EQ(zq_TCommonFunc::BinarySearch(10, {}), 0);
  const float widths[] = {1, 1, 1};
  EXPECT_EQ(zq_TCommonFunc::GetNumInRange(2.5F, widths), 2);
  // The widths add up: 2.5 falls into the third range, from 2 to 3, while 5 is past the total of
  // 3.
  EXPECT_EQ(zq_TCommonFunc::GetNumInRange(5, widths), -1);

  std::vector<std::string> fish{"a", "b", "c", "d", "e"};
  const int grades[] = {1, 2, 2, 1, 3};
  Random::Draws({0, 0, 0, 1});
  EXPECT_THAT(zq_TCommonFunc::GiveRandomFishArr(fish, grades), ::testing::ElementsAre("b", "c", "d"));
  EXPECT_THAT(fish, ::testing::ElementsAre("", "", "", "", "e"));
  // The first call blanked the names in fish except "e", so at most one can still be given.
  EXPECT_THAT(zq_TCommonFunc::GiveRandomFishArr(fish, grades), ::testing::SizeIs(::testing::Le(1)));
}

}  // namespace
}  // namespace game
