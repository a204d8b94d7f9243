/*
 * Turns a push from the server into a call of the handler class that it names.
 */
#include "net/session/CommonRes.h"

#include "core/Debugger.h"
#include "core/U.h"
#include "engine/log.h"
#include "net/transport/records/AccountRecords.h"

namespace game {

REGISTER(CommonRes, Component)

void CommonRes::Receive(std::string_view data) {
  const Ptr<ResCommonData> push = U::parse<ResCommonData>(data);
  if (!push) return Debugger::LogError("A push that cannot be read");
  const ClassType* handler = ClassType::Find(push->ClassName);
  // The name comes from the server and may fit any registered class; the cast below needs a
  // CommonRes.
  if (!handler || !handler->IsA(typeid(CommonRes)) || !handler->makeComponent) {
    return Debugger::LogError("No handler for the push " + push->ClassName);
  }
  // Lives for this one push only, so DoRes must leave nothing behind that points to it.
  const std::unique_ptr<Component> made(handler->makeComponent());
  Log::Guard(push->ClassName, [&] { dynamic_cast<CommonRes&>(*made).DoRes(push->ResContent); });
}

}  // namespace game
