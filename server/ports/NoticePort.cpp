#include "server/ports/NoticePort.h"

#include <algorithm>

#include "data/tables/EventTables.h"
#include "engine/json.h"
#include "engine/system/files.h"
#include "events/framework/Commondata_Act.h"
#include "server/features/shop/ChestPool.h"
#include "social/StandIns.h"

namespace game::server {

namespace {

// The last two are in bytes: a line may have 200, a whole call 10,000.
constexpr std::size_t KeptLines = 20, LongestLine = 200, LongestCall = 10'000;
constexpr std::size_t OthersCatches = 4;  // with each answer

struct Species {
  std::string id;
  int rarity = 0, group = 0;
  static constexpr const char* Row = "t2 t6 TypeGroup";
  FIELDS(Species, id, rarity, group)
};

// As TextOf reads them: t1 is the key, t2 the Chinese text, t3 the English and t5 the Indonesian.
struct TextRow {
  std::string t1, t2, t3, t5;
  FIELDS(TextRow, t1, t2, t3, t5)
};
struct TextTable {
  std::vector<TextRow> StringData;
  FIELDS(TextTable, StringData)
};

}  // namespace

NoticePort::NoticePort(SocketServer& sockets, const Tables& tables, std::string texts, Chance chance)
    : HttpService(sockets, [this](const HttpCall& call) { return Reply(call); }),
      m_tables(tables),
      m_textFile(std::move(texts)),
      m_chance(chance) {}

std::optional<HttpReply> NoticePort::Reply(const HttpCall& call) {
  // Comes first, so that nothing too long is ever parsed.
  if (call.body.size() > LongestCall) return HttpReply{.status = 413};
  if (call.path == "/sendNotice") {
    const auto line = FromJson<DBBulletinData>(call.text());
    if (!line || line->N.empty() || line->N.size() > LongestLine) return HttpReply{.status = 400};
    // The answer is 1 even if Keep passes over the line for its type.
    Keep(*line);
    return HttpReply{.body = "1"};
  }
  // The testers' console only wants an answer.
  if (call.path == "/test" || call.path == "/m" || call.path.starts_with("/iosPay/")) return HttpReply{.body = "1"};
  if (call.path != "/recvNotice") return HttpReply{.status = 404};
  const auto asked = FromJson<HttpReqBulletin>(call.text());
  if (!asked) return HttpReply{.status = 400};
  return HttpReply{.body = Tell(*asked, call.headers.value("accept-language"))};
}

void NoticePort::Keep(DBBulletinData line) {
  // The type becomes a key of m_lines, so without this check each odd number sent would make a
  // queue of its own.
  if (line.BulletinType < +LineSource::Marquee || line.BulletinType > +LineSource::KunWheel) return;
  std::deque<DBBulletinData>& lines = m_lines[line.BulletinType];
  lines.push_back(std::move(line));
  // The 21st line pushes out the oldest.
  if (lines.size() > KeptLines) lines.pop_front();
}

// The latest ones, the newest first.
std::string NoticePort::Tell(const HttpReqBulletin& asked, std::string_view language) {
  const std::deque<DBBulletinData> lines = m_lines.value(asked.BulletinType);
  std::vector<DBBulletinData> told(lines.rbegin(), lines.rend());
  // A negative count becomes 0, and 50 becomes 20.
  const auto most = static_cast<std::size_t>(std::clamp(asked.BUlletinCount, 0, static_cast<int>(KeptLines)));
  const bool isOfWheel = asked.BulletinType != +LineSource::Marquee;  // whose strip runs until it asks again
  // For a wheel only the gap is filled: 10 asked and 3 kept make 7. The inner minimum keeps the
  // unsigned difference from wrapping when more are kept than asked for. The marquee tries for 4
  // each time, and the cut below drops what is too many: 8 kept and 10 asked leave room for 2.
  const std::size_t others = isOfWheel ? most - std::min(most, told.size()) : OthersCatches;
  for (std::size_t i = 0; i < others; ++i) {
    // One that can't be made is left out, so fewer may be told.
    if (auto line = isOfWheel ? Prize(asked.BulletinType, language) : Catch(language)) told.push_back(std::move(*line));
  }
  if (told.size() > most) told.resize(most);
  return ToJson(told);
}

std::optional<DBBulletinData> NoticePort::Catch(std::string_view language) {
  constexpr int rare = 4, ordinaryFish = 1;
  std::vector<const Species*> caught;
  for (const Ptr<Species>& fish : m_tables.Rows<Species>("FishData")) {
    if (fish->rarity >= rare && fish->group == ordinaryFish) caught.push_back(fish.get());
  }
  constexpr const char* keys[] = {"_Play_Bulletin04", "_Play_Bulletin05", "_Play_Bulletin06"};
  // Any needs a list with something in it, as its range ends at size - 1.
  if (caught.empty()) return {};
  return Line(TextOf(keys[m_chance.Range(0, 2)], language), {TextOf(Any(caught)->id, language)});
}

// The best that a wheel has: parts of the fifth grade, and of spirit fish.
std::optional<DBBulletinData> NoticePort::Prize(int source, std::string_view language) {
  constexpr int best = 5;
  // Every source but KunWheel draws from the mermaid's wheel.
  const CallBoardCSProtocal wheel =
      source == +LineSource::KunWheel ? CallBoardCSProtocal::KunWheel : CallBoardCSProtocal::MermaidWheel;
  std::vector<const zq_FortuneWheelData*> won;
  for (const Ptr<zq_FortuneWheelData>& slot : m_tables.Rows<zq_FortuneWheelData>("FortuneWheelData")) {
    const std::string& item = slot->m_spriteId;
    const bool isBest = item.starts_with("Ie_D_") || GradeOfPart(m_tables, item) >= best;
    if (slot->m_type == +wheel && isBest) won.push_back(slot.get());
  }
  if (won.empty()) return {};
  const zq_FortuneWheelData& prize = *Any(won);
  // Line puts the angler in front, so the sentence gets his name, the prize and the count, in that
  // order.
  return Line(TextOf("_Mermail_Bulletin01", language), {TextOf(prize.m_spriteId, language), prize.m_count});
}

template <class T>
const T& NoticePort::Any(const std::vector<T>& list) {
  return list[static_cast<std::size_t>(m_chance.Range(0, static_cast<int>(list.size()) - 1))];
}

std::optional<DBBulletinData> NoticePort::Line(const std::string& sentence, std::vector<Text::Value> values) {
  const auto& others = m_tables.Rows<StandIn>(StandIn::Sheet);
  // TextOf gives an empty sentence for a key it doesn't know, and then there is no line.
  if (others.empty() || sentence.empty()) return {};
  const Ptr<StandIn> angler = Any(others);
  values.insert(values.begin(), " " + angler->name + " ");
  DBBulletinData line;
  line.UID = angler->uid;
  line.N = Text::Format(sentence, values);
  return line;
}

const std::string& NoticePort::TextOf(const std::string& key, std::string_view language) {
  // If the file can't be read the map stays empty, and the next call tries again.
  if (m_texts.empty()) {
    const auto table = FromJson<TextTable>(Files::ReadText(m_textFile).value_or(""));
    for (const TextRow& row : table ? table->StringData : std::vector<TextRow>()) {
      m_texts.Set(row.t1, {{"zh", row.t2}, {"en", row.t3}, {"id", row.t5}});
    }
  }
  // Static, because a reference to it is returned.
  static const std::string none;
  const Map<std::string, std::string>* const texts = m_texts.get(key);
  if (!texts) return none;
  const std::string* const text = texts->get(language);
  // A language without a text falls back to Chinese, which each entry has from the loop above.
  return text ? *text : texts->at("zh");
}

}  // namespace game::server
