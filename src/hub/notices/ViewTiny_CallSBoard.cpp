/*
 * Shows the usable notices one at a time in a single window. OpenUIByIndex takes a position in
 * CanUseBoardDatas and either shows that notice or, past the end, finishes the board. The contents
 * are left to CallItem, which also moves the queue's index on when its button closes the window.
 */
#include "hub/notices/ViewTiny_CallSBoard.h"

#include "hub/notices/CallBorad_QueueData.h"
#include "hub/notices/CallItem.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_CallSBoard, IView_Tiny)

namespace {

bool CanShow(const CallItemData& notice) {
  // Lets through 1 to 6 and 34; the login background, 11, is not for this window.
  return (notice.CurrentUIEnum >= +NoticeLayout::Version && notice.CurrentUIEnum <= +NoticeLayout::Activity) ||
         notice.Is(NoticeLayout::Announcement);
}

}  // namespace

Ref<ViewTiny_CallSBoard> ViewTiny_CallSBoard::Instance() {
  if (!_instance) _instance = UI_ViewPool::GiveTinyUI("Viewtiny_CallBoard").As<ViewTiny_CallSBoard>();
  return _instance;
}

void ViewTiny_CallSBoard::OnCreated() {
  _instance = this;
  IView_Tiny::OnCreated();
}

void ViewTiny_CallSBoard::Show(const Ptr<CallItemData>& notice) {
  if (!CanShow(*notice)) return CloseUI();
  // Both are switched on before Init, which hides them again for the layouts that do without.
  Bg->active(true);
  TopAndBottomBorder->active(true);
  Open();
  item->Init(notice);
}

void ViewTiny_CallSBoard::OpenUIByIndex(int order) {
  const auto& notices = CallBorad_QueueData::CanUseBoardDatas;
  // The pointer is copied, so the notice outlives a rebuilding of the list while it is being
  // shown.
  if (order >= 0 && order < std::ssize(notices)) return Show(Ptr(notices[static_cast<std::size_t>(order)]));
  // With three notices, order 3 ends up here: the board gives up its place in the queue and is
  // marked as finished before it closes.
  Act_QueueOut();
  zq_UserInfo::Instance().firstInGame = false;
  isBoardFinish = true;
  CloseUI();
}

void ViewTiny_CallSBoard::CloseUI(ActionDefault act, bool bdestroy) {
  Bg->active(false);
  bDestroyOnClose = bdestroy;
  Close(std::move(act));
}

void ViewTiny_CallSBoard::SpecialIn() {
  // The window is asked for inside the action, so it isn't created before its turn in the queue.
  ViewQueue::Begin_Add(QueueType::Board, [] { Instance()->Show(0); });
}

void ViewTiny_CallSBoard::Out() {
  const ActionDefault closed = m_actCloseDef;  // the window may be gone then
  IView_Tiny::Out();
  closed();
}

// The player has to close it by its button.
void ViewTiny_CallSBoard::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) ++CallBorad_QueueData::CurrentBoardQueueIndex;
}

}  // namespace game
