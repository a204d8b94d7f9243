// A long list with few cells: as many as fit its view, and three to spare. A cell that has left the view on one side
// comes back at the other with the next entry. It stands on the grid of a scroll view; see ZqTools.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class RecyclingList : public Component {
 public:
  using Fill = Callback<void(Ref<Node>, int)>;  // shows the entry of that number in a cell

  enum class Way { Back = -1, On = 1 };  // where the next cell lies: down or left, up or right
  // Replaces all that the grid holds. The list stands at its start again.
  void Build(const Ref<Node>& cell, Way way, int count, Fill fill);
  // Shows other entries at the place where the list stands.
  void Refill(int count, Fill fill);

  // The cells from the first entry to the last that has one.
  std::vector<Ref<Node>> cells() const;
  ActionDefault onMove;  // whenever it is scrolled, unless that is beyond its start

 private:
  struct Axis;
  Axis axis() const;
  int RowInView() const;
  void MakeCells();
  void Follow();
  void SpringBack();
  const Ref<Node>& CellOf(int entry) const;
  void Bind(int entry);
  void Place(int entry);
  void PlaceAll();  // the grid's own order does not hold once cells have been moved

  Ref<Node> m_cell;
  Ref<ScrollView> m_view;
  Way m_way = Way::Back;
  Vec3 m_start{0};  // of the view's panel
  int m_count = 0, m_fit = 0;
  int m_row = 0;                   // the first one in view when cells were moved last
  int m_first = 0;                 // the first entry that has a cell
  std::vector<Ref<Node>> m_cells;  // the entry's number, divided by their count, leaves its cell's
  Fill m_fill;
};

}  // namespace game
