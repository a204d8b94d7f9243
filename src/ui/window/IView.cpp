/*
 * Takes windows through opening and closing. BringIn and DisMiss wrap the visible change in before
 * and after events; full screens and popups build In and Out on them, while docked panels call the
 * event steps themselves. Popups add Open and Close, with sounds and effects, above In and Out.
 * Two lists are shared: the popups in order of their In, and the open windows that limit the top
 * bar. OnCreated has to run before the other steps, because it sets mGo and looks up the panel.
 */
#include "ui/window/IView.h"

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/layout.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "hub/topbar/screens.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/TinyPanelMgr.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"
#include "ui/window/ViewEffectCtrl.h"

namespace game {

REGISTER(IView, Component)
REGISTER(IView_UI, IView)
REGISTER(IView_Tiny, IView)
REGISTER(IViewInner, IView)
REGISTER(IViewItem, Component)

namespace {

constexpr float kBackgroundAlpha = 220 / 255.0F;
constexpr float kSoundVolume = 0.3F;

void Place(const Ref<Node>& node, const Ref<Node>& parent, Vec3 position) {
  node->parent(parent);
  node->localPosition(position);
  node->localScale(1);
}

void PointAt(Ref<Node>& hand, const Ref<Node>& below) {
  // The hand is made on first use and afterwards only moved to the new place.
  if (!hand) hand = Resources::Make("RunTutorial/HandGuide");
  if (hand) Place(hand, below, Vec3(0));
}

// Behind a full window: its picture covers a screen of any shape.
const bool background = Layouts::AddFrame("background", R"(
    <sprite size="640 1136" aspect="ByWidth" anchored="true" collider="true"><inside/></sprite>)");

// The names Panel and bgCollider have to match the paths that IView::OnCreated looks up.
const bool dialog = Layouts::AddFrame("dialog", R"(
    <window bDestroyOnClose="true">
      <panel name="Panel">
        <widget name="bgCollider" size="640 1136" anchored="true" collider="true"/>
        <sprite name="frame" component="FitsScreen" sprite="frame" size="560 420" at="0 0" collider="true"><inside/></sprite>
      </panel>
    </window>)");

std::vector<Ref<IView_Tiny>> stack;
std::vector<Ref<IView>> limiting;  // that are open

void LimitTopBar(IView* window, bool opens) {
  // Dropping the window's own entry first keeps it from being listed twice when it opens again
  // without closing.
  std::erase_if(limiting, [window](const Ref<IView>& one) { return !one || one.get() == window; });
  if (opens) limiting.push_back(window);
  const TopBar bar = IView::TopBarNow();
  ZqUtil::m_TopBackBtnCtrl(bar == TopBar::Free, bar == TopBar::WithoutBack);
}

}  // namespace

// --- IView

void IView::OnCreated() {
  mGo = node();
  if (!mPanel) {
    if (const Ref<Node> panel = mGo->Find("Panel")) mPanel = panel->Get<Panel>();
  }
  if (!mBgCollider) mBgCollider = mGo->Find("Panel/bgCollider");
  if (!mBgCollider) return;
  // Out is virtual, so the tap runs the derived window's version.
  if (!isFullScreen) OnclickEnhance::GetNew(mBgCollider)->onClick = {this, &IView::Out};
  if (const Ref<Widget> widget = mBgCollider->Get<Widget>()) widget->alpha(kBackgroundAlpha);
}

void IView::BringIn() {
  // These handlers run before the window is activated and moved into place here; those of
  // ActInAfter find it showing.
  ActInBefore();
  mGo->active(true);
  mGo->localPosition(Vec3(0));
  if (mPanel) mPanel->alpha(1);
  ActInAfter();
}

void IView::DisMiss() {
  ActOutBefore();
  if (bDestroyOnClose) {
    Suicide();
  } else {
    mGo->active(false);
  }
  ActOutAfter();
}

void IView::ActInBefore() {
  if (topBar != TopBar::Free) LimitTopBar(this, true);
  _evtBringInBefore();
}

void IView::ActInAfter() {
  _evtBringInAfter();
  RunOnce(_actOnceBringInAfter);
}

TopBar IView::TopBarNow() {
  TopBar bar = TopBar::Free;
  for (const Ref<IView>& one : limiting) {
    // TopBar's values rise in strictness, so the maximum of WithoutBack and Locked is Locked.
    // Their order in the enum must stay that way.
    if (one && !OpenScreen::Covers(*one)) bar = std::max(bar, one->topBar);
  }
  return bar;
}

void IView::ActOutAfter() {
  if (topBar != TopBar::Free) LimitTopBar(this, false);
  // The window may have been destroyed by now; its own handlers still count.
  _evtDisMissAfter.RunLast();
  // The field is emptied before the action runs, so a new one-time action set from inside it is
  // kept for the next closing.
  std::exchange(_actOnceDisMissAfter, nullptr).RunLast();
}

void IView::Suicide() {
  if (!mGo) return;
  // The pool has to forget the window before its node goes, or a later request could be given a
  // destroyed one.
  UI_ViewPool::Forget(ClassNameOf(*this));
  Destroy(mGo);
  Resources::DropUnused();
}

bool IView::Running() const {
  // Being active is not enough: a docked panel that is out stays active at y 8005, and a popup
  // just given a parent has alpha 0.
  return mGo && mGo->active() && mGo->localPosition() == Vec3(0) && (!mPanel || mPanel->alpha() > 0);
}

// --- Full screens

void IView_UI::In() {
  if (!mPanel) {
    mGo->localPosition(Vec3(0));
    Debugger::Log("Panel not exists! -->" + mGo->name());
    return;
  }
  BringIn();
  View_Masks::LockSecond(0.15F);
}

void IView_UI::Out() {
  DisMiss();
  View_Masks::LockSecond(0.1F);
}

void IView_UI::SetParent(Ref<Node> parent) {
  if (mPanel) mPanel->depth(1);
  // At z 8000 the screen does not count as Running until BringIn moves it to zero.
  Place(mGo, parent ? parent : UISceneManager::IViewScene(), {0, 0, 8000});
}

// --- Popups
//
// One stands in StackUI from In until Out, and isClosing from Close until Out. Nothing else tells how far it is. At
// each of these steps what depends on the popups is found anew from that: the dim background (PlaceBackground), the
// water behind full windows (CoverWater) and whom the top bar serves (OpenScreen::Find).

std::vector<Ref<IView_Tiny>> IView_Tiny::StackUI() {
  std::erase(stack, nullptr);  // those that went with their scene
  return stack;
}

void IView_Tiny::OnCreated() {
  // The base comes first: it finds mBgCollider and ties the tap to Out, which is replaced by Close
  // further down.
  IView::OnCreated();
  _evtBringInBefore += {this, [this] {
                          TinyPanelMgr::Push(this);
                          AdjustChildPanel();
                        }};
  _evtDisMissBefore += {this, [this] { ViewGrayBg::TakeOver(*this); }};
  _evtDisMissAfter += {this, [this] {
                         TinyPanelMgr::Pop(this);
                         AdjustChildPanel();
                       }};
  if (mBgCollider && !isFullScreen && closesSoftly) {
    OnclickEnhance::GetNew(mBgCollider)->onClick = {this, [this] { Close(); }};
  }
}

void IView_Tiny::AdjustChildPanel() {
  if (!m_bAdjustChildPanelDepth || !mPanel) return;
  const Ref<Panel> child = mPanel->node()->Below<Panel>(Node::Inactive | Node::WithoutSelf);
  // With the popup's panel at depth 30, the first panel inside gets 31.
  if (child) child->depth(mPanel->depth() + 1);
}

void IView_Tiny::Open(ActionDefault opened) {
  m_closing = nullptr;  // a pause may have held that up
  if (sounds) VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn, kSoundVolume);
  if (Time::scale() == 0) {  // the usual effects stand still while the game is paused
    ViewEffectCtrl::Show_TinyPause(this, 0.15F);
    return opened();
  }
  if (OpenScreen::Follows(*this)) {
    In();
    return opened();
  }
  ViewGrayBg::TakeOver(*this);  // it may be open already
  ViewEffectCtrl::Show_TinyA1(this, std::move(opened), 0.2F);
}

void IView_Tiny::Close(ActionDefault closed) {
  // A second Close plays no further sound or effect; its action only joins those already waiting.
  if (m_closing) {
    *m_closing += closed;
    return;
  }
  m_closing = Ptr<ActionDefault>::New(std::move(closed));
  if (sounds) VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut, kSoundVolume);
  // Out clears m_closing, so this second reference keeps the actions alive until the effect ends,
  // even if the window is destroyed.
  const Ptr<ActionDefault> waiting = m_closing;
  if (Time::scale() == 0) {
    ViewEffectCtrl::Close_TinyPause(this);
    waiting->RunLast();
  } else {
    ViewEffectCtrl::Close_TinyA1(this, [waiting] { waiting->RunLast(); }, 0.1F);
    // m_closing is already set here, so both see the popup as leaving while its effect still
    // plays.
    TinyPanelMgr::PlaceBackground();
    OpenScreen::CoverWater();
  }
}

void IView_Tiny::In(float lockSeconds, bool activate) {
  // Taking it out first moves a popup that opens again to the end, as the newest, without a
  // duplicate.
  std::erase(stack, this);  // it may be open already
  stack.push_back(this);
  if (!mPanel && Tag.empty()) {
    mGo->localPosition(Vec3(0));
    return;
  }
  if (lockSeconds > 0) View_Masks::LockSecond(lockSeconds);
  // Activating here lets the handlers that run before BringIn's own activation find the node
  // active.
  if (activate) mGo->active(true);
  BringIn();
  // Set after BringIn, so a fixed depth wins over one that its handlers may have assigned.
  if (iDepth != 0 && mPanel) mPanel->depth(iDepth);
  OpenScreen::Came(this);
}

void IView_Tiny::Out() {
  // Asked while the popup is still in the stack; the action it returns runs last, when the popup
  // has been dismissed.
  const ActionDefault left = OpenScreen::Leaves(this);
  m_closing = nullptr;
  std::erase(stack, this);
  DestroyHandGuide();
  DisMiss();
  left();
}

void IView_Tiny::SetParent(Ref<Node> parent) {
  if (!parent) parent = UISceneManager::IViewTiny();
  // Under the same parent nothing is touched, so an open popup is not made transparent. Otherwise
  // it stays at alpha 0 until BringIn.
  if (mGo->parent() == parent) return;
  if (mPanel) {
    mPanel->depth(28);
    mPanel->alpha(0);
  }
  Place(mGo, parent, Vec3(0));
}

void IView_Tiny::OnTinyEscape() {
  if (ignoresBackKey || Tut_Switch::IsTutMode()) return;
  // The popup that the top bar serves leaves by the bar's own way back, not by Close or Out.
  if (OpenScreen::Find().window == this) return ViewInner_CommTops::TryExit();
  if (closesSoftly) {
    Close();
  } else {
    Out();
  }
}

void IView_Tiny::ShowHandGuide(Ref<Node> below) { PointAt(go_HandGuide, below); }
void IView_Tiny::DestroyHandGuide() { Destroy(go_HandGuide); }

// --- Docked panels

void IViewInner::In() {
  mGo->localPosition(Vec3(0));
  mGo->active(true);
  // Without a panel the window just appears, and none of the opening events run.
  if (mPanel) PreStart::GoCoroutine(ShowSoftly());
}

// The after event comes two frames after the before event, once the panel is fully opaque.
Routine IViewInner::ShowSoftly() {
  ActInBefore();
  co_await NextFrame();
  mPanel->alpha(0.98F);
  co_await NextFrame();
  mPanel->alpha(1);
  ActInAfter();
}

void IViewInner::Out() {
  ActOutBefore();
  // Parked far outside rather than deactivated or destroyed; bDestroyOnClose is not consulted
  // here.
  mGo->localPosition({0, 8005, 0});
  ActOutAfter();
}

void IViewInner::SetParent(Ref<Node> parent) { Place(mGo, parent ? parent : UISceneManager::IViewTiny(), Vec3(0)); }
void IViewInner::ShowHandGuide(Ref<Node> below) { PointAt(go_HandGuide, below); }
void IViewInner::DestroyHandGuide() { Destroy(go_HandGuide); }

// --- Cells

void IViewItem::SetParent(Ref<Node> parent) {
  if (!parent) {
    Debugger::Log("ViewItem.Init->SetParent. Can't be Nil Parent.");
    return;
  }
  // Set here as well, so a cell can be placed even if OnCreated has not yet filled mGo.
  mGo = node();
  Place(mGo, parent, Vec3(0));
  mGo->active(true);
}

}  // namespace game

// Pairs with the extern template declaration in the header: the instantiation is made here once
// and other units link to it.
template const engine::ClassType& engine::ClassOf<game::IView_Tiny>();
