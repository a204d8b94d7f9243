#include "hub/settings/ViewTiny_FeedBackItem.h"

#include "core/Debugger.h"
#include "engine/json.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "net/session/NetLogin.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_FeedBackItem, IView_Tiny)

void ViewTiny_FeedBackItem::_Refer() {
  const std::string text = m_reqFeedBackText->value();
  if (Text::Trim(text).empty()) return CommUIRem::ShowCommonMark("_CommentNull");
  const Ref<NetworkPeer> peer = NetLogin::Instance ? NetLogin::Instance->peer : nullptr;
  if (!peer) return;
  peer->RegisterMessage<proto::ResFeedBack>(
      [](const Ptr<SprotoTypeBase>& msg) { OnAnswer(msg.As<TextMessage>()->Data()); });
  peer->SendMessage(Ptr<proto::ReqFeedBack>::New(text, m_Postbox->value()));
}

void ViewTiny_FeedBackItem::OnAnswer(const std::string& data) {
  std::string state;
  if (!ReadJson(data, state) || Text::ToInt(state) != 1) {
    Debugger::LogError("插入数据库失败！！！");
    return CommUIRem::ShowCommonMark("_CommentFailed");
  }
  CommUIRem::ShowCommonMark("_Commentsucceed");
  const Ref<ViewTiny_FeedBackItem> window = SingleView<ViewTiny_FeedBackItem>::Living();
  if (window && window->Running()) window->Leave();
}

// The panel that asks for a rating may have opened it.
void ViewTiny_FeedBackItem::Leave() {
  Close();
  if (const Ref<IView> rating = UI_ViewPool::Find("ViewInner_GoodPing")) rating->Out();
}

}  // namespace game
