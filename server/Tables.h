// The game's data tables, read from the same text and into the same records as in the client. Without the text the
// server still runs; what needs a row then finds none.
#pragma once

#include <any>
#include <map>

#include "data/registry/DataText.h"

namespace game::server {

class Tables {
 public:
  Tables() = default;
  explicit Tables(std::string json);
  static Tables Load(const std::string& path);

  // In the order of the text; rows that can't be read are logged and left out.
  template <class T>
  const std::vector<Ptr<T>>& Rows(const std::string& table) const {
    std::any& rows = m_read[{table, &ClassOf<T>()}];  // two files may each have a record of the same name
    if (!rows.has_value()) {
      std::vector<Ptr<T>> read;
      for (const DataRow& row : m_text.rows(table)) {
        Guard(table, [&] { read.push_back(ReadRow<T>(row)); });
      }
      rows = std::move(read);
    }
    return std::any_cast<const std::vector<Ptr<T>>&>(rows);
  }
  // The first row that has this value there, or none.
  template <class T, class Value>
  Ptr<T> Find(const std::string& table, Value T::* field, const std::type_identity_t<Value>& value) const {
    for (const Ptr<T>& row : Rows<T>(table)) {
      if ((*row).*field == value) return row;
    }
    return nullptr;
  }

 private:
  static void Guard(const std::string& table, const std::function<void()>& read);

  DataText m_text;
  mutable std::map<std::pair<std::string, const void*>, std::any> m_read;
};

}  // namespace game::server
