/*
 * Builds the globe and its cards, brings them in and takes them away again. OnCreated sets the
 * markers and paths, and Show creates a card for each place. _PlayAnima then slides three cards in
 * and, once the view has appeared, turns the globe to the chosen place. m_iMoveIdx ties these
 * together: the cards' slots, the globe's turn and the light on its marker all come from it. Show
 * must come before _PlayAnima, which works on the cards made there.
 */
#include "fishing/round/places/ViewTiny_NewGoFishing.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/places/AmongPlaceSPoints.h"
#include "fishing/round/places/CheckPointItem.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "hub/notices/GoNot.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/button/ClickDad.h"
#include "ui/effects/DrawLine.h"
#include "ui/mask/View_Masks.h"
#include "ui/widgets/splashEffect.h"
#include "ui/window/FitMode.h"
#include "ui/window/UI_ViewPool.h"
#include "ui/window/ViewEffectCtrl.h"

namespace game {

REGISTER(ViewTiny_NewGoFishing, IView_Tiny)

namespace {

constexpr int kPlaces = MapSInfo::MapNum, kDepth = 10;

// Angles in degrees, by place, in the same order as the markers and cards.
constexpr std::array<Vec3, kPlaces> kTurns{
    Vec3(-77.585F, 0.773F, -15.486F),         Vec3(-70.58493F, 148.1201F, -128.7084F),
    Vec3(-58.367F, 149.25F, -106.06F),        Vec3(-26.64F, 174.706F, -56.469F),
    Vec3(-45.17862F, -170.3136F, -45.15622F), Vec3(-54.42017F, 156.393F, 89.89F),
    Vec3(-72.4626F, 117.1673F, 162.5014F),    Vec3(-74.804F, 12.132F, -74.051F),
    Vec3(-39.32336F, -10.67F, -54.90204F)};

}  // namespace

Vec3 ViewTiny_NewGoFishing::TurnTo(int place) { return kTurns.at(static_cast<std::size_t>(place)); }

void ViewTiny_NewGoFishing::OnCreated() {
  IView_Tiny::OnCreated();
  GoNot::FadeStrip(false);  // the top bar would hide half of it
  SetMarkers();
  const float height = Screen::height(), fit = height / Screen::Height;
  // At nine tenths of Screen::Height the cards have scale 0.9. On a taller screen they keep scale
  // 1 and rise by a quarter of the excess, so 200 more lifts them by 50.
  m_tfSceneItemPar->localScale(std::min(fit, 1.0F));  // the cards of short screens are smaller
  m_tfSceneItemPar->localPosition({0, std::max(height - Screen::Height, 0.0F) / 4, 0});
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  bar->TryIn(kDepth, TopInMode::With_Back);
  bar->SwitchTopBar_AtOnce(true);
}

void ViewTiny_NewGoFishing::OnDestroyed() { GoNot::FadeStrip(true); }

// Each marker is at the same spot of the picture when its place is in front, upright and facing the player.
void ViewTiny_NewGoFishing::SetMarkers() {
  const Vec3 front = m_front->localPosition();
  for (int i = 0; i < kPlaces; ++i) {
    // The inverse of the globe's turn cancels out when the globe takes that turn, which brings the
    // marker to m_front without any tilt.
    const Quat back = Math::Back(Math::FromEuler(TurnTo(i)));
    const Ref<Node>& marker = m_tfListPlace.at(static_cast<std::size_t>(i));
    marker->localRotation(back);
    marker->localPosition(back * front);
  }
  // Lay reads the markers' positions, so it has to follow the loop.
  m_paths->Lay(m_tfListPlace);
}

void ViewTiny_NewGoFishing::OnStarted() {
  const Ref<TouchListener> touches = TouchListener::Of(m_objMoveClick);
  touches->onDragStarted = {this, &ViewTiny_NewGoFishing::_StartMove};
  touches->onDrag = {this, &ViewTiny_NewGoFishing::_EarthMove};
  Touch::onWheel += {this, &ViewTiny_NewGoFishing::OnWheel};
}

void ViewTiny_NewGoFishing::In() {
  IView_Tiny::In();
  mPanel->depth(kDepth);
  m_PanelOfBg->depth(kDepth - 5);
}

void ViewTiny_NewGoFishing::Show(ActionDefault) {
  _Init();
  if (DrawLine::Instance) DrawLine::Instance->isShow = true;
}

int ViewTiny_NewGoFishing::_GetLelIdx() const {
  if (Tut_Switch::sm_bTutToNextScene) return 0;
  const int level = zq_UserInfo::UserData()->m_nLevel();
  // Finds the first place that asks too much and takes the one before. With requirements 1, 5 and
  // 10, level 7 stops at index 2 and gives 1. If none is too high, the last place is taken; if the
  // first already is, the result is held at 0. This relies on requirements that rise along the
  // list.
  const auto tooHigh = std::ranges::find_if(
      MapSInfo::Places, [level](const char* place) { return zq_GameData::GetPlace(place)->m_iRequireLv > level; });
  return std::max(static_cast<int>(tooHigh - MapSInfo::Places.begin()) - 1, 0);
}

void ViewTiny_NewGoFishing::_Init() {
  m_iMoveIdx = _GetLelIdx();
  m_isLesson = Tut_Switch::sm_bTutToNextScene;
  for (int i = 0; i < kPlaces; ++i) {
    const Ref<CheckPointItem> item = m_objPointItem->Copy(m_tfSceneItemPar)->Get<CheckPointItem>();
    SceneItemList.push_back(item);
    // The slot is read at the click, not now, since it changes with every step.
    item->m_btnMove->onClick = {this, [this, item](Ref<Node>) { _PressClick(item->m_iNextMoveIdx); }};
    item->m_btnMove->onPress = {this, &ViewTiny_NewGoFishing::_StartMove};
    TouchListener::Of(item->m_btnMove->node())->onDrag = {this, &ViewTiny_NewGoFishing::_ItemMove};
    // The chosen place gets slot 1. With 3 chosen, places 2, 3 and 4 get slots 0, 1 and 2, and
    // place 1 gets 8. The list closes into a ring: with 0 chosen, place 8 gets slot 0.
    item->Init(i, (i - m_iMoveIdx + 1 + kPlaces) % kPlaces);
  }
  // Needs the types that the cards' Init has just set.
  LightPaths();
  _PlayShanAnima(m_iMoveIdx);
  // Starts 80 degrees off on each axis, which leaves _PlayEarthMove a turn to make.
  m_objEarth->localEuler(TurnTo(m_iMoveIdx) + Vec3(80, -80, 80));
}

void ViewTiny_NewGoFishing::LightPaths() {
  for (std::size_t i = 1; i < SceneItemList.size(); ++i) {
    // A path is lit by the place it leads to: card 3 lights path 2, and card 0 has none.
    if (SceneItemList[i]->_Type == zq_NowSceneType::Open) m_paths->SetPointSprName(static_cast<int>(i) - 1);
  }
}

void ViewTiny_NewGoFishing::_PlayShanAnima(int place) {
  const Ref<Node> mark = m_tfShan->node();
  // Made invisible before it changes its parent, so that the jump to another marker isn't seen.
  m_tfShan->alpha(0);
  mark->parent(m_tfListPlace.at(static_cast<std::size_t>(place)));
  mark->localPosition(Vec3(0));
  mark->localRotation(Quat(1, 0, 0, 0));
  mark->localScale(0.5F);
  Tween::Alpha(m_tfShan, 1, 0.6F);
}

// --- Coming in

Routine ViewTiny_NewGoFishing::_PlayAnima(ActionDefault m_actIn) {
  co_await NextFrame();
  const auto choice = SingleView<ViewTiny_NewGoFishing>::Living();
  // The view may have closed during the frame waited for.
  if (!choice) co_return;
  ViewEffectCtrl::Show_TinyA2(choice, 0.3F, {choice, [choice, m_actIn] {
                                               choice->start(choice->_PlayEarthMove());
                                               m_actIn();
                                             }});
  choice->m_tfSceneItemPar->active(true);
  // Doesn't wait for the 0.3 seconds above: the cards slide in while the view is still appearing,
  // and the globe turns only afterwards.
  choice->start(choice->_PlayItemAnima());
}

Routine ViewTiny_NewGoFishing::_PlayItemAnima() {
  for (int slot = 0; slot < 3; ++slot) {
    for (const Ref<CheckPointItem>& item : SceneItemList) {
      if (item->m_iNextMoveIdx == slot) item->_MoveAnima(slot);
    }
    // Starts the slots 0.15 seconds apart, while each slide takes 0.4, so they overlap.
    co_await Seconds(0.15F);
  }
  if (!Tut_Switch::sm_bTutToNextScene) co_return;
  constexpr int onGlobe = 4;
  Tut_Switch::tutIndex = onGlobe;  // whichever way has led here
  m_hasArrived = true;             // the hand comes once nothing lies over the globe
}

Routine ViewTiny_NewGoFishing::_PlayEarthMove() {
  co_await NextFrame();
  co_await Seconds(0.1F);
  // Touches stay off for about 3.35 seconds, the sum of the waits below, since a step in between
  // would change m_iMoveIdx and move cards under a running show.
  TakeTouches(false);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::EarthTurns);
  co_await Tween::Rotate(m_objEarth, TurnTo(m_iMoveIdx), 1.3F).Ease(Ease::InOutCubic);
  co_await Seconds(0.25F);
  for (const auto& [part, at] :
       {std::pair(m_tfEarthLight, Vec3(-502, -620, -34)), {m_tfEarthPar, Vec3(-281, -312, 3800)}}) {
    Tween::Move(part, at, 1).Ease(Ease::InOutCubic);
    Tween::Scale(part, 1, 1).Ease(Ease::InOutCubic);
  }
  co_await Seconds(1);
  for (const Ref<CheckPointItem>& item : SceneItemList) RunOnce(item->m_actLineShow);
  m_paths->PlayPointAnima(true, 0.8F);
  co_await Seconds(0.8F);
  TakeTouches(true);
}

// Covers dragging and the cards' move buttons. The buttons for going, the book and the lock are
// left to the cards' own Enliven.
void ViewTiny_NewGoFishing::TakeTouches(bool on) {
  m_objMoveClick->Get<BoxCollider>()->enabled(on);
  for (const Ref<CheckPointItem>& item : SceneItemList) item->m_btnMove->Get<BoxCollider>()->enabled(on);
}

// --- Going away

void ViewTiny_NewGoFishing::_PlayAnim() {
  constexpr float seconds = 0.5F;
  TakeTouches(false);
  if (DrawLine::Instance) DrawLine::Instance->enabled(false);
  m_paths->PlayPointAnima(false, 0.2F);
  // A full turn ends in the same pose, so the angles themselves have to run down by 360 for it to
  // be seen.
  Tween::RotateNumbers(m_objEarth, m_objEarth->localEuler() - Vec3(0, 360, 0), seconds);
  Tween::Scale(m_planet, 1.4F, seconds);
  Tween::Move(m_planet, {270, 150, -3700}, seconds);
  for (const Ref<CheckPointItem>& item : SceneItemList) {
    Tween::Scale(item->node(), 0, seconds);
    Tween::Move(item->node(), item->node()->localPosition() + Vec3(500, 0, 0), seconds);
  }
}

void ViewTiny_NewGoFishing::Close(ActionDefault act, bool isBook) {
  const auto book = isBook ? SingleView<ViewTiny_FishBook>::Living() : nullptr;
  // Moved out at once, before the splash: the book now owns the way back, and Out finds nothing
  // left to run. If no book is living, mActOut stays here and runs in Out.
  if (book) book->m_actDefultOut = std::exchange(mActOut, {});
  splashEffect::Instance->PlayAnima({this,
                                     [this, act] {
                                       VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
                                       View_Masks::LockSecond(0.4F);
                                       // The view is out before the action runs, so the action can
                                       // open something else.
                                       Out();
                                       act();
                                     }},
                                    0.3F);
}

void ViewTiny_NewGoFishing::Out() {
  RunOnce(mActOut);
  IView_Tiny::Out();
}

void ViewTiny_NewGoFishing::ShowGuide(bool isShown) {
  // Set even when no choice is living; the fish needs one with its cards made.
  if (DrawLine::Instance) DrawLine::Instance->isShow = isShown;
  const auto choice = SingleView<ViewTiny_NewGoFishing>::Living();
  if (!choice || choice->SceneItemList.empty()) return;
  choice->SceneItemList.at(static_cast<std::size_t>(choice->m_iMoveIdx))->m_tfFishAllPar->active(isShown);
}

}  // namespace game
