// Friends: who asks whom, and the energy that they send each other. What one player does changes both saves and is
// pushed to the other. The server plays the side of the stand-ins, who have no save.
#include <algorithm>
#include <set>

#include "engine/text.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/SocialRecords.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/players/Rules.h"
#include "social/StandIns.h"

namespace game::server {

namespace {

using State = FriendState;
using Infos = std::vector<Ptr<FriendInfo>>;

// With a gift worth 3, taking four of them adds 12 energy.
constexpr int GiftEnergy = 3, GiftLasts = 7;         // days
constexpr int StaysAround = 14;                      // days for which one who has gone is still recommended
constexpr double AgreesAfter = 20, GivesAfter = 60;  // seconds

// What the save has no place for.
struct Acquaintances {
  bool wereSent = false;   // the two stand-ins who ask a player by themselves, once
  std::vector<int> shown;  // recommended since he had seen them all
  FIELDS(Acquaintances, wereSent, shown)
};

// The saves keep friends, requests and gifts under the number as text.
std::string Key(int uid) { return std::to_string(uid); }
// Names a day in EnergySend and FriendEnergy, as in 20300105. Both have to use this form, since
// days are compared as text.
std::string Day(DateTime time) { return time.Text("yyyyMMdd"); }

// Another angler as the lists show him, or none.
Ptr<FriendInfo> Person(const Request& request, int uid) {
  const auto person = Ptr<FriendInfo>::New();
  person->UID = uid;
  if (StandIn::Is(uid)) {
    const Ptr<StandIn> row = request.tables.Find<StandIn>(StandIn::Sheet, &StandIn::uid, uid);
    if (!row) return nullptr;
    person->Name = row->name;
    person->Head = row->head;
    person->Lv = row->level;
    return person;
  }
  const auto player = request.players.Listed(uid);
  if (!player) return nullptr;
  person->Name = player->Name;
  person->Head = player->Head;
  person->Lv = player->Level;
  return person;
}

// Changes the player's save by the other's number and, unless that is a stand-in, the other's by the player's.
template <class Change>
void OnBothSides(Request& request, int uid, Change change) {
  // The change runs once for each save, and each time gets the number of the one on the other side
  // as its key.
  change(request.save, Key(uid));
  Player* const other = request.players.Find(uid);
  if (other) change(request.For(*other).save, Key(request.player.UID));
}

// Tells the other one about the player.
void Tell(Request& request, int uid, const char* handler, const FriendInfo& about) {
  if (Player* const other = request.players.Find(uid)) request.For(*other).Push(handler, ToJson(about));
}
void Tell(Request& request, int uid, const char* handler) {
  if (const Ptr<FriendInfo> self = Person(request, request.player.UID)) Tell(request, uid, handler, *self);
}

bool IsFull(const SaveData& save) { return save.FriendShip.size() >= FriendRules::MostFriends; }

// Requests in both directions are removed, so that none is left when both had asked each other.
// The limit isn't checked here; callers have to do that before.
void Befriend(Request& request, int uid, DateTime time) {
  OnBothSides(request, uid, [&time](SaveData& save, const std::string& other) {
    save.FriendWait.erase(other);
    save.FriendApply.erase(other);
    save.FriendShip.Set(other, Ptr<FriendShip>::New(FriendShip{Text::Int(other), time.Text(TimeForm), 0}));
  });
}

// Puts energy from `sender` among the player's gifts and tells him.
void Receive(Request& request, int sender, DateTime time) {
  const auto gift = Ptr<FriendEnergy>::New();
  gift->UID = sender;
  gift->Say = request.chance.Range(1, 5);
  gift->StartTime = Day(time);
  gift->EndTime = time.AddDays(GiftLasts).Text(TimeForm);
  // Kept by day and then by sender, so a second gift from the same sender on one day would replace
  // the first.
  request.save.FriendEnergy[gift->StartTime].Set(Key(sender), gift);
  if (request.isLogin) return;  // he is about to get his save, and would have it twice
  const Ptr<FriendInfo> from = Person(request, sender);
  // The gift stays in the save even if its sender can't be shown; just the push is left out.
  if (!from) return;
  from->Say = gift->Say;
  from->EndTime = gift->EndTime;
  request.Push("PushFriendEnergy", ToJson(*from));
}

// --- Stand-ins

const AtTime agreeing("friend agrees", [](Request& request, const Due& due) {
  // The text is the key that Apply has handed to Later.
  const int uid = Text::Int(std::string(due.text));
  if (!request.save.FriendApply.contains(Key(uid))) return;  // the player has thought better of it
  if (IsFull(request.save)) return request.Later(agreeing, Key(uid), request.now.AddDays(1));
  // Uses the time at which the answer was due, which may be before the time of this request.
  Befriend(request, uid, due.time);
  if (const Ptr<FriendInfo> person = Person(request, uid)) request.Push("PushFriendAgree", ToJson(*person));
});

const AtTime givingBack("friend gives", [](Request& request, const Due& due) {
  // For the day on which he got the player's: there is one for each.
  Receive(request, Text::Int(Text::Split(due.text, " ").front()), due.time.AddSeconds(-GivesAfter));
});

// --- New friends

// Whom he neither knows nor has asked, players before stand-ins and the nearest level first.
std::vector<Ptr<FriendInfo>> Strangers(const Request& request) {
  const SaveData& save = request.save;
  const auto isStranger = [&](int uid) {
    // Friends and open requests in either direction all rule somebody out.
    const std::string key = Key(uid);
    return !save.FriendShip.contains(key) && !save.FriendApply.contains(key) && !save.FriendWait.contains(key);
  };
  Infos strangers;
  const auto add = [&](int uid) {
    const Ptr<FriendInfo> person = isStranger(uid) ? Person(request, uid) : nullptr;
    if (person) strangers.push_back(person);
  };
  for (const ListedPlayer& one : request.players.All()) {
    const auto last = DateTime::Parse(one.LandTime);
    // A time that can't be read counts as not being around.
    const bool isAround = last && last->AddDays(StaysAround) > request.now;
    // Players whose level hasn't opened friends yet are left out, as is the player himself.
    if (one.UID != request.player.UID && isAround && HasOpened(request.tables, one.Level, "friend")) add(one.UID);
  }
  for (const Ptr<StandIn>& one : request.tables.Rows<StandIn>(StandIn::Sheet)) add(one->uid);
  std::ranges::stable_sort(strangers, {}, [&save](const Ptr<FriendInfo>& one) {
    return std::pair(StandIn::Is(one->UID), std::abs(one->Lv - save.Base.Level));
  });
  return strangers;
}

// Nine of them whom he hasn't been shown yet, or not for a while.
std::vector<Ptr<FriendRec>> Recommend(Request& request) {
  constexpr std::size_t count = 9;
  auto note = request.player.Note<Acquaintances>();
  const Infos strangers = Strangers(request);
  std::vector<Ptr<FriendRec>> chosen;
  // Takes strangers in their order, passes over those shown before and marks the new ones as
  // shown. It can run twice and goes on filling the same list.
  const auto choose = [&] {
    for (const Ptr<FriendInfo>& one : strangers) {
      if (chosen.size() == count) return;
      if (std::ranges::count(note.shown, one->UID) > 0) continue;
      chosen.push_back(Ptr<FriendRec>::New(FriendRec{one->UID, one->Head, one->Lv, one->Name}));
      note.shown.push_back(one->UID);
    }
  };
  choose();
  // When the unseen ones run out, the round starts again. Of twelve strangers the first call shows
  // nine; the second finds three, forgets all but these and adds six from the top. Without marking
  // the three again, the second run would choose them twice. With fewer than nine strangers the
  // list is just shorter.
  if (chosen.size() < count) {
    note.shown.clear();
    for (const Ptr<FriendRec>& one : chosen) note.shown.push_back(one->UID);
    choose();
  }
  request.player.Note(note);
  return chosen;
}

ResRec RecommendOthers(Request& request) { return {State::Done, Recommend(request)}; }

// Two stand-ins want to know him, once he can have friends.
void SendAcquaintances(Request& request) {
  auto note = request.player.Note<Acquaintances>();
  // Before friends are opened nothing is noted, so a later call can still send them.
  if (note.wereSent || !HasOpened(request.tables, request.save, "friend")) return;
  note.wereSent = true;
  request.player.Note(note);
  int missing = 2;
  for (const Ptr<FriendInfo>& one : Strangers(request)) {
    if (!StandIn::Is(one->UID) || missing-- <= 0) continue;
    const auto asking = Ptr<FriendWA>::New(FriendWA{one->UID, request.now.Text(TimeForm), 0});
    // Looks the same as a request from a player, so Agree and Reject need no special case for it.
    request.save.FriendWait.Set(Key(one->UID), asking);
  }
}

int Apply(Request& request, int uid) {
  // First: a damaged file shows when it is read, and he is nobody then.
  Player* const other = request.players.Find(uid);
  if (uid == request.player.UID || !Person(request, uid)) return State::Nobody;
  if (request.save.FriendShip.contains(Key(uid))) return State::IsFriend;
  if (request.save.FriendApply.contains(Key(uid))) return State::Done;
  const auto asking = [&request](int who) { return Ptr<FriendWA>::New(FriendWA{who, request.now.Text(TimeForm), 0}); };
  // A request is kept twice: in FriendApply of the one who asks and in FriendWait of the one who
  // is asked. Whatever removes one has to remove the other.
  request.save.FriendApply.Set(Key(uid), asking(uid));
  if (!other) {  // a stand-in
    request.Later(agreeing, Key(uid), request.now.AddSeconds(AgreesAfter));
  } else {
    const int self = request.player.UID;
    request.For(*other).save.FriendWait.Set(Key(self), asking(self));
    Tell(request, uid, "PushFriendWait");
  }
  return State::Done;
}

ResFriend Ask(Request& request) { return {Apply(request, request.asked.I), nullptr}; }

// Searching already sends the request; there is no looking without asking. The person is told when
// that went well.
ResGetFriendInfo Search(Request& request) {
  ResGetFriendInfo reply;
  reply.State = Apply(request, request.asked.I);
  if (reply.State == State::Done) reply.Infos = {Person(request, request.asked.I)};
  return reply;
}

void Withdraw(Request& request, int uid) {
  OnBothSides(request, uid, [&](SaveData& save, const std::string& other) {
    (&save == &request.save ? save.FriendApply : save.FriendWait).erase(other);
  });
}

ResFriend TakeBack(Request& request) {
  Withdraw(request, request.asked.I);
  return {State::Done, nullptr};
}

// --- Those who ask the player

int Agree(Request& request, int uid) {
  // Agreeing once more to a friend changes nothing and counts as done.
  if (request.save.FriendShip.contains(Key(uid))) return State::Done;
  const Player* const other = request.players.Find(uid);  // first, as in Apply
  // One can't agree to somebody who hasn't asked.
  if (!request.save.FriendWait.contains(Key(uid)) || !Person(request, uid)) return State::Nobody;
  if (IsFull(request.save)) return State::IsFull;
  if (other && IsFull(other->Data)) return State::OtherIsFull;
  Befriend(request, uid, request.now);
  Tell(request, uid, "PushFriendAgree");
  return State::Done;
}

ResFriend AgreeToOne(Request& request) { return {Agree(request, request.asked.I), nullptr}; }

ResAllApply AgreeToAll(Request& request) {
  // Copied first, because Agree erases from FriendWait while this goes on. Sorted by time, so that
  // those who asked first get the last free places.
  std::vector<std::pair<std::string, int>> waiting;
  for (const auto& [key, asking] : request.save.FriendWait) waiting.emplace_back(asking->Time, Text::Int(key));
  std::ranges::stable_sort(waiting, {}, &std::pair<std::string, int>::first);
  std::vector<int> added;
  for (const auto& [time, uid] : waiting) {
    if (Agree(request, uid) == State::Done) added.push_back(uid);
  }
  // This is the answer when some waited and none could be added. If nobody waited, it is Done with
  // an empty list.
  if (added.empty() && !waiting.empty()) return {State::IsFull, {}};
  return {State::Done, added};
}

void Reject(Request& request, int uid) {
  // Nobody is told of a rejection if there was no request to reject.
  if (!request.save.FriendWait.erase(Key(uid))) return;
  if (Player* const other = request.players.Find(uid)) {
    request.For(*other).save.FriendApply.erase(Key(request.player.UID));
  }
  Tell(request, uid, "PushFriendReject");
}

ResFriend RejectOne(Request& request) {
  Reject(request, request.asked.I);
  return {State::Done, nullptr};
}

ResFriend RejectAll(Request& request) {
  // Goes over the keys, since Reject erases from the map itself.
  for (const std::string& key : request.save.FriendWait.keys()) Reject(request, Text::Int(key));
  return {State::Done, nullptr};
}

ResFriend Delete(Request& request) {
  for (const int uid : request.asked.LI.value_or(std::vector<int>())) {
    // Numbers that aren't friends are passed over, so that no push goes to strangers.
    if (!request.save.FriendShip.contains(Key(uid))) continue;
    OnBothSides(request, uid, [](SaveData& save, const std::string& other) { save.FriendShip.erase(other); });
    Tell(request, uid, "PushFriendDelete");
  }
  return {State::Done, nullptr};
}

// --- Energy

int Give(Request& request, int uid) {
  // Checks friendship, then today's gift to this friend, then the day's limit; the first that
  // fails is the answer. Nothing is noted or sent before all three have passed.
  if (!request.save.FriendShip.contains(Key(uid))) return State::NoFriend;
  // The login does this too, but the day can also change while the player is connected. It has to
  // come before the reference below is taken, which clearing would leave dangling.
  if (!request.save.EnergySend.contains(Day(request.now))) request.save.EnergySend.clear();  // of the days before
  std::vector<int>& given = request.save.EnergySend[Day(request.now)];
  if (std::ranges::count(given, uid) > 0) return State::HadOneToday;
  if (given.size() >= FriendRules::GiftsADay) return State::GaveAllToday;
  given.push_back(uid);
  if (StandIn::Is(uid)) {
    request.Later(givingBack, Key(uid) + " " + Day(request.now), request.now.AddSeconds(GivesAfter));
  }
  if (Player* const other = request.players.Find(uid)) {
    // Receive works on the save of the request that it gets, so it needs one in the friend's name,
    // with the player as the sender.
    Request his = request.For(*other);
    Receive(his, request.player.UID, request.now);
  }
  return State::Done;
}

ResFriend GiveToOne(Request& request) { return {Give(request, request.asked.I), nullptr}; }

ResGiveEnergyP GiveToAll(Request& request) {
  ResGiveEnergyP reply;
  for (const std::string& key : request.save.FriendShip.keys()) {
    // Goes on after a refusal, and lists just those who got something now.
    if (Give(request, Text::Int(key)) == State::Done) reply.UIDs.push_back(Text::Int(key));
  }
  const bool hasGivenAll = request.save.EnergySend.value(Day(request.now)).size() >= FriendRules::GiftsADay;
  // If nobody got anything, the reason told is the day's limit when it is reached, and otherwise
  // that they had theirs. One gift that went out is enough for Done.
  reply.State = !reply.UIDs.empty() ? State::Done : hasGivenAll ? State::GaveAllToday : State::HadOneToday;
  return reply;
}

// Takes the gifts that suit out of the save and gives their energy. Those past their end stay, until they go.
template <class Suits>
ResRevEnergy Take(Request& request, Suits suits) {
  auto& days = request.save.FriendEnergy;
  int count = 0;
  // Goes over the keys of both levels, because gifts and then empty days are erased on the way.
  for (const std::string& day : days.keys()) {
    auto& gifts = days.at(day);
    for (const std::string& sender : gifts.keys()) {
      const Ptr<FriendEnergy> gift = gifts.at(sender);
      const DateTime end = DateTime::Parse(gift->EndTime).value_or(DateTime());
      if (end <= request.now || !suits(*gift, end)) continue;
      gifts.erase(sender);
      ++count;
    }
    if (gifts.empty()) days.erase(day);
  }
  UserBase& base = request.save.Base;
  // The refill comes first, so that it reckons with the energy from before the gifts. It also runs
  // when there was no gift, and the reply then tells the present energy.
  RefillEnergy(base, request.now);
  base.Energy += count * GiftEnergy;
  ResRevEnergy reply;
  reply.State = count > 0 ? State::Done : State::NoGift;
  reply.Energy = base.Energy;
  reply.GiveNum = count * GiftEnergy;
  return reply;
}

ResRevEnergy TakeOne(Request& request) {
  const int sender = request.Int("uid");
  const std::string day = request.Text("date");
  // The date asked for is the day on which the gift ends and not the one under which it is kept. A
  // gift of the 1st is asked for with the 8th.
  return Take(request, [&](const FriendEnergy& gift, DateTime end) { return gift.UID == sender && Day(end) == day; });
}

ResRevEnergy TakeAll(Request& request) {
  return Take(request, [](const FriendEnergy&, DateTime) { return true; });
}

// --- The lists

template <class Records, class Time>
Infos List(const Request& request, const Records& records, Time time) {
  Infos list;
  for (const auto& [key, record] : records) {
    // Empty records and people who can't be found are left out of the reply but stay in the save.
    const Ptr<FriendInfo> person = record ? Person(request, Text::Int(key)) : nullptr;
    if (!person) continue;
    // The caller chooses the field: for friends the time since when they are friends, for requests
    // the time of asking. Both travel in EndTime.
    person->EndTime = (*record).*time;
    person->IsRead = record->IsRead;
    list.push_back(person);
  }
  return list;
}

Infos Friends(const Request& request) {
  const Infos friends = List(request, request.save.FriendShip, &FriendShip::FriendTime);
  const std::string today = Day(request.now);
  // Marks those who have had today's gift, so that the date is set on them alone. One who has been
  // deleted since isn't in the list and is passed over.
  for (const int uid : request.save.EnergySend.value(today)) {
    const auto receiver = std::ranges::find_if(friends, [uid](const Ptr<FriendInfo>& one) { return one->UID == uid; });
    if (receiver != friends.end()) (*receiver)->EnergyDate = Text::Int(today);
  }
  return friends;
}

// Once for each whose gifts wait.
Infos Givers(const Request& request) {
  // A sender can have gifts under several days, and the set makes one of them.
  std::set<int> senders;
  for (const auto& [day, gifts] : request.save.FriendEnergy) {
    for (const auto& [sender, gift] : gifts) senders.insert(Text::Int(sender));
  }
  Infos givers;
  for (const int uid : senders) {
    if (const Ptr<FriendInfo> person = Person(request, uid)) givers.push_back(person);
  }
  return givers;
}

ResGetFriendInfo2 TellAll(Request& request) {
  SendAcquaintances(request);
  ResGetFriendInfo2 reply;
  reply.State = State::Done;
  reply.Friend = Friends(request);
  reply.Energy = Givers(request);
  std::erase_if(*reply.Energy, [&request](const Ptr<FriendInfo>& one) {
    return request.save.FriendShip.contains(Key(one->UID));  // the game finds them among the friends
  });
  reply.Wait = List(request, request.save.FriendWait, &FriendWA::Time);
  reply.Apply = List(request, request.save.FriendApply, &FriendWA::Time);
  reply.Rec = Recommend(request);
  return reply;
}

ResGetFriendInfo TellOne(Request& request) {
  // A type that none of these lines knows gets an empty list, still with Done.
  const FriendType which{request.asked.I};
  Infos list;
  if (which == FriendType::Friend) list = Friends(request);
  if (which == FriendType::WaitAgree) list = List(request, request.save.FriendWait, &FriendWA::Time);
  if (which == FriendType::Receive) list = Givers(request);
  if (which == FriendType::Apply) list = List(request, request.save.FriendApply, &FriendWA::Time);
  return {State::Done, list};
}

ResGetFriendInfo TellApplications(Request& request) {
  return {State::Done, List(request, request.save.FriendApply, &FriendWA::Time)};
}

ResRead Read(Request& request) {
  // Marks every record of a map as read; List hands this mark on to the game.
  const auto see = [](const auto& records) {
    for (const auto& [key, record] : records) record->IsRead = 1;
  };
  const ReadNtype what{request.asked.I};
  if (what == ReadNtype::AddFriendSuc) see(request.save.FriendShip);
  if (what == ReadNtype::FriendWait) see(request.save.FriendWait);
  if (what == ReadNtype::GetFriendEnergy) {
    // Gifts lie one level deeper than the others, by day and then by sender.
    for (const auto& [day, gifts] : request.save.FriendEnergy) see(gifts);
  }
  return {State::Done, +what};
}

// Requests for one and for all end in the same Agree, Reject, Give and Take, so a rule that is
// changed there holds for both.
const Answers answers = {{requests::ReqGetFriendInfo2, TellAll},
                         {requests::ReqGetFriendInfo, TellOne},
                         {requests::ReqGetFriendApply, TellApplications},
                         {requests::ReqAddFriend, Ask},
                         {requests::ReqSearchFriend, Search},
                         {requests::ReqFriendApplyCancel, TakeBack},
                         {requests::ReqFriendAgree, AgreeToOne},
                         {requests::ReqFriendAgreeP, AgreeToAll},
                         {requests::ReqFriendReject, RejectOne},
                         {requests::ReqFriendRejectP, RejectAll},
                         {requests::ReqFriendDelete, Delete},
                         {requests::ReqFriendEnergy, GiveToOne},
                         {requests::ReqFriendEnergyP, GiveToAll},
                         {requests::ReqFriendRevEnergy, TakeOne},
                         {requests::ReqFriendRevEnergyP, TakeAll},
                         {requests::ReqFriendRec, RecommendOthers},
                         {requests::ReqRead, Read}};

// Of the gifts that he has sent only today's count, and those that he got go when they have ended.
const AtLogin tidying([](Request& request) {
  SaveData& save = request.save;
  const std::string today = Day(request.now);
  for (const std::string& day : save.EnergySend.keys()) {
    if (day != today) save.EnergySend.erase(day);
  }
  for (const std::string& day : save.FriendEnergy.keys()) {
    auto& gifts = save.FriendEnergy.at(day);
    for (const std::string& sender : gifts.keys()) {
      const Ptr<FriendEnergy>& gift = gifts.at(sender);
      // An empty gift or one whose end can't be read is removed as well, as if it had ended.
      const auto end = gift ? DateTime::Parse(gift->EndTime) : std::nullopt;
      if (!end || *end <= request.now) gifts.erase(sender);
    }
    // A day goes with its last gift, as in Take.
    if (gifts.empty()) save.FriendEnergy.erase(day);
  }
});

}  // namespace

}  // namespace game::server
