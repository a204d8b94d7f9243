/*
 * Shows one gear challenge and takes the player into it. SetChallengeInfo fills the row from its
 * table data and compares its difficulty with what the player has opened in that water. A click
 * goes by way of Contests::LeaveRaceFor to VerifyEqpChallenge, which asks the server. OnVerified
 * then enters the round or tells why not, so the reply decides and not the look of the row.
 */
#include "events/competitive/challenge/EquipChallengeItem.h"

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "events/framework/activities.h"
#include "items/cells/ItemPrefab.h"
#include "net/session/Ask.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(EquipChallengeItem, Component)

namespace {

using Words = LocalizationFishS;

constexpr Color kTooDear{1, 0, 0, 1};

// The highest difficulty that the player has opened in a water.
int OpenIn(int water) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const int open[] = {player.m_nOcean, player.m_nLake, player.m_nRiver};
  // Waters count from 1, as ChallengeType does. Another number gives 0, so that a row of
  // difficulty 1 or more stays locked.
  return water >= 1 && water <= std::ssize(open) ? open[water - 1] : 0;
}

// The count is the number from the server's reply as it came; no price is taken off here.
void SetJewels(int jewels) {
  const auto total = Ptr<Equip>::New();
  total->ID = zq_CommonValue::JEWEL_ID;
  total->Count = jewels;
  zq_UserInfo::Instance().AddItem_Enhance(total, true, "VerifyEqpChallenge", total->ID);
}

// The lesson's marks are cleared and the windows sent out before the round begins. A window that
// is not found is passed over.
void Enter(const Ptr<zq_EquipChallengeData>& row, int jewels) {
  if (Tut_Switch::sm_bTutEquipChanllenge) {
    PreStart::Instance->CommonMarkDestroy(false);
    Tut_Switch::sm_bTutEquipChanllenge = Tut_Switch::sm_bTutEquipChanllenge_1 = false;
    ViewQueue::End_ChangeExecute();
  }
  for (const char* window : {"ViewTiny_EquipChallenge", "ViewTiny_ListChallenge"}) {
    if (const Ref<IView> open = UI_ViewPool::Find(window)) open->Out();
  }
  SetJewels(jewels);
  zq_EquipChallenge::Begin(row);
}

void OnVerified(const Ptr<zq_EquipChallengeData>& row, const ResGoEqpCha& reply) {
  // The server's states count from 1, so a reply that leaves State at 0 lands in the default
  // branch and is logged.
  enum { Granted = 1, Locked, TooFewJewels };
  if (!UI_ViewPool::IsLifeOn("ViewTiny_EquipChallenge", true)) return;  // it came so late that he is somewhere else
  switch (reply.State) {
    case Granted:
      return Enter(row, reply.NowJewel);
    case Locked: {
      // Names the difficulty that has to be beaten first: for a row of difficulty 3 the key ends
      // in 02.
      const std::string before = Words::Get("EquipChallenge_DiffTips_0" + std::to_string(row->DifficultyType - 1));
      CommUIRem::ShowCommonMark2("EquipChallenge_Cannot_Tips_01", Vec3(0), true, {}, {before});
      return;
    }
    case TooFewJewels:
      ZqUtil::DoBuyError(-1, reply.NowJewel, "EquipChallenge");
      return;
    default:
      Debugger::LogError("进入试炼验证异常");
  }
}

}  // namespace

void EquipChallengeItem::SetChallengeInfo(const Ptr<zq_EquipChallengeData>& row) {
  constexpr const char* pictures[] = {"Ocean0", "Lake0", "River0"};
  challengeDate = row;
  m_BtnGoChallenge->onClick = {this,
                               [this] { Contests::LeaveRaceFor({this, &EquipChallengeItem::VerifyEqpChallenge}); }};
  const std::string difficulty = std::to_string(row->DifficultyType);
  m_LblNameTip->text(Words::Get("EquipChallenge_Diff_0" + difficulty, {Words::Get(row->FishID)}));
  // With 2 opened in this water, rows 1 and 2 can be entered and row 3 shows its lock.
  const bool canOpen = OpenIn(row->ChallengeType) >= row->DifficultyType;
  // Type 2 at difficulty 3 gives "Lake3". A type outside the list keeps the picture that the
  // template has.
  if (row->ChallengeType >= 1 && row->ChallengeType <= std::ssize(pictures)) {
    m_FishIcon->sprite = pictures[row->ChallengeType - 1] + difficulty;
  }
  m_LblBtnName->node()->active(canOpen);
  m_BtnLock->node()->active(!canOpen);
  ShowPrice(canOpen);
  ShowRewards();
}

// A price above 0 is shown if the row is open, 0 shows none, and a negative one means that no
// tries are left, which the button then says.
void EquipChallengeItem::ShowPrice(bool canOpen) {
  constexpr float above = 15;  // the button makes room for the price
  const int price = ZqUtil::GetEquipChallengePrice(challengeDate->DifficultyType);
  const bool isPaid = price > 0 && canOpen;
  m_LblPrice->node()->active(isPaid);
  m_LblPrice->text(std::to_string(price));
  m_LblPrice->color(zq_UserInfo::UserData()->m_nCash() < price ? kTooDear : White);
  m_LblBtnName->text(Words::Get(price < 0 ? "EquipChallenge_NumNotEnough" : "Challenge"));
  // The shift starts from where the button stands, so this counts on one call for each fresh copy
  // of the row.
  if (isPaid) m_BtnGoChallenge->node()->localPosition(m_BtnGoChallenge->node()->localPosition() + Vec3(0, above, 0));
}

void EquipChallengeItem::ShowRewards() {
  const zq_EquipChallengeData& row = *challengeDate;
  for (const std::string& id : {row.Item1ID, row.Item2ID, row.Item3ID, row.Item4ID}) {
    // Both an empty ID and the word "Empty" mark an unused reward place in the table.
    if (id.empty() || id == "Empty") {
      Log::Info("itemID   ==  null");
      continue;
    }
    const Ref<Node> cell = rewardObj->node()->CopyInto(m_ItemGrid->node());
    cell->active(true);
    cell->Get<ItemPrefab>()->Init(id);
  }
  m_ItemGrid->Reposition();
}

void EquipChallengeItem::VerifyEqpChallenge() {
  const zq_EquipChallengeData& row = *challengeDate;
  Ask<proto::ReqVerifyEqpCha, ResGoEqpCha>(
      {{"diff", std::to_string(row.DifficultyType)}, {"type", std::to_string(row.ChallengeType)}},
      [entered = challengeDate](const ResGoEqpCha& reply) { OnVerified(entered, reply); });
}

}  // namespace game
