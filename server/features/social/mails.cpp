// The mailbox: the letters that the server has written, how far the player has read, and what he takes out of them.
#include <algorithm>

#include "data/registry/DataText.h"
#include "data/zq_MailData.h"
#include "engine/log.h"
#include "net/transport/records/SocialRecords.h"
#include "server/Answers.h"
#include "server/features/social/mails.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr int KeptDays = 30;  // for reading, and once more after that

// Kept whole as the player's note, apart from the states in the save. The counter only goes up and
// Tidy leaves it alone, so the number of a letter that has gone is never given to another.
struct Letters {
  int last = 0;  // number
  std::vector<zq_MailData> all;
  FIELDS(Letters, last, all)
};

using States = Map<std::string, Ptr<MailInfo>>;

// The first use puts an empty map into the save, so what comes back is the save's own map, and
// changes to it need no writing back.
States& StatesOf(SaveData& save) { return save.MailInfo ? *save.MailInfo : save.MailInfo.emplace(); }

// What has ended has, and goes after another month. The game keeps what has been deleted until its next login.
void Tidy(Request& request, bool comesAnew) {
  // A copy of the note, while the states are the save's own: a letter erased here stays in the
  // mailbox unless the note is written back.
  auto letters = request.player.Note<Letters>();
  States& states = StatesOf(request.save);
  const auto isOver = [&](const zq_MailData& letter) {
    const Ptr<MailInfo> state = states.value(letter.MailID);
    // An end that can't be read counts as now, so the letter is marked as ended at once but
    // doesn't go by its age.
    const DateTime end = DateTime::Parse(letter.EndTime).value_or(request.now);
    if (state && end <= request.now) state->Expired = 1;
    // A letter that ends on day 30 is marked from then on and goes on day 60. One without a state
    // goes at once, and one that the player has deleted only with a login.
    return !state || (comesAnew && state->Delete != 0) || end.AddDays(KeptDays) <= request.now;
  };
  if (std::erase_if(letters.all, isOver) > 0) request.player.Note(letters);
  // States whose letter has gone go too, so that both sides name the same numbers. The loop runs
  // over the keys, since it erases from the map.
  for (const std::string& id : states.keys()) {
    if (std::ranges::find(letters.all, id, &zq_MailData::MailID) == letters.all.end()) states.erase(id);
  }
}

// All letters, or those whose numbers the game doesn't name.
ResMailInfo Tell(Request& request, bool onlyNew) {
  Tidy(request, false);
  ResMailInfo mails;
  // The states of all letters go out, also when only the new letters are told.
  mails.MailInfo = StatesOf(request.save);
  for (const zq_MailData& letter : request.player.Note<Letters>().all) {
    if (!onlyNew || !request.Has(letter.MailID)) mails.MailData.push_back({RowText(letter)});
  }
  return mails;
}

ResMailInfo TellNew(Request& request) { return Tell(request, true); }
ResMailInfo TellAll(Request& request) { return Tell(request, false); }

// Empty for a number that has no state; the handlers test for it before they set a mark.
Ptr<MailInfo> Asked(Request& request) { return StatesOf(request.save).value(request.Text("MailID")); }

RespCom Read(Request& request) {
  const Ptr<MailInfo> state = Asked(request);
  if (state) state->Read = 1;
  return {state ? 1 : 0};
}

ResMyMail Delete(Request& request) {
  const Ptr<MailInfo> state = Asked(request);
  if (state) state->Delete = 1;
  return {request.Text("MailID"), state};
}

// Those that have been read and have nothing left in them, and those that have ended.
ResDeleteReadMail DeleteRead(Request& request) {
  ResDeleteReadMail reply;
  for (const zq_MailData& letter : request.player.Note<Letters>().all) {
    const Ptr<MailInfo> state = StatesOf(request.save).value(letter.MailID);
    // A letter that has been read but still holds a gift stays, unless it has ended. Those already
    // marked are passed over, so State counts just the ones that this request deletes.
    const bool isDone = state && state->Read != 0 && (letter.Annex == 0 || state->Receive != 0);
    if (!state || state->Delete != 0 || (!isDone && state->Expired == 0)) continue;
    state->Delete = 1;
    ++reply.State;
  }
  reply.MailInfo = StatesOf(request.save);
  return reply;
}

// Gear comes at its level, all else by number.
void Give(Request& request, const std::string& id, int count, int level) {
  const bool isGear = id.starts_with("Rod_") || id.starts_with("Sr_");
  request.Give(id, isGear ? 0 : count);
  if (!isGear) return;
  // Relies on the Give above to have made the gear, since what Owned finds is used without a test.
  Equip& gear = *request.Owned(id);
  // A letter never lowers gear: a gift of level 3 leaves gear at 5 as it is, and a gift of level 0
  // still brings new gear to 1.
  gear.UpgLv = std::max({gear.UpgLv, level, 1});
}

ResReceiveMailItem Take(Request& request) {
  const std::string id = request.Text("MailID");
  const Ptr<MailInfo> state = Asked(request);
  // State 0 is the refusal. It stays for an unknown letter, one with nothing in it, and one taken,
  // ended or deleted before.
  ResReceiveMailItem reply{0, id, state, {}, {}};
  const std::vector<zq_MailData> letters = request.player.Note<Letters>().all;
  const auto letter = std::ranges::find(letters, id, &zq_MailData::MailID);
  if (!state || letter == letters.end() || letter->Annex == 0) return reply;
  if (state->Receive != 0 || state->Expired != 0 || state->Delete != 0) return reply;
  // Marked before anything is given, so that a gift that fails can't make the letter pay out a
  // second time.
  state->Receive = reply.State = 1;
  RefillEnergy(request.save.Base, request.now);
  for (const MailSlot& slot : MailSlots) {
    if (slot.IsEmpty(*letter)) continue;
    const auto given = Ptr<Equip>::New();
    given->ID = (*letter).*slot.id;
    given->Count = (*letter).*slot.count;
    given->UpgLv = (*letter).*slot.level;
    // Each gift is guarded by itself: one that fails is logged and left out of the reply, and the
    // others still come.
    Log::Guard("a letter's gift", [&] {
      Give(request, given->ID, given->Count, given->UpgLv);
      reply.GiveEquips.push_back(given);
    });
  }
  // A second pass, once all gifts are in, so that two places with the same thing in them don't
  // tell a total from halfway.
  for (const Ptr<Equip>& given : reply.GiveEquips) {
    Log::Guard("a letter's gift", [&] { reply.TotalEquips.push_back(request.Told(given->ID, given->Count)); });
  }
  return reply;
}

const AtLogin tidying([](Request& request) { Tidy(request, true); });
const Answers answers = {{requests::ReqUpdateMailInfo2, TellNew}, {requests::ReqLoadMailData, TellAll},
                         {requests::ReqViewMail, Read},           {requests::ReqDeleteMail, Delete},
                         {requests::ReqReceiveMailItem, Take},    {requests::ReqDeleteReadMail, DeleteRead}};

}  // namespace

// Also holds letters that are marked as deleted or ended, since those marks lie in the save.
std::vector<zq_MailData> LettersOf(const Request& request) { return request.player.Note<Letters>().all; }

bool Enclose(zq_MailData& letter, const std::string& id, int count) {
  const bool isBase = id.starts_with("Ie_");
  // Goods whose name begins with Ie_ have places of their own, so a letter can be full for them
  // and still have room for others. The level of the place is left as it was.
  const auto slot =
      std::ranges::find_if(MailSlots, [&](const MailSlot& one) { return one.isBase == isBase && one.IsEmpty(letter); });
  if (slot == std::end(MailSlots)) return false;
  letter.*slot->id = id;
  letter.*slot->count = count;
  return true;
}

void Request::Mail(zq_MailData letter) {
  auto letters = player.Note<Letters>();
  letter.MailID = std::to_string(++letters.last);
  // Times that the caller has set are kept if they can be read; otherwise the letter runs from now
  // for 30 days.
  if (!DateTime::Parse(letter.StartTime)) letter.StartTime = now.Text(TimeForm);
  if (!DateTime::Parse(letter.EndTime)) letter.EndTime = now.AddDays(KeptDays).Text(TimeForm);
  if (letter.From.empty()) letter.From = "_studio";
  // Take and DeleteRead go by this mark and not by the places, so it has to be set for whatever
  // was enclosed.
  if (std::ranges::any_of(MailSlots, [&](const MailSlot& slot) { return !slot.IsEmpty(letter); })) letter.Annex = 1;
  const auto state = Ptr<MailInfo>::New();
  // Without a state the next Tidy would throw the letter away.
  StatesOf(save).Set(letter.MailID, state);
  letters.all.push_back(letter);
  player.Note(letters);
  players.Changed(player);
  if (!isLogin) Push("MailPushs", ToJson(ResMailInfo{{{RowText(letter)}}, {{{letter.MailID, state}}}}));
}

}  // namespace game::server
