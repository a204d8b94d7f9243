// The player's tanks and the fish in them.
#pragma once

#include "core/JSONObject.h"
#include "player/save/SaveData.h"

namespace game {

class UAquaData {
 public:
  void TestParse(const SaveData& data) { m_info = data.Aqua; }
  // For the local save.
  void Write(JSONObject json) const;

 private:
  AquaInfo m_info;
};

}  // namespace game
