/*
 * Knows which fish live at each place and which model each one uses. Init sorts the fish table
 * into one list per place, and GetFishList picks the list of the current place. Init has to run
 * first; until then the lists are empty.
 */
#include "fishing/round/scene/FishManagerS.h"

#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "events/festival/specialFish.h"
#include "scene/place/ScenePlace.h"

namespace game {

std::string FishManagerS::GetStrModel(std::string_view strFishID) {
  const Ptr<zq_FishData> fish = zq_GameData::GetFish(strFishID);
  // An unknown fish gives an empty name, and LoadFish then tries the id as the model.
  return fish ? fish->m_strModel : "";
}

void FishManagerS::Init() {
  m_MultipData.clear();
  for (int page = 0; page < NCHILDCOUNT; ++page) {
    for (int slot = 0; slot < NCHILDCOUNT; ++slot) {
      const std::string place = ScenePlace::GetMapName(page, slot);
      // Every place gets an entry, even without fish, so the index stays page * NCHILDCOUNT +
      // slot. ScenePlace::Index() has to count the same way.
      std::vector<ResData>& fishes = m_MultipData.emplace_back();
      for (const Ptr<zq_FishData>& fish : zq_GameData::ListFish) {
        const bool livesHere = fish->m_strHabitat.find(place) != std::string::npos;
        if (livesHere && (fish->m_iTypeGroup == 1 || ZqUtil::IsSpecialFish(fish->m_iTypeGroup))) {
          fishes.push_back({fish->m_strID, fish->m_strModel});
        }
      }
    }
  }
}

std::vector<std::string> FishManagerS::GetFishList() const {
  std::vector<std::string> ids;
  const auto place = static_cast<std::size_t>(ScenePlace::Index());
  // A negative index turns into a huge number in the cast and ends here as well.
  if (place >= m_MultipData.size()) return ids;
  for (const ResData& fish : m_MultipData[place]) ids.push_back(fish.m_strID);
  return ids;
}

std::vector<std::string> FishManagerS::GetOnlyFishList() const {
  std::vector<std::string> ids = GetFishList();
  std::erase_if(ids, [](const std::string& id) { return !id.starts_with("Fish"); });
  return ids;
}

}  // namespace game
