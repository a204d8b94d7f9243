// The 3D world: pictures, materials, models, cameras, bodies.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/resources.h"

namespace engine {

// A picture: pixels, or a drawing that is sharp at any size and becomes pixels when somebody wants to see it.
class Texture : public Resource {
 public:
  static Ptr<Texture> New(int width, int height);  // white
  // From the bytes of a PNG or JPEG picture or an SVG drawing; none when they cannot be read.
  static Ptr<Texture> FromBytes(const Bytes& bytes);
  int width() const { return m_width; }
  int height() const { return m_height; }
  // From the lower left corner; those outside are clear.
  Color pixel(int x, int y) const;
  void pixel(int x, int y, Color color);
  Bytes ToPng() const;
  const std::vector<std::uint32_t>& pixels() const;  // 0xAABBGGRR, top line first
  std::vector<std::uint32_t>& pixels();
  std::uint32_t version() const { return m_version; }

  // Left, right, bottom and top parts that a sprite does not stretch: in a drawing the root's data-border="16 16 16
  // 16".
  Vec4 border() const { return m_border; }
  // A drawing's pixels at another size; a picture keeps its own.
  Ptr<Texture> Drawn(int width, int height) const;

 private:
  bool ReadDrawing(const Bytes& bytes);

  int m_width = 0, m_height = 0;
  std::uint32_t m_version = 0;
  Vec4 m_border{0};
  std::string m_drawing;  // SVG without a size
  mutable std::vector<std::uint32_t> m_pixels;
};

// A shader is known by its name; the renderer draws each in the way that comes nearest: lit, unlit, glowing,
// transparent or as water. "_Blend" mixes the texture "_Texture2" in, and "_Blend2" fades the surface; 1 is all.
//
//   <material shader="Custom/WC_Sky" queue="2900" color="FFFFFF" texture="Sky/day" offset="0.5 0">
//     <texture name="_Texture2" path="Sky/night"/> <number name="_Blend" value="0.2"/> <color name="_Rim"
//     value="FF8800"/>
//   </material>
//
// is a file, or part of a layout inside a model, particles or a picture; file="path" takes one from a file, and
// part="1" is for a mesh's second material.
class Material : public Resource {
 public:
  std::string name;
  std::string shader = "Lit";
  int queue = 2000;  // what is see-through is drawn in this order, the furthest first among equals
  static Ptr<Material> New(std::string_view shader);  // none for an unknown shader, which is logged
  static bool KnowsShader(std::string_view shader);

  Color color(std::string_view property = "_Color") const { return m_colors.value(property, White); }
  void color(Color color, std::string_view property = "_Color");
  float number(std::string_view property) const { return m_numbers.value(property, 0); }
  void number(std::string_view property, float value);
  Ptr<Texture> texture(std::string_view property = "_MainTex") const { return m_textures.value(property); }
  void texture(Ptr<Texture> texture, std::string_view property = "_MainTex");
  // Moves the texture over the surface; 1 is its whole width.
  Vec2 offset(std::string_view property = "_MainTex") const { return m_offsets.value(property, Vec2(0)); }
  void offset(Vec2 offset, std::string_view property = "_MainTex");
  bool Has(std::string_view property) const;
  std::uint32_t version() const { return m_version; }

 private:
  Map<std::string, Color> m_colors;
  Map<std::string, float> m_numbers;
  Map<std::string, Ptr<Texture>> m_textures;
  Map<std::string, Vec2> m_offsets;
  std::uint32_t m_version = 0;
};

// Triangles, clockwise as they are seen; every vertex may have a colour. Blend shapes move vertices by weights from 0
// to 100.
class Mesh : public Resource {
 public:
  std::vector<Vec3> vertices;
  std::vector<Vec3> normals;
  std::vector<Vec2> uvs;
  std::vector<Color> colors;
  std::vector<int> triangles;
  std::vector<int> parts;  // where in `triangles` the part of each further material begins
  struct Shape {
    std::string name;
    std::vector<Vec3> moves;
  };
  std::vector<Shape> shapes;
  int version = 0;  // to be raised after a change to a mesh that is being shown
  void MakeNormals();

  // A ready shape, shared by all who ask: "box", "sphere", "capsule", "cylinder", "plane", "fish", "rod", "pine",
  // "mountain" … A number behind the name chooses one of its kinds: "rock 3". All names stand in
  // engine/world/shapes. None when unknown, which is logged.
  static Ptr<Mesh> Ready(std::string_view shape);
};

class Renderer : public Component {
 public:
  Ptr<Mesh> mesh;
  Ptr<Material> shared;                      // also used by others
  std::vector<Ptr<Material>> sharedOfParts;  // of the mesh's further parts
  Color tint = White;                        // multiplies the material's colour
  // Its own copy of the material, made when it is first read and named with " (Instance)". None without a material.
  Ptr<Material> material() { return Own(0); }
  void material(Ptr<Material> material) { shared = std::move(material); }
  std::vector<Ptr<Material>> materials();
  // What a part is drawn with.
  const Material* Drawn(std::size_t part) const;

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  struct Copy {
    Ptr<Material> from, own;
  };
  Ptr<Material> Own(std::size_t part);
  std::string shape() const { return m_shape; }
  void shape(std::string shape);
  std::string shader() const { return shared && m_hasShader ? shared->shader : ""; }
  void shader(std::string shader);

  std::string m_shape;
  bool m_hasShader = false;
  std::vector<Copy> m_copies;
  FIELDS(Renderer, shape, shader, mesh, shared, sharedOfParts, tint)
};

class SkinnedRenderer : public Renderer {
 public:
  // How far a swimming body swings its tail to the sides, in parts of its length, and how often in a second.
  float swing = 0, swingSpeed = 1.5F;

  float weight(int shape) const;  // 0 to 100
  void weight(int shape, float weight);
  Ptr<Mesh> Bake() const;  // bent as it stands, in the renderer's space
  void Bake(Mesh& into) const;
  bool bent() const;

 private:
  std::vector<float> m_weights;
  FIELDS(SkinnedRenderer, swing, swingSpeed)
};

// Shines along its node's forward, or to all sides as far as its range.
class Light : public Component {
 public:
  Color color = White;
  float strength = 1;
  bool directional = true;
  float range = 10;

 protected:
  void OnShown() override;
  void OnHidden() override;
  FIELDS(Light, color, strength, directional, range)
};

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
  Ptr<Texture> target;  // the screen when none

  // Done to all that has been drawn up to and with this camera, before the next one draws.
  float blur = 0;  // how far a point spreads, in units of the interface; 0 leaves the picture as it is
  float brightness = 1, saturation = 1, contrast = 1;
  Color tint{1, 1, 1, 0};  // mixed in by its alpha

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
  FIELDS(Camera, flat, view, nearest, farthest, depth, inFront, rect, layers, clear, background, blur, brightness,
         saturation, contrast, tint)
};

// What the renderer uses as it can.
struct Environment {
  Color ambient{0.45F, 0.5F, 0.55F, 1};  // from above; from below comes a darker one
  Color skyTop{0.25F, 0.5F, 0.85F, 1}, skyBottom{0.75F, 0.88F, 0.95F, 1};
  bool fog = false;
  Color fogColor{0.7F, 0.8F, 0.9F, 1};
  float fogStart = 20, fogEnd = 200;
  float shore = 60;         // how far away stands what water mirrors
  float waterClear = 2.5F;  // how far one sees into it
  float waves = 1;
  Color glow{0, 0, 0, 1};   // added to the sky around a light, and to the water below it
  Vec3 glowFrom{0, 0, 1};  // the way to it
  static Environment& Get();
  FIELDS(Environment, ambient, skyTop, skyBottom, fog, fogColor, fogStart, fogEnd, shore, waterClear, waves)
};

// Gives its scene an environment when it is first shown.
class Surroundings : public Component {
 public:
  Environment environment;

 protected:
  void OnShown() override;
  FIELDS(Surroundings, environment)
};

// Segments in world space, drawn in one go by an OnImageRendered hook over what its camera has drawn.
struct Lines {
  using Segments = std::vector<std::pair<Vec3, Vec3>>;
  static void Draw(const Segments& segments, Ptr<Material> material, float width = 1);
  // All that hooks have drawn in this frame, with a window or without.
  static Segments Drawn();
};

// --- Bodies

// Turns only by what pushes it beside its centre.
class Body : public Component {
 public:
  float mass = 1, drag = 0;
  bool gravity = true;
  bool fixed = false;    // moved by code only
  bool collides = true;  // meets volumes and colliders; they tell of it but do not push
  Vec3 velocity{0};
  Vec3 center{0};  // of its mass, in the node's space
  Vec3 spin{0};    // the axis about which it turns, as long as the degrees of a second
  float turnDrag = 0.05F;
  void Push(Vec3 force) { m_force += force; }  // during the next step
  void PushAt(Vec3 force, Vec3 place);
  void Kick(Vec3 impulse) { velocity += impulse / mass; }
  Vec3 VelocityAt(Vec3 place) const;

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  friend struct PhysicsStep;
  Vec3 Middle() const;
  Vec3 m_force{0}, m_torque{0};
  FIELDS(Body, mass, drag, gravity, fixed, collides, velocity, center, spin, turnDrag)
};

// Pulls its body and another one together once they are further apart than `longest`. Without another body it hangs
// loose.
class Spring : public Component {
 public:
  Ref<Body> other;
  Vec3 anchor{0}, otherAnchor{0};  // in the space of each body
  bool findsAnchor = true;         // sets otherAnchor so that both meet where they are when they are joined
  float strength = 10, damper = 0.2F;
  float shortest = 0, longest = 0;

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  friend struct PhysicsStep;
  Ref<Body> m_joined;
  FIELDS(Spring, other, anchor, otherAnchor, findsAnchor, strength, damper, shortest, longest)
};

ENUM(Shape, Sphere, Box, Capsule)

class Collider : public Component {
 public:
  Shape shape = Shape::Box;
  Vec3 center{0}, size{1};  // radius in x and height in y for spheres and capsules, which stand upright
  bool volume = false;      // lets others through and tells who enters

  struct Bounds {
    Vec3 low, high;
  };
  Bounds bounds() const;  // in the world

 protected:
  void OnShown() override;
  void OnHidden() override;
  FIELDS(Collider, shape, center, size, volume)
};

struct Physics {
  struct Hit {
    Ref<Node> node;
    Vec3 point, normal;
    float distance = 0;
  };
  static constexpr float Gravity = 9.81F;
  // The nearest collider on the way, volumes too.
  static std::optional<Hit> Cast(Vec3 from, Vec3 direction, float longest = 1e6F, int layers = -1);
  // This one alone, whatever stands before it.
  static std::optional<Hit> Cast(const Collider& collider, Vec3 from, Vec3 direction, float longest = 1e6F);
};

}  // namespace engine
