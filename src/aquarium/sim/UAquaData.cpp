#include "aquarium/sim/UAquaData.h"

#include "engine/json.h"
#include "engine/log.h"

namespace game {

void UAquaData::Write(JSONObject json) const {
  const JSONObject written(ToJson(m_info));
  for (const char* key : {"id", "p", "a"}) json.SetField(key, written[key]);
}

int UAquaData::GetMaxFishCount(std::string_view) const { return NOT_BUILT(); }

}  // namespace game
