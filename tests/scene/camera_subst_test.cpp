/*
 * Checks the camera's effects on drawn pictures rather than on settings alone. The blur test draws
 * the scene into a small canvas and compares the sharpness of two areas before, during and after
 * the blur. The motion blur is tested on a bare node, step by step until it is gone. The water
 * drops are found by comparing a wet picture with a dry one. Time is stopped between pictures that
 * are compared, so that only the effect can make a difference.
 */
#include "scene/CameraSubst.h"

#include <gtest/gtest.h>

#include "engine/camera.h"
#include "engine/model.h"
#include "engine/picture.h"
#include "engine/testing.h"
#include "engine/time.h"
#include "scene/CameraEffects.h"
#include "scene/ScreenWaterDropEffect.h"

namespace game {
namespace {

// How sharp a part of the picture is.
int Sharpness(Canvas& canvas, int left, int top, int right, int bottom) {
  int sum = 0;
  for (int y = top; y < bottom; ++y) {
    for (int x = left; x + 1 < right; ++x) {
      // Compares the lowest byte of neighbouring pixels. Squaring favours hard edges: one step of
      // 10 counts 100, but the same rise spread over five steps of 2 counts only 20. Blur
      // therefore lowers the sum even when the brightness stays.
      const int step = static_cast<int>(canvas.line(y)[x] & 0xFF) - static_cast<int>(canvas.line(y)[x + 1] & 0xFF);
      sum += step * step;
    }
  }
  return sum;
}

TEST(CameraSubstitute, BlursThePlaceButNotTheCatchBeforeIt) {
  Scene::Load("Place_2");
  drive::Frames(2);
  Time::scale(0);  // the water rests
  const Ref<Node> eye = Node::New("catch");
  const Ref<Camera> camera = eye->Add<Camera>();
  camera->flat = true;
  camera->view = 1;
  camera->depth = 5;
  // Clearing only the depth keeps the place visible behind the catch. The camera draws layer 20
  // alone, and the stripes below are put there.
  camera->clear = ClearWith::Depth;
  camera->layers = 1 << 20;
  for (int i = 0; i < 8; ++i) {
    const Ref<Node> stripe = Node::New("stripe");
    stripe->LayerBelow(20);
    // The eight centres run from -0.21 to 0.21. Stripes 0.03 wide at a distance of 0.06 leave
    // equal gaps, which gives the many edges that the measure needs.
    stripe->position({static_cast<float>(i) * 0.06F - 0.21F, 0, 5});
    stripe->localScale({0.03F, 0.5F, 0.03F});
    const Ref<Renderer> renderer = stripe->Add<Renderer>();
    renderer->mesh = Mesh::Ready("box");
    renderer->shared = Material::New("Unlit");
  }
  Canvas canvas;
  canvas.Resize(320, 568);
  const auto draw = [&] {
    drive::Frames();
    EXPECT_TRUE(WorldPicture::behind(canvas));
  };
  const auto place = [&] { return Sharpness(canvas, 0, 0, 320, 180); };
  const auto caught = [&] { return Sharpness(canvas, 100, 240, 220, 330); };
  draw();
  const int sharpPlace = place(), sharpCatch = caught();
  EXPECT_FALSE(CameraSubst::BlurEnabled());

  // Asked for twice on purpose: a single false further down must still take the blur away
  // completely.
  CameraSubst::SetFailedBlur(true);
  CameraSubst::SetFailedBlur(true);
  draw();
  EXPECT_TRUE(CameraSubst::BlurEnabled());
  EXPECT_LT(place(), sharpPlace / 2);
  EXPECT_GT(caught(), sharpCatch * 3 / 4);  // the place shows between the stripes

  // The catch's camera has depth 5. A blur at 10 comes after it and so covers the stripes as well.
  CameraSubst::SetDepth(10);  // now it stands before the catch too
  draw();
  EXPECT_LT(caught(), sharpCatch / 2);

  CameraSubst::SetFailedBlur(false);
  draw();
  // Exact equality can be asked because time stands still and nothing of the blur may remain.
  EXPECT_EQ(caught(), sharpCatch);

  Scene::Load("UIMain");
  drive::Frames(2);
  CameraSubst::SetFailedBlur(true);
  EXPECT_FALSE(CameraSubst::BlurEnabled());
}

TEST(CameraSubstitute, TakesItsMotionBlurAwayStepByStep) {
  const Ref<Node> eye = Node::New("eye");
  const Ref<CameraSubst> camera = eye->Add<CameraSubst>();
  camera->CloseEffects();  // nothing to take away
  camera->effect1 = eye->Add<MotionBlur>();
  camera->effect2 = eye->Add<ColorAdjustEffect>();
  int steps = 0;
  // The limit of 200 keeps the test from hanging if the blur never ends; about 140 calls are
  // expected.
  for (; camera->effect1->enabled() && steps < 200; ++steps) camera->CloseEffects();
  EXPECT_NEAR(140, steps, 2);
  EXPECT_FALSE(camera->effect2->enabled());
  // The amount must be back at 0.8 once the effect is off, ready for its next use.
  EXPECT_EQ(0.8F, camera->effect1->blurAmount);
}

TEST(WaterDrops, RunDownTheScreenAndDryUp) {
  Scene::Load("Place_2");
  drive::Frames(2);
  const Ref<ScreenWaterDropEffect> drops = Node::New("start")->Add<ScreenWaterDropEffect>();
  drops->enabled(false);
  Canvas canvas;
  canvas.Resize(320, 568);
  const auto picture = [&canvas] {
    EXPECT_TRUE(WorldPicture::behind(canvas));
    return canvas.pixels;
  };
  drops->Splash(1);
  drive::Run(0.3F);
  Time::scale(0);  // all else rests
  drive::Frames();
  const auto wet = picture();
  drops->enabled(false);
  drive::Frames();
  const auto dry = picture();
  int changed = 0;
  // Counts differing pixels of 181760. More than 3635 must change, so the drops are really seen,
  // but fewer than 60586, so they don't cover the picture.
  for (std::size_t i = 0; i < wet.size(); ++i) changed += wet[i] != dry[i];
  EXPECT_GT(changed, 320 * 568 / 50);
  EXPECT_LT(changed, 320 * 568 / 3);

  Time::scale(1);
  drops->Splash(1);
  // After 1.2 seconds the splash must have switched itself off, reset its clock and taken its
  // pattern from the main camera.
  drive::Run(1.2F);
  EXPECT_FALSE(drops->enabled());
  EXPECT_EQ(0, drops->TimeX);
  EXPECT_FALSE(Camera::Main()->drops.pattern);
}

}  // namespace
}  // namespace game
