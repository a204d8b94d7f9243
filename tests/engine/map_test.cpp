/*
 * Puts an insertion-ordered map through random writes and erasures beside a plain vector that
 * serves as its model. Membership and size are compared on the way, the full contents at the end.
 * The filled map is then copied, moved and emptied.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "engine/values.h"

namespace engine {
namespace {

using Items = std::vector<std::pair<const std::string, int>>;

Items ItemsOf(const Map<std::string, int>& map) { return {map.begin(), map.end()}; }

TEST(Maps, KeepTheOrderOfInsertionThroughAllChanges) {
  std::mt19937 chance(1);
  Map<std::string, int> map;
  std::vector<std::pair<std::string, int>> expected;
  for (int step = 0; step < 5000; ++step) {
    // Few keys for many steps, 200 for 5000, so keys are met again both while present and after
    // they were erased.
    const std::string key = std::to_string(chance() % 200);
    const auto at = std::ranges::find(expected, key, &std::pair<std::string, int>::first);
    const bool known = at != expected.end();
    ASSERT_EQ(known, map.contains(key));
    if (chance() % 3 == 0) {
      ASSERT_EQ(known, map.erase(key));
      if (known) expected.erase(at);
    } else {
      map.Set(key, step);
      // A known key keeps its place and takes the new value; a new one, or one that was erased
      // before, goes to the end.
      known ? void(at->second = step) : void(expected.emplace_back(key, step));
    }
    ASSERT_EQ(expected.size(), map.size());
  }
  const Items all(expected.begin(), expected.end());
  EXPECT_EQ(all, ItemsOf(map));
  EXPECT_EQ(all.back(), *std::prev(map.end()));

  // Taken before the move, which must hand over the items themselves so that pointers to them stay
  // valid.
  const int* const first = &map.begin()->second;
  Map<std::string, int> copy = map;
  Map<std::string, int> moved = std::move(map);
  EXPECT_EQ(first, &moved.begin()->second) << "a value changed its place";
  EXPECT_EQ(copy, moved);
  EXPECT_TRUE(map.empty());
  map["again"] = 1;
  EXPECT_EQ((Items{{"again", 1}}), ItemsOf(map));

  for (auto item = copy.begin(); item != copy.end();) item = copy.erase(item);
  EXPECT_TRUE(copy.empty() && copy.begin() == copy.end());
  EXPECT_EQ(all, ItemsOf(moved));
}

}  // namespace
}  // namespace engine
