/*
 * Explains one skill, finding its texts by the digits in its picture's name.
 */
#include "events/competitive/hero/ViewTiny_ActHeroSkill.h"

#include "engine/widgets.h"
#include "events/competitive/hero/HeroFacts.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_ActHeroSkill, IView_Tiny)
REGISTER(ViewTiny_ActHeroActivity_Des, IView_Tiny)

void ViewTiny_ActHeroSkill::Open(const std::string& id) {
  // In "AHSkill_Monster2_4" the third letter from the end is hero 2, the last is skill 4:
  // "Fish_10_02_skilldes_04".
  const int hero = id.at(id.size() - 3) - '0';
  m_icon->sprite = id;
  m_lblName->text(LocalizationFishS::Get(HeroFacts::Key(hero, std::string("skillname_0") + id.back())));
  m_lblDes->text(LocalizationFishS::Get(HeroFacts::Key(hero, std::string("skilldes_0") + id.back())));
  IView_Tiny::Open();
}

}  // namespace game
