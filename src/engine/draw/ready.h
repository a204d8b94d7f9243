// Ready-made pictures of textures, shared by all widgets that show the same.
#pragma once

#include "engine/draw/image.h"
#include "engine/values.h"

namespace engine {
class Texture;
}

namespace engine::draw {

struct Wish {
  Ptr<Texture> texture;
  int width = 0, height = 0;  // upright; 0 0 is the texture's own size
  Vec4 border{0};             // not stretched: left, right, bottom and top
  float scale = 1;            // of the border
  std::uint32_t tint = 0xFFFFFFFFU;
  Turn turn;
  int sector = 256;  // how much of a full turn is seen; backwards when negative
  int gleam = -1;    // where a band of light crosses it, in hundredths of its width; none below 0
};

// Never null. It has its size, and its pixels after the next PaintReady.
ImagePtr Ready(const Wish& wish);
// Whether such a picture is there already.
bool IsPainted(const Wish& wish);
// Paints beside the frames what somebody will soon ask for. One list at a time: false, and nothing happens, while
// another one is under way.
bool PaintBeside(const std::vector<Wish>& wishes);
// Paints what is new and forgets what has long not been asked for. Once a frame.
void PaintReady();

}  // namespace engine::draw
