// What buffs do to the values of a fight, and how it is taken back.
#pragma once

#include "fishing/buffs/BuffData.h"

namespace game {

struct BuffProcessor {
  // Before each fight.
  static void Begin();
  // Changes count from the usual value: a second one replaces the first, and once taken back none is left.
  static void Apply(const BuffFactor& change);
  static void Restore(EBuffProcessor factor);
  static void RestoreBlindness() { Restore(EBuffProcessor::Blindness); }

  static inline bool Guard = false;  // the fish can be given better defences
  static inline bool Super = false;  // reeling doesn't hurt it
  static inline bool CanCounter = false;
  static inline bool TensionConstant = false, TensionCantUp = false, TensionCantDown = false;
  static inline bool HighDropBlood = false;  // the anger skill hurts more often
  static inline bool DoubleAnger = false;    // anger fills a second bar
};

}  // namespace game
