#include "engine/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <sndfile.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <mutex>
#include <span>
#include <string_view>

#include "engine/log.h"
#include "engine/system/mapped_file.h"
#include "engine/system/threads.h"
#include "engine/time.h"

namespace engine {

REGISTER(SoundSource, Component)

constinit Callback<void(std::string name, float volume)> Sound::onPlay;

namespace {

constexpr int kVoices = 64;
constexpr int kRate = 44100;
float wholeVolume = 1;
bool isMuted = false;

int Loudness(float volume) {
  return static_cast<int>(std::lround(std::clamp(volume, 0.0F, 1.0F) * static_cast<float>(MIX_MAX_VOLUME)));
}

Ptr<Resource> ReadSound(const std::string& file) {
  SF_INFO info{};
  SNDFILE* sound = sf_open(file.c_str(), SFM_READ, &info);
  if (!sound) throw std::runtime_error(file + ": " + sf_strerror(nullptr));
  sf_close(sound);
  const Ptr<SoundClip> clip = Ptr<SoundClip>::New();
  clip->name = file.substr(file.rfind('/') + 1);
  clip->name.erase(clip->name.rfind('.'));
  clip->length = info.samplerate > 0 ? static_cast<float>(info.frames) / static_cast<float>(info.samplerate) : 0;
  clip->file = file;
  return clip;
}

const bool readers = Resources::AddReader(typeid(SoundClip), "wav", &ReadSound) &&
                     Resources::AddReader(typeid(SoundClip), "ogg", &ReadSound) &&
                     Resources::AddReader(typeid(SoundClip), "mp3", &ReadSound);

// What a sound file holds if that is just what the device wants, as with all of the game's own.
std::span<const std::uint8_t> SamplesIn(std::span<const std::uint8_t> file) {
  const auto isAt = [file](std::size_t at, std::string_view name) {
    return std::ranges::equal(file.subspan(at, name.size()), name);
  };
  const auto number = [file](std::size_t at) {
    return file[at] | file[at + 1] << 8 | file[at + 2] << 16 | std::uint32_t{file[at + 3]} << 24;
  };
  constexpr std::size_t head = 8;  // of each part: its name and its length
  if (file.size() < 12 || !isAt(0, "RIFF") || !isAt(8, "WAVE")) return {};
  bool isRight = false;
  for (std::size_t at = 12; at + head <= file.size();) {
    const std::size_t length = std::min<std::size_t>(number(at + 4), file.size() - at - head);
    if (isAt(at, "data")) return isRight ? file.subspan(at + head, length / 4 * 4) : file.first(0);
    constexpr std::uint32_t plainStereo = 0x20001, sixteenBits = 0x100004;
    if (isAt(at, "fmt ") && length >= 16) {
      isRight = number(at + head) == plainStereo && number(at + 12) == kRate && number(at + 20) == sixteenBits;
    }
    at += head + length + length % 2;
  }
  return {};
}

}  // namespace

// As the device wants them. Whoever needs them first reads them.
struct SoundSamples {
  explicit SoundSamples(std::string file) : file(std::move(file)) {}
  ~SoundSamples() {
    if (chunk) Mix_FreeChunk(chunk);
  }
  Mix_Chunk* Get() {
    std::call_once(once, [this] {
      const std::span<const std::uint8_t> ready = SamplesIn(mapped.bytes());
      mapped.ReadAhead();
      chunk = ready.empty() ? Mix_LoadWAV(file.c_str())
                            : Mix_QuickLoad_RAW(const_cast<Uint8*>(ready.data()), static_cast<Uint32>(ready.size()));
    });
    return chunk;
  }

  const std::string file;
  const MappedFile mapped{file};
  std::once_flag once;
  Mix_Chunk* chunk = nullptr;
};

// The device's voices. A voice's number names one sound on one channel, so that nobody stops a later sound there.
struct Speaker {
  static inline bool isOpen = false;
  static inline std::array<int, kVoices> turns{};

  static std::shared_ptr<SoundSamples> SamplesOf(SoundClip& clip) {
    if (!clip.m_samples) clip.m_samples = std::make_shared<SoundSamples>(clip.file);
    return clip.m_samples;
  }

  static int Play(SoundClip& clip, float volume, bool loop) {
    Mix_Chunk* chunk = isOpen ? SamplesOf(clip)->Get() : nullptr;
    if (!chunk) return -1;
    const int channel = Mix_PlayChannel(-1, chunk, loop ? -1 : 0);
    if (channel < 0) return -1;
    Mix_Volume(channel, Loudness(volume));
    int& turn = turns[static_cast<std::size_t>(channel)];
    turn = (turn + 1) % (1 << 20);
    return turn * kVoices + channel;
  }

  // The channel on which this voice still plays, or nothing.
  static std::optional<int> ChannelOf(int voice) {
    if (!isOpen || voice < 0) return {};
    const int channel = voice % kVoices;
    return turns[static_cast<std::size_t>(channel)] == voice / kVoices ? std::optional(channel) : std::nullopt;
  }
};

void SoundSource::volume(float volume) {
  m_volume = volume;
  if (const auto channel = Speaker::ChannelOf(m_voice)) Mix_Volume(*channel, Loudness(volume));
}

void SoundSource::Play() {
  Stop();
  if (!clip || !isOn()) return;
  m_playing = clip;
  m_started = Time::real();
  m_voice = Speaker::Play(*clip, m_volume, loop);
  Sound::onPlay(clip->name, m_volume);
}

void SoundSource::PlayOnce(Ptr<SoundClip> once, float volume) {
  if (!once || !isOn()) return;
  Speaker::Play(*once, m_volume * volume, false);
  Sound::onPlay(once->name, m_volume * volume);
}

void SoundSource::Stop() {
  if (const auto channel = Speaker::ChannelOf(m_voice)) Mix_HaltChannel(*channel);
  m_voice = -1;
  m_playing = nullptr;
  m_pausedAt = -1;
}

void SoundSource::Pause(bool paused) {
  if (!m_playing || paused == (m_pausedAt >= 0)) return;
  const auto channel = Speaker::ChannelOf(m_voice);
  if (paused) {
    m_pausedAt = Time::real();
    if (channel) Mix_Pause(*channel);
  } else {
    m_started += Time::real() - m_pausedAt;
    m_pausedAt = -1;
    if (channel) Mix_Resume(*channel);
  }
}

double SoundSource::passed() const {
  return ((m_pausedAt >= 0 ? m_pausedAt : Time::real()) - m_started) * static_cast<double>(pitch);
}

bool SoundSource::isPlaying() const {
  return m_playing && m_pausedAt < 0 && (loop || passed() < static_cast<double>(m_playing->length));
}

float SoundSource::time() const {
  if (!m_playing || m_playing->length <= 0) return 0;
  const double length = static_cast<double>(m_playing->length);
  return static_cast<float>(loop ? std::fmod(passed(), length) : std::min(passed(), length));
}

void SoundSource::OnShown() {
  if (playsOnShow) Play();
}

void SoundSource::OnHidden() { Stop(); }

bool Sound::Open() {
  if (Speaker::isOpen) return true;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudioDevice(kRate, AUDIO_S16LSB, 2, 1024, nullptr, 0) != 0) {
    Log::Warning(std::string("There is no sound: ") + SDL_GetError());
    return false;
  }
  Mix_AllocateChannels(kVoices);
  Speaker::isOpen = true;
  volume(wholeVolume);
  return true;
}

void Sound::Close() {
  if (!Speaker::isOpen) return;
  Mix_HaltChannel(-1);
  Speaker::isOpen = false;
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Sound::volume(float volume) {
  wholeVolume = volume;
  if (Speaker::isOpen) Mix_MasterVolume(isMuted ? 0 : Loudness(volume));
}

void Sound::muted(bool muted) {
  isMuted = muted;
  volume(wholeVolume);
}

float Sound::volume() { return wholeVolume; }

void Sound::Prepare(const std::vector<Ptr<SoundClip>>& clips) {
  if (!Speaker::isOpen) return;
  std::vector<std::shared_ptr<SoundSamples>> all;
  for (const Ptr<SoundClip>& clip : clips) {
    if (clip) all.push_back(Speaker::SamplesOf(*clip));
  }
  RunBeside([all = std::move(all)] {
    for (const auto& samples : all) samples->Get();
  });
}

}  // namespace engine
