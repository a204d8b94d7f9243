// What the pages of a rod or reel have in common: its card with its values, and making and upgrading it level by level.
#pragma once

#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/BaseItemInfo.h"

namespace game {

class ClickDad;
enum class BagViewItemType;
struct Equip;
struct EquipSkinData;
struct ResEquipItem;
struct StoreItem;
struct Trial;
struct zq_PropData;

class GearPage : public Component {
 public:
  // `equip` is the player's own, or none.
  void OpenItemInfo(const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip, bool isRefresh);
  void SetItemInfo();
  void PlayAttributeAnim() { bars->PlayAttributeAnim(); }

  virtual void EquipItem() = 0;
  void Synthetic();
  void Upgrade(int state);
  void EquipGetRoad();
  void PlayAnimForNotLv();

  Ref<Label> lbl_Battle1;  // its strength; set by a popup that shows it
  Ref<ClickDad> m_BtnSynth, m_BtnLvUp, m_BtnGetItemMethod, m_BtnEquip;

 protected:
  void OnStarted() override;
  void Tick() override;
  virtual GearRows Rows() const { return GearRows(m_Equip); }  // that its card shows
  virtual void ShowSteps();
  virtual void ShowState() = 0;  // what can be done with it
  // The strength, and whether it is in use, can be put on or isn't there: as a trial lends it, or as the player's own.
  void ShowChosen(const Ptr<Trial>& trial, bool isInUse);
  void Reopen();
  void ShowWays(const ActionDefault& closed);  // where to get it

  BagViewItemType m_ItemType{};
  Ptr<StoreItem> m_ItemData;
  Ptr<Equip> m_Equip;                     // the player's own, or one without a level
  Ptr<zq_PropData> m_Data, m_NextLvData;  // rows of the present level and of the next; none at the last
  Ptr<EquipSkinData> skinData;
  bool IsEquipItem = false;
  bool canPlayLight = false;  // the next step can be taken
  Ref<BaseItemInfo> card;
  Ref<Label> m_hint;

 private:
  void GoItemUp(LvUpType UpType);

  GearValues m_values;
  int m_debris = 0;  // held
  int m_gold = 0;    // that the prices have been shown for
  Ref<AttributeBars> bars;
  Ref<Node> m_LvUpObj, m_SynthesisObj, m_SprArrow, m_BtnObj;
  Ref<Picture> m_texLight;
  Ref<Label> m_LvUpNeedMon, m_TipEquip;
  std::vector<Ref<Label>> m_EquipAddAbility;
  FIELDS(GearPage, lbl_Battle1, m_BtnSynth, m_BtnLvUp, m_BtnGetItemMethod, m_BtnEquip, card, m_hint, bars, m_LvUpObj,
         m_SynthesisObj, m_SprArrow, m_BtnObj, m_texLight, m_LvUpNeedMon, m_TipEquip, m_EquipAddAbility)
};

}  // namespace game
