// Makes the game's data from its sheets: sheets CONFIG_FOLDER. assets/Config/README.md says how a sheet is written.
#include <cmath>
#include <cstdio>
#include <map>
#include <set>
#include <stdexcept>

#include "engine/json.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/text.h"

using namespace engine;

namespace {

// One title may feed several members: "Item:id,key=0" gives the cells id and key, and 0 for an
// empty one. What stands before the colon is not kept.
struct Column {
  std::vector<std::string> cells;
  std::string otherwise;  // what an empty one reads as
};

// The numbers of a cell as "0..20"; one number when it is no range.
std::pair<int, int> Range(const std::string& cell) {
  const std::vector<std::string> ends = Text::Split(cell, "..");
  // No range comes back as {0, 0}. Callers ask whether first is below last, so "5..5" and "9..3"
  // do not count as ranges either.
  if (ends.size() != 2) return {0, 0};
  const auto first = Text::ToInt(ends[0]), last = Text::ToInt(ends[1]);
  return first && last ? std::pair(static_cast<int>(*first), static_cast<int>(*last)) : std::pair(0, 0);
}

std::string Number(double value) {
  char text[40];
  std::snprintf(text, sizeof text, "%.7g", value);
  return text;
}

// A cell of a row that stands for many: "0|1|1|2" gives one after the other, "60+12" and "60*1.1" grow from level 1 on.
std::string At(const std::string& cell, int step, int level) {
  if (cell.find('|') != std::string::npos) {
    const std::vector<std::string> steps = Text::Split(cell, "|");
    // The last step holds for all that follow: step 6 of "0|1|1|2" gives 2. The call to itself
    // lets a step be a growing cell too, as in "5|60+12".
    return At(steps[std::min(static_cast<std::size_t>(step), steps.size() - 1)], step, level);
  }
  const int grown = std::max(level - 1, 0);
  for (const char sign : {'+', '*'}) {
    // The search starts at 1 so that a sign in front stays part of the number.
    const std::size_t at = cell.find(sign, 1);
    if (at == std::string::npos) continue;
    const auto start = Text::ToDouble(cell.substr(0, at)), change = Text::ToDouble(cell.substr(at + 1));
    // Text that merely holds a sign, such as "a+b", falls through and is returned as it stands.
    if (!start || !change) continue;
    if (sign == '+') return Number(*start + *change * grown);
    // At level 3 "60+12" gives 60 + 12 * 2 = 84, and "60*1.1" gives 72.6, rounded to 73. Only
    // products are rounded.
    const double value = *start * std::pow(*change, grown);
    return Number(std::round(value));
  }
  return cell;
}

// Decides whether a cell goes into the JSON bare or in quotes. JSON allows no needless zero in
// front and no bare point at an end, so "007", ".5" and "5." stay text while "0.5" is a number.
bool IsNumber(const std::string& text) {
  if (text.empty() || text.find_first_not_of("-.0123456789") != std::string::npos) return false;
  const bool zeros = text.size() > 1 && text[0] == '0' && text[1] != '.';
  return !zeros && text[0] != '.' && !text.ends_with('.') && Text::ToDouble(text).has_value();
}

// Reads a sheet in one pass, so the order of its lines counts: the first line without @ holds the
// titles, those after it are rows, and an @ line adds members only to rows below it.
class Sheet {
 public:
  explicit Sheet(const std::string& path) {
    int number = 0;
    for (const std::string& line : Text::Split(Files::ReadText(path).value_or(""), "\n")) {
      ++number;
      // Skipped lines are counted all the same, so that the number in a fault is that of the line
      // in the file.
      if (Text::Trim(line).empty() || line[0] == '#') continue;
      try {
        Read(Text::Split(line, "\t"));
      } catch (const std::exception& fault) {
        throw std::runtime_error(path + ":" + std::to_string(number) + ": " + fault.what());
      }
    }
  }
  const std::vector<std::string>& rows() const { return m_rows; }

 private:
  void Read(const std::vector<std::string>& cells) {
    if (cells[0].starts_with('@')) {
      // starts_with gives 0 or 1, which cuts off the @ where there is one. "@type=3" adds
      // ,"type":3 to m_always.
      for (const std::string& cell : cells) m_always += Member(Pair(cell.substr(cell.starts_with('@')), '='));
    } else if (m_columns.empty()) {
      for (const std::string& title : cells) {
        const auto [name, place] = Pair(title, ':');
        const std::size_t equals = place.find('=');
        m_columns.push_back(
            {Text::Split(place.substr(0, equals), ","), equals == std::string::npos ? "" : place.substr(equals + 1)});
      }
    } else {
      if (cells.size() > m_columns.size()) throw std::runtime_error("more cells than columns");
      Expand(cells);
    }
  }

  void Expand(const std::vector<std::string>& cells) {
    // Starts as {0, 0}, so a row without a range passes the loop below exactly once. With several
    // ranges in a row the last one counts.
    std::pair<int, int> range;
    for (const std::string& cell : cells) {
      if (const auto found = Range(cell); found.first < found.second) range = found;
    }
    for (int level = range.first; level <= range.second; ++level) {
      std::string row = m_always;
      for (std::size_t i = 0; i < m_columns.size(); ++i) {
        std::string cell = i < cells.size() && !cells[i].empty() ? cells[i] : m_columns[i].otherwise;
        if (range.first < range.second) {
          // With "1..3" beside "10|20" the rows get 1, 2, 3 and 10, 20, 20. In a row without a
          // range "60+12" stays text.
          cell = Range(cell) == range ? std::to_string(level) : At(cell, level - range.first, level);
        }
        if (cell.empty()) continue;
        for (const std::string& place : m_columns[i].cells) row += Member({place, cell});
      }
      m_rows.push_back("{" + row.substr(1) + "}");
    }
  }

  static std::pair<std::string, std::string> Pair(const std::string& text, char sign) {
    const std::size_t at = text.find(sign);
    if (at == std::string::npos) throw std::runtime_error("\"" + text + "\" has no " + sign);
    return {text.substr(0, at), text.substr(at + 1)};
  }
  static std::string Member(const std::pair<std::string, std::string>& cell) {
    return ",\"" + cell.first +
           "\":" + (IsNumber(cell.second) ? cell.second : JsonQuoted(Text::Replace(cell.second, "\\n", "\n")));
  }

  std::vector<Column> m_columns;
  std::string m_always;
  std::vector<std::string> m_rows;
};

using Tables = std::map<std::string, std::vector<std::string>>;

// Every sheet below the folder; `table` takes all, else each has a table of its own name.
void Gather(const std::string& folder, const std::string& table, Tables& tables) {
  for (const std::string& name : Files::List(folder)) {
    const std::string path = folder + "/" + name;
    if (Files::IsFolder(path)) {
      Gather(path, table, tables);
    } else if (name.ends_with(".tsv")) {
      const Sheet sheet(path);
      std::vector<std::string>& rows = tables[table.empty() ? name.substr(0, name.size() - 4) : table];
      rows.insert(rows.end(), sheet.rows().begin(), sheet.rows().end());
    }
  }
}

// A text that stands twice would hide one of its two wordings.
void RefuseDoubles(const std::vector<std::string>& texts) {
  std::set<std::string> keys;
  for (const std::string& text : texts) {
    // Of {"id":"a","text":"b"} this keeps {"id":"a, so the key must be the first member and its
    // value a text.
    const std::string key = text.substr(0, text.find("\",\""));
    if (!keys.insert(key).second) throw std::runtime_error("two texts have the key " + key + "\"}");
  }
}

std::string Json(const Tables& tables) {
  std::string text = "{";
  for (const auto& [name, rows] : tables) {
    text += (text.size() > 1 ? ",\n\"" : "\"") + name + "\":[";
    for (const std::string& row : rows) text += (&row == &rows.front() ? "\n" : ",\n") + row;
    text += "]";
  }
  return text + "}\n";
}

void Write(const std::string& path, const std::string& text) {
  if (!Files::Write(path, text)) throw std::runtime_error(path + " cannot be written");
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 2) throw std::runtime_error("usage: sheets CONFIG_FOLDER");
  const std::string folder = arguments[1];
  Tables data, texts;
  Gather(folder + "/sheets", "", data);
  Gather(folder + "/texts", "StringData", texts);
  // The lookup also makes the table when there are no texts, so fontIn.json has StringData in any
  // case.
  RefuseDoubles(texts["StringData"]);
  // Both texts are finished before the first file is written, so a fault in a sheet leaves the old
  // files alone.
  const std::string dataText = Json(data), fontText = Json(texts);
  Write(folder + "/dataIn.json", dataText);
  Write(folder + "/fontIn.json", fontText);
  Write(folder + "/dfMD5.json",
        R"({"DataMD5":")" + Codec::Md5(dataText) + R"(","FontMD5":")" + Codec::Md5(fontText) + "\"}\n");
  return 0;
} catch (const std::exception& fault) {
  std::fprintf(stderr, "%s\n", fault.what());
  return 1;
}
