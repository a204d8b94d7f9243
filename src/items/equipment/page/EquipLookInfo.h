// The looks that the player has for a rod or reel, as cards, and wearing them: its skins, or its effects.
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class Carousel;
class ClickDad;
class GearChoice;
struct Equip;
struct LookKind;
struct StoreItem;
struct zq_PropData;

class EquipLookInfo : public Component {
 public:
  // `equip` is the player's own, or none.
  void Init(const LookKind& kind, const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip);

 protected:
  void OnCreated() override;

 private:
  struct Card {
    std::string look;
    Ref<GearChoice> choice;
  };
  void ShowNext();
  void Choose(const std::string& look);
  void ShowValues();
  void Wear();
  void Worn(int state, const Ptr<Equip>& item);
  void Renew();  // another look may be worn now
  int WornNumber() const;

  const LookKind* m_kind = nullptr;
  Ptr<StoreItem> mItemData;
  Ptr<Equip> mEquip;
  Ptr<zq_PropData> MData;  // the row of its level
  std::vector<Card> m_made;
  std::string m_chosen;  // the look in the middle

  Ref<Carousel> cards;
  Ref<Grid> MSkinGrid;
  Ref<ClickDad> MBtnEquip, m_next;
  Ref<Node> MEquiped;
  FIELDS(EquipLookInfo, cards, MSkinGrid, MBtnEquip, m_next, MEquiped)
  OPERATIONS(EquipLookInfo, Renew)
};

}  // namespace game
