// What holds for every player, whatever he asks for.
#pragma once

#include "net/session/Netres.h"
#include "player/save/ProfileSave.h"
#include "player/save/SaveData.h"
#include "server/Tables.h"

namespace game::server {

// Moments as they stand in saves and replies.
inline constexpr const char* TimeForm = "yyyy-MM-dd HH:mm:ss";

// The limits that the client is told at login.
const MainTain& Limits();

// Whether the player has reached the level that opens it.
bool HasOpened(const Tables& tables, int level, std::string_view feature);
bool HasOpened(const Tables& tables, const SaveData& save, std::string_view feature);

int HighestLevel(const Tables& tables);
// What his experience has earned; a level that he has is never lost.
int LevelOf(const Tables& tables, const SaveData& save);

// The market makes gear of its own on weekends: when this one is, or the next.
struct Period {
  DateTime start, end;
  bool Has(DateTime time) const { return start <= time && time < end; }
};
Period MarketEvent(DateTime now);

// The save with which a player begins.
SaveData NewSave(const Tables& tables, DateTime now);
inline constexpr int LastPlace = 9;  // of those that open one after the other
// What has to stand in a save for the offers, in a new one and in those from before them.
void OpenOffers(SaveData& save, const Tables& tables, DateTime now);
// A place for every tank that the shop has.
void GiveTanks(SaveData& save, const Tables& tables);
// How many fish of events the player has caught today.
ActivityCanSave& EventCatches(SaveData& save, DateTime now);

// Energy comes back by itself, point by point.
void RefillEnergy(UserBase& base, DateTime now);
// Takes energy, and no more than that: what has come back meanwhile is told when the client asks for it.
void UseEnergy(UserBase& base, int energy, DateTime now);

}  // namespace game::server
