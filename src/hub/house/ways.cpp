// The ways from the house to other screens: the harbour turns until the player stands before what he goes to.
#include <algorithm>

#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "boot/files/OtherBundle.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/screens.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/places.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/effects/fades.h"
#include "ui/mask/View_Masks.h"
#include "ui/widgets/splashEffect.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

// First the harbour is pushed back, then it turns and comes to its place.
struct UI_HouseMenu::Flight {
  zq_GoSceneType type;
  zq_UI_SOUND sound;
  Vec3 turn, place;
  float turnSeconds = 1;
  // A pointer to a member, because the table of flights is constant and shared while the nodes
  // belong to one menu. Null leaves the tank as it is.
  Ref<Node> UI_HouseMenu::* tank = nullptr;  // how the tank stands at the end
  float tankSeconds = 1;
};

struct UI_HouseMenu::Screen {
  zq_GoSceneType type;
  const char* window;
};

namespace {

constexpr float kPushed = 400, kPush = 0.5F, kMove = 1;
constexpr float kUntilReset = 2.2F;  // of the way to the fishing places, from its start
constexpr int kChoiceLevel = 6;      // where the second place opens

void PlaySoundWait(zq_UI_SOUND sound, float timer) {
  PreStart::Instance->After(timer, [sound] { VoiceCtrl_UIS::Play(sound); });
}

// The three tweens run side by side. They take over local values, so the two nodes need parents
// that stand alike for the one to end up on the other.
void SetTF(const Ref<Node>& move, const Ref<Node>& to, float timer) {
  Tween::Move(move, to->localPosition(), timer);
  Tween::Rotate(move, to->localEuler(), timer);
  Tween::Scale(move, to->localScale(), timer);
}

void Dark(bool isShow, float seconds, ActionDefault then) {
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, seconds, isShow, std::move(then));
}

// The photographs of the places take long to read: one a frame, on the way to where they hang.
void ReadPhotographs() {
  // Places count from 1 up to and including MapNum, with two digits in the name: place 3 is
  // "SelectLevel_Aquarium03".
  for (int place = 1; place <= MapSInfo::MapNum; ++place) {
    Resources::LoadLater<Texture>(Text::Format("Atlas/Places/SelectLevel_Aquarium{0:00}", {place}));
  }
}

}  // namespace

// --- The flights

void UI_HouseMenu::GoScene(zq_GoSceneType type, ActionDefault actGo) {
  CloseFunc();
  // This type has no row in the table of Fly(), which would end without calling actGo. So the
  // window opens at once, and the clicks that Depart() blocked are given back here.
  if (type == zq_GoSceneType::SeasonTheory) {
    _bCanClick = true;
    return actGo();
  }
  PreStart::GoCoroutine(Fly(type, std::move(actGo)));
}

Routine UI_HouseMenu::Fly(zq_GoSceneType type, ActionDefault arrived) {
  using enum zq_GoSceneType;
  using enum zq_UI_SOUND;
  using Menu = UI_HouseMenu;
  static constexpr Flight flights[] = {
      {GoFishing, PublicIn, {4.440054F, -40.47562F, 5.113062F}, {473, -202.9F, -1567.2F}},
      {GoAquarium, GoAqua, {9.100002F, 53, 0}, {-597.8F, -50, -1793}, 1, &Menu::mTfGoAqua, 0.7F},
      {HandBook, PublicIn, {-60.94F, 0, 0}, {-105.06F, -166.6F, -920.2F}, 0.9F},
      {Achieve, PublicIn, {0, 0, 0}, {-314.6F, 210, -656.1F}, 1, &Menu::mTfGoFishing, 1}};
  const auto* flight = std::ranges::find(flights, type, &Flight::type);
  // A type without a flight ends here, and its arrived is not called.
  if (flight == std::end(flights)) co_return;
  VoiceCtrl_UIS::Play(flight->sound);
  if (type == GoFishing || type == HandBook) ReadPhotographs();
  if (type == GoAquarium) {
    // The flight starts from the house's resting place, with older tweens stopped.
    ResetHouse();
    // The aquarium is loaded during the flight but held back: LeaveForAquarium() lets it in
    // through asy->allowed. GlobeBundle::ETargetScene must be set by now, as _Aqua() does.
    asy = Scene::LoadLater(EnumName(GlobeBundle::ETargetScene), false);
  }
  if (type == GoFishing) After(kUntilReset, {this, &UI_HouseMenu::ResetHouse});
  // The push is awaited, since the tweens below move the same node and would otherwise pull
  // against it.
  co_await Tween::MoveZ(m_tfHousePar, kPushed, kPush).ending();
  Tween::Rotate(m_tfHousePar, flight->turn, flight->turnSeconds);
  if (flight->tank) SetTF(mTfAquaMove, this->*flight->tank, flight->tankSeconds);
  // Only the move is awaited. It takes 1 second and no turn or tank in the table takes longer, so
  // all have come to rest when arrived() runs, about 1.5 seconds after the start.
  co_await Tween::Move(m_tfHousePar, flight->place, kMove).ending();
  arrived();
}

void UI_HouseMenu::ResetHouse() {
  // The tweens are stopped first; one still running would overwrite the position and turn set
  // below.
  Tween::KillAll(m_tfHousePar);
  m_tfHousePar->localPosition(Vec3(0));
  m_tfHousePar->localRotation({1, 0, 0, 0});
  _bCanClick = true;
}

// --- To the water

void UI_HouseMenu::_GoFishing() {
  // Bars a second departure: the flag is cleared below and comes back with ResetHouse(), which
  // Fly() has scheduled for this way.
  if (!_bCanClick) return;
  View_Masks::LockSecond(1);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Seagull);
  ViewInner_CommTops::SetCurrToLock();
  _bCanClick = false;
  // The flight runs on as a coroutine, so the lines below take effect while the harbour is still
  // moving, not after it.
  GoScene(zq_GoSceneType::GoFishing, {this, &UI_HouseMenu::ChoosePlace});
  if (zq_UserInfo::UserData()->m_nCatchCnt <= 2) PreStart::Instance->CommonMarkDestroy(false);
  m_giftObj->active(false);
  // Falls just after the push of 0.5 seconds, when the harbour begins to turn.
  PlaySoundWait(zq_UI_SOUND::Zoom, 0.6F);
  ViewInner_CommTops::Instance()->SwitchTopBar(false, true, false);
  if (Tut_Switch::sm_bTutToNextScene) PreStart::Instance->CommonMarkDestroy(false);
}

void UI_HouseMenu::ChoosePlace() {
  // A player at level 5 has no choice of places yet: the screen darkens and the fishing begins
  // directly. From level 6 the list of places is opened instead.
  if (zq_UserInfo::UserData()->m_nLevel() < kChoiceLevel) {
    return Dark(true, 0.3F, [] { ZqUtil::GoFishing(1, false, true, ""); });
  }
  // Meant for the dark: the house is switched off and the list put in its place before the mask
  // lifts. The way back is set before the list is shown.
  const auto open = [this] {
    m_tfHousePar->active(false);
    const Ref<ViewTiny_NewGoFishing> places = SingleView<ViewTiny_NewGoFishing>::Instance();
    places->mActOut = {this, &UI_HouseMenu::ComeBack};
    places->Show();
    Dark(false, 0.5F, [] { PreStart::GoCoroutine(ViewTiny_NewGoFishing::_PlayAnima({})); });
  };
  // First the splash, then the dark, then the change of screens, each handed to the one before as
  // its last step.
  splashEffect::Instance->PlayAnima([] {}, 0.3F, {this, [this, open] { Dark(true, 0.4F, {this, open}); }});
}

// --- To a window

bool UI_HouseMenu::Depart() {
  // True means that the caller must go on with its flight: the clicks are already blocked and the
  // gift is hidden, and it is the way there or back that restores them. On false nothing has been
  // changed.
  if (View_Masks::IsLock() || !_bCanClick) return false;
  ViewInner_CommTops::SetCurrToLock();
  _bCanClick = false;
  ViewInner_CommTops::Instance()->SwitchTopBar(false, true, false);
  m_giftObj->active(false);
  return true;
}

void UI_HouseMenu::Enter(zq_GoSceneType type) {
  using enum zq_GoSceneType;
  static constexpr Screen screens[] = {
      {HandBook, "ViewTiny_FishBook"}, {Achieve, "ViewTiny_Accomplishment"}, {SeasonTheory, "ViewTiny_SeasonTheory"}};
  // The type has to be one of these three, for the result is used without a look at the end of the
  // table.
  const Screen& screen = *std::ranges::find(screens, type, &Screen::type);
  UI_ViewPool::GiveTinyUI(screen.window);  // read before the flight, which would halt
  // The name is captured by copy, as a pointer to a literal, so it outlives this call and is still
  // good on arrival.
  if (Depart()) GoScene(type, {this, [this, name = screen.window] { Arrive(UI_ViewPool::GiveTinyUI(name)); }});
}

// The window takes the place of the menu, below the top bar.
void UI_HouseMenu::Arrive(const Ref<IView_Tiny>& window) {
  node()->active(false);
  constexpr float covering = 0.5F;  // until then the harbour shows through
  // Both steps are hung on the window before it opens. The house goes back to its place once the
  // window covers it, and ComeBack() runs when the window has gone.
  window->SetOnceAct_BringIn({this, [this] { After(covering, {this, &UI_HouseMenu::ResetHouse}); }});
  window->SetOnceAct_DisMissAfter({this, &UI_HouseMenu::ComeBack});
  // If opening fails, the menu is already switched off and the house still turned away, so
  // StayHome() puts both back instead of leaving the player before an empty harbour.
  if (Log::Guard("a window of the house", [&] {
        OpenWindows::Open(window);
        OpenScreen::Expect(window);
      })) {
    return;
  }
  StayHome();
}

void UI_HouseMenu::StayHome() {
  ResetHouse();
  ComeBack();
  ViewInner_CommTops::Instance()->SetPanel();
}

void UI_HouseMenu::ComeBack() {
  m_tfHousePar->active(true);
  node()->active(true);
  // Slides the bar back in and, through CheckLock(), shows the gift again. Both depend on
  // CloseFunc() having run on the way out.
  OpenFunc();
}

void UI_HouseMenu::_Bag() {
  if (View_Masks::IsLock()) return;
  ViewInner_CommTops::SetCurrToLock();
  ViewInner_CommTops::Instance()->SwitchTopBar(false, true, false);
  m_giftObj->active(false);
  // The bag has no flight, so the bar is closed here rather than by GoScene(), and the window
  // arrives at once.
  CloseFunc();
  Arrive(UI_ViewPool::GiveTinyUI("ViewTiny_NewBag"));
}

void UI_HouseMenu::_Chest() {
  CloseFunc();
  ZqUtil::Zarn_BoxMark(
      [] {
        ZqUtil::RewardEvtEnterName = "BoxIcon";
        GoUtilS::RewardEvt("RandomStore", "10-Show", "");
      },
      {this, &UI_HouseMenu::OpenFunc});
}

void UI_HouseMenu::SeasonTheoryCtrl(bool isShowFirst) {
  // The window is told what to show before Enter() opens it under the same name.
  UI_ViewPool::GiveTinyUI("ViewTiny_SeasonTheory")->Call("ShowFirstReward", isShowFirst);
  Enter(zq_GoSceneType::SeasonTheory);
}

// --- To the aquarium

void UI_HouseMenu::_Aqua() {
  if (!Depart()) return;
  // Has to come before GoScene(), because Fly() reads it to know which scene to load.
  GlobeBundle::ETargetScene = ESceneType::Aquarium;
  GoScene(zq_GoSceneType::GoAquarium, {this, &UI_HouseMenu::LeaveForAquarium});
  PlaySoundWait(zq_UI_SOUND::Zoom, 0.5F);
}

// The scenes change behind the white.
void UI_HouseMenu::LeaveForAquarium() {
  const ActionDefault change{this, [this] {
                               OpenScreen::CloseAll();
                               Data_AquaCurS::m_eLastType = SCENEType::UI_Main;
                               Data_AquaCurS::m_strCurAquaID(zq_UserInfo::AquaData()->m_strMainAquaID);
                               UISceneManager::Instance->CurrSceneTypeCtrlNew(SCENEType::View_AquariumTop);
                               View_Masks::Lock(false);
                               OtherBundle::ClearOnLeaveScene();
                               // Lets in the scene that Fly() began to load. It comes after the
                               // windows are closed, the aquarium is chosen and the bundles are
                               // cleared, so the new scene finds all that done.
                               asy->allowed = true;
                               UI_ViewPool::GiveSceneUI("UI_House")->Out();
                             }};
  constexpr float flash = 0.3F;
  splashEffect::Instance->PlayAnima([] {}, flash);
  // The change hangs on the end of this tween, 0.3 seconds on, when the white has become opaque.
  Tween::Alpha(splashEffect::Instance->mSprWrite, 1, flash).OnEnd(change);
}

}  // namespace game
