// What is in a chest, shown until the next touch.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

struct zq_QuestItem;

class BoxReward : public Component {
 public:
  void Init(const std::vector<zq_QuestItem>& items);
  void Show(bool isShown = true);

 protected:
  void OnCreated() override;

 private:
  bool isShowReward = false;
  Ref<Grid> m_GridItem;
  Ref<Widget> m_background;
  FIELDS(BoxReward, m_GridItem, m_background)
};

}  // namespace game
