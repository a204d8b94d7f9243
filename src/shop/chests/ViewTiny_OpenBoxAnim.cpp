/*
 * Shows the won items one by one, with indexItem as the thread between taps. Reveal turns the
 * current card, and its Ending calls Revealed when the routine stops, which moves indexItem on and
 * lets the player tap. OnTap then starts the next Reveal or, past the last item, ends the window.
 */
#include "shop/chests/ViewTiny_OpenBoxAnim.h"

#include <algorithm>

#include "data/Equip.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/chests/OpeningChest.h"
#include "shop/chests/WonCard.h"
#include "tutorial/features/chests.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_OpenBoxAnim, ChestOpening)

void ViewTiny_OpenBoxAnim::OnCreated() {
  ChestOpening::OnCreated();
  btn_SpeedUp->onClick = {this, &ViewTiny_OpenBoxAnim::SpeedUp};
}

Routine ViewTiny_OpenBoxAnim::Reveal() {
  const Ending ending{this};
  const bool isFirst = indexItem == 0;
  ShowPile();
  MayTap(false);
  btn_SpeedUp->node()->active(true);
  if (isFirst) {
    co_await Seconds(0.5F);  // the player gets his items meanwhile
  } else {
    co_await NextFrame();
  }
  const Ptr<Equip> item = list_Item.at(static_cast<std::size_t>(indexItem));
  card->Fill(*item);
  co_await Seconds(chest->Open(chestType, isFirst));
  particle_OpenBox->active(true);
  if (card->shines()) chest->Dim();
  co_await Seconds(card->Turn());
  VoiceCtrl_UIS::Play(zq_UI_SOUND::CloseUI_0);
  co_await Seconds(card->Tell());
}

void ViewTiny_OpenBoxAnim::Revealed() {
  ++indexItem;
  ShowPile();
  Slow();
  btn_SpeedUp->node()->active(false);
  ChestOpening::Revealed();
}

void ViewTiny_OpenBoxAnim::ShowPile() {
  const int left = static_cast<int>(list_Item.size()) - indexItem;
  lbl_CardNum->text(std::to_string(std::max(left, 0)));
  for (std::size_t i = 0; i < golist_Cabacks.size(); ++i) {
    // With 3 backs and 2 items left, only i = 2 passes, as 2 > 3 - 2; with 1 left none does, since
    // that card is not part of the pile.
    golist_Cabacks[i]->active(left > static_cast<int>(golist_Cabacks.size() - i));
  }
}

void ViewTiny_OpenBoxAnim::OnTap() {
  if (indexItem < static_cast<int>(list_Item.size())) {
    start(Reveal());
  } else {
    End();
  }
}

void ViewTiny_OpenBoxAnim::SpeedUp() {
  Time::scale(2);
  _isSpeedUp = true;
}

void ViewTiny_OpenBoxAnim::Slow() {
  // The time scale reaches beyond this window, so it is put back just when SpeedUp raised it, also
  // from OnDestroyed.
  if (_isSpeedUp) Time::scale(1);
  _isSpeedUp = false;
}

void ViewTiny_OpenBoxAnim::Out() {
  ZqUtil::GoOnWithChestLesson();
  ChestOpening::Out();
}

}  // namespace game
