// One note of an instrument, as samples.
#pragma once

#include <random>
#include <string>
#include <vector>

namespace sounds {

constexpr int Rate = 44100;
using Wave = std::vector<float>;
using Chance = std::minstd_rand;

inline float Between(Chance& chance, float low, float high) {
  return std::uniform_real_distribution<float>(low, high)(chance);
}

// A value that moves from point to point in even ratios.
struct Curve {
  std::vector<float> points;
  float At(float share) const;
};

// How a note is played. README.md says what each of these does.
struct Touch {
  std::string instrument;
  float attack = 0.002F, release = 0;  // in seconds; a note without release dies away over its whole length
  float vibrato = 0, vibratoDepth = 0, tremolo = 0, tremoloDepth = 0;
  float ratio = 2, index = 2, bright = 0.5F, drive = 0, q = 1;
  std::string vowels = "a";
  Curve low, high;
};

Wave Play(const Touch& touch, const Curve& pitch, float seconds, Chance& chance);

}  // namespace sounds
