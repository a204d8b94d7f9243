// All that the server keeps of one player.
#pragma once

#include "engine/json.h"
#include "player/save/SaveData.h"

namespace game::server {

struct Player {
  int UID = 0;
  std::string Device;   // on which the player began
  std::string Account;  // of a channel; empty for guests
  SaveData Data;
  Map<std::string, JsonText> Notes;

  // What a feature has to remember beside the save: a record of its own, under the record's name.
  template <class T>
  T Note() const {
    T note;
    if (const JsonText* json = Notes.get(ClassOf<T>().name)) ReadJson(json->text, note);
    return note;
  }
  template <class T>
  void Note(const T& note) {
    Notes.Set(ClassOf<T>().name, JsonText{ToJson(note)});
  }

  FIELDS(Player, UID, Device, Account, Data, Notes)
};

}  // namespace game::server
