// Files that came with the scripts can replace the texts of the data tables.
#include "boot/update/HotUpdate.h"
#include "data/zq_GameData.h"
#include "engine/script/hook.h"
#include "engine/system/files.h"

namespace game {

void zq_GameData::_LoadFixFile(std::string_view name) {
  SCRIPT_HOOK(zq_GameData, _LoadFixFile, name);
  const auto path = Files::Inside(HotUpdate::Path(), name);
  const auto text = path ? Files::ReadText(*path) : std::nullopt;
  try {
    if (!text) throw std::runtime_error("it cannot be read");
    tables = JSONObject(*text);
  } catch (const std::exception& failure) {
    Report("_LoadFixFile name :" + std::string(name) + " err : " + failure.what());
  }
}

}  // namespace game
