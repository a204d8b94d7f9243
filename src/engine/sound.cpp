/*
 * Plays clips through SDL_mixer, while position and end are reckoned from the real clock and the
 * clip's length, so both are right even without a device. A reader takes a clip's name and length
 * from the file; the samples come later through a shared future. Speaker::Play puts them on a free
 * channel and tags it with a new number, the voice, by which a source finds its channel again for
 * volume, pause and stop. Sound::Open has to succeed before anything is heard.
 */
#include "engine/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <alsa/asoundlib.h>
#include <sndfile.h>

#include <cmath>

#include "engine/log.h"
#include "engine/time.h"

namespace engine {

REGISTER(SoundSource, Component)

constinit Callback<void(std::string name, float volume)> Sound::onPlay;

namespace {

float wholeVolume = 1;
bool isMuted = false;

// Values outside 0 to 1 are clamped, then scaled to the mixer's whole numbers: with its maximum of
// 128, 0.5 gives 64 and 1.5 gives 128.
int Loudness(float volume) {
  return static_cast<int>(std::lround(std::fmin(std::fmax(volume, 0.0F), 1.0F) * MIX_MAX_VOLUME));
}

// Where there is no sound ALSA would tell the terminal all that it tries.
void Ignore(const char*, int, const char*, int, const char*, ...) {}

}  // namespace

// A voice is the mixer's group of one sound, so that nobody changes a later one on the same channel.
struct Speaker {
  static Ptr<Resource> Read(const std::string& file) {
    SF_INFO info{};
    SNDFILE* const sound = sf_open(file.c_str(), SFM_READ, &info);
    if (!sound) throw std::runtime_error(file + ": " + sf_strerror(nullptr));
    sf_close(sound);
    const Ptr<SoundClip> clip = Ptr<SoundClip>::New();
    clip->name = file.substr(file.rfind('/') + 1);
    clip->name.erase(clip->name.rfind('.'));
    // 88200 frames at 44100 a second make 2 seconds. The file is opened just for these figures and
    // closed before any samples are read.
    clip->length = info.samplerate > 0 ? static_cast<float>(info.frames) / static_cast<float>(info.samplerate) : 0;
    clip->file = file;
    return clip;
  }

  static void Load(SoundClip& clip, std::launch when) {
    // The first call decides how the samples are read, and its result stays, even a null one after
    // a failure, so a bad file is tried and reported once.
    if (clip.m_samples.valid()) return;
    clip.m_samples = std::async(when, [file = clip.file] {
      std::shared_ptr<Mix_Chunk> samples(Mix_LoadWAV(file.c_str()), &Mix_FreeChunk);
      if (!samples) Log::Warning(file + ": " + Mix_GetError());
      return samples;
    });
  }

  static Mix_Chunk* SamplesOf(SoundClip& clip) {
    Load(clip, std::launch::deferred);
    // Waits for a read in the background, or runs a deferred one here. The clip's future goes on
    // owning the chunk.
    return clip.m_samples.get().get();
  }

  static int Play(SoundClip& clip, float volume, bool loop) {
    static int last = 0;
    const int channel = Mix_GroupAvailable(-1);  // none without a device
    Mix_Chunk* const chunk = channel < 0 ? nullptr : SamplesOf(clip);
    if (!chunk) return -1;
    // A channel keeps the volume of its last sound, so it is set before each start.
    Mix_Volume(channel, Loudness(volume));
    Mix_GroupChannel(channel, ++last);
    Mix_PlayChannel(channel, chunk, loop ? -1 : 0);
    return last;
  }

  // Where it still plays, or -1.
  static int ChannelOf(int voice) { return voice < 0 ? -1 : Mix_GroupNewer(voice); }
};

namespace {

const bool readers = Resources::AddReader(typeid(SoundClip), "wav", &Speaker::Read) &&
                     Resources::AddReader(typeid(SoundClip), "ogg", &Speaker::Read) &&
                     Resources::AddReader(typeid(SoundClip), "mp3", &Speaker::Read);

}  // namespace

void SoundSource::volume(float volume) {
  m_volume = volume;
  if (const int channel = Speaker::ChannelOf(m_voice); channel >= 0) Mix_Volume(channel, Loudness(volume));
}

void SoundSource::Play() {
  Stop();
  if (!clip || !isOn()) return;
  // Kept apart from `clip`, so that giving the source another clip does not change the length of
  // what is playing.
  m_playing = clip;
  m_started = Time::real();
  m_voice = Speaker::Play(*clip, m_volume, loop);
  Sound::onPlay(clip->name, m_volume);
}

void SoundSource::PlayOnce(Ptr<SoundClip> once, float volume) {
  if (!once || !isOn()) return;
  // The voice is not kept, so Stop, Pause and later changes of volume do not reach this sound.
  Speaker::Play(*once, m_volume * volume, false);
  Sound::onPlay(once->name, m_volume * volume);
}

void SoundSource::Stop() {
  if (const int channel = Speaker::ChannelOf(m_voice); channel >= 0) Mix_HaltChannel(channel);
  m_voice = -1;
  m_playing = nullptr;
  m_pausedAt = -1;
}

void SoundSource::Pause(bool paused) {
  if (!m_playing || paused == (m_pausedAt >= 0)) return;
  if (const int channel = Speaker::ChannelOf(m_voice); channel >= 0) paused ? Mix_Pause(channel) : Mix_Resume(channel);
  if (paused) {
    m_pausedAt = Time::real();
  } else {
    // The start moves by the length of the pause: started at 10, paused at 12 and resumed at 15,
    // it becomes 13, and at 16 three seconds have passed.
    m_started += Time::real() - m_pausedAt;
    m_pausedAt = -1;
  }
}

double SoundSource::passed() const {
  return ((m_pausedAt >= 0 ? m_pausedAt : Time::real()) - m_started) * static_cast<double>(pitch);
}

bool SoundSource::isPlaying() const {
  return m_playing && m_pausedAt < 0 && (loop || passed() < static_cast<double>(m_playing->length));
}

float SoundSource::time() const {
  // A length of zero would make fmod give NaN. For a clip of 3 seconds, 7 passed seconds give 1 in
  // a loop and 3 otherwise.
  if (!m_playing || m_playing->length <= 0) return 0;
  const double length = static_cast<double>(m_playing->length);
  return static_cast<float>(loop ? std::fmod(passed(), length) : std::min(passed(), length));
}

void SoundSource::OnShown() {
  if (playsOnShow) Play();
}

void SoundSource::OnHidden() { Stop(); }

bool Sound::Open() {
  snd_lib_error_set_handler(&Ignore);
  if (Mix_OpenAudioDevice(44100, AUDIO_S16SYS, 2, 1024, nullptr, 0) != 0) {
    Log::Warning(std::string("There is no sound: ") + Mix_GetError());
    return false;
  }
  // At most 64 sounds are heard at once; a further one gets no channel and runs silently.
  Mix_AllocateChannels(64);
  return true;
}

void Sound::Close() {
  Mix_AllocateChannels(0);  // the mixer would go on looking for voices where they were
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Sound::volume(float volume) {
  wholeVolume = volume;
  // The wanted volume is remembered while muted, so unmuting brings it back.
  Mix_MasterVolume(isMuted ? 0 : Loudness(volume));
}

void Sound::muted(bool muted) {
  isMuted = muted;
  volume(wholeVolume);
}

float Sound::volume() { return wholeVolume; }

void Sound::Prepare(const Ptr<SoundClip>& clip) {
  // Without a device the mixer could not load the samples, and the clip would keep that failure.
  if (clip && Mix_QuerySpec(nullptr, nullptr, nullptr)) Speaker::Load(*clip, std::launch::async);
}

}  // namespace engine
