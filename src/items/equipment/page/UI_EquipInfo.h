// The page of a rod or reel beside that of another: without trials, and a step at a time.
#pragma once

#include "items/equipment/page/UI_RodReelInfo.h"

namespace game {

class UI_EquipInfo : public UI_RodReelInfo {
 public:
  ActionDefault ActOut;   // once it has been put on
  ActionDefault RoadOut;  // once the player has seen where to get it
  void EquipItem() override;

 protected:
  void OnStarted() override;
  void ShowState() override;
  void PutOn(const ResEquipItem& reply) override;
};

}  // namespace game
