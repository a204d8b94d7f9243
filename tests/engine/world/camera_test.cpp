/*
 * Checks how a camera maps between the world and the screen, and what the renderer, materials and
 * ready-made meshes yield, often by reading single pixels. Scene3D holds a camera at the origin
 * that clears to blue; its tests add shapes with Put() and call Center(), which runs a frame
 * before it draws into the canvas, so that changes made just before are in the picture. The
 * environment is global and is reset for each of these scenes.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/camera.h"
#include "engine/draw/image.h"
#include "engine/environment.h"
#include "engine/log.h"
#include "engine/render.h"
#include "engine/testing.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;
namespace {

void ExpectNear(Vec3 a, Vec3 b) {
  EXPECT_NEAR(a.x, b.x, 0.01F);
  EXPECT_NEAR(a.y, b.y, 0.01F);
  EXPECT_NEAR(a.z, b.z, 0.01F);
}

Ref<Camera> NewCamera(Vec3 place, Vec3 euler) {
  const Ref<Node> node = Node::New("eye");
  node->position(place);
  node->euler(euler);
  return node->Add<Camera>();
}

TEST(Cameras, ConvertBetweenWorldScreenAndView) {
  const Ref<Camera> camera = NewCamera({0, 4, 0}, {30, 0, 0});
  const auto width = static_cast<float>(Screen::pixelWidth()), height = static_cast<float>(Screen::pixelHeight());
  // With a field of view of 60 degrees the horizon is the upper edge.
  ExpectNear(camera->WorldToView({0, 4, 1000}), {0.5F, 1, 1000 * std::cos(30 * Math::ToRadians)});
  ExpectNear(camera->WorldToScreen(camera->node()->position() + camera->node()->forward() * 5.0F),
             {width / 2, height / 2, 5});
  EXPECT_LT(camera->WorldToView({0, 4, -10}).z, 0);

  for (const bool flat : {false, true}) {
    camera->flat = flat;
    camera->view = flat ? 5 : 40;
    camera->rect = {0.5F, 0.25F, 0.5F, 0.5F};
    const Vec3 place{1.5F, 0.2F, 8};
    // There and back must agree for both projections and for a camera that fills only part of the
    // screen.
    ExpectNear(camera->ScreenToWorld(camera->WorldToScreen(place)), place);
    const Vec3 seen = camera->WorldToScreen(place);
    const Camera::Ray ray = camera->ScreenRay({seen.x, seen.y});
    // Two directions with a cross product of zero are parallel, so the place lies on the ray's
    // line.
    ExpectNear(Math::Cross(ray.direction, Math::Normal(place - ray.from)), Vec3(0));
  }
}

TEST(Cameras, MainOneIsFoundByItsTagWhileItIsOn) {
  EXPECT_FALSE(Camera::Main());
  const Ref<Camera> other = NewCamera(Vec3(0), Vec3(0)), main = NewCamera(Vec3(0), Vec3(0));
  main->node()->tag("MainCamera");
  EXPECT_EQ(Camera::Main(), main);
  main->enabled(false);
  // The other camera is on, but without the tag it does not stand in.
  EXPECT_FALSE(Camera::Main());
}

struct Painter : Component {
  int images = 0;
  void OnImageRendered() override {
    ++images;
    Lines::Draw({{{-5, 0, 10}, {5, 0, 10}}}, material, 3);
  }
  Ptr<Material> material = Material::New("Shader/FishLine");
};

// Pixels hold alpha in the top byte, then blue, green and, in the lowest, red.
constexpr std::uint32_t kRed = 0xFF0000FF, kGreen = 0xFF00FF00, kBlue = 0xFFFF0000;

struct Scene3D : testing::Test {
  Scene3D() {
    camera->clear = ClearWith::Color;
    camera->background = {0, 0, 1, 1};
    Environment::Get() = {};
    canvas.Resize(64, 96);
  }
  Ref<Renderer> Put(const char* shape, Vec3 place, float size, Color color, const char* shader = "Unlit") {
    const Ref<Node> node = Node::New(shape);
    node->position(place);
    node->localScale(size);
    const Ref<Renderer> renderer = node->Add<Renderer>();
    renderer->mesh = Mesh::Ready(shape);
    renderer->shared = Material::New(shader);
    renderer->shared->color(color);
    return renderer;
  }
  std::uint32_t Center() {
    drive::Frames();
    EXPECT_TRUE(WorldPicture::behind(canvas));
    return canvas.line(48)[32];
  }
  Ref<Camera> camera = NewCamera(Vec3(0), Vec3(0));
  Canvas canvas;
};

TEST_F(Scene3D, NearerOnesHideOthersInAnyOrder) {
  EXPECT_EQ(Center(), kBlue);
  // Made before the sphere behind it and still drawn over it, so depth decides, not order.
  const Ref<Renderer> near = Put("box", {0, 0, 5}, 1, {1, 0, 0, 1});
  Put("sphere", {0, 0, 9}, 3, {0, 1, 0, 1});
  EXPECT_EQ(Center(), kRed);
  near->node()->position({0, 0, -5});  // behind the eye
  EXPECT_EQ(Center(), kGreen);
  near->node()->position({0, 0, 0.2F});  // around the eye: its back is not seen
  EXPECT_EQ(Center(), kGreen);
  // Clears only the bit of layer 0, where new nodes lie.
  camera->layers = ~1;
  EXPECT_EQ(Center(), kBlue);
}

TEST_F(Scene3D, GlassMixesAndGlowAdds) {
  Put("card", {0, 0, 9}, 9, {0, 1, 0, 1});
  const Ref<Renderer> pane = Put("card", {0, 0, 5}, 3, {1, 0, 0, 0.5F}, "Glass");
  const std::uint32_t mixed = Center();
  EXPECT_NEAR(mixed & 0xFF, 127, 2);
  EXPECT_NEAR(mixed >> 8 & 0xFF, 127, 2);
  pane->shared = Material::New("Glow");
  pane->shared->color({1, 0, 0, 1});
  // Half red over green gave 127 of each; glow adds full red and leaves the green as it was.
  EXPECT_EQ(Center(), kRed | kGreen);
}

TEST_F(Scene3D, EveryChangeIsDrawnAndNothingElse) {
  const Ref<Renderer> ball = Put("sphere", {0, 0, 5}, 2, {1, 0, 0, 1});
  EXPECT_EQ(Center(), kRed);
  ball->shared->color({0, 1, 0, 1});
  EXPECT_EQ(Center(), kGreen);
  // material() gives this renderer a copy of its own, which is drawn from now on instead of the
  // shared one.
  ball->material()->color({1, 0, 0, 1});
  EXPECT_EQ(Center(), kRed);
  ball->tint = {0, 1, 0, 1};
  // The tint multiplies the material's colour: red times green leaves nothing but alpha.
  EXPECT_EQ(Center(), 0xFF000000U);
  ball->enabled(false);
  EXPECT_EQ(Center(), kBlue);
  ball->enabled(true);
  EXPECT_EQ(Center(), 0xFF000000U);
  DestroyNow(Ref<Node>(ball->node()));
  EXPECT_EQ(Center(), kBlue);
  camera->enabled(false);
  EXPECT_FALSE(WorldPicture::behind(canvas));
}

TEST_F(Scene3D, HooksDrawLinesOverTheImageAndRunWithoutAWindowToo) {
  const Ref<Painter> painter = camera->node()->Add<Painter>();
  painter->material->color({1, 0, 0, 1});
  drive::Frames(3);
  EXPECT_EQ(painter->images, 3);
  // The list holds the lines of the latest image only; three images have not piled up three.
  EXPECT_EQ(Lines::Drawn().size(), 1U);
  EXPECT_EQ(Center(), kRed);
  // Drawing into the canvas calls no hook again: the fourth image comes from the frame inside
  // Center().
  EXPECT_EQ(painter->images, 4);
  Put("card", {0, 0, 5}, 3, {0, 1, 0, 1});
  // The card at 5 is nearer than the line at 10 and hides it.
  EXPECT_EQ(Center(), kGreen);
  painter->enabled(false);
  drive::Frames();
  EXPECT_TRUE(Lines::Drawn().empty());
}

TEST_F(Scene3D, ModelsOfTheInterfaceStandOnlyThere) {
  const Ref<Renderer> model = Put("box", Vec3(0), 1, {1, 0, 0, 1});
  const Ref<Node> panel = Node::New("panel");
  panel->Add<Panel>();
  model->node()->parent(panel);
  model->node()->localScale(200);
  model->node()->localPosition({0, 0, -500});
  camera->node()->position({0, 0, -2000});
  camera->farthest = 5000;
  // The camera could see the model, 1500 in front of it, but behind() leaves out what belongs to a
  // panel.
  EXPECT_EQ(Center(), kBlue);
  canvas.Resize(Screen::pixelWidth(), Screen::pixelHeight());
  WorldPicture::model(canvas, *model, {0, 0, canvas.width, canvas.height});
  const auto at = [&](float x, float y) {
    const Vec2 pixels = Screen::ToPixels({x, y});
    // Pixels count from the bottom and canvas lines from the top, hence the turn of y.
    return canvas.line(canvas.height - 1 - static_cast<int>(pixels.y))[static_cast<int>(pixels.x)];
  };
  EXPECT_EQ(at(0, 0), kRed);
  EXPECT_EQ(at(90, 90), kRed);
  EXPECT_EQ(at(110, 0), 0xFF000000U);
  EXPECT_EQ(at(0, -110), 0xFF000000U);
  // Resizing wipes the canvas even when the size stays the same; the black pixels expected next
  // depend on it.
  canvas.Resize(canvas.width, canvas.height);
  // The box is left, top, right and bottom, here the upper right quarter, and the model is cut off
  // at its edges.
  WorldPicture::model(canvas, *model, {canvas.width / 2, 0, canvas.width, canvas.height / 2});
  EXPECT_EQ(at(50, 50), kRed);
  EXPECT_EQ(at(-50, 50), 0xFF000000U);
  EXPECT_EQ(at(50, -50), 0xFF000000U);
}

// --- Materials and meshes

TEST(Materials, OwnCopyIsMadeOnFirstReading) {
  const Ref<Renderer> renderer = Node::New("model")->Add<Renderer>();
  EXPECT_FALSE(renderer->material());
  const Ptr<Material> shared = Material::New("Mobile/Diffuse");
  shared->name = "1";
  shared->number("_Blend", 0.5F);
  renderer->shared = shared;
  EXPECT_EQ(renderer->Drawn(0), shared.get());
  const Ptr<Material> own = renderer->material();
  EXPECT_EQ(own->name, "1 (Instance)");
  EXPECT_EQ(own->number("_Blend"), 0.5F);
  own->number("_Blend", 1);
  EXPECT_EQ(shared->number("_Blend"), 0.5F);
  EXPECT_EQ(renderer->material(), own);
  EXPECT_EQ(renderer->Drawn(0), own.get());
  // Giving the copy back must not make a copy of the copy, whose name would end in (Instance)
  // twice.
  renderer->material(own);
  EXPECT_EQ(renderer->material()->name, "1 (Instance)");
  EXPECT_FALSE(Material::New("No/Such"));
  EXPECT_TRUE(drive::Logged("No/Such"));
}

TEST(Meshes, RodBendsItsLineWithIt) {
  const Ref<SkinnedRenderer> line = Node::New("yuxian")->Add<SkinnedRenderer>();
  line->mesh = Mesh::Ready("rodline");
  ASSERT_EQ(line->mesh->shapes.size(), 4U);
  ASSERT_GE(line->mesh->vertices.size(), 14U);
  ExpectNear(line->Bake()->vertices[13], {0, 0, 1});
  line->weight(0, 100);
  // Past the 4 shapes the mesh has; setting it must do no harm.
  line->weight(7, 100);
  const Ptr<Mesh> bent = line->Bake();
  EXPECT_LT(bent->vertices[13].y, -0.1F);
  EXPECT_EQ(bent->vertices[0], line->mesh->vertices[0]);
  const float before = bent->vertices[13].y;
  line->weight(3, 100);
  // Weights add up: shape 3 bends the line further while shape 0 stays at 100.
  EXPECT_LT(line->Bake()->vertices[13].y, before - 0.2F);
}

TEST(Meshes, ReadyShapesAreSharedClosedAndLookOutward) {
  EXPECT_EQ(Mesh::Ready("box"), Mesh::Ready("box"));
  EXPECT_NE(Mesh::Ready("rock 1"), Mesh::Ready("rock 2"));
  for (const char* shape : {"box", "sphere", "capsule", "cylinder", "cone"}) {
    const Ptr<Mesh> mesh = Mesh::Ready(shape);
    double volume = 0;  // positive when all faces look outward
    for (std::size_t i = 0; i < mesh->triangles.size(); i += 3) {
      const auto corner = [&](std::size_t k) {
        return mesh->vertices[static_cast<std::size_t>(mesh->triangles[i + k])];
      };
      // Each triangle forms a tetrahedron with the origin; the signed volumes add up to that of
      // the shape, 1 for a box of side 1, and turn negative if the corners run the other way.
      volume += static_cast<double>(Math::Dot(corner(0), Math::Cross(corner(1), corner(2)))) / 6;
    }
    EXPECT_GT(volume, 0.2) << shape;
  }
  EXPECT_FALSE(Mesh::Ready("unheard of"));
}

}  // namespace
}  // namespace game
