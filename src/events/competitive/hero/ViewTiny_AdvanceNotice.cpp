/*
 * Announces the hero challenge with four pieces of gear, each of which shows its details while its
 * button is held. The go button opens the hero's window, closes this one and has a hand point at
 * the challenge button.
 */
#include "events/competitive/hero/ViewTiny_AdvanceNotice.h"

#include "boot/PreStart.h"
#include "data/Equip.h"
#include "engine/widgets.h"
#include "events/competitive/hero/ViewTiny_ActHero.h"
#include "items/cells/ItemPrefab.h"
#include "payment/GiftOnShow.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_AdvanceNotice, IView_Tiny)

namespace {

constexpr const char *kRod = "Rod_0004_01", *kReel = "Sr_0004_01", *kLure = "Bait_0002_01", *kLine = "Line_0002_01";

void PointAtChallenge() {
  const Ref<ViewTiny_ActHero> heroes = SingleView<ViewTiny_ActHero>::Living();
  // Does nothing if the hero's window isn't there or a mask is already set, so that two hands
  // never meet.
  if (!heroes || PreStart::Instance->commonMask) return;
  const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
  const Ref<Node> button = heroes->goSceneBtn->node();
  hand->Open(button->Get<Widget>(), button, Vec3(0));
  PreStart::Instance->commonMask = hand;
}

}  // namespace

void ViewTiny_AdvanceNotice::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnGo->onClick = {this, &ViewTiny_AdvanceNotice::GoChallenge};
  struct Gear {
    Ref<ClickDad> button;
    const char* id;
  };
  for (const Gear& gear : {Gear{m_btnRod, kRod}, {m_btnReel, kReel}, {m_btnLure, kLure}, {m_btnLine, kLine}}) {
    // Comes for both press and release: the details are switched on or off, and filled in only
    // when switched on.
    gear.button->onPress = {this, [this, id = gear.id](Ref<Node>, bool isHeld) {
                              itemPrefab->node()->active(isHeld);
                              if (isHeld) itemPrefab->Init(id, 0, ItemShow::Bag, false, true, 0);
                            }};
  }
}

void ViewTiny_AdvanceNotice::Init() {
  m_gear->ShowModels({{kRod, 1, 0}, {kReel, 1, 0}, {kLure, 1, 0}, {kLine, 1, 0}});
  Open();
}

// A hand shows there how it goes on.
void ViewTiny_AdvanceNotice::GoChallenge() {
  // PointAtChallenge is handed over rather than called, as the button it points at belongs to the
  // window being shown.
  SingleView<ViewTiny_ActHero>::Instance()->Show(&PointAtChallenge);
  Close();
}

void ViewTiny_AdvanceNotice::Out() {
  // Copied before the base goes out and called after it, so the call doesn't rest on the member
  // still being there.
  const ActionDefault gone = m_actOut;
  IView_Tiny::Out();
  gone();
}

}  // namespace game
