// Says why the login at the channel has failed, and tries again.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_LoginFail : public IView_Tiny {
 public:
  static Ref<ViewTiny_LoginFail> Instance();

  // The reason is told by PreStart::UserLoginCancel. Set ActOut right after.
  void Open(int error);
  ActionDefault ActOut;  // the way to try again

  void OnTinyEscape() override;

 protected:
  void OnCreated() override;

 private:
  void Retry();
  void Explain(int cancel);
  void Tell(std::string_view title, std::string_view reason);
  Ref<Label> lbl_Title, m_lblDesc, lbl_error;
  Ref<ClickDad> btn, m_BtnClose;
  FIELDS(ViewTiny_LoginFail, lbl_Title, m_lblDesc, lbl_error, btn, m_BtnClose)
};

}  // namespace game
