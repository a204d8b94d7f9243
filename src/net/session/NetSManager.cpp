/*
 * Unwraps a text message and passes it on when it concerns a gift code; other codes are dropped
 * without a word.
 */
#include "net/session/NetSManager.h"

#include "core/Debugger.h"
#include "engine/json.h"
#include "hub/notices/NetRec.h"
#include "web/GiftCodes.h"
#include "web/service/ProtocolMessage.h"

namespace game {

REGISTER(NetSManager, Component)

void NetSManager::OnPacket(const std::string& text) {
  const ProtocolMessage message(text);
  if (message._content.empty()) return Debugger::LogError("...OnPacket Error. protocolNull. msg:" + text);
  const Ptr<ErrorBeans> error =
      message._transcode == "ERROR" ? FromJson<ErrorBeans>(message._content) : Ptr<ErrorBeans>();
  // A refusal names its request inside the content, so that inner code is compared. If no
  // ErrorBeans can be read, the code stays "ERROR" and the text is dropped.
  const std::string code = error ? error->transcode : message._transcode;
  if (code != "CEP0001") return;
  const Ptr<exchangeResponse> answer = error ? nullptr : FromJson<exchangeResponse>(message._content);
  if (error || answer) NetRec::DogReceive_CDKFind(code, answer, error);
}

}  // namespace game
