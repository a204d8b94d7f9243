// Turns a grid inside a scroll view into a recycling list of cells of the class T.
//
//   ZqTools::CreateScrollView<FishRankItem>(kind, grid, m_goRow, ranks);    the first time
//   ZqTools::MainDatasCtrl<FishRankItem>(kind, grid, newRanks);             from then on
//
// The list makes and places the cells; a cell shows an entry in FillItem(kind, datas, index), or FillItem(datas, index)
// on the season pass.
#pragma once

#include "engine/widgets.h"
#include "ui/list/RecyclingList.h"

namespace game {

struct ZqTools {
  // To the next entries it is scrolled up, or to the right.
  template <class T, class D>
  static void CreateScrollView(int type, const Ref<Grid>& grid, const Ref<Node>& cell, std::vector<D> datas) {
    const int count = static_cast<int>(datas.size());
    List(grid)->Build(cell, RecyclingList::Way::Back, count, Filler<T>(std::move(datas), type));
  }
  template <class T, class D>
  static void MainDatasCtrl(int type, const Ref<Grid>& grid, std::vector<D> datas) {
    const int count = static_cast<int>(datas.size());
    List(grid)->Refill(count, Filler<T>(std::move(datas), type));
  }

  // The other way round. `onMove` runs whenever it is scrolled.
  template <class T, class D>
  static void CreateSeasonTheoryScrollView(const Ref<Grid>& grid, const Ref<Node>& cell, std::vector<D> datas,
                                           ActionDefault onMove = {}) {
    const int count = static_cast<int>(datas.size());
    List(grid)->onMove = std::move(onMove);
    List(grid)->Build(cell, RecyclingList::Way::On, count, Filler<T>(std::move(datas)));
  }
  template <class T, class D>
  static void MainSeasonTheoryDatasCtrl(const Ref<Grid>& grid, std::vector<D> datas) {
    const int count = static_cast<int>(datas.size());
    List(grid)->Refill(count, Filler<T>(std::move(datas)));
  }

 private:
  static Ref<RecyclingList> List(const Ref<Grid>& grid) { return grid->node()->GetOrAdd<RecyclingList>(); }
  template <class T, class D, class... Kind>
  static RecyclingList::Fill Filler(std::vector<D> datas, Kind... kind) {
    return [datas = std::move(datas), kind...](const Ref<Node>& cell, int index) {
      cell->Get<T>()->FillItem(kind..., datas, index);
    };
  }
};

}  // namespace game
