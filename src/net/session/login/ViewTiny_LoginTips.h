// Tells how binding an account or logging in with one went.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_LoginTips : public IView_Tiny {
 public:
  // 1: bound. 2: the account belongs to another player. 10: no network. 20: already bound to the account `msg`.
  void Show(int state, std::string_view msg);

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Tell(bool success, std::string_view title, std::string_view content);
  Ref<Node> m_goLoginSuccess, m_goLoginFailed;
  Ref<Label> m_lblTitleSuccess, m_lblContentSuccess, m_lblTitleFailed, m_lblContentFailed;
  Ref<Sprite> m_sprCircle, m_sprCheck;
  Ref<ClickDad> m_btnOK;
  bool m_bIsPlayCircleAnim = false;
  float _QuanTimer = 0.3F, _DuiTimer = 0.8F;
  FIELDS(ViewTiny_LoginTips, m_goLoginSuccess, m_lblTitleSuccess, m_lblContentSuccess, m_goLoginFailed,
         m_lblTitleFailed, m_lblContentFailed, m_sprCircle, m_sprCheck, m_btnOK)
};

}  // namespace game
