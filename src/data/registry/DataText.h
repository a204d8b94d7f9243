// The data text: one JSON object whose members are tables, each a list of flat row objects. It is read in one pass, and
// cells are converted only when somebody asks. A missing or mistyped cell reads as 0 or as the empty text.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct DataCell {
  std::string_view name, text;
  bool quoted = false;

  int asInt() const;
  float asFloat() const;
  bool asBool() const;
  std::string asText() const;
};

using DataRow = std::span<const DataCell>;
// A cell of a row by its column, for groups of columns that repeat: Cell(row, "t", 9 + 3 * n).
DataCell Cell(DataRow row, std::string_view name);
DataCell Cell(DataRow row, std::string_view name, int number);

class DataText {
 public:
  DataText() = default;
  // What can be read is kept; `problem` says in which table and row the text broke off, or is empty.
  DataText(std::string text, std::string& problem);

  const std::vector<DataRow>& rows(std::string_view table) const;
  std::vector<std::string> tables() const;

 private:
  std::shared_ptr<const std::string> m_text;  // the cells are views of it
  std::shared_ptr<std::vector<DataCell>> m_cells;
  Map<std::string, std::vector<DataRow>> m_tables;
};

// Which cell fills which field of a record: names of columns in the order of the record's fields. "t3-t6" are four
// columns, "-" leaves a field out, and "m_strID=t2" names the field.
class Columns {
 public:
  Columns(const ClassType& record, std::string_view text);
  void Read(DataRow row, void* record) const;
  std::string Write(const void* record) const;  // the row, as JSON

 private:
  struct Column {
    std::string name;
    const Field* field;
    mutable std::size_t place = 0;  // where it stood in the last row
  };
  std::vector<Column> m_columns;
};

template <class T>
const Columns& ColumnsOf() {
  static const Columns columns(ClassOf<T>(), T::Row);
  return columns;
}

// A record names its columns, `static constexpr const char* Row = "t1-t10 WaterType";`, and may have a Finish() or
// Finish(DataRow) for what is worked out from the cells.
template <class T>
Ptr<T> ReadRow(DataRow row) {
  const Ptr<T> record = Ptr<T>::New();
  ColumnsOf<T>().Read(row, record.get());
  if constexpr (requires { record->Finish(row); }) {
    record->Finish(row);
  } else if constexpr (requires { record->Finish(); }) {
    record->Finish();
  }
  return record;
}

// A record in the form in which it is read.
template <class T>
std::string RowText(const T& record) {
  return ColumnsOf<T>().Write(&record);
}

}  // namespace game
