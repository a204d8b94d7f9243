/*
 * Draws one chest and hands out what it holds. Its look and the effect of a click both follow from
 * state(), which reads the player's record anew each time instead of keeping a copy. A click on a
 * ready chest asks the server, Take books the reply and SetBtn redraws; in another state the click
 * only shows the content. Init has to come before the rest, since state() needs the row.
 */
#include "quests/activity/LiveBox.h"

#include <array>

#include "data/tables/EventTables.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/QuestRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/BoxReward.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(LiveBox, Component)

namespace {

constexpr int kDay = 1;

}  // namespace

void LiveBox::Init(const Ptr<LivenessRewardsData>& row, std::size_t place, const Ref<BoxReward>& inside) {
  m_row = row;
  m_place = place;
  m_inside = inside;
  m_number->text(std::to_string(row->LiveNum));
  SetBtn();
}

void LiveBox::OnStarted() {
  Every(3, {this, [this] {
              if (state() == Chest::Ready) Tween::PunchRotation(m_btn->node(), {0, 0, 12}, 0.8F, 5);
            }});
}

// By the record of its own span of time.
LiveBox::Chest LiveBox::state() const {
  constexpr int taken = -1;
  const SaveData_User& player = *zq_UserInfo::UserData();
  const auto in = [this](const auto& record) {
    if (!record) return Chest::Closed;
    // An entry in the record outweighs the points: -1 gives Taken, another value Ready. Without an
    // entry, a chest for 60 points is Ready at 75 and Closed at 45.
    const int* const told = record->Reward.get(std::to_string(m_row->LiveNum));
    if (told) return *told == taken ? Chest::Taken : Chest::Ready;
    return record->LiveNum >= m_row->LiveNum ? Chest::Ready : Chest::Closed;
  };
  return m_row->Type == kDay ? in(player.m_LiveInfo) : in(player.m_LiveWeekInfo);
}

void LiveBox::SetBtn() {
  constexpr std::array pictures{"icon/chest_wood", "icon/chest_silver", "icon/chest_gold"};
  const Chest now = state();
  // Places past the third keep the gold picture.
  const std::string picture = pictures.at(std::min(m_place, pictures.size() - 1));
  m_btn->GetSprite()->sprite = now == Chest::Taken ? picture + "_open" : picture;
  m_light->active(now == Chest::Ready);
  m_btn->onClick = {this, [this] {
                      // Asked again at the click, because the record may have changed since the
                      // picture was drawn.
                      if (state() == Chest::Ready) return GetLiveReward();
                      m_inside->Init(m_row->ItemList);
                      m_inside->Show();
                    }};
}

void LiveBox::GetLiveReward() {
  // The box can be gone when the reply arrives. Its Ref is tested before the redraw, and the row
  // is captured on its own so that Take still books the reward.
  const Ref<LiveBox> chest = this;
  AskSurely<proto::ReqGetLiveReward, ResLiveReward>(
      {{"Live", std::to_string(m_row->LiveNum)}, {"Type", std::to_string(m_row->Type)}},
      [chest, row = m_row](const ResLiveReward& reply) {
        if (reply.State == -1) return CommUIRem::ShowCommonMark("live_NotEnoughLive");
        if (reply.State == -2) return CommUIRem::ShowCommonMark("Btn_Got");
        if (reply.State < 0) return;
        Take(*row, reply);
        if (chest) chest->SetBtn();
      });
}

void LiveBox::Take(const LivenessRewardsData& row, const ResLiveReward& reply) {
  const bool isDay = row.Type == kDay;
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  ZqUtil::ChangeUserLive(reply.Live, reply.LiveWeek);
  for (const Ptr<Equip>& item : reply.Equip) {
    zq_UserInfo::Instance().AddItem_Enhance(item, !isDay, "Liveness", isDay ? "" : item->ID);
  }
  ViewTiny_MainQuestReward::Instance()->Show(reply.GiveEquips, isDay ? 2 : 0);
}

}  // namespace game
