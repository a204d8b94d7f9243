// A race in the list: what counts, when it is, and the way to it or to its result.
#pragma once

#include "engine/object.h"
#include "events/competitive/Race.h"

namespace game {

class ClickDad;
struct RaceInfoA;
struct ResRaceResult;

class RaceInfoItem : public Component {
 public:
  void Init(const Ptr<RaceInfoA>& race);
  // The key of what a kind of race is about.
  static const char* NameOf(RaceType type);

 protected:
  void OnCreated() override;

 private:
  enum class RaceState { RaceOver, Racing, WaitRace };
  void ShowAim();
  RaceState _JudgeRaceState();
  void _RaceStateUI(RaceState state);
  void ShowDetails();
  void ShowResult();

  Ptr<RaceInfoA> _race;
  RaceInfoDetail _raceDetail;
  Ref<ClickDad> m_btnGo, m_btnDetail, m_btnResult, m_btnQuestion;
  Ref<Label> m_lblFishID, m_lblRaceTitle, m_lblRaceTitle2, m_lblLvLimit, m_lblTime, m_lblWater;
  Ref<Sprite> m_sprFish, m_sprWater, m_spBg;
  Ref<Node> m_spRaceState;
  FIELDS(RaceInfoItem, m_btnGo, m_btnDetail, m_btnResult, m_btnQuestion, m_lblFishID, m_lblRaceTitle, m_lblRaceTitle2,
         m_lblLvLimit, m_lblTime, m_lblWater, m_sprFish, m_sprWater, m_spBg, m_spRaceState)
};

}  // namespace game
