#include "platform/InvokeCamera.h"

#include "engine/atlas.h"
#include "engine/math.h"
#include "engine/object.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/texture.h"

namespace game {

namespace {

// The album holds one picture, "album.png" beside the saves. Without it, and before the camera, a fish swims by.
std::string StandIn(bool fromAlbum) {
  const std::string folder = Resources::dataFolder() + "/", album = folder + "album.png", photo = folder + "photo.png";
  if (fromAlbum && Files::Exists(album)) return album;
  std::vector<std::string> fish = Atlas::Names("icon");
  std::erase_if(fish, [](const std::string& name) { return !name.starts_with("fish_"); });
  if (fish.empty()) return "";
  const std::string& name = fish[static_cast<std::size_t>(Random::Range(0, static_cast<int>(fish.size())))];
  return Files::Write(photo, Atlas::Find("icon", name)->ToPng()) ? photo : "";
}

void Ask(bool fromAlbum, const Ref<Node>& go, const std::string& method) {
  const std::string path = InvokeCamera::host(fromAlbum);
  if (!path.empty()) Node::Send(go->name(), method, path);
}

}  // namespace

FuncGeneric<bool, std::string> InvokeCamera::host = &StandIn;

void InvokeCamera::TakeRectClipPhoto(const Ref<Node>& go, const std::string& method) { Ask(false, go, method); }
void InvokeCamera::TakeRectClipPotolFromAlbum(const Ref<Node>& go, const std::string& method) { Ask(true, go, method); }

}  // namespace game
