/*
 * Lists the gear challenges in one grid for each water and shows one grid at a time. Show keeps
 * the wanted tab and calls Renew, which builds the rows at once or, on a new day, after the server
 * has sent fresh counters. MakeRows ends in SetChallenge, which brings back the kept tab and the
 * number of tries.
 */
#include "events/competitive/challenge/ViewTiny_EquipChallenge.h"

#include <utility>

#include "core/ToolTime.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/competitive/challenge/EquipChallengeItem.h"
#include "events/competitive/tries.h"
#include "net/session/AskQuietly.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_EquipChallenge, ContestWindow)

void ViewTiny_EquipChallenge::OnCreated() {
  ContestWindow::OnCreated();
  const Ref<ClickDad> tabs[] = {m_OceanBtn, m_LakeBtn, m_RiverBtn};
  for (int i = 0; i < std::ssize(tabs); ++i) tabs[i]->onClick = {this, [this, i] { SetChallenge(i); }};
}

void ViewTiny_EquipChallenge::Show(int index) {
  _index = index;
  ContestWindow::Show({});
  Renew();
}

// On a new day the rows wait for the server's counters.
void ViewTiny_EquipChallenge::Renew() {
  if (!IsYesterday(zq_UserInfo::UserData()->m_nChaDate)) return MakeRows();
  // One request at a time: a second call while the first is under way returns here, and the reply
  // builds the rows for both.
  if (std::exchange(m_isAsking, true)) return;
  const Ref<ViewTiny_EquipChallenge> window = this;
  AskPatiently<proto::ReqRefreshEquipChallenge, EquipChallenge>([window](const EquipChallenge& today) {
    // The profile takes the new counters even if the window has gone by then; the rows need the
    // window.
    zq_UserInfo::Instance().RefreshEqpChallenge(today);
    if (!window) return;
    window->m_isAsking = false;
    window->MakeRows();
  });
  RefreshLivenessSoon();
}

void ViewTiny_EquipChallenge::MakeRows() {
  for (std::size_t water = 0; water < m_TypeGrid.size(); ++water) {
    const Ref<Node> list = m_TypeGrid[water]->node();
    for (const Ref<Node>& row : list->children()) DestroyNow(row);
    // Grids and table share the order of waters, and at() throws if there are more grids than
    // waters in the table.
    for (const Ptr<zq_EquipChallengeData>& row : zq_GameData::m_EquipChallengeAr.at(water).m_EquipChallenge) {
      const Ref<Node> cell = ChallengeItemObj->node()->CopyInto(list);
      cell->active(true);
      Log::Guard("Challenge " + std::to_string(row->ID),
                 [&] { cell->Get<EquipChallengeItem>()->SetChallengeInfo(row); });
    }
    m_TypeGrid[water]->Reposition();
  }
  SetChallenge(_index);
}

void ViewTiny_EquipChallenge::SetChallenge(int index) {
  constexpr int free = 2;
  _index = index;
  ShowTries(m_ChallenfeNum, m_ChallenfeNumFree, zq_UserInfo::UserData()->m_nChaTime, free);
  for (int i = 0; i < std::ssize(m_TypeGrid); ++i) {
    // The three lists are read with the same index, so scenery and tab marks must be at least as
    // many as the grids.
    for (const Ref<Node>& part : {m_TypeGrid[i]->node(), m_sceneBg[i], m_ChallengeBg[i]}) part->active(i == index);
  }
}

}  // namespace game
