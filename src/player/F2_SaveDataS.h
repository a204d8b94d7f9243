// Takes over what the server answers to a registration.
#pragma once

#include "net/session/ResAccount.h"
#include "player/save/SaveData.h"

namespace game {

struct F2_SaveDataS {
  static inline Ptr<SaveData> saveData;  // the last one received

  static void ParseAccount(const ResAccount& res);
  static void ParseRegion(const std::string& region);
  static void Netres(const Ptr<::game::Netres>& res);
  // The lists of the mall, the notice board and the events alone, as JSON.
  static void NetresBool(const std::string& pmr, const std::string& br, const std::string& ar);
  static void Netres2(const Ptr<::game::Netres2>& res);
};

}  // namespace game
