// A day of the forecast: who comes, what a victory brings and, once it is opened, what the hero can do.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
struct zq_ActHeroData;

class BaseActForecastItem : public Component {
 public:
  void Init(int day);  // Sunday 0
  void ShowReward(int level);
  void showInfo();
  void hideInfo();
  float height() const;

  Ref<ClickDad> m_btnMore, m_btnLess;

 private:
  void InitSkillDes(int hero);

  std::vector<Ptr<zq_ActHeroData>> list_actHeroData;
  float offset = 0;  // the height of all that is told of its skills
  Ref<Sprite> m_background, m_picture, m_water;
  Ref<Node> ActHero, ActHeroInfo;  // closed and open
  Ref<Label> m_lblDay, m_lblName, m_lblDes, m_lblWater, m_lblExp, m_lblGold;
  Ref<ClickDad> m_btnExp, m_btnGold;
  std::vector<Ref<Node>> skillDes;
  FIELDS(BaseActForecastItem, m_btnMore, m_btnLess, m_background, m_picture, m_water, ActHero, ActHeroInfo, m_lblDay,
         m_lblName, m_lblDes, m_lblWater, m_lblExp, m_lblGold, m_btnExp, m_btnGold, skillDes)
};

}  // namespace game
