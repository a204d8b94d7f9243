// Races: casts and catches there, and the racers around the player.
#include "net/transport/records/RaceRecords.h"
#include "server/Answers.h"
#include "server/features/Catch.h"

namespace game::server {

namespace {

CurrentFish InRace(const Request& request) {
  CurrentFish next;
  next.round = Round::Race;
  next.race = request.Int("raceid");
  return next;
}

// Never refused because the race is over: the fish would have to be fought all the same.
ResFishing CastInRace(Request& request) { return Cast(request, InRace(request)); }
ResFishing TestInRace(Request& request) { return TestCast(request, InRace(request)); }

// Nothing is noted in the player's records, as the game notes nothing there.
void LandInRace(Request& request, CurrentFish& current) { TakeCatch(request, current.fish); }

// Nobody else is in the race.
ResRaceRank Ranks(Request&) {
  ResRaceRank reply;
  reply.State = 1;
  return reply;
}

const RoundEnds ends(Round::Race, LandInRace);

const Answers answers = {{requests::ReqRaceFishing, CastInRace},
                         {requests::ReqRaceFishingTest, TestInRace},
                         {requests::ReqUpRaceWeight, Ranks},
                         {requests::ReqMyRankAround, Ranks}};

}  // namespace

}  // namespace game::server
