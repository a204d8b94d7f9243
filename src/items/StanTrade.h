// What a cast, a sale or a drop does to the bag.
#pragma once

#include <string_view>

#include "engine/values.h"

namespace game {
using namespace engine;

struct CouponDrop;
struct Equip;
struct ResConsume;

struct StanTrade {
  // Takes over what the server says is left of the spent items, and the energy.
  static void ConsumeN(const Ptr<ResConsume>& res, bool consumeEnergy, std::string_view reason);
  static void EnergyConsume(int energy, std::string_view energyTime, std::string_view reason);
  static void JudgeGetDropItem(const Ptr<Equip>& item);     // it came up with a fish
  static void CouponGetDropItem(const CouponDrop& coupon);  // so did this; the player has it already
};

}  // namespace game
