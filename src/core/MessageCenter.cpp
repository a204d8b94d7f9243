#include "core/MessageCenter.h"

namespace game {

namespace {

Map<std::string, DelMessageDelivery>& Messages() {
  static Map<std::string, DelMessageDelivery> messages;
  return messages;
}

}  // namespace

void MessageCenter::AddMsgListener(std::string_view messageType, const DelMessageDelivery& handler) {
  Messages()[messageType] += handler;
}

void MessageCenter::RemoveMsgListener(std::string_view messageType, const DelMessageDelivery& handler) {
  if (DelMessageDelivery* handlers = Messages().get(messageType)) *handlers -= handler;
}

void MessageCenter::SendMessage(std::string_view messageType, const KeyValuesUpdate& kv) {
  if (const DelMessageDelivery* handlers = Messages().get(messageType)) (*handlers)(kv);
}

void MessageCenter::ClearALLMsgListener() { Messages().clear(); }

}  // namespace game
