// The day's quests.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class NewDailyItem;

class ViewTiny_QuestStatus : public IView_Tiny {
 public:
  void Show();                 // a new day brings new ones
  void m_RefreshDailyItems();  // the cards anew
  void _AutoCloseNew();        // by itself, half a second later
  void In() override;
  void Out() override;

 private:
  void Count();
  void Renew() { m_RefreshDailyItems(); }

  std::vector<Ref<NewDailyItem>> m_listDailyItem;
  Ref<Label> m_lblResidueNum;
  int m_pause = 0;  // seconds until a refresh is tried again
  int m_nextPause = 5;
  bool m_isAsking = false;
  FIELDS(ViewTiny_QuestStatus, m_listDailyItem, m_lblResidueNum)
  OPERATIONS(ViewTiny_QuestStatus, Show, Renew, _AutoCloseNew)
};

}  // namespace game
