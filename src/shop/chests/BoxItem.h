// One of the things that a chest can hold, in a ring of them that turns: every cell goes from slot to slot, and the one
// in the second slot is large and lights up in the colour of its grade.
#pragma once

#include <vector>

#include "engine/object.h"
#include "engine/routine.h"

namespace game {
using namespace engine;

class IconItem;
struct zq_GachaItemData;

class BoxItem : public Component {
 public:
  void Init(const zq_GachaItemData& data, int idx, const std::vector<Vec3>& poslist, int maxCnt);
  Routine PlayAn();
  Routine PlayAnima(int _NextIdx);
  void StopAllIe();
  // The slots after the third are all the same, but for the last cell's.
  static int SlotOf(int idx, int maxCnt);

 private:
  void UpdateStar(std::string_view id);

  int m_iNomalIdx = 0, _MaxCnt = 0, m_Grid = 1;
  std::vector<Vec3> _Pos;
  RoutineHandle m_turning;
  Ref<IconItem> mIcon;
  Ref<Label> m_lblName, m_lblCnt;
  Ref<Grid> mGrid;
  Ref<Particles> m_light_1, m_light_2;
  std::vector<Color> lightColors;  // by grade
  FIELDS(BoxItem, mIcon, m_lblName, m_lblCnt, mGrid, m_light_1, m_light_2, lightColors)
};

}  // namespace game
