#include "aquarium/sim/UAquaData.h"

#include "engine/json.h"

namespace game {

void UAquaData::Write(JSONObject json) const {
  const JSONObject written(ToJson(m_info));
  for (const char* key : {"id", "p", "a"}) json.SetField(key, written[key]);
}

}  // namespace game
