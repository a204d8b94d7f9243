// What the levels of the season pass give, in a strip that the player moves. SeasonRewardStrip is all of it, a copy of
// View/Collaborative/SeasonRewardStrip.
#pragma once

#include <vector>

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ClickDad;
class ItemSmallPrefab;
struct SeasonTheoryRewardData;

// One thing for everybody, and two for who has bought the other track.
class SeasonLevelCells : public Component {
 protected:
  void ShowItems(const SeasonTheoryRewardData& level);
  Ref<Label> lblLv;

 private:
  Ref<ItemSmallPrefab> itemSmallStandard, itemSmallAdvance1, itemSmallAdvance2;
  FIELDS(SeasonLevelCells, lblLv, itemSmallStandard, itemSmallAdvance1, itemSmallAdvance2)
};

// A column of the strip, with the buttons that take its rewards.
class SeasonTheoryLvRewardItem : public SeasonLevelCells {
 public:
  void FillItem(const std::vector<Ptr<SeasonTheoryRewardData>>& levels, int index);

 private:
  Ref<ClickDad> btnRewardStandard, btnRewardAdvance;
  Ref<Node> goRightStandard, goRightAdvance;
  FIELDS(SeasonTheoryLvRewardItem, btnRewardStandard, btnRewardAdvance, goRightStandard, goRightAdvance)
};

// The next milestone beside the strip.
class SeasonTheoryLvRewardMainItem : public SeasonLevelCells {
 public:
  void InitMain(int Lv);  // none above the highest level
};

class SeasonRewardStrip : public Component {
 public:
  void Fill();     // and brings into view what the player can take next
  void Refresh();  // what has been taken

 private:
  void UpdateMainShow();

  Ref<Grid> grid;
  Ref<ScrollView> scrollViewReward;
  Ref<SeasonTheoryLvRewardItem> seasonTheoryLvRewardItem;
  Ref<SeasonTheoryLvRewardMainItem> seasonTheoryLvRewardMainItem;
  int m_milestone = 0;  // that shows
  FIELDS(SeasonRewardStrip, grid, scrollViewReward, seasonTheoryLvRewardItem, seasonTheoryLvRewardMainItem)
};

}  // namespace game
