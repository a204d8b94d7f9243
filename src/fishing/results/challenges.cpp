// Results of fights against bosses of events, and of equipment challenges. The rewards come with the answer to the
// cast. The player gets them when he has seen them, and then leaves the place.
#include "boot/PreStart.h"
#include "data/Equip.h"
#include "data/tables/FishTables.h"
#include "engine/animator.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/after.h"
#include "fishing/round/TargetFishing.h"
#include "hub/notices/GoNot.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

constexpr int kTakeReward = 2;  // the title of the reward's popup

void TellOthersOfHero(const std::string& fish) {
  constexpr const char* lines[] = {"_Play_Bulletin07", "_Play_Bulletin08", "_Play_Bulletin09", "_Play_Bulletin10"};
  constexpr int kind = 5;
  const int level = zq_UserInfo::UserData()->m_nAHLevel;
  if (level >= 1 && level <= std::ssize(lines)) GoNot::SendAllEvent(lines[level - 1], fish, kind, 0, 1);
}

}  // namespace

std::vector<Ptr<Equip>> IViewInGame_Success::Won() const {
  if (!zq_ActHeroFishing::isActHero) return m_fish->DropEquip;
  std::vector<Ptr<Equip>> items;
  for (const Ptr<ResActHeroReward>& reward : listRewardData) {
    const auto item = Ptr<Equip>::New();
    item->ID = reward->RewardID;
    item->Count = reward->RewardCnt;
    items.push_back(item);
  }
  return items;
}

// Nothing of the last result is left on it.
void IViewInGame_Success::OpenForEvent() {
  node()->active(false);
  node()->active(true);
  m_shield.reset();
  m_won.reset();
  m_toCome.emplace();
  m_fish = zq_UserInfo::m_latestFishRes;
  m_card->node()->active(false);
  m_hero->node()->active(false);
  ZqUtil::m_TopBackBtnCtrl(false, false);
  UI_InGame::SetTopBarPanelNew(0, true, false);
  _SendFishingResult();
}

// --- A boss of an event

void IViewInGame_Success::LoadActHeroResult() {
  if (m_hero->node()->active() && node()->active()) return;  // its death and its landing both ask for it
  OpenForEvent();
  Record();
  const float best = zq_UserInfo::Instance().GetMyBestFish(m_fish->ID);
  m_hero->Show(TargetFishing::CurFishData()->m_strID, TargetFishing::m_fFishWeight, best, listRewardData);
  m_hero->m_btnActHeroGetReward->onClick = {this, &IViewInGame_Success::TakeHeroReward};
  if (zq_ActHeroFishing::isActHero) TellOthersOfHero(m_fish->ID);
}

// It is the player's once the server has counted the victory. Until then he may press again.
void IViewInGame_Success::TakeHeroReward() {
  if (BtnEventShield::IsOn()) return;
  m_shield.emplace();
  start(WhenReported({this, &IViewInGame_Success::ShowHeroReward}));
}

void IViewInGame_Success::ShowHeroReward() {
  m_shield.reset();
  m_hero->m_btnActHeroGetReward->isEnabled2(false);
  if (m_report == Report::Refused) {
    PreStart::GoCoroutine(LeavePlace(this, 0.15F));
    return;
  }
  const Ref<IViewInGame_Success> screen = this;
  ViewTiny_MainQuestReward::Instance()->Show(Won(), kTakeReward, false, false, false, [screen, won = m_won] {
    if (won) won->Take("ActHeroReward");
    PreStart::GoCoroutine(LeavePlace(screen, 0.15F));
  });
}

// --- An equipment challenge

void IViewInGame_Success::LoadEqpChaResult() {
  OpenForEvent();
  PreStart::GoCoroutine(EqpChaSuccess(this, m_fish->DropEquip));
}

Routine IViewInGame_Success::ShowBanner(std::string text) {
  ZqUtil::SetText(m_banner->Below<Label>(Node::Inactive), text);
  m_banner->active(true);
  m_banner->Get<ClipPlayer>()->Start();
  co_await Seconds(m_banner->Get<ClipPlayer>()->Length());
  m_banner->active(false);
}

Routine IViewInGame_Success::EqpChaSuccess(Ref<IViewInGame_Success> screen, std::vector<Ptr<Equip>> items) {
  co_await Seconds(0.3F);
  if (screen) co_await screen->ShowBanner("_ChallengePassed");
  if (screen) co_await screen->WhenReported({});
  // Without an answer nobody knows whether it counts; the save tells, when the line is back.
  if (items.empty() || !screen || screen->m_report != Report::Answered) {
    PreStart::GoCoroutine(LeavePlace(screen, 1));
    co_return;
  }
  const Ref<ViewTiny_MainQuestReward> popup = ViewTiny_MainQuestReward::Instance();
  popup->Show(items, kTakeReward, true, true, true, [screen, won = screen->m_won] {
    if (won) won->Take("EqpChaDrop");
    CommUIRem::ShowCommonMark("_BuyComplete");
    PreStart::GoCoroutine(LeavePlace(screen, 1));
  });
  popup->GetPanel()->node()->localPosition({0, -300, 0});  // below the fish
}

void IViewInGame_Success::WaitToStopActSuccess() {
  m_toCome.reset();
  m_card->node()->active(true);
  m_hero->node()->active(false);
  node()->active(false);
}

Routine IViewInGame_Success::LeavePlace(Ref<IViewInGame_Success> screen, float seconds) {
  CameraSubst::SetDepth(1);
  ReadyAgain();
  BringBackPanel();
  if (screen) screen->WaitToStopActSuccess();
  co_await Seconds(seconds);
  ViewInner_CommTops::ExitGame();
}

}  // namespace game
