/*
 * Lists the psionic fish of the shown tank and the idle ones, and collects what they have grown.
 * FishIn reads both groups from the player's records, and Fill hands one fish to each cell. A tap
 * on a fish sets the shared fish of the info screen and opens it through the scene manager.
 * Collecting asks the server; Take then stores the returned record and pays out, after which the
 * cell redraws from the stored record.
 */
#include "aquarium/screens/AquaPsFishMainUI.h"

#include <array>

#include "aquarium/screens/AquaPsFishInfoUI.h"
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/RefreshFishReward.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/sim/tanks.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/FishingRecords.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(AquaPsFishMainUI, AquaListUI)
REGISTER(UI_AquaPsFish, Component)
REGISTER(UI_IdlePsFish, Component)

namespace {

// Fish without a table row are left out here, because the cells and PsFishGift::Of dereference
// RowOf without a test. An unknown tank yields an empty list.
std::vector<Ptr<PsionicFishInfo>> FishIn(std::string_view tank) {
  std::vector<Ptr<PsionicFishInfo>> known;
  const Ptr<PsionicFish> fishes = zq_UserInfo::m_dicPsionicFish.value(tank);
  for (const auto& [id, fish] : fishes ? fishes->_PsionicFishInfo : PsionicFishMap()) {
    if (fish && RefreshFishReward::RowOf(*fish)) known.push_back(fish);
  }
  return known;
}

template <class Cell>
void Fill(const std::vector<Ref<Node>>& cells, const std::vector<Ptr<PsionicFishInfo>>& fishes) {
  // There must be at least as many fish as cells, since the fish are indexed without a check.
  // UpdateUi keeps this by asking for exactly as many cells as it has fish.
  for (std::size_t i = 0; i < cells.size(); ++i) cells[i]->Get<Cell>()->Init(fishes[i]);
}

void Open(const Ptr<PsionicFishInfo>& fish) {
  const Ptr<PsionicFishInfo>& shown = AquaPsFishInfoUI::PsFishInfo();
  // Fish are compared by FId and not by pointer, since Take can put a new record in place of the
  // old one for the same fish.
  if (!AquaListUI::canClick || (shown && shown->FId == fish->FId)) return;
  // The fish is set first because ShowUI calls Show on the screen straight away.
  AquaPsFishInfoUI::PsFishInfo(fish);
  AquaUISceneManager::instance()->ShowUI(AquaUIInterface::PsionicFishInfoUI);
}

// The server has paid, whether or not the fish is still shown.
void Take(const ResPFishCData& reply) {
  // State 2 is reported to the player as a failure. Any state other than 1, or a reply without a
  // fish, ends silently on the next test.
  if (reply.State == 2) return CommUIRem::ShowCommonMark("ReceiveFailed");
  const Ptr<PsionicFishInfo>& fish = reply.PFishInfo;
  if (reply.State != 1 || !fish) return;
  const Ptr<PsionicFish> tank = zq_UserInfo::m_dicPsionicFish.value(fish->AquaId);
  // The record is stored before the reward is looked at, so the player's data is brought up to
  // date even when the count is 0.
  if (tank) tank->_PsionicFishInfo.Set(fish->FId, fish);
  if (reply.RwdCnt < 1) return CommUIRem::ShowCommonMark("_Aqua_NothingYet");
  using V = zq_CommonValue;
  const Map<std::string, std::string> items{{"1", V::GOLD_ID}, {"2", V::JEWEL_ID}, {"3", V::ENERGY_ID}};
  // A type other than "1", "2" or "3" finds no item and gives nothing, but the shown values are
  // still refreshed.
  const std::string* item = items.get(reply.RwdType);
  if (item) zq_UserInfo::Instance().Give(*item, reply.RwdCnt, "PsFishReward");
  IAquaUI::ShowValues();
  if (!Tut_Switch::sm_bTutOpenPsFish) return;
  PreStart::Instance->CommonMarkDestroy(false);
  Lesson{Tut_Switch::sm_bTutOpenPsFish}.End();
}

}  // namespace

PsFishGift PsFishGift::Of(const PsionicFishInfo& fish) {
  using V = zq_CommonValue;
  static const std::array<PsFishGift, 5> rewards{{{"_Gold", V::GOLD_ID},
                                                  {"_Jewel", V::JEWEL_ID},
                                                  {"_Vit", V::ENERGY_ID},
                                                  {"_Treasure", "Ie_Chest_King"},
                                                  {"其他货币", ""}}};
  constexpr std::array bonuses{"_Shop_SelfInfo_Damage", "_CrlMultiple", "_AngerSpeed", "_AngerDamage", "_Rofi", "_Crl",
                               "_DragDamage",           "_TakeUpSpeed"};
  const PsionicFishData& row = *RefreshFishReward::RowOf(fish);
  const bool isReward = row.isReward();
  // StarType counts from 1, so 1 picks the first entry and 4 the fourth. A StarType of 0 gives -1,
  // which the cast turns into a huge number, so the single upper bound below catches it too.
  const auto kind = static_cast<std::size_t>(row.StarType - 1);
  if (kind >= (isReward ? rewards.size() : bonuses.size())) {
    Debugger::LogError("AquaPsFish not " + std::to_string(row.StarType) + " StarType");
    return {};
  }
  // A bonus has no icon of its own, so that field stays empty.
  if (!isReward) return {LocalizationFishS::Get(bonuses[kind]), ""};
  return {LocalizationFishS::Get(rewards[kind].text), rewards[kind].icon};
}

void AquaPsFishMainUI::OnCreated() {
  AquaListUI::OnCreated();
  m_IdleFishObj->active(false);
  MessageCenter::AddMsgListener(MsgType::DataChange, {this, &AquaPsFishMainUI::OnGift});
}

void AquaPsFishMainUI::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::DataChange, {this, &AquaPsFishMainUI::OnGift});
  AquaListUI::OnDestroyed();
}

// A chest or a letter may be opened over the screen.
void AquaPsFishMainUI::OnGift(const KeyValuesUpdate& change) {
  // While the screen is hidden, changes are skipped.
  if (change.Key != RefreshFishReward::Changed || !node()->active()) return;
  Refill();
  if (AquaPsFishInfoUI::PsFishInfo()) Of<AquaPsFishInfoUI>()->Refresh();
}

void AquaPsFishMainUI::Show() {
  AquaListUI::Show();
  Tut_Switch::GoOn(Tut_Switch::sm_bTutOpenPsFish, &Tut_Switch::TutOpenPsFish);
}

void AquaPsFishMainUI::UpdateUi() {
  const std::string& tank = Data_AquaCurS::m_strCurAquaID();
  // Idle fish lie in the same player map as the others, under a key of their own in place of a
  // tank's ID.
  const auto here = FishIn(tank), idle = FishIn(RefreshFishReward::Idle);
  m_LblAquaName->text(LocalizationFishS::Get(UAquaData::FirstSizeOf(tank)) + " " +
                      LocalizationFishS::Get("PsioncFish"));
  m_LblFishNum->text(std::to_string(here.size()) + "/" + std::to_string(RefreshFishReward::MostInATank));
  Fill<UI_AquaPsFish>(Cells(here.size()), here);
  Fill<UI_IdlePsFish>(Cells(m_IdleFishGrid, m_IdleFishObj, idle.size()), idle);
}

// --- In the tank

void UI_AquaPsFish::OnCreated() {
  // The lambda reads psFishInfo at the time of the click, so it opens the record that Init or Show
  // put there last.
  m_BtnFishInfo->onClick = {this, [this] { Open(psFishInfo); }};
  m_BtnReceive->onClick = {this, &UI_AquaPsFish::Collect};
  m_BtnFeed->onClick = [] { CommUIRem::ShowCommonMark("Wait_Tip"); };
  // The timer starts before Init has given the cell a fish, which is why Show returns on null.
  Every(1, {this, &UI_AquaPsFish::Show});
}

void UI_AquaPsFish::Init(const Ptr<PsionicFishInfo>& fish) {
  constexpr int moodOfASign = 20;
  const PsionicFishData& row = *RefreshFishReward::RowOf(*fish);
  const bool isReward = row.isReward();
  const PsFishGift gift = PsFishGift::Of(*fish);
  psFishInfo = fish;
  node()->name(fish->FId);
  m_LblName->text(LocalizationFishS::Get(fish->FId));
  m_FishIcon->sprite = row.FishDebrisID;
  for (std::size_t i = 0; i < m_Mood.size(); ++i) {
    // Each sign stands for 20 points of mood. With a mood of 50, the first gets 50/20 = 2.5, the
    // second 30/20 = 1.5 and the third 10/20 = 0.5, so the third is half full.
    m_Mood[i]->fill(static_cast<float>(fish->Mood - moodOfASign * static_cast<int>(i)) / moodOfASign);
  }
  m_BtnReceive->node()->active(isReward);
  m_LblReward->node()->active(isReward);
  m_LblRewardNum->node()->active(isReward);
  m_LblAddAttri->node()->active(!isReward);
  m_LblReward->text(gift.text);
  m_SprRewardIcon->sprite = gift.icon;
  const bool helps = zq_UserInfo::AquaData()->IsMainAqua(Data_AquaCurS::m_strCurAquaID());
  // For a bonus fish outside the main tank, a second line is added to the text with the note about
  // the main tank.
  m_LblAddAttri->text(gift.text + " +" + std::to_string(RefreshFishReward::StarOf(*fish, fish->Star).StarEffect) +
                      (helps ? "" : "\n" + LocalizationFishS::Get("_Aqua_HelpsFromMain")));
  Show();
}

void UI_AquaPsFish::Show() {
  if (!psFishInfo) return;
  // Takes up the stored record if there is one, as Take replaces the object in the map and the
  // pointer held here would go on showing the old growth.
  if (const auto now = ZqUtil::GetNewFishInfo(Data_AquaCurS::m_strCurAquaID(), psFishInfo->FId)) psFishInfo = now;
  // Growth is worked out anew before it is read, so the number keeps up with the one-second timer.
  RefreshFishReward::CalculationPsFishGrow();
  m_LblRewardNum->text(std::to_string(psFishInfo->Growth));
  m_LblRewardMax->active(psFishInfo->Matured == 1);
}

void UI_AquaPsFish::Collect() {
  // The callback keeps its own reference and tests it before use, so the reward is still booked
  // when the cell has gone by the time the reply comes.
  const Ref<UI_AquaPsFish> cell = this;
  AskSurely<proto::ReqRewardPFish, ResPFishCData>({{"AquaID", psFishInfo->AquaId}, {"FishID", psFishInfo->FId}},
                                                  [cell](const ResPFishCData& reply) {
                                                    // Take goes first, so that Show finds the new record
                                                    // in the map.
                                                    Take(reply);
                                                    if (cell) cell->Show();
                                                  });
}

void UI_IdlePsFish::Init(const Ptr<PsionicFishInfo>& fish) {
  node()->name(fish->FId);
  m_FishIcon->sprite = RefreshFishReward::RowOf(*fish)->FishDebrisID;
  // The fish is captured by value and the handler is set again on each Init, so a reused cell
  // opens its present fish.
  m_BtnFishInfo->onClick = [fish] { Open(fish); };
}

}  // namespace game
