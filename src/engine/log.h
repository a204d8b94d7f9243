// The program's log. May be called from every thread.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogKind { Info, Warning, Error };

struct Log {
  static void Info(std::string_view text) { Write(LogKind::Info, text); }
  static void Warning(std::string_view text) { Write(LogKind::Warning, text); }
  static void Error(std::string_view text) { Write(LogKind::Error, text); }
  static void Write(LogKind kind, std::string_view text);

  // Lines go to the standard error output unless somebody takes them. The listener may be called from any thread.
  static void Listen(std::function<void(LogKind, const std::string&)> listener);

  // Runs the action; an exception ends it and is logged as "<where>: <text>". Tells whether it came through.
  static bool Guard(std::string_view where, const std::function<void()>& action) noexcept;
  // Inside a catch (...): the text of the exception on the way.
  static std::string Failure();
};

}  // namespace engine
