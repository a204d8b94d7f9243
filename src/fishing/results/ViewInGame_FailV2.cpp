#include "fishing/results/ViewInGame_FailV2.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewInGame_FailV2, IView_Tiny)

Ref<ViewInGame_FailV2> ViewInGame_FailV2::Instance() { return NOT_BUILT(); }
void ViewInGame_FailV2::Shit() { NOT_BUILT(); }
void ViewInGame_FailV2::ActHeroShit() { NOT_BUILT(); }
void ViewInGame_FailV2::EqpChaShit() { NOT_BUILT(); }
void ViewInGame_FailV2::Quit() { NOT_BUILT(); }
void ViewInGame_FailV2::JudgeRefreshEquipInfo() { NOT_BUILT(); }

}  // namespace game
