// One fishing place among those to choose from.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class CheckPointItem : public Component {
 public:
  void Init(int index);
  // 0 above the centre, 1 in it, 2 below; the others are out of view.
  void PlayAnima(int slot, float seconds);

 private:
  void _GoFishClick();
  int _iCurPlaceId = 0;
  bool m_isOpen = false, _bCanClick = true;
  Ref<Label> m_lblLevel, m_lblPointName, place, m_lblLevelDesc;
  Ref<Node> m_btnGoScene, m_objLock;
  FIELDS(CheckPointItem, m_lblLevel, m_lblPointName, place, m_lblLevelDesc, m_btnGoScene, m_objLock)
  OPERATIONS(CheckPointItem, _GoFishClick)
};

}  // namespace game
