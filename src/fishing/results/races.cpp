// What a catch does to the race in which it was made. Its ranks come back to the board beside the fight.
#include "events/EventSave.h"
#include "events/competitive/Race.h"
#include "events/competitive/ViewInner_InGameRaces.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/after.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

using Board = ViewInner_InGameRaces;

float MyScore() {
  const Ptr<RaceInfo> mine = zq_UserInfo::UserData()->DicRaceRecord.value(Race::SID);
  return mine ? mine->Score : 0;
}

bool Counts(const ResFishing& fish) {
  return Race::Type == RaceType::AllWeight || Race::Type == RaceType::INTEGRATION || fish.ID == Race::Fish;
}

// Whether the player has gained by it.
bool Note(const ResFishing& fish) {
  if (Race::Type == RaceType::Amount) zq_UserInfo::Instance().SetRaceInfo(Board::Instance()->_newWeight + 1);
  if (Race::Type != RaceType::Weight) return true;
  const bool isHeaviest = MyScore() < fish.Weight;
  if (isHeaviest) zq_UserInfo::Instance().SetRaceInfo(fish.Weight);
  return isHeaviest;
}

// The robots gain whenever the player fishes.
std::vector<Ptr<UserRace>> RobotsNow() {
  Race::CalcRobotsWeight();
  return Race::Select5Robot();
}

// Ranks that come when the player has left the race find its board gone.
void AskForRanks() {
  const Ref<Board> board = Board::Instance();
  Race::GetMyRankAround({board, [board](const ResRaceRank& ranks) {
                           if (ranks.State == 1) board->RefreshRacers(ranks.Players, false);
                         }});
}

}  // namespace

void IViewInGame_Success::_RaceResult() {
  if (!Counts(*m_fish)) return AskForRanks();
  const Ref<Board> board = Board::Instance();
  Race::UpRaceWeight({board, [board, isGain = Note(*m_fish), points = m_fish->HP](const ResRaceRank& ranks) {
                        if (!Race::IsGuide() || Race::Type != RaceType::INTEGRATION) {
                          return board->RefreshRacers(ranks.Players, isGain);
                        }
                        Race::AddMyWeight(points);
                        board->RefreshRacers(RobotsNow(), true);
                      }});
}

void RaceGoesOn() {
  if (Race::Type == RaceType::Null) return;
  AskForRanks();
  if (Race::IsGuide()) Board::Instance()->RefreshRacers(RobotsNow(), false);
}

}  // namespace game
