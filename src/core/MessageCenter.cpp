/*
 * Keeps one table from message type to a combined callback, which all four calls share. Adding
 * makes the entry for a type when there is none, removing takes the handler out of it, and sending
 * runs what is there before it returns to the caller. Under the MessageLog switch the first three
 * write a log line before they act.
 */
#include "core/MessageCenter.h"

#include "core/DebugSwitches.h"
#include "core/Debugger.h"

namespace game {

namespace {

// Built on first use, so listeners added during static initialisation of other files find it
// ready.
Map<std::string, DelMessageDelivery>& Messages() {
  static Map<std::string, DelMessageDelivery> messages;
  return messages;
}

void Note(const char* what, std::string_view messageType, const std::string& more) {
  Debugger::Log(what + std::string(messageType) + more);
}

}  // namespace

void MessageCenter::AddMsgListener(std::string_view messageType, const DelMessageDelivery& handler) {
  if (zq_DebugSwitch::MessageLog) Note("Message: ", messageType, " Method: " + handler.name());
  Messages()[messageType] += handler;
}

void MessageCenter::RemoveMsgListener(std::string_view messageType, const DelMessageDelivery& handler) {
  if (zq_DebugSwitch::MessageLog) Note("ReMoveMessage: ", messageType, " Method: " + handler.name());
  // get instead of [], so that removing from an unknown type makes no entry.
  if (DelMessageDelivery* handlers = Messages().get(messageType)) *handlers -= handler;
}

void MessageCenter::SendMessage(std::string_view messageType, const KeyValuesUpdate& kv) {
  if (zq_DebugSwitch::MessageLog) Note("SendMessage: ", messageType, " Method: " + kv.Key);
  if (const DelMessageDelivery* handlers = Messages().get(messageType)) (*handlers)(kv);
}

void MessageCenter::ClearALLMsgListener() { Messages().clear(); }

}  // namespace game
