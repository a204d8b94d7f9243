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

 private:
  struct Member {
    std::string key;
    const Field* field = nullptr;  // null: an empty object
    bool isRead = true;
  };
  std::vector<Member> m_members;
};

}  // namespace game
