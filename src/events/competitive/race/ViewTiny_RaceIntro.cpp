/*
 * Shows the text for one kind of race, chosen by the number of the kind, followed by a general
 * part that contains the player's race time.
 */
#include "events/competitive/race/ViewTiny_RaceIntro.h"

#include "engine/widgets.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_RaceIntro, IView_Tiny)

void ViewTiny_RaceIntro::Show(RaceType type) {
  Open();
  // Other values get an empty text instead of a key made from their number.
  const bool isKnown = type > RaceType::Null && type <= RaceType::INTEGRATION;
  m_lblIntroduce->text(!isKnown ? ""
                                : LocalizationFishS::Get("_RaceIntro" + std::to_string(+type)) + "\n\n" +
                                      LocalizationFishS::Get("_RaceInfoDesc", {zq_UserInfo::GetUserRaceTime()}));
}

}  // namespace game
