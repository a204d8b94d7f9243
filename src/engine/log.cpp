/*
 * Sends log lines to one replaceable listener, or else to standard error, and turns exceptions
 * into such lines.
 */
#include "engine/log.h"

#include <cstdio>
#include <exception>
#include <mutex>

namespace engine {

namespace {

// Neither is ever destroyed: other threads may still log while the program ends.
std::mutex& Lock() {
  static std::mutex& lock = *new std::mutex;
  return lock;
}

std::function<void(LogKind, const std::string&)>& Listener() {
  static auto& listener = *new std::function<void(LogKind, const std::string&)>;
  return listener;
}

}  // namespace

void Log::Write(LogKind kind, std::string_view text) {
  // Copied under the lock but called outside it, so a listener may itself log or call Listen
  // without a deadlock.
  std::function<void(LogKind, const std::string&)> listener;
  {
    const std::scoped_lock lock(Lock());
    listener = Listener();
  }
  if (listener) return listener(kind, std::string(text));
  const char* mark = kind == LogKind::Error ? "error: " : kind == LogKind::Warning ? "warning: " : "";
  std::fprintf(stderr, "%s%.*s\n", mark, static_cast<int>(text.size()), text.data());
}

void Log::Listen(std::function<void(LogKind, const std::string&)> listener) {
  const std::scoped_lock lock(Lock());
  Listener() = std::move(listener);
}

bool Log::Guard(std::string_view where, const std::function<void()>& action) noexcept {
  try {
    action();
    return true;
  } catch (...) {
    // Building the text or the listener may throw again, and an exception that left this noexcept
    // function would end the program.
    try {
      Error(std::string(where) + ": " + Failure());
    } catch (...) {  // nothing is left to say it with
    }
    return false;
  }
}

std::string Log::Failure() {
  // Rethrows the exception being handled to learn its type; with none in flight, the bare throw
  // would end the program.
  try {
    throw;
  } catch (const std::exception& failure) {
    return failure.what();
  } catch (...) {
    return "unknown failure";
  }
}

}  // namespace engine
