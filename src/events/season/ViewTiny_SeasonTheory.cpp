#include "events/season/ViewTiny_SeasonTheory.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_SeasonTheory, IView_Tiny)

void ViewTiny_SeasonTheory::Show() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::ShowFirstReward(bool) { NOT_BUILT(); }
void ViewTiny_SeasonTheory::Exit(ActionDefault) { NOT_BUILT(); }

void ViewTiny_SeasonTheory::ExpAndLvCtrl() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::GetFreeExpCtrl() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::OnListToggleQuestChange() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::QuestNewCtrl() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::LockCtrl() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryDatasReset() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::BuySeasonBtnCtrl() { NOT_BUILT(); }

void ViewTiny_SeasonTheory::SeasonTheoryGetReward() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryRewardShowClick() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryBuyLvClick() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryOneKeyShowClick() { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryGetRewardActive(bool) { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryRewardShowActive(bool) { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryBuyLvActive(bool) { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryOneKeyShowActive(bool) { NOT_BUILT(); }
void ViewTiny_SeasonTheory::SeasonTheoryLvUpShowActive(bool) { NOT_BUILT(); }

}  // namespace game
