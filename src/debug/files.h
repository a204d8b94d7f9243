// What developers do with files of the game's data.
#pragma once

#include <string>
#include <string_view>

namespace game {

// JSON without the blanks between its parts.
struct DeJson {
  static std::string compress(std::string_view text);
  static bool De(const std::string& from, const std::string& to);
};

// The table of fish out of a file with all tables, into a file of its own. False when there is nothing to write.
struct TestUnUserInfo {
  static bool SaveJsonObj(const std::string& source, const std::string& target);
};

// Numbered pictures in another order: 1.png becomes what was 2.png, and so on.
struct TestRenameFile {
  static void RenameAllFile(const std::string& from, const std::string& to);
};

}  // namespace game
