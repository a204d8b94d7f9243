// Moves a boss's model by the curves "Y", "Z" and "RotY" of its animator, while one of the listed states plays, and
// tells when such a state has ended. It stands beside the animator.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/animator.h"

namespace game {

class FishAnimY : public Component {
 public:
  std::vector<std::string> states;

  // At the end of any listed state the action under the current name runs.
  static inline std::string CurrState;
  static inline Map<std::string, ActionDefault> OnExitDic;

 protected:
  void OnCreated() override;
  void OnShown() override { isPlaying = false; }
  void LateTick() override;
  // By the curves, in the model's size.
  virtual void Move(Vec3 offset) { node()->position(_fishPos + offset); }

 private:
  void OnStateEnd(std::string state);
  bool Carries(std::string_view state) const;

  Ref<StateAnimator> animator;
  Vec3 _fishPos{0};  // where the state began
  bool isPlaying = false;
  FIELDS(FishAnimY, states)
};

// The curves are speeds.
class FishAnimYSeep : public FishAnimY {
 protected:
  void Move(Vec3 offset) override;
};

}  // namespace game
