/*
 * Fills one row of a ranking. FillItem picks the entry and hands it to Init, which either shows a
 * mark between regions and stops, or fills in the weight, place, region and angler. The order in
 * Init matters, since ShowPlace sets a background that the player's own row then replaces.
 */
#include "social/ranks/FishRankItem.h"

#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(FishRankItem, Component)

void FishRankItem::Init(RankIn type, const SingleFishRankInfo& entry) {
  // Marks travel in the list as entries whose Rank is one of two negative numbers, so they are
  // sorted out before Rank is used as a place.
  const bool isMark = entry.Rank == IntoNation || entry.Rank == IntoProvince;
  m_goNormal->active(!isMark);
  m_goPromoted->active(isMark);
  if (isMark) {
    return Promoted->text(LocalizationFishS::Get(entry.Rank == IntoNation ? "_PromotedNation" : "_PromotedProvince"));
  }
  constexpr double pounds = 2.204;
  // Weights are kept in kg and converted only for display: 2.5 becomes 5.51 in English.
  const double weight = static_cast<double>(entry.t5) * (LocalizationFishS::IsEnglish() ? pounds : 1);
  Weight->text(Text::Fixed(weight, 4));
  unit->text(LocalizationFishS::Get("_kilo"));
  ShowPlace(entry.Rank);
  ShowRegion(type, entry.t2);
  if (entry.t1 == GoUtilS::UID()) {
    Name->text(zq_UserInfo::SetData->m_strName());
    LoadHeadImage::ShowHead(Avatar, entry.t1, zq_UserInfo::SetData->m_strAvatar());
    // Has to come after ShowPlace, which would otherwise put the ground of the place over it. The
    // player's own row keeps this ground even with a medal.
    MainBG->sprite = "BG_User";
  } else if (entry.Rank != FishRankData::None) {
    Name->text(entry.t3);
    LoadHeadImage::ShowHead(Avatar, entry.t1, zq_SettingData::AvatarOf(entry.t4));
  }
}

void FishRankItem::ShowPlace(int place) {
  constexpr int medals = 3;
  constexpr const char* grounds[] = {"BG_First", "BG_Second", "BG_Third"};
  const bool hasPlace = place != FishRankData::None, hasMedal = hasPlace && place <= medals;
  Rank_1->active(hasMedal);
  m_rankLbl->node()->active(hasPlace && !hasMedal);
  if (!hasPlace) return;
  // A place is None or counts from 1, so place - 1 picks the ground: 1 gives "BG_First", 3 gives
  // "BG_Third".
  MainBG->sprite = hasMedal ? grounds[place - 1] : "BG_Normal";
  if (hasMedal) {
    m_sprRank_1->sprite = "icon/medal_" + std::to_string(place);
  } else {
    m_rankLbl->text(std::to_string(place));
    // More digits need a smaller font: 9 is shown in 30, 42 in 20 and 100 in 16.
    m_rankLbl->font(place <= 9 ? 30 : place < 100 ? 20 : 16);
  }
}

// In the world his nation, in a nation his province, else his city.
void FishRankItem::ShowRegion(RankIn type, int city) {
  constexpr int none = 1'000'000;
  const bool isKnown = city != 0 && city != none;
  AreaFlag->node()->active(type == RankIn::World);
  AreaName->node()->active(type != RankIn::World);
  if (type != RankIn::World) {
    // The code holds the regions in pairs of digits: city 120304 lies in province 1203 and nation
    // 12.
    const int code = type == RankIn::Nation ? city / 100 : city;
    return AreaName->text("[" + (isKnown ? Rank::RegionName(code) : LocalizationFishS::Get("_Rank_Elsewhere")) + "]");
  }
  if (!isKnown) return;
  const auto& flags = zq_CommonValue::ListNation();
  const int nation = city / 10'000;
  // Nations count from 1 and the flags from 0, so nation 12 takes flags[11]. A number outside the
  // table is logged and leaves the flag as it was.
  if (nation < 1 || nation > static_cast<int>(flags.size())) {
    return Debugger::LogError("There is no flag for the city " + std::to_string(city));
  }
  AreaFlag->sprite = flags[static_cast<std::size_t>(nation) - 1];
}

void FishRankItem::FillItem(int, const FishRanks& datas, int index) {
  Init(Rank::CurType, *datas.at(static_cast<std::size_t>(index)));
}

}  // namespace game
