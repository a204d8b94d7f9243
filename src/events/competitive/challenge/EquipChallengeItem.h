// One challenge of gear: its fish, what it can bring, and the way in.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class ItemPrefab;
struct zq_EquipChallengeData;

class EquipChallengeItem : public Component {
 public:
  void SetChallengeInfo(const Ptr<zq_EquipChallengeData>& row);
  void VerifyEqpChallenge();  // asks for entry, whatever the row shows

 private:
  void ShowPrice(bool canOpen);
  void ShowRewards();

  Ptr<zq_EquipChallengeData> challengeDate;
  Ref<ClickDad> m_BtnGoChallenge;
  Ref<Sprite> m_FishIcon, m_BtnLock;
  Ref<Label> m_LblNameTip, m_LblBtnName, m_LblPrice;
  Ref<ItemPrefab> rewardObj;  // a template
  Ref<Grid> m_ItemGrid;
  FIELDS(EquipChallengeItem, m_BtnGoChallenge, m_FishIcon, m_BtnLock, m_LblNameTip, m_LblBtnName, m_LblPrice, rewardObj,
         m_ItemGrid)
};

}  // namespace game
