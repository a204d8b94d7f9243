// The start-up object: the one component that lives for the whole run and serves all scenes.
#pragma once

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class PreStart : public Component {
 public:
  static Ref<PreStart> Instance;

  // Runs a routine on the start-up object, so that it outlives the caller's window and scene.
  static RoutineHandle GoCoroutine(Routine routine);
  static void EndCoroutine(const RoutineHandle& routine);

  // The screen in interface units; 0 before the loading screen has been set up.
  static int ScreenWidth();
  static int ScreenHeight();

  static inline bool IsGoogleLang = false;
  // When the next point of energy is due, by the server's clock.
  static inline DateTime time_EnergyRefreshTime;

 protected:
  void OnCreated() override;
};

}  // namespace game
