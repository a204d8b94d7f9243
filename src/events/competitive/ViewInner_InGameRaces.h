// The board of a race on the fishing screen: the player's score and time, and a list of the racers around him.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class RaceRankItem;
struct ResRaceRank;
struct UserRace;

class ViewInner_InGameRaces : public IViewInner {
 public:
  static Ref<ViewInner_InGameRaces> Instance();
  void SetParent(Ref<Node> parent = nullptr) override;  // goes with the place

  // After a round. `addWeight`: the score grows before the player's eyes.
  void RefreshRacers(const std::vector<Ptr<UserRace>>& players, bool addWeight);
  void BoardAction(bool open);       // slides in and out with the bars of the fishing screen
  bool CloseList();                  // whether it was open
  void ActiveTimerTRNew(bool show);  // the time goes up where the bar at the top has been
  float _newWeight = 0;              // the player's score

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Show();
  void AskForRanks();  // as they are now
  void ShowAround(const ResRaceRank& ranks);
  void _DoBoardAction(bool open);
  void ShowRankChangeAnim(int oldRank, int newRank);
  void ShowTime(TimeSpan left);
  void TellTheEnd();
  Routine CountUp();
  void Announce() const;

  enum class EAddWeight { None, Add, Minus } eAddWeight = EAddWeight::None;
  float _lastWeight = 0;        // as it was last shown
  bool isRaceBulletin = false;  // the player has just come among the first three
  bool _bRemaind = false;       // the time blinks, since the race is about to end
  bool m_isToTell = false;      // that the time is over
  std::vector<Ref<RaceRankItem>> m_arrRacers;
  Ref<ClickDad> m_btnOpen, m_btnClose, m_collider;  // the last one lies around the open list
  Ref<Node> m_tmBoard, m_ScoreBg, m_tmTime, m_goRankUp, m_goRankDown;
  Ref<Label> m_lblTimer, m_lblMaxCur, m_lblMaxCur2, m_FishName;
  Ref<Sprite> m_FishTex;
  FIELDS(ViewInner_InGameRaces, m_arrRacers, m_btnOpen, m_btnClose, m_collider, m_tmBoard, m_ScoreBg, m_tmTime,
         m_goRankUp, m_goRankDown, m_lblTimer, m_lblMaxCur, m_lblMaxCur2, m_FishName, m_FishTex)
  OPERATIONS(ViewInner_InGameRaces, ActiveTimerTRNew)
};

}  // namespace game
