/*
 * Covers three ways of keeping components and nodes: by name in zq_Singletons, as reusable copies
 * in GameObjectPool, and as typed units in Pool_Comp. The first test fixes the order of the
 * start-up steps that components based on BaseBehavior go through. Frames and time are driven by
 * hand, and a Ref that tests false shows that its object was destroyed.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "core/pool/GameObjectPool.h"
#include "core/pool/Pool_Comp.h"
#include "core/pool/zq_Singletons.h"
#include "engine/testing.h"

namespace game {
using ::testing::ElementsAre;

namespace {

// Updates in a row are recorded once, so the lists do not depend on the number of frames. Looking
// at the last step is possible because "first" is recorded before any update.
struct Staged : BaseBehavior {
  std::vector<std::string> steps;
  void SetLayer(int) override {}
  void OnInitFirst() override { steps.emplace_back("first"); }
  void OnInitEnable() override { steps.emplace_back("enable"); }
  void OnInitSecond() override { steps.emplace_back("second"); }
  void OnInitDisable() override { steps.emplace_back("disable"); }
  void OnUpdate() override {
    if (steps.back() != "update") steps.emplace_back("update");
  }
};

TEST(StagedComponents, StartUpRunsInItsOrder) {
  const Ref<Staged> shown = Node::New("shown")->Add<Staged>();
  drive::Frames(2);
  shown->node()->active(false);
  // Showing the node again repeats "enable" but neither "first" nor "second", which belong to the
  // start-up.
  shown->node()->active(true);
  EXPECT_THAT(shown->steps, ElementsAre("first", "enable", "second", "update", "disable", "enable"));

  const Ref<Staged> hiddenEarly = Node::New("hidden")->Add<Staged>();
  // Hidden before a frame has passed, the component must still finish its start-up: "second" comes
  // before "disable".
  hiddenEarly->node()->active(false);
  hiddenEarly->node()->active(true);
  drive::Frames(2);
  EXPECT_THAT(hiddenEarly->steps, ElementsAre("first", "enable", "second", "disable", "enable", "update"));
}

TEST(StagedComponents, AreKeptByName) {
  const Ref<Staged> one = zq_Singletons::Get<Staged>("one");
  EXPECT_EQ(one->node()->name(), "one");
  EXPECT_EQ(zq_Singletons::Get<Staged>("one"), one);
  // Once its node is destroyed, the kept entry no longer counts and the next Get makes a new
  // component.
  Destroy(one->node());
  const Ref<Staged> next = zq_Singletons::Get<Staged>("one");
  EXPECT_TRUE(next);
  zq_Singletons::Clear();
  EXPECT_FALSE(next);
}

struct ObjectPool : ::testing::Test {
  Ref<GameObjectPool> pool = GameObjectPool::instance();
  Ref<Node> original = Node::NewTemplate("cell");
  Ref<Node> grid = Node::New("grid");
};

TEST_F(ObjectPool, FreeCopiesAreUsedAgain) {
  const Ref<Node> a = pool->CreateObject("cell", original, grid);
  const Ref<Node> b = pool->CreateObject("cell", original, Vec3(1, 2, 3), Math::FromEuler({0, 90, 0}));
  EXPECT_NE(a, b);
  // Both copies are in use, so none can be handed out.
  EXPECT_FALSE(pool->FindUsable("cell"));
  pool->MyDestory(b);
  pool->MyDestory(nullptr);
  // A returned copy moves under the pool's node but keeps its position in the world. It is the
  // only free copy, so the next request gets it back, active and under the new parent.
  EXPECT_EQ(b->parent(), pool->node());
  EXPECT_EQ(b->position(), Vec3(1, 2, 3));
  EXPECT_EQ(pool->CreateObject("cell", original, grid), b);
  EXPECT_TRUE(b->active());
  EXPECT_EQ(b->parent(), grid);

  // The copy is returned after half a second: still active at 0.4 s, put away by 0.6 s.
  pool->MyDestory(a, 0.5F);
  drive::Run(0.4F);
  EXPECT_TRUE(a->active());
  drive::Run(0.2F);
  EXPECT_FALSE(a->active());
  EXPECT_EQ(pool->CreateObject("cell", original, Vec3(4, 5, 6), Quat(1, 0, 0, 0)), a);
  EXPECT_EQ(a->position(), Vec3(4, 5, 6));
}

TEST_F(ObjectPool, CopiesThatDiedWithTheirWindowAreForgotten) {
  const Ref<Node> copy = pool->CreateObject("cell", original, grid);
  copy->active(false);
  // The copy dies with its parent without the pool being told. Looking for a free copy must pass
  // over the dead entry, and clearing must cope with it, as with a name that was never used.
  Destroy(grid);
  drive::Frames();
  EXPECT_FALSE(pool->FindUsable("cell"));
  pool->Clear("cell");
  pool->Clear("unknown");
}

TEST_F(ObjectPool, ClearingDestroysOneFreeCopyOrAllOfThem) {
  const Ref<Node> used = pool->CreateObject("cell", original, grid), free = pool->CreateObject("cell", original, grid);
  pool->MyDestory(free);
  // Takes the free copy and leaves the one in use.
  pool->Clear("cell");
  EXPECT_TRUE(used);
  EXPECT_FALSE(free);
  const Ref<Node> other = pool->CreateObject("other", original, grid);
  // Destroys copies in use as well, as other shows. The copy named used survives because the pool
  // no longer holds it after Clear("cell").
  pool->ClearAll();
  EXPECT_FALSE(other);
  EXPECT_TRUE(used);
}

struct Number : Pooled_BehaviorUnit {
  void SetLayer(int) override {}
  void OnInitFirst() override {}
  void OnInitEnable() override {}
  void OnInitSecond() override {}
  void OnInitDisable() override {}
  void OnUpdate() override {}
};

TEST(UnitPool, UnitsGoToWorkAndBack) {
  const Ref<Pool_Comp> pool = Node::New("pool")->Add<Pool_Comp>();
  const Ref<Number> first = pool->takeUnit<Number>();
  // The name is made of the type's name and a running number, and units in use hang under the node
  // "work".
  EXPECT_EQ(first->node()->name(), "Number_0");
  EXPECT_EQ(first->node()->parent()->name(), "work");
  first->restore();
  // Returning a unit twice must not make it available twice: the next take gets first, the one
  // after it a new unit.
  first->restore();
  EXPECT_FALSE(first->node()->active());
  EXPECT_EQ(pool->takeUnit<Number>(), first);
  const Ref<Number> second = pool->takeUnit<Number>();
  EXPECT_EQ(second->node()->name(), "Number_1");
  // Returns all units at work in one call.
  pool->WorkRestore();
  EXPECT_EQ(first->state(), zq_Pool_Type::Idle);
  EXPECT_EQ(second->state(), zq_Pool_Type::Idle);
}

}  // namespace
}  // namespace game
