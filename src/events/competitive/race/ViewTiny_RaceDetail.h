// All about one race: what counts, when and where, the prizes, and the way in.
#pragma once

#include "events/competitive/Race.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class RaceRewardItem;

class ViewTiny_RaceDetail : public IView_Tiny {
 public:
  // Copies the race, so the caller's own may change or go afterwards.
  void ShowNew(const RaceInfoDetail& race);

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void ShowAim();
  void ShowRewards();
  void Enter();

  // As the list entry had it when this window was opened. Tick checks the times against it anew,
  // but takes CanRace as it is.
  RaceInfoDetail _raceDetail;
  // Tick shows exactly one of the two.
  Ref<ClickDad> m_btnGo, m_btnNotGo;
  Ref<Label> m_lblRaceName, m_lblFishName, m_lblLvLimit, m_lblLvLimit2, m_lblRaceTime, m_lblRaceTimeTitle,
      m_lblRaceType, m_lblWater;
  Ref<Sprite> m_spFishGrade, m_sprWater, m_FishIcon;
  // The hidden pattern from which the rows in m_grid are copied.
  Ref<RaceRewardItem> m_goRewardItem;
  Ref<Grid> m_grid;
  FIELDS(ViewTiny_RaceDetail, m_btnGo, m_btnNotGo, m_lblRaceName, m_lblFishName, m_lblLvLimit, m_lblLvLimit2,
         m_lblRaceTime, m_lblRaceTimeTitle, m_lblRaceType, m_lblWater, m_spFishGrade, m_sprWater, m_FishIcon,
         m_goRewardItem, m_grid)
};

}  // namespace game
