/*
 * Checks what helpers for node trees do to a whole branch: layers, lookup by name, scale and
 * drawing order. Each test gets a new root with branches a and b. The layer calls build on each
 * other, so their order matters.
 */
#include <gtest/gtest.h>

#include "core/util/objects.h"
#include "engine/model.h"
#include "engine/testing.h"
#include "ui/window/FitMode.h"

namespace game {
namespace {

struct SceneObjects : ::testing::Test {
  Ref<Node> root = Node::New("root"), a = Node::New("a", root), b = Node::New("b", root);
  Ref<Node> deep = Node::New("x", Node::New("joint", a)), near = Node::New("x", b);
};

TEST_F(SceneObjects, ChangeTheirLayerWhereTheyAreSeen) {
  // LayerToFish passes over this inactive branch, but SetLayerRecursively doesn't and gives near
  // its 3.
  b->active(false);
  ZqUtil::LayerToFish(root);
  EXPECT_EQ(deep->layer(), ZqUtil::Layer_Fish);
  EXPECT_EQ(b->layer(), ZqUtil::Layer_Default);
  ZqUtil::SetLayerRecursively(root, 3);
  EXPECT_EQ(near->layer(), 3);
  root->active(false);
  ZqUtil::LayerToLight(root);
  EXPECT_EQ(root->layer(), ZqUtil::Layer_Interface);
}

TEST_F(SceneObjects, AreFoundBranchByBranch) {
  EXPECT_EQ(ZqUtil::GetChild(root, "root"), root);
  // Two nodes are called "x". The one further down is the answer, because branch a is searched to
  // its end before b.
  EXPECT_EQ(ZqUtil::GetChild(root, "x"), deep);
  EXPECT_FALSE(ZqUtil::GetChild(root, "y"));
}

TEST_F(SceneObjects, FollowTheScreenAndTheOrderOfDrawing) {
  FitMode::m_fScenePercent = 0.5F;
  ZqUtil::SetScreenScale(a, {2, 4, 6});
  EXPECT_EQ(a->localScale(), Vec3(1, 2, 3));
  ZqUtil::SetScreenScale(a, "y");
  EXPECT_EQ(a->localScale(), Vec3(1, 0.5F, 1));
  ZqUtil::SetScreenScale(a, "z");
  EXPECT_EQ(a->localScale(), Vec3(1, 0.5F, 1));

  const Ref<Renderer> fish = deep->Add<Renderer>(), none = near->Add<Renderer>();
  fish->shared = Material::New("Lit");
  ZqUtil::RenderUpTo(root, 3200);
  EXPECT_EQ(fish->material()->queue, 3200);
  EXPECT_NE(fish->shared->queue, 3200);  // others keep theirs
}

}  // namespace
}  // namespace game
