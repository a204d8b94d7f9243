// What is in a chest of the store, and how likely: the server draws by the same shares that the players are told.
#pragma once

#include <array>

#include "data/tables/ShopTables.h"
#include "server/Chance.h"
#include "server/Tables.h"

namespace game::server {

// Of what its gear is; 0 for all else.
int GradeOfPart(const Tables& tables, const std::string& id);

struct ChestPool {
  struct Entry {
    Ptr<zq_GachaItemData> item;
    int grade;  // 0 for lures and lines
    std::size_t group;
  };
  // Parts of the grades 5, 4, 3 and below, lures, lines.
  static constexpr std::size_t Groups = 6;
  using Percents = std::array<int, Groups>;

  ChestPool(const Tables& tables, const std::string& chest);
  // That of a player's level; the same price for all levels.
  static ChestPool For(const Tables& tables, int kind, int level);

  Ptr<zq_GachaItemData> Draw(Chance& chance) const;
  Ptr<zq_GachaItemData> DrawOfGrade(Chance& chance, int grade) const;
  // Of the items in one chest, or in a pack of ten with its bonus.
  Percents Rates(int bonusGrade = 0) const;

  std::vector<Entry> entries;

 private:
  template <class Fits>
  Ptr<zq_GachaItemData> DrawOf(Chance& chance, Fits fits) const;
};

}  // namespace game::server
