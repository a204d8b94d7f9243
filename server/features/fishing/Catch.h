// The fish on a player's line, from the cast to its end, and what rounds of all kinds share. The plain ones are in
// fishing.cpp; races, the challenges and the world boss have files of their own.
#pragma once

#include "net/transport/records/FishingRecords.h"
#include "server/Request.h"

namespace game::server {

ENUM(Fate, None, Hooked, Landed, Lost)
ENUM(Round, Plain, Race, Gear, Hero, Boss)

// What the player has hooked last, and what for. All that follows goes by this, not by what the game says.
struct CurrentFish {
  ResFishing fish;
  std::string place;  // its id
  Fate fate = Fate::None;
  Round round = Round::Plain;
  int race = 0;                   // its number
  int water = 0, difficulty = 0;  // of the gear challenge
  int hero = 0, level = 0;
  int goldTimes = 1;  // what it is worth, as it stood on its card
  FIELDS(CurrentFish, fish, place, fate, round, race, water, difficulty, hero, level, goldTimes)

  // A client that hasn't told how the last one ended has never received it, and asks again.
  bool IsAskedAgain(const CurrentFish& next) const;
};

// The player's fish when it has met this fate; else the request makes no sense.
CurrentFish Current(const Request& request, Fate fate);
CurrentFish Current(const Request& request, Fate fate, const std::string& fid);

// --- Casts

// With the worn tackle and energy, at the place that the request names; `round` says what for.
ResFishing Cast(Request& request, const CurrentFish& round);
// Testers name the fish, which bites as at its home, whatever the player's level.
ResFishing TestCast(Request& request, const CurrentFish& round);
// Puts a chosen fish on the line, for nothing; again when the client asks again.
ResFishing Hook(Request& request, CurrentFish chosen);
ResFishing HookNew(Request& request, CurrentFish chosen);

// --- Ends

// What a kind of round makes of a fish that is landed or lost, beside what happens in all of them:
//   const RoundEnds ends(Round::Gear, Land);
// Landed fish are sold or kept, lost ones may be hooked again; where that isn't so, its fate becomes None.
class RoundEnds {
 public:
  using Action = void (*)(Request&, CurrentFish&);
  RoundEnds(Round round, Action landed, Action lost = nullptr);
  static void Landed(Request& request, CurrentFish& current);
  static void Lost(Request& request, CurrentFish& current);
};

// What hung on the line with it, and all that counts fish.
void TakeCatch(Request& request, const ResFishing& fish);
// The player's best of each species.
void NoteRecord(Request& request, const ResFishing& fish);

}  // namespace game::server
