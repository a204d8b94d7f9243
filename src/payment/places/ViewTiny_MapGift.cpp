/*
 * Lets the map gift's window close into its icon. That needs a round that isn't lost and an icon
 * that is showing; otherwise the window closes as the base class does it.
 */
#include "payment/places/ViewTiny_MapGift.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/parts.h"
#include "payment/flights.h"
#include "payment/places/IconMapGift.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_MapGift, PlaceGiftPopup)

const Map<std::string, Ptr<MapGifts>>& ViewTiny_MapGift::Offers() const { return zq_UserInfo::m_dicMapSpaGift; }

void ViewTiny_MapGift::GoAway() {
  const bool isInRound = UISceneManager::IsInGame() && ViewInner_InGame::Instance && !IsRoundLost();
  const Ref<IBaseIcon> icon = isInRound ? ViewInner_InGame::Instance->icon_MapGift : nullptr;
  if (!icon || !icon->IsShow) return PlaceGiftPopup::GoAway();
  // Played here as well, because this way doesn't pass through the base class.
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut, 0.3F);
  if (mBgCollider) mBgCollider->active(false);
  // An offer that is bought or over has lost its icon by the time it would fly.
  Tween::Scale(mPanel->node(), 0.3F, 0.5F).OnEnd({this, [this, icon] {
                                                    icon && icon->IsShow ? FlyInto(this, icon->node()) : Out();
                                                  }});
}

}  // namespace game
