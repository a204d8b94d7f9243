#include "handbook/IGA_Handbook.h"

#include "boot/PreStart.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "handbook/HandBookSInfo.h"
#include "scene/place/ScenePlace.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"

namespace game {

REGISTER(IGA_Handbook, Component)

// Of the page that was asked about last.
void IGA_Handbook::OnStarted() {
  const int done = HandBookSInfo::CompleteNum, all = HandBookSInfo::TotalNum;
  m_lblFishBookProgre->text(Text::Format("{0} / {1}", {done, all}));
  m_spFishBookPro->fill(static_cast<float>(done) / static_cast<float>(all));
  if (ScenePlace::Index() == 0 && done == all && HandBookSInfo::StarCurrent == 1) {
    ViewQueue::Begin_Add(QueueType::Tutorial, [] {
      Tut_Switch::sm_bTutGetAllBook = true;
      Tut_Switch::tutIndex = 0;
      PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutGetAllBook, 1));
    });
  }
  m_btnHandBookTop->onClick = {this, [this] {
                                 ViewInner_InGame::Instance->_OnInGameAction(InGameActionEntry::EntryHandBook);
                                 Destroy(node());
                               }};
}

}  // namespace game
