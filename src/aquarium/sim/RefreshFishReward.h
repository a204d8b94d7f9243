// What the player's psionic fish have grown and what they do for him. The server decides; this is how it looks until it
// is asked.
#pragma once

#include <array>
#include <optional>

#include "engine/values.h"

namespace game {
using namespace engine;

struct PSFishEveryStar;
struct PsionicFishData;
struct PsionicFishInfo;

struct RefreshFishReward {
  static std::optional<float> FindFishTime();  // seconds until the next one can have grown; none without such fish
  static int CalculationPsFishGrow();          // how many are full
  static void RefreshReward();                 // and the mark of the screen in front
  static inline int num = 0;

  // The bonuses of the main tank's fish, by their kind from 1 on: damage, what critical hits multiply, the speed and
  // damage of anger, power, the chance of critical hits, the damage of jerks, the speed of taking up.
  static void PsFishBattleAttribute();
  static inline std::array<int, 9> PsFishBonus{};

  // The key of the DataChange that tells when the player has got a fish or parts of one.
  static constexpr const char* Changed = "PsionicFish";

  static constexpr const char* Idle = "IdleAqua";  // where those are that swim nowhere
  static constexpr int MostInATank = 2;
  static Ptr<PsionicFishData> RowOf(const PsionicFishInfo& fish);
  // Of a star from 1 to 6; throws for others.
  static const PSFishEveryStar& StarOf(const PsionicFishInfo& fish, int star);
  static int CountIn(std::string_view tank);
};

}  // namespace game
