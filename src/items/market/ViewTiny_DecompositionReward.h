// Hands out what the market has made. It stays until the player has taken it; only after a refusal it can be closed,
// and comes again when the market opens.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class MarketItem;

class ViewTiny_DecompositionReward : public IView_Tiny {
 public:
  void Initialize(ActionDefault action);  // runs when the player has taken it

 protected:
  void OnCreated() override;

 private:
  void GetReward();

  Ref<MarketItem> item;
  Ref<Label> lbl_Count;
  Ref<ClickDad> btn_GetReward, closeBtn;
  ActionDefault _act;
  FIELDS(ViewTiny_DecompositionReward, item, lbl_Count, btn_GetReward, closeBtn)
};

}  // namespace game
