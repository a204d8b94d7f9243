// A tab of the windows with gifts and events, and its page.
#pragma once

#include <string>

#include "engine/object.h"
#include "events/framework/WelfareRewardUIType.h"

namespace game {
using namespace engine;

class ClickDad;

class WelfareRewardIconBase : public Component {
 public:
  // The player has chosen it.
  virtual void ShowCtr();
  virtual void CloseEvent();

 protected:
  void OnCreated() override;
  virtual void CreateUI() {}  // before its page shows for the first time
  virtual void ShowUI() {}    // whenever it shows

  WelfareRewardUIType type = WelfareRewardUIType::NULL0;
  std::string eventName;       // in reports
  std::string IconName, Name;  // its picture and the key of its title
  Ref<ClickDad> m_Btn;
  Ref<Node> m_CanReceiveObj, UIObj;  // its mark and its page
  FIELDS(WelfareRewardIconBase, IconName, Name, m_Btn, m_CanReceiveObj, UIObj)

 private:
  bool m_isMade = false;
};

}  // namespace game
