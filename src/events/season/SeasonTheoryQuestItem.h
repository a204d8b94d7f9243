// The quests of the season pass, and the tabs of their days.
#pragma once

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ClickDad;
struct SeasonTheoryQuestData;

// A quest: what it asks for, how far it is, and either the way to where it can be done or what it brings.
class SeasonTheoryQuestItem : public Component {
 public:
  void Initialized(const Ptr<SeasonTheoryQuestData>& data);  // hidden without one, and when the player hasn't got it

 private:
  Ref<Label> lblQuestDesc, lblExpNum, lblProgressNum, lblComplete;
  Ref<Slider> sliderQuest;
  Ref<ClickDad> btnGoTo, btnReward;
  FIELDS(SeasonTheoryQuestItem, lblQuestDesc, lblExpNum, lblProgressNum, lblComplete, sliderQuest, btnGoTo, btnReward)
};

class SeasonDayTab : public Component {
 public:
  void Show(int day, bool isOpen, bool isChosen, bool hasNews);

 private:
  Ref<Label> m_caption;
  Ref<Node> m_on, m_lock, m_new;
  FIELDS(SeasonDayTab, m_caption, m_on, m_lock, m_new)
};

}  // namespace game
