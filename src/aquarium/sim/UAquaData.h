// The player's tanks and the fish in them.
#pragma once

#include "aquarium/sim/AquaSave.h"
#include "core/JSONObject.h"

namespace game {

struct SaveData;

class UAquaData {
 public:
  void TestParse(const SaveData& data);
  const std::string& m_strMainAquaID() const { return m_info.id; }
  std::vector<std::string> MainFish() const;                     // the kinds of fish in the main tank
  std::vector<std::string> AllTanks() const;                     // also those that the player could have
  bool IsUserInclude(std::string_view tank) const;               // the player has it, of whatever size
  static std::string GetNextAquaID(std::string_view strAquaID);  // one size larger; perhaps there is none
  // For the local save.
  void Write(JSONObject json) const;

  const std::vector<std::string>& GetUserAqua() const { return m_info.a; }  // the tanks that the player owns
  int GetMaxFishCount(std::string_view strCurAqua) const;                   // fully grown fish in one of them
  int GetAquaCurrSize(std::string_view strAquaID) const;                    // the fish in it
  int GetAquaMaxSize(std::string_view strAquaID) const;                     // the fish that it has room for
  // Whether no more than so many further fish have room in all of them.
  bool IsFullAqua(int reserve = 0) const;
  // The main tank when it has room, else the first one with room; empty when all are full.
  std::string GetAquaForLandingFish() const;
  void AddFish(const std::string& strAquaID, const Ptr<AquaInfo::AquaFish>& fish);

 private:
  bool HasRoom(std::string_view tank) const { return GetAquaCurrSize(tank) < GetAquaMaxSize(tank); }
  AquaInfo m_info;
};

}  // namespace game
