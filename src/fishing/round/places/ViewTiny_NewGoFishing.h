// The choice of a fishing place: a globe, and before it the places one above the other.
#pragma once

#include "ui/window/IView.h"

namespace game {

class CheckPointItem;

class ViewTiny_NewGoFishing : public IView_Tiny {
 public:
  void Show();
  // The marker of the chosen place and the line to it go, so that other windows can open above.
  static void HideGuide();

 private:
  void _UpClick() { Step(-1); }
  void _DownClick() { Step(1); }
  void Step(int by);
  void Arrange(float seconds);
  int m_iMoveIdx = 0;
  std::vector<Ref<CheckPointItem>> SceneItemList;
  Ref<Node> m_objEarth;
  FIELDS(ViewTiny_NewGoFishing, SceneItemList, m_objEarth)
  OPERATIONS(ViewTiny_NewGoFishing, _UpClick, _DownClick)
};

}  // namespace game
