// What the bag shows, and the rules that all windows ask about owned gear: what can be upgraded, and what its values
// are.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/fwd.h"
#include "engine/values.h"
#include "items/equipment/UpgradeToMax.h"

namespace game {
using namespace engine;

enum class BagViewItemType;
enum class zq_PropType : int;
struct Equip;
struct StoreItem;

struct BagDataTool {
  using List = std::vector<Ptr<StoreItem>>;

  // --- The items that the bag lists, owned or not; made once, when the tables are there
  static inline List BagRodItem, BagReelItem, BagLineItem, BagLureItem;
  static void GetListItem();
  static List GetDataFromShop(BagViewItemType itemType);
  // Rods for sea, lake and river, reels for sea, lake and river, lines, lures; each in the order in which it shows.
  static const std::array<List, 8>& GetAllItenList();
  static Ptr<StoreItem> GetStoreBase(BagViewItemType itemType, std::string_view itemId);

  // --- Owned gear that can take its next step now
  static inline std::vector<Ptr<Equip>> m_equipSysth, m_equipUpgrade, m_equipAdvance;  // made, upgraded, advanced
  static inline std::vector<int> typeNum;                                              // how many of each
  static std::vector<int> GetCanLvUpItem();                                            // counts them anew
  static bool EquipCanUpgrade(std::string_view itemId);
  // The parts that its next level takes, or making it when the player has none; none at the last level.
  static std::optional<int> PartsForNext(const StoreItem& item, const Ptr<Equip>& owned);
  // With the row of its next level.
  static UpgradeToMax CanUpgNum(const Ptr<Equip>& equip, const Ptr<zq_PropData>& propData, BagViewItemType m_ItemType);
  // Lets the hand point at the item's cell in the bag, if it can be upgraded.
  static void GetSameWaterEquip(const Ptr<zq_PropData>& propData);

  // --- Values of a rod or reel, in the order of GetAttributeNames; empty without a row
  static std::vector<std::string> GetAttributeNames(BagViewItemType kind);  // text keys
  // With its strength as the fifth.
  static std::vector<float> GetItemAttribute(const Ptr<zq_PropData>& data, BagViewItemType a);
  static std::vector<float> GetItemMinAttribute(const Ptr<zq_PropData>& data, BagViewItemType m_ItemType);
  static std::vector<float> GetItemMaxAttribute(const Ptr<zq_PropData>& data, BagViewItemType m_ItemType);
  // What the worn skin or effect adds; for an item that the player doesn't have, that of its own look.
  static std::vector<float> SkinAddAttribute(const Ptr<Equip>& equip, const StoreItem& Item);
  static std::vector<float> EffectAddAttribute(const Ptr<Equip>& equip, const StoreItem& Item);
  static std::vector<float> GetSkinAttribute(std::string_view skinId, BagViewItemType a);
  static std::vector<float> GetEffectAttribute(std::string_view effectId, BagViewItemType a);
  static std::vector<std::string> GetItemAbility(const Ptr<zq_PropData>& data);  // its extra abilities, in words
  // How many of the three marks of speed are lit; shows so many.
  static int GetSpeed(const std::vector<Ref<Sprite>>& m_sprSpeed, float speed);

  // --- What the player has
  static int GetCountEachType(zq_PropType type);     // with those of which he has only parts
  static std::vector<Ptr<Equip>> GetCurEquipList();  // worn: rod, reel, line, lure; none for what he doesn't have
  static std::array<std::string, 4> Worn();          // their ids, by which a change is noticed
  static bool IsEquipLock(std::string_view id);
  // Whether a rod or reel is made for the water of the present place.
  static bool IsEquipAdaptWater(std::string_view itemId);
};

}  // namespace game
