/*
 * Keeps the latest messages of a player in his notes, and later answers the newest of them by
 * letter. A request adds to the list; AnswerFeedback, called from outside, reads its last entry
 * and joins question and answer into one text with a separator between them.
 */
#include "server/features/hub/feedback.h"

#include "data/zq_MailData.h"
#include "engine/text.h"
#include "net/transport/records/AccountRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr std::size_t Kept = 20, Longest = 1000;

struct Feedback {
  std::string time, text;
  FIELDS(Feedback, time, text)
};
struct Feedbacks {
  std::vector<Feedback> all;
  FIELDS(Feedbacks, all)
};

// The reply is a JSON string, so the quotes belong to it. Text of nothing but blanks gets 0 and
// isn't stored.
PlainText Keep(Request& request) {
  const auto written = FromJson<ReqFeedBack>(request.text);
  if (!written || Text::Trim(written->Text).empty()) return {"\"0\""};
  auto feedbacks = request.player.Note<Feedbacks>();
  feedbacks.all.push_back({request.now.Text(TimeForm), Text::Cut16(written->Text, 0, Longest)});
  // One entry is added at a time, so dropping the oldest is enough to keep the limit.
  if (feedbacks.all.size() > Kept) feedbacks.all.erase(feedbacks.all.begin());
  request.player.Note(feedbacks);
  return {"\"1\""};
}

// The game knows the head of each half by its three colons, and drops those in the text.
std::string Half(const std::string& head, std::string_view text) {
  // A separator within the text would split the letter in the wrong place.
  std::string own = Text::Replace(text, zq_MailData::strSplit, "");
  // The colon with a space goes first: "bait: worm" becomes "bait：worm", while the other order
  // would leave the space.
  for (const char* colon : {": ", ":"}) own = Text::Replace(own, colon, "：");
  return head + ":" + own;
}

const Answers answers = {{requests::ReqFeedBack, Keep}};

}  // namespace

bool AnswerFeedback(Request request, std::string_view text) {
  const auto feedbacks = request.player.Note<Feedbacks>();
  if (feedbacks.all.empty() || Text::Trim(text).empty()) return false;
  const Feedback& last = feedbacks.all.back();
  const std::string player = " (" + std::to_string(request.player.UID) + ")";
  zq_MailData letter;
  letter.ConditionType = zq_MailData::Answer;
  letter.Title = "_Letter_Answer";
  letter.Content =
      Half(last.time + player, last.text) + std::string(zq_MailData::strSplit) + Half(request.now.Text(TimeForm), text);
  request.Mail(letter);
  return true;
}

}  // namespace game::server
