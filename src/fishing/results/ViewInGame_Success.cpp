/*
 * Supplies one form of the result screen as plain data, while the behaviour comes from
 * IViewInGame_Success.
 */
#include "fishing/results/ViewInGame_Success.h"

#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewInGame_Success, IViewInGame_Success)

using enum FishStampType;

// The stamps lie at both sides of the fish.
constexpr CatchForm kForm{
    .stamps = {FishReward_Boss, FishReward_New, FishReward_NewRecord, FishReward_Special, FishReward_Big},
    .places = {Vec3(240, 196, 0), Vec3(-240, 196, 0), Vec3(240, 66, 0), Vec3(-240, 66, 0)},
    .untilChoice = 1,
    .untilStamps = 0.5F,
    .goldenFrom = 4,
    .stampsAll = false,
    .stampsShine = true,
    .opensByClip = true};

// kForm has static storage, so it outlives the screen whether the base keeps a reference or a
// copy.
ViewInGame_Success::ViewInGame_Success() : IViewInGame_Success(kForm) {}

Ref<ViewInGame_Success> ViewInGame_Success::Instance() { return SingleView<ViewInGame_Success>::Instance(); }

}  // namespace game
