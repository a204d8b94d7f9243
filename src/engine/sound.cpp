#include "engine/sound.h"

#include "engine/log.h"

namespace engine {

REGISTER(SoundSource, Component)

void SoundSource::volume(float volume) { m_volume = volume; }
void SoundSource::Play() { NOT_BUILT(); }
void SoundSource::PlayOnce(Ptr<SoundClip>, float) { NOT_BUILT(); }
void SoundSource::Stop() { NOT_BUILT(); }
void SoundSource::Pause(bool) { NOT_BUILT(); }
bool SoundSource::isPlaying() const { return NOT_BUILT(); }
float SoundSource::time() const { return NOT_BUILT(); }
void SoundSource::OnShown() {}
void SoundSource::OnHidden() {}
std::string SoundSource::path() const { return clip ? clip->path() : ""; }
void SoundSource::path(std::string) { NOT_BUILT(); }

Callback<void(std::string name, float volume)> Sound::onPlay;
void Sound::volume(float) { NOT_BUILT(); }
float Sound::volume() { return 1; }

}  // namespace engine
