// Cameras, and lines drawn over what they show.
#pragma once

#include <utility>
#include <vector>

#include "engine/object.h"
#include "engine/resources.h"

namespace engine {

class Material;
class Texture;

ENUM(ClearWith, Color, Sky, Depth, Nothing)

class Camera : public Component {
 public:
  bool flat = false;  // without perspective
  float view = 60;    // field of view in degrees from bottom to top, or half the height when flat
  float nearest = 0.3F, farthest = 1000;
  float depth = -1;       // cameras draw in this order
  bool inFront = false;   // of the interface
  Vec4 rect{0, 0, 1, 1};  // x, y, width and height on the screen
  int layers = -1;        // one bit a layer
  ClearWith clear = ClearWith::Sky;
  Color background{0.2F, 0.4F, 0.6F, 1};
  Ptr<Texture> target;    // the screen when none
  bool ownLight = false;  // what it shows is lit as models of the interface are, at any time of the day

  // Done to all that has been drawn up to and with this camera, before the next one draws.
  float blur = 0;  // how far a point spreads, in units of the interface; 0 leaves the picture as it is
  float brightness = 1, saturation = 1, contrast = 1;
  Color tint{1, 1, 1, 0};  // mixed in by its alpha

  // Drops on the glass that bend what lies behind them.
  struct Drops {
    Ptr<Texture> pattern;  // red and green tell to which side, alpha where there is one; none without
    Vec2 count{1};         // so many times the pattern lies across and down the picture
    float fallen = 0;      // how far it has run, in patterns
    float bend = 0;        // the furthest, in parts of the picture's height
  };
  Drops drops;

  static Ref<Camera> Main();  // tagged "MainCamera"
  // Pixels from the lower left corner of the screen or target; z is the distance in front of the camera.
  Vec3 WorldToScreen(Vec3 world) const;
  Vec3 ScreenToWorld(Vec3 screen) const;
  // The same with 0 to 1 across the camera's own picture.
  Vec3 WorldToView(Vec3 world) const;
  Vec3 ViewToWorld(Vec3 view) const;
  struct Ray {
    Vec3 from, direction;
  };
  Ray ScreenRay(Vec2 pixels) const;
  float aspect() const;  // width by height
  void CopySettings(const Camera& other);

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  Vec4 PixelRect() const;
  FIELDS(Camera, flat, view, nearest, farthest, depth, inFront, rect, layers, clear, background, ownLight, blur,
         brightness, saturation, contrast, tint)
};

// Segments in world space, drawn in one go by an OnImageRendered hook over what its camera has drawn.
struct Lines {
  using Segments = std::vector<std::pair<Vec3, Vec3>>;
  static void Draw(const Segments& segments, Ptr<Material> material, float width = 1);
  // All that hooks have drawn in this frame, with a window or without.
  static Segments Drawn();
};

}  // namespace engine
