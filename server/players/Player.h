// All that the server keeps of one player.
#pragma once

#include "engine/json.h"
#include "player/save/SaveData.h"

namespace game::server {

// What is to be done for him at a moment (server/Later.h).
struct LaterAction {
  std::string name, text;
  DateTime time;
  FIELDS(LaterAction, name, text, time)
};

// What he was answered to a request, for when it comes again.
struct GivenAnswer {
  std::int64_t time = 0;  // in Unix seconds, as the game reckons them
  std::string answer;
  FIELDS(GivenAnswer, time, answer)
};

// Records that features keep, each under its own name.
using Notes = Map<std::string, JsonText>;

template <class T>
T ReadNote(const Notes& notes) {
  T note;
  if (const JsonText* json = notes.get(ClassOf<T>().name)) ReadJson(json->text, note);
  return note;
}
template <class T>
void KeepNote(Notes& notes, const T& note) {
  notes.Set(ClassOf<T>().name, JsonText{ToJson(note)});
}

struct Player {
  int UID = 0;
  std::string Device;   // on which he plays
  std::string Account;  // of a channel; empty for guests
  int ZoneOffset = 0;   // of the server as his last login told it, in seconds from UTC: the game reckons with it
  SaveData Data;
  server::Notes Notes;
  std::vector<LaterAction> Later;
  Map<std::string, GivenAnswer> Given;  // by request and what it asked

  // What a feature has to remember beside the save.
  template <class T>
  T Note() const {
    return ReadNote<T>(Notes);
  }
  template <class T>
  void Note(const T& note) {
    KeepNote(Notes, note);
  }

  FIELDS(Player, UID, Device, Account, ZoneOffset, Data, Notes, Later, Given)
};

}  // namespace game::server
