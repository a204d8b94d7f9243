/*
 * Defines the four loaders for rod, reel, lure and line, each a NOT_BUILT() call.
 */
#include "fishing/round/InGameCoreCtrlV2.h"

#include "engine/log.h"

namespace game {

void InGameCoreCtrlV2::LoadRod() { NOT_BUILT(); }
void InGameCoreCtrlV2::LoadReel() { NOT_BUILT(); }
void InGameCoreCtrlV2::LoadLure() { NOT_BUILT(); }
void InGameCoreCtrlV2::LoadLine() { NOT_BUILT(); }

}  // namespace game
