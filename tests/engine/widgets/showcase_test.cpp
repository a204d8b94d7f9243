/*
 * Shows a model in a 200 by 100 box, between x 0 and 200 and y 0 and 100, and looks at saved
 * pictures to see where it appears. IsSeen() drives frames first, so changes made just before it
 * are in the picture.
 */
#include "engine/showcase.h"

#include <gtest/gtest.h>

#include "engine/system/files.h"
#include "engine/testing.h"
#include "engine/texture.h"

namespace game {
using namespace engine;
namespace {

struct Showcases : testing::Test {
  Showcases() {
    Resources::assets(SOURCE_DIR "/tests/engine/assets");
    drive::ScreenSize(640, 1136);
    panel = Node::New("window")->Add<Panel>();
    showcase = Node::New("showcase", panel->node())->Add<Showcase>();
    showcase->size({200, 100});
    showcase->node()->localPosition({100, 50, 0});
    showcase->path("Window/Gem");
  }
  // Whether the model covers this point, as the picture shows it.
  bool IsSeen(Vec2 units) const {
    drive::Frames();
    const std::string file = Resources::dataFolder() + "/shown.png";
    drive::SavePicture(file);
    const Ptr<Texture> shown = Texture::FromBytes(*Files::Read(file));
    // Units count from the middle of the 640 by 1136 screen and pixels from a corner, so half the
    // size is added: (15, 50) becomes (335, 618).
    return shown->pixel(static_cast<int>(units.x) + 320, static_cast<int>(units.y) + 568).r > 0.2F;
  }
  Ref<Panel> panel;
  Ref<Showcase> showcase;
};

TEST_F(Showcases, FitTheirModelIntoTheBox) {
  EXPECT_TRUE(IsSeen({100, 50}));
  EXPECT_TRUE(IsSeen({15, 50}));
  EXPECT_FALSE(IsSeen({-5, 50}));
  EXPECT_FALSE(IsSeen({100, 105}));
  showcase->turn({0, 90, 0});
  // Turned by 90 degrees, the model shows its narrower side and no longer reaches this point.
  EXPECT_FALSE(IsSeen({15, 50}));
  EXPECT_TRUE(IsSeen({100, 50}));
  const Ref<Node> before = showcase->model();
  showcase->Show(Resources::Make("Window/Gem"));
  EXPECT_TRUE(IsSeen({100, 50}));
  // Show() replaces the model, and the old one is destroyed.
  EXPECT_FALSE(before);
  showcase->path("");
  EXPECT_FALSE(IsSeen({100, 50}));
}

TEST_F(Showcases, FadeAndAreClippedWithTheirPanel) {
  panel->clipSize({100, 400});  // up to x 50
  EXPECT_TRUE(IsSeen({40, 50}));
  EXPECT_FALSE(IsSeen({60, 50}));
  panel->alpha(0);
  EXPECT_FALSE(IsSeen({40, 50}));
}

TEST_F(Showcases, AreCopiedWithOneModel) {
  const Ref<Showcase> copy = showcase->node()->Copy(panel->node())->Get<Showcase>();
  // The copy must not end up with a copied model besides its own.
  EXPECT_EQ(1U, copy->renderers().size());
  EXPECT_TRUE(copy->model());
  copy->turnable = true;
  copy->OnDrag({-60, 5});
  // Half a degree for each unit, against the sign of the drag; the vertical 5 has no effect.
  EXPECT_EQ(Vec3(0, 30, 0), copy->turn());
}

}  // namespace
}  // namespace game
