/*
 * Builds the list of items that make up a frame, back to front. Now walks the panels in draw
 * order, sets clip and alpha, and lets each widget call Add, which finds its place in canvas
 * pixels, asks Ready for a picture in that size and hands it to Put. Models and effects go in
 * between, by render queue or after the widget they follow. m_clip, m_alpha, m_glows and m_queue
 * must be set before the calls that read them. WishesOf runs the same Draw methods but collects
 * descriptions of pictures in place of items.
 */
#include "engine/draw/list.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "engine/draw/print.h"
#include "engine/draw/ready.h"
#include "engine/log.h"
#include "engine/model.h"
#include "engine/order.h"
#include "engine/particles.h"
#include "engine/showcase.h"
#include "engine/stage.h"
#include "engine/texture.h"

namespace engine::draw {

namespace {

constexpr std::uint32_t kRgb = 0xFFFFFFU, kSolid = 0xFF000000U;

constexpr std::uint32_t kEdge = 0xB03A2210U;
constexpr float kFar = 1e6F;     // pixels
constexpr int kMostScreens = 2;  // as many pixels a picture has at most; a larger widget gets it stretched
constexpr int kTitle = 26;       // from this size on a line is a title

bool IsLight(const Color& color) { return color.r * 0.3F + color.g * 0.6F + color.b * 0.1F > 0.55F; }

// Held within a million pixels either way before the rounding, so that the cast to int can't
// overflow. A comparison with not-a-number is false, which leads to -kFar.
int Rounded(float value) {
  return static_cast<int>(std::lround(value > -kFar ? std::min(value, kFar) : -kFar));  // also of not-a-number
}

Box Around(std::initializer_list<Vec2> points) {
  Vec2 low(1e9F), high(-1e9F);
  for (const Vec2& point : points) low = glm::min(low, point), high = glm::max(high, point);
  return {Rounded(low.x), Rounded(low.y), Rounded(high.x), Rounded(high.y)};
}

// Into the canvas, whose y grows downward.
Vec2 Pixels(Vec2 units) {
  const Vec2 pixels = Screen::ToPixels(units);
  return {pixels.x, static_cast<float>(Screen::pixelHeight()) - pixels.y};
}

// What changes its size on the screen from frame to frame shows scaled copies of its pictures; these are made anew when
// it rests. A background that is tied to the screen's edges rests while its window grows.
class Sizes {
 public:
  static Sizes& Get() {
    static Sizes& sizes = *new Sizes;
    return sizes;
  }
  // Notes the width for this frame and compares it with the last frame's: at 400 pixels, a
  // difference below 0.004 counts as rest. A node that wasn't asked about in the last frame
  // doesn't rest yet. The addresses are just keys and are not followed.
  bool Rests(const Node& node, float pixels) {
    m_now[&node] = pixels;
    const auto before = m_before.find(&node);
    return before != m_before.end() && std::abs(before->second - pixels) < 1e-5F * pixels;
  }
  void NextFrame() {
    m_before.swap(m_now);
    m_now.clear();
  }

 private:
  std::unordered_map<const Node*, float> m_before, m_now;
};

// Models and effects below a panel, by render queue.
struct Model {
  Component* component;
  Particles* particles;
  Ref<QueueFollower> follower;
  int queue;
};

struct Models {
  std::vector<Model> found;
  std::uint32_t version = 0;

  static Models& Now() {
    static Models& models = *new Models;
    // The tree is searched again only after its version has changed, while the queues are read on
    // each call, since a material can change without the tree. The sort is stable, so that equal
    // queues keep their order from frame to frame.
    if (models.version != Stage::Get().treeVersion) models.Find();
    for (Model& model : models.found) {
      const Material* material =
          model.particles ? model.particles->material.get() : static_cast<const Renderer*>(model.component)->Drawn(0);
      model.queue = material ? material->queue : 3099;
    }
    std::ranges::stable_sort(models.found, {}, &Model::queue);
    return models;
  }

 private:
  template <class T>
  void FindAll() {
    for (const Ref<T>& one : Node::FindTypes<T>()) {
      if (!one->node()->template Above<Panel>() || one->node()->template Above<Showcase>()) continue;
      const Ref<QueueFollower> follower = one->node()->template Above<QueueFollower>();
      Particles* particles = nullptr;
      if constexpr (std::is_same_v<T, Particles>) particles = one.get();
      found.push_back({one.get(), particles, follower, 0});
    }
  }
  void Find() {
    version = Stage::Get().treeVersion;
    found.clear();
    FindAll<Renderer>();
    FindAll<Particles>();
  }
};

}  // namespace

// --- Places

Box List::Place::BoxOf(Vec2 low, Vec2 high) const {
  return Around({At(low), At(high), At({low.x, high.y}), At({high.x, low.y})});
}

List::Place List::PlaceOf(const Node& node, float width) {
  const float perUnit = 1 / Screen::UnitsPerPixel();
  const Quat turn = node.rotation();
  const Vec3 scale = node.worldScale();
  // A unit to the right and a unit up, after the node's turn and scale. Their y is negated below
  // because the canvas counts downward: an upright node of scale 1 at 2 pixels a unit gets right
  // (2, 0) and up (0, -2).
  const Vec2 right(turn * Vec3(scale.x, 0, 0)), up(turn * Vec3(0, scale.y, 0));
  Place place;
  place.origin = Pixels(Vec2(node.position()));
  place.right = Vec2(right.x, -right.y) * perUnit;
  place.up = Vec2(up.x, -up.y) * perUnit;

  const auto none = [](float a, float b) { return std::abs(a) + std::abs(b) < 1e-4F; };
  const bool isStraight = none(place.right.y, place.up.x), isSwapped = none(place.right.x, place.up.y);
  const float across = Math::Length(place.right), high = Math::Length(place.up);
  const bool isEven = std::abs(across - high) < 1e-3F * across;
  const bool isPlain = std::abs(across - perUnit) < 1e-3F * perUnit;
  place.scale = perUnit;
  // A picture can be copied pixel by pixel only when both axes have one scale, the node stands at
  // a multiple of a quarter turn, and its size is the plain one, rests or must be exact. At 2
  // pixels a unit, a node scaled by 1.5 has 3: while that changes, its picture is made at 2 and
  // stretched. Rests is asked before m_exact, so the width is noted in either case.
  if (isEven && (isPlain || Sizes::Get().Rests(node, across * width) || m_exact)) {
    place.scale = across;
    place.isDirect = isStraight || isSwapped;
  }
  if (isSwapped) {
    // The picture's line downwards lies along -up, its columns along right.
    place.turn = {true, place.up.x > 0, place.right.y < 0};
  } else {
    place.turn = {false, place.right.x < 0, place.up.y > 0};
  }
  // Without a direct copy the affine in Put does the turning, and a turned picture would be turned
  // twice.
  if (!place.isDirect) place.turn = {};
  return place;
}

void List::Put(const Place& place, Vec2 low, Vec2 high, ImagePtr image, const Look* look) {
  if (!image || image->width <= 0 || image->height <= 0) return;
  Item item;
  item.alpha = m_alpha;
  if (place.isDirect && !(look && look->part != Vec4(0, 0, 1, 1))) {
    const Box box = place.BoxOf(low, high);
    item.x = box.x0;
    item.y = box.y0;
    item.bounds = {box.x0, box.y0, box.x0 + image->width, box.y0 + image->height};
  } else {
    // The determinant of right and up. Near zero, as for a node scaled to nothing, the place can't
    // be inverted and nothing is added.
    const float area = place.right.x * place.up.y - place.right.y * place.up.x;
    if (std::abs(area) < 1e-9F) return;
    item.isTurned = true;
    item.glows = m_glows;
    // First to the part of the box, 0 to 1 from its lower left corner, then into the picture.
    const Vec2 size = high - low;
    const Vec2 toX = Vec2(place.up.y, -place.up.x) / area / size.x,
               toY = Vec2(-place.right.y, place.right.x) / area / size.y;
    const float x0 = -(toX.x * place.origin.x + toX.y * place.origin.y) - low.x / size.x;
    const float y0 = -(toY.x * place.origin.x + toY.y * place.origin.y) - low.y / size.y;
    const Vec4 part = look ? look->part : Vec4(0, 0, 1, 1);
    const float width = static_cast<float>(image->width), height = static_cast<float>(image->height);
    // The affine leads from canvas pixels to picture pixels. Rows count downward in the picture,
    // hence 1 - y: the lower edge of a whole picture of height 64 is at 64. A part with x 0.5 and
    // width 0.5 of a picture 64 wide runs from 32 to 64.
    item.affine = {toX.x * part.z * width,   toX.y * part.z * width,   (x0 * part.z + part.x) * width,
                   -toY.x * part.w * height, -toY.y * part.w * height, (1 - y0 * part.w - part.y) * height};
    item.wraps = part != Vec4(0, 0, 1, 1);
    const Box box = place.BoxOf(low, high);
    const int edge = item.wraps ? 0 : 1;
    item.bounds = {box.x0 - edge, box.y0 - edge, box.x1 + edge, box.y1 + edge};
  }
  // A fill just cuts the bounds and leaves the picture whole, so that a moving bar needs no new
  // picture: with to.x at 0.25, a box 200 pixels wide shows its left 50.
  if (look && (look->from != Vec2(0) || look->to != Vec2(1))) {
    const Vec2 size = high - low;
    item.bounds = item.bounds.Cut(place.BoxOf(low + size * look->from, low + size * look->to));
  }
  item.bounds = item.bounds.Cut(m_clip);
  if (item.bounds.empty()) return;
  item.image = std::move(image);
  m_items.push_back(std::move(item));
}

// --- Widgets

void List::Add(const Widget& widget, const Look& look) {
  if (!look.texture || widget.width() <= 0 || widget.height() <= 0) return;
  Place place = PlaceOf(*widget.node(), widget.width());
  const Vec2 low = widget.boxMin(), high = widget.boxMax();
  // WishesOf sets no clip, so nothing may be dropped for being out of sight while wishes are
  // collected.
  if (!m_wishes && place.BoxOf(low, high).Cut(m_clip).empty()) return;
  const float pixels = widget.width() * widget.height() * place.scale * place.scale;
  const float most = static_cast<float>(kMostScreens * Screen::pixelWidth() * Screen::pixelHeight());
  // Area goes with the square of the scale: a widget with four times the allowed pixels gets its
  // picture at half the scale. It no longer fits pixel by pixel, so Put must stretch it.
  if (pixels > most) {
    place.scale *= std::sqrt(most / pixels);
    place.isDirect = false;
    place.turn = {};
  }
  Wish wish;
  wish.texture = look.texture;
  wish.border = look.border;
  wish.scale = place.scale;
  wish.tint = Packed(look.color) & kRgb;
  wish.sector = look.sector;
  wish.gleam = look.gleam < 0 ? -1 : Rounded(look.gleam * 100);
  if (look.part == Vec4(0, 0, 1, 1)) {
    wish.width = std::max(Rounded(widget.width() * place.scale), 1);
    wish.height = std::max(Rounded(widget.height() * place.scale), 1);
    wish.turn = place.turn;
    // A mirrored picture is mirrored before it is turned.
    if (look.flippedX) (place.turn.swapped ? wish.turn.flippedY : wish.turn.flippedX) ^= true;
    if (look.flippedY) (place.turn.swapped ? wish.turn.flippedX : wish.turn.flippedY) ^= true;
  }
  if (m_wishes) return m_wishes->push_back(std::move(wish));
  Put(place, low, high, Ready(wish), &look);
}

void List::Add(const Label& label) {
  if (m_wishes) return;
  const std::shared_ptr<const Print>& print = label.print();
  if (print->lines.empty()) return;
  const Place place = PlaceOf(*label.node());
  const Vec2 corner = print->CornerIn(label);
  if (place.BoxOf(corner - Vec2(20), corner + print->size + Vec2(20)).Cut(m_clip).empty()) return;

  Print::Look look;
  look.color = Packed(label.color()) | kSolid;
  look.top = label.gradient ? Packed(label.gradientTop) : 0xFFFFFFFFU;
  look.bottom = label.gradient ? Packed(label.gradientBottom) : 0xFFFFFFFFU;
  look.effect = label.effect;
  look.effectColor = Packed(label.effectColor);
  look.distance = label.effectDistance;
  look.isStrong = look.effect != LabelEffect::None && look.effect != LabelEffect::Shadow;
  if (look.effect == LabelEffect::None && IsLight(label.color())) {
    // So that it can be read on every ground.
    look.effect = LabelEffect::ShadowAndOutline;
    look.effectColor = kEdge;
    look.distance = Vec2(static_cast<float>(print->font) / 28);
    // Left-aligned text in a label taller than two lines counts as a paragraph and gets no strong
    // edge, even if it has a single line now: at a pitch of 30, a height of 61 does, 60 doesn't.
    const bool isParagraph = label.align() == Align::Left && label.height() > print->pitch * 2;
    look.isStrong = (label.isStrong || print->font >= kTitle) && print->lines.size() == 1 && !isParagraph;
  }
  look.align = label.align();
  look.scale = place.scale;
  look.turn = place.turn;
  const Print::Drawn& drawn = print->Draw(Font::Get(label.face()), look);
  // The margin is in the picture's pixels, the corner in units: 6 pixels at a scale of 2 are 3
  // units.
  const Vec2 margin(static_cast<float>(drawn.margin) / place.scale);
  Put(place, corner - margin, corner + print->size + margin, drawn.image);
}

void List::Add(const Particles& particles) {
  const Ptr<Texture> texture = particles.grains().empty() ? nullptr : particles.picture();
  if (!texture) return;
  const Node& node = *particles.node();
  Place place = PlaceOf(node);
  // Put passes m_glows on only to turned items, so a direct grain would lose its glow. m_alpha
  // ends up as the last grain's, and the caller has to set it again.
  place.isDirect = false;
  const auto fade = static_cast<float>(m_alpha);
  m_glows = particles.glows();
  for (const Particles::Grain& grain : particles.grains()) {
    // In few steps, so that grains share their pictures.
    const auto coarse = [](float part) { return std::round(part * 8) / 8; };
    const Color color = particles.ColorOf(grain);
    m_alpha = Rounded(Math::Clamp01(color.a) * fade);
    Wish wish;
    wish.texture = texture;
    wish.tint = Packed({coarse(color.r), coarse(color.g), coarse(color.b), 0});
    const float half = particles.SizeOf(grain) / 2;
    const Vec2 center(node.ToLocal(particles.PlaceOf(grain)));
    if (half > 0) Put(place, center - half, center + half, Ready(wish));
  }
  m_glows = false;
}

// --- The whole

void List::SetClips(const std::vector<ClipArea>& clips) {
  // Starts from the whole screen, so that former clips don't add up. A turned clip cuts to the
  // upright box around its four corners.
  m_clip = m_screen;
  for (const ClipArea& clip : clips) {
    m_clip = m_clip.Cut(
        Around({Pixels(clip.corners[0]), Pixels(clip.corners[1]), Pixels(clip.corners[2]), Pixels(clip.corners[3])}));
  }
}

void List::AddModel(Component& model) {
  if (!WorldPicture::model) return;
  Item item;
  item.model = &model;
  item.bounds = m_clip;
  item.alpha = m_alpha;
  m_items.push_back(item);
}

void List::Add(const Showcase& showcase) {
  if (m_wishes) return;
  const int alpha = m_alpha;
  AddModel(const_cast<Showcase&>(showcase));
  for (const Ref<Particles>& effect : showcase.node()->AllBelow<Particles>()) {
    m_alpha = alpha;
    if (effect->isOn()) Add(*effect);
  }
}

// Those that stand before the queue, or those that follow this widget.
void List::AddModels(int belowQueue, const Widget* widget) {
  std::vector<Model>& models = Models::Now().found;
  const Box clip = m_clip;
  for (const Model& model : models) {
    const Ref<Widget> follows = model.follower ? model.follower->widget : nullptr;
    // For a panel, models from m_queue up to its own queue are due: after a panel at 3000, one at
    // 3010 takes 3000 to 3009. For a widget, only those that follow it are, and belowQueue isn't
    // looked at.
    const bool isDue = widget ? follows == widget : !follows && model.queue < belowQueue && model.queue >= m_queue;
    if (!isDue || !model.component->isOn() || model.component->node()->position().z >= kFarthest) continue;
    const Veil veil = VeilOf(*model.component->node());
    m_alpha = Rounded(Math::Clamp01(veil.alpha) * 256);
    if (m_alpha == 0) continue;
    SetClips(veil.clips);
    if (model.particles) {
      Add(*model.particles);
    } else {
      AddModel(*model.component);
    }
  }
  // The widgets after this one still need their panel's clip. Alpha is not put back, as Now sets
  // it for each widget.
  m_clip = clip;
}

// All of the picture in one colour.
void List::Cover(std::uint32_t color, float alpha) {
  if (alpha <= 0) return;
  static std::map<std::uint32_t, ImagePtr>& covers = *new std::map<std::uint32_t, ImagePtr>;
  ImagePtr& cover = covers[color];
  // The picture is kept for as long as the size stays, because items compare it by pointer: a new
  // one in each frame would have the whole screen painted anew.
  if (!cover || cover->width != m_screen.x1 || cover->height != m_screen.y1) {
    cover = std::make_shared<const Image>(Image::Even(m_screen.x1, m_screen.y1, color));
  }
  Item item;
  item.image = cover;
  item.bounds = m_screen;
  item.alpha = Rounded(alpha * 256);
  m_items.push_back(item);
}

std::vector<Wish> List::WishesOf(const Node& node) {
  std::vector<Wish> wishes;
  List list;
  list.m_wishes = &wishes;
  for (const Ref<Widget>& widget : node.AllBelow<Widget>(Node::Inactive)) widget->Draw(list);
  return wishes;
}

List List::Now(bool exact) {
  List list;
  list.m_exact = exact;
  list.m_screen = list.m_clip = {0, 0, Screen::pixelWidth(), Screen::pixelHeight()};
  const bool hasModels = Screen::on() && !Models::Now().found.empty();
  for (const PanelDraw& panel : DrawOrder()) {
    if (hasModels) {
      list.m_clip = list.m_screen;
      list.AddModels(panel.queue, nullptr);
      // Only now, since AddModels needed the former panel's queue as its lower bound.
      list.m_queue = panel.queue;
    }
    list.SetClips(panel.clips);
    for (const WidgetDraw& draw : panel.widgets) {
      list.m_alpha = Rounded(Math::Clamp01(draw.alpha) * 256);
      if (list.m_alpha > 0) Log::Guard("drawing", [&] { draw.widget->Draw(list); });
      if (hasModels) list.AddModels(0, draw.widget);
    }
  }
  list.m_clip = list.m_screen;
  if (hasModels) list.AddModels(1 << 30, nullptr);
  if (Screen::on()) {
    list.Cover(kSolid | kRgb, Screen::whiteness());
    list.Cover(kSolid, 1 - Screen::brightness());
  }
  // After the last widget: sooner, the rest would find no former width and be taken for changing.
  Sizes::Get().NextFrame();
  PrepareSome();
  PaintReady();
  return list;
}

}  // namespace engine::draw
