// Sounds of the interface and the menu music.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

ENUM(zq_UI_SOUND, GoUI, ShopEquipChance, DuiDui, CloseUI_0, GoFishingScene, BookClick, GoBuyEnergy, BookGetItem,
     ShopInBuy, ShopInSell, GetAchieve, GoBook, GoAqua, GoShop, SellItem, LevelUp, LoseJewelGold, GetJewelGold,
     CloseUI1, CloseUI2, Record, Firework, GoChest, ChestUp, ChestOpen, RandomAttr, HeadIcon, CreateItem, PublicOut,
     PublicIn, AchieveComplete, BookPageUp, GoBuyGold, GoBuyJewel, Pause, DropItemGet, GoAchieve, GetChestItem,
     EarthTurns, SwitchLevel, Zoom, ChestFlyOut, ChestExplosion, StrengthenSuccess, Seagull, Wing, Fish_Ashore,
     ZewelSignin, LuckyWheel, HuanZhuang, CameraShoot, UI_SOUND_MAX)

class VoiceCtrl_UIS : public Component {
 public:
  static Ref<VoiceCtrl_UIS> Instance;

  // The action runs at once; the sounds follow.
  Routine LoadSound(ActionDefault actOnLoaded);
  // Once, when the player's effects are on. Does nothing before the sounds are loaded.
  void PlayUISound(zq_UI_SOUND sound, float volume);
  void PlayBgMusic(bool bPlay);    // starts or stops the menu music
  void PlayEffectNew(bool bPlay);  // or mutes the effects
  static void Play(zq_UI_SOUND sound, float volume = 0.3F) {
    if (Instance) Instance->PlayUISound(sound, volume);
  }

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
