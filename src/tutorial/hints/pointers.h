// What points at a part of the fishing screen. It moves with that part, lies just above it, and lets touches and the
// back key through.
//
//   SingleView<ViewTiny_TutArrowCtrl>::Instance()->TutArrow_Ctrl(true, "Hold the reel!");
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class FightPointer : public IView_Tiny {
 public:
  void In() override;  // at its usual target
  void Close();        // for good

 protected:
  void OnCreated() override;
  virtual Ref<Node> Target() const;  // the reel, or none
  // Above the target's own panel when none is given, and with its only clip. One that plays already goes on.
  void PointAt(const Ref<Node>& target, Vec3 position = Vec3(0), Ref<Panel> panel = nullptr,
               std::string_view clip = "");

 private:
  Ref<ClipPlayer> Anim;
  FIELDS(FightPointer, Anim)
};

class ViewTiny_TutArrowCtrl : public FightPointer {
 public:
  void TutArrow_Ctrl(bool isShow, std::string_view str);

 private:
  Ref<Label> lable_Main;
  FIELDS(ViewTiny_TutArrowCtrl, lable_Main)
};

class ViewTiny_TutTensionCtrl : public FightPointer {
 public:
  void TutTension_Ctrl(bool isShow, const Ref<Node>& parent, Vec3 position, const Ref<Panel>& panel);

 private:
  Ref<Node> Target() const override;  // the tension bar
};

class ViewTiny_TutCircleCtrl : public FightPointer {
 public:
  void TutCircle_Ctrl(bool isShow, const Ref<Node>& parent, Vec3 position, const Ref<Panel>& panel);
};

// A hand on the reel. For a lesson it can move the tension bar too, as if the player did what it shows; the plain clips
// never do.
class ReelHint : public FightPointer {
 public:
  bool isTensionNPC = false;
  void In() override;  // without the bar
  void Out() override;
  void TensionNPC_Begin();  // called by the clips
  void TensionNPC_End();

 protected:
  void Show(bool isShow, std::string_view clip);

 private:
  virtual void MoveTension(bool on) = 0;
  FIELDS(ReelHint, isTensionNPC)
  OPERATIONS(ReelHint, TensionNPC_Begin, TensionNPC_End)
};

class ViewTiny_TutPressCtrl : public ReelHint {
 public:
  void TutPress_Ctrl(bool isShow, bool isNormal) { Show(isShow, isNormal ? "TutPressNormalCtrl" : "TutPressCtrl"); }

 private:
  void MoveTension(bool on) override;
};

class ViewTiny_TutLooseCtrl : public ReelHint {
 public:
  void TutLoose_Ctrl(bool isShow, bool isNormal) { Show(isShow, isNormal ? "TutLooseNormalCtrl" : "TutLooseCtrl"); }

 private:
  void MoveTension(bool on) override;
};

}  // namespace game
