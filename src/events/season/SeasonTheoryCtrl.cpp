/*
 * Tells what the player can take from his season record, and asks the server for each change to
 * it. Requests that give something go through Send, which passes an answer on only if the season
 * is still the one it was asked in. The answer is written into the shared record first and Renew
 * follows, so that what shows the season finds it complete. For these requests a State other than
 * 1 is logged and changes nothing. NewSeason replaces the record as a whole.
 */
#include "events/season/SeasonTheoryCtrl.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/json.h"
#include "engine/log.h"
#include "events/EventSave.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/season/ViewTiny_SeasonTheory.h"
#include "hub/notices/NetRec.h"
#include "hub/topbar/screens.h"
#include "net/session/AskQuietly.h"
#include "net/session/AskSurely.h"
#include "net/session/CommonRes.h"
#include "net/session/NetLogin.h"
#include "net/transport/records/EventRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "payment/orders/FaHuoXiTong.h"
#include "player/zq_UserInfo.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"
#include "web/service/ActivityRecords.h"

namespace game {

namespace {

using Ctrl = SeasonTheoryCtrl;
using Window = ViewTiny_SeasonTheory;

// May be null. It is asked for anew at each use because NewSeason swaps the record: a pointer kept
// across a request would still hold the old season.
const Ptr<SeasonTheory>& Season() { return zq_UserInfo::UserData()->seasonTheory; }

// The window, if it is open: nothing here makes one, and one that is just being made has nothing to refresh.
void Tell(void (Window::*operation)()) {
  const Ref<Window> window = SingleView<Window>::Living();
  if (window && UIManager::IsLifeOn(window)) ((*window).*operation)();
}

// What an answer gives counts whether or not the window is still there. One that comes when the next season has begun
// tells nothing of that: then the server has to.
template <class Request, class Record, class What = Any>
void Send(const What& what, ActionGeneric<const Record&> answered) {
  // Shared by both callbacks: an answer takes the circle out and drops it when dealt with, a
  // failure empties the holder.
  const auto circle = std::make_shared<std::unique_ptr<WaitCircle>>();
  if (FaHuoXiTong::IsCalm()) *circle = std::make_unique<WaitCircle>();  // a payment may come in a fight
  AskSurely<Request, Record>(
      what,
      [circle, answered, asked = Season() ? Season()->Season : 0](const Record& reply) {
        const std::unique_ptr<WaitCircle> held = std::move(*circle);
        // A request sent in season 3 and answered in season 4 changes nothing here and goes to
        // Doubt. Without a record the answer is dropped, so the handlers can use Season()
        // unchecked.
        if (Season()) Season()->Season == asked ? answered(reply) : NetLogin::Doubt();
      },
      [circle](int) { circle->reset(); });
}

// What shows the season follows its record.
void Renew() {
  OpenScreen::Renew();
  ActivityDataManager::SetSeasonShowIcon();
}

void Grant(const ResSTReward& reply, std::string_view why) {
  for (const Ptr<Equip>& item : reply.AllEquips) zq_UserInfo::Instance().AddItem_Enhance(item, true, why, "");
}

// A late answer may find the player at a fish, or on his way to the water.
void Show(const ResSTReward& reply, ActionDefault closed = {}) {
  constexpr int received = 1;
  // Then closed isn't called either, so it can't hold anything that must happen. The items
  // themselves are in already, through Grant.
  if (!FaHuoXiTong::IsCalm()) return;
  const Ref<ViewTiny_MainQuestReward> popup = ViewTiny_MainQuestReward::Instance();
  popup->IsUpPanel = true;
  popup->Show(reply.GiveEquips, received, false, false, true, std::move(closed));
}

void Rise(const ResSTAddExp& reply) {
  // The answer brings the new total, so the gain has to be worked out before the record is
  // overwritten: from 250 to 300 the tip says 50.
  const int gained = reply.Exp - Season()->Exp;
  Season()->Lv = reply.Lv;
  Season()->Exp = reply.Exp;
  if (gained > 0) CommUIRem::ShowTip(LocalizationFishS::Get("_GetExpSeason", {gained}));
  Renew();
}

void TrackBought(const ResSTChangeStyle& reply) {
  if (reply.State != 1) return Debugger::LogError("错误情况,无法升级钓鱼手册到进阶版");
  Season()->Style = reply.Style;
  Renew();
}

// Only this answer tells of levels.
void TrackWithLevelsBought(const ResSTChangeStyle& reply) {
  // Level and experience go in first because TrackBought ends in Renew. It also logs the refusal
  // when State isn't 1.
  if (reply.State == 1) {
    Season()->Lv = reply.Lv;
    Season()->Exp = reply.Exp;
  }
  TrackBought(reply);
}

// Levels are taken strictly in order, so at most one waits. With 3 taken and 5 reached, 3 is
// Taken, 4 Waits, and 5 stays Ahead until 4 is taken.
Ctrl::Reward StateOf(int level, int taken, int reached) {
  if (level <= taken) return Ctrl::Reward::Taken;
  return level == taken + 1 && level <= reached ? Ctrl::Reward::Waits : Ctrl::Reward::Ahead;
}

// The next season, for who is here when the last one has ended.
struct NewSeason : CommonRes {
  void DoRes(const Content& resContent) override {
    const Ptr<SeasonTheory> season = FromJson<SeasonTheory>(resContent.value_or(""));
    if (!season) return;
    zq_UserInfo::UserData()->seasonTheory = season;
    // The stored text of the event gets the new season's dates before the activity list is
    // refreshed, and the window is told last. A text that can't be read as an event stays as it
    // is.
    JsonText& told = zq_UserInfo::DicNewPlayerActs[+CallBoardCSProtocal::SeasonTheory];
    if (const auto event = FromJson<com::qx::networking::ActivityData>(told.text)) {
      event->StartTime = season->StartData;
      event->EndTime = season->EndData;
      told.text = ToJson(*event);
    }
    NetRec::Refresh_ActivityList("", FromJson<com::qx::networking::ActivityRes>(zq_UserInfo::ActivityRes),
                                 NetRec::Silently);
    Tell(&Window::NewSeason);
  }
};
REGISTER(NewSeason, CommonRes)

}  // namespace

// --- The season

Ptr<ActivityDataBaseData> Ctrl::seasonTheoryData() {
  return ActivityDataManager::Of(CallBoardCSProtocal::SeasonTheory);
}

// Whole days from the start to today's midnight: a start on the 1st at 0:00 gives 2 at any hour of
// the 3rd. Without an event it is 0 too, so who must tell that from the first day asks
// seasonTheoryData.
int Ctrl::CurrDays() {
  const Ptr<ActivityDataBaseData> event = seasonTheoryData();
  return event ? (ToolTime::SerTimeNewest.date() - event->data->starttime).days() : 0;
}

// Exp in the table is a running total, and each level is taken to be as long as the first, which
// ends at level 2's Exp. With 100 for level 2 and 200 for level 3, a player at level 3 with 250
// has 50 of 100, a share of 0.5. The table needs entries for level 2 and the player's level, and
// the span can't be 0.
Ctrl::Progress Ctrl::OfLevel(const SeasonTheory& season) {
  const int span = zq_GameData::GetSeasonTheoryRewardDataLv(2)->Exp;
  if (season.Lv >= MAXLV) return {span, span, 1};
  const int exp = season.Exp - zq_GameData::GetSeasonTheoryRewardDataLv(season.Lv)->Exp;
  return {exp, span, static_cast<float>(exp) / static_cast<float>(span)};
}

Ctrl::Reward Ctrl::Normal(const SeasonTheory& season, const SeasonTheoryRewardData& level) {
  return StateOf(level.Lv, season.NReward, season.Lv);
}

// Without the track even reached levels are Ahead, so no button is offered for them.
Ctrl::Reward Ctrl::High(const SeasonTheory& season, const SeasonTheoryRewardData& level) {
  return season.Style > 0 ? StateOf(level.Lv, season.HReward, season.Lv) : Reward::Ahead;
}

// --- What waits

bool Ctrl::RewardWaits(const SeasonTheory& season) {
  return season.NReward < season.Lv || (season.Style > 0 && season.HReward < season.Lv);
}

// Looks at one track alone, the bought one if the player has it: at level 10 with HReward at 4
// this is true whatever NReward is.
bool Ctrl::OneKeyWaits(const SeasonTheory& season) {
  return (season.Style > 0 ? season.HReward : season.NReward) < season.Lv;
}

// Once per server day: ResetDate is set from the answer that gave the experience, and any other
// date than today's lets it wait again.
bool Ctrl::FreeExpWaits(const SeasonTheory& season) {
  return season.ResetDate.empty() || ToolTime::StringToDate(season.ResetDate) != ToolTime::SerTimeNewest.date();
}

// The exact comparison of floats works because QuestReached is a marker and no measured progress.
// Day 0 takes in all days.
bool Ctrl::QuestWaits(const SeasonTheory& season, int day) {
  return std::ranges::any_of(season.Quest, [day](const Ptr<SeasonTheoryQuest>& quest) {
    return quest->Prog == QuestReached && (day == 0 || quest->Open == day);
  });
}

bool Ctrl::HasNews() {
  const Ptr<SeasonTheory>& season = Season();
  return season && (RewardWaits(*season) || FreeExpWaits(*season) || QuestWaits(*season));
}

// --- Requests

void Ctrl::SeasonTheoryAddExpCtrl(const std::string& questID) {
  Send<proto::ReqSeasonTheoryAddExp, ResSTAddExp>(Arguments{{"questID", questID}}, [questID](const ResSTAddExp& reply) {
    if (reply.State != 1) return Debugger::LogError("错误情况,无法添加钓鱼手册的等级和经验");
    // Marked before Rise, which ends in Renew: otherwise the list would be drawn with the reward
    // still on offer.
    for (const Ptr<SeasonTheoryQuest>& quest : Season()->Quest) {
      if (quest->ID == questID) quest->Prog = QuestTaken;
    }
    Rise(reply);
  });
}

void Ctrl::SeasonTheoryFreeExpCtrl() {
  Send<proto::ReqSeasonTheoryFreeExp, ResSTAddExp>(Any(), [](const ResSTAddExp& reply) {
    if (reply.State != 1) return Debugger::LogError("错误情况,无法添加钓鱼手册的等级和经验");
    Season()->ResetDate = reply.Data;
    Rise(reply);
  });
}

void Ctrl::SeasonTheoryNormalRewardCtrl() {
  Send<proto::ReqSeasonTheoryNormalReward, ResSTReward>(Any(), [](const ResSTReward& reply) {
    if (reply.State != 1) return Debugger::LogError("普通奖励领取错误：等级不足");
    // The server names the last level taken; nothing is added up here, so a repeated answer can't
    // count twice.
    Season()->NReward = reply.Reward;
    Grant(reply, "SeasonTheoryNormalReward");
    const bool isOffered = Season()->Style <= 0;
    Show(reply, isOffered ? ActionDefault([] { Tell(&Window::SeasonTheoryGetReward); }) : ActionDefault());
    Renew();
  });
}

void Ctrl::SeasonTheoryHighRewardCtrl() {
  Send<proto::ReqSeasonTheoryHighReward, ResSTReward>(Any(), [](const ResSTReward& reply) {
    if (reply.State != 1) return Debugger::LogError("高阶奖励领取错误：等级不足");
    Season()->HReward = reply.Reward;
    Grant(reply, "SeasonTheoryHighReward");
    Show(reply);
    Renew();
  });
}

// The panel lists what lies between what was taken and the level, so it comes before that changes.
void Ctrl::SeasonTheoryOneKeyRewardCtrl() {
  Send<proto::ReqSeasonTheoryOneKeyReward, ResSTReward>(Any(), [](const ResSTReward& reply) {
    if (reply.State != 1) return Debugger::LogError("一键奖励领取错误：等级不足");
    Log::Guard("SeasonTheoryOneKeyShow", [] { Tell(&Window::SeasonTheoryOneKeyShowClick); });
    // Without the track HReward stays where it was. If 8 levels are taken that way and the track
    // is bought later, its rewards for them still wait.
    if (Season()->Style > 0) Season()->HReward = reply.Reward;
    Season()->NReward = reply.Reward;
    Grant(reply, "SeasonTheoryOneKeyReward");
    Renew();
  });
}

void Ctrl::SeasonTheoryQuestState() {
  // This goes past Send: no circle is put up, and the handler has to check for the record itself.
  AskQuietly<proto::ReqSeasonTheoryQuestState, ResQuestState>([](const ResQuestState& reply) {
    if (!Season()) return;
    for (const Ptr<SeasonTheoryQuest>& quest : Season()->Quest) {
      if (quest->ID == "SQ00028") quest->Prog = reply.WorldBoss;
      if (quest->ID == "SQ00037") quest->Prog = reply.Race;
    }
    Renew();
  });
}

void Ctrl::SeasonTheoryChangeStyleCtrl() {
  Send<proto::ReqSeasonTheoryChangeStyle, ResSTChangeStyle>(Any(), &TrackBought);
}

void Ctrl::SeasonTheoryChangeStyleMaxCtrl() {
  Send<proto::ReqSeasonTheoryChangeStyleMax, ResSTChangeStyle>(Any(), &TrackWithLevelsBought);
}

void Ctrl::SeasonTheoryBuyLv(int buyLv) {
  Send<proto::ReqSeasonTheoryBuyLv, ResSTAddExp>(Arguments{{"BuyLv", std::to_string(buyLv)}},
                                                 [](const ResSTAddExp& reply) {
                                                   if (reply.State != 1) {
                                                     return Debugger::LogError("错误情况,无法购买钓鱼手册的等级");
                                                   }
                                                   Rise(reply);
                                                   // Tell takes only methods without an argument, so
                                                   // the window is looked up here. After a refusal this
                                                   // isn't reached.
                                                   const Ref<Window> window = SingleView<Window>::Living();
                                                   if (window) window->SeasonTheoryBuyLvActive(false);
                                                 });
}

}  // namespace game
