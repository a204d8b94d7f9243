// The open popups in order, the depths they get, and the dim background below the topmost one.
#pragma once

#include "ui/window/IView.h"

namespace game {

struct TinyPanelMgr {
  static constexpr int m_iDepthStart = 25;

  static void Push(Ref<IView_Tiny> popup);
  static void Pop(const IView_Tiny* popup);  // wherever it is in the order
  // Below the topmost popup that wants the background. It fades with the last of them.
  static void PlaceBackground();
  static int GetHighDepth();  // for the next popup
  static int GetTopDepth();   // of the topmost one, when it lies over another
  // How many popups are open.
  static int QueueSize();
  // The back key reaches the topmost popup.
  static void Escape();
  // Names the open popups in the log.
  static void LogQueue();
  static void PopAll();
};

ENUM(GrayBGState, Wait, Reset, Up, Down)

// The dim background that all popups share.
class ViewGrayBg : public Component {
 public:
  static Ref<ViewGrayBg> Instance;

  // Up fades in below this depth, Down fades out where it stands, Reset hides at once. From one window to the next it
  // stays as dark as it is.
  void SetState(GrayBGState state, int depth);
  // Fades out for a window that is dark around itself and goes at once: the next one may be dark again.
  static void TakeOver(const IView_Tiny& popup);
  void _Reset();
  // The same with a time of one's own.
  void SpecialIn(int depth, float duration);
  void SpecialClose(float duration);

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void OnTapped();
  void LeaveShade(int depth, float alpha);  // which fades out, whatever becomes of the background

  static constexpr float m_fUpAlpha = 0.25F, kUpSpeed = 1.5F;
  GrayBGState m_state = GrayBGState::Wait;
  Ref<Panel> m_panel;
  Ref<Sprite> m_sprN1;
  float m_fDownAlpha = 0;
  FIELDS(ViewGrayBg, m_panel, m_sprN1, m_fDownAlpha)
};

}  // namespace game
