#include "items/ViewTiny_ComEquipDetails.h"

#include "data/Equip.h"
#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_ComEquipDetails, IView_Tiny)

void ViewTiny_ComEquipDetails::Open(std::string_view, std::string_view, std::string_view, const Ptr<Equip>&) {
  NOT_BUILT();
}

}  // namespace game
