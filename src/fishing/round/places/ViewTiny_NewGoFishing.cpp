#include "fishing/round/places/ViewTiny_NewGoFishing.h"

#include "engine/log.h"

namespace game {

void ViewTiny_NewGoFishing::HideGuide() { NOT_BUILT(); }

}  // namespace game
