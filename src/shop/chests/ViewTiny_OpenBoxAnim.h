// Opens a chest and turns over one card after the other. Each tap shows the next one, and the last tap closes it.
#pragma once

#include "shop/chests/ChestOpening.h"

namespace game {

class WonCard;

class ViewTiny_OpenBoxAnim : public ChestOpening {
 public:
  void Out() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override { Slow(); }

 private:
  Routine Reveal() override;
  void Revealed() override;
  void OnTap() override;
  void SpeedUp();
  void Slow();
  void ShowPile();

  int indexItem = 0;  // the card that is being turned
  bool _isSpeedUp = false;
  Ref<WonCard> card;
  Ref<ClickDad> btn_SpeedUp;
  Ref<Label> lbl_CardNum;
  std::vector<Ref<Node>> golist_Cabacks;  // those that are still to come
  FIELDS(ViewTiny_OpenBoxAnim, card, btn_SpeedUp, lbl_CardNum, golist_Cabacks)
};

}  // namespace game
