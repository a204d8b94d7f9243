#include "core/Debugger.h"

#include "engine/log.h"
#include "engine/time.h"
#include "engine/values.h"

namespace game {

namespace {

// "9:5:3.7-12: text", without padding.
void Write(engine::LogKind kind, std::string_view text) {
  if (!Debugger::useLog) return;
  const engine::DateTime now = engine::DateTime::Now();
  const std::string prefix =
      now.Text("H:m:s.") + std::to_string(now.millisecond()) + "-" + std::to_string(engine::Time::frame() % 999) + ": ";
  engine::Log::Write(kind, prefix + std::string(text));
}

}  // namespace

void Debugger::Log(std::string_view text) { Write(engine::LogKind::Info, text); }
void Debugger::LogWarning(std::string_view text) { Write(engine::LogKind::Warning, text); }
void Debugger::LogError(std::string_view text) { Write(engine::LogKind::Error, text); }

void zq_Debugger::LogAtFrame(std::string_view text) {
  Log("[" + std::to_string(engine::Time::frame()) + "]" + std::string(text));
}

}  // namespace game
