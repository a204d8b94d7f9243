/*
 * Joins the player's state of each letter with the letter's data to make the mailbox's entries,
 * turns an entry back into a letter, and shapes the texts that the windows show. Opening and
 * deleting ask the server first; the state in zq_UserInfo::m_dicMailInfo changes only when the
 * answer has come, and the caller's action runs after that. Energy from friends goes its own way
 * throughout: such letters share one MailID, and their data are built from the entry instead of
 * being looked up.
 */
#include "social/mail/Mail.h"

#include <algorithm>
#include <tuple>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/letters.h"
#include "engine/text.h"
#include "events/EventSave.h"
#include "events/competitive/Race.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/SocialRecords.h"
#include "net/transport/wire/Envelopes.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"

namespace game {

namespace {

constexpr std::string_view Split = zq_MailData::strSplit;
// Date and time take 19 characters, then come a space, 7 for the number in brackets and 1 for the
// colon. Excerpt cuts this many off the front.
constexpr int HeadLength = 28;  // "2026-12-23 20:41:54 (10101):"

std::string Get(std::string_view key, const LocalizationFishS::Args& args = {}) {
  return LocalizationFishS::Get(key, args);
}

// Energy comes from a friend with a day of its own.
Arguments::Values Named(const std::string& mailID, std::string_view start, int uid) {
  Arguments::Values values{{"MailID", mailID}};
  if (mailID != Mail::EnergyMailID) return values;
  // All energy letters have the same MailID, so the day and the sender tell them apart:
  // "2026-12-23 20:41:54" gives "2026-12-23".
  values.Set("date", std::string(start.substr(0, 10)));
  values.Set("uid", std::to_string(uid));
  return values;
}

Ptr<zq_MailData> EnergyLetter(const MyMailInfo& info) {
  const auto letter = Ptr<zq_MailData>::New();
  letter->MailID = info.MailID;
  letter->From = info.Name;
  // The item's ID serves as the title too, because the letter's window looks titles up as text
  // keys.
  letter->Title = letter->BaseItem1Id = zq_CommonValue::ENERGY_ID;
  letter->Content = "_GiveYouEnergy";
  letter->StartTime = info.StartTime;
  letter->EndTime = info.EndTime;
  letter->ConditionType = letter->Annex = 1;
  letter->UserID = info.UID;
  letter->BaseItem1Count = 3;
  return letter;
}

std::string WithBreaks(const std::string& text) {
  // The texts hold a backslash followed by an n where a line should end; here the pair becomes a
  // real line break.
  const std::string lines = Text::Replace(text, "\\n", "\n");
  return IsChinese() ? Text::Replace(lines, " ", "   ") : lines;
}

// The first three pieces between colons are the head.
std::string Coloured(std::string_view half, const std::string& color) {
  if (half.empty()) return "";
  constexpr std::size_t head = 3;
  const std::vector<std::string> pieces = Text::Split(half, ":");
  std::string text = color;
  for (std::size_t i = 0; i < pieces.size(); ++i) {
    text += i < head ? pieces[i] + ":" : "[6A4D40FF]" + pieces[i] + "[-]";
    // Splitting takes the colons away, and the time has two of its own. "2026-12-23 20:41:54
    // (10101):Hello" gives "2026-12-23 20", "41", "54 (10101)" and "Hello": the first three get
    // their colons back, and the head's colour closes after the third. With fewer pieces it closes
    // after the last one, so that the colour tag never stays open.
    if (i + 1 == std::min(head, pieces.size())) text += "[-]\n";
  }
  return text;
}

}  // namespace

// --- The list

std::vector<MyMailInfo> Mail::All() {
  std::vector<MyMailInfo> all;
  for (const auto& [id, state] : zq_UserInfo::m_dicMailInfo) {
    if (!state || state->Delete == 1) continue;
    if (const Ptr<zq_MailData> letter = zq_GameData::m_dicMailData.value(id)) {
      all.push_back({id, letter->StartTime, letter->Annex, state->Read, state->Expired, state->Receive, 0, "", ""});
    } else {
      Debugger::Log("There is no letter " + id);
    }
  }
  // False sorts before true, hence the negations. An unread letter gives (false, false, true), a
  // read one with gifts left (false, true, false), a read one without (false, true, true). Ended
  // letters all give (true, false, true), so among them only the time counts; its ticks are
  // negated to put the newest first.
  const auto place = [](const MyMailInfo& one) {
    const bool lasts = one.Expired == 0, isRead = lasts && one.Read != 0;
    const bool hasGifts = isRead && one.Annex != 0 && one.Receive == 0;
    return std::tuple(!lasts, isRead, !hasGifts, -ToolTime::StringToDate(one.StartTime).ticks());
  };
  std::ranges::stable_sort(all, {}, place);
  return all;
}

Ptr<zq_MailData> Mail::IsExistMailData(const std::string& mailID) {
  // For energy this is an empty letter that only says "it exists"; DataOf gives the filled one.
  return mailID == EnergyMailID ? Ptr<zq_MailData>::New() : zq_GameData::m_dicMailData.value(mailID);
}

Ptr<zq_MailData> Mail::DataOf(const MyMailInfo& info) {
  return info.MailID == EnergyMailID ? EnergyLetter(info) : IsExistMailData(info.MailID);
}

// --- Requests

void Mail::OpenMail(const MyMailInfo& info, const ActionDefault& act) {
  if (!IsExistMailData(info.MailID)) return;
  if (info.Read != 0) return act();
  AskSurely<proto::ReqViewMail, RespCom>(Named(info.MailID, info.StartTime, info.UID),
                                         [id = info.MailID, act](const RespCom& answer) {
                                           const Ptr<MailInfo> state = zq_UserInfo::m_dicMailInfo.value(id);
                                           // The letter is marked as read only if the server
                                           // confirms it with 1, but `act` runs after any answer
                                           // that arrives here.
                                           if (state && answer.t1 == 1) state->Read = 1;
                                           act();
                                         });
}

void Mail::Delete(const zq_MailData& letter, const ActionDefault& deleted) {
  AskSurely<proto::ReqDeleteMail, ResMyMail>(Named(letter.MailID, letter.StartTime, letter.UserID),
                                             [id = letter.MailID, deleted](const ResMyMail&) {
                                               const Ptr<MailInfo> state = zq_UserInfo::m_dicMailInfo.value(id);
                                               // The entry stays in the table with its mark, and
                                               // All() leaves it out. Energy gets no mark, since
                                               // its ID doesn't stand for a single letter.
                                               if (state && id != EnergyMailID) state->Delete = 1;
                                               deleted();
                                             });
}

// --- Texts

std::string Mail::Body(const std::string& content, const std::vector<int>& arguments) {
  return WithBreaks(Get(content, {arguments.begin(), arguments.end()}));
}

std::string Mail::BodyWithGifts(const zq_MailData& letter) {
  if (letter.ConditionType == zq_MailData::RaceResult) {
    const Ptr<RaceInfo> race = zq_UserInfo::UserData()->DicRaceRecord.value(std::to_string(letter.m_iRaceID));
    // A missing record and a place of 0 both mean that the place isn't known yet. LearnPlace fills
    // the record under the same key, after which this call gives the full text.
    return race && race->Rank != 0 ? Body(letter.Content, {race->Rank}) : Get("_RaceBlurShow");
  }
  const std::string text = Body(letter.Content);
  return letter.WorldBossID > 0 && LocalizationFishS::IsEnglish() ? Get("_BossContentTh", {text}) : text;
}

void Mail::LearnPlace(const zq_MailData& letter, const ActionDefault& learned) {
  // The race's number is copied as text because the answer can come after `letter` is gone.
  // Without a place above 0 nothing is stored and `learned` doesn't run.
  Race::UpdateTheRaceRank(letter.m_iRaceID, [race = std::to_string(letter.m_iRaceID), learned](int rank) {
    if (rank <= 0) return;
    Ptr<RaceInfo>& info = zq_UserInfo::UserData()->DicRaceRecord[race];
    if (!info) info = Ptr<RaceInfo>::New();
    info->Rank = rank;
    learned();
  });
}

std::string Mail::Conversation(std::string_view content) {
  // Without a separator find gives npos, which min turns into the whole length: then there is no
  // answer yet, and only the question is shown.
  const std::size_t middle = std::min(content.find(Split), content.size());
  const std::string asked = Coloured(Letters::Plain(content.substr(0, middle)), "[FEA002FF]");
  if (middle == content.size()) return asked;
  return asked + "\n\n" + Coloured(content.substr(middle + Split.size()), "[1886FEFF]");
}

std::string Mail::Excerpt(std::string_view content) {
  constexpr std::size_t longest = 34, shown = 5;
  const std::string_view asked = content.substr(0, content.find(Split));
  const std::string line = Text::Replace(Text::Replace(asked, "\r", ""), "\n", "");
  if (Text::Length16(line) <= HeadLength) return "";
  // For a text without line breaks, 34 characters leave 6 after the head, shown whole; 35 would
  // leave 7, so 5 are shown and then the dots.
  const bool isLong = Text::Length16(asked) > longest;
  return isLong ? Text::Cut16(line, HeadLength, shown) + "..." : Text::Cut16(line, HeadLength);
}

std::string Mail::TimeLeft(DateTime end, DateTime now) {
  if (end <= now) return Get("Mail_Hour", {1});
  const TimeSpan left = end - now;
  int days = left.days(), hours = left.hours() + 1;
  // The hour that has begun was added above, so 2 days and 23:30 hours become 2 days and 24 hours,
  // which is carried over to 3 days with no hours.
  if (hours > 23) {
    ++days;
    hours = 0;
  }
  return (days > 0 ? Get("Mail_Day", {days}) : "") + " " + (hours > 0 ? Get("Mail_Hour", {hours}) : "");
}

}  // namespace game
