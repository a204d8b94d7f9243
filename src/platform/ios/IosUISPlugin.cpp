/*
 * Puts a small menu of advert buttons on the main menu of the IOS package and starts an advert
 * when one is tapped. AddIosUIPrefab makes the menu from its prefab. Its component hides both
 * buttons as it is created, so neither shows until SetAdBtnAct or SetAdBtnAct_Energy turns it on.
 */
#include "platform/ios/IosUISPlugin.h"

#include "boot/BetaModes.h"
#include "engine/resources.h"
#include "platform/AdTransfer.h"
#include "platform/ios/AppleReqPfuS.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UISceneManager.h"

namespace game {

Ref<IosUISPlugin> IosUISPlugin::Instance;
Ref<IosSMenu> IosSMenu::Instance;
REGISTER(IosUISPlugin, Component)
REGISTER(IosSMenu, Component)

void IosUISPlugin::AddIosUIPrefab(IosUIType place) {
  // An _iosMenu that is already set ends the call, so asking again doesn't put a second menu over
  // the first.
  if (place != IosUIType::MainMenu || BetaModes::SDKMode != zq_eSDKMode::C_IOS || _iosMenu) return;
  const Ref<Node> menu = Resources::Make("UI/Ios/IosMenu", UISceneManager::IViewTiny());
  if (!menu) return;
  menu->localPosition({-425, -120, 0});
  _iosMenu = menu->Get<IosSMenu>();
}

void IosSMenu::OnCreated() {
  Instance = this;
  m_btnIosAd->onClick = {this, [this] { PlayIosAd(AdRewardType::Jewel); }};
  m_btnAdEnergy->onClick = {this, [this] { PlayIosAd(AdRewardType::Energy); }};
  SetAdBtnAct(false);
  SetAdBtnAct_Energy(false);
}

void IosSMenu::SetAdBtnAct(bool isShown) { m_btnIosAd->node()->active(isShown); }
void IosSMenu::SetAdBtnAct_Energy(bool isShown) { m_btnAdEnergy->node()->active(isShown); }

void IosSMenu::PlayIosAd(AdRewardType kind) {
  if (View_Masks::IsLock()) return;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  if (kind != AdRewardType::Energy) return AdTransfer::Watch("mainui");
  // The advert for energy starts only from the callback given to ReqShow; the other one starts at
  // once.
  AppleReqPfuS::Instance()->ReqShow(ReqPfuType::EnergyAd, [] { AdTransfer::Watch("enargy"); });
}

}  // namespace game
