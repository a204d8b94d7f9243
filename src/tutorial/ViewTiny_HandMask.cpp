/*
 * Points a hand at a target and, when it insists, lifts that target out of its window into a layer
 * of its own. Insist records where the node stood, moves it and raises its panels; PutBack undoes
 * this from the same record. Tick keeps the depths right among popups and gives up through LetGo
 * when the target is gone. The other ways of opening go straight to Show and lift nothing.
 */
#include "tutorial/ViewTiny_HandMask.h"

#include <algorithm>

#include "engine/animator.h"
#include "engine/widgets.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/DarkFrame.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_HandMask, IView_Tiny)

namespace {

constexpr const char* kRing = "TutMaskCiecleAnim";
constexpr const char* kUp = "TutMaskHandUpAnim";
constexpr const char* kLeft = "TutMaskHandLeftAnim";
constexpr float kVolume = 0.3F;

}  // namespace

void ViewTiny_HandMask::OnCreated() {
  IView_Tiny::OnCreated();
  _evtBringInBefore = _evtDisMissAfter = {};  // it keeps its depth and does not raise the popups that come after it
  btnMask->onClick = [] {
    if (UICameraTriggerBlack::Instance) UICameraTriggerBlack::Instance->Zarn_ClickGameMaskSprite();
  };
}

void ViewTiny_HandMask::In() {
  IView_Tiny::In();
  // The order from back to front is this popup's panel, the lifted target, then the hand.
  minorPanel->depth(mPanel->depth() + 1);
  mainHand->depth(mPanel->depth() + 2);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn, kVolume);
}

void ViewTiny_HandMask::Out() {
  // The target has to be home before the popup closes, or it would stay behind in the hand's
  // layer.
  PutBack();
  if (UICameraTriggerBlack::Instance) UICameraTriggerBlack::Instance->HandLeaves();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut, kVolume);
  IView_Tiny::Out();
}

void ViewTiny_HandMask::Close(bool scaleCtrl) {
  // Has to be set before Out, where PutBack reads it to choose the target's scale.
  isScaleCtrl = scaleCtrl;
  Out();
}

void ViewTiny_HandMask::LetGo() {
  // Copied first, so that the call no longer depends on what closing does to this object.
  const ActionDefault lost = m_lost;
  Out();
  lost();
}

// --- It insists

void ViewTiny_HandMask::Open(const Ref<Widget>& target, const Ref<Node>& child, Vec3 handPosFixed) {
  Insist(target, child, handPosFixed, kRing);
}

// The order of the arguments picks the variant: with the position first, the circle is hidden and
// the hand plays the clip from the left.
void ViewTiny_HandMask::Open(Vec3 handPosFixed, const Ref<Widget>& target, const Ref<Node>& child) {
  Circle->node()->active(false);
  Insist(target, child, handPosFixed, kLeft);
}

void ViewTiny_HandMask::Insist(const Ref<Widget>& target, const Ref<Node>& child, Vec3 handPosFixed, const char* clip) {
  In();
  // A target still lifted from an earlier call goes home first; otherwise the record below would
  // be overwritten and its place lost.
  PutBack();
  mainChild = child;
  // Parent, index and position are read before Attach, which changes them.
  mainParent = child->parent();
  m_index = child->index();
  m_place = child->localPosition();
  const Ref<Widget> own = child->Get<Widget>();
  m_wasAnchored = own && own->anchored;
  if (m_wasAnchored) own->anchored = false;
  child->Attach(currParent, true);
  // Inactive panels are included, because they may be switched on while lifted. Their own depths
  // must be noted before Raise overwrites them.
  for (const Ref<Panel>& panel : child->AllBelow<Panel>(Node::Inactive)) m_panels.emplace_back(panel, panel->depth());
  Raise(minorPanel->depth());
  btnMask->node()->active(true);
  Show(FixedPos(*target) + handPosFixed, clip);
  if (UICameraTriggerBlack::Instance) UICameraTriggerBlack::Instance->Zarn_InitMainSprite(target);

  const Ref<ClickDad> pointedAt = target->node()->Get<ClickDad>();
  // The target's own button is preferred, then one found below the lifted node. Without either
  // there is no time limit on a tap.
  const Ref<ClickDad> button = pointedAt ? pointedAt : child->Below<ClickDad>(Node::Inactive);
  if (!button) return;
  constexpr float patience = 6;
  button->onClick_Act += {this, [this] {
                            // The first tap starts the six seconds and later ones don't extend
                            // them: after taps at 0 and 4, the hand still lets go at 6 unless it
                            // has been closed by then.
                            if (!HasCall("lost")) After(patience, {this, &ViewTiny_HandMask::LetGo}, "lost");
                          }};
}

// In the middle of the target. What stands in its own middle gets the hand a little to the right.
Vec3 ViewTiny_HandMask::FixedPos(const Widget& target) const {
  constexpr float aside = 10;
  // A box from (0, 0) with size 100 by 40 has its middle at (50, 20), wherever the pivot lies.
  const Vec2 middle = target.boxMin() + target.size() * 0.5F;
  const Vec3 place = currParent->ToLocal(target.node()->ToWorld(Vec3(middle, 0)));
  return target.pivot() == Pivot::Center ? place + Vec3(aside, 0, 0) : place;
}

void ViewTiny_HandMask::Raise(int depth) {
  minorPanel->depth(depth);
  for (const auto& [panel, own] : m_panels) {
    // All lifted panels share one depth meanwhile; a panel destroyed since then is skipped.
    if (panel) panel->depth(depth);
  }
}

void ViewTiny_HandMask::PutBack() {
  // Taking the record out while reading it makes a second call harmless: it finds no panels and no
  // child.
  for (const auto& [panel, own] : std::exchange(m_panels, {})) {
    if (panel) panel->depth(own);
  }
  const Ref<Node> child = std::exchange(mainChild, nullptr), parent = std::exchange(mainParent, nullptr);
  // A child that has meanwhile been moved elsewhere stays there.
  if (!child || !parent || child->parent() != currParent) return;
  child->parent(parent);
  // The parent may have lost children: with a noted index of 4 and three children left, the child
  // goes to 2.
  child->index(std::min(m_index, parent->childCount() - 1));
  child->localPosition(m_place);
  child->localScale(isScaleCtrl ? Vec3(-1, 1, 1) : Vec3(1));
  if (m_wasAnchored) child->Get<Widget>()->anchored = true;
}

// What comes up meanwhile is answered first, and so is a message that lies above it from the start.
void ViewTiny_HandMask::Tick() {
  const auto isAbove = [this](const Ref<IView_Tiny>& one) { return one->GetPanel()->depth() > mPanel->depth(); };
  const bool isFirst = UIManager::GetTopViewTiny() == this && std::ranges::none_of(StackUI(), isAbove);
  mainHand->alpha(isFirst ? 1 : 0);
  // Hands that only show where have lifted nothing and are done here.
  if (!mainParent && !mainChild) return;
  // If only one of the two is left, or the window has been hidden, the target can't be tapped as
  // intended, so the lesson is told.
  if (!mainChild || !mainParent || !mainParent->active()) return LetGo();
  constexpr int belowPopups = 20;
  btnMask->node()->active(isFirst);
  // Under another popup the target sinks with its panels, and the blocking layer is off, so that
  // the popup can be answered.
  Raise(isFirst ? mPanel->depth() + 1 : belowPopups);
}

// --- It only shows where

// At the right and the lower edge it comes from the other side, so that all of it is seen.
void ViewTiny_HandMask::Show(Vec3 handPos, const char* clip) {
  constexpr float margin = 130;
  // Positions count from the middle of the screen: at a width of 1000 the hand is mirrored beyond
  // x = 370, at a height of 600 below y = -170.
  const bool isRight = handPos.x > Screen::width() / 2 - margin, isLow = handPos.y < margin - Screen::height() / 2;
  mainHand->node()->localScale({isRight ? -1.0F : 1.0F, isLow ? -1.0F : 1.0F, 1});
  mainHand->node()->localPosition(handPos);
  mainHand->node()->active(true);
  if (!mainAnim->isPlaying()) mainAnim->Start(clip);
}

void ViewTiny_HandMask::HandAnimOpen(Vec3 handPos) {
  In();
  Circle->node()->active(false);
  maskpanel->node()->active(true);
  Show(handPos, kUp);
}

void ViewTiny_HandMask::NotForcedHand(const Ref<Node>& t) {
  In();
  // The place is taken now and used 0.2 seconds later, so the hand does not follow a target that
  // moves in between.
  const Vec3 place = mPanel->node()->ToLocal(t->position());
  After(0.2F, {this, [this, place] { Show(place, kRing); }});
}

void ViewTiny_HandMask::ShowNotForcedHand(bool isShow) { mainHand->node()->active(isShow); }

void ViewTiny_HandMask::ThreeSecondHand(const Ref<Widget>& target, const Ref<Node>&, Vec3 handPosFixed) {
  ThreeSecondHandAnimOpen(FixedPos(*target) + handPosFixed);
}

void ViewTiny_HandMask::ThreeSecondHandAnimOpen(Vec3 handPos) {
  In();
  Show(handPos, kRing);
  After(3, {this, [this] { Close(false); }});
}

void ViewTiny_HandMask::ThreeSecondHandAnimOpen(Vec3 handPos, Vec3 handRot) {
  In();
  Show(handPos, kRing);
  // Turned after Show, which sets scale and position but not the rotation.
  mainHand->node()->Rotate(handRot);
  After(100, {this, [this] { Close(false); }});
}

}  // namespace game
