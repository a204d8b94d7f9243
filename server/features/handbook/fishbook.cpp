// The fish book: what each fish pays at a grade, and the chests of its pages.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "net/transport/records/QuestRecords.h"
#include "server/Answers.h"

namespace game::server {

namespace {

// Stars run from 0 to this, and a page that has reached it is refused.
constexpr int MostStars = 5;

// RewardGrade is the next grade to pay, and one request pays one grade. A fish with Grade 2 and
// RewardGrade 0 pays for 0, 1 and 2 in three requests; at the fourth, 3 is above 2 and it is
// refused.
ResFishBookReward RewardFish(Request& request) {
  const std::string fish = request.Text("FishBookID");
  const auto record = std::ranges::find(request.save.Record, fish, [](const Ptr<FishingRec>& one) { return one->ID; });
  const auto entry = request.tables.Find("HandBookSubData", &zq_HandBookSubData::m_strSubBookFishID, fish);
  if (record == request.save.Record.end() || !entry) throw Refused{StateUnit::ErrArg};
  FishingRec& caught = **record;
  if (caught.RewardGrade > caught.Grade) throw Refused{StateUnit::Err_Rewarded};
  ResFishBookReward reply;
  reply.RewardID = entry->GetRewardId(caught.RewardGrade);
  const int count = entry->GetRewardCount(caught.RewardGrade);
  request.Give(reply.RewardID, count);
  // Only now, because the id and the count above are both looked up by the grade being paid.
  ++caught.RewardGrade;
  (reply.RewardID == zq_CommonValue::JEWEL_ID ? reply.JewelAdd : reply.GoldAdd) = count;
  reply.Jewel = request.save.Base.Jewel;
  reply.Gold = request.save.Base.Gold;
  return reply;
}

// Of the page's fish, how many have been caught at this grade or better.
int CaughtAt(const Request& request, std::string_view place, int grade) {
  return static_cast<int>(std::ranges::count_if(request.save.Record, [&](const Ptr<FishingRec>& record) {
    // The length comes first: substr throws when it starts past the end, and a shorter ID couldn't
    // hold the whole five characters of the place.
    return record->ID.size() >= 10 && record->ID.substr(5, 5) == place && record->Grade >= grade;
  }));
}

// Star is both the number of stars taken and the grade that the next one asks for. At Star 2 the
// page needs m_iFishCount fish of grade 2 or better; then Star becomes 3 and the rows for star 3
// are given.
ResHandbookStarReward RewardStar(Request& request) {
  const int level = request.Int("Level");
  const auto& chapters = request.tables.Rows<zq_HandBookMainData>("HandBookMainData");
  if (level < 1 || level > std::ssize(chapters)) throw Refused{StateUnit::ErrArg};
  const zq_HandBookMainData& chapter = *chapters[static_cast<std::size_t>(level - 1)];
  if (!request.save.HandbookInfo) request.save.HandbookInfo.emplace();
  // A reference into the save, so the record made below is kept there.
  Ptr<HandbookInfo>& info = (*request.save.HandbookInfo)[std::to_string(level)];
  if (!info) info = Ptr<HandbookInfo>::New();
  const bool isReady = info->Star < MostStars &&
                       CaughtAt(request, chapter.m_strHandBookID.substr(8, 5), info->Star) >= chapter.m_iFishCount;
  if (!isReady) throw Refused{StateUnit::Err_Rewarded};

  ResHandbookStarReward reply;
  reply.Level = level;
  // Before the loop, which looks for rows of the star just reached.
  ++info->Star;
  reply.Info = info;
  for (const auto& row : request.tables.Rows<zq_HandbookStarReward>("HandBookStarReward")) {
    if (row->Level != level || row->Star != info->Star) continue;
    const std::pair<std::string, int> items[] = {
        {row->Item1Id, row->Item1Count}, {row->Item2Id, row->Item2Count}, {row->Item3Id, row->Item3Count}};
    for (const auto& [id, count] : items) {
      // A row has three slots, and one without a count is empty.
      if (count < 1) continue;
      const auto given = Ptr<Equip>::New();
      given->ID = id;
      given->Count = count;
      request.Give(id, count);
      reply.GiveEquips.push_back(given);
      reply.TotalEquips.push_back(request.Told(id, count));
    }
  }
  return reply;
}

const Answers answers = {{requests::ReqRewardFishBook, RewardFish}, {requests::ReqGetHandbookStarReward, RewardStar}};

}  // namespace

}  // namespace game::server
