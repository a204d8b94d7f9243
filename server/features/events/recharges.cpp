// The events that pay for purchases and for spent jewels. Their tiers stand in the board's activities.json.
#include <algorithm>

#include "engine/json.h"
#include "engine/text.h"
#include "net/transport/records/EventRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/Deeds.h"
#include "server/Later.h"
#include "server/features/events/activities.h"
#include "server/features/player/rewards.h"
#include "server/features/social/mails.h"
#include "web/service/ActivityRecords.h"

namespace game::server {

namespace {

using enum CallBoardCSProtocal;
using Tier = com::qx::networking::ActivityInfoData;

// A tier with Recharge 30 has the level 300, so a payment of 300 or 30 spent jewels (30 * 10)
// reaches it.
constexpr int kUnit = 10;  // what is paid or spent counts in tenths of a tier's unit
constexpr int kWeek = 7;   // the tier after those of the days is for all of them
// These numbers go out in the replies as they stand, so their order must not change. Over means
// reached but not taken on its day, while Unreached is told apart from Open only for the kinds
// that add up a total.
enum Status { Open = 0, Waits, Taken, Over, Unreached };

// What the player has done in a run of the event, and got for it.
struct Progress {
  std::string run;
  int total = 0;                 // hundredths, or tenths of jewels
  Map<int, int> reached, taken;  // how often, by the tier's place
  FIELDS(Progress, run, total, reached, taken)
};
struct Recharges {
  Map<int, Progress> events;  // by kind
  FIELDS(Recharges, events)
};

// Declared ahead because Recharge needs the entry below to set its end, and the function in turn
// needs the whole of Recharge.
void SendWhatIsLeft(Request& request, const Due& end);
const AtTime ending("recharges", SendWhatIsLeft);

// An event that runs now. Without one there are no tiers, and nothing is kept.
class Recharge {
 public:
  // Progress that was kept under another run's name is replaced by an empty one. That happens only
  // in memory, and the old note stays until Keep writes over it.
  Recharge(Request& request, CallBoardCSProtocal kind)
      : m_request(request), m_kind(kind), m_run(request.Running(kind)) {
    if (!m_run) return;
    for (const JsonText& text : m_run->event->tiers) {
      if (const auto tier = FromJson<Tier>(text.text)) tiers.push_back(*tier);
    }
    progress = request.player.Note<Recharges>().events.value(+kind);
    if (progress.run != m_run->Name()) progress = {m_run->Name(), 0, {}, {}};
  }
  // Something has been counted.
  void Counted() const {
    // Callers may add to the progress without asking whether the event runs, as CountSpending
    // does. Without a run the change is dropped here.
    if (!m_run) return;
    Keep();
    // The kind travels as text and is read back in SendWhatIsLeft, so both sides must write it the
    // same way.
    m_request.Later(ending, std::to_string(+m_kind), m_run->end);
  }
  // Reads the note afresh and replaces the entry of this kind alone, so the progress of the other
  // kinds stays.
  void Keep() const {
    auto all = m_request.player.Note<Recharges>();
    all.events.Set(+m_kind, progress);
    m_request.player.Note(all);
  }
  explicit operator bool() const { return m_run.has_value(); }

  int Count() const { return static_cast<int>(tiers.size()); }
  // Counts by calendar date, not by 24 hours: the date on which the run starts is day 0, whatever
  // the hour.
  int Today() const { return m_run ? (m_request.now.date() - m_run->start.date()).days() : 0; }
  // Needs a run, for m_run is read unasked. A place below Count() ensures that, since tiers are
  // loaded only with a run.
  int Id(int place) const { return TierId(*m_run->event, place); }
  int Level(int place) const { return tiers.at(static_cast<std::size_t>(place)).Recharge * kUnit; }
  // Only tiers of SigReCharge can be earned several times, as often as MoneyNum says and at least
  // once.
  int Most(int place) const {
    return m_kind == SigReCharge ? std::max(1, tiers.at(static_cast<std::size_t>(place)).MoneyNum) : 1;
  }
  int Reached(int place) const {
    // The map has one entry for each day with a payment, so its size is the number of those days.
    // Whole division gives 0 for six days and 1 for seven.
    if (m_kind == ContinueReChaege && place == kWeek) return static_cast<int>(progress.reached.size()) / kWeek;
    if (m_kind == ContinueReChaege || m_kind == SigReCharge) return progress.reached.value(place);
    return progress.total >= Level(place) ? 1 : 0;
  }
  // The order of the tests matters. With Most 3, reached 2 and taken 1 a reward waits; once it is
  // taken, 2 <= 2 makes the tier Open again, and only the third taking makes it Taken. A past day
  // without a payment stays Open, because Over is asked only after something has been reached.
  Status State(int place) const {
    const int taken = progress.taken.value(place);
    if (taken >= Most(place)) return Taken;
    if (Reached(place) <= taken) return m_kind == SigReCharge || m_kind == ContinueReChaege ? Open : Unreached;
    return m_kind == ContinueReChaege && place < Today() ? Over : Waits;  // a day's reward is taken on its day
  }

  // Checks nothing itself: the caller must have seen that the state is Waits. The taking is noted
  // before the goods are given.
  Given Take(int place) {
    Map<std::string, int> won;
    Pay(place, won);
    Keep();
    return GiveAll(m_request, won);
  }
  // All that has been reached and not taken, also on days that are over.
  Map<std::string, int> TakeRest() {
    // Goes by the counts and not by State, which is why days that are Over are paid too. Reached 3
    // and taken 1 pays twice if Most allows it. The loop ends because each Pay raises the taken
    // count by one.
    Map<std::string, int> won;
    for (int place = 0; place < Count(); ++place) {
      while (progress.taken.value(place) < std::min(Reached(place), Most(place))) Pay(place, won);
    }
    Keep();
    return won;
  }

  std::vector<Tier> tiers;
  Progress progress;

 private:
  // Marks one taking and adds the tier's goods to won. An item that stands in two slots, or comes
  // from several tiers, is summed under one id. It changes memory only, so a Keep has to follow.
  void Pay(int place, Map<std::string, int>& won) {
    ++progress.taken[place];
    const Tier& tier = tiers.at(static_cast<std::size_t>(place));
    for (const auto& [item, count] :
         {std::pair(tier.R1, tier.N1), {tier.R2, tier.N2}, {tier.R3, tier.N3}, {tier.R4, tier.N4}}) {
      if (!item.empty() && item != "Empty") won[item] += count;
    }
  }

  // Held by reference, so a Recharge must not outlive its request.
  Request& m_request;
  CallBoardCSProtocal m_kind;
  std::optional<ActivityRun> m_run;
};

// --- What counts

// One payment counts for the highest tier that it covers.
void CountOne(Recharge& event, int price) {
  // With levels 300 and 600 a payment of 700 counts once for 600, and the remaining 100 counts for
  // nothing. Of two equal levels the first wins.
  int best = -1;
  for (int i = 0; i < event.Count(); ++i) {
    if (event.Level(i) <= price && (best < 0 || event.Level(i) > event.Level(best))) best = i;
  }
  // When the best tier is already full, the payment does not fall back to a lower one.
  if (best >= 0 && event.Reached(best) < event.Most(best)) ++event.progress.reached[best];
}

void CountPurchase(Request& request, const Deed& deed) {
  if (deed.what != QuestType::paymoney) return;
  // One payment counts in each of these events that runs, with its own progress for each.
  for (const CallBoardCSProtocal kind : {AccReCharge, AccReChargeSP, SigReCharge, ContinueReChaege}) {
    Recharge event(request, kind);
    if (!event) continue;
    event.progress.total += deed.amount;
    if (kind == SigReCharge) CountOne(event, deed.amount);
    // Set and not added to, so a second payment on the same day changes nothing but the total.
    if (kind == ContinueReChaege) event.progress.reached[event.Today()] = 1;
    event.Counted();
  }
}

void CountSpending(Request& request, int jewels) {
  Recharge event(request, JewelExpend);
  event.progress.total += jewels * kUnit;
  event.Counted();
}

// --- What comes by letter when it ends

void SendWhatIsLeft(Request& request, const Due& end) {
  // At its end the event no longer runs, so it is looked up as of one second earlier. The letter
  // still goes out with the real request and its own time.
  Request before = request;
  before.now = end.time.AddSeconds(-1);
  Recharge event(before, static_cast<CallBoardCSProtocal>(Text::Int(end.text)));
  if (!event) return;
  const Map<std::string, int> won = event.TakeRest();
  zq_MailData letter;
  letter.Title = "_Letter_Recharge";
  letter.Content = "_Letter_Recharge_Text";
  MailAll(request, letter, won);
}

// --- What is told and taken

ResActRechargeInfo Told(const Recharge& event) {
  // Without a run this is a total of 0 and an empty list.
  ResActRechargeInfo reply{event.progress.total, {}};
  for (int i = 0; i < event.Count(); ++i) {
    reply.Datas.push_back({event.Id(i), event.Level(i), event.State(i), event.Reached(i)});
  }
  return reply;
}

template <CallBoardCSProtocal kind>
ResActRechargeInfo Tell(Request& request) {
  return Told(Recharge(request, kind));
}

ResActGetReward Take(Recharge& event, int place) {
  ResActGetReward reply;
  // The place -1, for a tier that was not found, is refused here as well. A refusal still tells
  // the state of the event.
  if (place >= 0 && place < event.Count() && event.State(place) == Waits) {
    const Given given = event.Take(place);
    reply = {1, given.items, given.totals, nullptr};
  }
  // Built after the taking, so that the reply shows the tier as it now stands.
  reply.ResInfo = Ptr<ResActRechargeInfo>::New(Told(event));
  return reply;
}

// The tier that the game names by its id, as a number or as a text.
int PlaceOf(const Request& request, const Recharge& event) {
  for (int i = 0; i < event.Count(); ++i) {
    if (request.Text("ActID") == std::to_string(event.Id(i))) return i;
  }
  return -1;
}

template <CallBoardCSProtocal kind>
ResActGetReward TakeTier(Request& request) {
  Recharge event(request, kind);
  return Take(event, PlaceOf(request, event));
}

std::vector<std::vector<int>> Days(const Recharge& event) {
  std::vector<std::vector<int>> days;
  if (!event) return days;
  // Gives eight entries, the seven days and the tier for all of them, even when the event has
  // fewer tiers. Those that are absent count as Open.
  for (int i = 0; i <= kWeek; ++i) days.push_back({i < event.Count() ? event.State(i) : Open});
  return days;
}

ResContinueReCharge TellDays(Request& request) {
  const Recharge event(request, ContinueReChaege);
  return {event.Today(), Days(event)};
}

ResContinueGetReward TakeDay(Request& request) {
  Recharge event(request, ContinueReChaege);
  const ResActGetReward taken = Take(event, PlaceOf(request, event));
  // Days is read after Take and so includes the day just taken.
  return {taken.State, taken.GiveEquips, taken.TotalEquips, Days(event), event.Today()};
}

ResExpendState TellSpent(Request& request) {
  const Recharge event(request, JewelExpend);
  ResExpendState reply{event.progress.total, {}};
  for (int i = 0; i < event.Count(); ++i)
    reply.RewardList.push_back(event.State(i) == Unreached ? Open : event.State(i));
  return reply;
}

ResActGetReward TakeForSpent(Request& request) {
  Recharge event(request, JewelExpend);
  // The game names the tier by its level and not by its id: Recharge 50 is asked for as "500". The
  // search runs from the back and ends at -1 when nothing fits, which Take refuses.
  int place = event.Count() - 1;
  while (place >= 0 && request.Text("CostJewel") != std::to_string(event.Level(place))) --place;
  return Take(event, place);
}

const AtDeed purchases(CountPurchase);
const AtSpending spending(CountSpending);
const Answers answers = {{requests::ReqAccReChargeInfo, Tell<AccReCharge>},
                         {requests::ReqAccReChargeReward, TakeTier<AccReCharge>},
                         {requests::ReqAccReChargeInfoSP, Tell<AccReChargeSP>},
                         {requests::ReqAccReChargeRewardSP, TakeTier<AccReChargeSP>},
                         {requests::ReqSigRechargeInfo, Tell<SigReCharge>},
                         {requests::ReqSigReward, TakeTier<SigReCharge>},
                         {requests::ReqContinueReChargeInfo, TellDays},
                         {requests::ReqContinueReChargeReward, TakeDay},
                         {requests::ReqJewelExpend, TellSpent},
                         {requests::ReqJewelExpendReward, TakeForSpent}};

}  // namespace

}  // namespace game::server
