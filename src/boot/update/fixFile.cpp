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
  std::string problem = "it cannot be read";
  if (text) {
    problem.clear();
    const DataText fixed(*text, problem);
  }
  if (!problem.empty()) return Report("_LoadFixFile name :" + std::string(name) + " err : " + problem);
  SetText(*text);
}

}  // namespace game
