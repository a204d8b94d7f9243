// What a wheel's page has beside the wheel: panels over it that a button opens, and in one of them what the player has
// won. Their layouts: <wheelhelp> and <wheelhistory>.
#pragma once

#include <string>
#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class UIFortuneWheelControll : public Component {
 public:
  void OpenPanel() { panel->active(true); }
  void ClosePanel() { panel->active(false); }

 private:
  Ref<Node> panel;
  FIELDS(UIFortuneWheelControll, panel)
  OPERATIONS(UIFortuneWheelControll, OpenPanel, ClosePanel)
};

// The prizes that its wheel has brought in this run, the latest first, each in the colour of its grade.
class FortuneWheelScrollViewHistory : public Component {
 public:
  void PutItemNameOnHistoryDisplay(std::string_view item, int itemCount);

 protected:
  void OnShown() override;

 private:
  void SortAndImputScrollViewLabel(std::string_view name, const char* color, int count);
  void ChangeHistoryView();

  std::string _mBuilder;
  Ref<Label> m_HistoryDisplay;
  Ref<BoxCollider> m_box;
  FIELDS(FortuneWheelScrollViewHistory, m_HistoryDisplay, m_box)
};

}  // namespace game
