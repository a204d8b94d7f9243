#include "fishing/round/scene/TwinkleObject.h"

#include "engine/log.h"

namespace game {

REGISTER(TwinkleObject, Component)

void TwinkleObject::Init() { NOT_BUILT(); }
void TwinkleObject::StartTwinkleEffect(FIGHTING_MSG) { NOT_BUILT(); }
void TwinkleObject::UpdateAfterLine() { NOT_BUILT(); }
void TwinkleObject::DisableTwinkleEffectAll() { NOT_BUILT(); }

}  // namespace game
