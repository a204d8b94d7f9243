#include "hub/settings/ViewTiny_FeedBackItem.h"

#include "engine/widgets.h"
#include "hub/settings/feedback.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_FeedBackItem, IView_Tiny)

void ViewTiny_FeedBackItem::_Refer() {
  SendFeedback(m_reqFeedBackText->value(), m_Postbox->value(), {this, [this] {
                                                                  if (Running()) Leave();
                                                                }});
}

// The panel that asks for a rating may have opened it.
void ViewTiny_FeedBackItem::Leave() {
  Close();
  if (const Ref<IView> rating = UI_ViewPool::Find("ViewInner_GoodPing")) rating->Out();
}

}  // namespace game
