#include "fishing/round/CastGame.h"

#include <gtest/gtest.h>

#include "engine/resources.h"
#include "engine/testing.h"
#include "ui/stage.h"

namespace game {
namespace {

struct Tap {
  const char* what;
  double inside, ring;  // draws: 0 asks for the ring's inside; the ring's size
  float at;             // the circle's size when the finger comes
  bool isRight;
};

class CastGames : public UiScene, public ::testing::WithParamInterface<Tap> {};

TEST_P(CastGames, NeedATapAtTheRightMoment) {
  const Tap& tap = GetParam();
  drive::Frames();
  Random::Draws({0.5, tap.inside, tap.ring});
  const Ref<CastGame> game = Resources::Make("View/VInGame/CastGame")->Get<CastGame>();
  ASSERT_TRUE(drive::Until([&] { return game->_tmPointCircle->localScale().x <= tap.at; }));
  drive::Tap({0, 0});
  drive::Frames(2);
  EXPECT_EQ(tap.isRight, static_cast<bool>(game)) << "a miss ends it at once";
  drive::Run(3);
  EXPECT_FALSE(game);
}

INSTANTIATE_TEST_SUITE_P(All, CastGames,
                         ::testing::Values(Tap{"inside", 0, 0.4, 0.5F, true}, Tap{"outside", 0, 0.4, 0.75F, false},
                                           Tap{"between", 0.9, 0.4, 0.75F, true}, Tap{"below", 0.9, 0.4, 0.5F, false}),
                         [](const auto& test) { return std::string(test.param.what); });

}  // namespace
}  // namespace game
