/*
 * Plays by simulated touches, at most one decision per Step. Step first notes how long the same
 * window has been in front, then lets StepFight go on with a stroke under way or with the fight;
 * only when neither is there does it count down the pause, and after that Look chooses one action.
 * Taps and swipes are not carried out at once: they fill m_way, and StepFight plays one point of
 * it per call. The finger is shared between strokes and the reel, so a new stroke lets go of the
 * reel first.
 */
#include "debug/Beginner.h"

#include "boot/PreStart.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "payment/MoneyCardBar.h"
#include "payment/firstpay/FirstPayGift.h"
#include "payment/mall/ViewTiny_PayMall.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "shop/ViewTiny_NotJewel.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/IView.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

// Aims at the middle of the collider, which may lie away from the node's origin; a node without a
// collider is aimed at by its origin.
Vec2 PixelsOf(const Ref<Node>& node) {
  const Ref<BoxCollider> area = node->Get<BoxCollider>();
  return Screen::ToPixels(Vec2(node->ToWorld(Vec3(area ? (area->boxMin() + area->boxMax()) / 2.0F : Vec2(0), 0))));
}

Vec2 ReelPixels() { return Screen::ToPixels(Vec2(GameReelUICtrl::Instance->tmReelButton->position())); }

// Climbs from the node to the root. The parent itself counts as within; a null node, such as a
// touch that met nothing, does not.
bool IsWithin(Ref<Node> node, const Ref<Node>& parent) {
  while (node && node != parent) node = node->parent();
  return static_cast<bool>(node);
}

// What has come up and wants an answer, or nothing.
Ref<Node> Question() {
  // A popup goes before the result of a catch, so the result is answered only once no popup is
  // open.
  if (const Ref<IView_Tiny> popup = UIManager::GetTopViewTiny()) return popup->node();
  const Ref<IViewInGame_Success>& result = IViewInGame_Success::Living;
  return result && result->node()->active() ? result->node() : nullptr;
}

// He pays nothing: what is sold for money he closes.
bool IsForMoney(const Ref<Node>& question) {
  return question && (question->Below<MoneyCardBar>() || question->Below<FirstPayGift>() ||
                      question->Below<ViewTiny_NotJewel>() || question->Below<ViewTiny_PayMall>());
}

// A message lies over what the hand insists on.
bool IsCovered(const ViewTiny_HandMask& hand) {
  // Only a hand that has taken something into currParent can be covered, and then only if a touch
  // at its tip meets a node outside the mask.
  const Vec2 at = Screen::ToPixels(Vec2(hand.node()->FindDeep("mainHand")->position()));
  return hand.node()->FindDeep("currParent")->childCount() > 0 && !IsWithin(Touch::Find(at), hand.node());
}

// The largest of these that nothing covers.
Ref<Node> MostInviting(const std::vector<Ref<ClickDad>>& buttons, bool closes = false) {
  Ref<Node> best;
  // Starting from 0 rules out buttons without a collider. An area of 300 by 100 beats one of 120
  // by 120, while one of 1000 by 500 is passed over for its height; of equal areas the first
  // stays.
  float most = 0;
  for (const Ref<ClickDad>& button : buttons) {
    const Ref<BoxCollider> area = button->Get<BoxCollider>();
    const Vec2 size = area ? area->boxMax() - area->boxMin() : Vec2(0);
    const Ref<Sprite> look = button->GetSprite();
    if (closes && (!look || look->sprite != "close")) continue;
    if (!button->isEnabled() || size.x * size.y <= most || size.y > 400) continue;
    if (!Beginner::CanReach(button->node())) continue;
    most = size.x * size.y;
    best = button->node();
  }
  return best;
}

// Out of a window that fills the screen: the arrow above it.
Ref<Node> WayOut() {
  const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
  // The arrow counts only while a popup is open, so the bar alone is no reason to leave.
  if (!bar || !UIManager::GetTopViewTiny()) return nullptr;
  return Beginner::CanReach(bar->m_btnBack->node()) ? bar->m_btnBack->node() : nullptr;
}

}  // namespace

bool Beginner::CanReach(const Ref<Node>& node) {
  if (!node || !node->active()) return false;
  // The origin is taken to be the middle of the screen, so twice its pixels give the size: a
  // middle at (640, 360) means 1280 by 720.
  const Vec2 at = PixelsOf(node), size = Screen::ToPixels({0, 0}) * 2.0F;
  const bool isOnScreen = at.x > 0 && at.y > 0 && at.x < size.x && at.y < size.y;
  return isOnScreen && IsWithin(Touch::Find(at), node);
}

Ref<Node> Beginner::CrossOf(const Ref<Node>& window) { return MostInviting(window->AllBelow<ClickDad>(), true); }

// --- The finger

void Beginner::Play(std::vector<Vec2> way) {
  // Before the new points are set, the reel is released, because the stroke begins with a press of
  // its own.
  Hold(false);
  m_way = std::move(way);
  m_at = 0;
}
void Beginner::Tap(Vec2 pixels) {
  // Three equal points keep the finger down over three steps: press, move, then move and release.
  // The pause starts to count only after that.
  Play({pixels, pixels, pixels});
  m_pause = patience;
}
void Beginner::Flick(Vec2 way) {
  const Vec2 from = Vec2(GameReelUICtrl::Instance->tmReelButton->position());
  Swipe(from, from + way);
}
void Beginner::Swipe(Vec2 from, Vec2 to) {
  std::vector<Vec2> points;
  // Six points, both ends included: a way of 250 goes in steps of 50.
  for (int i = 0; i <= 5; ++i) points.push_back(Screen::ToPixels(from + (to - from) * (static_cast<float>(i) / 5)));
  Play(std::move(points));
}
void Beginner::Hold(bool isHeld) {
  // Touches are sent only on a change, so this may be called each frame. The new state is stored
  // even when there is no reel to touch.
  if (std::exchange(m_isHeld, isHeld) == isHeld || !GameReelUICtrl::Instance) return;
  m_held = 0;
  const Vec2 reel = ReelPixels();
  isHeld ? Touch::Press(reel) : Touch::Release(reel);
}

void Beginner::Step() {
  const Ref<Node> window = Question();
  // Starts again at 0 when the window changes. This comes before StepFight, so the count also goes
  // on during strokes and fights.
  m_seen = std::exchange(m_window, window) == window ? m_seen + 1 : 0;
  if (StepFight()) return;
  if (m_pause > 0) {
    --m_pause;
  } else if (!View_Masks::IsLock()) {
    Look();
  }
}

bool Beginner::StepFight() {
  if (m_at < m_way.size()) {
    m_at == 0 ? Touch::Press(m_way[0]) : Touch::Move(m_way[m_at]);
    // The last point is moved to and released in the same step.
    if (++m_at == m_way.size()) Touch::Release(m_way.back());
    return true;
  }
  const Ref<GameReelUICtrl>& reel = GameReelUICtrl::Instance;
  // With time stopped there is nothing to do in a fight except to answer a sideways jerk;
  // otherwise the reel is let go and Look gets its turn.
  const bool isOn = reel && GameReelUICtrl::IsFight() && (Time::scale() > 0 || reel->bReelJerkLROpen);
  if (isOn) {
    Fight();
  } else {
    Hold(false);
  }
  return isOn;
}

// --- In a fight he holds the reel while the line bears it, gathers fury once he has been taught to, and swipes the way
// the fish jumps.
void Beginner::Fight() {
  const GameReelUICtrl& reel = *GameReelUICtrl::Instance;
  // On the fourth frame in which the reel has not felt the press he lets go, so that a later frame
  // can press anew.
  if (m_isHeld && !reel.bReelOnPress && ++m_held > 3) return Hold(false);  // something was in the way
  if (reel.bReelJerkLROpen) return Flick({reel.ReelDragType == GameReelUICtrl::DragType::Left ? -200 : 200, 0});
  if (reel.bReelJerkUpOpen) return Flick({0, 250});
  const bool isDone = TargetFishing::FishState == FSMRule::DizzyCycle_R;
  const bool knowsFury = zq_UserInfo::UserData()->m_nCatchCnt >= 3;
  // Two bounds keep him from pressing and releasing in turn. At a tension of 0.6 a beginner who
  // holds goes on holding up to 0.7, while one who has let go waits until it falls below 0.51.
  // From three catches on the band is 0.87 to 0.92.
  const float most = knowsFury ? 0.92F : 0.7F, least = knowsFury ? 0.87F : 0.51F;
  Hold(isDone || zq_EquipInfo::m_fCurTensRate < (m_isHeld ? most : least));
}

// --- Else he does what offers itself
void Beginner::Look() {
  const Ref<ViewTiny_HandMask>& hand = PreStart::Instance->commonMask;
  // The hand goes before everything else, but only while its mask is the top popup and no message
  // lies over its tip.
  if (hand && hand->node()->active() && UIManager::GetTopViewTiny() == hand && !IsCovered(*hand)) {
    const Vec2 at = Vec2(hand->node()->FindDeep("mainHand")->position());
    if (hand->node()->FindDeep("maskpanel")->active()) {  // it shows a stroke
      // Swipe sets no pause of its own as Tap does, so it is set here.
      m_pause = patience * 2;
      return Swipe(at, at + Vec2(0, 300));
    }
    if (!hand->node()->FindDeep("currParent")->Below<ScrollView>()) return Tap(Screen::ToPixels(at));
    m_pause = patience * 2;
    return Swipe(at, at - Vec2(400, 0));  // to the next card
  }
  constexpr int enough = 900;  // of a window whose buttons lead nowhere
  // The count is not reset by the tap, so he keeps trying the cross first for as long as this
  // window stays.
  if (m_seen > enough && m_window) {
    if (const Ref<Node> cross = CrossOf(m_window)) return Tap(PixelsOf(cross));
  }
  if (const Ref<Node> wanted = wish ? wish() : nullptr) return Tap(PixelsOf(wanted));
  const Ref<FSMManager>& water = FSMManager::Instance;
  const Ref<GameReelUICtrl>& reel = GameReelUICtrl::Instance;
  if (water && reel && water->IsReadyState()) {
    const Vec2 at = ReelPixels();
    // He casts only if a touch at the reel button would really meet the reel.
    if (at.y > 0 && IsWithin(Touch::Find(at), reel->node())) {
      m_pause = patience * 2;
      return Flick({0, 300});
    }
  }
  // While he waits for a bite with no question open, even the tap at the end must not happen.
  if (water && water->IsGetGameSate(FSMRule::GameWait_R) && !Question()) return;
  constexpr int filling = 120;  // a window may still have to come to its point
  // Returns in both cases: while the arrow can be reached, the window's own buttons are not tried,
  // and for the first 120 frames he only waits.
  if (const Ref<Node> arrow = WayOut()) return m_seen > filling ? Tap(PixelsOf(arrow)) : void();
  if (const Ref<Node> question = Question()) {
    const Ref<Node> button = MostInviting(question->AllBelow<ClickDad>(), IsForMoney(question));
    if (button) return Tap(PixelsOf(button));
    const Ref<Node> above = m_seen > filling ? MostInviting(Node::FindTypes<ClickDad>()) : nullptr;
    if (above) return Tap(PixelsOf(above));  // something else lies over it
  }
  // Nothing has offered itself, so he taps below the middle of the screen.
  Tap(Screen::ToPixels({0, -300}));
}

}  // namespace game
