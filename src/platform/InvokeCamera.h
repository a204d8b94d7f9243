// The device's camera and album, for head pictures. The player crops the picture; then an operation of the node gets
// the path of its file.
//
// Here a stand-in takes and picks pictures. `host` can script it:
//
//   InvokeCamera::host = [](bool fromAlbum) { return path; };
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/fwd.h"

namespace game {

struct InvokeCamera {
  static void TakeRectClipPhoto(const Ref<Node>& go, const std::string& method);
  static void TakeRectClipPotolFromAlbum(const Ref<Node>& go, const std::string& method);
  static void TakeCircleClipPhoto(const Ref<Node>& go, const std::string& method);
  static void TakeCircleClipPotolFromAlbum(const Ref<Node>& go, const std::string& method);

  // Nothing when the player takes none.
  static FuncGeneric<bool, std::string> host;
};

}  // namespace game
