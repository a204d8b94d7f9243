// Lent gear: what is over goes back.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "net/transport/records/EquipmentRecords.h"
#include "server/Answers.h"
#include "server/features/items/gear.h"

namespace game::server {

namespace {

// What was lent gives way to what the player wore before. Without that he keeps it on at his own level, if he has one,
// or else gets what everybody has.
void TakeOff(const Request& request, std::string& worn, const Equip& item, const std::string& before,
             const char* first) {
  if (worn != item.ID) return;
  const Ptr<Equip> own = request.Owned(before);
  if (own && own->UpgLv > 0) {
    worn = before;
  } else if (item.UpgLv == 0) {
    worn = first;
  }
}

// How long it still lasts, in place of its state.
Ptr<Trial> Left(const Trial& trial, TimeSpan left) {
  const auto told = Ptr<Trial>::New(trial);
  told->State = static_cast<int>(left.totalSeconds());
  return told;
}

ResTrial Settle(Request& request) {
  ResTrial reply;
  auto& worn = request.save.EquipOn;
  const auto before = request.player.Note<BeforeTrial>();
  for (const Ptr<Equip>& item : request.save.HaveItems) {
    bool hasEnded = false;
    for (std::size_t i = 0; i < item->Trials.size(); ++i) {
      Trial& trial = *item->Trials[i];
      const auto end = DateTime::Parse(trial.EndT);
      if (trial.State == Trial::Over) continue;
      if (end && *end > request.now) {
        reply.Trials2.push_back(Left(trial, *end - request.now));
        continue;
      }
      trial.State = Trial::Over;
      hasEnded = true;
      reply.Trials.push_back(item->Trials[i]);
      if (item->Trial != static_cast<int>(i) + 1) continue;
      item->Trial = 0;  // from now on at its own level
      TakeOff(request, worn.RodID, *item, before.RodID, zq_CommonValue::DEFAULT_ROD_ID);
      TakeOff(request, worn.ReelID, *item, before.ReelID, zq_CommonValue::DEFAULT_REEL_ID);
    }
    if (hasEnded) reply.Equips.push_back(item);
  }
  if (!reply.Equips.empty()) std::ranges::move(HaveStartingGear(request), std::back_inserter(reply.Equips));
  reply.State = reply.Trials.empty() ? 0 : 1;
  reply.EquipOn = Worn(request);
  return reply;
}

ResEquipItem See(Request& request) {
  ResEquipItem reply;
  const Ptr<Equip> item = request.Owned(request.Text("ID"));
  if (!item) return reply;
  for (const Ptr<Trial>& trial : item->Trials) {
    if (trial->Index != request.Int("IDX")) continue;
    trial->New = Trial::Seen;
    reply.State = 1;
    reply.equip = item;
  }
  return reply;
}

const Answers answers = {{requests::ReqEquipTrialExpired, Settle}, {requests::ReqEquipTrialNew, See}};

}  // namespace

Ptr<Equip> EndTrial(const Request& request, std::string_view id) {
  const Ptr<Equip> item = request.Owned(id);
  return item && std::exchange(item->Trial, 0) != 0 ? item : nullptr;
}

}  // namespace game::server
