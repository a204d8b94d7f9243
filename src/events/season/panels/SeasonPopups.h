// What the season pass gives, shown in panels of its window.
#pragma once

#include "events/season/panels/SeasonPanel.h"

namespace game {

class ClickDad;

// The best of the whole season, on both tracks.
class SeasonTheoryRewardShow : public SeasonPanel {
 public:
  void Initialized();

 private:
  Ref<Grid> gridStandard, gridAdvance;
  FIELDS(SeasonTheoryRewardShow, gridStandard, gridAdvance)
  OPERATIONS(SeasonTheoryRewardShow, Initialized)
};

// What "take all" gives. It lists what lies between what was taken and the level, so it opens before that changes.
class SeasonTheoryOneKeyShow : public SeasonPanel {
 public:
  void Initialized();

 private:
  void Lengthen();  // its list, into the room of the offer
  void Close();     // then comes the offer of the other track
  Ref<Label> lblTitle;
  Ref<Grid> gridAll;
  Ref<Widget> ground;
  Ref<Node> goLockShowReward;
  Ref<ClickDad> btnClose;
  FIELDS(SeasonTheoryOneKeyShow, lblTitle, gridAll, ground, goLockShowReward, btnClose)
  OPERATIONS(SeasonTheoryOneKeyShow, Initialized)
};

// Offers the other track to a player who has taken a reward without it.
class SeasonTheoryGetReward : public SeasonPanel {
 public:
  SeasonTheoryGetReward();
  void Initialized();
  void _ShowTexture();  // the season's own picture, if an update has brought one

 private:
  void ShowSeasonTex();  // for scripts, as the offer opens
  Routine _LoadTex(std::string url);
  Ref<Picture> m_texSeason;
  FIELDS(SeasonTheoryGetReward, m_texSeason)
  OPERATIONS(SeasonTheoryGetReward, Initialized, _ShowTexture)
};

// All that the levels so far have brought.
class SeasonTheoryLvUpShow : public SeasonPanel {
 public:
  void Initialized(bool isShowAnim);

 private:
  void SeeAndReturn();
  Ref<Label> lblTitle, lblAdvance, lblReward;
  Ref<Grid> gridStandard, gridAdvance;
  Ref<ClickDad> btnSure, btnSeeSeasonTheory;
  FIELDS(SeasonTheoryLvUpShow, lblTitle, lblAdvance, lblReward, gridStandard, gridAdvance, btnSure, btnSeeSeasonTheory)
  OPERATIONS(SeasonTheoryLvUpShow, Initialized)
};

}  // namespace game
