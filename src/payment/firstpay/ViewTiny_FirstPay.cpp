/*
 * Wraps the gift component in a popup that closes when the gift is given, or, when the player
 * declines, flies into its icon or simply closes.
 */
#include "payment/firstpay/ViewTiny_FirstPay.h"

#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "payment/firstpay/FirstPayGift.h"
#include "payment/firstpay/IconFirstPay.h"
#include "payment/flights.h"
#include "tutorial/Tut_Switch.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_FirstPay, IView_Tiny)

void ViewTiny_FirstPay::In() {
  IView_Tiny::In();
  m_isLeaving = false;
  // Not before: a quest goes on with a lesson for those who leave without it.
  gift->taken = {this, [this] { Close(); }};
  gift->Init(zq_GameData::GetRewardsDataByID("first_pay"));
  GoUtilS::RewardEvt(gift->eventName, "10-Show", "");
}

void ViewTiny_FirstPay::OnTinyEscape() {
  // Escape counts as declining, but does nothing during a tutorial.
  if (!Tut_Switch::IsTutMode()) Leave();
}

void ViewTiny_FirstPay::Leave() {
  // The flight takes time, and a second press during it must neither start another nor close the
  // window early. In resets the flag.
  if (std::exchange(m_isLeaving, true)) return;
  const bool isAtWater = UISceneManager::IsInGame() && ViewInner_InGame::Instance && !OpenWindows::IsLimitShop();
  const Ref<IBaseIcon> icon = isAtWater ? ViewInner_InGame::Instance->icon_FirstPayGift : nullptr;
  // A missing or hidden icon gives the flight no target.
  if (!icon || !icon->IsShow) return Close();
  FlyInto(this, icon->node());
}

void ViewTiny_FirstPay::Out() {
  IView_Tiny::Out();
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->OpenFunc();
}

}  // namespace game
