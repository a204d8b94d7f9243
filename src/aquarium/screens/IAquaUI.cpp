/*
 * Shows, hides and turns the aquarium's screens. Instance leads from a kind to a window name and
 * takes that window from the pool. Show arranges the screen for the way the device lies, lets it
 * in and listens for turns, and Exit stops listening and lets it out. The wanted alpha is kept by
 * kind outside the windows: popups set it to 0 to hide the screen beneath them, and Tick moves the
 * panel towards it.
 */
#include "aquarium/screens/IAquaUI.h"

#include <algorithm>
#include <array>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/screens/GuidanceType.h"
#include "aquarium/sim/tanks.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(AquaPlace, Component)
REGISTER(IAquaUI, IViewInner)

namespace {

// By kind.
constexpr std::array kWindows{"",
                              "ViewInner_AquaMain",
                              "ViewInner_NormalFishMainUI",
                              "ViewInner_NormalFishInfoUI",
                              "ViewInner_PsFishMainUI",
                              "ViewInner_PsFishInfoUI",
                              "ViewInner_AquariuListUI",
                              ""};

// One entry for each kind, in the order of the enum. A window added above needs its own 1 here, as
// a missing entry would start at 0 and keep the screen invisible.
std::array<float, kWindows.size()>& Alphas() {
  static std::array<float, kWindows.size()> alphas{1, 1, 1, 1, 1, 1, 1, 1};
  return alphas;
}

std::size_t At(AquaUIInterface kind) { return static_cast<std::size_t>(+kind); }

// On its side a popup stands a little lower, as far as there is room.
float AsideOf(const Ref<Node>& frame) {
  // The frame's height now runs along the screen's width. With a width of 640, a frame 500 high
  // leaves (640 - 500) / 2 - 8 = 62, one 400 high is held at 72, and one 640 high gets 0.
  constexpr float wanted = 72, edge = 8;
  const Ref<Widget> widget = frame->Get<Widget>();
  return widget ? Math::Clamp((Screen::Width - widget->size().y) / 2 - edge, 0.0F, wanted) : wanted;
}

void SetTurn(const Ref<Node>& window, float aside = 0) {
  window->localPosition({aside, 0, 0});
  window->localEuler({0, 0, AquaUISceneManager::IsCrosswise() ? -90.0F : 0.0F});
}

}  // namespace

// --- Upright and on its side

void AquaPlace::Arrange(bool isCrosswise) {
  const Ref<Widget> widget = Get<Widget>();
  const Ref<Panel> panel = Get<Panel>();
  // The first call takes the present place and size for the upright ones, so nothing may move or
  // resize the node before it.
  if (!m_isKnown) {
    m_isKnown = true;
    m_upright = node()->localPosition();
    m_uprightSize = panel ? panel->clipSize() : widget ? widget->size() : Vec2(0);
  }
  // With Screen::height() 1400 and Screen::Height 1280 this is 60: an end of 1 goes up by 60, 0.5
  // by 30, and -1 goes down by 60. On a shorter screen it is negative and the parts move inwards.
  const float longer = (Screen::height() - Screen::Height) / 2;  // at each end
  if (isCrosswise) {
    // Only extra length counts here, because IAquaUI::Arrange shrinks the whole panel when the
    // screen is shorter.
    node()->localPosition(across + Vec3(acrossEnd * std::max(longer, 0.0F), 0, 0));
  } else {
    node()->localPosition(m_upright + Vec3(0, end * longer, 0));
  }
  if (panel) panel->clipOffset(Vec2(0));  // a list begins anew
  // Without acrossSize no size is touched, so grows has an effect only together with it.
  if (acrossSize == Vec2(0)) return;
  Resize(isCrosswise ? acrossSize : m_uprightSize + Vec2(0, grows ? 2 * longer : 0));
}

void AquaPlace::Resize(Vec2 size) {
  if (const Ref<Panel> panel = Get<Panel>()) panel->clipSize(size);
  if (const Ref<Widget> widget = Get<Widget>()) widget->size(size);
}

void IAquaUI::Turn(const Ref<IView>& popup) {
  const Ref<Node> frame = popup->mPanel->node()->Find("frame");
  const auto turn = [frame](bool isCrosswise) { SetTurn(frame, isCrosswise ? -AsideOf(frame) : 0); };
  // The event tells of later turns only, so the present position is applied by hand.
  turn(AquaUISceneManager::IsCrosswise());
  AquaUISceneManager::instance()->EventScreenTurn += {popup, turn};
}

void IAquaUI::FollowTurn(const Ref<IView>& popup) {
  Turn(popup);
  if (AquaFishCamera::Instance) AquaFishCamera::Instance->PlayBlurAnima(0.2F, 0.5F);
}

void IAquaUI::Arrange(bool isCrosswise) {
  SetTurn(mPanel->node());
  mPanel->node()->localScale(isCrosswise ? std::min(Screen::height() / Screen::Height, 1.0F) : 1);
  // Hidden parts are arranged too, so that they stand right when they are activated later.
  for (const Ref<AquaPlace>& part : mPanel->node()->AllBelow<AquaPlace>(Node::Inactive)) part->Arrange(isCrosswise);
  // The lists follow their places, since those may have changed the clip size and offset.
  for (const Ref<ScrollView>& list : mPanel->node()->AllBelow<ScrollView>(Node::Inactive)) list->Reset();
  // Tick fades the panel in again, up to the alpha wanted for its kind.
  mPanel->alpha(0);
}

// --- Its life

Ref<IAquaUI> IAquaUI::Instance(AquaUIInterface kind) {
  const std::string name = kWindows.at(At(kind));
  return name.empty() ? nullptr : UI_ViewPool::GiveInnerUI(name).As<IAquaUI>();
}

void IAquaUI::DestroyAll() {
  for (const char* name : kWindows) {
    if (const Ref<Component> window = UI_ViewPool::Living(name)) Destroy(window->node());
  }
  // Otherwise a 0 left by a popup would hide that screen the next time it is made.
  Alphas().fill(1);
}

float IAquaUI::Alpha(AquaUIInterface kind) { return Alphas().at(At(kind)); }
void IAquaUI::Alpha(AquaUIInterface kind, float alpha) { Alphas().at(At(kind)) = alpha; }

void IAquaUI::OnCreated() {
  IViewInner::OnCreated();
  if (MBthReturn) MBthReturn->onClick = [] { ViewInner_CommTops::Instance()->_Exit(); };
}

void IAquaUI::Tick() {
  // The time for the whole way from 0 to 1; from 0.5 it takes 0.1 seconds.
  constexpr float seconds = 0.2F;
  mPanel->alpha(Math::MoveTowards(mPanel->alpha(), Alpha(AquaUiType()), Time::delta() / seconds));
}

void IAquaUI::In() {
  mGo->localPosition(Vec3(0));
  mGo->active(true);
  ActInBefore();
  ActInAfter();
}

void IAquaUI::Show() {
  Arrange(AquaUISceneManager::IsCrosswise());
  // This has to follow Arrange, which has just set the alpha to 0.
  if (MBthReturn) mPanel->alpha(1);  // its arrow and purses stand where those before it stood
  In();
  Listen(true);
  Alpha(AquaUiType(), 1);
}

void IAquaUI::Exit() {
  Listen(false);
  Out();
}

void IAquaUI::Listen(bool isOn) {
  if (!AquaUISceneManager::IsThere()) return;
  const Callback<void(bool)> turned{this, &IAquaUI::Arrange};
  // Removed in both cases, so that showing a screen twice doesn't make it arrange itself twice at
  // each turn.
  AquaUISceneManager::instance()->EventScreenTurn -= turned;
  if (isOn) AquaUISceneManager::instance()->EventScreenTurn += turned;
}

// --- What the player has

Ref<AquaValues> IAquaUI::Values() {
  const AquaUIInterface shown = AquaUISceneManager::instance()->CurrUI();
  // The list shows through beside a single fish.
  const AquaUIInterface kind = shown == AquaUIInterface::NormalFishInfoUI ? AquaUIInterface::NormalFishMainUI : shown;
  const Ref<IAquaUI> screen = Instance(kind);
  return screen ? screen->MWidValue : nullptr;
}

void IAquaUI::ShowValue() { MWidValue->Show(); }
void IAquaUI::CloseValue() { MWidValue->Show(); }

void IAquaUI::ShowValues() {
  if (const Ref<AquaValues> values = Values()) values->Show();
}

bool IAquaUI::AreTanksFull() {
  return ZqUtil::AquaGuidanceTypeIncludeOr(AquaUISceneManager::instance()->MGuidanceType(),
                                           {GuidanceType::FullGreaterAquaFhMax, GuidanceType::FullNotMoreAquaFhMax});
}

}  // namespace game
