/*
 * Shows opened features and places one at a time. ShowUI drops what the player can't use and keeps
 * the rest in m_waiting; Next takes the front one and hands it to Show, which can also preview a
 * single entry. The state tells SkipAni what a tap means: cut the effect and move on, nothing, or
 * close. Contests may queue a lesson in ViewQueue on the way.
 */
#include "hub/features/ViewTiny_OpenFunction.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/hero/ViewTiny_AdvanceNotice.h"
#include "hub/features/features.h"
#include "hub/house/UI_HouseMenu.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_OpenFunction, IView_Tiny)

namespace {

// "Map_0002_01" is the fourth place.
std::string PictureOf(std::string_view place) {
  // A position past the end of the name reads as 0, so a short name gives a wrong picture name but
  // no read out of range.
  const auto digit = [place](std::size_t at) { return at < place.size() ? place[at] - '0' : 0; };
  // Three places to a map: "Map_0002_01" has 2 at position 7 and 1 at position 10, so (2 - 1) * 3
  // + 1 gives "Map04".
  return "Places/SelectLevel_Map0" + std::to_string((digit(7) - 1) * 3 + digit(10));
}

// Contests are tried as soon as they open.
void QueueLesson(std::string_view feature) {
  // The levels below are tested for equality, so a lesson is queued just at the level that opens
  // the contest, not at later ones.
  const int level = zq_UserInfo::UserData()->m_nLevel();
  const bool isFishing = UISceneManager::IsInGame() && Race::Type == RaceType::Null &&
                         UISceneManager::Instance->sceneType == InGameSceneType::Ordinary;
  if (feature == "equipchallenge" && level == zq_GameData::EqpChallengeLv && isFishing) {
    ViewQueue::Begin_Add(QueueType::OpenEquipChallenge, [] {
      Tut_Switch::tutIndex = 0;
      Tut_Switch::sm_bTutEquipChanllenge = true;
      Tut_Switch::TutEquipChanllenge();
    });
  }
  if (feature == "acthero" && level == zq_GameData::ActHeroLv && isFishing) {
    ViewQueue::Begin_Add(QueueType::OpenActHero, [] {
      const Ref<ViewTiny_AdvanceNotice> notice = SingleView<ViewTiny_AdvanceNotice>::Instance();
      notice->m_actOut = &ViewQueue::End_ChangeExecute;
      notice->Init();
    });
  }
  if (feature != "competitive" || level != zq_GameData::RaceOpenLv) return;
  if (!zq_UserInfo::BoolAorBTutRace()) return Race::TutRace();
  // In the hub the menu stops taking clicks here already, before the queue gets to the lesson.
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->BCanClick(false);
  ViewQueue::Begin_Add(QueueType::TutRace, [] {
    Tut_Switch::sm_bTutRaceOpen = true;
    Tut_Switch::TutOpenRace();
  });
}

}  // namespace

Ref<ViewTiny_OpenFunction> ViewTiny_OpenFunction::Instance() { return SingleView<ViewTiny_OpenFunction>::Instance(); }

void ViewTiny_OpenFunction::OnCreated() {
  IView_Tiny::OnCreated();
  m_Effect1->active(false);
  m_Effect2->active(false);
  m_SkipBtn->onClick = {this, &ViewTiny_OpenFunction::SkipAni};
}

void ViewTiny_OpenFunction::ShowUI(std::vector<LevelUpClass> opened) {
  // Done before the test for empty, so a list with nothing usable closes at once and m_Act still
  // runs.
  std::erase_if(opened, [](const LevelUpClass& one) { return !IsThere(one); });
  m_waiting = std::move(opened);
  m_waiting.empty() ? Out() : Next();
}

void ViewTiny_OpenFunction::Next() {
  // A copy, since the erase below destroys the front element.
  const LevelUpClass next = m_waiting.front();
  m_waiting.erase(m_waiting.begin());
  Show(next, true);
}

void ViewTiny_OpenFunction::Show(const LevelUpClass& func, bool IsOpen) {
  const auto text = [](std::string_view key) { return LocalizationFishS::Get(key); };
  state = IsOpen ? FunState::Open : FunState::Close;
  ZqUtil::SetTextShadow(m_LblTitle, text(IsOpen ? "FuncOpen" : "FuncPreview"));
  if (IsPlace(func)) {
    m_OpenName->text(text(func.ID + "_Name"));
    m_LblIntroduce->text(text(func.ID + "_Desc"));
    m_OPenIcon->sprite = PictureOf(func.ID);
  } else {
    const OpenedFeature& feature = FeatureOf(func.ID);
    m_OpenName->text(text(feature.title));
    m_LblIntroduce->text(text(feature.text));
    m_OPenIcon->sprite = feature.sprite;
    QueueLesson(func.ID);
  }
  m_OPenLv->text(IsOpen ? "" : LocalizationFishS::Get("_Level_Open", {func.level}));
  m_Effect1->active(!IsOpen);
  m_Effect2->active(false);
  // For the second and later entries the window is up already and just gets new contents.
  if (!Running()) Open();
  // A preview has no effect to cut and starts in state Close, so its first tap closes it.
  if (IsOpen) start(PlayEffect(), "PlayEffect");
}

Routine ViewTiny_OpenFunction::PlayEffect() {
  m_TwRot->Restart();
  // The burst comes at two thirds of the turn: for a turn of 1.5 seconds after 1 second, and the
  // glow at 1.2.
  co_await Seconds(m_TwRot->duration * 2 / 3);
  m_Effect2->active(true);
  co_await Seconds(0.2F);
  m_Effect1->active(true);
  // While others wait the state stays Open, so a tap goes on to the next; after the last one a tap
  // closes.
  if (m_waiting.empty()) state = FunState::Close;
}

void ViewTiny_OpenFunction::EndEffect() {
  // The routine is stopped first, or it would go on to light the burst again and set the state
  // later.
  Stop("PlayEffect");
  m_TwRot->Stop();
  // A turn cut short could leave the icon askew.
  m_OPenIcon->node()->localEuler(Vec3(0));
  m_Effect2->active(false);
  m_Effect1->active(true);
}

void ViewTiny_OpenFunction::SkipAni() {
  if (state == FunState::Close) return Close();
  if (state == FunState::Wait) return;
  EndEffect();
  // Taps during the pause must do nothing: a second one would schedule Next again, and an entry
  // would flash by or an empty list be read.
  state = FunState::Wait;
  if (m_waiting.empty()) {
    After(0.2F, {this, [this] { state = FunState::Close; }});
  } else {
    After(0.5F, {this, &ViewTiny_OpenFunction::Next});
  }
}

void ViewTiny_OpenFunction::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) SkipAni();
}

void ViewTiny_OpenFunction::Out() {
  // Copied before the base class closes the window, so the action can still run whatever closing
  // does to this object.
  const ActionDefault closed = m_Act;
  IView_Tiny::Out();
  closed();
}

}  // namespace game
