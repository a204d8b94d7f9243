/*
 * Tells what a player could see and touch at this moment: names for widgets, whether a finger
 * reaches them, and the state of scene, round and windows. NameOf and Button belong together, as
 * both count reachable widgets in the order of Buttons, so that a name leads back to its widget.
 * Nothing is remembered between calls, so a name holds only while the screen stays as it is.
 */
#include "monkey/sight.h"

#include <algorithm>

#include "engine/text.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/results/IViewInGame_Success.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"

namespace game {

std::string PathOf(Ref<Node> node) {
  std::string path = node->name();
  // At most three parents are added: a node e below a/b/c/d is called "b/c/d/e".
  for (int parts = 1; parts < 4 && (node = node->parent()); ++parts) path = node->name() + "/" + path;
  return path;
}

Vec2 Middle(const Ref<Node>& node) {
  const Ref<BoxCollider> area = node->Get<BoxCollider>();
  return Screen::ToPixels(Vec2(node->ToWorld(Vec3(area ? (area->boxMin() + area->boxMax()) / 2.0F : Vec2(0), 0))));
}

bool IsReachable(const Ref<Node>& node) {
  if (!node || !node->active()) return false;
  // The world's origin lies in the middle of the screen, so twice its pixels is the size: (640,
  // 360) gives 1280 by 720. A widget covered at its middle isn't reachable, as the touch finds
  // something else.
  const Vec2 at = Middle(node), size = Screen::ToPixels({0, 0}) * 2.0F;
  return at.x > 1 && at.y > 1 && at.x < size.x - 1 && at.y < size.y - 1 && Touch::Find(at) == node;
}

std::vector<Ref<Node>> Buttons() {
  std::vector<Ref<Node>> nodes;
  const auto add = [&nodes](const auto& widgets) {
    for (const auto& one : widgets) nodes.push_back(one->node());
  };
  add(Node::FindTypes<ClickDad>());
  add(Node::FindTypes<InputField>());
  add(Node::FindTypes<Toggle>());
  add(Node::FindTypes<PopupList>());
  add(Node::FindTypes<Slider>());
  return nodes;
}

Ref<Node> Button(const std::string& name) {
  const std::size_t end = std::min(name.find('#'), name.size());
  int number = end < name.size() ? Text::Int(name.substr(end + 1)) : 1;
  for (const Ref<Node>& one : Buttons()) {
    // Only reachable matches are counted, so "m_btnSell#2" is the second one a finger can touch,
    // and no number means the first.
    if (PathOf(one).ends_with(name.substr(0, end)) && IsReachable(one) && --number == 0) return one;
  }
  return nullptr;
}

std::string NameOf(const Ref<Node>& button) {
  const std::string path = PathOf(button);
  int number = 0;
  for (const Ref<Node>& one : Buttons()) {
    if (PathOf(one) != path || !IsReachable(one)) continue;
    ++number;
    if (one == button) break;
  }
  return number > 1 ? path + "#" + std::to_string(number) : path;
}

std::string TopWindow() {
  const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
  return top ? ClassNameOf(*top) : "";
}

bool IsHome() {
  return Scene::active() == "UIMain" && ViewInner_CommTops::IsInMain() && !View_Masks::IsLock() &&
         TopWindow().empty() && IsReachable(Node::FindActive(kGo));
}

// A boss's result lies over a round that is ready again.
bool IsAtWater() {
  const Ref<IViewInGame_Success>& result = IViewInGame_Success::Living;
  return FishingScene::IsReady() && !View_Masks::IsLock() && !(result && result->node()->active());
}

bool IsFighting() {
  // Instance is tested first, so that the round is asked for only while there is one.
  return GameMainCtrl::Instance && (Round() == FSMRule::GameHook_R || Round() == FSMRule::GameFighting_R);
}

std::string Situation() {
  std::string text = Scene::active();
  if (GameMainCtrl::Instance) text += ", " + EnumName(Round());
  if (View_Masks::IsLock()) text += ", locked";
  if (Time::scale() == 0) text += ", paused";
  if (Tut_Switch::IsTutMode()) text += ", lesson";
  using Bar = ViewInner_CommTops;
  if (Bar::IsOnTheWay()) text += ", bar on its way";
  if (Bar::IsInMain()) text += ", bar of the house";
  if (Bar::IsInGame()) text += ", bar of the water";
  if (ViewQueue::IsQueue()) text += ", queue " + EnumName(ViewQueue::CurrentQueueType());
  for (const Ref<IView_Tiny>& one : IView_Tiny::StackUI()) text += ", " + ClassNameOf(*one);
  return text;
}

}  // namespace game
