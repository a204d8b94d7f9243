// A cell for one reward, with its stars.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class IconItem;
struct RewardData;

class QuestRewardItem : public Component {
 public:
  void InitInfo(const RewardData& reward);

 private:
  Ref<IconItem> mIcon;
  Ref<Sprite> mSprBg;
  Ref<Label> m_lblRewardCnt;
  std::vector<Ref<Node>> mStar;
  FIELDS(QuestRewardItem, mIcon, mSprBg, m_lblRewardCnt, mStar)
};

}  // namespace game
