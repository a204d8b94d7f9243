// Makes the sounds of a table: sounds TABLE FOLDER. README.md says how a sound is written.
#include <cstdio>
#include <functional>
#include <stdexcept>

#include "engine/system/files.h"
#include "mix.h"

namespace {

using engine::Bytes;
using engine::Files;

// Lowest byte first, as WAV files want their numbers.
void Add(Bytes& bytes, std::uint32_t number, int size) {
  for (int i = 0; i < size; ++i) bytes.push_back(static_cast<std::uint8_t>(number >> (8 * i)));
}
void Add(Bytes& bytes, std::string_view text) { bytes.insert(bytes.end(), text.begin(), text.end()); }

// Always with two sides, as the device wants it: nothing has to be converted when the game reads the file.
Bytes WavFile(const std::vector<sounds::Wave>& channels) {
  constexpr std::uint32_t count = 2;
  const std::uint32_t size = 2 * count * static_cast<std::uint32_t>(channels[0].size());
  Bytes bytes;
  bytes.reserve(size + 44);
  // 36 is what follows the size field besides the samples: the header's 44 bytes less its first 8.
  // The 1 after the 16 stands for plain PCM.
  Add(bytes, "RIFF"), Add(bytes, size + 36, 4), Add(bytes, "WAVEfmt "), Add(bytes, 16, 4), Add(bytes, 1, 2);
  Add(bytes, count, 2), Add(bytes, sounds::Rate, 4), Add(bytes, 2 * count * sounds::Rate, 4), Add(bytes, 2 * count, 2);
  Add(bytes, 16, 2), Add(bytes, "data"), Add(bytes, size, 4);
  for (std::size_t i = 0; i < channels[0].size(); ++i) {
    // With one channel front and back are the same wave, so both sides get it.
    for (const sounds::Wave& side : {std::cref(channels.front()), std::cref(channels.back())}) {
      // Goes through int because a negative float must not be cast to an unsigned type. -1 becomes
      // -32767, whose low bytes are 01 80.
      Add(bytes, static_cast<std::uint32_t>(static_cast<int>(side[i] * 32767)), 2);
    }
  }
  return bytes;
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 3) throw std::runtime_error("usage: sounds TABLE FOLDER");
  const std::string table = arguments[1], folder = arguments[2];
  // Comes before the writing, so that sounds no longer in the table leave no files behind.
  Files::Delete(folder);
  for (const sounds::Sound& sound : sounds::ReadTable(table)) {
    try {
      const std::string path = folder + "/" + sound.name + ".wav";
      if (!Files::Write(path, WavFile(sounds::Mix(sound)))) throw std::runtime_error("cannot be written");
    } catch (const std::exception& fault) {
      // Puts the name in front, so that Level's "is silent" tells which sound is.
      throw std::runtime_error(table + ": " + sound.name + ": " + fault.what());
    }
  }
  return 0;
} catch (const std::exception& fault) {
  std::fprintf(stderr, "%s\n", fault.what());
  return 1;
}
