/*
 * Supplies another set of stamps, places and times to IViewInGame_Success and adds no behaviour of
 * its own.
 */
#include "fishing/results/ViewInGame_SuccessB.h"

#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewInGame_SuccessB, IViewInGame_Success)

using enum FishStampType;

// The stamps lie in a column.
constexpr CatchForm kForm{
    .stamps = {FishReward_New, FishReward_NewRecord, FishReward_Big, FishReward_Special, FishReward_Boss},
    .places = {Vec3(250, 250, 0), Vec3(250, 160, 0), Vec3(250, 70, 0), Vec3(250, -20, 0)},
    .untilChoice = 2.2F,
    .untilStamps = 1.5F,
    .goldenFrom = 3,
    .stampsAll = true,
    .stampsShine = false,
    .opensByClip = false};

// Takes this file's kForm; a constexpr at namespace scope has internal linkage, so the other
// form's constant of that name does not clash.
ViewInGame_SuccessB::ViewInGame_SuccessB() : IViewInGame_Success(kForm) {}

Ref<ViewInGame_SuccessB> ViewInGame_SuccessB::Instance() { return SingleView<ViewInGame_SuccessB>::Instance(); }

}  // namespace game
