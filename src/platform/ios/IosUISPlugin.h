// A small menu with two buttons for adverts, for some places of the IOS package.
#pragma once

#include "engine/fields.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class OnclickEnhance;

ENUM(IosUIType, MainMenu, FailChest, TyrantGift, JewelShop)
ENUM(AdRewardType, Null, Jewel, Energy)

class IosSMenu : public Component {
 public:
  static Ref<IosSMenu> Instance;
  // Both are hidden at first.
  void SetAdBtnAct(bool isShown);
  void SetAdBtnAct_Energy(bool isShown);
  void PlayIosAd(AdRewardType kind);

 protected:
  void OnCreated() override;

 private:
  Ref<OnclickEnhance> m_btnIosAd, m_btnAdEnergy;
  FIELDS(IosSMenu, m_btnIosAd, m_btnAdEnergy)
};

class IosUISPlugin : public Component {
 public:
  static Ref<IosUISPlugin> Instance;
  void AddIosUIPrefab(IosUIType place);  // only the main menu has one
  Ref<IosSMenu> _iosMenu;

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
