// A bar of small icons: those that show stand one after the other, in the order of the layout.
//
//   <node component="zq_IconGrid" arrangement="Horizontal" cellWidth="100">
//     <sprite component="IconReward" … />
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(Arrangement, Horizontal, Vertical, CellSnap)

class zq_IconGrid : public Component {
 public:
  void AddSortList(const Ref<Node>& icon);     // it shows
  void RemoveSortList(const Ref<Node>& icon);  // it hides
  void RePosition();

 protected:
  void OnCreated() override;
  void OnShown() override;

 private:
  float cellWidth = 200, cellHeight = 100;  // to the left, and down
  Arrangement arrangement = Arrangement::Vertical;
  Ref<Sprite> spr_BG;                                  // optional; as wide as the icons
  std::vector<Ref<Node>> list, list_Sort, list_LayUp;  // all in the order of the layout; shown; hidden
  FIELDS(zq_IconGrid, cellWidth, cellHeight, arrangement, spr_BG)
};

}  // namespace game
