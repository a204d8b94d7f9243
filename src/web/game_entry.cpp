// The questions about the ranking of titles. Their answers are texts between quotation marks, cut by "*", "," and "#".
#include "core/Debugger.h"
#include "engine/json.h"
#include "engine/text.h"
#include "player/zq_UserInfo.h"
#include "web/GameEntryRecords.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

using Parts = std::vector<std::string>;

// Lets short answers pass: a field that is not there reads as empty text. The fallback is static
// because a reference is returned; other results live only as long as `parts`.
const std::string& At(const Parts& parts, std::size_t index) {
  static const std::string missing;
  return index < parts.size() ? parts[index] : missing;
}

// Takes the text between the first two quotation marks: x"a*b"y splits into x, a*b and y, and the
// middle is returned. Fewer than three parts means that a mark is lacking, which counts as no
// answer.
std::optional<std::string> Quoted(const GoSendArg::Result& answer) {
  if (!answer) return {};
  const Parts parts = Text::Split(*answer, "\"");
  return parts.size() < 3 ? std::nullopt : std::optional(parts[1]);
}

// The fields arrive in another order than the record holds them: "a#b#c#d#e#5" becomes {a, b, e,
// 5, d, c}. Change the indexes only together with the record.
DataGameEntryRes Row(const std::string& text) {
  const Parts fields = Text::Split(text, "#");
  return {At(fields, 0), At(fields, 1), At(fields, 4), Text::Int(At(fields, 5)), At(fields, 3), At(fields, 2)};
}

// The player's own standing comes before the comma, the rows after it: "900_3,r1*r2" gives MyScore
// "900", MyRankScore 3 and two rows. Without a comma the whole text is taken as rows and the
// player's own fields keep their defaults.
Ptr<DataGameEntryWithMe> Ranking(const std::string& text) {
  const auto ranking = Ptr<DataGameEntryWithMe>::New();
  const Parts parts = Text::Split(text, ",");
  if (parts.size() > 1) {
    const Parts mine = Text::Split(parts[0], "_");
    ranking->MyScore = At(mine, 0);
    ranking->MyRankScore = Text::Int(At(mine, 1));
  }
  const std::string& rows = parts.size() > 1 ? parts[1] : parts[0];
  // Keeps empty text from being read as a row of empty fields.
  if (rows.empty()) return ranking;
  for (const std::string& row : Text::Split(rows, "*")) ranking->ResUserInfo.push_back(Row(row));
  return ranking;
}

// The part that the list and "UserZhuce" share; the list request adds its limits and flags to it.
DataGameEntryInt Question() {
  DataGameEntryInt question;
  question.GameName = zq_UserInfo::GameEntryName();
  question.UserID = std::to_string(GoUtilS::UID());
  return question;
}

}  // namespace

void GoUtilS::TryGameEntryInfo(ActionGeneric<Ptr<DataGameEntryOfBase>> actDefult) {
  TrySend({GoProtocol::gameEntry, "getBaseInfo", {}, [actDefult](bool isDone, const GoSendArg::Result& answer) {
             // After this answer actDefult does not run at all, so callers must not count on
             // hearing back. A failed or unquoted answer does reach them, as nullptr.
             if (isDone && answer == "timeout") return;
             const std::optional<std::string> text = isDone ? Quoted(answer) : std::nullopt;
             if (!text) return actDefult(nullptr);
             const Parts parts = Text::Split(*text, "*");
             actDefult(Ptr<DataGameEntryOfBase>::New(
                 DataGameEntryOfBase{At(parts, 0), At(parts, 1), At(parts, 2), At(parts, 3)}));
           }});
}

void GoUtilS::TrySendGameEntryGetAll(ActionGeneric<Ptr<DataGameEntryWithMe>> actDefult, int rewardId, bool bToday,
                                     bool goScene) {
  DataGameEntryInt question = Question();
  // The reward's id travels as the lower limit of the list.
  question.ListLimitMin = rewardId;
  question.IsToday = bToday;
  question.IsGoScene = goScene;
  TrySend({GoProtocol::gameEntry,
           "getTitle",
           {ToJson(question)},
           [actDefult](bool isDone, const GoSendArg::Result& answer) {
             // A failure, "noneUser" and an answer without quotation marks all end as nullptr.
             const std::optional<std::string> text = isDone && answer != "noneUser" ? Quoted(answer) : std::nullopt;
             actDefult(text ? Ranking(*text) : nullptr);
           }});
}

// Passes no callback, so its outcome is not reported to the caller.
void GoUtilS::TrySendGameEntryZhuCe() { TrySend({GoProtocol::gameEntry, "UserZhuce", {ToJson(Question())}, {}}); }

void GoUtilS::TryGameEntryInfo(ActionGeneric<bool, GoSendArg::Result> actDefult, const std::string& type,
                               JsonText data) {
  // The caller gets the answer as it came, with its quotation marks, and has to take it apart
  // itself.
  TrySend({GoProtocol::gameEntry, type, std::move(data), std::move(actDefult)});
}

void GoUtilS::TrySendHandBook() {
  // Sends a fixed body instead of the player's number, and the answer goes only to the log.
  TrySend({GoProtocol::handBook, "", {R"({"uid":147258})"}, [](bool, const GoSendArg::Result& answer) {
             Debugger::LogError("obj:" + answer.value_or(""));
           }});
}

}  // namespace game
