// The page of one lure or line: its values, buying more of it, and putting it on.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;
class IconItem;
enum class BagViewItemType;
struct Equip;
struct StoreItem;
struct zq_PropData;

class UI_LureLineInfo : public Component {
 public:
  ActionDefault ActOut;  // after the item has been put on; only where two are compared, so nothing more to compare
  // `equip` is the player's own, or none. Without an item nothing shows.
  void OpenItemInfo(const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip);
  void ReFreshItemInfo();  // with what the player has now

 protected:
  void OnStarted() override;
  void FixedTick() override;

 private:
  struct Value {
    const char* name;
    float now, most;
  };
  void Renew() { ReFreshItemInfo(); }
  std::vector<Value> Values() const;
  void SetBuyItemMoney();
  void SetAttribute();
  void IsHideBtnEquip();
  void ShowBuyUI();
  void Buy();
  void Bought();
  void PutOn();
  void LockAnim();
  void StampAnim();

  BagViewItemType m_ItemType{};
  Ptr<StoreItem> m_ItemData;
  Ptr<Equip> m_Equip;
  Ptr<zq_PropData> m_Data;
  int m_gold = 0, m_jewels = 0;  // the price of a pack
  bool IsEquipItem = false, isPlayAnim = false;
  int _lastCount = 0;
  float _rate = 0;  // how many have been counted up

  Ref<Label> m_EquipName, m_EquipNum, m_TipEquip, m_lblPrice;
  Ref<Sprite> m_EquipBg, m_SprMoneyIcon, m_Lock, spr_BuyAnimBg;
  Ref<IconItem> m_EquipIcon, icon_BuyAnim;
  Ref<ClickDad> m_BtnEquipItem, m_BtnBuyItem, m_BtnGetChannel, BtnComEquip;
  std::vector<Ref<Label>> m_EquipAttributeName, m_EquipAttribute;
  std::vector<Ref<Sprite>> m_EquipAttributePro;
  Ref<TweenAlpha> tween_LockDisappear;
  Ref<Node> transform_BuyAnim;
  FIELDS(UI_LureLineInfo, m_EquipName, m_EquipNum, m_TipEquip, m_lblPrice, m_EquipBg, m_SprMoneyIcon, m_Lock,
         spr_BuyAnimBg, m_EquipIcon, icon_BuyAnim, m_BtnEquipItem, m_BtnBuyItem, m_BtnGetChannel, BtnComEquip,
         m_EquipAttributeName, m_EquipAttribute, m_EquipAttributePro, tween_LockDisappear, transform_BuyAnim)
  OPERATIONS(UI_LureLineInfo, Renew)
};

}  // namespace game
