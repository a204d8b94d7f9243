// What buffs and skills do to the values of a fight, and how it is taken back.
#pragma once

namespace game {

struct BuffProcessor {
  // Set anew at the start of each fight.
  static inline bool Guard = false, Super = false, CanCounter = false, TensionConstant = false, TensionCantUp = false,
                     TensionCantDown = false, HighDropBlood = false, DoubleAnger = false;

  static void RestoreBlindness();
};

}  // namespace game
