/*
 * Runs the top bar: it tracks which screen the bar serves, locks input between screens, and slides
 * or restyles the bar. BeginWay marks a transition and takes an InputLock; SetCurrUI names the new
 * screen and lets the lock go, and EndWay steps in after ten seconds if the bar is still on the
 * way. Sliding has two forms that move the same node: a routine that goes out and in again, and a
 * one-way tween that remembers the latest wish.
 */
#include "hub/topbar/ViewInner_CommTops.h"

#include "boot/PreStart.h"
#include "boot/start/reminders.h"
#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/settings/ViewTiny_Set.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/screens.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/topbar/RoleValue.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/FitMode.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewInner_CommTops, IViewInner)

namespace {

constexpr float kSlide = 0.335F, kGap = 0.5F;

void ShowRaceTime(bool show) {
  const Ref<IView> race = UI_ViewPool::Find("ViewInner_InGameRaces");
  // Needs both the race window and a race type other than Null; otherwise no timer is touched.
  if (race && Race::Type != RaceType::Null) race->Call("ActiveTimerTRNew", show);
}

void OpenSettings() {
  if (View_Masks::IsLock()) return;
  // Together with the check above, this makes a second tap within 0.3 seconds do nothing.
  View_Masks::LockSecond(0.3F);
  OpenWindows::Visit("ViewTiny_Set");
}

}  // namespace

Ref<ViewInner_CommTops> ViewInner_CommTops::Instance() { return SingleView<ViewInner_CommTops>::Instance(); }

void ViewInner_CommTops::OnCreated() {
  IViewInner::OnCreated();
  // These three buttons are not among FIELDS; they are taken from their counters here, and
  // m_TopBackBtnCtrl relies on them.
  m_btnEnergy = currEnergy->m_btnToEvt;
  m_btnGold = currGold->m_btnToEvt;
  m_btnJewel = currJewel->m_btnToEvt;
  // The press leaves the screen unless the market is explaining its locks and HideLockDesc returns
  // true; then the press is used up by that.
  m_btnBack->onClick = {this, [this] {
                          const Ref<IView> market = UI_ViewPool::Find("ViewTiny_DecompositionEquip");
                          if (!isInLock || !market || !market->Call("HideLockDesc")) _Exit();
                        }};
  m_btnAvatar->onClick = &OpenSettings;
  if (const Ptr<zq_SettingData>& settings = zq_UserInfo::SetData) {
    settings->OnAvatarChange += {this, [this] { After(0.1F, {this, &ViewInner_CommTops::UpdateFishMode}); }};
  }
  if (LoadHeadImage::_instan) LoadHeadImage::_instan->mRectPortrait = m_texAvatar;
  _Fit();
  MessageCenter::AddMsgListener(MsgType::BtnClick, {this, &ViewInner_CommTops::HandleMessage});
}

void ViewInner_CommTops::OnDestroyed() {
  // Names the same message, object and method as the registration in OnCreated, so that the bar's
  // own handler is the one removed.
  MessageCenter::RemoveMsgListener(MsgType::BtnClick, {this, &ViewInner_CommTops::HandleMessage});
}

void ViewInner_CommTops::HandleMessage(KeyValuesUpdate v) {
  if (v.Key == KeyType::Btn_DecomLock) isInLock = v.Value_Bool;
}

// Below a cut-out there is no room for the whole bar.
void ViewInner_CommTops::_Fit() {
  if (!FitMode::m_fPhoneType) return;
  m_BG->height(140);
  m_BG->alpha(0);
  m_ExpValue->node()->localPosition({37, -52, 0});
}

// Until a screen takes it, its counters must not follow the player in place of those that are seen.
void ViewInner_CommTops::SetParent(Ref<Node> parent) {
  mGo->parent(parent);
  mGo->active(false);
}

// --- The screen that it serves

bool ViewInner_CommTops::Serves(CurrUIView screen) {
  const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
  // Without a living bar the answer is false for any screen, Transition included.
  return bar && bar->m_eCurrUI == screen;
}

void ViewInner_CommTops::SetCurrUI(CurrUIView eUi) {
  const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
  if (!bar) return Debugger::LogError("CommonTop 未初始化,却调用了SetCurrUI.");
  bar->m_eCurrUI = eUi;
  // Gives up the bar's hold on the InputLock; without this, touches would stay locked after the
  // arrival.
  bar->m_lock = nullptr;
}

void ViewInner_CommTops::SetCurrToLock() {
  const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
  if (!bar) return;
  bar->m_goingHome.Stop();  // its end would be taken for that of this way
  bar->BeginWay();
}

void ViewInner_CommTops::BeginWay() {
  m_eCurrUI = CurrUIView::Transition;
  // A lock already held is kept, so two ways in a row share one and a single SetCurrUI releases
  // it.
  if (!m_lock) m_lock = std::make_shared<InputLock>();
  constexpr float longest = 10;  // of all ways
  // Cancelling the earlier call lets the ten seconds count from the latest way: begun at 0 and
  // again at 8 seconds, it ends at 18.
  CancelCalls("way");
  After(longest, {this, &ViewInner_CommTops::EndWay}, "way");
}

void ViewInner_CommTops::EndWay() {
  // A way that has arrived is no longer in Transition, so the late call does nothing; nor does it
  // act outside the main scene.
  if (!IsOnTheWay() || !UISceneManager::IsInMain()) return;
  Log::Warning("A way from the house has led nowhere");
  // An open window gets the bar first, then the house, and SetPanel serves when there is no house
  // menu.
  if (const OpenScreen open = OpenScreen::Find(); open.window) return Serve(open);
  UI_HouseMenu::Instance ? UI_HouseMenu::Instance->StayHome() : SetPanel();
}

// --- How it looks

void ViewInner_CommTops::TryIn(int panelDepth, TopInMode eInMode) {
  const bool isHead = eInMode == TopInMode::With_Head;
  SetPanelDepth(false, panelDepth);
  if (isHead) {
    UpdateFishMode();
    // The way to an account, where the store has any.
    go_RedPoint_Head->active(ZqUtil::BindPrompt() && zq_UserInfo::Instance().AccountLogin() == 0);
  }
  _ResetTopBarInner(isHead);
  mGo->localPosition(Vec3(0));
  // SetParent leaves the bar inactive; it is shown here, once its look and place are set.
  mGo->active(true);
}

void ViewInner_CommTops::SetPanelDepth(bool bInit, int depthBase) {
  constexpr int usual = 6;
  // One above the screen's own panel: a base of 1 gives 2. With bInit the base is ignored and the
  // depth is 6.
  mPanel->depth(bInit ? usual : depthBase + 1);
}

void ViewInner_CommTops::_ResetTopBarInner(bool bMain) {
  // The picture and the way back exclude each other, so both nodes are set together.
  m_tmWithHead->active(bMain);
  m_tmWithBack->active(!bMain);
}

void ViewInner_CommTops::PanelAlphaCtrl(bool isShow) { Tween::Alpha(mPanel, isShow ? 1 : 0, 0.5F); }
void ViewInner_CommTops::PanelAlphaNowCtrl(bool isShow) { mPanel->alpha(isShow ? 1 : 0); }

void ViewInner_CommTops::UpdateFishMode() {
  const Ptr<zq_SettingData>& settings = zq_UserInfo::SetData;
  if (settings) LoadHeadImage::ShowHead(m_texAvatar, zq_UserInfo::UserData()->m_iUID, settings->m_strAvatar());
}

void ViewInner_CommTops::HideHeadBadge() {
  if (const auto bar = SingleView<ViewInner_CommTops>::Living()) bar->go_RedPoint_Head->active(false);
}

// --- Sliding

float ViewInner_CommTops::EndOf(bool in) const { return (in ? m_tmTopBarIn : m_tmTopBarOut)->localPosition().y; }

void ViewInner_CommTops::SwitchTopBar(bool bShow, bool bAtOnce, bool bGap) {
  if (bAtOnce) return SwitchTopBar_AtOnce(bShow);
  // Stops a routine still running, so that two of them do not move the bar against each other. On
  // the path above, bGap has no effect.
  m_switching.Stop();
  m_switching = PreStart::GoCoroutine(_SwitchTopBar(bShow, bGap));
}

// Takes two slides of 0.335 seconds, 0.67 in all, or 1.17 with the gap.
Routine ViewInner_CommTops::_SwitchTopBar(bool bShow, bool bGap) {
  // The tween starts here and is awaited further down: the picture is put in as the bar begins to
  // leave, the way back only when it is out.
  const Tween out = Tween::MoveY(m_tmTopBar, EndOf(false), kSlide);
  if (bShow) _ResetTopBarInner(true);
  co_await out;
  if (!bShow) _ResetTopBarInner(false);
  if (bGap) co_await Seconds(kGap);
  co_await Tween::MoveY(m_tmTopBar, EndOf(true), kSlide);
}

// The last wish decides where it ends.
void ViewInner_CommTops::SwitchTopBar_AtOnce(bool bIn) {
  mGo->active(true);
  if (m_isSliding) {
    // Overwrites an earlier wish, so at most one slide follows the present one.
    m_next = bIn;
    return;
  }
  m_isSliding = true;
  // The race timer goes before the bar comes in and returns only after it has slid out.
  if (bIn) ShowRaceTime(false);
  Tween::MoveY(m_tmTopBar, EndOf(bIn), kSlide).OnEnd({this, [this, bIn] {
                                                        // Cleared before the call below, which would
                                                        // otherwise only store its wish and never move.
                                                        m_isSliding = false;
                                                        if (!bIn) ShowRaceTime(true);
                                                        // Taken out and emptied in one step, so that an old
                                                        // wish is not followed twice. If the bar slides in
                                                        // and is asked to go out, then in, the wish equals
                                                        // bIn and nothing more happens.
                                                        const std::optional<bool> next = std::exchange(m_next, {});
                                                        if (next && *next != bIn) SwitchTopBar_AtOnce(*next);
                                                      }});
}

void ViewInner_CommTops::SetPanel() {
  SwitchTopBar(true, false, false);
  SetPanelDepth(false, 1);
  SetKind(CurrUIView::Main);
}

void ViewInner_CommTops::_MainUISwtich() {
  // Stops an earlier return, whose later steps would otherwise act on top of this one.
  m_goingHome.Stop();
  m_goingHome = PreStart::GoCoroutine(BackToMain());
}

Routine ViewInner_CommTops::BackToMain() {
  BeginWay();
  SwitchTopBar(true, false, false);
  // The slide out lasts 0.335 seconds, so the parts below change when the bar is almost out of
  // sight.
  co_await Seconds(0.3F);
  if (UISceneManager::Instance->GetPreScene() != SCENEType::UI_Main) co_return;  // the player has gone on
  if (const OpenScreen open = OpenScreen::Find(); open.window) co_return Serve(open);
  ResetPanelDepth();
  INCtrlBySceneType(CurrUIView::Main);
  co_await Seconds(0.3F);
  // Another screen may have taken the bar during the second wait; Main is set only if none has.
  if (IsOnTheWay()) SetCurrUI(CurrUIView::Main);
}

void ZqUtil::m_TopBackBtnCtrl(bool enable, bool isShowOther) {
  const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
  if (!bar) return;
  const bool staysAtTheWater = Tut_Switch::sm_bNovice && ViewInner_CommTops::IsInGame();
  // During the novice tutorial the back button stays off at the water, even when `enable` is true.
  bar->m_btnBack->isEnabled(enable && !staysAtTheWater);
  for (const Ref<OnclickEnhance>& button : {bar->m_btnEnergy, bar->m_btnGold, bar->m_btnJewel}) {
    // The avatar's button is not touched here, whatever the arguments.
    button->isEnabled(enable || isShowOther);
  }
}

}  // namespace game
