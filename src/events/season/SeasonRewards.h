// What the season pass gives, gathered for those who show it.
#pragma once

#include <string>
#include <vector>

#include "engine/fwd.h"
#include "events/season/SeasonTheoryCtrl.h"

namespace game {
using namespace engine;

struct SeasonRewardShow {
  std::string ID;
  int iIndexSort = 0;  // its place among the highlighted ones; 0: it isn't one
  int iNum = 0, iTime = 0;
};

struct SeasonRewards {
  using List = std::vector<SeasonRewardShow>;
  enum class Track { Free, Bought, Both };

  // All that the levels after `taken` give, up to this one.
  static List Of(Track track, int taken = 0, int level = SeasonTheoryCtrl::MAXLV);
  static List Sum(const List& rewards);  // each item once
  // The highlighted ones in their order, each with what the whole season gives of it.
  static List Special(Track track);
  // A small cell for each. The highlighted ones can glow; bare ones have no frame.
  enum class Look { Framed, Glowing, Bare };
  static void Show(const Ref<Grid>& grid, const List& rewards, Look look = Look::Framed);
};

}  // namespace game
