// The notice service: players send it lines about what they caught, and everybody asks it for the latest ones. What
// others catch and win meanwhile it makes up, so that nobody fishes alone.
#pragma once

#include <deque>

#include "engine/system/http_server.h"
#include "engine/text.h"
#include "net/transport/records/BulletinRecords.h"
#include "server/Chance.h"
#include "server/Tables.h"

namespace game::server {

class NoticePort : public HttpService {
 public:
  // `texts` is the file with all that the game's players read.
  NoticePort(SocketServer& sockets, const Tables& tables, std::string texts, Chance chance);

 private:
  std::optional<HttpReply> Reply(const HttpCall& call);
  void Keep(DBBulletinData line);
  std::string Tell(const HttpReqBulletin& asked, std::string_view language);
  std::optional<DBBulletinData> Catch(std::string_view language);
  std::optional<DBBulletinData> Prize(int source, std::string_view language);
  // Somebody's, whose name comes first in it.
  std::optional<DBBulletinData> Line(const std::string& sentence, std::vector<Text::Value> values);
  template <class T>
  const T& Any(const std::vector<T>& list);
  const std::string& TextOf(const std::string& key, std::string_view language);

  const Tables& m_tables;
  std::string m_textFile;
  Map<std::string, Map<std::string, std::string>> m_texts;  // by key and language
  Map<int, std::deque<DBBulletinData>> m_lines;             // of each source, the oldest first
  Chance m_chance;
};

}  // namespace game::server
