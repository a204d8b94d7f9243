// The game's log: lines start with the time of day and the frame. Silent until the start-up object switches it on. Any
// thread may log.
#pragma once

#include <atomic>
#include <string_view>

namespace game {

struct Debugger {
  static inline std::atomic<bool> useLog = false;

  static void Log(std::string_view text);
  static void LogWarning(std::string_view text);
  static void LogError(std::string_view text);
};

struct zq_Debugger : Debugger {
  static void LogAtFrame(std::string_view text);  // with the frame's full number
};

}  // namespace game
