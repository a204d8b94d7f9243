// What is sold for real money. Each feature says what it sells:
//
//   std::optional<Product> Find(Request& request, const std::string& id) { … }
//   const Products packs(&Find);
//
// It is asked when something has been paid, and once more when that is delivered.
#pragma once

#include <functional>
#include <optional>

#include "net/transport/records/ShopRecords.h"
#include "server/Request.h"

namespace game::server {

// How the game shows what has come.
enum class Delivery { Jewels, Pack, MonthCard, Season, SeasonLevels, SeasonAll, Things };

struct Product {
  int price = 0;  // in hundredths
  Delivery kind = Delivery::Pack;
  std::vector<zq_QuestItem> goods;
  bool isSold = false;  // can be had once, and has been; or the player can't have it
  // Once each: the money is there, perhaps while the player is away; the goods are in his hands, and the reply may tell
  // more.
  std::function<void(Request&)> paid{};
  std::function<void(Request&, ResPayResult&)> delivered{};
};

class Products {
 public:
  using Finder = std::optional<Product> (*)(Request&, const std::string& id);
  explicit Products(Finder find);
  static std::optional<Product> Find(Request& request, const std::string& id);
};

}  // namespace game::server
