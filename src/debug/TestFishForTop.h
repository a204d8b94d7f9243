// The testers' panel at the water: which fish is to bite next, and what the robot does. All that has been chosen stays
// when the panel goes.
#pragma once

#include <string>
#include <string_view>

#include "core/Singletons.h"

namespace game {

class TestFishForTop : public Only<TestFishForTop> {
 public:
  static inline bool bEnhanceTestFishId = false;  // from now on the chosen fish bites
  static inline std::string _strCurrFishId;
  static inline int lv = 0;                      // its stars, from 0 to 4
  static inline bool _bRobotSwitchFish = false;  // the robot's table says which, while it plays

  static const std::string& GetFishId() { return _strCurrFishId; }
  static void GetFishLv(int index) { lv = index; }
  void SetCurrFishId(const std::string& id);
  void SetCurrFishLv(int index);
  void ChangeText();        // the robot may have been switched off meanwhile
  void OnClick() override;  // opens or closes the lists

 protected:
  void Created() override;
  void OnStarted() override;

 private:
  void CreateItem(const std::string& id);
  void CreateFishLvItem(int index);
  void SwitchRobot();
  void SwitchContinue();

  Ref<Node> _goScollView, fishLvGoScollView, goBaseItem;
  Ref<Grid> _grid, fishLvGrid;
  Ref<Label> curr, lblFishLv;
  Ref<Label> _lblOpen, _Switch_Robot, _Switch_RobotChooseFish, _Switch_ContinueFight, _Switch_QuestStop;
  FIELDS(TestFishForTop, _goScollView, fishLvGoScollView, goBaseItem, _grid, fishLvGrid, curr, lblFishLv, _lblOpen,
         _Switch_Robot, _Switch_RobotChooseFish, _Switch_ContinueFight, _Switch_QuestStop)
  OPERATIONS(TestFishForTop, OnClick)
};

}  // namespace game
