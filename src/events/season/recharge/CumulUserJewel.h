// The event that pays for spent jewels: its tab in the hub, its page and the rows there.
#pragma once

#include "events/season/recharge/RechargePage.h"

namespace game {

class CumulativeUserJewelIconCtr : public RechargeTab {};

class CumulUserJewel : public RechargePage {
 public:
  void Show(const Ptr<RechargeData>& event) override;
};

class RewardActivitiesItem : public RechargeRow {
  void Draw(int state) override;

  Ref<Label> m_lblTitle, m_lblIsReward, m_lblProgress;
  Ref<ClickDad> m_btnReward;
  Ref<Node> m_goBackGround;
  Ref<Sprite> m_sprForeGround;  // fills with what he has spent
  FIELDS(RewardActivitiesItem, m_lblTitle, m_lblIsReward, m_lblProgress, m_btnReward, m_goBackGround, m_sprForeGround)
};

}  // namespace game
