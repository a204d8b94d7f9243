// The page of a rod or reel beside that of another: without trials to choose from, and a step at a time.
#pragma once

#include "items/equipment/page/GearPage.h"

namespace game {

struct ResEquipItem;

class UI_EquipInfo : public GearPage {
 public:
  ActionDefault ActOut;   // once it has been put on
  ActionDefault RoadOut;  // once the player has seen where to get it
  Ptr<Trial> lentAs;      // the trial that it is shown with; none: the item itself

 protected:
  void OnStarted() override;
  GearRows Rows() const override { return GearRows(m_Equip, lentAs); }
  void ShowState() override;

 private:
  void EquipItem();
  void PutOn(const ResEquipItem& reply);
};

}  // namespace game
