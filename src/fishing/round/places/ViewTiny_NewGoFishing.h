// The choice of a fishing place: a globe that turns to each of the nine places, and before it their cards, one above
// the other. It opens at the highest place that the player's level has reached.
//
//   choice->mActOut = …;             what brings back the screen below, unless he goes fishing
//   choice->Show({});                behind a dark picture
//   PreStart::GoCoroutine(ViewTiny_NewGoFishing::_PlayAnima({}));   once it is light
#pragma once

#include <array>
#include <vector>

#include "ui/window/IView.h"

namespace game {

class AmongPlaceSPoints;
class CheckPointItem;

class ViewTiny_NewGoFishing : public IView_Tiny {
 public:
  void In() override;
  void Out() override;
  void Show(ActionDefault m_actIn = {});
  static Routine _PlayAnima(ActionDefault m_actIn);  // brings it in; the action runs when it is there
  // `isBook`: for the handbook, which brings back the screen below when it closes.
  void Close(ActionDefault act, bool isBook);
  void _PlayAnim();  // down to the chosen place

  // The boss on the chosen card and the line to it. They go while the store lies above.
  static void ShowGuide(bool isShown);

  ActionDefault mActOut;                           // runs when it closes
  std::vector<Ref<CheckPointItem>> SceneItemList;  // by place
  Ref<Node> m_objLineStart;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void OnStarted() override;
  void Tick() override;

 private:
  void Exit(ActionDefault act) { Close(std::move(act), false); }  // for those who know only its name
  void Renew() { ShowGuide(true); }                               // the store has closed
  static Vec3 TurnTo(int place);                                  // how the globe stands when it is in front
  int _GetLelIdx() const;
  void _Init();
  void SetMarkers();
  void LightPaths();
  void _PlayShanAnima(int place);
  Routine Arrive(ActionDefault m_actIn);
  Routine _PlayItemAnima();
  Routine _PlayEarthMove();
  void TakeTouches(bool on);

  void KeepHand();

  // A place further up or down the list.
  void _UpClick();
  void _DownClick();
  void Step(int by);
  bool TryStep(int by);
  void _StartMove();
  void _EarthMove(Ref<Node>, Vec2 movement);
  void _ItemMove(Ref<Node>, Vec2 movement);
  void OnWheel(Ref<Node> under, float steps);
  void _PressClick(int slot);

  int m_iMoveIdx = 0;  // the place in the centre
  bool m_isLesson = false, m_hasArrived = false;
  bool _bLock = false;  // one step a second
  float _Timer = 1;
  int _iMoveCnt = 0;  // steps up less steps down in this gesture
  float m_moved = 0;  // upwards, since it began, stepped or was slow

  Ref<Node> m_objEarth, m_planet, m_front, m_tfEarthPar, m_tfEarthLight, m_tfSceneItemPar, m_objPointItem,
      m_objMoveClick;
  Ref<Widget> m_tfShan;
  Ref<Panel> m_PanelOfBg;
  std::vector<Ref<Node>> m_tfListPlace;
  Ref<AmongPlaceSPoints> m_paths;
  FIELDS(ViewTiny_NewGoFishing, m_objLineStart, m_objEarth, m_planet, m_front, m_tfEarthPar, m_tfEarthLight,
         m_tfSceneItemPar, m_objPointItem, m_objMoveClick, m_tfShan, m_tfListPlace, m_paths, m_PanelOfBg)
  OPERATIONS(ViewTiny_NewGoFishing, Exit, Renew)
};

}  // namespace game
