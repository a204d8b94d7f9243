// Looks at each picture as the player sees it for those that leap there and back: black or bright for a moment,
// or with something that has no business there.
//
//   const Flashes flashes;
//   …                                             whatever a player does with the finger
//   EXPECT_THAT(flashes.seen, IsEmpty());
//
// FLASHES=folder build/fishing-tests --gtest_filter=… looks during any test, tells of them and saves what came before
// and after each. Fights have some by their nature.
#pragma once

#include <string>
#include <vector>

namespace game {

class Flashes {
 public:
  Flashes();
  Flashes(const Flashes&) = delete;
  ~Flashes();

  std::vector<std::string> seen;  // frame and scene
};

}  // namespace game
