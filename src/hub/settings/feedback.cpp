/*
 * Sends the player's text and email to the server and turns the reply into a short message on
 * screen. SendFeedback registers the reply handler and then sends the request; OnAnswer judges the
 * reply and runs the caller's callback on success alone.
 */
#include "hub/settings/feedback.h"

#include "core/Debugger.h"
#include "engine/json.h"
#include "engine/text.h"
#include "net/session/NetLogin.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

void OnAnswer(const std::string& data, const ActionDefault& arrived) {
  std::string state;
  // Unreadable JSON and a state other than 1 both count as failure, and then `arrived` does not
  // run.
  if (!ReadJson(data, state) || Text::ToInt(state) != 1) {
    Debugger::LogError("插入数据库失败！！！");
    return CommUIRem::ShowCommonMark("_CommentFailed");
  }
  CommUIRem::ShowCommonMark("_Commentsucceed");
  arrived();
}

}  // namespace

void SendFeedback(const std::string& text, const std::string& email, ActionDefault arrived) {
  if (Text::Trim(text).empty()) return CommUIRem::ShowCommonMark("_CommentNull");
  const Ref<NetworkPeer> peer = NetLogin::Instance ? NetLogin::Instance->peer : nullptr;
  if (!peer) return;
  // Registered before the request goes out, so that the handler is in place when the answer comes.
  peer->RegisterMessage<proto::ResFeedBack>([arrived = std::move(arrived)](const Ptr<SprotoTypeBase>& msg) {
    OnAnswer(msg.As<TextMessage>()->Data(), arrived);
  });
  peer->SendMessage(Ptr<proto::ReqFeedBack>::New(text, email));
}

}  // namespace game
