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

  // The action runs at once; the sounds follow. Until they are there, nothing else here does anything.
  Routine LoadSound(ActionDefault actOnLoaded);
  bool CheckSoundLoaded() const;
  void AddListAudio(Ptr<SoundClip> clip) { _listAudio.push_back(std::move(clip)); }  // the first one is the menu's
  std::vector<Ptr<SoundClip>> _arrUIAudioClip;                                       // by zq_UI_SOUND

  // Once, when the player's effects are on.
  void PlayUISound(zq_UI_SOUND sound, float volume);
  static void Play(zq_UI_SOUND sound, float volume = 0.3F) {
    if (Instance) Instance->PlayUISound(sound, volume);
  }

  // The player's settings. Before he is known, nobody has switched anything off.
  static bool IsMusicOn();
  static bool IsEffectOn();

  // --- The menu's music
  void PlayBgMusic(bool bPlay);  // starts it, unless it plays already, or stops it; remembered until it is there
  void Stop_BGM() { PlayBgMusic(false); }
  Routine AudioBGMStop();  // fades it out; it goes on unheard
  void Play_BGM() const;   // tells why it does not play

  // --- Volumes, in percent
  void PlayEffectNew(bool bPlay) { AdjustVolumeSFXNew(bPlay ? 100 : 0); }
  void AdjustVolumeBGMNew(int nVol);
  void AdjustVolumeSFXNew(int nVol);
  static float NumNew(int nVol) { return static_cast<float>(nVol) * 0.01F; }

 protected:
  void OnCreated() override { Instance = this; }

 private:
  bool m_isMusicWanted = false;
  bool m_isFading = false;  // whoever stops the music meanwhile lets it fade, whoever starts it ends that
  Map<zq_UI_SOUND, std::int64_t> m_begun;  // the frame in which each sound last began
  Ref<SoundSource> SourceMain, SourceUI;
  Ref<SoundSource> _AudioBGM, _AudioUISound;  // the same, once they have something to play
  std::vector<Ptr<SoundClip>> _listAudio;
  FIELDS(VoiceCtrl_UIS, SourceMain, SourceUI)
};

}  // namespace game
