/*
 * Works out places in the rankings, for a fetched reply and for the present catch. _DoRes stores
 * the reply's lists and the player's places in zq_UserInfo::FishRankData as the state before the
 * catch. _AssignNewRank puts the catch into a list and _OutRankNum reads the place from it.
 * _JudgeRankChange then compares the Last places with the earlier ones, so both have to be filled
 * in before it runs. Pictures that aren't on the disk are fetched before the caller's action goes
 * on.
 */
#include "social/ranks/Rank.h"

#include <algorithm>

#include "data/zq_GameData.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "fishing/round/TargetFishing.h"
#include "hub/settings/zq_SettingData.h"
#include "net/transport/records/RaceRecords.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

using Entry = Ptr<SingleFishRankInfo>;
using Heads = Map<int, int>;  // the numbers of the missing pictures, by player

// Keyed by player, so someone who stands in several lists is fetched only once. Avatars up to 99
// are never noted.
void NoteHead(Heads& missing, int uid, int avatar) {
  constexpr int lastBuiltIn = 99;
  if (avatar > lastBuiltIn && !Files::Exists(LoadHeadImage::HeadPath(uid, avatar))) missing.Set(uid, avatar);
}

void FetchHeads(const Heads& missing, const ActionDefault& act) {
  const Ref<LoadHeadImage> heads = LoadHeadImage::_instan;
  // With nothing to fetch, or nobody to fetch it, the action runs at once, so that the caller
  // isn't left waiting.
  if (missing.empty() || !heads) return act();
  // Holds the full count before the first fetch starts, so an answer that comes at once can't end
  // the wait early. The callbacks share it, and the one that brings it to 0 runs the action.
  const auto left = std::make_shared<std::size_t>(missing.size());
  for (const auto& [uid, avatar] : missing) {
    heads->Fetch(uid, avatar, [left, act] {
      if (--*left == 0) act();
    });
  }
}

auto Find(const FishRanks& list, int uid) {
  return std::ranges::find_if(list, [uid](const Entry& entry) { return entry->t1 == uid; });
}

int PlaceIn(const FishRanks& list, int uid) {
  const auto own = Find(list, uid);
  // The place is the position in the list, which must therefore be sorted already; index 4 gives
  // 5. It is written into the entry as well.
  return own == list.end() ? FishRankData::None : (*own)->Rank = static_cast<int>(own - list.begin()) + 1;
}

int Me() { return zq_UserInfo::UserData()->m_iUID; }

}  // namespace

FishRanks Rank::GetArrFishRank(const std::optional<FishRanks>& list) {
  if (!list) return {};
  // The list is const, but its entries are shared, so the caller's own entries get their places
  // too. The list that is returned points to the same ones.
  for (std::size_t i = 0; i < list->size(); ++i) list->at(i)->Rank = static_cast<int>(i) + 1;
  return *list;
}

FishRanks Rank::GetArrFishRank(const ByPlayer& players) {
  FishRanks list;
  for (const auto& [uid, entry] : players) list.push_back(entry);
  // Stable, so entries of equal weight keep the order in which the map gave them.
  std::ranges::stable_sort(list, &SortByRankWeight);
  return GetArrFishRank(std::optional(list));
}

std::string Rank::RegionName(int code) {
  const std::string* const name = zq_GameData::dicPAndC_EToC.get(code);
  return name ? *name : LocalizationFishS::Get("_Rank_Elsewhere");
}

std::string Rank::RegionName(RankIn region) {
  if (region == RankIn::World) return LocalizationFishS::Get("_World");
  // Each region cuts digits off the player's number: 12030405 gives nation 12, province 1203 and
  // city 120304. The first share is never used, because the world has returned above.
  constexpr int shares[] = {1, 1'000'000, 10'000, 100};
  return RegionName(zq_UserInfo::SetData->m_iLCID / shares[+region]);
}

void Rank::_DoRes(const Ptr<FishRkInfo>& reply, const ActionGeneric<Ptr<FishRkInfo>>& act) {
  // Without a reply the action doesn't run at all.
  if (!reply) return;
  Heads missing;
  const auto take = [&missing](const std::optional<FishRanks>& list, std::optional<FishRanks>& old) {
    // A list that is missing gives None and leaves the old list alone; an empty one replaces it.
    if (!list) return FishRankData::None;
    old = list;
    for (const Entry& entry : *list) NoteHead(missing, entry->t1, entry->t4);
    return PlaceIn(*list, GoUtilS::UID());
  };
  FishRankData& ranks = *zq_UserInfo::FishRankData;
  for (const std::optional<FishRanks>* const list : {&reply->t1, &reply->t2, &reply->t3}) GetArrFishRank(*list);
  ranks.oldNationRank = ranks.NationRank = take(reply->t1, ranks.OldArrNation);
  ranks.oldProvinceRank = ranks.ProvinceRank = take(reply->t2, ranks.OldArrProvince);
  ranks.oldCityRank = ranks.CityRank = take(reply->t3, ranks.OldArrCity);
  ranks.oldWorldRank = ranks.WorldRank = take(reply->t5, ranks.OldArrWorld);
  FetchHeads(missing, [act, reply] { act(reply); });
}

// --- The present catch

Ptr<SingleFishRankInfo> Rank::_GetOneRankInfo() {
  const zq_SettingData& player = *zq_UserInfo::SetData;
  // The city is the player's number without its last two digits, as in RegionName. The place stays
  // 0 until a list is numbered.
  return Entry::New(SingleFishRankInfo{Me(), player.m_iLCID / 100, player.m_strName(), Text::Int(player.m_strAvatar()),
                                       TargetFishing::m_fFishWeight, 0});
}

// With entries of its own, because the one before is shown beside it.
FishRanks Rank::_AssignNewRank(const FishRanks& list) {
  FishRanks made;
  for (const Entry& entry : list) made.push_back(Entry::New(*entry));
  const float weight = TargetFishing::m_fFishWeight;
  if (const auto own = Find(made, Me()); own != made.end()) {
    (*own)->t5 = weight;
  } else {
    // The first lighter entry makes room for him. A catch of 4.5 goes second into 5, 4, 3, while
    // one of 3 finds nobody lighter and stays out.
    const auto lighter = std::ranges::find_if(made, [weight](const Entry& entry) { return entry->t5 < weight; });
    if (lighter != made.end()) made.insert(lighter, _GetOneRankInfo());
  }
  // Needed when his own entry was found, since its new weight may belong elsewhere in the list.
  std::ranges::stable_sort(made, &SortByRankWeight);
  return GetArrFishRank(std::optional(made));
}

// Changes the given map itself, and he is entered however light the fish is; _OutRankNum decides
// whether that is a place.
void Rank::_AssignNewRank(ByPlayer& players) {
  if (const Entry* const own = players.get(Me())) {
    (*own)->t5 = TargetFishing::m_fFishWeight;
  } else {
    players.Set(Me(), _GetOneRankInfo());
  }
}

int Rank::_OutRankNum(const ByPlayer& players) {
  constexpr int last = 100;
  const Entry* const own = players.get(Me());
  if (!own) return FishRankData::None;
  int place = 1;
  // Counts those who are heavier, so the map needs no order and equal weights share a place. Two
  // heavier ones give 3; a hundred give 101, which is beyond the last place and becomes None.
  for (const auto& [uid, entry] : players) place += entry->t5 > (*own)->t5 ? 1 : 0;
  return place > last ? FishRankData::None : place;
}

int Rank::_OutRankNum(const FishRanks& list) { return PlaceIn(list, Me()); }

void Rank::_JudgeRankChange() {
  FishRankData& ranks = *zq_UserInfo::FishRankData;
  const struct {
    int after, before;
    // References, so that setting a flag through the region found below changes FishRankData
    // itself.
    bool &promoted, &risen;
  } regions[] = {{ranks.LastWorldRank, ranks.WorldRank, ranks.PromotedWorld, ranks.RankUpWorld},
                 {ranks.LastNationRank, ranks.NationRank, ranks.PromotedNation, ranks.RankUpNation},
                 {ranks.LastProvinceRank, ranks.ProvinceRank, ranks.PromotedProvince, ranks.RankUpProvince},
                 {ranks.LastCityRank, ranks.CityRank, ranks.PromotedCity, ranks.RankUpCity}};
  // From the world down to the city, only the first region with a place now is judged. With no
  // world place and the nation going from 55 to 40, RankUpNation is set and the city isn't looked
  // at. Flags are only set here; Restore clears them.
  const auto widest =
      std::ranges::find_if(regions, [](const auto& region) { return region.after != FishRankData::None; });
  if (widest == std::end(regions)) return;
  if (widest->before == FishRankData::None) {
    widest->promoted = true;
  } else if (widest->after < widest->before) {
    widest->risen = true;
  }
}

void Rank::GetOtherHead2(const ResRaceResult& result, const ActionDefault& act) {
  Heads missing;
  // Both lists share one map, so the action runs once, after the pictures of both.
  for (const auto* const list : {&result.Top10, &result.LR15}) {
    for (const Ptr<UserRace>& racer : *list) NoteHead(missing, racer->UID, racer->Avatar);
  }
  FetchHeads(missing, act);
}

}  // namespace game
