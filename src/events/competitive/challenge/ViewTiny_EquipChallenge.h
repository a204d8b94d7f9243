// The challenges of gear: four for each kind of water, which open one after the other. The first two rounds of a day
// are free.
#pragma once

#include <vector>

#include "events/competitive/ContestWindow.h"

namespace game {

class ClickDad;
class EquipChallengeItem;

class ViewTiny_EquipChallenge : public ContestWindow {
 public:
  void Show(int index);  // 0 the sea, 1 lakes, 2 rivers

 protected:
  void OnCreated() override;

 private:
  void Renew();
  void MakeRows();
  void SetChallenge(int index);

  int _index = 0;
  Ref<ClickDad> m_OceanBtn, m_LakeBtn, m_RiverBtn;
  std::vector<Ref<Node>> m_sceneBg, m_ChallengeBg;  // of each water: its scenery; what marks its tab
  std::vector<Ref<Grid>> m_TypeGrid;
  Ref<EquipChallengeItem> ChallengeItemObj;  // a template
  Ref<Label> m_ChallenfeNum, m_ChallenfeNumFree;
  FIELDS(ViewTiny_EquipChallenge, m_OceanBtn, m_LakeBtn, m_RiverBtn, m_sceneBg, m_ChallengeBg, m_TypeGrid,
         ChallengeItemObj, m_ChallenfeNum, m_ChallenfeNumFree)
  OPERATIONS(ViewTiny_EquipChallenge, Show, Renew)
};

}  // namespace game
