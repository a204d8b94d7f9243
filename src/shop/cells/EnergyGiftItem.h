// Energy that the store gives away, once.
#pragma once

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ClickDad;
struct zq_RewardsData;

class EnergyGiftItem : public Component {
 public:
  // `data` must not be null, and this has to come before a press, since ReceiveRewards takes the
  // gift's ID from it.
  void Show(const Ptr<zq_RewardsData>& data);
  void ReceiveRewards(int state);

 protected:
  void OnCreated() override;

 private:
  Ptr<zq_RewardsData> m_giftInfo;
  Ref<ClickDad> m_ReceiveGift;
  Ref<Label> m_num;
  FIELDS(EnergyGiftItem, m_ReceiveGift, m_num)
};

}  // namespace game
