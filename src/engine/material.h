// How a surface looks.
#pragma once

#include <cstdint>
#include <string>

#include "engine/math.h"
#include "engine/resources.h"

namespace engine {

class Texture;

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

}  // namespace engine
