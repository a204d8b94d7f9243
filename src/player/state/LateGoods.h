// What an answer has given, for who shows first what has come: a popup, a turning wheel. The server counts it already,
// so whatever it tells meanwhile holds it too, as when jewels that were paid for have come. What has changed until then
// stays as it is, and the server tells the save once more.
//
//   const LateGoods goods(reply.AllEquips);
//   popup->Show(reply.Equips, …, [goods] { goods.Take("Wheel"); });
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Callbacks.h"

namespace game {

struct Equip;

class LateGoods {
 public:
  enum class Told { Totals, Amounts };
  // To be made when the answer comes, before anything of it is taken.
  explicit LateGoods(const std::vector<Ptr<Equip>>& goods, Told told = Told::Totals);
  explicit LateGoods(const Map<std::string, int>& totals);
  void Take(std::string_view reason, std::string_view detail = "") const;

 private:
  struct Count {
    int count = 0, level = 0;
    bool operator==(const Count&) const = default;
  };
  // What the player has of anything that AddItem_Enhance takes; nothing of what runs out, as coupons and looks do.
  static Count Held(std::string_view id);

  std::vector<std::pair<Ptr<Equip>, Count>> m_goods;  // and what he had before
  Told m_told;
};

}  // namespace game
