// The page of one rod or reel: its values, and all that the player does with it. It is made from parts, upgraded level
// by level, worn, or tried out at a higher level for a time.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"
#include "items/equipment/UpgradeToMax.h"
#include "items/equipment/card/GearValues.h"
#include "items/equipment/card/LvUpType.h"

namespace game {

class AttributeBars;
class BaseItemInfo;
class Carousel;
class ClickDad;
class SkinScaleCtr;
enum class BagViewItemType;
struct Equip;
struct EquipSkinData;
struct ResEquipItem;
struct StoreItem;
struct Trial;
struct zq_PropData;

class UI_RodReelInfo : public Component {
 public:
  // `equip` is the player's own, or none.
  void OpenItemInfo(const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip, bool isRefresh);
  void SetItemInfo();
  void SetObjActive(const Ptr<Trial>& trial);  // what the player has chosen: a trial, or none for the item itself
  void PlayAttributeAnim();

  // --- What the player does (actions.cpp)
  virtual void EquipItem();
  void Synthetic();
  void Upgrade(int state);
  void _UpgToMax();
  void EquipGetRoad();
  void PlayAnimForNotLv();

  Ref<Label> lbl_Battle1;  // its strength; set by a popup that shows it
  Ptr<Trial> lentAs;       // the trial that a page without cards shows of what isn't worn; none: the item itself
  Ref<ClickDad> m_BtnSynth, m_BtnLvUp, m_BtnUpgMax, m_BtnGetItemMethod, m_BtnEquip, BtnComEquip;

 protected:
  void OnStarted() override;
  void Tick() override;
  void Reopen();
  void ShowWays(const ActionDefault& closed);  // where to get it
  virtual void ShowState();
  virtual void PutOn(const ResEquipItem& reply);
  bool IsLent() const;  // and shown so, on a page without cards
  Ptr<StoreItem> m_ItemData;
  Ptr<::game::Equip> m_Equip;  // the player's own, or one without a level

 private:
  void CreateTrialUI();  // trialCards.cpp
  void ShowSteps();
  bool IsHeld() const;
  bool IsGliding() const;  // between two cards: what is chosen is open, and nothing can be done
  void GoItemUp(LvUpType UpType);

  BagViewItemType m_ItemType{};
  Ptr<zq_PropData> m_Data, m_NextLvData;  // rows of the present level and of the next; none at the last
  GearValues m_values;
  UpgradeToMax upgToMax;
  Ptr<EquipSkinData> skinData;
  Ptr<Trial> _trial;
  int m_debris = 0;  // held
  int m_gold = 0;    // that the prices have been shown for
  bool IsEquipItem = false;
  bool canPlayLight = false;  // the next step can be taken

  // The item's own card, and beside it those of its trials.
  Ref<Carousel> cards;
  Ref<Grid> MTrialGrid;
  Ref<SkinScaleCtr> MScaleCtr;
  Ref<ClickDad> m_more;   // shows that there are some, and leads to the first
  std::string m_cardsOf;  // the item and its skin that they have been made for

  Ref<BaseItemInfo> card;
  Ref<AttributeBars> bars;
  Ref<Node> m_LvUpObj, m_SynthesisObj, m_SprArrow, m_BtnObj, m_TrialTip;
  Ref<Node> m_wear;  // "Use" or "In use", moved as one: a lesson may hold the button itself
  Ref<Picture> m_texLight;
  Ref<Label> m_LvUpNeedMon, m_UpgMaxNeedMon, m_TipEquip, m_hint;
  std::vector<Ref<Label>> m_EquipAddAbility;
  FIELDS(UI_RodReelInfo, lbl_Battle1, m_BtnSynth, m_BtnLvUp, m_BtnUpgMax, m_BtnGetItemMethod, m_BtnEquip, BtnComEquip,
         card, bars, m_LvUpObj, m_SynthesisObj, m_SprArrow, m_BtnObj, m_TrialTip, m_wear, m_texLight, m_LvUpNeedMon,
         m_UpgMaxNeedMon, m_TipEquip, m_hint, m_EquipAddAbility, cards, m_more, MTrialGrid, MScaleCtr)
};

}  // namespace game
