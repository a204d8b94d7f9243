/*
 * Rows are joined into lines for writing and split again for reading, with no escapes: a comma or
 * line break inside a cell comes back as more cells or rows.
 */
#include "core/util/CSVOperation.h"

#include "engine/system/files.h"
#include "engine/text.h"

namespace game {
using namespace engine;

namespace {

std::string FromFile(const std::string& path) {
  const Bytes bytes = Files::Read(path).value_or(Bytes());
  const bool isMarked = bytes.size() > 1 && bytes[0] == 0xFF && bytes[1] == 0xFE;
  // Without the mark FF FE, a zero second byte also tells UTF-16, as in 41 00 for "A". Other files
  // are read as ordinary text.
  if (!isMarked && (bytes.size() < 2 || bytes[1] != 0)) return Files::ReadText(path).value_or("");
  std::u16string text;
  // Low byte first; an odd last byte is dropped.
  for (std::size_t i = isMarked ? 2 : 0; i + 1 < bytes.size(); i += 2) {
    text += static_cast<char16_t>(bytes[i] | bytes[i + 1] << 8);
  }
  return Text::FromUtf16(text);
}

}  // namespace

bool CSVOperation::WriteCSV(const std::string& filePathName, bool append, const Rows& ls) {
  // Appending reads the old text and writes the whole file again.
  std::string text = append ? Files::ReadText(filePathName).value_or("") : "";
  for (const std::vector<std::string>& row : ls) text += Text::Join(row, ",") + "\n";
  return Files::Write(filePathName, text);
}

CSVOperation::Rows CSVOperation::ReadCSV(const std::string& filePathName) {
  Rows rows;
  for (std::string& line : Text::Split(FromFile(filePathName), "\n")) {
    if (line.ends_with('\r')) line.pop_back();
    if (!line.empty()) rows.push_back(Text::Split(line, ","));
  }
  return rows;
}

}  // namespace game
