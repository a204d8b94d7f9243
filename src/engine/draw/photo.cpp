/*
 * Makes a texture of what the window shows and writes textures to files as PNG. Take copies the
 * window's picture, or has a painter of its own paint one when there is none. Save encodes and
 * writes on another thread and reports back on the main one.
 */
#include "engine/photo.h"

#include <algorithm>
#include <memory>

#include "engine/draw/painter.h"
#include "engine/frame.h"
#include "engine/system/files.h"
#include "engine/system/threads.h"
#include "engine/window.h"

namespace engine {

Ptr<Texture> Photo::Take() {
  const Canvas* canvas = Window::picture();
  if (!canvas) {
    static draw::Painter& painter = *new draw::Painter;
    painter.Paint(true);
    canvas = &painter.canvas();
  }
  Ptr<Texture> texture = Texture::New(canvas->width, canvas->height);
  std::ranges::transform(canvas->pixels, texture->pixels().begin(),
                         [](std::uint32_t pixel) { return pixel | 0xFF000000U; });
  return texture;
}

void Photo::Save(const Texture& picture, std::string path, Callback<void(bool)> done) {
  const Ptr<Texture> copy = Ptr<Texture>::New(picture);  // the game may change its own
  // The thread only carries the callback, which is copied, run and dropped on the main one.
  Callback<void(bool)>* carried = std::make_unique<Callback<void(bool)>>(std::move(done)).release();
  RunBeside([copy, path = std::move(path), carried] {
    const Bytes png = copy->ToPng();
    // An empty PNG counts as a failure: nothing is written then, and the callback gets false.
    const bool isSaved = !png.empty() && Files::Write(path, png);
    Frame::OnMain([carried, isSaved] {
      const std::unique_ptr<Callback<void(bool)>> done(carried);
      (*done)(isSaved);
    });
  });
}

}  // namespace engine
