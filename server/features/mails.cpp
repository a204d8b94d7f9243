// The mailbox: the letters that the server has written, and how far the player has read.
#include "data/registry/DataText.h"
#include "data/zq_MailData.h"
#include "net/transport/records/SocialRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// Kept as a note of the player. The number only goes up, so each new letter gets an id of its own.
struct Letters {
  int last = 0;  // number
  std::vector<zq_MailData> all;
  FIELDS(Letters, last, all)
};

// All letters, or those whose numbers the game doesn't name.
ResMailInfo Tell(Request& request, bool onlyNew) {
  ResMailInfo mails;
  // The reply has a map even when the save has none, so the client gets an empty mailbox.
  mails.MailInfo.emplace();
  if (!request.save.MailInfo) return mails;
  for (const auto& [id, state] : *request.save.MailInfo) mails.MailInfo->Set(id, state);
  for (const zq_MailData& letter : request.player.Note<Letters>().all) {
    // A letter without a state in the save isn't told. For onlyNew, the request carries the
    // numbers that the game knows as names of arguments.
    if (mails.MailInfo->contains(letter.MailID) && !(onlyNew && request.Has(letter.MailID))) {
      mails.MailData.push_back({RowText(letter)});
    }
  }
  return mails;
}

ResMailInfo TellNew(Request& request) { return Tell(request, true); }
ResMailInfo TellAll(Request& request) { return Tell(request, false); }

const Answers answers = {{requests::ReqUpdateMailInfo2, TellNew}, {requests::ReqLoadMailData, TellAll}};

}  // namespace

void Request::Mail(zq_MailData letter) {
  constexpr int lastsDays = 30;
  // This is a working copy: the new letter and number last only because the note is stored again
  // below.
  auto letters = player.Note<Letters>();
  letter.MailID = std::to_string(++letters.last);
  if (letter.StartTime.empty()) letter.StartTime = now.Text(TimeForm);
  // The thirty days run from now, even if the letter came with a start of its own.
  if (letter.EndTime.empty()) letter.EndTime = now.AddDays(lastsDays).Text(TimeForm);
  if (!save.MailInfo) save.MailInfo.emplace();
  const auto state = Ptr<MailInfo>::New();
  save.MailInfo->Set(letter.MailID, state);
  letters.all.push_back(letter);
  player.Note(letters);
  players.Changed(player);
  Push("MailPush", ToJson(ResAddSingleMail{{RowText(letter)}, state}));
}

}  // namespace game::server
