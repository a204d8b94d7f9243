#include "engine/atlas.h"

#include <map>

#include "engine/resources.h"
#include "engine/text.h"
#include "engine/texture.h"

namespace engine {

namespace {

constexpr std::string_view kFolder = "Atlas/";

// "Rod_*" fits all names that begin so; a star may stand anywhere, once.
bool Fits(std::string_view pattern, std::string_view name) {
  const std::size_t star = pattern.find('*');
  if (star == std::string_view::npos) return pattern == name;
  const std::string_view start = pattern.substr(0, star), end = pattern.substr(star + 1);
  return name.size() >= start.size() + end.size() && name.starts_with(start) && name.ends_with(end);
}

Ptr<Texture> Load(std::string_view folder, std::string_view name) {
  return Resources::Load<Texture>(std::string(kFolder) + std::string(folder) + std::string(folder.empty() ? "" : "/") +
                                  std::string(name));
}

// "item/line F4EBDD C98B4E" is a drawing with these colours in place of "#dd0001" and "#dd0002". Each is made once, so
// that a window which comes back finds its pictures painted.
Ptr<Texture> Dyed(const std::string& picture) {
  const std::vector<std::string> parts = Text::Split(picture, " ");
  if (parts.size() == 1) return Load(picture.find('/') == std::string::npos ? "common" : "", picture);
  static std::map<std::string, Ptr<Texture>>& all = *new std::map<std::string, Ptr<Texture>>;
  Ptr<Texture>& known = all[picture];
  if (known) return known;
  const Ptr<TextFile> drawing = Resources::Load<TextFile>(std::string(kFolder) + parts[0]);
  if (!drawing) return nullptr;
  std::string text = drawing->text;
  for (std::size_t i = 1; i < parts.size(); ++i) {
    text = Text::Replace(text, "#dd000" + std::to_string(i), "#" + parts[i]);
  }
  return known = Texture::FromBytes(Bytes(text.begin(), text.end()));
}

}  // namespace

Ptr<Texture> Atlas::Find(std::string_view atlas, std::string_view name) {
  if (name.empty()) return nullptr;
  if (name.find('/') != std::string_view::npos) return Load("", name);
  for (const std::string_view folder : {atlas, std::string_view("common"), std::string_view("icon")}) {
    const Ptr<Texture> found = folder.empty() ? nullptr : Load(folder, name);
    if (found) return found;
  }
  const std::string other = StandIn(name);
  return other.empty() ? nullptr : Dyed(other);
}

// Lines of the form "Rod_* = icon/rod"; the first that fits holds. Letter case does not matter.
std::string Atlas::StandIn(std::string_view name) {
  const Ptr<TextFile> file = Resources::Load<TextFile>("Atlas/names");
  if (!file) return "";
  const std::string wanted = Text::Lower(name);
  for (const std::string& line : Text::Split(file->text, "\n")) {
    const std::size_t equals = line.find('=');
    if (line.starts_with('#') || equals == std::string::npos) continue;
    const std::string_view both = line;
    if (Fits(Text::Lower(Text::Trim(both.substr(0, equals))), wanted))
      return std::string(Text::Trim(both.substr(equals + 1)));
  }
  return "";
}

std::vector<std::string> Atlas::Names(std::string_view atlas) {
  return Resources::List(std::string(kFolder) + std::string(atlas));
}

}  // namespace engine
