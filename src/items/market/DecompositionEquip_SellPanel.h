// What the player can have taken apart, and his locks against it.
#pragma once

#include "items/market/MarketPanel.h"

namespace game {

class ClickDad;
class MarketItem;
struct Equip;
struct KeyValuesUpdate;

class DecompositionEquip_SellPanel : public MarketPanel {
  FIELDS(DecompositionEquip_SellPanel)
};

class DecompositionEquipItem_Sell : public MarketCell {
 public:
  void Initialize(const Ptr<StoreItem>& item) override;

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  void HandleMessage(KeyValuesUpdate v);
  void ChangeLockState(bool isinlock);
  void Tapped();
  void EquipLock();

  Ptr<Equip> m_EquipProp;  // the player's own, or none
  bool isInLock = false;   // a tap locks
  Ref<MarketItem> item;
  Ref<Label> m_nUpLv, m_Debris;
  Ref<Sprite> m_DebrisBg, spr_Lock, spr_EquipLock;
  Ref<Slider> DebrisSlider;
  Ref<ClickDad> btn;
  FIELDS(DecompositionEquipItem_Sell, item, m_nUpLv, m_Debris, m_DebrisBg, spr_Lock, spr_EquipLock, DebrisSlider, btn)
};

}  // namespace game
