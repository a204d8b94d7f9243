/*
 * Collects what one chest can give and turns it into draws and into the percentages that players
 * see. The constructor goes through three item tables, keeps the rows of the chest and gives each
 * a grade and a group. For picks the row of a player's level first and then builds the pool from
 * it. The draws and Rates read the same entries and the same m_fRatio, so a change to the entries
 * moves the real odds and the told ones together.
 */
#include "server/features/shop/ChestPool.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "data/tables/EquipmentTables.h"

namespace game::server {

namespace {

// Places in the array of shares. Places 0, 1 and 2 belong to the grades 5, 4 and 3, which is why a
// group is worked out as 5 - grade.
constexpr std::size_t LowParts = 3, Lures = 4, Lines = 5;

template <class Row>
int GradeOf(const Tables& tables, const char* table, const std::string& gear) {
  for (const Ptr<Row>& row : tables.Rows<Row>(table)) {
    if (row->m_strID == gear) return row->m_nStar;
  }
  return 0;
}

}  // namespace

// Goes from the part to its gear and looks for that among the rods first. A 0 from there means
// that it is no rod, so the reels are asked.
int GradeOfPart(const Tables& tables, const std::string& id) {
  const auto part = tables.Find("DebrisData", &zq_DebrisData::m_strDebrisId, id);
  if (!part) return 0;
  const int rod = GradeOf<zq_PropData_Rod>(tables, "ItemRodData", part->m_strEqpId);
  return rod != 0 ? rod : GradeOf<zq_PropData_Reel>(tables, "ItemReelData", part->m_strEqpId);
}

ChestPool::ChestPool(const Tables& tables, const std::string& chest) {
  for (const char* table : {"GachaItemKingData", "GachaItemSliverData", "GachaItemCopperData"}) {
    for (const Ptr<zq_GachaItemData>& item : tables.Rows<zq_GachaItemData>(table)) {
      if (item->m_strBoxID != chest) continue;
      const int grade = GradeOfPart(tables, item->m_strItemID);
      // Grade 4 gives 5 - 4 = 1; grade 2 gives 3 and grade 1 gives 4, which the minimum brings
      // down to LowParts.
      const std::size_t group = item->m_strItemID.starts_with("Bait_")   ? Lures
                                : item->m_strItemID.starts_with("Line_") ? Lines
                                                                         : std::min<std::size_t>(5U - grade, LowParts);
      entries.push_back({item, grade, group});
    }
  }
}

ChestPool ChestPool::For(const Tables& tables, int kind, int level) {
  Ptr<zq_GachaData> chest;
  for (const Ptr<zq_GachaData>& row : tables.Rows<zq_GachaData>("GachaData")) {
    // A later row replaces an earlier one, so the rows of a kind have to stand in rising order of
    // m_iMinLevel.
    if (row->m_iType == kind && row->m_iMinLevel <= level) chest = row;
  }
  return {tables, chest ? chest->m_strID : ""};
}

template <class Fits>
Ptr<zq_GachaItemData> ChestPool::DrawOf(Chance& chance, Fits fits) const {
  std::vector<float> weights;
  // What doesn't fit gets the weight 0 instead of being left out, so that the place picked is also
  // the place in entries.
  for (const Entry& entry : entries) weights.push_back(fits(entry) ? entry.item->m_fRatio : 0);
  const int place = chance.Pick(weights);
  return place < 0 ? nullptr : entries[static_cast<std::size_t>(place)].item;
}

Ptr<zq_GachaItemData> ChestPool::Draw(Chance& chance) const {
  return DrawOf(chance, [](const Entry&) { return true; });
}
Ptr<zq_GachaItemData> ChestPool::DrawOfGrade(Chance& chance, int grade) const {
  return DrawOf(chance, [grade](const Entry& entry) { return entry.grade == grade; });
}

ChestPool::Percents ChestPool::Rates(int bonusGrade) const {
  std::array<double, Groups> shares{};
  for (const Entry& entry : entries) shares[entry.group] += entry.item->m_fRatio;
  const double sum = std::accumulate(shares.begin(), shares.end(), 0.0);
  // Without any weight there is nothing to divide by, and all percentages stay 0.
  if (sum <= 0) return {};
  constexpr int inPack = 10;
  // A pack holds eleven items, ten drawn and one bonus. A share of 22 percent becomes 20, and if
  // it is the bonus grade's, the next line adds 9.09.
  for (double& share : shares) share *= 100 / sum * (bonusGrade == 0 ? 1 : inPack / (inPack + 1.0));
  if (bonusGrade != 0) shares[static_cast<std::size_t>(5 - bonusGrade)] += 100 / (inPack + 1.0);
  // Rounded so that they make a hundred: what has lost most gets one more.
  Percents percents{};
  // The small addition keeps a share such as 19.9999999 from being cut to 19.
  for (std::size_t i = 0; i < Groups; ++i) percents[i] = static_cast<int>(shares[i] + 0.001);
  // Shares of 33.33 three times are cut to 99 in all. The one left goes to the first of them, as a
  // tie keeps the lower place.
  for (int left = 100 - std::accumulate(percents.begin(), percents.end(), 0); left > 0; --left) {
    std::size_t most = 0;
    for (std::size_t i = 1; i < Groups; ++i) {
      if (shares[i] - percents[i] > shares[most] - percents[most]) most = i;
    }
    ++percents[most];
  }
  return percents;
}

}  // namespace game::server
