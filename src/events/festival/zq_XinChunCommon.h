// The spring festival's knots and what they buy. The server's reply is always the whole state, m_SpeData.
#pragma once

#include "core/Callbacks.h"

namespace game {

struct zq_RedPackData;

struct zq_XinChunCommon {
  static void UpdateSignIn(const ActionDefault& action);  // asks how the player stands; then the action runs
  static void GiveRedPack(const Ptr<zq_RedPackData>& packet);
};

}  // namespace game
