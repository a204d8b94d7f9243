/*
 * Shows the progress towards a chapter's next star and removes itself once no star is due. IsDue
 * finds the chapter of the selected place and has GetLevelFishGrade fill the static numbers that
 * Show reads. IsDue must therefore run before this component starts, and before each later Show.
 */
#include "handbook/IGA_Handbook.h"

#include "boot/PreStart.h"
#include "core/zq_EventManager.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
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

bool IGA_Handbook::IsDue() {
  constexpr std::size_t level = 8;  // a digit of the page's picture
  // A negative index turns into a huge number here and fails the range check below.
  const auto place = static_cast<std::size_t>(ScenePlace::Index());
  if (place >= zq_GameData::ListHandBook.size()) return false;
  const std::string& picture = zq_GameData::ListHandBook[place]->m_strIconID;
  // The length is checked before the character is read; '7' - '0' gives level 7.
  return picture.size() > level && HandBookSInfo::Instance().GetLevelFishGrade(picture[level] - '0');
}

void IGA_Handbook::OnDestroyed() {
  // Null if the component goes before it has started.
  if (m_closed) m_closed->Unsubscribe();
}

// Of the page that was asked about last.
void IGA_Handbook::Show() {
  const int done = HandBookSInfo::CompleteNum, all = HandBookSInfo::TotalNum;
  m_lblFishBookProgre->text(Text::Format("{0} / {1}", {done, all}));
  m_lblBadge->text(std::to_string(HandBookSInfo::StarCurrent));
  m_spFishBookPro->fill(static_cast<float>(done) / static_cast<float>(all));
}

void IGA_Handbook::OnStarted() {
  Show();
  const bool isComplete = HandBookSInfo::CompleteNum == HandBookSInfo::TotalNum;
  if (ScenePlace::Index() == 0 && isComplete && HandBookSInfo::StarCurrent == 1) {
    // The action captures nothing, so it can run after this component is gone.
    ViewQueue::Begin_Add(QueueType::Tutorial, [] {
      Tut_Switch::sm_bTutGetAllBook = true;
      Tut_Switch::tutIndex = 0;
      PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutGetAllBook, 1));
    });
  }
  // The player may take the star without coming from here, and the next one may be ready too.
  m_closed = zq_EventManager::Subscribe("bookclose");
  // Asking IsDue again also refreshes the numbers that Show is about to print.
  m_closed->Handler = {this, [this](const std::vector<Any>&) { IsDue() ? Show() : Destroy(node()); }};
  m_btnHandBookTop->onClick = {this, [this] {
                                 ViewInner_InGame::Instance->_OnInGameAction(InGameActionEntry::EntryHandBook);
                                 Destroy(node());
                               }};
}

}  // namespace game
