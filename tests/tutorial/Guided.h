// Follows the hand and the people of the lessons, as an obedient player does.
#pragma once

#include "boot/PreStart.h"
#include "engine/testing.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

using Steps = std::vector<std::string>;

struct Guided {
  // What the hand insists on, or none.
  static Ref<Node> Target() {
    const Ref<ViewTiny_HandMask>& hand = PreStart::Instance->commonMask;
    const Ref<Node> holder = hand ? hand->node()->FindDeep("currParent") : nullptr;
    return holder && !View_Masks::IsLock() ? holder->Child(0) : nullptr;
  }
  // No faster than the server, which has to answer some of it.
  static void Wait(int frames) {
    drive::Until([&frames] { return frames-- <= 0; });
  }
  // He buys nothing.
  static bool Declines() {
    for (const char* name : {"ViewTiny_FirstPay", "ViewTiny_MapGift"}) {
      const Ref<Component> offer = UI_ViewPool::Living(name);
      if (offer && drive::Tap(offer->node()->FindDeep("m_btnClose"))) return true;
    }
    return false;
  }
  static bool Talks() { return SingleView<ViewTiny_StoryMode>::IsLifeOn(true); }
  // Does what he is told until nobody tells him anything for some seconds, and says what that was.
  static Steps Obey(const std::string& picture) {
    Steps steps;
    Ref<Node> last;
    constexpr int patience = 12, most = 40;
    for (int idle = 0, taps = 0; idle < patience && taps < most; ++idle) {
      Wait(30);
      if (Declines()) idle = 0;
      const Ref<Node> target = Target();
      if (!Talks() && !target) continue;
      Wait(18);
      const bool talks = Talks();
      if (!talks && Target() != target) continue;
      if (talks || last != target) {  // else the first tap came too early
        steps.push_back(talks ? "talk" : target->name());
        drive::Picture(picture + "_" + std::to_string(steps.size()));
      }
      last = talks ? nullptr : target;
      const Ref<Node> hand = talks ? nullptr : PreStart::Instance->commonMask->node()->FindDeep("mainHand");
      drive::Tap(talks ? Vec2(0, -300) : Vec2(hand->position()));
      idle = 0;
      ++taps;
    }
    return steps;
  }
};

}  // namespace game
