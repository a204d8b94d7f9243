/*
 * Loads fish, tanks and the handbook into the containers of zq_GameData. Several loaders read
 * meaning from fixed positions inside ids: the home area of a fish, the number of a tank, the
 * place of a chapter. An id too short for that throws instead of being guessed at. The handbook is
 * built in two steps, first the chapters and then the entries that are hung into them, so
 * LoadChapters must come before LoadBookEntries.
 */
#include "data/registry/load/tables.h"
#include "data/tables/FishTables.h"
#include "engine/script/hook.h"
#include "engine/text.h"

namespace game::load {

using G = zq_GameData;

SCRIPT_VALUES(zq_GameData, m_dicFish, ListFish, ListChristmas, m_dicTutFishData, m_listTutFishData, dicAquarium,
              ListAquarium, dicAquaFish, ListAquaFish, m_DicPsionicFish, ListHandBook, dicHandBook,
              m_dicHandbookStarReward);

void LoadFish() {
  constexpr std::string_view festiveArea = "0191";
  Empty("FishData", G::m_dicFish, G::ListFish, G::ListChristmas);
  ForRows<zq_FishData>("FishData", [&](Ptr<zq_FishData> row) {
    G::m_dicFish.Add(row->m_strID, row);
    G::ListFish.push_back(row);
    // "0" stands for no home place. Such a fish is already in the dictionary and the list and only
    // skips the festive check.
    if (row->m_strHabitat == "0") return;
    // Makes sure that characters 4 to 7 exist; substr would quietly return fewer from a text of
    // six.
    if (row->m_strHabitat.size() < 8) throw std::invalid_argument("\"" + row->m_strHabitat + "\" is no home place");
    // In "00010191" the four characters from index 4 are "0191", so that fish also goes into
    // ListChristmas.
    if (row->m_strHabitat.substr(4, 4) == festiveArea) G::ListChristmas.push_back(row);
  });
  Complain(G::ListFish.empty(), "listFish");
}

void LoadTutorialFish() {
  FillFirst("TutFishData", G::m_listTutFishData, G::m_dicTutFishData, &zq_TutFishData::ID);
  Complain(G::m_listTutFishData.empty(), "m_listTutFishData");
}

void LoadTankFish() {
  Fill("AquaFishData", G::ListAquaFish, G::dicAquaFish, &zq_Data_AquaFish::m_strFishID);
  Complain(zq_GameData::text().rows("AquaFishData").empty(), "listAquaFish");
}

void LoadTanks() {
  constexpr int lastTank = 5;
  Empty("AquariumData", G::dicAquarium, G::ListAquarium);
  ForRows<zq_Data_Aquarium>("AquariumData", [](Ptr<zq_Data_Aquarium> row) {
    const std::string& id = row->m_strAquaID;
    // The tank number is the single character at index 6: "Aqua_05" gives 5 and is kept, "Aqua_06"
    // gives 6 and is passed over without a message. A shorter id, or one with no digit there,
    // throws.
    const auto number = id.size() > 6 ? Text::ToInt(id.substr(6, 1)) : std::nullopt;
    if (!number) throw std::invalid_argument("\"" + id + "\" is no tank");
    if (*number > lastTank) return;
    G::dicAquarium.Add(id, row);
    G::ListAquarium.push_back(row);
  });
  Complain(G::ListAquarium.empty(), "ListAquarium");
}

void LoadPsionicFish() { Fill("PsionicFishData", G::m_DicPsionicFish, &PsionicFishData::FishId); }

void LoadChapters() {
  constexpr std::size_t mostChapters = 9;
  // Empties dicHandBook as well, although LoadBookEntries is the one that fills it.
  Empty("HandBookMainData", G::dicHandBook, G::ListHandBook);
  ForRows<zq_HandBookMainData>("HandBookMainData", [](Ptr<zq_HandBookMainData> row) {
    // The first nine rows of the table win; later ones are dropped without a message.
    if (G::ListHandBook.size() < mostChapters) G::ListHandBook.push_back(row);
  });
  Complain(G::ListHandBook.empty(), "ListHandBook");
}

namespace {

// The five characters that name a place, as "01_02", in the ids of chapters and fish.
std::string PlacePart(const std::string& id, std::size_t at) {
  if (id.size() < at + 5) throw std::invalid_argument("\"" + id + "\" names no place");
  return id.substr(at, 5);
}

}  // namespace

void LoadBookEntries() {
  Complain(zq_GameData::text().rows("HandBookSubData").empty(), "listSubData");
  ForRows<zq_HandBookSubData>("HandBookSubData", [](Ptr<zq_HandBookSubData> row) {
    G::dicHandBook.Add(row->m_strSubBookFishID, row);
    for (const Ptr<zq_HandBookMainData>& chapter : G::ListHandBook) {
      // The place starts at index 8 in a chapter id and at index 5 in a fish id: "HandBook01_02"
      // and "Fish_01_02_003" both give "01_02". Both ids are cut before m_iType is looked at, so
      // rows of other types need a well-formed id too.
      const bool same = PlacePart(chapter->m_strHandBookID, 8) == PlacePart(row->m_strSubBookFishID, 5);
      if (same && row->m_iType == 1) chapter->m_subDataList.push_back(row);
    }
  });
}

void LoadStarChests() {
  constexpr int levels = 12;
  Empty("HandBookStarReward", G::m_dicHandbookStarReward);
  // Makes all twelve levels beforehand, because at() below only finds levels that exist. A level
  // without rows keeps an empty dictionary.
  for (int level = 1; level <= levels; ++level) G::m_dicHandbookStarReward.Set(level, {});
  ForRows<zq_HandbookStarReward>("HandBookStarReward", [](Ptr<zq_HandbookStarReward> row) {
    G::m_dicHandbookStarReward.at(row->Level).Set(row->Star, row);
  });
}

}  // namespace game::load
