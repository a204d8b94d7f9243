// The letters that the server writes by itself, as the sheet "Letters" tells: one at the start, one with each new place
// to fish at, one for who comes back.
#include <algorithm>

#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "server/Answers.h"
#include "server/Deeds.h"
#include "server/features/social/mails.h"

namespace game::server {

namespace {

struct LetterRow {
  std::string id, when, of, title, text, gift;
  int count = 0, countALevel = 0;
  std::string secondGift;
  int secondCount = 0;
  static constexpr const char* Row = "t1-t10";
  FIELDS(LetterRow, id, when, of, title, text, gift, count, countALevel, secondGift, secondCount)
};

// Those he has had, apart from the mailbox: one that he has deleted doesn't come again.
struct LettersHad {
  std::vector<std::string> ids;
  FIELDS(LettersHad, ids)
};

bool IsDue(const Request& request, const LetterRow& row) {
  const int level = request.save.Base.Level;
  if (row.when == "first") return true;
  if (row.when == "level") return level >= Text::Int(row.of, INT32_MAX);
  if (row.when != "place") return false;
  const auto place = request.tables.Find("MapData", &zq_MapData::m_strID, row.of);
  return place && level >= place->m_iRequireLv;
}

void Write(Request& request, const LetterRow& row) {
  zq_MailData letter;
  letter.Title = row.title;
  letter.Content = row.text;
  if (!row.gift.empty()) Enclose(letter, row.gift, row.count + row.countALevel * request.save.Base.Level);
  if (!row.secondGift.empty()) Enclose(letter, row.secondGift, row.secondCount);
  request.Mail(letter);
}

void WriteWhatIsDue(Request& request) {
  auto had = request.player.Note<LettersHad>();
  const std::size_t before = had.ids.size();
  for (const Ptr<LetterRow>& row : request.tables.Rows<LetterRow>("Letters")) {
    if (!IsDue(request, *row) || std::ranges::count(had.ids, row->id) > 0) continue;
    had.ids.push_back(row->id);
    Write(request, *row);
  }
  if (had.ids.size() > before) request.player.Note(had);
}

const AtLogin greeting([](Request& request, Login& login) {
  WriteWhatIsDue(request);
  if (login.state != StateUnit::BackPlayer) return;
  for (const Ptr<LetterRow>& row : request.tables.Rows<LetterRow>("Letters")) {
    if (row->when == "back") Write(request, *row);
  }
});

const AtDeed rising([](Request& request, const Deed& deed) {
  if (deed.what == QuestType::userlevel) WriteWhatIsDue(request);
});

}  // namespace

}  // namespace game::server
