/*
 * Keeps small named settings as ints, floats and texts in memory and in one JSON file in the data
 * folder. Reading and setting both go through Get, which loads the file whenever the data folder
 * is not the one it knows. Setting only marks the values as changed; a step in the Input phase
 * writes them a little later, and a last saving is registered for the program's end.
 */
#include <cstdlib>

#include "engine/device.h"
#include "engine/frame.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"

namespace engine {

namespace {

constexpr float kSaveAfter = 1, kAgainAfter = 10;  // seconds

struct Store {
  Map<std::string, int> ints;
  Map<std::string, float> floats;
  Map<std::string, std::string> texts;
  FIELDS(Store, ints, floats, texts)

  void Delete(std::string_view key) {
    ints.erase(key);
    floats.erase(key);
    texts.erase(key);
  }
};

struct Kept {
  Store store;
  std::string folder;
  bool changed = false, failed = false;
  float waited = 0;

  void Load() {
    folder = Resources::dataFolder();
    store = {};
    failed = false;
    const auto text = Files::ReadText(file());
    // A missing or blank file just means no preferences yet. Only text that is there and cannot be
    // read is moved aside, so that the next saving does not write over it.
    if (!text || ReadJson(*text, store) || Text::Trim(*text).empty()) return;
    Log::Error(file() + ": cannot be read, and is kept as preferences.broken");
    Files::Rename(file(), file() + ".broken");
  }

  void Save() {
    if (!changed) return;
    // A failed write leaves `changed` set, so SaveSoon tries again, after ten seconds instead of
    // one. Only the first failure in a row is logged.
    changed = !Files::Write(file(), ToJson(store));
    waited = 0;
    if (changed && !failed) Log::Error(file() + ": cannot be written");
    failed = changed;
  }

  std::string file() const { return folder + "/preferences"; }
};

// Of the present data folder.
Kept& Get() {
  // Never deleted, because the saving at exit still uses it.
  static Kept& kept = *[] {
    ToJson(Store());  // what that needs must be there first, or it is gone before the last saving
    std::atexit(&Preferences::Save);
    return new Kept;
  }();
  if (kept.folder != Resources::dataFolder()) {
    // Before loading, as Save still writes to the old folder and Load replaces both folder and
    // values.
    kept.Save();
    kept.Load();
  }
  return kept;
}

Store& Change() {
  Kept& kept = Get();
  // The wait counts from the first unsaved change. Later ones do not put it off, so a value that
  // changes in every frame is still written about once a second.
  if (!kept.changed) kept.waited = 0;
  kept.changed = true;
  return kept.store;
}

// What JSON can hold: broken bytes would cost the whole file.
std::string Sound(std::string_view text) { return Text::FromUtf32(Text::ToUtf32(text)); }

template <class V>
void Put(Map<std::string, V> Store::* values, std::string_view key, V value) {
  const std::string name = Sound(key);
  const V* present = (Get().store.*values).get(name);
  if (present && *present == value) return;
  Store& store = Change();
  // A name has one type at a time: after a text is set over an int, Int gives `otherwise`.
  store.Delete(name);
  (store.*values).Set(name, std::move(value));
}

void SaveSoon(float seconds) {
  Kept& kept = Get();
  kept.waited += seconds;
  if (kept.changed && kept.waited >= (kept.failed ? kAgainAfter : kSaveAfter)) kept.Save();
}
const JoinFrame step(Phase::Input, &SaveSoon);

}  // namespace

bool Preferences::Has(std::string_view key) {
  const std::string name = Sound(key);
  const Store& store = Get().store;
  return store.ints.contains(name) || store.floats.contains(name) || store.texts.contains(name);
}

int Preferences::Int(std::string_view key, int otherwise) { return Get().store.ints.value(Sound(key), otherwise); }
float Preferences::Float(std::string_view key, float otherwise) {
  return Get().store.floats.value(Sound(key), otherwise);
}
std::string Preferences::Text(std::string_view key, std::string_view otherwise) {
  return Get().store.texts.value(Sound(key), std::string(otherwise));
}

void Preferences::Set(std::string_view key, int value) { Put(&Store::ints, key, value); }
void Preferences::Set(std::string_view key, float value) { Put(&Store::floats, key, value); }
void Preferences::Set(std::string_view key, std::string_view value) { Put(&Store::texts, key, Sound(value)); }

void Preferences::Delete(std::string_view key) {
  if (Has(key)) Change().Delete(Sound(key));
}

void Preferences::DeleteAll() { Change() = {}; }
void Preferences::Save() { Get().Save(); }

}  // namespace engine
