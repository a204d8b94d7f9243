// What the skins and the effects of rods and reels differ in.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {
using namespace engine;

enum class BagViewItemType;
enum class ChangeEquipType;
struct Equip;
struct StoreItem;

struct LookKind {
  static const LookKind Skins, Effects;

  struct Look {
    std::string id, end;  // its last digit is its number
    bool isNew = false;
  };
  using Answered = Callback<void(int state, const Ptr<Equip>& item)>;

  const char* prefix;  // of the ids
  int Equip::* worn;   // the number
  ChangeEquipType change;
  std::vector<Look> (*owned)(const std::string& item);
  std::string (*picture)(const std::string& look);
  std::vector<float> (*adds)(std::string_view look, BagViewItemType kind);
  std::vector<float> (*wornAdds)(const Ptr<Equip>& equip, const StoreItem& item);
  void (*wear)(const std::string& item, const std::string& look, const Answered& answered);
  void (*notice)(const std::string& item, const std::string& look);  // the player has seen it
};

}  // namespace game
