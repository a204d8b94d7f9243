// The build for the international store.
#pragma once

namespace game {

struct AndroidPGoogle {
  // Also true in English: then prices and amounts have their international form.
  static bool IsGoogle();
};

}  // namespace game
