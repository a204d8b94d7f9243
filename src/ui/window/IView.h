// The bases of all windows: full screens (IView_UI), popups (IView_Tiny), docked panels (IViewInner), list cells
// (IViewItem).
//
// A window's template has a child "Panel", which carries its panel, and perhaps "Panel/bgCollider", whose tap closes
// it. Its OnCreated calls the base's first, then binds its buttons. What a template may set stands in the field lists:
//
//   <window class="ViewTiny_Set" isFullScreen="true"> …
//
// <dialog size="560 420"> is a popup with all that usually stands around its content: the panel, the frame, and what
// keeps touches from the screen below. It is destroyed on closing. A button in it closes it with click="Close".
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

// What the player may press in the bar at the top while a window is open: all, all but the way back, or nothing.
ENUM(TopBar, Free, WithoutBack, Locked)
// Where that bar stands meanwhile. Windows that fill the screen have it by their row in hub/topbar/screens.cpp.
ENUM(BarPlace, AsBefore, Above, Below)

class IView : public Component {
 public:
  bool bDestroyOnClose = false;
  std::string Tag;            // "FPG": the window grows out of a point
  bool isFullScreen = false;  // has to be answered: a tap beside it does not close it, and it keeps unit scale

  TopBar topBar = TopBar::Free;
  // What the open windows leave of the bar: the strictest decides, but none below one that fills the screen.
  static TopBar TopBarNow();

  Ref<Panel> mPanel;
  Ref<Node> mGo;
  Ref<Node> mBgCollider;

  virtual void In() {}
  virtual void Out() {}
  virtual void SetParent(Ref<Node> parent = nullptr) { static_cast<void>(parent); }
  Ref<Panel> GetPanel() const { return mPanel; }
  bool CheckBgCollider() const { return static_cast<bool>(mBgCollider); }

  // Combinable: add and remove handlers with += and -=.
  ActionDefault _evtBringInBefore, _evtBringInAfter, _evtDisMissBefore, _evtDisMissAfter;
  void SetOnceAct_BringIn(ActionDefault act) { _actOnceBringInAfter = std::move(act); }
  void SetOnceAct_DisMissAfter(ActionDefault act) { _actOnceDisMissAfter = std::move(act); }

  void BringIn();
  void DisMiss();
  void ActInBefore();
  void ActInAfter();
  void ActOutBefore() { _evtDisMissBefore(); }
  void ActOutAfter();
  // Destroys the window; the next request for its class loads a new one.
  void Suicide();
  // Showing: active, at its place and not transparent.
  bool Running() const;

 protected:
  void OnCreated() override;

 private:
  ActionDefault _actOnceBringInAfter, _actOnceDisMissAfter;
  FIELDS(IView, bDestroyOnClose, Tag, isFullScreen, topBar)
  OPERATIONS(IView, Out)
};

class IView_UI : public IView {
 public:
  void In() override;
  void Out() override;
  void SetParent(Ref<Node> parent = nullptr) override;
  virtual void OnSceneEscape() {}
};

class IView_Tiny : public IView {
 public:
  bool m_bAdjustChildPanelDepth = false;  // the first panel inside stays one above the popup's
  bool m_bShowViewGrayBG = true;
  bool comesAlong = false;  // to the water, where a story or a lesson that has begun goes on
  bool stopsQueue = false;  // nothing comes up by itself while the player looks at it
  BarPlace bar = BarPlace::AsBefore;
  Ref<Node> go_HandGuide;

  // The usual life of a popup, chosen in its template: sounds, effects, and a back key and background tap that close
  // with the effect. Windows call Open and Close; In and Out remain the bare steps below them.
  bool sounds = true;        // opening and closing ones
  bool closesSoftly = true;  // back key and background tap run Close in place of Out
  bool ignoresBackKey = false;
  int iDepth = 0;  // of its panel; 0: above the popups that are open
  void Open(ActionDefault opened = {});
  // What is asked for while it closes runs at the end too.
  void Close(ActionDefault closed);
  void Close() { Close(ActionDefault()); }
  bool isClosing() const { return bool(m_closing); }

  void In() override { In(0.15F, true); }
  void In(float lockSeconds) { In(lockSeconds, false); }
  void Out() override;
  void SetParent(Ref<Node> parent = nullptr) override;
  // The back key. Unless a tutorial runs it closes the popup, or does what the arrow in the bar does.
  virtual void OnTinyEscape();
  void EnableAdjustChildPanel(bool adjust) { m_bAdjustChildPanelDepth = adjust; }

  void ShowHandGuide(Ref<Node> below);
  void DestroyHandGuide();

  // Popups in the order of their In. A copy: who goes through them may open and close some.
  static std::vector<Ref<IView_Tiny>> StackUI();

 protected:
  void OnCreated() override;

 private:
  void In(float lockSeconds, bool activate);
  void AdjustChildPanel();
  Ptr<ActionDefault> m_closing;  // while it closes: what runs after that, with or without the window
  FIELDS(IView_Tiny, m_bAdjustChildPanelDepth, m_bShowViewGrayBG, sounds, closesSoftly, ignoresBackKey, iDepth, bar,
         comesAlong, stopsQueue)
  OPERATIONS(IView_Tiny, Close)
};

class IViewInner : public IView {
 public:
  Ref<Node> go_HandGuide;

  void In() override;
  void Out() override;
  void SetParent(Ref<Node> parent = nullptr) override;
  void ShowHandGuide(Ref<Node> below);
  void DestroyHandGuide();

 private:
  Routine ShowSoftly();
};

class IViewItem : public Component {
 public:
  Ref<Node> mGo;
  void SetParent(Ref<Node> parent);

 protected:
  void OnCreated() override { mGo = node(); }
};

}  // namespace game

extern template const engine::ClassType& engine::ClassOf<game::IView_Tiny>();
