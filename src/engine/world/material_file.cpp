// Materials in files and in layouts.
#include <pugixml.hpp>

#include "engine/layout.h"
#include "engine/layout/text.h"
#include "engine/model.h"
#include "engine/particles.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "engine/widgets.h"

namespace engine {

namespace {

using Xml = pugi::xml_node;

// Names only the element; ReadMaterialFile catches this and puts the file in front.
[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error("<material> " + what); }

template <class T>
T Read(const Xml& xml, const char* name, T value) {
  // A missing attribute leaves the value passed in, which is how callers give their defaults.
  if (const pugi::xml_attribute text = xml.attribute(name)) ReadLayoutText(ValueTypeOf<T>(), &value, text.value());
  return value;
}

// The offset is read even without a texture path, so an element may shift a property without
// naming a texture for it.
void ReadTexture(Material& material, const Xml& xml, const char* path, std::string_view property) {
  if (xml.attribute(path)) material.texture(Read<Ptr<Texture>>(xml, path, nullptr), property);
  if (xml.attribute("offset")) material.offset(Read(xml, "offset", Vec2(0)), property);
}

Ptr<Material> ReadMaterial(const Xml& xml) {
  if (std::string_view(xml.name()) != "material") Fail("is not the root of this file");
  const std::string shader = Read(xml, "shader", std::string("Lit"));
  const Ptr<Material> material = Material::New(shader);
  if (!material) Fail("there is no shader \"" + shader + "\"");
  // Material::New has already put in the shader's name and the queue of its paint, so these two
  // lines keep them unless the file says otherwise.
  material->name = Read(xml, "name", material->name);
  material->queue = Read(xml, "queue", material->queue);
  if (xml.attribute("color")) material->color(Read(xml, "color", White));
  ReadTexture(*material, xml, "texture", "_MainTex");
  for (const Xml& value : xml.children()) {
    const std::string_view kind = value.name();
    const std::string property = value.attribute("name").value();
    // Text between the elements is a child too and has no name attribute. It must be passed over
    // before the check below, which would throw on it.
    if (value.type() != pugi::node_element) continue;
    if (property.empty()) Fail("needs a name for each value");
    if (kind == "number") {
      material->number(property, Read(value, "value", 0.0F));
    } else if (kind == "color") {
      material->color(Read(value, "value", White), property);
    } else if (kind == "texture") {
      ReadTexture(*material, value, "path", property);
    } else {
      Fail("holds only number, color and texture");
    }
  }
  return material;
}

Ptr<Resource> ReadMaterialFile(const std::string& file) {
  pugi::xml_document document;
  const auto text = Files::ReadText(file);
  // A file that can't be read is parsed as empty text, which has no root element, so it ends in
  // the same exception as broken XML.
  const pugi::xml_parse_result result = document.load_string(text ? text->c_str() : "");
  if (!result) throw std::runtime_error(file + ": " + result.description());
  try {
    const Ptr<Material> material = ReadMaterial(document.document_element());
    const std::string name = file.substr(file.rfind('/') + 1);
    // Without a name of its own the material is called after its file: "sea/foam.xml" gives
    // "foam". This replaces the shader's name that ReadMaterial left there.
    if (!document.document_element().attribute("name")) material->name = name.substr(0, name.rfind('.'));
    return material;
  } catch (const std::exception& failure) {
    throw std::runtime_error(file + ": " + failure.what());
  }
}

void ReadLayoutMaterial(Ref<Node> node, const Xml& xml) {
  // With a file attribute the element's own shader and values are not read.
  const Ptr<Material> material = xml.attribute("file") ? Read<Ptr<Material>>(xml, "file", nullptr) : ReadMaterial(xml);
  const int part = Read(xml, "part", 0);
  if (const Ref<Renderer> renderer = node->Get<Renderer>()) {
    if (part == 0) renderer->shared = material;
    // Part 0 means the whole model, and parts count from 1. For part 3 of a model with no list
    // yet, the list grows to three, the first two take the shared material of this moment, and the
    // third gets the new one. A shared material set later does not reach those filled places.
    if (part <= 0) return;
    const auto index = static_cast<std::size_t>(part);
    if (renderer->sharedOfParts.size() < index) renderer->sharedOfParts.resize(index, renderer->shared);
    renderer->sharedOfParts[index - 1] = material;
  } else if (const Ref<Particles> particles = node->Get<Particles>()) {
    particles->material = material;
  } else if (const Ref<Picture> picture = node->Get<Picture>()) {
    picture->material = material;
  } else {
    Fail("stands in no model, particles or picture");
  }
}

// Runs before main to register both readers; the second is added only if the first call returns
// true.
const bool isKnown = Layouts::AddPart("material", &ReadLayoutMaterial) &&
                     Resources::AddReader(typeid(Material), "xml", &ReadMaterialFile);

}  // namespace

}  // namespace engine
