/*
 * Opens the window for a place's gift and gives PlaceGift the row, the end of the offer and what
 * to do when it is over.
 */
#include "payment/places/PlaceGiftPopup.h"

#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "payment/GiftSave.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(PlaceGiftPopup, OfferPopup)

void PlaceGiftPopup::Show(const Ptr<zq_RewardsData>& row) {
  GoUtilS::RewardEvt(Name(), "10-Show", row->m_ID);
  // The row's m_DisConTar, as text, is the key to the offer.
  const Ptr<MapGifts> offer = Offers().value(std::to_string(row->m_DisConTar));
  gift->over = {this, &PlaceGiftPopup::Leave};
  gift->Show(*row, offer ? ToolTime::StringToDate(offer->OutTime) : DateTime(), Name());
  Open();
}

void PlaceGiftPopup::GoAway() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut, 0.3F);
  Out();
}

}  // namespace game
