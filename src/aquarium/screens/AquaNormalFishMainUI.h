// The fish of the shown tank, its free places, and what widens it.
#pragma once

#include "aquarium/screens/AquaListUI.h"

namespace game {

class AquaNormalFishMainUI : public AquaListUI {
 public:
  static constexpr AquaUIInterface Kind = AquaUIInterface::NormalFishMainUI;
  AquaUIInterface AquaUiType() const override { return Kind; }
  bool IsNextUIClose() const override { return false; }
  static void Refresh();  // the one that is there

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void UpdateUi() override;

 private:
  void ShowActivityCoinTip(const struct KeyValuesUpdate& change);

  Ref<Label> MLblNum, lblWarnGetTip;
  Ref<ClickDad> MBtnSellAllFish, MBtnSellAdultFish;
  Ref<Node> goAvtivityCoinTip;
  FIELDS(AquaNormalFishMainUI, MLblNum, lblWarnGetTip, MBtnSellAllFish, MBtnSellAdultFish, goAvtivityCoinTip)
};

}  // namespace game
