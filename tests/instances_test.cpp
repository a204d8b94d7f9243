// Components that the code reaches by their Instance. `if (Instance)` keeps silent about one that stands nowhere, so
// here each has to be made by a scene, a template or the code.
#include <gmock/gmock.h>

#include <algorithm>
#include <set>

#include "engine/system/files.h"
#include "engine/text.h"

namespace game {
using namespace engine;
namespace {

using Names = std::set<std::string>;

// Complete, but no feature needs them: who does puts one into his scene.
const Names kSpare = {"TTimerManager", "WebSocketHandlerS"};

// All files below a folder with one of these endings, in one text.
std::string TextBelow(const std::string& folder, std::initializer_list<std::string_view> endings) {
  std::string text;
  for (const std::string& name : Files::List(folder)) {
    const std::string path = folder + "/" + name;
    if (Files::IsFolder(path)) {
      text += TextBelow(path, endings);
    } else if (std::ranges::any_of(endings, [&name](auto ending) { return name.ends_with(ending); })) {
      text += Files::ReadText(path).value_or("") + "\n";
    }
  }
  return text;
}

bool IsOfName(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }

// The names that follow a piece of text, up to its end: "A B" after `class="`.
Names After(std::string_view text, std::string_view piece, std::string_view end) {
  Names names;
  for (std::size_t at = text.find(piece); at != text.npos; at = text.find(piece, at)) {
    at += piece.size();
    const std::size_t last = std::min(text.find_first_of(end, at), text.size() - 1);
    std::string name;
    for (; at <= last; ++at) {
      if (IsOfName(text[at])) {
        name += text[at];
      } else if (!name.empty()) {
        names.insert(std::exchange(name, ""));
      }
    }
  }
  return names;
}

// `static Ref<A> Instance` and `SingleView<A>::Instance()`.
Names Reached(const std::string& code) {
  Names reached = After(code, "SingleView<", ">");
  std::erase_if(reached, [](const std::string& name) { return name.find('_') == name.npos; });  // of templates
  for (const std::string& line : Text::Split(code, "\n")) {
    if (line.find("static ") == line.npos || line.find("> Instance") == line.npos) continue;
    reached.merge(After(line, "Ref<", ">"));
  }
  reached.erase("ISubCtrl_Tension");  // one of two bars
  reached.erase("IAquaUI");           // one of several screens
  return reached;
}

Names Made(const std::string& code) {
  const std::string folder = SOURCE_DIR "/assets";
  const std::string layouts = TextBelow(folder, {".xml"});
  Names made = After(layouts, "component=\"", "\"");
  made.merge(After(layouts, "class=\"", "\""));
  made.merge(After(layouts, "<", " />\n"));
  for (const char* kind : {"VUI", "VTiny", "VInner", "VInGame"}) {
    for (const std::string& name : Files::List(folder + "/View/" + kind)) made.insert(name.substr(0, name.rfind('.')));
  }
  made.merge(After(code, "Add<", ">"));
  // The managers that the start adds by their names.
  made.merge(After(Files::ReadText(SOURCE_DIR "/src/boot/start/steps.cpp").value_or(""), "\"", "\""));
  return made;
}

TEST(Instances, AllStandSomewhere) {
  const std::string code = TextBelow(SOURCE_DIR "/src", {".h", ".cpp"});
  const Names reached = Reached(code), made = Made(code);
  ASSERT_TRUE(reached.contains("UISceneManager") && made.contains("UISceneManager"));
  Names missing;
  std::ranges::set_difference(reached, made, std::inserter(missing, missing.end()));
  EXPECT_EQ(kSpare, missing);
}

}  // namespace
}  // namespace game
