/*
 * Keeps one record for each kind of event the server has announced and works out which hubs carry
 * a red mark. GetActivityData begins a player's session; after that InitActData merges the login's
 * switches with the server's list and rebuilds the records, also when Take or new festival times
 * bring other entries. Records may exist for events that aren't on, so lookups pass through
 * Running. SetShowIcon derives the marks afresh from the records and the registered news, and a
 * look each second catches events that begin or end meanwhile.
 */
#include "events/framework/ActivityDataManager.h"

#include <algorithm>
#include <map>

#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "events/calendar/SignLandManager.h"
#include "events/competitive/RaceIConCtr.h"
#include "events/framework/EventKinds.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "net/session/CommonRes.h"
#include "net/session/Netres.h"
#include "net/transport/records/EventRecords.h"
#include "payment/firstpay/FirstPayPackData.h"
#include "payment/monthcards/MonthCard.h"
#include "player/zq_UserInfo.h"
#include "web/service/ActivityRecords.h"

namespace game {

namespace {

using Manager = ActivityDataManager;
using Code = CallBoardCSProtocal;
using Entries = std::map<const EventKind*, Ptr<ActivityItemData>>;
using Records = std::map<const EventKind*, Ptr<ActivityDataBaseData>>;
using MakeRecord = Ptr<ActivityDataBaseData> (*)(const EventKind& kind, const Ptr<ActivityItemData>& entry);

// The keys are addresses of rows in eventKinds::all, so a kind must be passed on by reference or
// pointer; a copied row would find nothing.
Records records;
// The index is the number of the hub, so a kind that marks its hub needs one from 0 to 2.
bool isMarked[3] = {};  // by hub

// These are filled before the program starts.
std::map<Code, MakeRecord>& Makers() {
  // A static inside the function is made at first use, so a registration from another source file
  // finds the map whatever the order in which files are initialised.
  static std::map<Code, MakeRecord> makers;
  return makers;
}
std::map<WelfareRewardUIType, bool (*)()>& News() {
  static std::map<WelfareRewardUIType, bool (*)()> news;
  return news;
}

const EventKind* KindOf(WelfareRewardUIType tab) {
  const auto* kind = std::ranges::find(eventKinds::all, tab, &EventKind::tab);
  // NULL_ is refused even if a row carries it, or a row without a tab would be taken for the one
  // sought.
  return tab == WelfareRewardUIType::NULL_ || kind == std::end(eventKinds::all) ? nullptr : kind;
}
const EventKind* KindOf(Code code) {
  const auto* kind = std::ranges::find(eventKinds::all, code, &EventKind::code);
  return code == Code::Null || kind == std::end(eventKinds::all) ? nullptr : kind;
}

Ptr<ActivityDataBaseData> Running(const EventKind* kind) {
  const auto found = records.find(kind);
  return found != records.end() && found->second->Runs() ? found->second : nullptr;
}

bool IsBuilt(const EventKind& kind) {
  // Whether the layout exists is looked up once for each kind and then remembered until the game
  // ends, as the marks ask for it again and again.
  static std::map<const EventKind*, bool> known;
  const auto found = known.find(&kind);
  if (found != known.end()) return found->second;
  const bool isThere = !kind.layout.empty() && Resources::Exists("View/VTiny/events/" + std::string(kind.layout));
  return known[&kind] = isThere;
}

// Three events aren't in the list: the login's switches tell when they run, but not for which players.
Entries Switched() {
  constexpr int lowestLevel = 10;
  const Ptr<MainTain>& server = zq_UserInfo::m_MainTen;
  if (!server) return {};
  const struct {
    WelfareRewardUIType tab;
    // References into the login's data, not copies; `server` holds that data until the function
    // returns.
    const std::string &start, &end;
    int code = 0;
    std::string title = "";
  } all[] = {
      {WelfareRewardUIType::ACTIVITYCAN, server->ActivityCanOpen, server->ActivityCanEnd},
      {WelfareRewardUIType::ACTIVITYSPECIALFISH, server->SpecialFishOpen, server->SpecialFishEnd,
       server->SpecialFishType, server->SpecialFishPrice},
      {WelfareRewardUIType::ACTIVITYCNGREEN, server->CNGreenFishOpen, server->CNGreenFishEnd, server->CNGreenFishType}};
  Entries entries;
  for (const auto& one : all) {
    // No start means that the event isn't planned, so it gets no entry.
    if (one.start.empty()) continue;
    const auto entry = Ptr<ActivityItemData>::New();
    // Here returnenum holds the type from the switch, or 0, not the code of the kind. That is why
    // the entry is filed by its tab below, and why another type counts as another event in IsSame.
    entry->returnenum = one.code;
    entry->title = one.title;
    entry->ShowLevel_Min = entry->Participatelevel_Min = lowestLevel;
    entry->starttime = ToolTime::StringToDate(one.start);
    entry->overtime = ToolTime::StringToDate(one.end);
    entries[KindOf(one.tab)] = entry;
  }
  return entries;
}

bool IsSame(const ActivityItemData& one, const ActivityItemData& other) {
  // Title and levels aren't compared: if only they differ, the old record stays, with its old
  // entry.
  return one.returnenum == other.returnenum && one.status == other.status && one.starttime == other.starttime &&
         one.overtime == other.overtime;
}

Ptr<ActivityDataBaseData> NewRecord(const EventKind& kind, const Ptr<ActivityItemData>& entry) {
  const auto maker = Makers().find(kind.code);
  // Kinds without a registered maker get the plain base record.
  const auto record =
      maker == Makers().end() ? Ptr<ActivityDataBaseData>::New(kind, entry) : maker->second(kind, entry);
  // GetItems is virtual and so can't be called from the base's constructor, where an override
  // wouldn't be reached yet.
  Log::Guard(kind.name, [&record] { record->GetItems(); });
  return record;
}

// Of the fish of events only so many count each day.
void BeginDay() { zq_UserInfo::UserData()->activityCanSave = nullptr; }

// Events begin and end, and he reaches their levels, while he plays.
void FollowThem() {
  // Kept from call to call. The map has a fixed order, so two lists with the same kinds are equal,
  // and in most seconds nothing is redrawn or sent.
  static std::vector<const EventKind*> before;
  std::vector<const EventKind*> running;
  for (const auto& [kind, record] : records) {
    if (record->Runs()) running.push_back(kind);
  }
  if (running == before) return;
  before = running;
  Manager::SetShowIcon();
  MessageCenter::SendMessage(MsgType::GetData, {KeyType::ActivityInfo});
}

// The same switches anew, for who is here when another of these events comes.
struct FestivalTimes : CommonRes {
  void DoRes(const Content& resContent) override {
    // The message is read into the login data already held, from which Switched then takes the
    // times. Before the login there is nothing to update.
    if (resContent && zq_UserInfo::m_MainTen && ReadJson(*resContent, *zq_UserInfo::m_MainTen)) Manager::InitActData();
  }
};
REGISTER(FestivalTimes, CommonRes)

}  // namespace

// One maker can serve several codes; a second one for the same code replaces the first.
EventRecordClass::EventRecordClass(std::initializer_list<Code> codes, Make make) {
  for (const Code code : codes) Makers()[code] = make;
}

TabNews::TabNews(WelfareRewardUIType tab, bool (*has)()) { News()[tab] = has; }

// --- Records

Ptr<ActivityDataBaseData> Manager::Of(WelfareRewardUIType tab) { return Running(KindOf(tab)); }
Ptr<ActivityDataBaseData> Manager::Of(Code code) { return Running(KindOf(code)); }

// Takes the last entry with this code, as InitActData does when the list has several. Unlike Of,
// it doesn't ask whether the event is on.
Ptr<ActivityItemData> Manager::GetActivityOpen(Code code) {
  Ptr<ActivityItemData> last;
  for (const Ptr<ActivityItemData>& entry : Commondata_Act::NewActivityData) {
    if (entry->returnenum == +code) last = entry;
  }
  return last;
}

std::string Manager::GetActName(WelfareRewardUIType tab) {
  const EventKind* const kind = KindOf(tab);
  return kind ? std::string(kind->name) : "";
}

void Manager::GetActivityData() {
  // Otherwise InitActData could find an equal entry and hand the new player the old one's record,
  // with its states.
  records.clear();  // another player's
  firstPayData = Ptr<FirstPayPackData>::New();
  // Removing before adding leaves one subscription however often a player logs in. firstPayData
  // has to be renewed before this, as its own `act` is among them.
  for (ActionDefault* change : {&ActivityDataBaseData::act, &AllowAddSign::act, &MonthCard::act, &RaceIConCtr::act,
                                &PreStart::Instance->giftAct, &firstPayData->act}) {
    *change -= &SetShowIcon;
    *change += &SetShowIcon;
  }
  NewDate::Follow(&BeginDay);
  PreStart::Instance->Every(1, &FollowThem);
  InitActData();
}

void Manager::InitActData() {
  // The switches come first, so an entry of the list for the same kind takes their place.
  Entries entries = Switched();
  for (const Ptr<ActivityItemData>& entry : Commondata_Act::NewActivityData) {
    if (const EventKind* const kind = KindOf(static_cast<Code>(entry->returnenum))) entries[kind] = entry;
  }
  // The old records are set aside and the map starts empty, so a kind that is no longer announced
  // disappears.
  const Records before = std::exchange(records, {});
  for (const auto& [kind, entry] : entries) {
    const auto old = before.find(kind);
    // An unchanged event keeps its record, and with it its states and listeners. A new record
    // enters the map only after its GetItems has run, so Of can't find it from there.
    records[kind] = old != before.end() && IsSame(*old->second->data, *entry) ? old->second : NewRecord(*kind, entry);
  }
  SetShowIcon();
  MessageCenter::SendMessage(MsgType::GetData, {KeyType::ActivityInfo});
}

void Manager::Take(const ResActivity& running) {
  // For these codes the answer is complete: their old entries are removed, and one that isn't told
  // again is over.
  constexpr int answered[] = {+Code::SigReCharge, +Code::AccReCharge, +Code::AccReChargeSP, +Code::ShopActivity,
                              +Code::BoxActivity};
  // An answer without the list changes nothing; an empty list still removes the entries above.
  if (!running.Activtys) return;
  auto& list = Commondata_Act::NewActivityData;
  std::erase_if(list, [&answered](const auto& entry) { return std::ranges::count(answered, entry->returnenum) > 0; });
  for (const auto& [number, text] : *running.Activtys) {
    const auto told = FromJson<com::qx::networking::ActivityData>(text.text);
    if (told) list.push_back(Commondata_Act::Made(*told));
  }
  // The details are replaced as a whole, and before InitActData, so that new records asking for
  // their tiers see the new ones.
  Dic_ActivityInfos = running.ActivityInfos.value_or(Map<int, JsonText>());
  InitActData();
}

namespace {

struct Detail {
  int Id = 0, ActId = 0, Acttype = 0;
  // JSON again, as text inside the JSON, so it takes a second reading once the event is known.
  std::string Info;
  FIELDS(Detail, Id, ActId, Acttype, Info)
};
struct DisCounts {
  // A discount that the text doesn't name stays at 100.
  int Discount1 = 100, Discount2 = 100, Discount3 = 100, Discount4 = 100, Discount5 = 100, Discount6 = 100;
  FIELDS(DisCounts, Discount1, Discount2, Discount3, Discount4, Discount5, Discount6)
};

}  // namespace

std::vector<Ptr<RewardActData>> Manager::GetActivityRewards(int actid) {
  std::vector<Ptr<RewardActData>> tiers;
  for (const auto& [number, text] : Dic_ActivityInfos) {
    const Ptr<Detail> detail = FromJson<Detail>(text.text);
    // Details that are unreadable or belong to another event give no tier and are skipped.
    const Ptr<RewardActData> tier = detail && detail->ActId == actid ? FromJson<RewardActData>(detail->Info) : nullptr;
    if (!tier) continue;
    // These two stand in the outer text, so they are copied over after the inner one has been
    // read.
    tier->ID = detail->Id;
    tier->ActType = detail->Acttype;
    tiers.push_back(tier);
  }
  return tiers;
}

std::vector<int> Manager::GetActivityDiscount(Code code, int actid) {
  for (const auto& [number, text] : Dic_ActivityInfos) {
    const Ptr<Detail> detail = FromJson<Detail>(text.text);
    if (!detail || detail->ActId != actid) continue;
    const Ptr<DisCounts> found = FromJson<DisCounts>(detail->Info);
    // If the text can't be read, the defaults stand in; the temporary lives as long as the
    // reference bound to it.
    const DisCounts& d = found ? *found : DisCounts();
    std::vector<int> discounts{d.Discount1, d.Discount2, d.Discount3, d.Discount4, d.Discount5, d.Discount6};
    // The shop uses only the first three. Without a matching detail the six values below are
    // returned for any code.
    if (code == Code::ShopActivity) discounts.resize(3);
    return discounts;
  }
  return std::vector(6, 100);
}

// --- The hubs

bool Manager::HasTab(WelfareRewardUIType tab) {
  // Tells whether the game has a page for the tab, not whether its event is on.
  const EventKind* const kind = KindOf(tab);
  return kind && IsBuilt(*kind);
}

bool Manager::isHaveActOpen() {
  return std::ranges::any_of(eventKinds::all, [](const EventKind& kind) {
    return kind.hub == MainUIType::REWARD && Running(&kind) && IsBuilt(kind);
  });
}

bool Manager::HasTabs(MainUIType hub) {
  return std::ranges::any_of(eventKinds::all, [hub](const EventKind& kind) {
    // Kinds without a name need no running event, so their tab counts whenever its layout exists.
    return kind.hub == hub && (kind.name.empty() || Running(&kind)) && IsBuilt(kind);
  });
}

// NULL_ is tested first so that it never serves as an index.
bool Manager::WelfareAndRewardRodDot(MainUIType hub) { return hub != MainUIType::NULL_ && isMarked[+hub]; }

bool Manager::HasNews(WelfareRewardUIType tab) {
  const Ptr<ActivityDataBaseData> event = Of(tab);
  const auto news = News().find(tab);
  // Either source is enough: the mark of a running event, or the function registered for the tab,
  // which counts with no event at all.
  return HasTab(tab) && ((event && event->IsShowRedDot()) || (news != News().end() && news->second()));
}

void Manager::SetShowIcon() {
  // Cleared first, so a mark goes out when its last reason is gone. The listeners are called even
  // if nothing has changed.
  std::ranges::fill(isMarked, false);
  for (const EventKind& kind : eventKinds::all) {
    if (kind.marksHub && HasNews(kind.tab)) isMarked[+kind.hub] = true;
  }
  RedDotCtr();
}

void Manager::RefreshJewel() { RechargeData::AfterSpending(); }
Ptr<FirstPayPackData> Manager::firstPayData;

void Manager::RefreshFirstPay() {
  // Before a login there is no object, and until its data has come there is nothing to recharge.
  if (firstPayData && firstPayData->Data) firstPayData->Recharge();
}

}  // namespace game
