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

  const std::vector<std::string>& GetUserAqua() const { return m_info.a; }  // the tanks that the player owns
  int GetMaxFishCount(std::string_view strCurAqua) const;                   // fully grown fish in one of them

 private:
  AquaInfo m_info;
};

}  // namespace game
