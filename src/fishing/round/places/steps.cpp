// From place to place, by a drag or a tap: at most one step a second, and in one gesture no two the same way.
#include <cmath>
#include <utility>

#include "boot/PreStart.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/places/CheckPointItem.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "tutorial/features/Lesson.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

constexpr float kStep = 100, kSlow = 5;  // units, in a gesture and in a frame

}  // namespace

void ViewTiny_NewGoFishing::Tick() {
  if (_bLock && (_Timer -= Time::delta()) < 0) {
    _Timer = 1;
    _bLock = false;
  }
  KeepHand();
}

// Another window, as the shop, takes the lesson's hand away, or has kept it from coming; but without it there is no way
// on. Once the lesson is over, each place is free.
void ViewTiny_NewGoFishing::KeepHand() {
  if (!Tut_Switch::sm_bTutToNextScene) {
    if (!std::exchange(m_isLesson, false)) return;
    for (const Ref<CheckPointItem>& item : SceneItemList) item->SetFree();
    return;
  }
  if (m_iMoveIdx != 0 || UIManager::GetTopViewTiny() != this || !Lesson::IsHandFree()) return;
  if (Tut_Switch::tutIndex == 0) {
    Lesson::ShowStroke();
  } else if (m_hasArrived) {
    Tut_Switch::TutToNextScene();
  }
}

void ViewTiny_NewGoFishing::_StartMove() {
  _iMoveCnt = 0;
  m_moved = 0;
}

void ViewTiny_NewGoFishing::_EarthMove(Ref<Node> earth, Vec2 movement) {
  if (std::abs(movement.y) >= kSlow) return _ItemMove(earth, movement);
  m_moved = 0;
}

void ViewTiny_NewGoFishing::_ItemMove(Ref<Node>, Vec2 movement) {
  m_moved += movement.y;
  if (std::abs(m_moved) > kStep && TryStep(m_moved > 0 ? 1 : -1)) m_moved = 0;
}

void ViewTiny_NewGoFishing::OnWheel(Ref<Node> under, float steps) {
  if (!under || !m_objMoveClick->Get<BoxCollider>()->enabled()) return;
  const Ref<ViewTiny_NewGoFishing> choice = under->Above<ViewTiny_NewGoFishing>();
  if (choice.get() != this) return;
  _iMoveCnt = 0;
  TryStep(steps < 0 ? 1 : -1);
}

void ViewTiny_NewGoFishing::_PressClick(int slot) {
  if (slot == 0 || slot == 2) TryStep(slot - 1);
}

bool ViewTiny_NewGoFishing::TryStep(int by) {
  if (_bLock || by * _iMoveCnt < 0) return false;
  _bLock = true;
  _iMoveCnt -= by;
  by > 0 ? _DownClick() : _UpClick();
  return true;
}

void ViewTiny_NewGoFishing::_UpClick() {
  if (!Tut_Switch::sm_bTutToNextScene) Step(-1);
}

void ViewTiny_NewGoFishing::_DownClick() {
  if (Tut_Switch::sm_bTutToNextScene) {
    if (!PreStart::Instance->commonMask) return;
    PreStart::Instance->CommonMarkDestroy(false);
  }
  Step(1);
}

void ViewTiny_NewGoFishing::Step(int by) {
  if (zq_UserInfo::UserData()->CatchCnt_EqualCtrl(0)) return;
  const int places = static_cast<int>(SceneItemList.size());
  m_iMoveIdx = (m_iMoveIdx + by + places) % places;
  Tween::Rotate(m_objEarth, TurnTo(m_iMoveIdx), 1);
  for (const Ref<CheckPointItem>& item : SceneItemList) item->PlayAnima(item->m_iNextMoveIdx - by, by < 0);
  _PlayShanAnima(m_iMoveIdx);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::SwitchLevel);
}

}  // namespace game
