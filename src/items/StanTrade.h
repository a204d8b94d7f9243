// What a cast, a sale or a drop does to the bag.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {
using namespace engine;

enum class zq_PropType : int;
struct CouponDrop;
struct Equip;
struct ResConsume;
struct ResSellEquip;

struct StanTrade {
  // Takes over what the server says is left of the spent items, and the energy.
  static void ConsumeN(const Ptr<ResConsume>& res, bool consumeEnergy, std::string_view reason);
  static void EnergyConsume(int energy, std::string_view energyTime, std::string_view reason);

  // What came up with a fish is taken and shown. After that the hand points a beginner to his aquarium; `isLevelUp`:
  // the catch has raised his level.
  static void JudgeGetDropItem(const Ptr<Equip>& item, bool isLevelUp = false);
  static void JudgeGetDropCNGreenItem(const Ptr<Equip>& item);  // of the green festival
  static void CNGreenGetDropItem(const Ptr<Equip>& item);
  static void CouponGetDropItem(const CouponDrop& drop, bool isLevelUp);  // only shown; coupons come by themselves

  // An owned rod or reel becomes another one, with all that it has. False when the player has none.
  static bool EvolutionEquip(zq_PropType itemType, std::string_view OldItemID, const std::string& EvolutionItemID);
  // A sale's answer: the whole bag and the gold.
  static void SellItem_Net(const std::string& itemID, const Ptr<ResSellEquip>& res, ActionDefault act);
  // Whether an upgrade for gold succeeds, after so many failures.
  static bool CalcUpgradeSuccess(bool isGold, int upgradeNum, int UpgFailNum);
};

}  // namespace game
