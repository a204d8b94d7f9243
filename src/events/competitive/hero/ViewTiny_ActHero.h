// The hero of the day: who it is, what it can do, and the levels at which it can be challenged. The first round of a
// day is free.
#pragma once

#include <string>
#include <vector>

#include "engine/showcase.h"
#include "events/competitive/ContestWindow.h"

namespace game {

class BaseActHeroLevel;
class ClickDad;
struct zq_ActHeroData;

class ViewTiny_ActHero : public ContestWindow {
 public:
  void In() override;
  void ChooseLevel(int index);
  void AHNotEnoughTime(const std::string& text);  // says so for a moment

  Ref<ClickDad> goSceneBtn;  // into the round

 protected:
  void OnCreated() override;

 private:
  void Renew() { ActHeroToCheckDataCtrl(); }
  void ActHeroToCheckDataCtrl();
  void ActHeroShowCtrl();
  void SetMonsterInfo(int hero);
  void TryLevel(int level);
  void ShowPrice();
  void VerifyActHero();

  int levelIndex = 1;
  std::vector<Ptr<zq_ActHeroData>> list_ActHero;  // today's, by level
  std::vector<Ref<BaseActHeroLevel>> m_levels;
  std::vector<Ref<ClickDad>> m_skills;
  Ref<ClickDad> goBuyExtItem, goAHActivityDes, goOrcInfo, btn_ExpReward, btn_GoldReward;
  Ref<Node> AHTimeNotEnoughTips, m_lock, m_chosen;
  Ref<Showcase> m_model;
  Ref<Sprite> m_water;
  Ref<Label> m_lblWater, m_lblName, m_lblDes, m_lblExp, m_lblGold, m_lblPrice, m_lblChallenge, m_lblTimes, m_lblFree;
  FIELDS(ViewTiny_ActHero, goSceneBtn, m_levels, m_skills, goBuyExtItem, goAHActivityDes, goOrcInfo, btn_ExpReward,
         btn_GoldReward, AHTimeNotEnoughTips, m_lock, m_chosen, m_model, m_water, m_lblWater, m_lblName, m_lblDes,
         m_lblExp, m_lblGold, m_lblPrice, m_lblChallenge, m_lblTimes, m_lblFree)
  OPERATIONS(ViewTiny_ActHero, Renew)
};

}  // namespace game
