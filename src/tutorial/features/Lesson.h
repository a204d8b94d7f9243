// What the lessons on features are made of. Each is an operation of Tut_Switch that does one step, by `tutIndex`; the
// window to which that leads calls it again. All of them share the one hand: while that is up, a step waits to be
// called once more.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class ViewTiny_StoryMode;

struct Lesson {
  bool& flag;

  // What a widget of a living window is called there; none when one of them is missing.
  static Ref<Node> In(std::string_view window, std::string_view widget);
  static Ref<Node> FirstOf(std::string_view window, std::string_view grid);
  static Ref<Node> Inside(const Ref<Node>& cell, std::string_view widget) {
    return cell ? cell->FindDeep(widget) : nullptr;
  }
  static Ref<Node> AtWater(std::string_view widget);  // of the fishing screen's bars
  static void Report(int step);
  static bool IsHandFree();

  // The hand leads to it as soon as it stands still on the screen, and that many steps are done. The lesson ends when
  // there is nothing to point at or the way leads nowhere. `lifted` is what stands out, the target itself by default.
  void PointAt(const Ref<Node>& target, int steps = 1, const Ref<Node>& lifted = {}, bool isFromRight = false) const;
  void PointBack(int steps = 1) const;  // at the top bar's way back
  static void ShowStroke();             // the hand: upwards over the globe
  // Somebody explains, in place of the words before. With a tap he goes, then `next` runs.
  static Ref<ViewTiny_StoryMode> Say(const std::string& text, const ActionDefault& next = {},
                                     std::string_view who = "");
  void End() const;          // and the popups that wait for it come
  static void EndAtWater();  // with a fishing place, those that don't lead away from it
};

}  // namespace game
