/*
 * Carries records to and from JSON by their field tables. A SavedForm gives each member a key of
 * its own, while WriteFields and ReadFields number the fields by their place. Both ways end in the
 * free Write and Read, which choose by the kind of value and come back to the numbered form for
 * the records inside a list.
 */
#include "player/save/SavedForm.h"

#include "engine/text.h"

namespace game {

namespace {

void Write(const ValueType& type, const void* value, std::string_view key, JSONObject& to) {
  switch (type.kind) {
    case ValueKind::Bool:
      return to.SetField(key, *static_cast<const bool*>(value));
    case ValueKind::Int:
    case ValueKind::Enum:
      return to.SetField(key, type.toInt(value));
    case ValueKind::Float:
      return to.SetField(key, static_cast<double>(*static_cast<const float*>(value)));
    case ValueKind::Text:
      return to.SetField(key, *static_cast<const std::string*>(value));
    case ValueKind::List: {
      JSONObject list = JSONObject::arr();
      // The cast is needed because entry() takes a pointer that is not const; the list is only
      // read here.
      void* entries = const_cast<void*>(value);
      for (std::size_t i = 0; i < type.count(value); ++i) {
        void* entry = type.entry(entries, i);
        // Entries are pointers, and a null one counts 0. It is left out, so a list of three with
        // one null is saved as two.
        if (type.inner().count(entry) == 0) continue;
        JSONObject record = JSONObject::obj();
        SavedForm::WriteFields(type.inner().record(), type.inner().entry(entry, 0), record);
        list.Add(record);
      }
      return to.SetField(key, list);
    }
    default:
      // Stops the save instead of silently losing a member; Read passes over such a kind.
      throw std::logic_error(std::string(key) + " has no saved form");
  }
}

void Read(const ValueType& type, void* value, const JSONObject& from) {
  switch (type.kind) {
    case ValueKind::Bool:
      *static_cast<bool*>(value) = from.b();
      return;
    case ValueKind::Int:
    case ValueKind::Enum:
      return type.fromInt(value, from.i());
    case ValueKind::Float:
      *static_cast<float*>(value) = static_cast<float>(from.n());
      return;
    case ValueKind::Text:
      *static_cast<std::string*>(value) = from.str();
      return;
    case ValueKind::List:
      // A missing list leaves the record's own untouched. Entries are appended, so reading twice
      // into one record doubles them.
      if (from.type() != JSONObject::Type::ARRAY) return;
      for (const JSONObject& entry : from.list()) {
        // Inner records are read under "t" even when the outer one was read under "m".
        SavedForm::ReadFields(type.inner().record(), type.inner().add(type.add(value)), entry);
      }
      return;
    default:
      return;
  }
}

}  // namespace

void SavedForm::WriteFields(const ClassType& type, const void* record, JSONObject to) {
  for (std::size_t i = 0; i < type.fields.size(); ++i) {
    const Field& field = type.fields[i];
    // The number is the place in FIELDS: a FishingRec has ID as "t1" and Grade as "t2". A field
    // put in between would shift the later keys and misread existing files, so new ones belong at
    // the end.
    const std::string key = "t" + std::to_string(i + 1);
    field.Read(record, [&](const void* value) { game::Write(*field.type, value, key, to); });
  }
}

void SavedForm::ReadFields(const ClassType& type, void* record, const JSONObject& from, std::string_view prefix) {
  for (std::size_t i = 0; i < type.fields.size(); ++i) {
    const Field& field = type.fields[i];
    const std::string key = std::string(prefix) + std::to_string(i + 1);
    field.Change(record, [&](void* value) { game::Read(*field.type, value, from[key]); });
  }
}

SavedForm::SavedForm(const ClassType& type, std::string_view members) {
  for (std::string& entry : Text::Split(members, " ")) {
    Member member;
    if (entry.starts_with('>')) {
      member.isRead = false;
      entry.erase(0, 1);
    }
    const std::size_t sign = entry.find('=');
    member.key = entry.substr(0, sign);
    // Without "=", find gives npos and npos + 1 is 0, so the whole entry serves as both key and
    // field name.
    const std::string name = entry.substr(sign + 1);
    member.field = type.field(name);
    // A misspelt name fails when the form is built, before anything is written.
    if (!member.field && name != "{}") throw std::logic_error(type.name + " has no field " + name);
    m_members.push_back(std::move(member));
  }
}

void SavedForm::Write(const void* record, JSONObject to) const {
  for (const Member& member : m_members) {
    if (!member.field) {
      to.SetField(member.key, JSONObject::obj());
      continue;
    }
    member.field->Read(record, [&](const void* value) { game::Write(*member.field->type, value, member.key, to); });
  }
}

void SavedForm::Read(void* record, JSONObject from) const {
  for (const Member& member : m_members) {
    if (!member.isRead) continue;
    // The field is used without a null test, so an entry with "{}" must carry the ">" that skips
    // it above.
    member.field->Change(record, [&](void* value) { game::Read(*member.field->type, value, from[member.key]); });
  }
}

}  // namespace game
