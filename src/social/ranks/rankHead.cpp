/*
 * Shows a fish's picture, rarity, stars and name. Scale and rarity come from the fish's record, so
 * `fishID` must be one that zq_GameData knows.
 */
#include "social/ranks/rankHead.h"

#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/widgets/fishGrades.h"

namespace game {

REGISTER(RankHead, Component)

void RankHead::Show(const std::string& fishID, int grade) {
  constexpr float size = 0.6F;
  constexpr int gold = 4;  // stars
  const Ptr<zq_FishData> fish = zq_GameData::GetFish(fishID);
  fishIcon->spriteName(fishID);
  fishIcon->node()->localScale(fish->m_fLoadingFishSize * size);
  fishRate->sprite = ZqUtil::RarityPicture(fish->m_iRareRate);
  // Grades count from 0: grade 2 lights three silver stars, grade 3 four gold ones. The sprites
  // beyond that number get the empty star.
  const int stars = grade + 1;
  for (std::size_t i = 0; i < fishStar.size(); ++i) {
    const char* const lit = stars < gold ? "icon/star_silver" : "icon/star_gold";
    fishStar[i]->sprite = static_cast<int>(i) < stars ? lit : "icon/star_empty";
  }
  fishName->text(LocalizationFishS::Get(fishID));
  fishRank->text(LocalizationFishS::Get("_FishRank"));
  for (const Ref<Label>& label : {fishName, fishRank}) {
    ZqUtil::SetLblShadow(label, {0.713F, 0.3F, 0.15F}, 1, {0, -2, 0});
  }
}

}  // namespace game
