// The hand that shows the player where to tap. When it insists, its target stands above a layer that takes all other
// touches, and a tap beside it draws the dark in around it. There is one at a time, `PreStart::commonMask`.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_HandMask : public IView_Tiny {
 public:
  using IView_Tiny::Close;
  void Close(bool scaleCtrl);  // the target has scale 1 then, or is mirrored

  // --- It insists. `mainChild` is lifted out of its window: the target itself, or what stands around it.
  void Open(const Ref<Widget>& target, const Ref<Node>& mainChild, Vec3 handPosFixed);
  void Open(Vec3 handPosFixed, const Ref<Widget>& target, const Ref<Node>& mainChild);  // from the right

  // --- It only shows where
  void HandAnimOpen(Vec3 handPos);  // a stroke upwards
  void NotForcedHand(const Ref<Node>& t);
  void ShowNotForcedHand(bool isShow);
  void ThreeSecondHand(const Ref<Widget>& target, const Ref<Node>& mainChild, Vec3 handPosFixed);
  void ThreeSecondHandAnimOpen(Vec3 handPos);
  void ThreeSecondHandAnimOpen(Vec3 handPos, Vec3 handRot);  // much longer

  // The target is gone, or a tap on it has led nowhere: the hand goes, and this runs.
  ActionDefault m_lost;
  void LetGo();

  void In() override;
  void Out() override;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Insist(const Ref<Widget>& target, const Ref<Node>& mainChild, Vec3 handPosFixed, const char* clip);
  void Show(Vec3 handPos, const char* clip);
  Vec3 FixedPos(const Widget& target) const;
  void PutBack();
  void Raise(int depth);  // what has been lifted, with the panels in it

  Ref<ClickDad> btnMask;
  Ref<Node> currParent;  // holds the target meanwhile
  Ref<Panel> minorPanel, mainHand;
  Ref<ClipPlayer> mainAnim;
  Ref<Sprite> maskpanel, Circle;

  Ref<Node> mainChild, mainParent;
  std::size_t m_index = 0;  // among the parent's children
  Vec3 m_place{0};
  std::vector<std::pair<Ref<Panel>, int>> m_panels;  // in it, and their own depths
  bool m_wasAnchored = false, isScaleCtrl = false;
  FIELDS(ViewTiny_HandMask, btnMask, currParent, minorPanel, mainHand, mainAnim, maskpanel, Circle)
};

}  // namespace game
