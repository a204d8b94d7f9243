/*
 * Splits a JSON text of tables into rows of cells and moves values between such rows and the
 * fields of records. The cells hold views into one shared string, and the rows point into one
 * shared vector of cells, so both must live as long as any row is in use. Scanning converts
 * nothing: numbers and escapes are worked out when a cell is asked for its value. Columns ties
 * column names to fields, after which Read fills a record and Write turns one into JSON.
 */
#include "data/registry/DataText.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

#include "engine/json.h"
#include "engine/text.h"

namespace game {

namespace {

// Control characters count as space too. Without the cast, bytes from 0x80 on, as in UTF-8, could
// be negative and pass as space.
bool IsSpace(char c) { return static_cast<unsigned char>(c) <= 0x20; }

class Scanner {
 public:
  explicit Scanner(std::string_view text) : m_text(text) {}

  // Moves past spaces but leaves the character itself in place. It throws at the end of the text,
  // so callers need no check for it.
  char Peek() {
    while (m_at < m_text.size() && IsSpace(m_text[m_at])) ++m_at;
    if (m_at == m_text.size()) throw std::runtime_error("the text ends too early");
    return m_text[m_at];
  }
  bool Take(char c) {
    if (Peek() != c) return false;
    ++m_at;
    return true;
  }
  void Need(char c) {
    if (!Take(c)) throw std::runtime_error(std::string("\"") + c + "\" is missing before \"" + Near() + "\"");
  }
  std::string_view String() {
    Need('"');
    const std::size_t from = m_at;
    for (; m_at < m_text.size(); ++m_at) {
      // The view leaves out both quotes and keeps escapes as written; the increment then steps
      // behind the closing quote.
      if (m_text[m_at] == '"') return m_text.substr(from, m_at++ - from);
      if (m_text[m_at] == '\\') ++m_at;  // what follows it belongs to the text
    }
    throw std::runtime_error("a text is not closed");
  }
  std::string_view Token() {
    Peek();
    const std::size_t from = m_at;
    while (m_at < m_text.size() && !IsSpace(m_text[m_at]) && !IsBracket(m_text[m_at])) ++m_at;
    if (from == m_at) throw std::runtime_error("a value is missing before \"" + Near() + "\"");
    return m_text.substr(from, m_at - from);
  }
  // Passes over any value, however deep.
  void Skip() {
    int depth = 0;
    // Runs at least once, so a plain value ends it at depth 0. For [1,{"a":2}] the depth goes 1,
    // 2, 1, 0. Brackets within quotes do not count, because String takes them whole.
    do {
      const char c = Peek();
      if (c == '"') {
        String();
      } else if (IsBracket(c)) {
        depth += c == '{' || c == '[' ? 1 : c == '}' || c == ']' ? -1 : 0;
        ++m_at;
      } else {
        Token();
      }
    } while (depth > 0);
  }

 private:
  static bool IsBracket(char c) { return c == ',' || c == '[' || c == ']' || c == '{' || c == '}' || c == ':'; }
  std::string Near() const { return std::string(m_text.substr(m_at, 12)); }

  std::string_view m_text;
  std::size_t m_at = 0;
};

// The texts of this game are written with few escapes; most values have none.
std::string Decoded(std::string_view raw) {
  std::string out;
  for (std::size_t i = 0; i < raw.size(); ++i) {
    if (raw[i] != '\\' || i + 1 == raw.size()) {
      out += raw[i];
      continue;
    }
    const char c = raw[++i];
    if (c == 'u' && i + 4 < raw.size()) {
      std::u16string units;
      // Back to the backslash, so that the loop takes six characters a turn and gathers
      // neighboring escapes before converting them; the halves of a surrogate pair mean nothing
      // alone.
      --i;
      while (i + 5 < raw.size() && raw[i] == '\\' && raw[i + 1] == 'u') {  // pairs belong together
        int unit = 0;
        const auto end = std::from_chars(raw.data() + i + 2, raw.data() + i + 6, unit, 16);
        if (end.ptr != raw.data() + i + 6) break;
        units += static_cast<char16_t>(unit);
        i += 6;
      }
      // Without a valid unit only the backslash and the u are dropped, and what follows is copied
      // as plain text. The step back below makes up for the increment of the outer loop.
      if (units.empty()) i += 2;
      --i;
      out += Text::FromUtf16(units);
    } else {
      out += c == 'n' ? '\n' : c == 't' ? '\t' : c == 'r' ? '\r' : c;
    }
  }
  return out;
}

}  // namespace

int DataCell::asInt() const {
  const std::string_view plain = Text::Trim(text);
  int value = 0;
  const auto end = std::from_chars(plain.data(), plain.data() + plain.size(), value);
  if (end.ec == std::errc() && end.ptr == plain.data() + plain.size()) return value;
  // Reached by fractions, by whole numbers too large for int and by other text: "12.7" gives 12,
  // and what is no number gives 0. The limits are tested before the cast, which is undefined for a
  // double outside int.
  const auto number = Text::ToDouble(plain);
  if (!number) return 0;
  return *number >= INT32_MAX ? INT32_MAX : *number <= INT32_MIN ? INT32_MIN : static_cast<int>(*number);
}

float DataCell::asFloat() const { return Text::Float(text); }

bool DataCell::asBool() const {
  if (Text::SameWithoutCase(text, "true")) return true;
  if (Text::SameWithoutCase(text, "false")) return false;
  // "0" is false and "2" true; text that is no number is true unless it is empty.
  const auto number = Text::ToInt(text);
  return number ? *number != 0 : !text.empty();
}

std::string DataCell::asText() const {
  // Only the bare word null becomes an empty text; in quotes it stays a word.
  if (!quoted) return text == "null" ? "" : std::string(text);
  return text.find('\\') == std::string_view::npos ? std::string(text) : Decoded(text);
}

// The first cell of that name wins. An absent one yields a default cell and no error, so callers
// can't tell it from an empty value.
DataCell Cell(DataRow row, std::string_view name) {
  for (const DataCell& cell : row) {
    if (cell.name == name) return cell;
  }
  return {};
}
DataCell Cell(DataRow row, std::string_view name, int number) {
  return Cell(row, std::string(name) + std::to_string(number));
}

DataText::DataText(std::string text, std::string& problem)
    : m_text(std::make_shared<const std::string>(std::move(text))), m_cells(std::make_shared<std::vector<DataCell>>()) {
  // Each cell uses up one colon, so their count is enough room and the vector never moves under
  // the rows that point into it. Colons inside texts only make it larger.
  m_cells->reserve(static_cast<std::size_t>(std::ranges::count(*m_text, ':')));  // so that they keep their places
  std::string_view table;
  std::size_t row = 0;
  try {
    Scanner scan(*m_text);
    scan.Need('{');
    while (!scan.Take('}')) {
      table = scan.String();
      row = 0;
      scan.Need(':');
      // Made before the kind of value is known, so a table that is no list still appears in
      // tables(), without rows. A name that comes twice adds to the same rows.
      std::vector<DataRow>& rows = m_tables[table];
      if (!scan.Take('[')) {
        scan.Skip();
      } else {
        for (; !scan.Take(']'); ++row) {
          const std::size_t first = m_cells->size();
          scan.Need('{');
          while (!scan.Take('}')) {
            DataCell cell;
            cell.name = scan.String();
            scan.Need(':');
            const char c = scan.Peek();
            cell.quoted = c == '"';
            if (c == '{' || c == '[') {
              // A nested value is passed over; its cell keeps the name and an empty text.
              scan.Skip();
            } else {
              cell.text = cell.quoted ? scan.String() : scan.Token();
            }
            m_cells->push_back(cell);
            // Taken if present and not demanded, so a comma after the last cell is accepted, as it
            // is after rows and tables.
            scan.Take(',');
          }
          rows.emplace_back(m_cells->data() + first, m_cells->size() - first);
          scan.Take(',');
        }
      }
      scan.Take(',');
    }
  } catch (const std::exception& failure) {
    // Nothing is thrown to the caller. Rows finished before the failure stay readable, while the
    // one in progress is not added.
    problem = "data text, table \"" + std::string(table) + "\", row " + std::to_string(row + 1) + ": " + failure.what();
  }
}

const std::vector<DataRow>& DataText::rows(std::string_view table) const {
  // Lives as long as the program, so the returned reference is valid for an unknown table too.
  static const std::vector<DataRow> none;
  const std::vector<DataRow>* found = m_tables.get(table);
  return found ? *found : none;
}

std::vector<std::string> DataText::tables() const { return m_tables.keys(); }

// --- Columns

namespace {

// "t3-t6" as t3, t4, t5, t6
std::vector<std::string> Spread(std::string_view word) {
  const std::size_t dash = word.find('-');
  // A lone "-" is returned whole and serves the constructor of Columns as the sign to leave out a
  // field.
  if (dash == 0 || dash == std::string_view::npos) return {std::string(word)};
  const std::string_view from = word.substr(0, dash), to = word.substr(dash + 1);
  const std::size_t digits = from.find_first_of("0123456789");
  std::vector<std::string> names;
  // The prefix length is taken from the first name and used for both, so both ends need a prefix
  // of equal length. An end below the start gives no names.
  for (int i = Text::Int(from.substr(digits)); i <= Text::Int(to.substr(digits)); ++i) {
    names.push_back(std::string(from.substr(0, digits)) + std::to_string(i));
  }
  return names;
}

}  // namespace

// Names go to the fields in their declared order, and "field=column" jumps to a field and goes on
// from there. With fields A, B, C, D, "x - y" reads A from x and C from y; "C=z w" reads C from z
// and D from w.
Columns::Columns(const ClassType& record, std::string_view text) {
  std::size_t next = 0;
  for (const std::string& word : Text::Split(text, " ")) {
    std::string_view columns = word;
    if (const std::size_t equals = columns.find('='); equals != std::string_view::npos) {
      const Field* field = record.field(columns.substr(0, equals));
      if (!field) throw std::logic_error(record.name + " has no field for the column " + word);
      next = static_cast<std::size_t>(field - record.fields.data());
      columns = columns.substr(equals + 1);
    }
    for (std::string& name : Spread(columns)) {
      if (next >= record.fields.size()) throw std::logic_error(record.name + " has too many columns: " + word);
      // Keeps a pointer into the record's type, which must therefore outlive this object.
      if (name != "-") m_columns.push_back({std::move(name), &record.fields[next]});
      ++next;
    }
  }
}

void Columns::Read(DataRow row, void* record) const {
  for (const Column& column : m_columns) {
    // The place found in an earlier row is tried first, and the search runs only when another name
    // stands there. It is updated even though the method is const.
    if (column.place >= row.size() || row[column.place].name != column.name) {
      column.place = 0;
      while (column.place < row.size() && row[column.place].name != column.name) ++column.place;
      // A column that the row lacks leaves the field as it was, so defaults set beforehand
      // survive.
      if (column.place == row.size()) continue;
    }
    const DataCell& cell = row[column.place];
    void* value = column.field->in(record);
    switch (column.field->type->kind) {
      case ValueKind::Float:
        *static_cast<float*>(value) = cell.asFloat();
        break;
      case ValueKind::Text:
        *static_cast<std::string*>(value) = cell.asText();
        break;
      case ValueKind::Bool:
        *static_cast<bool*>(value) = cell.asBool();
        break;
      default:
        // The remaining kinds are set from a whole number, which asInt has already held within the
        // range of int.
        column.field->type->fromInt(value, cell.asInt());
    }
  }
}

std::string Columns::Write(const void* record) const {
  std::string row;
  for (const Column& column : m_columns) {
    // The cast only satisfies in(); the record is read and not changed. Fields left out with "-"
    // are not written.
    const void* const value = column.field->in(const_cast<void*>(record));
    row += (row.empty() ? "" : ",") + JsonQuoted(column.name) + ":" +
           engine::detail::WriteJson(*column.field->type, value);
  }
  return "{" + row + "}";
}

}  // namespace game
