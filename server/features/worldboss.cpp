// The giant fish that all players fight together.
#include "server/Answers.h"
#include "server/features/Catch.h"

namespace game::server {

namespace {

// What is left of it the game knows from its event.
ResFishing CastAtBoss(Request& request) {
  CurrentFish next;
  next.round = Round::Boss;
  next.place = next.fish.ID = "Kun";
  next.fish.Grade = 6;
  next.fish.HP = 1;
  return Hook(request, std::move(next));
}

// It is never landed, and nobody gets it back on the line.
void End(Request&, CurrentFish& current) { current.fate = Fate::None; }

const RoundEnds ends(Round::Boss, End, End);

const Answers answers = {{requests::ReqWBfishing, CastAtBoss}};

}  // namespace

}  // namespace game::server
