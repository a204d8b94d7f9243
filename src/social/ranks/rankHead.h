// The fish above a ranking: its picture, rarity, grade and name.
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class IconItem;

class RankHead : public Component {
 public:
  void Show(const std::string& fishID, int grade);

 private:
  Ref<IconItem> fishIcon;
  Ref<Sprite> fishRate;
  std::vector<Ref<Sprite>> fishStar;
  Ref<Label> fishName, fishRank;
  FIELDS(RankHead, fishIcon, fishRate, fishStar, fishName, fishRank)
};

}  // namespace game
