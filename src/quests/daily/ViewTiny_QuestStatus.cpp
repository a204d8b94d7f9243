/*
 * Fills the window's cards from the day's quests and, once a second, lets them count down and asks
 * for a successor to the first whose time is up. One such request runs at a time, and each failure
 * in a row puts off the next try for longer. Show draws what is already known before it asks for a
 * new day's data, whose reply fills the cards again. In and Out belong together: the cover and the
 * casting control that the one switches are switched back by the other.
 */
#include "quests/daily/ViewTiny_QuestStatus.h"

#include <algorithm>

#include "engine/widgets.h"
#include "fishing/reel/pressToCast.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestSave.h"
#include "quests/ViewX_QQQuest.h"
#include "quests/daily/NewDailyItem.h"
#include "quests/daily/renewal.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_QuestStatus, IView_Tiny)

void ViewTiny_QuestStatus::Show() {
  m_RefreshDailyItems();
  Every(1, {this, &ViewTiny_QuestStatus::Count});
  Open();
  ZqUtil::RefreshDaily();
  ZqUtil::RefreshLiveness();
}

void ViewTiny_QuestStatus::m_RefreshDailyItems() {
  const auto quests = MainQuestSystem::GetQuestList_CurrDaily();
  // The window has a fixed set of cards. With three cards and two quests the third is hidden, and
  // quests beyond the last card aren't shown.
  for (std::size_t i = 0; i < m_listDailyItem.size(); ++i) {
    m_listDailyItem[i]->node()->active(i < quests.size());
    if (i < quests.size()) m_listDailyItem[i]->Init(quests[i]);
  }
  m_lblResidueNum->text(LocalizationFishS::Get("_ResidueNum", {zq_UserInfo::UserData()->m_iDailyRefreshTime}));
}

void ViewTiny_QuestStatus::_AutoCloseNew() {
  constexpr float pause = 0.5F;
  View_Masks::LockSecond(pause);
  After(pause, {this, [this] { Close(); }});
}

// One place after the other gets its next quest once its time is up. What fails is tried again later and later.
void ViewTiny_QuestStatus::Count() {
  for (const Ref<NewDailyItem>& card : m_listDailyItem) card->DailyRefresh();
  // While a request is out, the pause doesn't run down either. A pause of 5 gives 4, 3, 2, 1 and
  // then 0, so the fifth second asks again.
  if (m_isAsking || --m_pause > 0) return;
  const auto due = std::ranges::find_if(m_listDailyItem, [](const auto& card) { return card->IsDue(); });
  if (due == m_listDailyItem.end()) return;
  m_isAsking = true;
  (*due)->RefreshDailyQuest(false, {this, [this](bool worked) {
                                      m_isAsking = false;
                                      m_pause = worked ? 0 : m_nextPause;
                                      // Failures in a row wait 5, 10, 20, 40 and from then on 60
                                      // seconds. One success sets the next wait back to 5.
                                      m_nextPause = worked ? 5 : std::min(60, m_nextPause * 2);
                                    }});
}

void ViewTiny_QuestStatus::In() {
  IView_Tiny::In();
  Tut_Switch::GoOn(Tut_Switch::sm_bTutDaily, &Tut_Switch::TutDaily);
  ZqUtil::PressToCastCtrl(false);
  ViewX_QQQuest::CoverRound(true);
}

void ViewTiny_QuestStatus::Out() {
  const bool isInGame = UISceneManager::IsInGame();
  ViewX_QQQuest::CoverRound(false);
  ZqUtil::PressToCastCtrl(true);
  ZqUtil::DailyQuestCompleteNum();
  Tut_Switch::EndDaily();
  IView_Tiny::Out();
  if (isInGame) ZqUtil::MainQuestCtr();  // its icon has put that away
}

}  // namespace game
