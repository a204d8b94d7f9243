// A reward in a cell. A tap tells about it, and stars flicker around it meanwhile.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class FlipBook;
class IconItem;

class BaseActRewardItem : public Component {
 public:
  void Init(const std::string& id);
  void Init(const std::string& id, int rewardCount);
  void StopFramani();  // the popup has gone

 protected:
  void OnCreated() override;

 private:
  void Click();

  std::string m_id;
  Ref<ClickDad> btnMain;
  Ref<IconItem> icon;
  Ref<Sprite> starBG;
  Ref<Label> m_RewardCount;
  Ref<FlipBook> m_SpriteScript;
  FIELDS(BaseActRewardItem, btnMain, icon, starBG, m_RewardCount, m_SpriteScript)
};

}  // namespace game
