// How records stand in the local save files: members under short keys, in a fixed order.
#pragma once

#include <string_view>
#include <vector>

#include "core/JSONObject.h"
#include "engine/fields.h"

namespace game {

class SavedForm {
 public:
  // "t1=m_nLevel t2=m_iExp …", in the order of writing. ">t17=…" is written but not read; ">t50={}" is an empty object.
  // Members that are lists of records hold each record's members as "t1", "t2" … in the order of its fields.
  SavedForm(const ClassType& type, std::string_view members);

  void Write(const void* record, JSONObject to) const;
  // What is missing reads as 0, false or an empty text; lists are added to what the record holds.
  void Read(void* record, JSONObject from) const;

  // A small record alone, by the numbers of its fields: "t1", "t2" …
  static void WriteFields(const ClassType& type, const void* record, JSONObject to);
  static void ReadFields(const ClassType& type, void* record, const JSONObject& from, std::string_view prefix = "t");

 private:
  struct Member {
    std::string key;
    const Field* field = nullptr;  // null: an empty object
    bool isRead = true;
  };
  std::vector<Member> m_members;
};

template <class T>
void DataToJsonNew(const T& record, JSONObject to) {
  SavedForm::WriteFields(ClassOf<T>(), &record, to);
}
template <class T>
void DataSetFromJson(T& record, const JSONObject& from) {
  SavedForm::ReadFields(ClassOf<T>(), &record, from);
}
// What older versions wrote.
template <class T>
void CompatibleHistoryJson(T& record, const JSONObject& from) {
  SavedForm::ReadFields(ClassOf<T>(), &record, from, "m");
}

}  // namespace game
