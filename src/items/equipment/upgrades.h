// Upgrades of rods and reels, and how the fishing scene follows what is worn.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

enum class BagViewItemType;
enum class ChangeEquipType;
enum class zq_PropType : int;
struct ResUpgradeEquip;
struct zq_PropData;

namespace ZqUtil {

// Shows what the last change of equipment did to the player's values, if it did anything.
void PlayAttributeChangeAnim();  // after an upgrade
void PlayAttributeChangeAnim(ChangeEquipType type);

// With the row of the next level; state 1 goes as far as the debris lasts.
void UpgradeEquip(ActionGeneric<std::vector<Any>> act, int state, const Ptr<zq_PropData>& m_Data,
                  BagViewItemType m_viewItemType);
void RefreshEquipInfo(const Ptr<ResUpgradeEquip>& res);  // after success
// In the fishing scene: what is worn now, after a change of one item, or of rod and reel with one press.
void UpdateEquipInGame(zq_PropType equipType);
void OneKeyUpdateEquipInGame(zq_PropType equipType);
std::string GetEquipGroup();  // "ocean", "lake" or "river", as chosen in the bag

}  // namespace ZqUtil

}  // namespace game
