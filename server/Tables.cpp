/*
 * Reads a JSON text into the tables: a problem in it is logged as an error, while a missing file
 * gives a warning and tables without a row.
 */
#include "server/Tables.h"

#include "engine/log.h"
#include "engine/system/files.h"

namespace game::server {

Tables::Tables(std::string json) {
  std::string problem;
  m_text = DataText(std::move(json), problem);
  if (!problem.empty()) Log::Error(problem);
}

Tables Tables::Load(const std::string& path) {
  if (auto json = Files::ReadText(path)) return Tables(std::move(*json));
  Log::Warning("There are no data tables at " + path);
  return {};
}

void Tables::Guard(const std::string& table, const std::function<void()>& read) { Log::Guard("table " + table, read); }

}  // namespace game::server
