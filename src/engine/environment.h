// The sky, fog and ambient light of a scene.
#pragma once

#include "engine/object.h"

namespace engine {

// What the renderer uses as it can.
struct Environment {
  Color ambient{0.45F, 0.5F, 0.55F, 1};  // from above; from below comes a darker one
  Color skyTop{0.25F, 0.5F, 0.85F, 1}, skyBottom{0.75F, 0.88F, 0.95F, 1};
  bool fog = false;
  Color fogColor{0.7F, 0.8F, 0.9F, 1};
  float fogStart = 20, fogEnd = 200;
  float shore = 60;         // how far away stands what water mirrors
  float waterClear = 2.5F;  // how far one sees into it
  float waves = 1;
  Color glow{0, 0, 0, 1};  // added to the sky around a light, and to the water below it
  Vec3 glowFrom{0, 0, 1};  // the way to it
  static Environment& Get();
  FIELDS(Environment, ambient, skyTop, skyBottom, fog, fogColor, fogStart, fogEnd, shore, waterClear, waves)
};

// Gives its scene an environment when it is first shown.
class Surroundings : public Component {
 public:
  Environment environment;

 protected:
  void OnShown() override;
  FIELDS(Surroundings, environment)
};

}  // namespace engine
