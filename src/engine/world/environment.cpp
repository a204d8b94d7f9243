/*
 * Holds the one Environment that all share, which the Surroundings shown last overwrites, and
 * lists lights while they are shown.
 */
#include "engine/environment.h"
#include "engine/model.h"
#include "engine/world/shown.h"

namespace engine {

Environment& Environment::Get() {
  static Environment environment;
  return environment;
}

void Surroundings::OnShown() { Environment::Get() = environment; }

void Light::OnShown() { Shown<Light>::Add(this); }
void Light::OnHidden() { Shown<Light>::Remove(this); }

REGISTER(Light, Component)
REGISTER(Surroundings, Component)

}  // namespace engine
