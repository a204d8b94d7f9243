/*
 * Searches the sources of the two lowest folders, line by line, for quoted includes that lead
 * outside core, data and engine. The paths are relative, so the working directory must contain
 * src.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>

namespace game {

// What all features stand on knows none of them.
TEST(Ground, CoreAndDataIncludeNothingOfTheFoldersAbove) {
  const std::regex above("#include \"(?!(core|data|engine)/)[^\"]*\"");
  for (const char* folder : {"src/core", "src/data"}) {
    int files = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
      if (!entry.is_regular_file()) continue;
      ++files;
      std::ifstream file(entry.path());
      for (std::string line; std::getline(file, line);) {
        EXPECT_FALSE(std::regex_search(line, above)) << entry.path() << ": " << line;
      }
    }
    // Keeps the test from passing on a nearly empty folder.
    EXPECT_GT(files, 20) << folder;
  }
}

}  // namespace game
