// Draws an option of a rod before the player's eyes: other ones fall past, then the real one settles.
//
//   for (const std::string& text : others) roll->_InstantiatePrefab()->text(text);
//   View_Masks::Lock(true);
//   roll->PlayRollAnima(true);
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ItemRoll : public Component {
 public:
  Ref<Label> m_lblRealOption;
  std::vector<Ref<Label>> m_listRollRodOption;  // those that fall past, up to the first without a text

  Ref<Label> _InstantiatePrefab();  // one more of them
  // The last of several rolls gives back the input lock that the host has taken.
  void PlayRollAnima(bool bLast);

 private:
  Routine _RandomAttr(bool bLast);
  Ref<Node> m_tmRollOption;
  FIELDS(ItemRoll, m_lblRealOption, m_tmRollOption)
};

}  // namespace game
