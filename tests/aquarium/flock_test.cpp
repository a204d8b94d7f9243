// Flocks of creatures, each of which steers by itself.
#include "aquarium/flock/Flock.h"
#include "aquarium/flock/Boid.h"
#include "engine/frame.h"
#include "server/played.h"

namespace game {
namespace {

struct Flocks : testing::Test {
  // Builds the flock but lets no frame pass, so a test can still set further fields before the
  // first bird appears. The bird that serves as template is switched off.
  Ref<Flock> Make(BoidType type, int size) {
    const Ref<Node> bird = Node::New("bird");
    bird->active(false);
    const Ref<Node> node = Node::New("flock");
    node->position({0, 20, 0});
    const Ref<Collider> box = node->Add<Collider>();
    box->size = {20, 10, 20};
    box->volume = true;
    const Ref<Flock> flock = node->Add<Flock>();
    flock->boidTemplate = bird;
    flock->boidType = type;
    flock->flockSize = size;
    flock->useGravity = false;
    return flock;
  }
};

// The first frames fill an empty flock at once; later changes go by half of what is missing,
// rounded up. From 50 to 60 the steps are 5, 3, 1 and 1, which gives 55, 58, 59 and 60. The way
// down takes the same steps: 55, 52, 51, 50.
TEST_F(Flocks, ComeHalfWayToTheirSizeWithEachFrame) {
  const Ref<Flock> flock = Make(BoidType::AIR, 50);
  drive::Frames();
  ASSERT_EQ(50U, flock->GetBoids().size());
  const Ref<Boid> oldest = flock->GetBoids().front();
  std::vector<std::size_t> sizes;
  for (const int wanted : {60, 60, 60, 60, 50, 50, 50, 50}) {
    flock->flockSize = wanted;
    drive::Frames();
    sizes.push_back(flock->GetBoids().size());
  }
  EXPECT_EQ((std::vector<std::size_t>{55, 58, 59, 60, 55, 52, 51, 50}), sizes);
  // Shrinking destroys birds from the front of the list, and a reference to a destroyed bird turns
  // false.
  EXPECT_FALSE(oldest);

  Destroy(flock->GetBoids().front()->node());  // somebody else's work
  drive::Frames(3);
  EXPECT_EQ(50U, flock->GetBoids().size());

  // A negative size has to empty the flock without an error in the log. Halving 50 towards 0 goes
  // 25, 12, 6, 3, 1, 0, so ten frames are enough.
  flock->flockSize = -1;
  drive::Frames(10);
  EXPECT_TRUE(flock->GetBoids().empty());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Flocks, KeepTogetherAtTheirSpeed) {
  const Ref<Flock> flock = Make(BoidType::AIR, 12);
  drive::Run(60);
  for (const Ref<Boid>& boid : flock->GetBoids()) {
    const float speed = Math::Length(boid->Get<Body>()->velocity);
    // The small allowance on both limits is for rounding in float.
    EXPECT_GE(speed, flock->minBoidVelocity - 0.01F);
    EXPECT_LE(speed, flock->maxBoidVelocity + 0.01F);
    EXPECT_LT(Math::Distance(boid->node()->localPosition(), flock->GetFlockCenter()),
              200);  // alone it would be three times as far
  }
}

TEST_F(Flocks, NeverFollowThemselves) {
  const Ref<Flock> flock = Make(BoidType::AIR, 3);
  drive::Frames(2);
  const Ref<Boid> a = flock->GetBoids()[0], b = flock->GetBoids()[1], c = flock->GetBoids()[2];
  const Ref<Node> leader = Node::New("leader");
  a->boidLeader = leader;
  b->boidLeader = a->node();
  c->boidLeader = b->node();
  // The leaders form the chain c, b, a, leader. A candidate is refused when its own chain leads
  // back to the bird that asks: a may not follow b, since b already follows a.
  EXPECT_TRUE(Boid::isValidLeader(c->node(), b->boidLeader));
  EXPECT_FALSE(Boid::isValidLeader(a->node(), c->boidLeader));
  EXPECT_FALSE(Boid::isValidLeader(b->node(), b->node()));
}

TEST_F(Flocks, OfTheGroundStayOnIt) {
  const Ref<Node> ground = Node::New("ground");
  ground->Add<Collider>()->size = {400, 2, 400};
  const Ref<Flock> flock = Make(BoidType::GROUND, 8);
  flock->boidVisibilityRadius = 0.1F;
  drive::Run(5);
  // The ground is 2 thick around height 0, so its top is at 1. The flock's node is at 20, so a
  // bird that stayed up there would fail.
  for (const Ref<Boid>& boid : flock->GetBoids()) EXPECT_NEAR(1, boid->node()->position().y, 2);
}

}  // namespace
}  // namespace game
