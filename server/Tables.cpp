#include "server/Tables.h"

#include "engine/log.h"
#include "engine/system/files.h"

namespace game::server {

Tables::Tables(std::string_view json) {
  std::size_t at = 0;
  Log::Guard("data tables", [&] { m_tables.Parsing(json, at); });
}

Tables Tables::Load(const std::string& path) {
  if (auto json = Files::ReadText(path)) return Tables(*json);
  Log::Warning("There are no data tables at " + path);
  return {};
}

void Tables::Guard(const std::string& table, const std::function<void()>& read) { Log::Guard("table " + table, read); }

}  // namespace game::server
