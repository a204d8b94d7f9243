// How many parts of a rod or reel the player has, of those that its next level takes. From
// View/Collaborative/DebrisBar.
#pragma once

#include <optional>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class DebrisBar : public Component {
 public:
  // Without a need, at the last level, it is full.
  void Show(int held, std::optional<int> need);
  // Counts the spent parts off; `done` runs at the end.
  void CountOff(int held, int cost, ActionDefault done = {});
  // Counts new parts in, one after the other.
  void CountUp(int held, int total, std::optional<int> need, float seconds, ActionDefault done = {});

 protected:
  void OnCreated() override;

 private:
  void ReduceDebrisNum();
  int m_held = 0, m_cost = 0;
  ActionDefault m_done;
  Ref<Label> m_DebrisNum;
  Ref<Sprite> m_DebrisPro;
  Ref<TweenFill> derisTween;  // from full to empty
  FIELDS(DebrisBar, m_DebrisNum, m_DebrisPro, derisTween)
};

}  // namespace game
