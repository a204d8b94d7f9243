// The bar at the top of all screens: the player's values, and the way back.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class OnclickEnhance;

class ViewInner_CommTops : public IViewInner {
 public:
  static Ref<ViewInner_CommTops> Instance();
  bool IsGoFishing() const;  // it serves the choice of a place

  Ref<OnclickEnhance> m_btnBack, m_btnEnergy, m_btnGold, m_btnJewel;
};

}  // namespace game
