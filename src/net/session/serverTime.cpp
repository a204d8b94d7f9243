#include "net/session/serverTime.h"

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"

namespace game {

namespace {

void OnServerTime(const std::string& data) {
  if (!ToolTime::SetSerTime(data)) return;
  Debugger::Log("res GetServerTime : " + ToolTime::SerTimeNewest.Text());
}

}  // namespace

void ZqUtil::GetServerTime() {
  if (!NetLogin::IsTcp || !NetLogin::ConnSUC()) return;
  const auto res = Ptr<proto::ResGetServerTime>::New();
  res->ActS = &OnServerTime;
  NetLogin::GetServerTime(Ptr<proto::ReqGetServerTime>::New(nullptr, nullptr), res);
}

}  // namespace game
