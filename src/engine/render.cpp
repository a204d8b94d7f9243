#include "engine/render.h"

#include <algorithm>
#include <cmath>

#include "engine/frame.h"
#include "engine/stage.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "engine/world/blur.h"
#include "engine/world/lit.h"
#include "engine/world/shown.h"
#include "engine/world/water.h"

namespace engine {

namespace {

constexpr double kWaterFrames = 30;  // a second

struct Stroke {
  Ref<Camera> camera;
  Lines::Segments segments;
  Ptr<Material> material;
  float width;
};
std::vector<Stroke> strokes;
Ref<Camera> drawing;  // whose hooks run
std::int64_t hookedFrame = -1;

struct View {
  Surface surface;
  Eye eye;
  bool flat = false;
  float nearest = 0.1F, farthest = 1000;
  const Environment* fog = nullptr;

  Vec3 See(Vec3 place) const {
    const Vec3 way = place - eye.place;
    return {Math::Dot(eye.right, way), Math::Dot(eye.up, way), Math::Dot(eye.forward, way)};
  }
  // From the eye's space to the screen.
  Corner Project(Vec3 seen, Vec3 color) const {
    const float near = flat ? 1 : 1 / seen.z;
    const float depth = flat ? std::max(1 - seen.z / farthest, 1e-6F) : near;
    return {eye.centerX + eye.scale * seen.x * near,
            eye.centerY - eye.scale * seen.y * near,
            depth,
            color.r,
            color.g,
            color.b};
  }
};

std::vector<float>& Depths(std::size_t pixels) {
  static auto& depths = *new std::vector<float>;
  if (depths.size() < pixels) depths.resize(pixels);
  return depths;
}

View ViewOf(const Camera& camera, int width, int height, std::uint32_t* colors) {
  View view;
  Surface& surface = view.surface;
  const auto w = static_cast<float>(width), h = static_cast<float>(height);
  const auto edge = [](float place, int most) { return Math::Clamp(static_cast<int>(std::lround(place)), 0, most); };
  surface.width = width;
  surface.colors = colors;
  surface.depths = Depths(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)).data();
  surface.left = edge(camera.rect.x * w, width);
  surface.right = edge((camera.rect.x + camera.rect.z) * w, width);
  surface.top = edge((1 - camera.rect.y - camera.rect.w) * h, height);
  surface.bottom = edge((1 - camera.rect.y) * h, height);

  const Node& node = *camera.node();
  const float half =
      camera.flat ? camera.view : std::tan(Math::Clamp(camera.view, 0.01F, 179.0F) * Math::ToRadians / 2);
  view.eye = {node.position(),
              node.right(),
              node.up(),
              node.forward(),
              camera.rect.w * h / 2 / std::max(half, 1e-6F),
              (camera.rect.x + camera.rect.z / 2) * w,
              (1 - camera.rect.y - camera.rect.w / 2) * h};
  view.flat = camera.flat;
  view.nearest = camera.flat ? camera.nearest : std::max(camera.nearest, 0.01F);
  view.farthest = std::max(camera.farthest, view.nearest + 0.01F);
  if (Environment::Get().fog) view.fog = &Environment::Get();
  return view;
}

// --- What is behind everything

void FillColor(const View& view, Color color, bool keepsAlpha) {
  const Surface& surface = view.surface;
  std::uint32_t pixel = Pixel(color.r * 255, color.g * 255, color.b * 255);
  if (keepsAlpha) pixel = (pixel & 0xFFFFFFU) | static_cast<std::uint32_t>(Math::Clamp01(color.a) * 255) << 24;
  const auto part = static_cast<std::uint32_t>(Math::Clamp01(color.a) * 256);
  for (int y = surface.top; y < surface.bottom; ++y) {
    std::uint32_t* line = surface.colors + static_cast<std::ptrdiff_t>(y) * surface.width;
    if (keepsAlpha || part == 256) {
      std::fill(line + surface.left, line + surface.right, pixel);
    } else if (part > 0) {
      for (int x = surface.left; x < surface.right; ++x) line[x] = MixPixels(line[x], pixel, part);
    }
  }
}

void FillSky(const View& view) {
  const Environment& environment = Environment::Get();
  const Surface& surface = view.surface;
  const Eye& eye = view.eye;
  const auto tone = [&](int x, int y) {
    const Vec3 ray = eye.forward + eye.right * ((static_cast<float>(x) - eye.centerX) / eye.scale) +
                     eye.up * ((eye.centerY - static_cast<float>(y)) / eye.scale);
    const float high = std::sqrt(Math::Clamp01(Math::Normal(ray).y * 1.4F));
    const Color &low = environment.skyBottom, &top = environment.skyTop;
    return Pixel((low.r + (top.r - low.r) * high) * 255, (low.g + (top.g - low.g) * high) * 255,
                 (low.b + (top.b - low.b) * high) * 255);
  };
  constexpr int step = 32;
  for (int y = surface.top; y < surface.bottom; ++y) {
    std::uint32_t* line = surface.colors + static_cast<std::ptrdiff_t>(y) * surface.width;
    std::uint32_t from = tone(surface.left, y);
    for (int x = surface.left; x < surface.right; x += step) {
      const int end = std::min(x + step, surface.right);
      const std::uint32_t to = tone(end, y);
      if (from == to) {
        std::fill(line + x, line + end, from);
      } else {
        for (int i = x; i < end; ++i) line[i] = MixPixels(from, to, static_cast<std::uint32_t>((i - x) * 256 / step));
      }
      from = to;
    }
  }
}

void Clear(const View& view, const Camera& camera) {
  if (camera.clear == ClearWith::Color) FillColor(view, camera.background, static_cast<bool>(camera.target));
  if (camera.clear == ClearWith::Sky) FillSky(view);
  if (camera.clear == ClearWith::Nothing) return;
  const Surface& surface = view.surface;
  for (int y = surface.top; y < surface.bottom; ++y) {
    float* line = surface.depths + static_cast<std::ptrdiff_t>(y) * surface.width;
    std::fill(line + surface.left, line + surface.right, 0.0F);
  }
}

// --- Models

struct SeenCorner {
  Vec3 place, color;
  Vec2 picture;
};

class ModelPainter {
 public:
  ModelPainter(const View& view, const LitModel& model) : m_view(view), m_model(model) {
    const Vec3 center = view.See(model.center);
    m_hidden = !view.flat && IsOutside(center);
    m_cut = center.z - model.radius < view.nearest;
  }
  bool hidden() const { return m_hidden; }

  void Paint(const LitModel::Part& part) {
    m_part = &part;
    if (m_seen.empty()) Prepare();
    const Mesh& mesh = *m_model.mesh;
    const Ptr<Texture> texture = part.material->texture();
    m_texture = texture && mesh.uvs.size() == mesh.vertices.size() ? texture.get() : nullptr;
    m_offset = part.material->offset();
    if (part.paint == Paint::Water) SetWater();
    const auto corner = [&](std::size_t i) { return static_cast<std::size_t>(mesh.triangles[i]); };
    for (std::size_t i = part.first; i + 2 < part.last; i += 3) {
      const std::size_t a = corner(i), b = corner(i + 1), c = corner(i + 2);
      const float nearest = m_view.nearest;
      const int behind = !m_cut ? 0 : (m_seen[a].z < nearest) + (m_seen[b].z < nearest) + (m_seen[c].z < nearest);
      if (behind == 3) continue;
      if (behind > 0) {
        Cut(a, b, c);
      } else {
        Fill(m_screen[a], m_screen[b], m_screen[c]);
      }
    }
  }

 private:
  bool IsOutside(Vec3 center) const {
    const float radius = m_model.radius;
    if (center.z + radius < m_view.nearest || center.z - radius > m_view.farthest) return true;
    const Surface& surface = m_view.surface;
    const auto beyond = [&](float along, float pixels) {  // of the plane through the eye and an edge of the picture
      const float slope = pixels / m_view.eye.scale;
      return along - slope * center.z > radius * std::sqrt(1 + slope * slope);
    };
    return beyond(center.x, static_cast<float>(surface.right) - m_view.eye.centerX) ||
           beyond(-center.x, m_view.eye.centerX - static_cast<float>(surface.left)) ||
           beyond(center.y, m_view.eye.centerY - static_cast<float>(surface.top)) ||
           beyond(-center.y, static_cast<float>(surface.bottom) - m_view.eye.centerY);
  }

  void Prepare() {
    const std::vector<LitCorner>& corners = m_model.corners;
    m_seen.resize(corners.size());
    m_screen.resize(corners.size());
    const Mesh& mesh = *m_model.mesh;
    const bool hasPicture = mesh.uvs.size() == corners.size();
    const bool isClear = m_part->paint == Paint::Glow || m_part->paint == Paint::Glass;  // clouds, light
    for (std::size_t i = 0; i < corners.size(); ++i) {
      m_seen[i] = m_view.See(corners[i].place);
      m_screen[i] = m_view.Project(m_seen[i], m_view.fog && !isClear ? InFog(corners[i].color, m_seen[i]) : corners[i].color);
      if (!hasPicture) continue;
      m_screen[i].u = mesh.uvs[i].x;
      m_screen[i].v = mesh.uvs[i].y;
    }
  }

  Vec3 InFog(Vec3 color, Vec3 seen) const {
    const Environment& fog = *m_view.fog;
    const float thick = (Math::Length(seen) - fog.fogStart) / std::max(fog.fogEnd - fog.fogStart, 0.01F);
    return thick <= 0 ? color : Math::Lerp(color, Vec3(fog.fogColor.r, fog.fogColor.g, fog.fogColor.b) * 255.0F, thick);
  }

  // Keeps the part in front of the eye.
  void Cut(std::size_t a, std::size_t b, std::size_t c) {
    struct End {
      Vec3 seen;
      const Corner* corner;
    };
    const End ends[] = {{m_seen[a], &m_screen[a]}, {m_seen[b], &m_screen[b]}, {m_seen[c], &m_screen[c]}};
    Corner kept[4];
    int count = 0;
    for (int i = 0; i < 3; ++i) {
      const End &from = ends[i], &to = ends[(i + 1) % 3];
      const bool isFrom = from.seen.z >= m_view.nearest, isTo = to.seen.z >= m_view.nearest;
      if (isFrom) kept[count++] = *from.corner;
      if (isFrom == isTo) continue;
      const float t = (m_view.nearest - from.seen.z) / (to.seen.z - from.seen.z);
      const auto mix = [t](float x, float y) { return x + (y - x) * t; };
      Vec3 seen = Math::LerpUnclamped(from.seen, to.seen, t);
      seen.z = m_view.nearest;
      Corner& edge = kept[count++];
      edge = m_view.Project(seen, {mix(from.corner->r, to.corner->r), mix(from.corner->g, to.corner->g),
                                   mix(from.corner->b, to.corner->b)});
      edge.u = mix(from.corner->u, to.corner->u);
      edge.v = mix(from.corner->v, to.corner->v);
    }
    if (count >= 3) Fill(kept[0], kept[1], kept[2]);
    if (count == 4) Fill(kept[0], kept[2], kept[3]);
  }

  void Fill(const Corner& a, const Corner& b, const Corner& c) {
    const float facing = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
    if ((facing > 0) == m_model.mirrored || facing == 0) return;
    const Surface& surface = m_view.surface;
    const bool glows = m_part->paint == Paint::Glow, isGlass = glows || m_part->paint == Paint::Glass;
    if (m_part->paint == Paint::Water) return FillWater(surface, a, b, c, m_view.eye, m_water);
    if (m_texture) return FillPicture(surface, a, b, c, {m_texture, m_offset, m_part->alpha, !isGlass, glows});
    if (isGlass) return FillGlass(surface, a, b, c, m_part->alpha, glows);
    FillOpaque(surface, a, b, c);
  }

  void SetWater() {
    const Environment& environment = Environment::Get();
    const Material& material = *m_part->material;
    const LitCorner& corner = m_model.corners.front();
    const auto number = [&](std::string_view name, float otherwise) {
      return material.Has(name) ? material.number(name) : otherwise;
    };
    m_water.deep = {corner.color.r / 255, corner.color.g / 255, corner.color.b / 255, 1};
    m_water.sky = environment.skyBottom;
    m_water.light = {std::min(environment.skyBottom.r * 1.1F, 1.0F), std::min(environment.skyBottom.g * 1.1F, 1.0F),
                     std::min(environment.skyBottom.b * 1.1F, 1.0F), 1};
    m_water.clear = number("_Clear", environment.waterClear);
    m_water.waves = number("_Waves", environment.waves);
    m_water.shore = environment.shore;
    m_water.level = m_model.center.y;
    m_water.time = static_cast<float>(std::fmod(std::floor(Time::game() * kWaterFrames) / kWaterFrames, 1000.0));
  }

  const View& m_view;
  const LitModel& m_model;
  bool m_hidden = false, m_cut = false;
  const LitModel::Part* m_part = nullptr;
  const Texture* m_texture = nullptr;
  Vec2 m_offset{0};
  WaterLook m_water;
  std::vector<Vec3> m_seen;
  std::vector<Corner> m_screen;
};

bool IsOfInterface(const Renderer& renderer) { return static_cast<bool>(renderer.node()->Above<Panel>()); }

void DrawModels(const View& view, const std::vector<Renderer*>& renderers, const Lighting& lighting) {
  struct Late {
    std::size_t painter;
    const LitModel::Part* part;
    int queue;
    float distance;
  };
  std::vector<ModelPainter> painters;
  std::vector<Late> late;
  for (Renderer* renderer : renderers) {
    const LitModel* model = LightUp(*renderer, lighting);
    if (!model) continue;
    ModelPainter painter(view, *model);
    if (painter.hidden()) continue;
    bool isLate = false;
    for (const LitModel::Part& part : model->parts) {
      if (part.paint < Paint::Glow) {
        painter.Paint(part);
        continue;
      }
      // Water comes first, because it mirrors only what is solid.
      const int queue = part.paint == Paint::Water ? -1 : part.material->queue;
      late.push_back({painters.size(), &part, queue, view.See(model->center).z});
      isLate = true;
    }
    if (isLate) painters.push_back(std::move(painter));
  }
  std::ranges::stable_sort(late, [](const Late& a, const Late& b) {
    return a.queue != b.queue ? a.queue < b.queue : a.distance > b.distance;
  });
  for (const Late& one : late) painters[one.painter].Paint(*one.part);
}

// --- Lines

void DrawLine(const View& view, Vec3 from, Vec3 to, Vec3 color, float alpha, float width) {
  Vec3 a = view.See(from), b = view.See(to);
  if (a.z > b.z) std::swap(a, b);
  if (b.z < view.nearest) return;
  if (a.z < view.nearest) a = Math::LerpUnclamped(a, b, (view.nearest - a.z) / (b.z - a.z));
  Corner start = view.Project(a, color), end = view.Project(b, color);
  const Surface& surface = view.surface;
  const bool isSteep = std::abs(end.y - start.y) > std::abs(end.x - start.x);
  if (isSteep) {
    std::swap(start.x, start.y);
    std::swap(end.x, end.y);
  }
  if (end.x < start.x) std::swap(start, end);
  const float length = std::max(end.x - start.x, 1e-3F);
  const int low = isSteep ? surface.top : surface.left, high = isSteep ? surface.bottom : surface.right;
  const int left = isSteep ? surface.left : surface.top, right = isSteep ? surface.right : surface.bottom;
  const std::uint32_t pixel = Pixel(color.r, color.g, color.b);
  const int first =
      static_cast<int>(Math::Clamp(std::floor(start.x), static_cast<float>(low), static_cast<float>(high)));
  const int last = static_cast<int>(Math::Clamp(std::ceil(end.x), static_cast<float>(low), static_cast<float>(high)));
  for (int along = first; along < last; ++along) {
    const float part = Math::Clamp01((static_cast<float>(along) + 0.5F - start.x) / length);
    const float center = start.y + (end.y - start.y) * part - 0.5F,
                depth = start.depth + (end.depth - start.depth) * part;
    const float reach = width / 2 + 0.5F;
    if (center + reach < static_cast<float>(left) || center - reach > static_cast<float>(right)) continue;
    for (int across = std::max(left, static_cast<int>(std::ceil(center - reach)));
         across < right && static_cast<float>(across) < center + reach; ++across) {
      const std::ptrdiff_t at = isSteep ? static_cast<std::ptrdiff_t>(along) * surface.width + across
                                        : static_cast<std::ptrdiff_t>(across) * surface.width + along;
      if (depth < surface.depths[at]) continue;
      const float cover = std::min(1.0F, reach - std::abs(static_cast<float>(across) - center)) * std::min(width, 1.0F);
      surface.colors[at] = MixPixels(surface.colors[at], pixel, static_cast<std::uint32_t>(cover * alpha * 256));
    }
  }
}

// --- Cameras

std::vector<Ref<Camera>> InOrder() {
  std::vector<Ref<Camera>> cameras;
  for (Camera* camera : Shown<Camera>::All()) cameras.emplace_back(camera);
  std::ranges::stable_sort(cameras, {}, [](const Ref<Camera>& camera) { return camera->depth; });
  return cameras;
}

// Once a frame, with a window or without.
void RunHooks() {
  if (hookedFrame == Time::frame()) return;
  hookedFrame = Time::frame();
  strokes.clear();
  for (const Ref<Camera>& camera : InOrder()) {
    if (!camera) continue;
    drawing = camera;
    std::vector<Ref<Component>> components;
    for (Component* component : camera->node()->components()) components.emplace_back(component);
    for (const Ref<Component>& component : components) {
      if (!component || !component->isOn()) continue;
      Stage::Guarded(*component, "OnImageRendered", [&] { Stage::ImageRendered(*component); });
    }
  }
  drawing = nullptr;
}

std::vector<Renderer*> SeenBy(const Camera& camera) {
  std::vector<Renderer*> seen;
  for (Renderer* renderer : Shown<Renderer>::All()) {
    if (renderer->mesh && camera.layers >> (renderer->node()->layer() & 31) & 1 && !IsOfInterface(*renderer)) {
      seen.push_back(renderer);
    }
  }
  return seen;
}

void Draw(const Camera& camera, int width, int height, std::uint32_t* colors) {
  const View view = ViewOf(camera, width, height, colors);
  if (view.surface.left >= view.surface.right || view.surface.top >= view.surface.bottom) return;
  Clear(view, camera);
  DrawModels(view, SeenBy(camera), Lighting::OfScene());
  for (const Stroke& stroke : strokes) {
    if (stroke.camera.get() != &camera || !stroke.material) continue;
    const Color color = stroke.material->color();
    for (const auto& [from, to] : stroke.segments) {
      DrawLine(view, from, to, Vec3(color.r, color.g, color.b) * 255.0F, color.a, stroke.width);
    }
  }
}

// Changes whenever the cameras would see something else.
std::uint64_t MarkOf(const Canvas& canvas, const std::vector<Ref<Camera>>& cameras) {
  const Environment& environment = Environment::Get();
  std::uint64_t mark = Lighting::OfScene().mark;
  Mark(mark, canvas.width);
  Mark(mark, canvas.height);
  for (const Color& color : {environment.skyTop, environment.skyBottom, environment.fogColor}) Mark(mark, color);
  for (const float number : {environment.fogStart, environment.fogEnd, environment.shore, environment.waterClear,
                             environment.waves, environment.effects.value("Blur")}) {
    Mark(mark, number);
  }
  Mark(mark, environment.fog);
  for (const Ref<Camera>& camera : cameras) {
    Mark(mark, camera->node()->placeVersion());
    Mark(mark, camera.get());
    for (const float number : {camera->view, camera->nearest, camera->farthest}) Mark(mark, number);
    Mark(mark, camera->flat);
    Mark(mark, camera->rect);
    Mark(mark, camera->layers);
    Mark(mark, camera->clear);
    Mark(mark, camera->background);
  }
  bool moves = false;
  for (const Renderer* renderer : Shown<Renderer>::All()) {
    if (!renderer->mesh) continue;
    Mark(mark, renderer);
    Mark(mark, renderer->mesh.get());
    Mark(mark, renderer->mesh->version);
    Mark(mark, renderer->node()->placeVersion());
    Mark(mark, renderer->node()->layer());
    Mark(mark, renderer->tint);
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

bool Render::Cameras(Canvas& canvas, float low, float high) {
  RunHooks();
  std::vector<Ref<Camera>> cameras = InOrder();
  std::erase_if(cameras, [&](const Ref<Camera>& camera) {
    return !camera || camera->target || camera->depth < low || camera->depth >= high;
  });
  if (cameras.empty() || canvas.width <= 0 || canvas.height <= 0) return false;
  struct Kept {
    std::uint64_t mark = 0;
    std::vector<std::uint32_t> pixels;
  };
  static auto& kept = *new Kept;
  const bool isBehind = low < 0;
  const std::uint64_t mark = isBehind ? MarkOf(canvas, cameras) : 0;
  if (isBehind && kept.mark == mark && kept.pixels.size() == canvas.pixels.size()) {
    canvas.pixels = kept.pixels;
    return true;
  }
  if (isBehind && cameras.front()->clear > ClearWith::Sky) std::ranges::fill(canvas.pixels, 0xFF000000U);
  for (const Ref<Camera>& camera : cameras) Draw(*camera, canvas.width, canvas.height, canvas.pixels.data());
  if (isBehind && Environment::Get().effects.value("Blur") > 0) Blur(canvas);
  if (isBehind) {
    kept.mark = mark;
    kept.pixels = canvas.pixels;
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

void Render::Model(Canvas& canvas, Renderer& renderer) {
  const Lighting lighting = Lighting::OfInterface();
  const LitModel* model = LightUp(renderer, lighting);
  if (!model) return;
  View view;
  const Vec2 zero = Screen::ToPixels({0, 0}), one = Screen::ToPixels({0, 1});
  view.eye = {
      {0, 0, 0}, {1, 0, 0}, {0, 1, 0}, {0, 0, 1}, one.y - zero.y, zero.x, static_cast<float>(canvas.height) - zero.y};
  view.flat = true;
  // Only the model's own depths count: it stands on top of what has been drawn before.
  view.eye.place.z = model->center.z - model->radius - 1;
  view.nearest = 0;
  view.farthest = model->radius * 2 + 2;
  const Corner center = view.Project(view.See(model->center), Vec3(0));
  const float reach = model->radius * view.eye.scale + 1;
  const auto edge = [](float place, int most) {
    return static_cast<int>(Math::Clamp(place, 0.0F, static_cast<float>(most)));
  };
  view.surface = {canvas.width,
                  canvas.pixels.data(),
                  Depths(canvas.pixels.size()).data(),
                  edge(center.x - reach, canvas.width),
                  edge(center.y - reach, canvas.height),
                  edge(center.x + reach, canvas.width),
                  edge(center.y + reach, canvas.height)};
  const Surface& surface = view.surface;
  for (int y = surface.top; y < surface.bottom; ++y) {
    float* line = surface.depths + static_cast<std::ptrdiff_t>(y) * surface.width;
    std::fill(line + surface.left, std::max(line + surface.left, line + surface.right), 0.0F);
  }
  if (surface.left < surface.right) DrawModels(view, {&renderer}, lighting);
}

void Lines::Draw(const Segments& segments, Ptr<Material> material, float width) {
  if (drawing) strokes.push_back({drawing, segments, std::move(material), width});
}

Lines::Segments Lines::Drawn() {
  Segments all;
  for (const Stroke& stroke : strokes) all.insert(all.end(), stroke.segments.begin(), stroke.segments.end());
  return all;
}

namespace {

const JoinFrame hooks(Phase::Drawing, [](float) {
  RunHooks();
  Render::Targets();
});

const bool joined = [] {
  WorldPicture::behind = [](Canvas& canvas) { return Render::Cameras(canvas, -1e9F, 0); };
  WorldPicture::inFront = [](Canvas& canvas) { return Render::Cameras(canvas, 0, 1e9F); };
  WorldPicture::model = [](Canvas& canvas, Component& component) {
    if (auto* renderer = dynamic_cast<Renderer*>(&component)) Render::Model(canvas, *renderer);
  };
  return true;
}();

}  // namespace

}  // namespace engine
