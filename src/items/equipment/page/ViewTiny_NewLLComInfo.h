// A lure or line beside the one that the player wears.
#pragma once

#include "items/StoreItem.h"
#include "ui/window/IView.h"

namespace game {

class UI_LureLineInfo;

class ViewTiny_NewLLComInfo : public IView_Tiny {
 public:
  static Ref<ViewTiny_NewLLComInfo> Instance();
  ActionDefault ActOut;  // when it closes
  void Open(const Ptr<StoreItem>& data, bool refresh);
  void Out() override;

 private:
  Ref<UI_LureLineInfo> m_CurrentEquip, m_CompareEquip;  // the chosen one and the worn one
  FIELDS(ViewTiny_NewLLComInfo, m_CurrentEquip, m_CompareEquip)
};

}  // namespace game
