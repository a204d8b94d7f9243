/*
 * Shows one achievement and lets the player collect its reward. InitUI draws the cell from one of
 * three states: on the way, done with the reward waiting, or taken. A click looks the achievement
 * up again, asks the server and books what the reply brings. The cell may be gone by then, so the
 * booking doesn't depend on it.
 */
#include "quests/achievements/AchieveItem.h"

#include <algorithm>

#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "hub/topbar/flyingRewards.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/QuestRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/achievements/MyAchievementData.h"
#include "quests/achievements/ViewTiny_Accomplishment.h"
#include "quests/quests.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(AchieveItem, Component)

namespace {

// The player has it, whether the window is still open or not.
void Take(const zq_AchvData& row, const ResAchvReward& reply) {
  // What is booked comes from the reply; the row below serves just for the picture and number of
  // the reward message.
  for (const Ptr<Equip>& item : reply.ArrEquips) zq_UserInfo::Instance().AddItem_Enhance(item, true, "Achv", "");
  const auto shown = Ptr<Equip>::New();
  shown->ID = row.m_strRewardId;
  shown->Count = row.m_nRewardNum;
  CommUIRem::ShowReward(shown);
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
}

}  // namespace

void AchieveItem::InitUI(const MyAchievementData& data) {
  const zq_AchvData& row = *data.AchvData;
  const bool isOnTheWay = data.State == Achievement::None;
  // A secret one hides its description until it is reached; title, reward and progress are still
  // shown.
  const bool isSecret = isOnTheWay && row.m_iDescShow == 0;
  node()->name(row.m_strCjId);
  m_lblTitle->text(LocalizationFishS::Get(row.m_strCjId + "_01"));
  m_lblDesc->text(isSecret ? "" : LocalizationFishS::Get(row.m_strCjId + "_04", {row.m_nGoalNum}));
  m_icon->spriteName(row.m_strRewardId);
  m_lblCount->text("x" + std::to_string(row.m_nRewardNum));
  m_bar->node()->active(isOnTheWay);
  m_bar->value(data.Percent);
  // With 12 done of 50 this reads "12 / 50". Once the goal is reached, the button or the seal
  // takes the place of bar and count.
  m_lblProgress->text(isOnTheWay ? Text::Format("{0} / {1}", {data.DoneNum, row.m_nGoalNum}) : "");
  m_btnReward->node()->active(data.State == Achievement::DoneNoGet);
  // The ID is copied into the action, since `data` is just borrowed for this call.
  m_btnReward->onClick = {this, [this, id = row.m_strCjId] { _RewardButtonClick(id); }};
  m_seal->active(data.State == Achievement::Get);
}

void AchieveItem::_RewardButtonClick(const std::string& id) {
  const auto all = MyAchievementData::GetMyAchvData();
  // Searched at the click by ID, as the cell keeps no data of its own; if the achievement isn't
  // found, no request goes out.
  const auto own = std::ranges::find_if(all, [&id](const auto& one) { return one.AchvData->m_strCjId == id; });
  if (own == all.end()) return;
  // Tested again in the reply, because the window may have closed and taken the cell with it.
  const Ref<AchieveItem> cell = this;
  // Off until the answer, so that a second tap can't ask for the same reward twice. Both the reply
  // and `enable` turn it on again.
  m_btnReward->isEnabled(false);
  const auto enable = [this](int) { m_btnReward->isEnabled(true); };
  AskSurely<proto::ReqAchvReward, ResAchvReward>(id,
                                                 [row = own->AchvData, cell](const ResAchvReward& reply) {
                                                   if (cell)
                                                     ZqUtil::PlayCurrencyAnim(cell->node(), 6, row->m_strRewardId);
                                                   // Outside the checks for the cell: closing the
                                                   // window mustn't cost the player his reward.
                                                   Take(*row, reply);
                                                   if (cell) cell->m_btnReward->isEnabled(true);
                                                   // Asks for a window that is still there; without one
                                                   // the closing move is left out.
                                                   const auto window = SingleView<ViewTiny_Accomplishment>::Living();
                                                   if (window) window->PlayAchieveMove(cell);
                                                 },
                                                 {this, enable});
}

}  // namespace game
