// What an answer says the player has now, for who shows first what has come: a popup, a turning wheel. What has changed
// until then is newer than the answer, as when jewels that were paid for have come. It stays, and the server tells the
// save once more.
#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "core/Callbacks.h"

namespace game {

struct Equip;

class LateTotals {
 public:
  explicit LateTotals(const std::vector<Ptr<Equip>>& totals);  // with the answer
  void Take(std::string_view reason, std::string_view detail) const;

 private:
  std::vector<std::pair<Ptr<Equip>, int>> m_totals;  // and what he had before
};

}  // namespace game
