// The board of notices: one notice at a time, each laid out by its kind.
#pragma once

#include "ui/window/IView.h"

namespace game {

class CallItem;
struct CallItemData;

class ViewTiny_CallSBoard : public IView_Tiny {
 public:
  static Ref<ViewTiny_CallSBoard> Instance();
  static inline bool isBoardFinish = false;  // a notice beyond the last one has been asked for

  ActionDefault m_actCloseDef;  // whenever it closes
  ActionDefault Act_QueueOut;   // there is no such notice
  Ref<Node> Bg, TopAndBottomBorder;

  // By its place among the notices that can be shown now.
  void Show(int i) { OpenUIByIndex(i); }
  void Show(const Ptr<CallItemData>& notice);
  void OpenUIByIndex(int order);
  void CloseUI(ActionDefault act = {}, bool bdestroy = true);
  static void SpecialIn();  // shows the first one when its turn comes

  void Out() override;
  void OnTinyEscape() override;

 protected:
  void OnCreated() override;

 private:
  static inline Ref<ViewTiny_CallSBoard> _instance;
  Ref<CallItem> item;
  FIELDS(ViewTiny_CallSBoard, item, Bg, TopAndBottomBorder)
};

}  // namespace game
