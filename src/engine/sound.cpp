#include "engine/sound.h"

#include <SDL.h>
#include <fcntl.h>
#include <sndfile.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <mutex>
#include <span>
#include <string_view>

#include "engine/log.h"
#include "engine/mixer.h"
#include "engine/system/files.h"
#include "engine/system/threads.h"
#include "engine/time.h"

namespace engine {

REGISTER(SoundSource, Component)

constinit Callback<void(std::string name, float volume)> Sound::onPlay;

namespace {

float wholeVolume = 1;
bool isMuted = false;

// The part of a file that is just what the device wants, as with all of the game's own; none in any other.
Samples PartOf(const std::string& path) {
  std::array<std::uint8_t, 4096> head{};
  const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  const ssize_t size = file < 0 ? 0 : ::pread(file, head.data(), head.size(), 0);
  const auto isAt = [&head](std::size_t at, std::string_view name) {
    return std::ranges::equal(std::span(head).subspan(at, name.size()), name);
  };
  const auto number = [&head](std::size_t at) {
    return head[at] | head[at + 1] << 8 | head[at + 2] << 16 | std::uint32_t{head[at + 3]} << 24;
  };
  constexpr std::size_t title = 8;  // of each part: its name and its length
  constexpr std::uint32_t plainStereo = 0x20001, sixteenBits = 0x100004;
  bool isRight = false;
  std::size_t at = isAt(0, "RIFF") && isAt(8, "WAVE") ? 12 : head.size();
  while (at + title + 16 <= static_cast<std::size_t>(std::max<ssize_t>(size, 0))) {
    const std::size_t length = number(at + 4);
    if (isAt(at, "data")) {
      if (!isRight) break;
      const auto start = static_cast<std::int64_t>(at + title);
      const std::int64_t left = std::max<std::int64_t>(Files::Size(path) - start, 0);
      return {{}, file, start, std::min(length, static_cast<std::size_t>(left)) / 4 * 2};
    }
    if (isAt(at, "fmt ") && length >= 16) {
      isRight = number(at + title) == plainStereo && number(at + 12) == Mixer::Rate && number(at + 20) == sixteenBits;
    }
    at += title + length + length % 2;
  }
  if (file >= 0) ::close(file);
  return {};
}

// In seconds. Throws when this is no sound.
float LengthOf(const std::string& path) {
  SF_INFO info{};
  SNDFILE* const sound = sf_open(path.c_str(), SFM_READ, &info);
  if (!sound) throw std::runtime_error(path + ": " + sf_strerror(nullptr));
  sf_close(sound);
  return info.samplerate > 0 ? static_cast<float>(info.frames) / static_cast<float>(info.samplerate) : 0;
}

// Any other file's. Nothing when it can't be read.
std::vector<std::int16_t> Decode(const std::string& file) {
  SF_INFO info{};
  const std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> sound(sf_open(file.c_str(), SFM_READ, &info), &sf_close);
  const std::unique_ptr<SDL_AudioStream, void (*)(SDL_AudioStream*)> stream(
      sound ? SDL_NewAudioStream(AUDIO_F32SYS, static_cast<Uint8>(std::clamp(info.channels, 1, 255)), info.samplerate,
                                 AUDIO_S16SYS, 2, Mixer::Rate)
            : nullptr,
      &SDL_FreeAudioStream);
  if (!stream) {
    Log::Warning(file + ": " + (sound ? SDL_GetError() : sf_strerror(nullptr)));
    return {};
  }
  std::vector<float> part(static_cast<std::size_t>(info.channels) * 4096);
  while (const sf_count_t count = sf_readf_float(sound.get(), part.data(), 4096)) {
    SDL_AudioStreamPut(stream.get(), part.data(), static_cast<int>(count * info.channels) * 4);
  }
  SDL_AudioStreamFlush(stream.get());
  std::vector<std::int16_t> samples(static_cast<std::size_t>(SDL_AudioStreamAvailable(stream.get())) / 4 * 2);
  SDL_AudioStreamGet(stream.get(), samples.data(), static_cast<int>(samples.size() * 2));
  return samples;
}

}  // namespace

// As the mixer wants them. Whoever needs them first reads them.
struct SoundSamples {
  explicit SoundSamples(std::string path) : path(std::move(path)) {}
  ~SoundSamples() {
    Mixer::Forget(samples);
    if (samples.file >= 0) ::close(samples.file);
  }
  const Samples& Get() {
    std::call_once(once, [this] {
      if (samples.file >= 0) {
        ::posix_fadvise(samples.file, 0, 0, POSIX_FADV_WILLNEED);
      } else {
        samples.decoded = Decode(path);
        samples.count = samples.decoded.size();
      }
    });
    return samples;
  }

  const std::string path;
  std::once_flag once;
  Samples samples = PartOf(path);
};

struct Speaker {
  static Ptr<Resource> Read(const std::string& path) {
    const Ptr<SoundClip> clip = Ptr<SoundClip>::New();
    clip->name = path.substr(path.rfind('/') + 1);
    clip->name.erase(clip->name.rfind('.'));
    clip->file = path;
    clip->m_samples = std::make_shared<SoundSamples>(path);
    const Samples& samples = clip->m_samples->samples;
    clip->length = samples.file >= 0 ? static_cast<float>(samples.count / 2) / Mixer::Rate : LengthOf(path);
    return clip;
  }
  static std::shared_ptr<SoundSamples> SamplesOf(const SoundClip& clip) { return clip.m_samples; }
  static int Play(const SoundClip& clip, float volume, bool loop) {
    return Mixer::isOpen() && clip.m_samples ? Mixer::Play(clip.m_samples->Get(), volume, loop) : -1;
  }
};

namespace {

const bool readers = Resources::AddReader(typeid(SoundClip), "wav", &Speaker::Read) &&
                     Resources::AddReader(typeid(SoundClip), "ogg", &Speaker::Read) &&
                     Resources::AddReader(typeid(SoundClip), "mp3", &Speaker::Read);

}  // namespace

void SoundSource::volume(float volume) {
  m_volume = volume;
  Mixer::volume(m_voice, volume);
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
  Mixer::Stop(m_voice);
  m_voice = -1;
  m_playing = nullptr;
  m_pausedAt = -1;
}

void SoundSource::Pause(bool paused) {
  if (!m_playing || paused == (m_pausedAt >= 0)) return;
  Mixer::Pause(m_voice, paused);
  if (paused) {
    m_pausedAt = Time::real();
  } else {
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
  if (!m_playing || m_playing->length <= 0) return 0;
  const double length = static_cast<double>(m_playing->length);
  return static_cast<float>(loop ? std::fmod(passed(), length) : std::min(passed(), length));
}

void SoundSource::OnShown() {
  if (playsOnShow) Play();
}

void SoundSource::OnHidden() { Stop(); }

bool Sound::Open() { return Mixer::Open(); }

void Sound::Close() { Mixer::Close(); }

void Sound::volume(float volume) {
  wholeVolume = volume;
  Mixer::volume(isMuted ? 0 : volume);
}

void Sound::muted(bool muted) {
  isMuted = muted;
  volume(wholeVolume);
}

float Sound::volume() { return wholeVolume; }

void Sound::Prepare(const std::vector<Ptr<SoundClip>>& clips) {
  if (!Mixer::isOpen()) return;
  std::vector<std::shared_ptr<SoundSamples>> all;
  for (const Ptr<SoundClip>& clip : clips) {
    if (clip) all.push_back(Speaker::SamplesOf(*clip));
  }
  RunBeside([all = std::move(all)] {
    for (const auto& samples : all) {
      if (samples) samples->Get();
    }
  });
}

}  // namespace engine
