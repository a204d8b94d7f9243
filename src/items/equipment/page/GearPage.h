// What the pages of a rod or reel have in common: its card with its values, and making and upgrading it level by level.
#pragma once

#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/BaseItemInfo.h"

namespace game {

class ClickDad;
struct Equip;
struct EquipSkinData;
struct StoreItem;
struct Trial;
struct zq_PropData;

class GearPage : public Component {
 public:
  // `equip` is the player's own, or none. Without `isRefresh` what the page shows stays as it is.
  void OpenItemInfo(const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip, bool isRefresh);
  void SetItemInfo();
  void PlayAttributeAnim() { bars->PlayAttributeAnim(); }

  void Synthetic();
  void Upgrade(int state);
  void EquipGetRoad();
  void PlayAnimForNotLv();

  Ref<ClickDad> m_BtnEquip;

 protected:
  void OnStarted() override;
  void Tick() override;
  virtual GearRows Rows() const { return GearRows(m_Equip); }  // that its card shows
  virtual void ShowState() = 0;                                // what can be done with it
  // The strength, and whether it is in use, can be put on or isn't there: as a trial lends it, or as the player's own.
  void ShowChosen(const Ptr<Trial>& trial, bool isInUse);
  void Reopen();
  void ShowWays(const ActionDefault& closed);  // where to get it

  Ptr<StoreItem> m_ItemData;
  Ptr<Equip> m_Equip;                     // the player's own, or one without a level
  Ptr<zq_PropData> m_Data, m_NextLvData;  // rows of the present level and of the next; none at the last
  Ptr<EquipSkinData> skinData;
  bool IsEquipItem = false;
  bool canPlayLight = false;  // the next step can be taken
  Ref<BaseItemInfo> card;
  Ref<ClickDad> m_BtnLvUp, m_BtnGetItemMethod;
  Ref<Label> m_hint;

 private:
  void Renew();  // what comes in with a clip stays until its end
  void ShowSteps();
  void GoItemUp(LvUpType UpType);

  Ref<AttributeBars> bars;
  Ref<ClickDad> m_BtnSynth;
  Ref<Node> m_LvUpObj, m_SynthesisObj, m_SprArrow, m_BtnObj;
  Ref<Picture> m_texLight;
  Ref<Label> lbl_Battle1;  // its strength
  Ref<Label> m_LvUpNeedMon, m_TipEquip;
  std::vector<Ref<Label>> m_EquipAddAbility;
  FIELDS(GearPage, lbl_Battle1, m_BtnEquip, card, m_BtnLvUp, m_BtnGetItemMethod, m_hint, bars, m_BtnSynth, m_LvUpObj,
         m_SynthesisObj, m_SprArrow, m_BtnObj, m_texLight, m_LvUpNeedMon, m_TipEquip, m_EquipAddAbility)
  OPERATIONS(GearPage, Renew)
};

}  // namespace game
