// What earns activity points today, and the chests that come with them.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class BoxReward;
class LiveBox;
class LiveTerm;

class ViewTiny_Liveness : public IView_Tiny {
 public:
  void Show();
  void LiveCtrl();  // all anew

 private:
  void Renew() { LiveCtrl(); }
  void LiveRefreshCtrl();
  // Its body is in the .cpp, which is enough as long as it's only used there.
  template <class Cell>
  std::vector<Ref<Cell>> Cells(const Ref<Node>& parent, const Ref<Cell>& cell, std::size_t count);

  Ref<Label> m_lblNow, m_lblWeek;
  Ref<Slider> m_progress;
  Ref<ScrollView> m_scroll;
  Ref<Grid> m_rows;
  Ref<Node> m_dayBoxes, m_weekBoxes;
  // This one and m_box are patterns: they are copied for the cells and stay inactive themselves.
  // m_box serves both the day and the week.
  Ref<LiveTerm> m_term;
  Ref<LiveBox> m_box;
  Ref<BoxReward> m_inside;
  FIELDS(ViewTiny_Liveness, m_lblNow, m_lblWeek, m_progress, m_scroll, m_rows, m_dayBoxes, m_weekBoxes, m_term, m_box,
         m_inside)
  OPERATIONS(ViewTiny_Liveness, Show, Renew)
};

}  // namespace game
