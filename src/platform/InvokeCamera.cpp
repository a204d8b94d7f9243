/*
 * Asks `host` for a picture, crops it to a square or a circle, and sends the path of the result to
 * a method of the node. The steps hand on nothing but a path, and an empty one ends the chain
 * without any message. The cropped copies have fixed names in the data folder, so a later picture
 * overwrites an earlier one.
 */
#include "platform/InvokeCamera.h"

#include <cmath>

#include "engine/atlas.h"
#include "engine/math.h"
#include "engine/object.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "player/avatar/headPicture.h"

namespace game {

namespace {

// The album holds one picture, "album.png" beside the saves. Without it, and before the camera, a fish swims by.
std::string StandIn(bool fromAlbum) {
  const std::string folder = Resources::dataFolder() + "/", album = folder + "album.png", photo = folder + "photo.png";
  if (fromAlbum && Files::Exists(album)) return album;
  std::vector<std::string> fish = Atlas::Names("icon");
  std::erase_if(fish, [](const std::string& name) { return !name.starts_with("fish_") || name == "fish_unknown"; });
  // The choice below needs at least one name.
  if (fish.empty()) return "";
  const std::string& name = fish[static_cast<std::size_t>(Random::Range(0, static_cast<int>(fish.size())))];
  return Files::Write(photo, Atlas::Find("icon", name)->ToPng()) ? photo : "";
}

std::string Square(const std::string& path) {
  const Ptr<Texture> picture = Texture::FromBytes(Files::Read(path).value_or(Bytes()));
  // An unreadable picture keeps its path here, while Round answers with nothing.
  if (!picture) return path;
  const Ptr<Texture> square = HeadPicture(picture);
  // The same texture back means that nothing was cropped, so the original file serves and no copy
  // is written.
  if (square == picture) return path;
  const std::string cropped = Resources::dataFolder() + "/square.png";
  return Files::Write(cropped, square->ToPng()) ? cropped : "";
}

// Nothing is left outside the largest circle.
std::string Round(const std::string& path) {
  const Ptr<Texture> picture = Texture::FromBytes(Files::Read(path).value_or(Bytes()));
  if (!picture) return "";
  const int width = picture->width(), height = picture->height();
  const Ptr<Texture> round = Texture::New(width, height);
  const Vec2 middle(width / 2.0F, height / 2.0F);
  // The shorter side decides, and the size stays: of 200 x 100 pixels a circle of radius 50 is
  // left, with clear strips at the left and right.
  const float radius = std::min(middle.x, middle.y);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      // Measured from the pixel's centre, hence the 0.5. In a 4 x 4 picture the radius is 2: pixel
      // (0, 0) is 2.12 away from the middle and becomes clear, pixel (1, 0) is 1.58 away and
      // stays.
      const bool isInside = std::hypot(x + 0.5F - middle.x, y + 0.5F - middle.y) <= radius;
      round->pixel(x, y, isInside ? picture->pixel(x, y) : Color(0, 0, 0, 0));
    }
  }
  const std::string cropped = Resources::dataFolder() + "/round.png";
  return Files::Write(cropped, round->ToPng()) ? cropped : "";
}

void Ask(bool fromAlbum, const Ref<Node>& go, const std::string& method, bool isRound = false) {
  // The path is the return value, so this waits until the host has its picture.
  std::string path = InvokeCamera::host(fromAlbum);
  if (!path.empty()) path = isRound ? Round(path) : Square(path);
  if (!path.empty()) Node::Send(go->name(), method, path);
}

}  // namespace

FuncGeneric<bool, std::string> InvokeCamera::host = &StandIn;

void InvokeCamera::TakeRectClipPhoto(const Ref<Node>& go, const std::string& method) { Ask(false, go, method); }
void InvokeCamera::TakeRectClipPotolFromAlbum(const Ref<Node>& go, const std::string& method) { Ask(true, go, method); }
void InvokeCamera::TakeCircleClipPhoto(const Ref<Node>& go, const std::string& method) { Ask(false, go, method, true); }
void InvokeCamera::TakeCircleClipPotolFromAlbum(const Ref<Node>& go, const std::string& method) {
  Ask(true, go, method, true);
}

}  // namespace game
