/*
 * Mixes up to 64 sounds into one stereo stream for SDL's audio device. Play puts samples into a
 * free voice and returns a number by which the later calls find it. SDL calls Fill on its own
 * thread, where Add sums the running voices as floats before they are clamped to sixteen bits.
 * Both sides reach the voices and the whole volume under one lock, and Play gives out voices only
 * while the device is open.
 */
#include "engine/mixer.h"

#include <SDL.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <mutex>
#include <string>

#include "engine/log.h"

namespace engine {

namespace {

constexpr int kVoices = 64;
// Keeps the numbers from Play inside an int: the largest is (2^20 - 1) * 64 + 63, or 2^26 - 1.
constexpr int kTurns = 1 << 20;

struct Voice {
  const Samples* samples = nullptr;  // none: it is free
  std::size_t at = 0;
  float volume = 1;
  bool loops = false, isPaused = false;
  int turn = 0;  // tells one sound from those that had this voice before
};

SDL_AudioDeviceID device = 0;

// The device's thread reads what follows, too. Nobody holds the lock for long.
constinit std::mutex access;
std::array<Voice, kVoices> voices;
float wholeVolume = 1;

using Lock = std::lock_guard<std::mutex>;

constexpr std::size_t kBlock = 2048;

// The caller passes at most kBlock sums, or `part` would overflow. A looping sound of 1000 values
// fills a block of 2048 in pieces of 1000, 1000 and 48, and goes on from 48 next time.
void Add(Voice& voice, std::span<float> sums) {
  while (!sums.empty() && voice.samples) {
    const std::size_t count = std::min(sums.size(), voice.samples->count - voice.at);
    std::array<std::int16_t, kBlock> part;
    voice.samples->Copy(voice.at, std::span(part).first(count));
    for (std::size_t i = 0; i < count; ++i) sums[i] += static_cast<float>(part[i]) * voice.volume;
    sums = sums.subspan(count);
    voice.at += count;
    if (voice.at < voice.samples->count) continue;
    voice.at = 0;
    if (!voice.loops) voice.samples = nullptr;
  }
}

void Fill(void*, Uint8* bytes, int length) {
  std::span<std::int16_t> out(reinterpret_cast<std::int16_t*>(bytes), static_cast<std::size_t>(length) / 2);
  const Lock lock(access);
  while (!out.empty()) {
    std::array<float, kBlock> sums{};
    const std::size_t count = std::min(out.size(), sums.size());
    for (Voice& voice : voices) {
      if (voice.samples && !voice.isPaused) Add(voice, std::span(sums).first(count));
    }
    for (std::size_t i = 0; i < count; ++i) {
      // Two voices at 30000 and 10000 sum to 40000, which stops at 32767 instead of wrapping
      // round.
      out[i] = static_cast<std::int16_t>(std::clamp(sums[i] * wholeVolume, -32768.0F, 32767.0F));
    }
    out = out.subspan(count);
  }
}

// The voice while it still plays that sound.
Voice* Find(int number) {
  // Play's -1 ends here, so its result can be passed on unchecked.
  if (number < 0) return nullptr;
  Voice& voice = voices[static_cast<std::size_t>(number % kVoices)];
  return voice.turn == number / kVoices ? &voice : nullptr;
}

float Loudness(float volume) { return std::isnan(volume) ? 0 : std::clamp(volume, 0.0F, 1.0F); }

}  // namespace

// What the file no longer has is silence.
void Samples::Copy(std::size_t from, std::span<std::int16_t> to) const {
  if (!decoded.empty()) {
    std::copy_n(decoded.begin() + static_cast<std::ptrdiff_t>(from), to.size(), to.begin());
    return;
  }
  // Reads at a given offset without moving the file's position, so several voices can share one
  // file. A failed read returns -1, counts as 0 and leaves silence.
  const auto got = ::pread(file, to.data(), to.size_bytes(), start + static_cast<std::int64_t>(from) * 2);
  std::ranges::fill(to.subspan(static_cast<std::size_t>(std::max<ssize_t>(got, 0)) / 2), std::int16_t{0});
}

bool Mixer::isOpen() { return device != 0; }

bool Mixer::Open() {
  if (device) return true;
  SDL_AudioSpec wanted = {};
  wanted.freq = Rate;
  wanted.format = AUDIO_S16SYS;
  wanted.channels = 2;
  wanted.samples = 1024;
  wanted.callback = &Fill;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
    // With no place given for the obtained format, SDL converts to the wanted one, so Fill can
    // count on 16-bit stereo.
    device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!device) SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  if (!device) {
    Log::Warning(std::string("There is no sound: ") + SDL_GetError());
    return false;
  }
  // SDL opens a device paused; 0 sets it going.
  SDL_PauseAudioDevice(device, 0);
  return true;
}

void Mixer::Close() {
  if (!device) return;
  // Done before taking the lock: closing waits for the audio thread, which may itself be waiting
  // for the lock in Fill.
  SDL_CloseAudioDevice(device);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  device = 0;
  const Lock lock(access);
  for (Voice& voice : voices) voice.samples = nullptr;
}

void Mixer::volume(float volume) {
  const Lock lock(access);
  wholeVolume = Loudness(volume);
}

int Mixer::Play(const Samples& samples, float volume, bool loop) {
  // Empty samples are refused because a looping voice without values would keep Add going round
  // forever.
  if (!device || samples.count == 0) return -1;
  const Lock lock(access);
  const auto free = std::ranges::find_if(voices, [](const Voice& voice) { return !voice.samples; });
  if (free == voices.end()) return -1;
  *free = {&samples, 0, Loudness(volume), loop, false, (free->turn + 1) % kTurns};
  // Voice 3 on its first turn gives 1 * 64 + 3 = 67; Find gets back 3 from the remainder and 1
  // from the quotient.
  return free->turn * kVoices + static_cast<int>(free - voices.begin());
}

void Mixer::volume(int voice, float volume) {
  const Lock lock(access);
  if (Voice* const found = Find(voice)) found->volume = Loudness(volume);
}

void Mixer::Pause(int voice, bool paused) {
  const Lock lock(access);
  if (Voice* const found = Find(voice)) found->isPaused = paused;
}

void Mixer::Stop(int voice) {
  const Lock lock(access);
  if (Voice* const found = Find(voice)) found->samples = nullptr;
}

// Fill holds the same lock while it reads, so once this returns no voice uses the samples and
// their owner may free them.
void Mixer::Forget(const Samples& samples) {
  const Lock lock(access);
  for (Voice& voice : voices) {
    if (voice.samples == &samples) voice.samples = nullptr;
  }
}

}  // namespace engine
