/*
 * Plays the menu music and the interface sounds through one source each. LoadSound waits for the
 * pool and only then sets _AudioBGM and _AudioUISound; until that moment the methods that play
 * find them empty and return. PlayBgMusic still notes the wish in m_isMusicWanted, and LoadSound
 * fulfils it as its last step. Together with m_isFading, that wish also decides how a fade ends.
 */
#include "scene/sound/VoiceCtrl_UIS.h"

#include <algorithm>
#include <utility>

#include "engine/log.h"
#include "engine/resources.h"
#include "engine/sound.h"
#include "engine/time.h"
#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"

namespace game {

Ref<VoiceCtrl_UIS> VoiceCtrl_UIS::Instance;
REGISTER(VoiceCtrl_UIS, Component)

namespace {

constexpr const char* kPool = "voicePool";
constexpr float kMusicVolume = 0.5F;

}  // namespace

Routine VoiceCtrl_UIS::LoadSound(ActionDefault actOnLoaded) {
  actOnLoaded();
  const Ptr<LoadOperation> pool = Resources::LoadLater<Template>(kPool);
  co_await pool->ending();
  // Making the pool runs AduioPool::OnCreated, which fills the lists read below.
  Resources::Make(kPool, node());
  if (!_listAudio.empty() && _listAudio.front()) {
    _AudioBGM = SourceMain;
    _AudioBGM->clip = _listAudio.front();
    _AudioBGM->loop = true;
    Sound::Prepare(_AudioBGM->clip);
  }
  _AudioUISound = SourceUI;
  PlayBgMusic(m_isMusicWanted);
}

bool VoiceCtrl_UIS::CheckSoundLoaded() const {
  // An empty list of clips passes the second test, so it is _AudioBGM that shows whether loading
  // got this far.
  return _AudioBGM && std::ranges::all_of(_arrUIAudioClip, [](const Ptr<SoundClip>& clip) { return bool(clip); });
}

void VoiceCtrl_UIS::PlayUISound(zq_UI_SOUND sound, float volume) {
  const std::size_t index = static_cast<std::size_t>(sound);
  if (!_AudioUISound || !IsEffectOn() || index >= _arrUIAudioClip.size()) return;
  // Several of one that begin in the same frame would be heard as one, as many times as loud.
  if (std::exchange(m_begun[sound], Time::frame()) == Time::frame()) return;
  _AudioUISound->PlayOnce(_arrUIAudioClip[index], volume);
}

bool VoiceCtrl_UIS::IsMusicOn() { return !zq_UserInfo::SetData || zq_UserInfo::SetData->m_bBgMusic; }
bool VoiceCtrl_UIS::IsEffectOn() { return !zq_UserInfo::SetData || zq_UserInfo::SetData->m_bEffect; }

void VoiceCtrl_UIS::PlayBgMusic(bool bPlay) {
  m_isMusicWanted = bPlay;
  if (!_AudioBGM) return;
  // During a fade the wish alone is noted, and AudioBGMStop does the stopping at its end.
  if (!bPlay) return m_isFading ? void() : _AudioBGM->Stop();
  // Makes a running fade leave its loop before it touches the volume again.
  m_isFading = false;
  _AudioBGM->volume(kMusicVolume);
  if (!_AudioBGM->isPlaying()) _AudioBGM->Play();
}

Routine VoiceCtrl_UIS::AudioBGMStop() {
  m_isFading = true;
  for (float volume = kMusicVolume; volume > 0 && m_isFading; co_await NextFrame()) {
    // Falls by the seconds passed, so 0.5 takes about half a second.
    volume -= Time::delta();
    if (_AudioBGM) _AudioBGM->volume(std::max(volume, 0.0F));
  }
  // The mark must be cleared before Stop_BGM, which would otherwise leave the music playing. If it
  // was cleared already, somebody has started the music anew.
  if (std::exchange(m_isFading, false) && !m_isMusicWanted) Stop_BGM();
}

void VoiceCtrl_UIS::Play_BGM() const {
  if (!_AudioBGM || _AudioBGM->isPlaying()) return;
  if (!_AudioBGM->clip) Log::Info("why bgm clip nil 1");
  if (!_listAudio.front()) Log::Info("why bgm clip nil 2");
}

void VoiceCtrl_UIS::AdjustVolumeBGMNew(int nVol) {
  if (_AudioBGM) _AudioBGM->volume(NumNew(nVol));
}

void VoiceCtrl_UIS::AdjustVolumeSFXNew(int nVol) {
  if (_AudioUISound) _AudioUISound->volume(NumNew(nVol));
}

}  // namespace game
