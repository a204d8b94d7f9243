// The effects with which popups open and close. They run on the start-up object, so a scene change does not stop them;
// what is left of one is skipped once its window has gone, but the caller's action still runs.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewEffectCtrl : public Component {
 public:
  static Ref<ViewEffectCtrl> Instance;

  // The standard ones: the window's In runs one frame later, its Out after 0.2 s.
  static RoutineHandle Show_TinyA1(Ref<IView> view, ActionDefault act, float duration);
  static RoutineHandle Close_TinyA1(Ref<IView> view, ActionDefault act, float duration);
  // Only fading.
  static RoutineHandle Show_TinyA2(Ref<IView> view, float duration, ActionDefault act);
  static RoutineHandle Close_TinyA2(Ref<IView> view, float duration);
  // Flies into a point of the world.
  static RoutineHandle Close_TinyA3(Ref<IView> view, Vec3 worldPos, float duration);
  // In real time, for windows that show while the game may be paused.
  static void Show_TinyPause(Ref<IView> view, float duration);
  static void Close_TinyPause(Ref<IView> view);

 protected:
  void OnCreated() override { Instance = this; }
  void Tick() override;

 private:
  Ref<IView> Iview;
  float tiemr = 0, baseTime = 0;
  bool canS = false;
};

// A small text that rises, lingers and fades.
class Tip : public Component {
 public:
  void Init(std::string_view text, std::string_view spriteName);

 private:
  int _FirsrUpDis = 200;
  float _SecondUpDis = 200;
  Ref<Widget> _widget;
  Ref<Label> lbl_RewardName;
  Ref<Sprite> spr_Bg;
  FIELDS(Tip, _FirsrUpDis, _SecondUpDis, _widget, lbl_RewardName, spr_Bg)
};

}  // namespace game
