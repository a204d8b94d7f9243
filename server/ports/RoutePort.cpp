/*
 * Answers one request, ReqServerAddr, with the address and port set on the object, as JSON; any
 * other request is logged and gets no message.
 */
#include "server/ports/RoutePort.h"

#include "engine/json.h"
#include "engine/log.h"
#include "net/transport/records/AccountRecords.h"

namespace game::server {

std::optional<TextMessage> RoutePort::Take(int, const RequestRow& request, const std::string&, const Trouble& trouble) {
  if (!Is(request, requests::ReqServerAddr)) {
    Log::Warning(std::string("The route server doesn't answer ") + request.name);
    return {};
  }
  ResAddr reply;
  // Only a trouble of kind state passes its own number on; otherwise State is 1.
  reply.State = trouble.kind == TroubleKind::state ? trouble.number : 1;
  reply.IP = address;
  reply.Port = port;
  return TextMessage(ToJson(reply));
}

}  // namespace game::server
