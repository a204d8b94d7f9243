// Sells a tank, or a larger one in place of a tank that the player has.
#pragma once

#include <string>
#include <string_view>

#include "aquarium/screens/IAquaUI.h"

namespace game {

class ClickDad;
struct zq_Data_Aquarium;

ENUM(UPDATE_WAY, UPDATE1_EXPAND, UPDATE2_OTHER, UPDATE3_MOVE, UPDATE4_SET_MAIN, UPDATE5_SALE)

class ViewTiny_BuyofAqua : public IView_Tiny {
 public:
  void Init(std::string_view strAquaId, UPDATE_WAY eBuyWay, bool bFromMove);
  void In() override;
  void Out() override;
  ActionDefault OutAct;
  // In place of a screen of the aquarium, which comes back after it.
  static void Offer(const std::string& tank, AquaUIInterface screen);

 protected:
  void OnCreated() override;

 private:
  void YesButtonClick();
  void OnAnswered(int result);

  std::string m_strAquaID;
  bool isExpansion = false;
  Ptr<zq_Data_Aquarium> m_price;  // whose price it is
  Ref<Label> promptLabel, nameLabel, desLabel, nowCountLabel, nextCountLabel, countLabel;
  Ref<Sprite> iconSprite, coinSprite;
  Ref<Node> arrowParent;
  Ref<ClickDad> btnYes;
  FIELDS(ViewTiny_BuyofAqua, promptLabel, nameLabel, desLabel, nowCountLabel, nextCountLabel, countLabel, iconSprite,
         coinSprite, arrowParent, btnYes)
};

}  // namespace game
