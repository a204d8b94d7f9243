// The 3D world: pictures, materials, models, cameras, bodies.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/resources.h"

namespace engine {

class Texture : public Resource {
 public:
  static Ptr<Texture> New(int width, int height);
  // From the bytes of a PNG or JPEG picture; none when they cannot be read.
  static Ptr<Texture> FromBytes(const Bytes& bytes);
  int width() const { return m_width; }
  int height() const { return m_height; }
  Color pixel(int x, int y) const;  // from the lower left corner
  void pixel(int x, int y, Color color);
  Bytes ToPng() const;
  const std::vector<std::uint32_t>& pixels() const { return m_pixels; }  // 0xAABBGGRR, top line first
  std::vector<std::uint32_t>& pixels() { ++m_version; return m_pixels; }
  std::uint32_t version() const { return m_version; }

 private:
  int m_width = 0, m_height = 0;
  std::uint32_t m_version = 0;
  std::vector<std::uint32_t> m_pixels;
};

// A shader is known by its name; the renderer does what it can with it.
class Material : public Resource {
 public:
  std::string name;
  std::string shader = "Lit";  // Lit, Unlit, Glow, Water, Glass …
  int queue = 2000;
  static Ptr<Material> New(std::string_view shader);  // none for an unknown shader
  static bool KnowsShader(std::string_view shader);

  Color color(std::string_view property = "_Color") const { return m_colors.value(property, White); }
  void color(Color color, std::string_view property = "_Color") { m_colors.Set(property, color); }
  float number(std::string_view property) const { return m_numbers.value(property, 0); }
  void number(std::string_view property, float value) { m_numbers.Set(property, value); }
  Ptr<Texture> texture(std::string_view property = "_MainTex") const { return m_textures.value(property); }
  void texture(Ptr<Texture> texture, std::string_view property = "_MainTex") { m_textures.Set(property, texture); }
  bool Has(std::string_view property) const;

 private:
  Map<std::string, Color> m_colors;
  Map<std::string, float> m_numbers;
  Map<std::string, Ptr<Texture>> m_textures;
};

// Triangles; every vertex may have a colour. Blend shapes move vertices by weights from 0 to 100.
class Mesh : public Resource {
 public:
  std::vector<Vec3> vertices;
  std::vector<Vec3> normals;
  std::vector<Vec2> uvs;
  std::vector<Color> colors;
  std::vector<int> triangles;
  struct Shape {
    std::string name;
    std::vector<Vec3> moves;
  };
  std::vector<Shape> shapes;
  void MakeNormals();
};

class Renderer : public Component {
 public:
  Ptr<Mesh> mesh;
  Ptr<Material> shared;             // also used by others
  // Its own copy of the material, made when it is first read and named with " (Instance)".
  Ptr<Material> material();
  void material(Ptr<Material> material);
  std::vector<Ptr<Material>> materials();

 private:
  std::string shape() const { return m_shape; }
  void shape(std::string shape);  // "box", "sphere", "plane", "fish" … or a path
  std::string m_shape;
  Color tint() const;
  void tint(Color color);
  bool m_own = false;
  FIELDS(Renderer, shape, tint)
};

class SkinnedRenderer : public Renderer {
 public:
  float weight(int shape) const;  // 0 to 100
  void weight(int shape, float weight);
  Ptr<Mesh> Bake() const;         // bent as it stands, in the renderer's space

 private:
  std::vector<float> m_weights;
  FIELDS(SkinnedRenderer)
};

class Light : public Component {
 public:
  Color color = White;
  float strength = 1;
  bool directional = true;
  float range = 10;
  FIELDS(Light, color, strength, directional, range)
};

ENUM(ClearWith, Color, Sky, Depth, Nothing)

class Camera : public Component {
 public:
  bool flat = false;              // without perspective
  float view = 60;                // field of view in degrees, or half the height when flat
  float nearest = 0.3F, farthest = 1000;
  float depth = 0;                // cameras draw in this order; those below 0 before the interface
  Vec4 rect{0, 0, 1, 1};          // of the screen
  int layers = -1;                // one bit a layer
  ClearWith clear = ClearWith::Sky;
  Color background{0.2F, 0.4F, 0.6F, 1};
  Ptr<Texture> target;            // the screen when none

  static Ref<Camera> Main();      // tagged "MainCamera"
  Vec3 WorldToScreen(Vec3 world) const;  // pixels; z is the distance in front of the camera
  Vec3 ScreenToWorld(Vec3 screen) const;
  Vec3 WorldToView(Vec3 world) const;    // 0 to 1
  struct Ray {
    Vec3 from, direction;
  };
  Ray ScreenRay(Vec2 pixels) const;
  void CopySettings(const Camera& other);
  FIELDS(Camera, flat, view, nearest, farthest, depth, rect, layers, clear, background)
};

// What the renderer uses as it can.
struct Environment {
  static Environment& Get();
  Color ambient{0.45F, 0.5F, 0.55F, 1};
  Color skyTop{0.25F, 0.5F, 0.85F, 1}, skyBottom{0.75F, 0.88F, 0.95F, 1};
  bool fog = false;
  Color fogColor{0.7F, 0.8F, 0.9F, 1};
  float fogStart = 20, fogEnd = 200, fogDensity = 0.01F;
  Map<std::string, float> effects;  // image effects by name and number
};

// Segments in world space, drawn in one go by an OnImageRendered hook.
struct Lines {
  static void Draw(const std::vector<std::pair<Vec3, Vec3>>& segments, Ptr<Material> material, float width = 1);
};

// --- Bodies

class Body : public Component {
 public:
  float mass = 1, drag = 0;
  bool gravity = true;
  bool fixed = false;       // moved by code only
  bool collides = true;
  Vec3 velocity{0};
  void Push(Vec3 force);    // during one step
  void Kick(Vec3 impulse);
  FIELDS(Body, mass, drag, gravity, fixed, collides, velocity)

 private:
  friend struct PhysicsStep;
  Vec3 m_force{0};
};

// Pulls its body towards another one, or a place, once they are further apart than `longest`.
class Spring : public Component {
 public:
  Ref<Body> other;
  Vec3 anchor{0}, otherAnchor{0};
  bool findsAnchor = true;  // keeps the distance there is when it is first shown
  float strength = 10, damper = 0.2F;
  float shortest = 0, longest = 0;
  FIELDS(Spring, other, anchor, otherAnchor, findsAnchor, strength, damper, shortest, longest)

 protected:
  void OnShown() override;
};

ENUM(Shape, Sphere, Box, Capsule)

class Collider : public Component {
 public:
  Shape shape = Shape::Box;
  Vec3 center{0}, size{1};  // radius in x and height in y for spheres and capsules
  bool volume = false;      // lets others through and tells who enters
  FIELDS(Collider, shape, center, size, volume)
};

struct Physics {
  struct Hit {
    Ref<Node> node;
    Vec3 point;
    float distance = 0;
  };
  static constexpr float Gravity = 9.81F;
  static std::optional<Hit> Cast(Vec3 from, Vec3 direction, float longest = 1e6F, int layers = -1);
};

}  // namespace engine
