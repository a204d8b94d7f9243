// Touches, and whom they meet.
//
// The topmost collider under the finger takes the touch; lower ones get nothing, and every component of its node is
// told, disabled ones too. Order: OnPress(true); on release the object under the finger is found anew, then always to
// the pressed one OnDragEnded after a drag, OnPress(false), OnClick when the finger is still over it and did not drag,
// OnDoubleClick. OnDrag gets the frame's movement over the screen in units, from the first pixel on; on a turned panel
// it is for the receiver to turn it. A touch is a drag once it is more than 12 units from where it began. What several
// fingers press is let go, and clicked, by the last one. A pressed object that is hidden or destroyed gets nothing
// more.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/object.h"

namespace engine {

ENUM(TouchPhase, Began, Moved, Resting, Ended)

struct Touch {
  static constexpr float DragLimit = 12;          // units; a thumb that taps rolls by a millimetre
  static constexpr float DoubleClickTime = 0.3F;  // real seconds

  // For code that looks once a frame. A finger begins in one frame and ends in a later one, also when it came and went
  // between two frames. Positions are pixels from the lower left corner.
  struct Finger {
    std::int64_t id = 0;
    TouchPhase phase = TouchPhase::Began;
    Vec2 start{0}, position{0}, movement{0};  // the last within this frame
    Ref<Node> pressed;                        // what it came down on; none once that is gone

   private:
    friend struct TouchPoll;
    Vec2 m_now{0};
    bool m_released = false;
  };
  static const std::vector<Finger>& fingers();  // those that end in this frame too; the longest first
  static bool isDown();                         // any of them

  // For those who hear a touch event: where its finger is, and what that was over at its press or release.
  static Vec2 position();
  static Ref<Node> under();
  // The topmost node that would take a touch there.
  static Ref<Node> Find(Vec2 pixels);
  static bool backPressed();  // the back key, in this frame
  // A finger comes down on this node, or on none; before the node is told.
  inline static Callback<void(Ref<Node>)> onTouch;
  // The wheel is turned over this node, or none, and no list takes it; upwards for steps above 0.
  inline static Callback<void(Ref<Node>, float)> onWheel;

  // From the window or a test; they take effect in the next frame, in this order. The mouse is finger 0.
  static void Press(Vec2 pixels, std::int64_t finger = 0);
  static void Move(Vec2 pixels, std::int64_t finger = 0);
  static void Release(Vec2 pixels, std::int64_t finger = 0);
  static void CancelMouse();  // these click nothing
  static void CancelFingers();
  static void Wheel(Vec2 pixels, float steps);  // the list there runs on, upwards for steps above 0
  static void PressBack();
  static void Type(std::string_view text);  // to the selected input field
  static void SelectTyped();                // all that stands in it
  static void EraseTyped();
  static void SubmitTyped();
};

// Tells code of the touches of an object that has a collider; to be added when it is needed.
class TouchListener : public Component {
 public:
  static Ref<TouchListener> Of(const Ref<Node>& node) { return node->GetOrAdd<TouchListener>(); }
  // They get the touched object, whether it is pressed, and the frame's movement in units.
  Callback<void(Ref<Node>, bool)> onPress;
  Callback<void(Ref<Node>, Vec2)> onDrag;
  Callback<void(Ref<Node>)> onDragStarted, onDragEnded, onClick;

  void OnPress(bool pressed) override { onPress(node(), pressed); }
  void OnDrag(Vec2 movement) override { onDrag(node(), movement); }
  void OnDragStarted() override { onDragStarted(node()); }
  void OnDragEnded() override { onDragEnded(node()); }
  void OnClick() override { onClick(node()); }
};

}  // namespace engine
