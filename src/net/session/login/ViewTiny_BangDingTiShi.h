// Reminds a player who has just paid to bind a phone number.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_BangDingTiShi : public IView_Tiny {
 protected:
  void OnCreated() override;

 private:
  void BangDing();
  Ref<ClickDad> m_bangDing, m_quXiao, m_tuiChu;
  Ref<Label> m_tiShiText, m_tsWenziText;
  FIELDS(ViewTiny_BangDingTiShi, m_bangDing, m_quXiao, m_tuiChu, m_tiShiText, m_tsWenziText)
};

}  // namespace game
