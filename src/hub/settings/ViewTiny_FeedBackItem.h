// The player writes to the makers.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_FeedBackItem : public IView_Tiny {
 private:
  void _Refer();
  void Leave();

  Ref<InputField> m_reqFeedBackText, m_Postbox;
  FIELDS(ViewTiny_FeedBackItem, m_reqFeedBackText, m_Postbox)
  OPERATIONS(ViewTiny_FeedBackItem, _Refer, Leave)
};

}  // namespace game
