// An achievement in the list.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class IconItem;
struct MyAchievementData;
struct ResAchvReward;

class AchieveItem : public Component {
 public:
  // The list view calls this again on cells that showed another achievement before, so it has to
  // set each part anew and can't count on the state of a fresh copy.
  void InitUI(const MyAchievementData& data);
  Ref<ClickDad> m_btnReward;

 private:
  void _RewardButtonClick(const std::string& id);
  Ref<Label> m_lblTitle, m_lblDesc, m_lblProgress, m_lblCount;
  Ref<Slider> m_bar;
  Ref<IconItem> m_icon;
  Ref<Node> m_seal;
  FIELDS(AchieveItem, m_btnReward, m_lblTitle, m_lblDesc, m_lblProgress, m_lblCount, m_bar, m_icon, m_seal)
};

}  // namespace game
