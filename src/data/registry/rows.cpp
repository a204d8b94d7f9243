/*
 * Translates between the JSON cells of a data row and the fields of a record described by
 * ClassType. A Columns object is built once from a short text that assigns column names to fields,
 * then Read fills records by it and Write turns them back into JSON. It keeps pointers to the
 * fields, so the ClassType must outlive it and its fields must not move.
 */
#include "data/registry/rows.h"

#include <stdexcept>

#include "engine/json.h"
#include "engine/text.h"

namespace game {

// Number 3 reads the cell "t3".
JSONObject Cell(const JSONObject& row, int number) { return row["t" + std::to_string(number)]; }

namespace {

// "t3-t6" as t3, t4, t5, t6
std::vector<std::string> Spread(std::string_view word) {
  const std::size_t dash = word.find('-');
  // A lone "-" has its dash at 0 and passes unchanged; the constructor takes it as a field to
  // skip.
  if (dash == 0 || dash == std::string_view::npos) return {std::string(word)};
  const std::string_view from = word.substr(0, dash), to = word.substr(dash + 1);
  const std::size_t digits = from.find_first_of("0123456789");
  std::vector<std::string> names;
  // The length of the prefix is taken from the first name, so both ends need prefixes of equal
  // length: "t9-t11" gives t9, t10 and t11. A falling range gives no names.
  for (int i = Text::Int(from.substr(digits)); i <= Text::Int(to.substr(digits)); ++i) {
    names.push_back(std::string(from.substr(0, digits)) + std::to_string(i));
  }
  return names;
}

}  // namespace

// Fields are filled in order unless a word names one. In "t1 m_x=t5-t6 - t9", t1 goes to the first
// field, t5 to m_x, t6 to the field after it, the next field is skipped and t9 takes the one
// following.
Columns::Columns(const ClassType& record, std::string_view text) {
  std::size_t next = 0;
  for (const std::string& word : Text::Split(text, " ")) {
    std::string_view columns = word;
    if (const std::size_t equals = columns.find('='); equals != std::string_view::npos) {
      const Field* field = record.field(columns.substr(0, equals));
      if (!field) throw std::logic_error(record.name + " has no field for the column " + word);
      // The field's position follows from its address, which works only because field() points
      // into record.fields.
      next = static_cast<std::size_t>(field - record.fields.data());
      columns = columns.substr(equals + 1);
    }
    for (std::string& name : Spread(columns)) {
      if (next >= record.fields.size()) throw std::logic_error(record.name + " has too many columns: " + word);
      if (name != "-") m_columns.push_back({std::move(name), &record.fields[next]});
      ++next;
    }
  }
}

void Columns::Read(const JSONObject& row, void* record) const {
  for (const Column& column : m_columns) {
    const JSONObject cell = row[column.name];
    // An empty cell leaves the field as it was, so defaults set by the record survive.
    if (cell.type() == JSONObject::Type::EMPTY) continue;
    void* value = column.field->in(record);
    switch (column.field->type->kind) {
      case ValueKind::Float:
        *static_cast<float*>(value) = cell.f();
        break;
      case ValueKind::Text:
        *static_cast<std::string*>(value) = cell.str();
        break;
      case ValueKind::Bool:
        *static_cast<bool*>(value) = cell.b();
        break;
      // The remaining kinds are set from a whole number by their own type.
      default:
        column.field->type->fromInt(value, cell.i());
    }
  }
}

// Only mapped fields are written; skipped ones do not appear.
std::string Columns::Write(const void* record) const {
  std::string row;
  for (const Column& column : m_columns) {
    const void* const value = column.field->in(const_cast<void*>(record));
    row += (row.empty() ? "" : ",") + JsonQuoted(column.name) + ":" +
           engine::detail::WriteJson(*column.field->type, value);
  }
  return "{" + row + "}";
}

}  // namespace game
