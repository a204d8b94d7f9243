#include "engine/atlas.h"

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

// Lines of the form "Rod_* = icon/rod"; the first that fits holds. Letter case does not matter.
std::string StandIn(std::string_view name) {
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

Ptr<Texture> Load(std::string_view folder, std::string_view name) {
  return Resources::Load<Texture>(std::string(kFolder) + std::string(folder) + std::string(folder.empty() ? "" : "/") +
                                  std::string(name));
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
  return other.empty() ? nullptr : Load(other.find('/') == std::string::npos ? "common" : "", other);
}

std::vector<std::string> Atlas::Names(std::string_view atlas) {
  return Resources::List(std::string(kFolder) + std::string(atlas));
}

}  // namespace engine
