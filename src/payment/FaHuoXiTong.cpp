/*
 * Defines the shared Instance, null until OnCreated sets it, and registers the component.
 */
#include "payment/FaHuoXiTong.h"

#include "engine/log.h"

namespace game {

Ref<FaHuoXiTong> FaHuoXiTong::Instance;
REGISTER(FaHuoXiTong, Component)

void FaHuoXiTong::LoadPayData() { NOT_BUILT(); }

}  // namespace game
