// The machine the game runs on, and what it keeps for us.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/fields.h"
#include "engine/math.h"

namespace engine {

ENUM(Network, None, Carrier, Local)

// Each answer is the machine's own until another one is given.
struct Device {
  static std::string model();
  static void model(std::string name);
  static std::string id();        // stable for one installation
  static std::string language();  // "English", "ChineseSimplified", "ChineseTraditional" …
  static void language(std::string name);
  static Network network();
  static void network(Network network);
  static std::int64_t freeMegabytes();  // where the game keeps its data
  static void freeMegabytes(std::int64_t megabytes);
  static Vec3 tilt();
  static void tilt(Vec3 tilt);
  static std::string clipboard();
  static void clipboard(std::string_view text);
  static void Vibrate(int milliseconds);                      // 0 ends it
  static void Vibrate(const std::vector<int>& milliseconds);  // waits and vibrations in turn, a wait first
  // Ends the program in the next frame.
  static void Quit();
  // http, https and store links only; anything else is refused and logged.
  static bool OpenAddress(std::string_view address);

  // What left the program: "vibrate 200", "open https://…", "quit".
  static Callback<void(std::string)> onLeave;
};

// Values by key that stay between runs, in the run's data folder. Saved safely a moment after a change, at the end and
// by Save. A value read as another type counts as missing.
struct Preferences {
  static bool Has(std::string_view key);
  static int Int(std::string_view key, int otherwise = 0);
  static float Float(std::string_view key, float otherwise = 0);
  static std::string Text(std::string_view key, std::string_view otherwise = "");
  static void Set(std::string_view key, int value);
  static void Set(std::string_view key, float value);
  static void Set(std::string_view key, std::string_view value);
  static void Set(std::string_view key, const char* value) { Set(key, std::string_view(value)); }
  static void Delete(std::string_view key);
  static void DeleteAll();
  static void Save();
};

}  // namespace engine
