// The page of one rod or reel in the bag. Beside its own card stand those of its trials, and the player wears what he
// has chosen of them.
#pragma once

#include "items/equipment/page/GearPage.h"

namespace game {

class Carousel;
class SkinScaleCtr;
struct ResEquipItem;

class UI_RodReelInfo : public GearPage {
 public:
  void SetObjActive(const Ptr<Trial>& trial);  // what the player has chosen: a trial, or none for the item itself
  void EquipItem();
  void _UpgToMax();

 protected:
  void OnStarted() override;
  void Tick() override;
  void ShowState() override;

 private:
  void CreateTrialUI();
  void Compare();
  void PutOn(const ResEquipItem& reply);
  void ShowPriceToMax();

  Ptr<Trial> _trial;
  std::string m_cardsOf;  // the item and its skin that the cards have been made for
  int m_gold = 0;         // that the price has been shown for
  Ref<Carousel> cards;
  Ref<Grid> MTrialGrid;
  Ref<SkinScaleCtr> MScaleCtr;  // the item's own card
  Ref<ClickDad> m_more;         // shows that there are trials, and leads to the first
  Ref<ClickDad> m_BtnUpgMax, BtnComEquip;
  Ref<Label> m_UpgMaxNeedMon;
  Ref<Node> m_TrialTip;
  Ref<Node> m_wear;  // "Use" or "In use", moved as one: a lesson may hold the button itself
  FIELDS(UI_RodReelInfo, cards, MTrialGrid, MScaleCtr, m_more, m_BtnUpgMax, BtnComEquip, m_UpgMaxNeedMon, m_TrialTip,
         m_wear)
};

}  // namespace game
