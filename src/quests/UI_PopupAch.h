// The banner that tells of an achievement. It ends its step of the popup queue when it goes.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class UI_PopupAch : public IView_Tiny {
 public:
  static Ref<UI_PopupAch> GetInstance();  // none as long as there is no such window
  void Init(std::string_view strContent, std::string_view strDesc);
  void ShowNew();
};

}  // namespace game
