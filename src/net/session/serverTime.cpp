#include "net/session/serverTime.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "engine/time.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"

namespace game {

namespace {

std::optional<double> asked;  // when; none: it comes by itself, as the server's clock has been set

// It was that time when the server answered, which may be a while ago: a clock that can be right stays as it is.
void OnServerTime(const std::string& data) {
  const DateTime before = ToolTime::SerTimeNewest;
  if (!ToolTime::SetSerTime(data)) return;
  const double now = Time::real(), waited = now - std::exchange(asked, std::nullopt).value_or(now);
  const DateTime told = ToolTime::SerTimeNewest;
  ToolTime::SerTimeNewest = std::clamp(before, told, told.AddSeconds(waited));
  Debugger::Log("res GetServerTime : " + ToolTime::SerTimeNewest.Text());
}

}  // namespace

void ZqUtil::GetServerTime() {
  if (!NetLogin::IsTcp || !NetLogin::ConnSUC()) return;
  asked = Time::real();
  const auto res = Ptr<proto::ResGetServerTime>::New();
  res->ActS = &OnServerTime;
  NetLogin::GetServerTime(Ptr<proto::ReqGetServerTime>::New(nullptr, nullptr), res);
}

}  // namespace game
