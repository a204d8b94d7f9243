// Players' files with values that the server never writes.
#include "events/EventSave.h"
#include "events/framework/Commondata_Act.h"
#include "net/transport/records/EventRecords.h"
#include "server/answered.h"

namespace game::server {
namespace {

struct DamagedPlayers : Answered {
  DamagedPlayers() : Answered({2024, 3, 7, 11}) {}
};

// The activity runs for 30 days from 1 March, so it is under way on the 7th and the sign record
// can carry its name. Ask also checks that a readable reply comes back.
TEST_F(DamagedPlayers, WithCountsBelowZeroEndNothing) {
  const auto event = Ptr<Activity>::New();
  event->kind = CallBoardCSProtocal::DailyReward30;
  event->status = 12;
  event->start = "2024-03-01 00:00:00";
  event->days = 30;
  realm.activities.Add(event);
  player.Data.Sign = {realm.activities.Running(event->kind, now)->Name(), "", 0, -1};
  EXPECT_EQ(0, Ask<ResRevSignDay>(requests::ReqSignDay).Stare);

  player.Data.Base.Level = 20;
  LogIn();
  // The lowest int is the hardest case: subtracting from it or negating it overflows.
  player.Data.SeasonTheory->NReward = INT32_MIN;
  EXPECT_EQ(1, Ask<ResSTReward>(requests::ReqSeasonTheoryOneKeyReward).State);
}

}  // namespace
}  // namespace game::server
