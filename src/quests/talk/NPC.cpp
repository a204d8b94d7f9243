/*
 * Turns a story's text into the list of its lines, cutting it first at the marks around each line
 * and then at the bars between its fields.
 */
#include "quests/talk/NPC.h"

#include "core/Debugger.h"
#include "engine/text.h"

namespace game {

std::vector<NPC> NPC::Read(std::string_view text) {
  using engine::Text;
  std::vector<NPC> lines;
  const std::vector<std::string> parts = Text::Split(text, "[[");
  if (parts.size() < 2) {
    Debugger::LogError("There is no story: " + std::string(text));
    return lines;
  }
  std::vector<std::string> written = Text::Split(parts[1], "]]");
  written.pop_back();  // each line ends with the mark
  for (const std::string& line : written) {
    const std::vector<std::string> fields = Text::Split(line, "|");
    // Fewer than four fields count as no number, so fields[2] and fields[3] are read only where
    // they exist.
    const auto number = fields.size() < 4 ? std::nullopt : Text::ToInt(fields[2]);
    if (number) {
      lines.push_back({fields[0], fields[1], static_cast<int>(*number), Text::Int(fields[3])});
    } else {
      Debugger::LogError("A line of a story is broken: " + line);
    }
  }
  return lines;
}

}  // namespace game
