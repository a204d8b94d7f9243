// Asks by which of two messengers the player wants to log in.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_WXQQLoad : public IView_Tiny {
 public:
  static Ref<ViewTiny_WXQQLoad> Instance();

  static constexpr int QQ = 1, WeChat = 2;
  void Show(ActionGeneric<int> act);  // gets the choice

 protected:
  void OnCreated() override;

 private:
  void Choose(int messenger);
  Ref<ClickDad> BtnWX, BtnQQ;
  ActionGeneric<int> m_act;
  FIELDS(ViewTiny_WXQQLoad, BtnWX, BtnQQ)
};

}  // namespace game
