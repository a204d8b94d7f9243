// The machine's sound device, and the voices that it plays.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

// Sixteen bits each, for left and right in turn.
struct Samples {
  std::vector<std::int16_t> decoded;  // or, when there are none, a part of an open file:
  int file = -1;
  std::int64_t start = 0;  // in bytes
  std::size_t count = 0;

  void Copy(std::size_t from, std::span<std::int16_t> to) const;
};

struct Mixer {
  static constexpr int Rate = 44100;

  // False when there is no device.
  static bool Open();
  static void Close();
  static bool isOpen();
  static void volume(float volume);  // of everything

  // The samples have to stay until the voice is over or `Forget` has been called. The number names this one sound for
  // good; it is negative when too many play or there is no device.
  static int Play(const Samples& samples, float volume, bool loop);
  // These do nothing once the voice is over.
  static void volume(int voice, float volume);
  static void Pause(int voice, bool paused);
  static void Stop(int voice);
  // Ends all voices that play these samples. From any thread.
  static void Forget(const Samples& samples);
};

}  // namespace engine
