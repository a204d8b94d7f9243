/*
 * Builds sprite names from grade and rarity numbers and paints a row of stars gold up to a count.
 */
#include "ui/widgets/fishGrades.h"

#include <algorithm>

#include "engine/widgets.h"

namespace game {

std::string ZqUtil::GradePicture(int grade) {
  constexpr const char* letters[] = {"D", "C", "B", "A", "S", "SS", "SSS"};
  // Out-of-range grades take the nearest end: -1 gives "icon/grade_D", 9 gives "icon/grade_SSS".
  return "icon/grade_" + std::string(letters[std::clamp(grade, 0, static_cast<int>(std::size(letters)) - 1)]);
}

// Picture names count from 0, so rarity 1 gives "FishRare_0".
std::string ZqUtil::RarityPicture(int rarity) { return "FishRare_" + std::to_string(rarity - 1); }

void ZqUtil::ShowStars(const std::vector<Ref<Sprite>>& stars, int lit) {
  for (std::size_t i = 0; i < stars.size(); ++i) {
    stars[i]->sprite = static_cast<int>(i) < lit ? "icon/star_gold" : "icon/star_empty";
  }
}

}  // namespace game
