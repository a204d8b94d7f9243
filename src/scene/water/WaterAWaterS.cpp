#include "scene/water/WaterAWaterS.h"

#include "engine/log.h"
#include "engine/world.h"

namespace game {

REGISTER(WaterAWaterS, Component)

void WaterAWaterS::LoadOn(std::vector<Ptr<Texture>>) { NOT_BUILT(); }
void WaterAWaterS::Pause() { NOT_BUILT(); }
void WaterAWaterS::Resume() { NOT_BUILT(); }
void WaterAWaterS::Init() { NOT_BUILT(); }
void WaterAWaterS::Fill(int) { NOT_BUILT(); }

}  // namespace game
