// A row of a ranking: an angler with his place and his fish, or the mark up to where the list reaches into the next
// larger region.
#pragma once

#include "engine/object.h"
#include "social/ranks/Rank.h"

namespace game {

class FishRankItem : public Component {
 public:
  static constexpr int IntoNation = -888, IntoProvince = -777;  // places of the marks

  void Init(RankIn type, const SingleFishRankInfo& entry);
  // For ZqTools; what is shown is Rank::CurType.
  void FillItem(int type, const FishRanks& datas, int index);

 private:
  void ShowPlace(int place);
  void ShowRegion(RankIn type, int city);

  Ref<Node> m_goNormal, m_goPromoted, Rank_1;
  Ref<Picture> Avatar;
  Ref<Sprite> MainBG, AreaFlag, m_sprRank_1;
  Ref<Label> Name, AreaName, Promoted, Weight, unit, m_rankLbl;
  FIELDS(FishRankItem, m_goNormal, m_goPromoted, Rank_1, Avatar, MainBG, AreaFlag, m_sprRank_1, Name, AreaName,
         Promoted, Weight, unit, m_rankLbl)
};

}  // namespace game
