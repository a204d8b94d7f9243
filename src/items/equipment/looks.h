// The looks of rods and reels: skins and effects that the player can wear for a time.
#pragma once

#include <string_view>
#include <vector>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct Equip;
struct EquipEffectData;
struct EquipEffects;
struct EquipSkinData;
struct EquipSkins;

namespace ZqUtil {

// Looks that the player can wear now.
std::vector<Ptr<EquipSkins>> GetEquipSkinData(std::string_view EquipID);
std::vector<Ptr<EquipEffects>> GetEquipEffectData(std::string_view EquipID);
// Whether the time of the worn one may be over; the server knows for sure.
bool GetEquipSkinTime(const Ptr<Equip>& equip);
bool GetEquipEffectTime(const Ptr<Equip>& equip);
bool IsUsrSkin();  // of the worn rod or reel
bool IsUsrEffect();
// The row of a look; none for the one that an item is made with.
Ptr<EquipSkinData> IdIsSkin(std::string_view id);
Ptr<EquipEffectData> IdIsEffect(std::string_view id);

}  // namespace ZqUtil

}  // namespace game
