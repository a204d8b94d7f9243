/*
 * Keeps the open popups in one list, bottom to top, and draws from it the panel depths, the target
 * of the back key and the place of the dim background. Push and Pop change the list and then call
 * PlaceBackground, which sends the one ViewGrayBg Up or Down; its Tick does that fading frame by
 * frame. The list is reached through Open(), which first drops popups without a panel.
 */
#include "ui/window/TinyPanelMgr.h"

#include <algorithm>

#include "core/Debugger.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

using Popups = std::vector<Ref<IView_Tiny>>;

// The open popups, without those that went with their scene.
Popups& Open() {
  // The erasing happens at every call, so an iterator into the list mustn't be kept across another
  // call of Open().
  static Popups popups;
  std::erase_if(popups, [](const Ref<IView_Tiny>& popup) { return !popup || !popup->GetPanel(); });
  return popups;
}

void SetBackground(GrayBGState state, int depth) {
  if (ViewGrayBg::Instance) ViewGrayBg::Instance->SetState(state, depth);
}

}  // namespace

// Prompts above the mask stay in front of what opens later.
int TinyPanelMgr::GetHighDepth() {
  const int mask = View_Masks::GetPanelDepth();
  const Popups& open = Open();
  // From the top down, the first popup below the mask counts. With the mask at 100 and popups at
  // 25, 35 and 110, the next one gets 45. A mask depth of 0 sets no limit.
  for (std::size_t i = open.size(); i-- > 0;) {
    const int depth = open[i]->GetPanel()->depth();
    if (mask == 0 || depth < mask) return depth + 10;
  }
  return m_iDepthStart;
}
int TinyPanelMgr::GetTopDepth() { return Open().size() < 2 ? m_iDepthStart : Open().back()->GetPanel()->depth(); }
int TinyPanelMgr::QueueSize() { return static_cast<int>(Open().size()); }

void TinyPanelMgr::Push(Ref<IView_Tiny> popup) {
  Popups& open = Open();
  if (!popup->GetPanel() || (!open.empty() && open.back() == popup)) return;
  std::erase(open, popup);  // it was open further down
  popup->GetPanel()->depth(GetHighDepth());
  open.push_back(popup);
  PlaceBackground();
}

void TinyPanelMgr::Pop(const IView_Tiny* popup) {
  std::erase(Open(), popup);
  PlaceBackground();
}

void TinyPanelMgr::PlaceBackground() {
  // The last popup that wants the background wins, even while it closes, as long as one of them
  // stays open. With one open at 25 and one closing at 35 it stays below 35 until Pop, then moves
  // below 25.
  const IView_Tiny* top = nullptr;
  bool isWanted = false;
  for (const Ref<IView_Tiny>& popup : Open()) {
    if (!popup->CheckBgCollider() || !popup->m_bShowViewGrayBG) continue;
    top = popup.get();
    isWanted |= !popup->isClosing();
  }
  isWanted ? SetBackground(GrayBGState::Up, top->GetPanel()->depth()) : SetBackground(GrayBGState::Down, -1);
}

void TinyPanelMgr::Escape() {
  if (!Open().empty()) Open().back()->OnTinyEscape();
}

void TinyPanelMgr::LogQueue() {
  for (const Ref<IView_Tiny>& popup : Open()) Debugger::LogError("->" + ClassNameOf(*popup));
}

void TinyPanelMgr::PopAll() { SetBackground(GrayBGState::Reset, -1); }

// --- The dim background

Ref<ViewGrayBg> ViewGrayBg::Instance;
REGISTER(ViewGrayBg, Component)

void ViewGrayBg::OnCreated() {
  Instance = this;
  OnclickEnhance::GetNew(m_sprN1->node())->onClick = {this, &ViewGrayBg::OnTapped};
}

void ViewGrayBg::OnTapped() {
  if (TinyPanelMgr::QueueSize() < 1) SetState(GrayBGState::Reset, 0);
}

void ViewGrayBg::SetState(GrayBGState state, int depth) {
  // A fade from SpecialIn or SpecialClose would go on writing the alpha against Tick.
  Tween::KillAll(m_sprN1);
  m_state = state;
  if (const Ref<BoxCollider> collider = m_sprN1->Get<BoxCollider>()) collider->enabled(state != GrayBGState::Down);
  if (state == GrayBGState::Down) return;
  // From a popup at 25 to one at 35 the panel moves from 24 to 34: a copy fades out at 24 while
  // this one starts again from 0. At an unchanged depth the alpha carries on from where it is.
  if (state == GrayBGState::Up && m_panel->depth() != depth - 1) {
    if (m_sprN1->alpha() > 0) LeaveShade(m_panel->depth(), m_sprN1->alpha());
    m_sprN1->alpha(0);
  }
  m_panel->depth(depth - 1);
}

void ViewGrayBg::TakeOver(const IView_Tiny& popup) {
  const Ref<Node>& around = popup.mBgCollider;
  const Ref<Sprite> background = popup.GetPanel() && around && around->active() ? around->Get<Sprite>() : nullptr;
  // Without a visible picture around the popup there is nothing to hand over, and no shade is
  // left.
  const float dark = background && background->picture() ? background->visibleAlpha() : 0;
  if (dark > 0 && Instance) Instance->LeaveShade(popup.GetPanel()->depth(), dark);
}

void ViewGrayBg::LeaveShade(int depth, float alpha) {
  const Ref<Node> shade = m_panel->node()->Copy(node());
  const Ref<Widget> widget = shade->Below<Widget>();
  // The copy is only for the eye; with its collider it would take touches until it is gone.
  Destroy(shade->Below<BoxCollider>());
  shade->Get<Panel>()->depth(depth);
  widget->alpha(alpha);
  // 0.25 / 1.5 is about 0.17 seconds, the time that Up needs for the same way, so the one darkens
  // as the other clears.
  Tween::Alpha(widget, 0, m_fUpAlpha / kUpSpeed).Ease(Ease::Linear).OnEnd([shade] { Destroy(shade); });
}

void ViewGrayBg::_Reset() {
  m_panel->depth(-1);
  m_sprN1->alpha(0);
  m_state = GrayBGState::Wait;
}

void ViewGrayBg::SpecialIn(int depth, float duration) {
  SetState(GrayBGState::Up, depth);
  m_sprN1->alpha(m_fDownAlpha);
  // SetState has just set Up; left so, Tick would raise the alpha alongside the tween.
  m_state = GrayBGState::Wait;
  Tween::Alpha(m_sprN1, m_fUpAlpha, duration);
}

void ViewGrayBg::SpecialClose(float duration) {
  Tween::KillAll(m_sprN1);
  m_state = GrayBGState::Wait;
  m_sprN1->alpha(m_fUpAlpha);
  Tween::Alpha(m_sprN1, m_fDownAlpha, duration).OnEnd({this, &ViewGrayBg::_Reset});
}

void ViewGrayBg::Tick() {
  constexpr float downSpeed = 3;
  const float alpha = m_sprN1->alpha();
  switch (m_state) {
    case GrayBGState::Wait:
      return;
    case GrayBGState::Reset:
      return _Reset();
    case GrayBGState::Up:
      m_sprN1->alpha(std::min(alpha + Time::delta() * kUpSpeed, m_fUpAlpha));
      if (m_sprN1->alpha() >= m_fUpAlpha) m_state = GrayBGState::Wait;
      return;
    case GrayBGState::Down:  // also while the game is paused
      if (alpha > m_fDownAlpha) {
        // The last step may pass m_fDownAlpha; the Reset that follows sets the alpha to 0 and the
        // depth to -1.
        m_sprN1->alpha(alpha - Time::unscaledDelta() * downSpeed);
      } else {
        m_state = GrayBGState::Reset;
      }
      return;
  }
}

}  // namespace game
