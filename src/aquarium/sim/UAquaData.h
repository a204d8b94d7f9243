// The player's tanks and the fish in them. The server owns them: what is here changes once it has said yes.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "aquarium/sim/FishingAqua.h"
#include "aquarium/sim/sizes.h"
#include "engine/values.h"

namespace game {

class FeedFish;
struct SaveData;
struct zq_Data_Aquarium;

class UAquaData {
 public:
  std::string m_strMainAquaID;                // takes the next catch
  std::vector<std::string> m_ListUser;        // the tanks that the player owns
  std::vector<Ptr<FishAquarium>> m_ListData;  // with those that he could buy
  DateTime told;                              // when the server has told of them

  void TestParse(const SaveData& data);
  static Ptr<FishingAqua> addAquaFish(const AquaInfo::AquaFish& fish) { return FishingAqua::From(fish); }

  // --- Questions
  const std::vector<std::string>& GetUserAqua() const { return m_ListUser; }
  // The tank's own list; of an unknown tank an empty one that belongs to nobody.
  Ptr<AquaFishes> GetAquaData(std::string_view strAquaID) const;
  Ptr<AquaFishes> GetLatestFishInfoList() const { return GetAquaData(m_strMainAquaID); }
  bool IsUserInclude(std::string_view strAquaID) const;  // the player has this tank, of whatever size
  bool IsMainAqua(std::string_view strAquaID) const { return m_strMainAquaID == strAquaID; }
  int GetAquaCurrSize(std::string_view strAquaID) const;  // the fish in it
  int GetAquaMaxSize(std::string_view strAquaID) const;   // the fish that it has room for
  bool IsFullCurAqua(std::string_view strAquaID) const;
  bool IsFullAqua(int reserve = 0) const;     // no more than so many further fish have room in all of them
  std::string GetAquaForLandingFish() const;  // the main tank if it can, else the first one with room; or none
  static std::string GetNextAquaID(std::string_view strAquaID) { return TankSizes::Following(strAquaID); }
  // The tank that a wider one would be, and what tells its price; none when it is as large as can be.
  static Ptr<zq_Data_Aquarium> NextSizeOf(std::string_view strAquaID);
  static Ptr<zq_Data_Aquarium> PriceRowOf(std::string_view strAquaID);
  std::vector<std::string> GetDefListAquaID() const;         // one for each tank, whatever its sizes
  int GetTransferAquaIdx(std::string_view strAquaID) const;  // its place in the list, or -1
  bool IsHaveLove() const;
  static int NumberOf(std::string_view strAquaID);  // 2 of "Aqua_02_01"
  // "Aqua_02" of "Aqua_02_03", and its first size. Names and frames go by these.
  static std::string BaseOf(std::string_view strAquaID) { return std::string(strAquaID.substr(0, 7)); }
  static std::string FirstSizeOf(std::string_view strAquaID) { return BaseOf(strAquaID) + "_01"; }

  // --- What the server has confirmed
  void AddFish(std::string_view strAquaID, const Ptr<FishingAqua>& fish);
  void RemoveFish(std::string_view strAquaID, const Ptr<FishingAqua>& fish);
  void SetMainAqua(std::string_view strAquaID);
  void BuyAqua(const std::string& baseID, const std::string& newID);
  std::string IncreaseAquaSize(std::string_view oldID, const std::string& newID);

  // --- For the local save
  void Write(JSONObject json) const;
  void DataSetFromJson(JSONObject json);
  void CompatibleHistoryJson(JSONObject json);
  void JianRongStars();  // how rare the fish are, anew from the table

  // --- How far they have grown (worth.cpp). All go by the shown tank's bonus, whichever tank they are asked about, and
  // by whole minutes; the screens have a rule of their own, see FeedFish.
  static float GetCurAquaData_GrowthSpeed();
  struct Growth {
    int percent = 0, value = 0;
    bool isCash = false;  // the value is in jewels
  };
  Growth GetFishMoney(std::string_view strAquaID, int index) const;
  bool IsMaxFish(std::string_view strAquaID, int index) const { return GetFishMoney(strAquaID, index).percent == 100; }
  int GetMaxFishCount(std::string_view strAquaID) const;              // ripe fish
  Growth GetTotalMoney(std::string_view strAquaID, int index) const;  // once it is ripe
  TimeSpan GetCurTimeLeft(std::string_view strAquaID, int index) const;
  Map<std::string, std::vector<Ptr<FeedFish>>> GetAllAquaFeedData() const;

 private:
  Ptr<FishAquarium> Entry(std::string_view strAquaID) const;
  void Rename(std::string_view oldID, const std::string& newID);
  void Read(const JSONObject& json, void (FishAquarium::*read)(JSONObject));
};

}  // namespace game
