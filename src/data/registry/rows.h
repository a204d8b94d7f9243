// How records are read from the rows of tables. A table's text is one JSON object whose members are tables, each a list
// of flat row objects; a missing or mistyped cell reads as 0 or as the empty text.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/JSONObject.h"
#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

// The cell "t7" of a row, for groups of columns that repeat.
JSONObject Cell(const JSONObject& row, int number);

// Which cell fills which field of a record: names of columns in the order of the record's fields. "t3-t6" are four
// columns, "-" leaves a field out, and "m_strID=t2" names the field.
class Columns {
 public:
  Columns(const ClassType& record, std::string_view text);
  void Read(const JSONObject& row, void* record) const;
  std::string Write(const void* record) const;  // the row, as JSON

 private:
  struct Column {
    std::string name;
    const Field* field;
  };
  std::vector<Column> m_columns;
};

template <class T>
const Columns& ColumnsOf() {
  static const Columns columns(ClassOf<T>(), T::Row);
  return columns;
}

// A record names its columns, `static constexpr const char* Row = "t1-t10 WaterType";`, and may have a Finish() or
// Finish(row) for what is worked out from the cells.
template <class T>
Ptr<T> ReadRow(const JSONObject& row) {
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
