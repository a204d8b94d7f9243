/*
 * Turns files into other files: JSON without its blanks, one table cut out of many, and pictures
 * copied under new numbers. Each helper stands alone and keeps no state between calls.
 */
#include "debug/files.h"

#include "core/JSONObject.h"
#include "engine/log.h"
#include "engine/system/files.h"

namespace game {

std::string DeJson::compress(std::string_view text) {
  constexpr std::string_view blanks = "\t\n\r ";
  std::string result;
  bool isOutside = true, isEscaped = false;  // outside of the quotes; behind a backslash
  for (const char c : text) {
    const bool isDropped = isOutside && blanks.find(c) != std::string_view::npos;
    if (!isDropped) result += c == '\n' ? "\\\\r\\\\n" : std::string(1, c);
    // The quote is judged by the state left by the character before it. Of two backslashes the
    // second clears the mark, so in "a\\" the last quote does close the string.
    if (c == '"' && !isEscaped) isOutside = !isOutside;
    isEscaped = c == '\\' && !isEscaped;
  }
  return result;
}

// A source that can't be read counts as empty text, and the target is written all the same.
bool DeJson::De(const std::string& from, const std::string& to) {
  Log::Info("read json : " + from);
  return Files::Write(to, compress(Files::ReadText(from).value_or("")));
}

bool TestUnUserInfo::SaveJsonObj(const std::string& source, const std::string& target) {
  const auto text = Files::ReadText(source);
  if (!text) return false;
  JSONObject tables;
  const bool isRead = Log::Guard(source, [&] { tables = JSONObject(*text); });
  // Up to here the target is untouched. An object without FishData goes on and writes an empty
  // text.
  if (!isRead || tables.type() != JSONObject::Type::OBJECT) return false;
  const auto fish = tables.GetField("FishData");
  return Files::Write(target, fish ? fish->ToString() : "");
}

void TestRenameFile::RenameAllFile(const std::string& from, const std::string& to) {
  constexpr int order[] = {2, 4, 9, 13, 10, 7, 11, 14, 18, 21, 19, 15, 17, 24, 22, 25, 23, 20, 16, 12, 6, 8, 8, 5, 1};
  const auto file = [](const std::string& folder, int number) {
    return folder + "/" + std::to_string(number) + ".png";
  };
  int number = 0;
  for (const int source : order) {
    const std::string target = file(to, ++number);
    // Deleted even when the source is missing, so no old picture stays under a new number.
    if (Files::Exists(target)) Files::Delete(target);
    if (Files::Exists(file(from, source))) Files::Copy(file(from, source), target);
  }
}

}  // namespace game
