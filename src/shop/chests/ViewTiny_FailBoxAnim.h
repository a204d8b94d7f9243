// Comfort for a lost fish: a chest opens, and golden chests are offered.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class OpeningChest;

class ViewTiny_FailBoxAnim : public IView_Tiny {
 public:
  void In() override;

 protected:
  void OnCreated() override;

 private:
  Routine BoxAnimEnd();

  Ref<OpeningChest> chest;
  Ref<Node> go_Offer;
  Ref<Label> lbl_BuyOnePrice, lbl_BuytenPrice, lbl_DisCountOne, lbl_DisCountTen;
  Ref<Node> go_DisCountOne, go_DisCountTen;
  Ref<ClickDad> btn_Buyone, btn_Buyten, btn_ShowMore;
  FIELDS(ViewTiny_FailBoxAnim, chest, go_Offer, lbl_BuyOnePrice, lbl_BuytenPrice, lbl_DisCountOne, lbl_DisCountTen,
         go_DisCountOne, go_DisCountTen, btn_Buyone, btn_Buyten, btn_ShowMore)
};

}  // namespace game
