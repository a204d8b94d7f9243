// Tells that the hero challenge has opened, with gear that suits it, and leads there.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class GiftOnShow;
class ItemPrefab;

class ViewTiny_AdvanceNotice : public IView_Tiny {
 public:
  void Init();
  ActionDefault m_actOut;  // when it has gone
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  void GoChallenge();

  Ref<ClickDad> m_btnGo, m_btnRod, m_btnReel, m_btnLure, m_btnLine;
  Ref<ItemPrefab> itemPrefab;  // while one of these four is held
  Ref<GiftOnShow> m_gear;
  FIELDS(ViewTiny_AdvanceNotice, m_btnGo, m_btnRod, m_btnReel, m_btnLure, m_btnLine, itemPrefab, m_gear)
  OPERATIONS(ViewTiny_AdvanceNotice, Init)
};

}  // namespace game
