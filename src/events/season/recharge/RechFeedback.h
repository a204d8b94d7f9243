// The page that announces the events for purchases, with its tab in the hub.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class RechargeFeedbackIconCtr : public WelfareRewardIconBase {
 protected:
  void CreateUI() override;
};

class RechFeedback : public Component {
 public:
  void Show(const std::string& name);  // in reports

 private:
  Ref<ClickDad> m_Btn;  // to the store
  FIELDS(RechFeedback, m_Btn)
};

}  // namespace game
