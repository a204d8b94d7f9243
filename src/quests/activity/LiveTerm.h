// Something that earns activity points, and the way to it.
#pragma once

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ClickDad;
struct Liveness;
struct LivenessData;

class LiveTerm : public Component {
 public:
  void Init(const LivenessData& row, const Liveness& today);
  static bool IsKnown(const LivenessData& row);
  // False as well for a type that isn't known, so the answer alone doesn't tell whether the row
  // can be shown.
  static bool IsDone(const LivenessData& row, const Liveness& today);

 private:
  // Takes the LiveType of the row, not a position in the table of kinds.
  void Go(int kind);
  Ref<Sprite> m_icon, m_background;
  Ref<Label> m_title, m_points, m_count;
  Ref<Slider> m_bar;
  Ref<ClickDad> m_btnGo;
  Ref<Node> m_done;
  FIELDS(LiveTerm, m_icon, m_background, m_title, m_points, m_count, m_bar, m_btnGo, m_done)
};

}  // namespace game
