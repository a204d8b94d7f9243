// Redeems a gift code. What it brings shows in the reward popup, anything else as a notice.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class ViewTiny_CommonPrompt;
struct CDKResponse;
struct exchangeitem;

class ViewTiny_GetCDK : public IView_Tiny {
 public:
  void Show() { Open(); }
  // The answer counts also when the window has gone.
  void CDKFind(const std::string& code);
  // Gives the player what the web service has answered.
  static void RewardItem(const std::vector<Ptr<exchangeitem>>& items);

 private:
  void Send();
  static void CdkGoClick(const CDKResponse& reply, const Ref<ViewTiny_GetCDK>& window);
  void PopDiag(std::string_view msg);

  Ref<InputField> m_Input;
  Ref<ViewTiny_CommonPrompt> m_prompt;  // one at a time
  FIELDS(ViewTiny_GetCDK, m_Input)
  OPERATIONS(ViewTiny_GetCDK, Send)
};

}  // namespace game
