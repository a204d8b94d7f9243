/*
 * Runs the house from arrival to its idle state. An arrival waits for the scene to load, then
 * shows the harbour, top bar and menu; if the start's loading view still exists, a camera flight
 * and the guide come first. AnimEnd joins the two paths: once it is true, the tick lets queued
 * popups open. The same tick compares the server's clock with the harbour's light every few
 * seconds.
 */
#include "hub/house/UI_House.h"

#include "boot/PreStart.h"
#include "boot/SceneLoading.h"
#include "boot/View_GameStartLoading.h"
#include "core/ToolTime.h"
#include "engine/animator.h"
#include "engine/prepare.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/framework/activities.h"
#include "events/framework/invitations.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/NetLogin.h"
#include "player/zq_UserInfo.h"
#include "quests/NewMainQuest.h"
#include "scene/day/SceneEnvCtrl.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"
#include "web/EVT.h"

namespace game {

REGISTER(UI_House, IView_UI)

namespace {

// The windows of a season's pass change from one season to the next.
constexpr int kOldNotice = 2;

}  // namespace

void UI_House::OnCreated() {
  IView_UI::OnCreated();
  if (const Ref<VoiceCtrl_UIS>& voice = VoiceCtrl_UIS::Instance) {
    voice->PlayBgMusic(VoiceCtrl_UIS::IsMusicOn());
    voice->PlayEffectNew(VoiceCtrl_UIS::IsEffectOn());
  }
}

// --- Coming in

void UI_House::In() {
  View_Masks::Free();
  IView_UI::In();
  start(Arrive());
}

// The top bar belongs to the scene, and only that shows the harbour.
Routine UI_House::Arrive() {
  {
    // The lock lives as long as this block, so input stays shut during loading and comes back
    // before the menu is set up.
    const InputLock lock;
    while (SceneLoading::instance) co_await NextFrame();
  }
  Screen::on(true);
  m_gift->active(true);
  houseMenu->SceneShow(true);
  _CommonTop();
  PreStart::Instance->MainQuestUICtr(MainQuest::ConditionOpen, false);  // a lost fight with a hero leaves it closed
  houseMenu->BtnClickCtrl();
  Prepare({"View/VTiny/ViewTiny_RewardMainUImanager", "View/VTiny/ViewTiny_SeasonTheoryNotice",
           "View/VTiny/ViewTiny_NewBag", "View/VTiny/ViewTiny_RandomStore"});
  if (Tut_Switch::sm_bTutToNextScene) Tut_Switch::TutToNextScene();
  // The loading view's existence marks the first arrival. On later ones it is gone, so popups may
  // open from the next tick.
  AnimEnd = !View_GameStartLoading::Instance;
  if (!AnimEnd) co_await UICameraCtrl();
}

void UI_House::_CommonTop() {
  // These two windows keep the top bar as they have set it.
  if (OpenWindows::IsActivityMainUI() || OpenWindows::IsWelfareMainUI()) return;
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  bar->TryIn(mPanel->depth(), TopInMode::With_Head);
  bar->SwitchTopBar_AtOnce(true);
  ViewInner_CommTops::SetCurrUI(CurrUIView::Main);
  bar->INCtrlBySceneType(CurrUIView::Main);
}

// The first arrival of a run: the camera flies in, and the menu follows.
Routine UI_House::UICameraCtrl() {
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  bar->PanelAlphaNowCtrl(false);
  // The menu stays invisible during the flight; _StartGuide fades it in, so each path from here
  // has to reach that method.
  mPanel->alpha(0);
  Destroy(View_GameStartLoading::Instance->node());
  PreStart::Instance->PanelZeroCtrl(false);
  m_crane->Start("NewGoCameraAnim");
  co_await Seconds(m_crane->Length("NewGoCameraAnim"));
  PreStart::Instance->PanelZeroCtrl(true);
  // The exchange clears the flag as it reads it, so the window for a returning player opens once
  // per login that sets it. The guide then waits until that window is dismissed.
  if (!std::exchange(NetLogin::IsBackPlayer, false)) {
    _StartGuide();
    co_return;
  }
  const Ref<IView_Tiny> makeUp = UI_ViewPool::GiveTinyUI("ViewTiny_MakeUpFor");
  makeUp->SetOnceAct_DisMissAfter({this, &UI_House::_StartGuide});
  OpenWindows::Open(makeUp);
}

void UI_House::_StartGuide() {
  constexpr int novice = 2;  // catches
  if (zq_UserInfo::UserData()->m_nCatchCnt <= novice) {
    const Ref<ClickDad>& button = houseMenu->m_btnGoFishing1;
    const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
    // The hand is stored as the common mask before it opens over the fishing button.
    PreStart::Instance->commonMask = hand;
    hand->Open(button->GetSprite(), button->node(), Vec3(0));
  }
  ViewInner_CommTops::Instance()->PanelAlphaCtrl(true);
  Tween::Alpha(mPanel, 1, 1);
  PreStart::Instance->PanelAlphaCtrl();
  // What follows runs just once per flight: AnimEnd is false after UICameraCtrl and true from here
  // on.
  if (std::exchange(AnimEnd, true)) return;
  EVT::Tut("GoFishing", "36");
  ZqUtil::RacePopup();
  SeasonTheoryQueueCtrl();
}

// Does nothing unless both the player's season and the season's own data are there.
void UI_House::SeasonTheoryQueueCtrl() {
  const Ptr<SeasonTheory>& season = zq_UserInfo::UserData()->seasonTheory;
  if (!season || !::game::SeasonTheoryCtrl::seasonTheoryData()) return;
  const char* notice = season->Season == kOldNotice ? "ViewTiny_SeasonTheoryNoticeOld" : "ViewTiny_SeasonTheoryNotice";
  // The name points to a string literal, so it outlives both the delay and the wait in the queue.
  After(0.1F, [notice] {
    ViewQueue::Begin_Add(QueueType::SeasonTheory, [notice] {
      const Ref<IView_Tiny> window = UI_ViewPool::GiveTinyUI(notice);
      OpenWindows::Open(window);
      // Ties the queue's entry to this window, so that the next popup waits for it.
      ViewQueue::EndsWith(window);
    });
  });
}

// --- Day and night

DayState UI_House::StateAt(DateTime now) {
  // The minute's last digit and the seconds give the place in the cycle. At 12:37:20 that is 7 *
  // 60 + 20 = 440, which is wanshang; at 12:35:30 it is 330, bangwan; at 12:34:59 it is 299, still
  // baitian.
  constexpr int cycle = 10, dusk = 300, night = 360;
  const int second = now.minute() % cycle * 60 + now.second();
  return second < dusk ? DayState::baitian : second < night ? DayState::bangwan : DayState::wanshang;
}

void UI_House::ChangeHouseNew() {
  const DayState state = StateAt(ToolTime::SerTimeNewest);
  // Listeners hear of changes only, and the lamps are switched together with them.
  if (state == m_day->m_eCurrDayState) return;
  m_day->Notify(state);
  m_lamps->active(state == DayState::wanshang);
}

void UI_House::Tick() {
  // The timer starts at kCheckTime, so the first tick with a standing harbour checks at once.
  // Unscaled time keeps it running when the game's time is slowed or stopped.
  if (m_day->node()->active()) _fCheckIt += Time::unscaledDelta();  // the harbour stands
  if (_fCheckIt > kCheckTime) {
    _fCheckIt = 0;
    ChangeHouseNew();
  }
  if (!Tut_Switch::sm_bFirstInGame && AnimEnd) ViewQueue::RudiVize();
}

}  // namespace game
