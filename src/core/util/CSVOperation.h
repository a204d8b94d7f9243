// Tables of plain cells as text files: commas between cells, a line for each row, no quotes.
#pragma once

#include <string>
#include <vector>

namespace game {

struct CSVOperation {
  using Rows = std::vector<std::vector<std::string>>;

  static bool WriteCSV(const std::string& filePathName, const Rows& ls) { return WriteCSV(filePathName, false, ls); }
  static bool WriteCSV(const std::string& filePathName, bool append, const Rows& ls);
  static bool AddCSV(const std::string& filePathName, const Rows& ls) { return WriteCSV(filePathName, true, ls); }
  // In UTF-8 or UTF-16, without empty lines; none when there is no such file.
  static Rows ReadCSV(const std::string& filePathName);
};

}  // namespace game
