/*
 * Turns shader names into ways of painting and holds the values that a material is painted with.
 * One table serves both a plain look-up of the paint and the making of materials, where the paint
 * also decides the starting queue and numbers. The setters share one helper that raises the
 * material's version when a value really differs, so a kept version tells whether anything was set
 * anew.
 */
#include "engine/material.h"
#include "engine/log.h"
#include "engine/texture.h"
#include "engine/world/shaders.h"

namespace engine {

namespace {

struct Known {
  std::string_view name;
  Paint paint;
};
constexpr Known kShaders[] = {
    {"Lit", Paint::Lit},
    {"Unlit", Paint::Unlit},
    {"Cutout", Paint::Cutout},
    {"Glow", Paint::Glow},
    {"Glass", Paint::Glass},
    {"Water", Paint::Water},
    // The names that the game's rules use.
    {"Standard", Paint::Lit},
    {"Diffuse", Paint::Lit},
    {"Mobile/Diffuse", Paint::Lit},
    {"Mobile/Bumped Diffuse", Paint::Lit},
    {"Legacy Shaders/Diffuse", Paint::Lit},
    {"Unlit/FishTou", Paint::Lit},
    {"Unlit/FishBt", Paint::Lit},
    {"Unlit/Texture", Paint::Unlit},
    {"Shader/FishLine", Paint::Unlit},
    {"Custom/WC_Sky", Paint::Sky},
    {"Custom/Flow", Paint::Lit},
    {"Custom/FlowToNormal", Paint::Lit},
    {"Unlit/Transparent Colored", Paint::Glass},
    {"Unlit/Transparent Cutout", Paint::Cutout},
    {"Transparent/Diffuse", Paint::Glass},
    {"Transparent/Refractive", Paint::Glass},
    // Of image effects.
    {"Ravosk/ImageEffect/Unlit/BlurBox", Paint::Unlit},
    {"Unilt/ScreenWaterDropEffect", Paint::Unlit},
    {"Shader/DOF_GUNIL", Paint::Unlit},
};

// Compares whole names, with case and path, and takes the first that fits. The pointer leads into
// the constant table, so it stays good.
const Known* Find(std::string_view shader) {
  for (const Known& known : kShaders) {
    if (known.name == shader) return &known;
  }
  return nullptr;
}

// Setting the same value again leaves the version alone; a property set for the first time raises
// it even if the value equals a default.
template <class V>
void Store(Map<std::string, V>& values, std::string_view property, V value, std::uint32_t& version) {
  const V* old = values.get(property);
  if (old && *old == value) return;
  values.Set(std::string(property), std::move(value));
  ++version;
}

}  // namespace

// An unknown name counts as Lit here, while Material::New refuses it with null.
Paint PaintOf(std::string_view shader) {
  const Known* known = Find(shader);
  return known ? known->paint : Paint::Lit;
}

Ptr<Material> Material::New(std::string_view shader) {
  const Known* known = Find(shader);
  if (!known) {
    Log::Error("There is no shader \"" + std::string(shader) + "\"");
    return nullptr;
  }
  Ptr<Material> material = Ptr<Material>::New();
  material->shader = shader;
  material->name = shader;
  // DrawModels sorts late parts by queue, so 3000 puts these after water and outlines; sky is
  // shifted far forward there.
  if (known->paint == Paint::Glass || known->paint == Paint::Glow || known->paint == Paint::Sky) material->queue = 3000;
  if (known->paint == Paint::Water) {
    // Once set, these count as present for Has, so the painter of water takes them from the
    // material.
    for (const char* share : {"_RefRate", "_Distortion", "_Saturation", "_Value", "_BumpSize"})
      material->number(share, 1);
  }
  return material;
}

void Material::color(Color color, std::string_view property) { Store(m_colors, property, color, m_version); }
void Material::number(std::string_view property, float value) { Store(m_numbers, property, value, m_version); }
void Material::offset(Vec2 offset, std::string_view property) { Store(m_offsets, property, offset, m_version); }
void Material::texture(Ptr<Texture> texture, std::string_view property) {
  Store(m_textures, property, std::move(texture), m_version);
}

// Offsets are not looked at: a property with nothing but an offset is reported as absent.
bool Material::Has(std::string_view property) const {
  return m_colors.contains(property) || m_numbers.contains(property) || m_textures.contains(property);
}

}  // namespace engine
