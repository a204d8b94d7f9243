/*
 * Writes scores the way the type of race asks for, and fills one row of the list with a racer.
 * Init goes through the ScoreText without a type, which takes it from Race, so that has to be set
 * before rows are filled.
 */
#include "events/competitive/RaceRankItem.h"

#include <cmath>

#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "hub/settings/zq_SettingData.h"
#include "net/transport/records/RaceRecords.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(RaceRankItem, Component)

std::string RaceRankItem::ScoreText(float score, RaceType type) {
  const std::string whole = Text::Of(std::floor(score));
  if (type == RaceType::INTEGRATION) return whole;
  // A weight is passed on unrounded; only points and numbers of fish drop their fraction.
  return type == RaceType::Amount ? whole + LocalizationFishS::Get("_RaceFishNum")
                                  : LocalizationFishS::GetFishWeight(score, true);
}

std::string RaceRankItem::ScoreText(float score) { return ScoreText(score, Race::Type); }

void RaceRankItem::Init(const UserRace& player) {
  constexpr int medals = 3;
  const bool hasMedal = player.Rank < medals;
  const std::string place = std::to_string(player.Rank + 1);
  m_medal->node()->active(hasMedal);
  if (hasMedal) m_medal->sprite = "icon/medal_" + place;
  // Rank counts from 0: 2 gives the medal of place 3 and no number, 3 gives the text 4.
  m_lblRank->text(hasMedal ? "" : place);
  m_lblWeight->text(ScoreText(player.Weight));
  m_lblName->text(player.Name);
  LoadHeadImage::ShowHead(m_texAvatar, player.UID, Text::Format("{0:D3}", {player.Avatar}));
  const bool isMine = player.UID == zq_UserInfo::SetData->IPlayerID();
  Get<Sprite>()->sprite = isMine ? "card_gold" : "inset";
  node()->active(true);
}

}  // namespace game
