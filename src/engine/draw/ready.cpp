/*
 * Makes textures into finished pictures and keeps them for whoever asks for the same again. Ready
 * answers at once with an image that has only its size and puts the wish on a list; PaintReady
 * fills these images in place once a frame and then drops old ones. PaintBeside paints ahead on
 * another thread and hands its results to the main thread, where Take enters them. The Store has
 * no lock, so only Make, which doesn't touch it, may run on other threads.
 */
#include "engine/draw/ready.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <unordered_map>
#include <utility>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/system/threads.h"
#include "engine/texture.h"

namespace engine::draw {

namespace {

// Not a strict limit: pictures used within the last kKept frames stay even when there are more
// pixels.
constexpr std::int64_t kMostPixels = 7'000'000;
constexpr std::int64_t kWorthThreads = 20'000;  // pixels that are new in a frame
constexpr int kKept = 120;                      // frames

// All that decides the pixels. A texture that has changed has a new version and thus a new key;
// the picture of the old one is no longer found and ages until it is dropped.
struct Key {
  const Texture* texture;
  std::uint32_t version, tint;
  int width, height, sector, gleam, turn;
  Vec4 border;
  float scale;
  bool operator==(const Key&) const = default;
};

struct Hash {
  std::size_t operator()(const Key& key) const {
    std::size_t hash = std::hash<const void*>()(key.texture);
    // The scale and two sides of the border are left out. Keys that differ only there share a hash
    // and are told apart by comparison.
    for (const int part : {static_cast<int>(key.version), static_cast<int>(key.tint), key.width, key.height, key.sector,
                           key.gleam, key.turn, static_cast<int>(key.border[0]), static_cast<int>(key.border[3])}) {
      hash = (hash ^ static_cast<std::size_t>(part)) * 0x9E3779B97F4A7C15U;
      hash ^= hash >> 29;
    }
    return hash;
  }
};

struct Entry {
  std::weak_ptr<Texture> holder;  // so that no other texture gets the same address
  ImagePtr image;
  int used = 0;
};

struct Unpainted {
  // The same image that the entry holds, here still open to writing.
  std::shared_ptr<Image> image;
  Wish wish;
};

struct Store {
  std::unordered_map<Key, Entry, Hash> entries;
  std::vector<Unpainted> unpainted;
  // Sum over the painted entries; it must go up and down with them, or forgetting starts too early
  // or too late.
  std::int64_t pixels = 0;
  int frame = 0;
  static Store& Get() {
    // Never destroyed, so it can still be used while other statics are being torn down.
    static Store& store = *new Store;
    return store;
  }
};

void KeepSector(Image& image, int sector) {
  // Counts clockwise from the top: 64 leaves the upper right quarter, -64 the upper left.
  const float end = static_cast<float>(std::abs(sector)) / 256 * 2 * Math::Pi;
  const float middleX = static_cast<float>(image.width) / 2, middleY = static_cast<float>(image.height) / 2;
  for (int y = 0; y < image.height; ++y) {
    for (int x = 0; x < image.width; ++x) {
      const float right = static_cast<float>(x) + 0.5F - middleX, up = middleY - static_cast<float>(y) - 0.5F;
      float angle = std::atan2(sector < 0 ? -right : right, up);
      if (angle < 0) angle += 2 * Math::Pi;
      if (angle > end) image.line(y)[x] = 0;
    }
  }
}

// A slanting band that turns what it crosses towards white.
void LightUp(Image& image, int at) {
  // The light is strongest in the middle of the band and fades to nothing at half its width: 12
  // pixels to either side in a picture 100 wide.
  const float width = static_cast<float>(image.width), half = std::max(width * 0.12F, 6.0F);
  for (int y = 0; y < image.height; ++y) {
    const float slant = (static_cast<float>(image.height) / 2 - static_cast<float>(y)) * 0.4F;
    const float middle = width * static_cast<float>(at) / 100 + slant;
    for (int x = 0; x < image.width; ++x) {
      const float light = 1 - std::abs(static_cast<float>(x) - middle) / half;
      if (light <= 0) continue;
      std::uint32_t& pixel = image.line(y)[x];
      const std::uint32_t white = (pixel >> 24) * 0x01010101U;  // multiplied by alpha, as all colours here
      // At most 180 of 256, so the picture still shows through. Both parts add up to 256, which
      // keeps the sum within a byte, and clear pixels stay clear.
      const auto part = static_cast<std::uint32_t>(light * 180);
      pixel = Faded(pixel, 256 - part) + Faded(white, part);
    }
  }
}

int WidthOf(const Wish& wish) { return wish.width ? wish.width : wish.texture->width(); }
int HeightOf(const Wish& wish) { return wish.height ? wish.height : wish.texture->height(); }

Image Make(const Wish& wish) {
  const Texture& texture = *wish.texture;
  const bool hasBorder = wish.border != Vec4(0);
  const auto scaled = [&](int length) {
    return std::max(static_cast<int>(std::lround(static_cast<float>(length) * wish.scale)), 1);
  };
  const int width = WidthOf(wish), height = HeightOf(wish);
  // With a border the texture is drawn at its own size times the scale and stretched afterwards,
  // since the border must keep its width. Without one it is drawn at the final size straight away.
  const Ptr<Texture> drawn =
      hasBorder ? texture.Drawn(scaled(texture.width()), scaled(texture.height())) : texture.Drawn(width, height);
  Image image = Prepared(std::move(drawn->pixels()), drawn->width(), drawn->height(), wish.tint);
  const auto isFirst = [&image](std::uint32_t pixel) { return pixel == image.pixels.front(); };
  // One colour all over needs no stretching or turning. A sector or a gleam would make pixels
  // differ, so these go the long way.
  if (wish.sector == 256 && wish.gleam < 0 && !image.pixels.empty() && std::ranges::all_of(image.pixels, isFirst)) {
    const bool isSwapped = wish.turn.swapped;
    return Image::Even(isSwapped ? height : width, isSwapped ? width : height, image.pixels.front());
  }
  if (image.width != width || image.height != height) {
    // The border counts in the units of the texture; its pixels may be more by now.
    const float finer = static_cast<float>(drawn->width()) / static_cast<float>(std::max(texture.width(), 1));
    // A texture 20 wide drawn at 40 is twice as fine: a border of 5 covers 10 of its pixels, and
    // half the scale brings it back to the wished width.
    image = Stretched(image, width, height, wish.border * finer, wish.scale / finer);
  }
  // Sector and gleam are measured on the upright picture, so turning has to come after them.
  if (wish.sector != 256) KeepSector(image, wish.sector);
  if (wish.gleam >= 0) LightUp(image, wish.gleam);
  if (wish.turn != Turn()) image = Turned(image, wish.turn);
  image.Finish();
  return image;
}

Key KeyOf(const Wish& wish) {
  const int turn = (wish.turn.swapped ? 1 : 0) | (wish.turn.flippedX ? 2 : 0) | (wish.turn.flippedY ? 4 : 0);
  // Without a border the scale changes nothing, so it counts as 1 and such wishes share a picture.
  return {wish.texture.get(), wish.texture->version(),
          wish.tint,          wish.width,
          wish.height,        wish.sector,
          wish.gleam,         turn,
          wish.border,        wish.border == Vec4(0) ? 1 : wish.scale};
}

// What has been painted beside, unless somebody couldn't wait.
void Take(const Key& key, const std::weak_ptr<Texture>& holder, const ImagePtr& image) {
  Store& store = Store::Get();
  // Dropped when the texture is gone, as its address may belong to another by now, or when Ready
  // has made an entry meanwhile. Pixels are added only for what was really entered.
  if (!holder.lock() || !store.entries.try_emplace(key, Entry{holder, image, store.frame}).second) return;
  store.pixels += static_cast<std::int64_t>(image->pixels.size());
}

}  // namespace

ImagePtr Ready(const Wish& wish) {
  Store& store = Store::Get();
  Entry& entry = store.entries[KeyOf(wish)];
  if (!entry.image) {
    const auto image = std::make_shared<Image>();
    // A quarter turn exchanges the sides, and the caller must see the final size before anything
    // is painted.
    image->width = wish.turn.swapped ? HeightOf(wish) : WidthOf(wish);
    image->height = wish.turn.swapped ? WidthOf(wish) : HeightOf(wish);
    store.unpainted.push_back({image, wish});
    entry.image = image;
    entry.holder = wish.texture.shared();
  }
  entry.used = store.frame;
  return entry.image;
}

// True as well for what Ready has only put on the list, which keeps PaintBeside from painting it a
// second time.
bool IsPainted(const Wish& wish) { return Store::Get().entries.contains(KeyOf(wish)); }

bool PaintBeside(const std::vector<Wish>& wishes) {
  // The thread holds a share of the flag, so it can still clear it when this static is gone.
  static const auto isBusy = std::make_shared<std::atomic<bool>>(false);
  if (*isBusy) return false;
  struct Part {
    Key key;
    std::weak_ptr<Texture> holder;
    Wish wish;  // with a texture of its own, since others may change theirs
  };
  std::vector<Part> parts;
  for (const Wish& wish : wishes) {
    const Key key = KeyOf(wish);
    if (IsPainted(wish) || std::ranges::find(parts, key, &Part::key) != parts.end()) continue;
    Part& part = parts.emplace_back(Part{key, wish.texture.shared(), wish});
    // Key and holder were taken from the shared texture before, since the copy has another address
    // and Ready would never find a key made from it.
    part.wish.texture = Ptr<Texture>::New(*wish.texture);
  }
  if (parts.empty()) return true;
  *isBusy = true;
  RunBeside([parts = std::move(parts), busy = isBusy] {
    for (const Part& part : parts) {
      // One guard for each picture and not around the loop: the flag is cleared behind it, and if
      // that were not reached, PaintBeside would return false from then on.
      Log::Guard("picture", [&part] {
        const ImagePtr image = std::make_shared<const Image>(Make(part.wish));
        // These may still be waiting when the flag is cleared. A next list can then paint the same
        // again, and Take keeps the first.
        Frame::OnMain([key = part.key, holder = part.holder, image] { Take(key, holder, image); });
      });
    }
    *busy = false;
  });
  return true;
}

void PaintReady() {
  Store& store = Store::Get();
  // Taken out as a whole, so the list is empty for the next frame.
  const std::vector<Unpainted> unpainted = std::exchange(store.unpainted, {});
  const auto paint = [&unpainted](int i) {
    const auto& [image, wish] = unpainted[static_cast<std::size_t>(i)];
    *image = {};  // stays so when it fails
    *image = Make(wish);
  };
  std::int64_t pixels = 0;
  for (const Unpainted& one : unpainted) pixels += std::int64_t{one.image->width} * one.image->height;
  // Few pixels aren't worth waking threads: 200 by 100 is still painted here, 201 by 100 is not.
  // RunTogether has to be done when it returns, as the sizes are read right after it.
  if (pixels > kWorthThreads) {
    RunTogether(static_cast<int>(unpainted.size()), paint);
  } else {
    for (int i = 0; i < static_cast<int>(unpainted.size()); ++i) Log::Guard("picture", [&] { paint(i); });
  }
  for (const Unpainted& one : unpainted) store.pixels += static_cast<std::int64_t>(one.image->pixels.size());
  ++store.frame;
  // Looks for old pictures only in every 30th frame, and only when there are too many pixels.
  if (store.pixels < kMostPixels || store.frame % 30 != 0) return;
  // What was last seen longest ago goes first.
  std::vector<decltype(store.entries)::iterator> old;
  for (auto at = store.entries.begin(); at != store.entries.end(); ++at) {
    // Places in the map can be gathered first, since erasing one entry leaves those of the others
    // valid.
    if (store.frame - at->second.used >= kKept) old.push_back(at);
  }
  std::ranges::sort(old, {}, [](const auto& at) { return at->second.used; });
  for (const auto& at : old) {
    if (store.pixels < kMostPixels) break;
    store.pixels -= static_cast<std::int64_t>(at->second.image->pixels.size());
    // Only the store's share goes. A widget that still holds the image keeps it, but the next
    // Ready for it paints a new one.
    store.entries.erase(at);
  }
}

}  // namespace engine::draw
