// The house: the harbour where every trip begins and ends, with the menu of all features.
#pragma once

#include "hub/topbar/ViewInner_CommTops.h"
#include "scene/day/SceneEnvCtrl.h"

namespace game {

class UI_HouseMenu;

class UI_House : public IView_UI {
 public:
  void In() override;
  void OnSceneEscape() override { ViewInner_CommTops::TryExit(); }
  // Day, dusk and night take turns in ten minutes of the server's clock.
  static DayState StateAt(DateTime now);

  Ref<UI_HouseMenu> houseMenu;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void ChangeHouseNew();
  Routine Arrive();
  void _CommonTop();
  Routine UICameraCtrl();
  void _StartGuide();
  void SeasonTheoryQueueCtrl();

  static constexpr float kCheckTime = 3;
  bool AnimEnd = false;          // the player has arrived, and popups may open
  float _fCheckIt = kCheckTime;  // since the last look at the clock
  Ref<Node> m_gift, m_lamps;     // these are lit at night
  Ref<SceneEnvCtrl> m_day;
  Ref<ClipPlayer> m_crane;  // carries the camera
  FIELDS(UI_House, houseMenu, m_gift, m_lamps, m_day, m_crane)
};

}  // namespace game
