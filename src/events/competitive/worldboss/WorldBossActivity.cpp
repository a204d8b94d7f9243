/*
 * Carries the boss between the server and the screens. An answer is first written into the
 * activity and the static fields, for the boss's standing by Take, and only then is the window
 * told to show it or to ask anew. The steps of the schedule have the icon on the fishing screen
 * look again; the close also starts a wait, after which the winners are announced. The static
 * fields hold one boss at a time, and CurrActivity must be set before a fight, a boost or the end
 * of a wait is asked for.
 */
#include "events/competitive/worldboss/WorldBossActivity.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/tween.h"
#include "events/competitive/Contests.h"
#include "events/competitive/worldboss/ViewTiny_DamageLvUp.h"
#include "events/competitive/worldboss/ViewTiny_RemoveTime.h"
#include "events/competitive/worldboss/ViewTiny_WorldBoss.h"
#include "events/competitive/worldboss/ViewTiny_WorldBossExchange.h"
#include "events/competitive/worldboss/ViewTiny_WorldBossStore.h"
#include "events/competitive/worldboss/WBIcon.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/Ask.h"
#include "net/session/AskSurely.h"
#include "net/session/Inquiry.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "shop/store.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"

namespace game {

using Boss = WorldBossActivity;
using Window = ViewTiny_WorldBoss;

namespace {

void RefreshIcon() {
  const Ref<ViewInner_InGame> panel = UISceneManager::IsInGame() ? InGameUICtrlS::InGameActionNew() : nullptr;
  if (panel && panel->wBicon) panel->wBicon->Init();
}

void Tell(void (Window::*change)()) {
  if (const Ref<Window> window = SingleView<Window>::Living()) ((*window).*change)();
}

// Unlike Tell, it passes over a window that is hidden, since UpdateUi would ask the server for
// nobody.
void UpdateOpenWindow() {
  const Ref<Window> window = SingleView<Window>::Living();
  if (window && window->node()->active()) window->UpdateUi();
}

void IsBeingSettled() {
  CommUIRem::ShowCommonMark("_ActivityClearing");
  Tell(&Window::UpdateUi);
}

}  // namespace

// --- Which one

std::vector<Ptr<Boss>> Boss::All() {
  return ActivityManage::instance()->GetActivitys<Boss>(LimitActivity::ActivityType::WorldBoss);
}

Ptr<Boss> Boss::GetCurrWoldBoss() {
  const auto all = All();
  const auto current = std::ranges::find_if(all, [](const Ptr<Boss>& activity) {
    return activity->MActiveState == ActivityState::WaitActivityOpen ||
           activity->MActiveState == ActivityState::Activiting;
  });
  return current == all.end() ? nullptr : *current;
}

// --- Its times. After a return to the game they come again, also for one that is beaten.

void Boss::AdvanceInform() { WaitOpen(); }

// A beaten boss skips the base's step, so its state stays closed and GetCurrWoldBoss goes on
// passing over it. OnActivity does the same.
void Boss::WaitOpen() {
  if (!IsBeaten) ActivityBase::WaitOpen();
  RefreshIcon();
}

// Lets the player fight from the first moment; the next Take brings the server's time.
void Boss::OpenActivity() {
  nextGoToFishingTime = ToolTime::SerTimeNewest;
  ActivityBase::OpenActivity();
}

void Boss::OnActivity() {
  if (!IsBeaten) ActivityBase::OnActivity();
  RefreshIcon();
}

// The state changes before the refresh, because the icon looks for a boss that is waiting or open.
// The announcement of the winners isn't started here but by CloseActivity.
void Boss::IsDrivenOff() {
  IsBeaten = true;
  MActiveState = ActivityState::CloseActivity;
  RefreshIcon();
}

void Boss::CloseActivity() {
  ActivityBase::CloseActivity();
  RefreshIcon();
  // The flag is set as the wait begins, so a second close can't start another. The routine gets
  // the end as an argument and doesn't need this activity to stay alive.
  if (!std::exchange(m_hasTold, true)) PreStart::GoCoroutine(UpdateActivityInfoToScrollNotice(MActivityDate.EndTime));
}

namespace {

// In Chinese the places have numerals of their own.
std::string PlaceOf(const RankInfo& fighter) {
  // Places count from 1 and the numerals from 0, so place 2 takes the entry at 1. A place of 0
  // mustn't come here: it would wrap to a huge index.
  return IsChinese() ? zq_CommonValue::Numbe_Chinese().at(static_cast<std::size_t>(fighter.Num) - 1)
                     : std::to_string(fighter.Num);
}

void TellWhoHasWon() {
  if (!Boss::IsDead) return;
  // Relies on the server's order: the first row is taken as the winner, whatever its Num.
  for (std::size_t i = 0; i < Boss::RankInfos.size(); ++i) {
    const RankInfo& fighter = Boss::RankInfos[i];
    const std::string line = i == 0 ? LocalizationFishS::Get("_BossWinFirstNotice", {fighter.Name})
                                    : LocalizationFishS::Get("_BossWinNotice", {PlaceOf(fighter), fighter.Name});
    MessageCenter::SendMessage(MsgType::Bulletin, {KeyType::WorldBoss, line});
  }
}

}  // namespace

// The last ones may still report what they have done.
Routine Boss::UpdateActivityInfoToScrollNotice(DateTime end) {
  constexpr float settling = 180;
  constexpr double isOld = 30;
  co_await NextFrame();
  // With an end at 20:00, a close at that moment reports at 20:03. Who comes in at 20:02 waits the
  // full 180 seconds, until 20:05; at 20:10 there is no wait, and from 20:30 on nothing is said.
  if (ToolTime::SerTimeNewest < end.AddMinutes(settling / 60)) co_await Seconds(settling);
  if (ToolTime::SerTimeNewest >= end.AddMinutes(isOld)) co_return;
  const std::vector<Ptr<Boss>> all = All();
  if (all.empty()) co_return;  // somebody else plays now
  // With none open or waiting, the last in the list takes the answer; back() needs the check for
  // an empty list above.
  const Ptr<Boss> current = GetCurrWoldBoss(), shown = current ? current : all.back();
  Ask<proto::ReqWBInfo, ResUIBossInfo>({}, [shown](const ResUIBossInfo& reply) {
    shown->Take(reply);
    TellWhoHasWon();
  });
}

// --- How it stands

RankInfo::RankInfo(int num, std::string name, int damage)
    : Num(std::max(num, 0)), Name(name.empty() ? "无效的信息" : std::move(name)), Damage(std::max(damage, 0)) {}

void Boss::Take(const ResUIBossInfo& reply) {
  constexpr int yes = 1;
  WBLv = reply.FishLv;
  IsDead = reply.IsDead == yes;
  IsAddAward = reply.IsAddReward > 0;
  // Needs the level and the extra award from the lines above. An empty result is logged, and the
  // award window then has no rows.
  data = (IsAddAward ? zq_GameData::m_dicWorldBossDataLive : zq_GameData::m_dicWorldBossData).value(WBLv);
  if (data.empty()) Log::Error("Nothing is known of a world boss of level " + std::to_string(WBLv));
  HPBoss = reply.BossHP;
  DamageUpLv = reply.Boost;
  WBCurrency(reply.WBCurrency);
  // A time that can't be read falls back to the boss's start, so an open boss has no wait.
  nextGoToFishingTime = DateTime::Parse(reply.IntvTime).value_or(MActivityDate.StatrTime);
  BossTotalHP = reply.BossTotalHP;
  // A missing list keeps the ranks from before, while an empty one clears them.
  if (reply.RankInfo) {
    RankInfos.clear();
    for (const Ptr<BossRankInfo>& row : *reply.RankInfo) {
      if (row) RankInfos.emplace_back(row->T1, row->T2, row->T3);
    }
  }
  MRankInfo = {reply.MyRank.T1, reply.MyRank.T2, reply.MyRank.T3};
}

namespace {

std::string Coin() {
  constexpr int wheel = 139;
  return zq_GameData::ReturnCurrCoinsID(wheel, 1);
}

}  // namespace

int Boss::WBCurrency() { return zq_UserInfo::UserData()->m_DCoinS.value(Coin()); }
// Sets the balance and doesn't add to it: the server's answers carry the whole count.
void Boss::WBCurrency(int count) { zq_UserInfo::UserData()->m_DCoinS.Set(Coin(), count); }

void Boss::UpdateActivityInfo(const Ptr<Boss>& activity) {
  const auto answered = [activity](const ResUIBossInfo& reply) {
    activity->Take(reply);
    Tell(&Window::UpdateActivityInfo);
    Tell(&Window::BtnKunWheelCtrl);
  };
  const Inquiry inquiry;
  // On a cut line it asks again, for who is still looking.
  Ask<proto::ReqWBInfo, ResUIBossInfo>({}, answered, [](int state) {
    if (state == +StateUnit::NONE) Tween::Delay(1).OnEnd(&UpdateOpenWindow);
  });
}

// --- The fight

float Boss::DamageFactor() {
  constexpr float UpDmageFactor = 0.2F;
  // Three boosts give 1 + 0.2 * 3 = 1.6.
  return zq_ActHeroFishing::isWorldBoss && CurrActivity
             ? 1 + UpDmageFactor * static_cast<float>(CurrActivity->DamageUpLv)
             : 1;
}

void Boss::EnterScene() {
  enum { Entered = 1, IsGone, IsNotThere };
  // The boss is captured so that the answer reaches the one that was entered, even if CurrActivity
  // has changed by then.
  AskSurely<proto::ReqEntryWBScene, ResWBSE>({}, [boss = CurrActivity](const ResWBSE& reply) {
    boss->HPBoss = reply.BossHP;
    boss->BossTotalHP = reply.BossTotalHP;
    const bool isHere = SingleView<Window>::IsLifeOn(true);  // he may have left meanwhile; it counts all the same
    if (reply.State == Entered) {
      ZqUtil::ChangeUserLive(reply.Live, reply.LiveWeek);
      CanAutoCast = true;
      // Back to nothing before the round starts, since UpdateLoadingDamage reports this sum.
      boss->CurrDamage = 0;
      if (isHere) GoFishing();
      ZqUtil::RefreshADMCtrl(reply.ResADM, true);
    } else if (isHere && reply.State == IsGone) {
      IsBeingSettled();
    } else if (isHere && reply.State == IsNotThere) {
      ViewInner_CommTops::TryExit();
    }
  });
}

void Boss::GoFishing() {
  constexpr int place = 10;
  // Without isWorldBoss, DamageFactor stays at 1 and paid boosts have no effect.
  Contests::Begin(place, [] { zq_ActHeroFishing::isWorldBoss = true; }, "WorldBoss_01");
  for (const char* name : {"ViewTiny_ListChallenge", "ViewTiny_WorldBoss"}) {
    if (const Ref<IView> window = UI_ViewPool::Find(name)) window->Out();
  }
}

void Boss::UpLoadDmg(int dmg) {
  const auto answered = [](const ResDmg& reply) {
    constexpr int isTooMuch = 2;
    if (reply.State == isTooMuch) CommUIRem::ShowCommonMark("_DamageNumFail");
    // On a bad line the player is back in the window by now, which doesn't count this fight yet.
    UpdateOpenWindow();
  };
  // Built by hand and not through Ask, so that repeat can be set before it is sent.
  const auto report = Ptr<proto::ReqUpLoadDamge>::New(Arguments{{"Dmg", dmg}});
  report->repeat = proto::Repeat::UntilAnswered;  // the fight counts even if the line stays away for long
  Send(report, Reading<ResDmg>(answered, {}), {});
}

// --- What jewels buy

void Boss::GetDamageUpLv(WBossUpDamabeType type) {
  CurrActivity->IsSkipDamageLvUp ? BuyBoost(type) : SingleView<ViewTiny_DamageLvUp>::Instance()->Show(type);
}

void Boss::ClearNextGoToFishingTime() {
  CurrActivity->IsSkipTimeRemove ? RefreshTime() : SingleView<ViewTiny_RemoveTime>::Instance()->Open();
}

void Boss::BuyBoost(WBossUpDamabeType type) {
  enum { Bought = 1, IsTooPoor, HasAll, IsGone };
  AskSurely<proto::ReqBuyBossBoost, ResBuyBoost>(
      {{"Type", std::to_string(+type)}}, [boss = CurrActivity](const ResBuyBoost& reply) {
        switch (reply.State) {
          case Bought:
            zq_UserInfo::Instance().Give(zq_CommonValue::JEWEL_ID, reply.JewelChange, "BuyBossBoost");
            // The server's total and not a step of one, so the same line serves Once and All.
            boss->DamageUpLv = reply.Boosts;
            Tell(&Window::UpdateActivityInfo);
            return ZqUtil::RefreshADMCtrl(reply.ResADM, true);
          case IsTooPoor:
            ZqUtil::DoBuyError(-1, reply.JewelChange, "WorldBossBuyBoost");
            return;
          case HasAll:
            return CommUIRem::ShowCommonMark("_BeyondBuyLimit");
          case IsGone:
            return IsBeingSettled();
          default:
            return;
        }
      });
}

// Ends a wait by putting the time back to the boss's start: with a start at 20:00 and a wait until
// 20:25, he may fight again at 20:10.
void Boss::RefreshTime() {
  enum { Cleared = 1, HasNone, IsTooPoor };
  AskSurely<proto::ReqRefreshBIntv, ResRefBosInt>({}, [boss = CurrActivity](const ResRefBosInt& reply) {
    if (reply.State == Cleared) {
      zq_UserInfo::Instance().Give(zq_CommonValue::JEWEL_ID, reply.JewelChange, "RefBossInterval");
      boss->nextGoToFishingTime = boss->MActivityDate.StatrTime;  // he may go at once, before the window is told anew
      Tell(&Window::UpdateUi);
    } else if (reply.State == HasNone) {
      Tell(&Window::UpdateUi);  // the wait is over already, or the boss has gone
    } else if (reply.State == IsTooPoor) {
      ZqUtil::DoBuyError(-1, reply.JewelChange, "WorldBossRefreshItem");
    }
  });
}

void Boss::BuyWBShopItem(const std::string& shopid) {
  constexpr int bought = 1;
  AskSurely<proto::ReqWBShopBuy, ResWBBuy>({{"WBShopId", shopid}}, [](const ResWBBuy& reply) {
    // Any other state gets this same message and changes nothing.
    if (reply.State != bought) return CommUIRem::ShowCommonMark("_NotEnoughDebris");
    zq_UserInfo::Instance().AddItem_Enhance(reply.Item, true, "WBShop", "");
    // Must come before UpdateUI, which writes the balance into the shop's label.
    WBCurrency(reply.CurCurrency);
    if (const auto question = SingleView<ViewTiny_WorldBossExchange>::Living()) question->Close();
    if (const auto shop = SingleView<ViewTiny_WorldBossStore>::Living()) shop->UpdateUI();
    ViewTiny_MainQuestReward::Instance()->Show({reply.GiveItem}, 1, false, true, true);
  });
}

}  // namespace game
