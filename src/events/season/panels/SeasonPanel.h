// A panel that the season's window opens above itself and fills by its operation Initialized. Its layout is
// View/SeasonTheory/<class>, in a frame:
//
//   <seasonpanel class="SeasonTheoryBuyLv" size="600 860">…<button sprite="close" click="Leave"/></seasonpanel>
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

struct SeasonTheory;

class SeasonPanel : public Component {
 public:
  void Leave();
  void SeeTrack();  // in its place the offer of the other track

 protected:
  // Once it is filled: above the window, its lists above itself. It pops in, or is there.
  void ComeIn(bool isShowAnim = true);
  static const SeasonTheory& Season();
  static bool HasTrack();

 private:
  Ref<Panel> m_frame;
  FIELDS(SeasonPanel, m_frame)
  OPERATIONS(SeasonPanel, Leave, SeeTrack)
};

}  // namespace game
