// A lure or line in detail.
#pragma once

#include "items/StoreItem.h"
#include "ui/window/IView.h"

namespace game {

class UI_LureLineInfo;

class ViewTiny_NewLLInfo : public IView_Tiny {
 public:
  static Ref<ViewTiny_NewLLInfo> Instance();
  ActionDefault ActOut;  // when it closes
  void Open(const Ptr<StoreItem>& data, bool refresh);
  void In() override;
  void Out() override;

 private:
  Ref<UI_LureLineInfo> m_CurrentEquip;
  FIELDS(ViewTiny_NewLLInfo, m_CurrentEquip)
};

}  // namespace game
