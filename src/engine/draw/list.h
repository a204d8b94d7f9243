// What is to be painted of one frame, from the back to the front. The lists of two frames are compared, so that only
// what differs is painted anew.
#pragma once

#include <optional>
#include <vector>

#include "engine/draw/image.h"
#include "engine/draw/ready.h"
#include "engine/values.h"

namespace engine {
class Component;
class Label;
class Node;
class Particles;
class Showcase;
class Texture;
class Widget;
struct ClipArea;
}  // namespace engine

namespace engine::draw {

struct Item {
  ImagePtr image;
  Box bounds;  // all that it can change
  int x = 0, y = 0;
  int alpha = 256;  // 0 to 256
  bool isTurned = false, wraps = false;
  bool glows = false;          // a turned one that is added to what is behind
  Affine affine;               // of a turned one
  Component* model = nullptr;  // instead of an image
  bool operator==(const Item&) const = default;
};

// How a widget shows a texture in its box.
struct Look {
  Ptr<Texture> texture;
  Color color;
  Vec4 border{0};  // parts that are not stretched
  bool flippedX = false, flippedY = false;
  Vec2 from{0}, to{1};    // of the box: what is seen of it
  int sector = 256;       // how much of a full turn is seen, clockwise from the top; backwards when negative
  Vec4 part{0, 0, 1, 1};  // x, y, width and height in the texture, which repeats beyond its edges
  float gleam = -1;       // where a band of light crosses it, 0 to 1 from the left; none below 0
};

class List {
 public:
  // The interface as it stands. Pictures that grow or shrink are made in their exact size once they rest, or at once if
  // `exact`.
  static List Now(bool exact);
  // The pictures of all widgets below, shown or not, as they are when these have their plain size.
  static std::vector<Wish> WishesOf(const Node& node);
  const std::vector<Item>& items() const { return m_items; }

  // For widgets, inside their Draw.
  void Add(const Widget& widget, const Look& look);
  void Add(const Label& label);
  void Add(const Showcase& showcase);

 private:
  // How a node's space lies in the canvas: in pixels for a unit to the right and a unit up.
  struct Place {
    Vec2 origin, right, up;
    float scale = 1;        // pixels a unit in which its pictures are made
    bool isDirect = false;  // they only need to be copied
    Turn turn;              // and how they have to be turned for that
    Vec2 At(Vec2 local) const { return origin + right * local.x + up * local.y; }
    Box BoxOf(Vec2 low, Vec2 high) const;
  };

  Place PlaceOf(const Node& node, float width = 1);  // `width` in its units, of what it shows
  void Put(const Place& place, Vec2 low, Vec2 high, ImagePtr image, const Look* look = nullptr);
  void Add(const Particles& particles);
  void AddModel(Component& model);
  void AddModels(int belowQueue, const Widget* widget);
  void Cover(std::uint32_t color, float alpha);
  void SetClips(const std::vector<ClipArea>& clips);

  std::vector<Item> m_items;
  std::vector<Wish>* m_wishes = nullptr;  // takes them in place of items
  Box m_screen, m_clip;
  int m_alpha = 256;
  bool m_exact = false, m_glows = false;
  int m_queue = 0;  // models below it have been added
};

// Goes on with what engine::Prepare was told, where this frame has time for it. Before PaintReady.
void PrepareSome();

}  // namespace engine::draw
