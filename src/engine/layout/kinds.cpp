/*
 * Keeps the tables by which layout files look up the names of elements. The built-in kinds are put
 * in when Get() is first called, and the Add functions write nodes, frames and parts into the same
 * tables, which has to happen before a file that uses them is read.
 */
#include "engine/layout/kinds.h"

#include "engine/layout.h"

namespace engine {

namespace {

// Made on first use, because elements register themselves before the program starts.
std::map<std::string, LayoutKind, std::less<>> Known() {
  return {
      {"scene", {}},
      {"window", {}},
      {"cell", {}},
      {"node", {}},
      {"copy", {}},
      {"row", {}},
      {"column", {}},
      {"panel", {{"Panel"}, {}}},
      {"widget", {{"Widget"}, {}}},
      {"sprite", {{"Sprite"}, {}}},
      {"picture", {{"Picture"}, {}}},
      {"label", {{"Label"}, {}}},
      {"toggle", {{"Sprite", "BoxCollider", "Toggle"}, {}}},
      {"slider", {{"Sprite", "BoxCollider", "Slider"}, {}}},
      {"input", {{"Sprite", "BoxCollider", "InputField"}, {}, true}},
      {"popup", {{"Sprite", "BoxCollider", "PopupList"}, {}, true}},
      {"scroll", {{"Panel", "ScrollView"}, {}}},
      {"grid", {{"Grid"}, {}}},
      {"table", {{"Table"}, {}}},
      {"collider", {{"BoxCollider"}, {}}},
      {"camera", {{"Camera"}, {}}},
      {"light", {{"Light"}, {}}},
      {"model", {{"Renderer"}, {}}},
      {"body", {{"Body"}, {}}},
      {"particles", {{"Particles"}, {}}},
      {"sound", {{"SoundSource"}, {}}},
      {"animator", {{"ClipPlayer", "StateAnimator"}, {}}},
  };
}

}  // namespace

LayoutKinds& LayoutKinds::Get() {
  // Made with new and not deleted, so the tables are still there while other statics are destroyed
  // at the end of the program.
  static LayoutKinds& kinds = *new LayoutKinds{Known(), {}, {}};
  return kinds;
}

bool Layouts::AddElement(std::string_view name, std::function<void(Ref<Node>)> make) {
  // A name given twice keeps the later entry, the built-in ones included. The list of classes
  // stays empty, so `make` alone brings the components.
  LayoutKinds::Get().nodes[std::string(name)] = {{}, std::move(make)};
  return true;
}

bool Layouts::AddFrame(std::string_view name, const char* xml) {
  // Just the pointer is kept, so the text must live as long as the program, as a literal does.
  LayoutKinds::Get().frames[std::string(name)] = xml;
  return true;
}

bool Layouts::AddPart(std::string_view name, void (*read)(Ref<Node> node, const pugi::xml_node& element)) {
  LayoutKinds::Get().parts[std::string(name)] = read;
  return true;
}

}  // namespace engine
