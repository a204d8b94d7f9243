/*
 * Draws the world in software into arrays of pixels: behind the interface, in front of it, into
 * textures, and single models among the panels. Once a frame the hooks of the cameras' components
 * run first and may leave strokes; then Draw makes the picture of one camera from models, effects
 * and those strokes. The picture behind the interface is kept, and drawn anew only when a mark
 * over what goes into it changes. Static objects hand these functions to WorldPicture and to the
 * frame's steps at startup.
 */
#include "engine/render.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/camera.h"
#include "engine/draw/image.h"
#include "engine/environment.h"
#include "engine/frame.h"
#include "engine/particles.h"
#include "engine/showcase.h"
#include "engine/stage.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "engine/world/basin.h"
#include "engine/world/blur.h"
#include "engine/world/models.h"
#include "engine/world/shown.h"
#include "engine/world/strokes.h"

namespace engine {

namespace {

constexpr double kMostPixels = 750'000;

struct Stroke {
  Ref<Camera> camera;
  Lines::Segments segments;
  Ptr<Material> material;
  float width;
};
std::vector<Stroke> strokes;
Ref<Camera> drawing;  // whose hooks run
std::int64_t hookedFrame = -1;

// What stands in the world; what lies below a panel belongs to the interface.
struct World {
  std::vector<Renderer*> models;
  std::vector<Particles*> effects;
  std::uint32_t version = 0;

  static const World& Now() {
    static World& world = *new World;
    const std::uint32_t version = Stage::Get().treeVersion + Shown<Renderer>::Get().version;  // both only grow
    if (world.version == version) return world;
    world = {};
    world.version = version;
    for (Renderer* model : Shown<Renderer>::All()) {
      if (!model->node()->Above<Panel>()) world.models.push_back(model);
    }
    for (const Ref<Particles>& effect : Node::FindTypes<Particles>()) {
      if (!effect->node()->Above<Panel>()) world.effects.push_back(effect.get());
    }
    return world;
  }
};

// One bit a layer: a node on layer 5 is seen when bit 5 is set. The mask keeps the shift below 32,
// so layer 33 counts as layer 1.
bool IsSeen(const Camera& camera, const Node& node) { return camera.layers >> (node.layer() & 31) & 1; }

std::vector<Ref<Camera>> InOrder() {
  std::vector<Ref<Camera>> cameras;
  for (Camera* camera : Shown<Camera>::All()) cameras.emplace_back(camera);
  std::ranges::stable_sort(cameras, {}, [](const Ref<Camera>& camera) { return camera->depth; });
  return cameras;
}

// Once a frame, with a window or without.
void RunHooks() {
  if (hookedFrame == Time::frame()) return;
  // Set before the hooks run, so that a hook that gets here again does not start them a second
  // time.
  hookedFrame = Time::frame();
  strokes.clear();
  for (const Ref<Camera>& camera : InOrder()) {
    if (!camera) continue;
    drawing = camera;
    // References in a list of their own: a hook may add or destroy components, or even a later
    // camera, while this goes on.
    std::vector<Ref<Component>> components;
    for (Component* component : camera->node()->components()) components.emplace_back(component);
    for (const Ref<Component>& component : components) {
      if (!component || !component->isOn()) continue;
      Stage::Guarded(*component, "OnImageRendered", [&] { Stage::ImageRendered(*component); });
    }
  }
  drawing = nullptr;
}

void Draw(const Camera& camera, int width, int height, std::uint32_t* colors) {
  View view = ViewOf(camera, width, height, colors);
  if (view.surface.left >= view.surface.right || view.surface.top >= view.surface.bottom) return;
  ClearPicture(view, camera);
  const World& world = World::Now();
  std::vector<Renderer*> models;
  std::ranges::copy_if(world.models, std::back_inserter(models), [&camera](const Renderer* model) {
    return model->isOn() && model->mesh && IsSeen(camera, *model->node());
  });
  // The water's height is put in the view before the first model is drawn. Only the first material
  // of each model is asked, and with several waters the last one counts.
  for (const Renderer* model : models) {
    const Material* material = model->Drawn(0);
    if (material && PaintOf(material->shader) == Paint::Water) view.water = model->node()->position().y;
  }
  DrawModels(view, models, camera.ownLight ? Lighting::OfInterface() : Lighting::OfScene());
  for (const Particles* effect : world.effects) {
    if (effect->isOn() && IsSeen(camera, *effect->node())) DrawEffect(view, *effect);
  }
  for (const Stroke& stroke : strokes) {
    if (stroke.camera.get() != &camera || !stroke.material) continue;
    const Color color = stroke.material->color();
    for (const auto& [from, to] : stroke.segments) {
      DrawLine(view, from, to, Vec3(color.r, color.g, color.b) * 255.0F, color.a, stroke.width);
    }
  }
  // Scaled with the picture: a blur of 4 on a screen 1500 high becomes 2 in a picture 750 high,
  // and looks the same once enlarged. These last steps work on the finished picture, strokes
  // included.
  Blur(view.surface, camera.blur * static_cast<float>(height) / Screen::height());
  Grade(view.surface, camera);
  if (camera.drops.pattern) Bend(view.surface, camera.drops);
}

void DrawBehind(Canvas& canvas, const std::vector<Ref<Camera>>& cameras) {
  // The canvas still holds the last picture. Where the first camera's `clear` comes after Sky,
  // opaque black goes over it first. The list of cameras must not be empty.
  if (cameras.front()->clear > ClearWith::Sky) std::ranges::fill(canvas.pixels, 0xFF000000U);
  for (const Ref<Camera>& camera : cameras) Draw(*camera, canvas.width, canvas.height, canvas.pixels.data());
}

// Changes whenever the cameras would see something else.
std::uint64_t MarkOf(const Canvas& canvas, const std::vector<Ref<Camera>>& cameras) {
  // Whatever Draw comes to depend on has to be marked here too, or the kept picture stays on the
  // screen after a change.
  const Environment& environment = Environment::Get();
  std::uint64_t mark = Lighting::OfScene().mark;
  Mark(mark, canvas.width);
  Mark(mark, canvas.height);
  for (const Color& color : {environment.skyTop, environment.skyBottom, environment.fogColor, environment.glow})
    Mark(mark, color);
  for (const float number :
       {environment.fogStart, environment.fogEnd, environment.shore, environment.waterClear, environment.waves}) {
    Mark(mark, number);
  }
  Mark(mark, environment.glowFrom);
  Mark(mark, environment.fog);
  for (const Ref<Camera>& camera : cameras) {
    Mark(mark, camera->node()->placeVersion());
    Mark(mark, camera.get());
    for (const float number : {camera->view, camera->nearest, camera->farthest, camera->blur, camera->brightness,
                               camera->saturation, camera->contrast, camera->drops.fallen, camera->drops.bend}) {
      Mark(mark, number);
    }
    Mark(mark, camera->tint);
    Mark(mark, camera->flat);
    Mark(mark, camera->rect);
    Mark(mark, camera->layers);
    Mark(mark, camera->clear);
    Mark(mark, camera->ownLight);
    Mark(mark, camera->background);
  }
  bool moves = false;
  for (const Renderer* renderer : World::Now().models) {
    // Marked before the skip, so that switching a model off changes the mark too.
    Mark(mark, renderer->isOn());
    if (!renderer->mesh || !renderer->isOn()) continue;
    Mark(mark, renderer);
    Mark(mark, renderer->mesh.get());
    Mark(mark, renderer->mesh->version);
    Mark(mark, renderer->node()->placeVersion());
    Mark(mark, renderer->node()->layer());
    Mark(mark, renderer->tint);
    // One step beyond the list: with two entries parts 0, 1 and 2 are asked for, and with none
    // still part 0.
    for (std::size_t part = 0; part <= renderer->sharedOfParts.size(); ++part) {
      const Material* material = renderer->Drawn(part);
      if (!material) continue;
      Mark(mark, material);
      Mark(mark, material->version());
      Mark(mark, material->queue);
      const Paint paint = PaintOf(material->shader);
      Mark(mark, paint);
      moves = moves || paint == Paint::Water;
      if (const Ptr<Texture> texture = material->texture()) Mark(mark, texture->version());
    }
    const auto* skinned = dynamic_cast<const SkinnedRenderer*>(renderer);
    if (!skinned) continue;
    moves = moves || skinned->swing != 0;
    for (int shape = 0; shape < static_cast<int>(renderer->mesh->shapes.size()); ++shape)
      Mark(mark, skinned->weight(shape));
  }
  for (const Particles* effect : World::Now().effects) {
    if (!effect->isOn()) continue;
    for (const Particles::Grain& grain : effect->grains()) Mark(mark, grain.age);
    if (!effect->grains().empty()) Mark(mark, effect->node()->placeVersion());
  }
  Mark(mark, Basin::Get().version());
  // Water and swinging meshes change with time alone. Counting time in whole steps limits them to
  // kWaterFrames new pictures in a second of game time, however many frames are shown.
  if (moves) Mark(mark, std::floor(Time::game() * kWaterFrames));
  for (const Stroke& stroke : strokes) {
    for (const auto& [from, to] : stroke.segments) {
      Mark(mark, from);
      Mark(mark, to);
    }
    if (stroke.material) Mark(mark, stroke.material->color());
    Mark(mark, stroke.width);
  }
  return mark;
}

}  // namespace

bool Render::Cameras(Canvas& canvas, bool inFront) {
  // First, because hooks may destroy cameras and leave strokes that the mark must count.
  RunHooks();
  std::vector<Ref<Camera>> cameras = InOrder();
  std::erase_if(cameras,
                [&](const Ref<Camera>& camera) { return !camera || camera->target || camera->inFront != inFront; });
  if (cameras.empty() || canvas.width <= 0 || canvas.height <= 0) return false;
  if (inFront) {
    for (const Ref<Camera>& camera : cameras) Draw(*camera, canvas.width, canvas.height, canvas.pixels.data());
    return true;
  }
  // Larger windows show the world with the pixels of a phone's.
  const double size = static_cast<double>(canvas.width) * canvas.height, scale = std::sqrt(kMostPixels / size);
  // For 2000 by 1500 pixels the scale is sqrt(750000 / 3000000) = 0.5, so 1000 by 750 are drawn.
  // Smaller windows keep their size.
  const int width = scale < 1 ? static_cast<int>(canvas.width * scale) : canvas.width;
  const int height = scale < 1 ? static_cast<int>(canvas.height * scale) : canvas.height;
  static Canvas& kept = *new Canvas;
  static std::uint64_t keptMark = 0;
  const std::uint64_t mark = MarkOf(canvas, cameras);
  if (mark != keptMark) {
    if (kept.width != width || kept.height != height) kept.Resize(width, height);
    DrawBehind(kept, cameras);
    // While WasLightBehind() holds, the mark is dropped, so that the next call draws again though
    // nothing else has changed.
    keptMark = WasLightBehind() ? 0 : mark;
  }
  if (scale < 1) {
    Enlarge(kept, canvas);
  } else {
    // A copy, as the interface is drawn on the canvas and must not get into the kept picture.
    canvas.pixels = kept.pixels;
  }
  return true;
}

void Render::Targets() {
  for (const Ref<Camera>& camera : InOrder()) {
    if (!camera || !camera->target) continue;
    Texture& texture = *camera->target;
    Draw(*camera, texture.width(), texture.height(), texture.pixels().data());
  }
}

void Render::Model(Canvas& canvas, const std::vector<Renderer*>& parts, const draw::Box& seen) {
  const Lighting lighting = Lighting::OfInterface();
  Vec3 low(1e30F), high(-1e30F);
  for (Renderer* part : parts) {
    const LitModel* model = LightUp(*part, lighting);
    if (!model) continue;
    low = glm::min(low, model->center - model->radius);
    high = glm::max(high, model->center + model->radius);
  }
  if (low.x > high.x) return;
  View view;
  const Vec2 zero = Screen::ToPixels({0, 0}), one = Screen::ToPixels({0, 1});
  view.eye = {
      {0, 0, 0}, {1, 0, 0}, {0, 1, 0}, {0, 0, 1}, one.y - zero.y, zero.x, static_cast<float>(canvas.height) - zero.y};
  view.flat = true;
  // Only the model's own depths count: it stands on top of what has been drawn before.
  view.eye.place.z = low.z - 1;
  view.nearest = 0;
  // With low.z 10 and high.z 30 the eye is at 9 and the model fills depths 1 to 21 of 22, so
  // neither end is cut off.
  view.farthest = high.z - low.z + 2;
  const Corner first = view.Project(view.See(low), Vec3(0)), last = view.Project(view.See(high), Vec3(0));
  const auto edge = [](float place) { return static_cast<int>(Math::Clamp(place, -1e6F, 1e6F)); };
  // The upper corner gives the top edge, as lines count downwards. One pixel more on each side
  // leaves room for rounding, and the clamp in `edge` keeps the numbers within what an int holds.
  const draw::Box box = draw::Box{edge(first.x - 1), edge(last.y - 1), edge(last.x + 1), edge(first.y + 1)}.Cut(seen);
  if (box.empty()) return;
  view.surface = {canvas.width, canvas.pixels.data(), Depths(canvas.pixels.size()).data(), box.x0, box.y0, box.x1,
                  box.y1};
  ClearDepths(view.surface);
  DrawModels(view, parts, lighting);
}

void Lines::Draw(const Segments& segments, Ptr<Material> material, float width) {
  // Outside of the hooks there is no camera to draw for, and the call does nothing.
  if (drawing) strokes.push_back({drawing, segments, std::move(material), width});
}

Lines::Segments Lines::Drawn() {
  Segments all;
  for (const Stroke& stroke : strokes) all.insert(all.end(), stroke.segments.begin(), stroke.segments.end());
  return all;
}

namespace {

const JoinFrame hooks(Phase::Drawing, [](float) {
  // Needed where no window asks for the pictures; otherwise Render::Cameras finds the hooks of
  // this frame done.
  RunHooks();
  Render::Targets();
});

const bool joined = [] {
  WorldPicture::behind = [](Canvas& canvas) { return Render::Cameras(canvas, false); };
  WorldPicture::inFront = [](Canvas& canvas) { return Render::Cameras(canvas, true); };
  WorldPicture::model = [](Canvas& canvas, Component& component, const draw::Box& seen) {
    if (auto* renderer = dynamic_cast<Renderer*>(&component)) Render::Model(canvas, {renderer}, seen);
    if (auto* showcase = dynamic_cast<Showcase*>(&component)) Render::Model(canvas, showcase->renderers(), seen);
  };
  return true;
}();

}  // namespace

}  // namespace engine
