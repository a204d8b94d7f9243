// The main quest: what counts for it, and how far the player is.
#pragma once

#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/ProgressRecords.h"
#include "server/Request.h"

namespace game::server {

// As the quest tables number them.
enum class QuestKind {
  Upgrades = 7, LongerFish, FishKept, Furies, FishOfRarity, FishOfGrade, FishOfSpeciesAndGrade, EnergyUsed,
  KeptFishSold, EnergyRefilled, GoldEarned, PlaceEntered, ItemWorn = 20, ItemsBought, AnyFish = 23, FishOfSpecies,
  PlayerLevel = 27, RodLevel = 55, ReelLevel
};

// Nothing happens when the quest asks for something else.
void Count(Request& request, QuestKind kind, int amount = 1);
void CountCatch(Request& request, const ResFishing& fish, const std::string& place);

// What replies tell of it. Levels and what is worn are looked up here.
Ptr<ResADMInfo> Progress(Request& request);

}  // namespace game::server
