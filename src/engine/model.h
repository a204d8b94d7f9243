// Models and lights in the 3D world.
#pragma once

#include <string>
#include <vector>

#include "engine/material.h"
#include "engine/mesh.h"
#include "engine/object.h"

namespace engine {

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

}  // namespace engine
