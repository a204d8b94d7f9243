// What a tier of places wins in a race.
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ItemSmallPrefab;

class RaceRewardItem : public Component {
 public:
  // `reward`: "Ie_jewel_01*50&D_Sr_0004_01*4".
  void Init(int tier, const std::string& reward);

 private:
  void ShowPlaces(int tier);
  void ShowPart(std::size_t slot, const std::string& id, const std::string& count);

  Ref<Sprite> m_bg, m_sprRankBg;  // the first three have medals
  Ref<Label> m_lblRankNum;
  std::vector<Ref<ItemSmallPrefab>> m_arrGoReward;
  std::vector<Ref<Label>> m_lblRewardNum, m_ItemName;
  Ref<Node> m_jiaHao;  // the plus between two
  FIELDS(RaceRewardItem, m_bg, m_sprRankBg, m_lblRankNum, m_arrGoReward, m_lblRewardNum, m_ItemName, m_jiaHao)
};

}  // namespace game
