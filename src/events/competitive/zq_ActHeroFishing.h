// Whether a round is fished against an event's hero or the world boss.
#pragma once

namespace game {

struct zq_ActHeroFishing {
  static inline bool isActHero = false;
  static inline bool isWorldBoss = false;  // both are set then
  static void ActHeroRestore();            // back to ordinary rounds
};

}  // namespace game
