// Psionic fish: their stars, their place and what those in a tank have grown.
#include <algorithm>

#include "aquarium/sim/growth.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "net/transport/records/FishingRecords.h"
#include "server/Answers.h"
#include "server/features/aquarium/psionic.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr const char* Idle = "IdleAqua";
constexpr int MostStars = 6, MostInATank = 2;
constexpr int Happy = 100;  // which they always are

// Both levels are made on first use, so callers need no null check. The map belongs to the save:
// writing through the returned reference changes what the player owns, even though the request is
// const.
Map<std::string, PsionicFishMap>& Tanks(const Request& request) {
  Ptr<Psionic>& all = request.save.Psionic;
  if (!all) all = Ptr<Psionic>::New();
  if (!all->PsionicAqua) all->PsionicAqua.emplace();
  return *all->PsionicAqua;
}

struct Asked {
  std::string tank;
  Ptr<PsionicFishInfo> fish;
  Ptr<PsionicFishData> row;
  // Stars count from 1 and the list from 0, so star 1 is element 0. A row that lists too few stars
  // makes at() throw.
  const PSFishEveryStar& Star(int star) const { return row->FishStar.at(static_cast<std::size_t>(star - 1)); }
};

// Searches the tanks one after another, Idle among them, and refuses the request when the fish
// isn't owned, has no row or has a star outside 1 to 6. Star() relies on that lower bound.
Asked Find(Request& request) {
  const std::string id = request.Text("FishID");
  for (auto& [tank, fishes] : Tanks(request)) {
    const Ptr<PsionicFishInfo> fish = fishes.value(id);
    const auto row = request.tables.Find("PsionicFishData", &PsionicFishData::FishId, id);
    if (fish && row && fish->Star >= 1 && fish->Star <= MostStars) return {tank, fish, row};
  }
  throw Refused{StateUnit::ErrArg};
}

// What it has grown since it came, in whole steps.
int Grown(const Request& request, const Asked& asked) {
  const auto since = DateTime::Parse(asked.fish->PutInTime);
  const PSFishEveryStar& star = asked.Star(asked.fish->Star);
  // The check of StarTime also guards the division below.
  if (asked.tank == Idle || !asked.row->isReward() || !since || star.StarTime <= 0) return 0;
  const double passed = (request.now - *since).totalSeconds();
  // From StarMaxTime on the effect is the row's fixed maximum, whatever the steps would add up to.
  if (passed >= star.StarMaxTime) return star.StarMaxEffect;
  // With StarTime 600 and StarEffect 5, 1500 seconds are two whole steps and give 10. A start that
  // lies in the future counts as no time.
  return star.StarEffect * static_cast<int>(std::max(0.0, passed) / star.StarTime);
}

// One call spends one portion of StarItem parts and turns it into Exp. Done therefore also answers
// a call that only brought the next star nearer.
ResPFishCData StarUp(Request& request) {
  enum { Done = 1, NeedsLevel, LastStar, NeedsParts };
  const Asked asked = Find(request);
  PsionicFishInfo& fish = *asked.fish;
  ResPFishCData reply;
  reply.PFishInfo = asked.fish;
  reply.State = LastStar;
  if (fish.Star == MostStars) return reply;
  const PSFishEveryStar& next = asked.Star(fish.Star + 1);
  reply.State = NeedsParts;
  if (fish.Debris < next.StarItem) return reply;
  fish.Debris -= next.StarItem;
  fish.Exp += next.StarItem;
  reply.State = Done;
  if (fish.Exp < next.StarExp) return reply;
  if (request.save.Base.Level < next.StarLv) {
    // While the player's level is too low, Exp is held at the threshold, so no surplus builds up.
    fish.Exp = next.StarExp;
    reply.State = NeedsLevel;
    return reply;
  }
  // What is over counts towards the following star: 105 of 100 leaves 5.
  fish.Exp -= next.StarExp;
  ++fish.Star;
  return reply;
}

ResPFishCData Move(Request& request) {
  enum { No, In, Out };
  const Asked asked = Find(request);
  const std::string tank = request.Text("AquaID");
  const bool putsIn = request.Text("Action") == "PUT";
  const std::string from = putsIn ? Idle : tank, to = putsIn ? tank : Idle;
  const auto& owned = request.save.Aqua.a;
  ResPFishCData reply;
  reply.State = No;
  // AquaID names the real tank in both directions, never the idle place, so it is checked against
  // the owned ones either way.
  if (asked.tank != from || std::ranges::find(owned, tank) == owned.end()) return reply;
  auto& tanks = Tanks(request);
  if (putsIn && std::ssize(tanks[tank]) >= MostInATank) return reply;
  // What it had grown stays its own: it came that much earlier.
  const int grown = Grown(request, asked);
  // Grown needs the place and PutInTime from before the move. For a fish coming from Idle it
  // returns 0, so Growth is only written on the way out.
  if (!putsIn) asked.fish->Growth = grown;
  if (putsIn) {
    const PSFishEveryStar& star = asked.Star(asked.fish->Star);
    // Growth 10 at StarEffect 5 is two steps; with StarTime 600 PutInTime is set 1200 seconds
    // back, and Grown gives 10 again.
    const int steps = star.StarEffect > 0 ? asked.fish->Growth / star.StarEffect : 0;
    asked.fish->PutInTime = request.now.AddSeconds(-1.0 * steps * star.StarTime).Text(TimeForm);
  }
  asked.fish->AquaId = to;
  tanks[from].erase(asked.fish->FId);
  tanks[to].Set(asked.fish->FId, asked.fish);
  reply.State = putsIn ? In : Out;
  reply.PFishInfo = asked.fish;
  reply.OAqua = tanks[from];
  reply.NAqua = tanks[to];
  return reply;
}

ResPFishCData Collect(Request& request) {
  using V = zq_CommonValue;
  const Map<int, std::string> items{{1, V::GOLD_ID}, {2, V::JEWEL_ID}, {3, V::ENERGY_ID}};
  const Asked asked = Find(request);
  ResPFishCData reply;
  reply.State = 2;
  const std::string* item = items.get(asked.row->StarType);
  if (asked.tank == Idle || !asked.row->isReward() || !item) return reply;
  reply.State = 1;
  reply.RwdType = std::to_string(asked.row->StarType);
  reply.RwdCnt = Grown(request, asked);
  // With nothing to give, PutInTime stays, else asking early would start the first step over each
  // time.
  if (reply.RwdCnt > 0) {
    request.Give(*item, reply.RwdCnt);
    asked.fish->Growth = asked.fish->Matured = 0;
    asked.fish->PutInTime = request.now.Text(TimeForm);
  }
  reply.PFishInfo = asked.fish;
  return reply;
}

// A tank that has been widened has another name; and fish of older saves had no mood.
void Renew(Request& request) {
  for (auto& [tank, fishes] : Tanks(request)) {
    for (auto& [id, fish] : fishes) {
      // The map's key decides where a fish is; AquaId is only a copy of it.
      fish->AquaId = tank;
      fish->Mood = Happy;
    }
  }
}

const AtLogin renewing(Renew);
const Answers answers = {
    {requests::ReqStarUpPFish, StarUp}, {requests::ReqMovePFish, Move}, {requests::ReqRewardPFish, Collect}};

}  // namespace

bool HasSpiritFish(const Request& request, const std::string& id) {
  return std::ranges::any_of(Tanks(request), [&id](const auto& tank) { return tank.second.contains(id); });
}

// The reference points into the save, so what the caller changes is kept. A new fish needs star 1,
// because Find refuses anything lower.
PsionicFishInfo& SpiritFish(const Request& request, const std::string& id) {
  for (auto& [tank, fishes] : Tanks(request)) {
    if (const Ptr<PsionicFishInfo> owned = fishes.value(id)) return *owned;
  }
  const auto fish = Ptr<PsionicFishInfo>::New();
  fish->FId = id;
  fish->AquaId = Idle;
  fish->Star = 1;
  fish->Mood = Happy;
  Tanks(request)[Idle].Set(id, fish);
  return *fish;
}

}  // namespace game::server
