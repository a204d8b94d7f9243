/*
 * Fills one quest row and one day tab of the season pass. A row joins the table's quest with the
 * player's own entry of the same ID, whose Prog decides which of the way there, the reward or the
 * done mark is shown.
 */
#include "events/season/SeasonTheoryQuestItem.h"

#include <algorithm>
#include <cmath>

#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/SeasonQuestWay.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(SeasonTheoryQuestItem, Component)
REGISTER(SeasonDayTab, Component)

void SeasonTheoryQuestItem::Initialized(const Ptr<SeasonTheoryQuestData>& data) {
  const auto& quests = zq_UserInfo::UserData()->seasonTheory->Quest;
  // Without data nothing matches, so the row is hidden and left before data is used below.
  const auto quest = std::ranges::find_if(quests, [&data](const auto& own) { return data && own->ID == data->ID; });
  node()->active(quest != quests.end());
  if (quest == quests.end()) return;

  const UserTargetDesc target{.ID = data->ID,
                              .Condition = data->PC,
                              .Scene = data->MapIdx,
                              .Category = data->Type,
                              .Progress = UserTargetDesc::Unknown,
                              .Target = data->PT,
                              .Param = data->PP,
                              .strChar = MainQuestSystem::DAILYDESC};
  lblQuestDesc->text(MainQuestSystem::UserTargetDescCtrl(target, true, true).target);
  lblExpNum->text(std::to_string(data->Exp));

  const float progress = (*quest)->Prog;
  const bool isRunning = progress >= 0;
  // The negative markers stand for a finished quest, so it counts as full. With a target of 5, a
  // progress of 2.7 shows 2/5 and fills the bar to 0.54, while -1 and -2 show 5/5.
  const float done = isRunning ? progress : data->PP;
  lblProgressNum->text(Text::Format("{0}/{1}", {std::floor(done), data->PP}));
  // A target of 0 counts as full, which also avoids dividing by it.
  sliderQuest->value(data->PP > 0 ? done / data->PP : 1);
  btnGoTo->node()->active(isRunning);
  btnGoTo->onClick = [target] { SeasonQuestWay::Go(target); };
  btnReward->node()->active(progress == SeasonTheoryCtrl::QuestReached);
  btnReward->onClick = [id = data->ID] { SeasonTheoryCtrl::SeasonTheoryAddExpCtrl(id); };
  lblComplete->node()->active(progress == SeasonTheoryCtrl::QuestTaken);
}

void SeasonDayTab::Show(int day, bool isOpen, bool isChosen, bool hasNews) {
  // Day 3 gives Day_03; the fixed zero fits days of one digit.
  m_caption->text(LocalizationFishS::Get("Day_0" + std::to_string(day)));
  m_on->active(isChosen);
  m_lock->active(!isOpen);
  m_new->active(hasNews);
}

}  // namespace game
