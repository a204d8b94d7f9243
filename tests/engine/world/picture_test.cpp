/*
 * Builds a lake scene out of ready-made shapes, draws it 300 times into a canvas of 640 x 1136,
 * prints the shortest time and writes the last picture to a file for people to look at. Its one
 * assertion is that a picture was drawn; neither speed nor looks are checked.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <fstream>

#include "engine/render.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

// Writes a binary PPM: a short text header, then red, green and blue for each pixel, alpha left
// out. Binary mode keeps bytes that look like line ends from being changed.
void Save(const Canvas& canvas, const std::string& file) {
  std::ofstream out(file, std::ios::binary);
  out << "P6\n" << canvas.width << " " << canvas.height << "\n255\n";
  for (const std::uint32_t pixel : canvas.pixels) {
    out.put(static_cast<char>(pixel & 0xFF));
    out.put(static_cast<char>(pixel >> 8 & 0xFF));
    out.put(static_cast<char>(pixel >> 16 & 0xFF));
  }
}

Ref<Node> Put(const char* shape, Vec3 at, Vec3 scale, float turn = 0, Color tint = White, const char* shader = "Lit") {
  const Ref<Node> node = Node::New(shape);
  node->localPosition(at);
  node->localScale(scale);
  node->localEuler({0, turn, 0});
  const Ref<Renderer> renderer = node->Add<Renderer>();
  renderer->mesh = Mesh::Ready(shape);
  renderer->shared = Material::New(shader);
  renderer->tint = tint;
  return node;
}

TEST(Picture, Lake) {
  const Ref<Node> eye = Node::New("eye");
  eye->tag("MainCamera");
  eye->localPosition({0, 4, 0});
  eye->localEuler({8, 0, 0});
  const Ref<Camera> camera = eye->Add<Camera>();
  camera->farthest = 2000;
  const Ref<Light> sun = Node::New("sun")->Add<Light>();
  sun->node()->localEuler({42, 35, 0});
  sun->color = {1, 0.95F, 0.82F, 1};
  sun->strength = 0.85F;
  Environment& environment = Environment::Get();
  environment.fog = true;
  // Fog in the colour of the sky's lower edge lets far things fade into the horizon.
  environment.fogColor = environment.skyBottom;
  environment.fogStart = 40;
  environment.fogEnd = 420;
  environment.shore = 95;
  Put("plane", {0, 0, 0}, {1600, 1, 1600}, 0, {0.10F, 0.36F, 0.42F, 1}, "Water");
  Put("mountain 2", {-60, 0, 260}, {150, 120, 130}, 20);
  Put("mountain 4", {70, 0, 300}, {170, 150, 130}, 140);
  Put("mountain 3", {170, 0, 240}, {130, 70, 110}, 80);
  Put("mountain 5", {-170, 0, 230}, {140, 75, 110}, 10);
  Put("shore 0", {0, 0, 165}, {230, 6, 70}, 0);
  Put("shore 4", {-50, 0, 70}, {34, 5, 30}, 0);
  Put("shore 8", {52, 0, 80}, {36, 5, 34}, 50);
  for (int i = 0; i < 60; ++i) {
    // Remainders scatter the trees without a random generator, so each run builds the same scene:
    // i = 3 gives x = 11, z = 111 and size 11.
    const float x = static_cast<float>(i * 37 % 200) - 100, z = 108 + static_cast<float>(i * 53 % 26);
    const float size = 9 + static_cast<float>(i * 17 % 7);
    Put(i % 2 == 0 ? "pine 0" : "pine 1", {x, 1.2F, z}, Vec3(size), static_cast<float>(i * 40));
  }
  for (int i = 0; i < 14; ++i) {
    // Steps of 2.4 radians, about 137 degrees, spread the trees around the middle of two shores at
    // a distance of 4 to 16.
    const float a = static_cast<float>(i) * 2.4F, r = 4 + static_cast<float>(i * 7 % 13);
    Put(i % 3 == 0 ? "tree 1" : "pine 1", {-50 + r * std::sin(a), 1.4F, 70 + r * std::cos(a)}, Vec3(9), a * 60);
    Put(i % 3 == 0 ? "birch 1" : "pine 0", {52 + r * std::sin(a), 1.4F, 80 + r * std::cos(a)}, Vec3(10), a * 60);
  }
  Put("house 0", {46, 1.6F, 64}, Vec3(7), 200);
  Put("pier", {-3.5F, 0.9F, 2}, {5, 3, 14}, 0);
  Put("boat 1", {5, 0.1F, 17}, Vec3(2.2F), 130);
  Put("reed", {-9, 0, 18}, Vec3(2));
  Put("lily 1", {4, 0, 11}, Vec3(2));
  Put("rock 1", {-8, 0, 22}, Vec3(3));
  Put("cloud 1", {-120, 170, 500}, Vec3(130), 0, White, "Unlit");
  Put("cloud 2", {150, 220, 500}, Vec3(150), 0, White, "Unlit");
  const Ref<Node> fish = Node::New("fish");
  const Ref<SkinnedRenderer> body = fish->Add<SkinnedRenderer>();
  body->mesh = Mesh::Ready("fish 4");
  body->shared = Material::New("Lit");
  body->swing = 0.15F;
  // A little below the water, whose plane lies at y = 0.
  fish->localPosition({0.5F, -0.2F, 9});
  fish->localScale(2);
  fish->localEuler({0, 70, 0});

  drive::Frames(2);
  Canvas canvas;
  canvas.Resize(640, 1136);
  double best = 1e9;
  for (int i = 0; i < 300; ++i) {
    drive::Frames(2);
    const auto start = std::chrono::steady_clock::now();
    ASSERT_TRUE(WorldPicture::behind(canvas));
    // The shortest of the runs counts, since other work on the machine can only make one longer.
    // The clock starts after the frames, so it measures the drawing alone.
    best = std::min(best, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
  }
  std::size_t triangles = 0;
  // Counts what is in the scene, seen or not, and relies on each renderer having a mesh.
  for (const Ref<Renderer>& one : Node::FindTypes<Renderer>()) triangles += one->mesh->triangles.size() / 3;
  std::printf("%.2f ms for %zu triangles\n", best, triangles);
  Save(canvas, "/tmp/shots/lake.ppm");
}

}  // namespace
}  // namespace game
