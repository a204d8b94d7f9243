/*
 * Puts a sound together from its layers. Mixer plays the notes into one or two channels, Room adds
 * the echo, Level brings the whole to its loudness, and CutSilence trims the end of what is no
 * loop. The order counts: Level must hear the echo, and CutSilence measures against the final
 * loudness. A loop has a fixed length, so notes and echo that run past its end come round to its
 * beginning; other sounds grow with their notes. One Chance, started from the sound's name, serves
 * all layers, so changing one may alter those after it.
 */
#include "mix.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "filter.h"

namespace sounds {

namespace {

using Channels = std::vector<Wave>;

// --- Layers

class Mixer {
 public:
  explicit Mixer(const Sound& sound)
      : m_sound(sound),
        m_chance(static_cast<unsigned>(std::hash<std::string>()(sound.name))),
        m_channels(sound.isWide ? 2 : 1, Wave(Samples(sound.loop))) {}

  Channels Run() {
    for (const Layer& layer : m_sound.layers) Add(layer);
    return std::move(m_channels);
  }

 private:
  static std::size_t Samples(float seconds) { return static_cast<std::size_t>(std::lround(seconds * Rate)); }

  void Add(const Layer& layer) {
    const int count = static_cast<int>(m_sound.chords.size());
    if (layer.bars.empty()) return Add(layer, 0, count);
    // Bars count from 1 and include the last: {3, 4} becomes 2 to 4, which is 8 to 16 in beats.
    for (const auto& [first, last] : layer.bars) Add(layer, first - 1, std::min(last, count));
  }

  void Add(const Layer& layer, int fromBar, int toBar) {
    const float beat = m_sound.beat > 0 ? m_sound.beat : 1;
    int steps = 0;
    for (const Layer::Note& note : layer.notes) steps += note.steps;
    const float lap = layer.every > 0 ? layer.every : layer.step * static_cast<float>(steps);
    const bool isTune = !m_sound.chords.empty();
    const float end = 4 * static_cast<float>(toBar);
    float begin = 4 * static_cast<float>(fromBar) + layer.at, wait = lap, volume = layer.volume;
    // Rounds up, but not for a hair: 16 beats with laps of 6 give 2.67 + 0.99, so 3; laps of 8
    // give 2.99, so 2.
    const int laps = isTune && lap > 0 ? static_cast<int>((end - begin) / lap + 0.99F) : 1;
    const int times = layer.times > 0 ? layer.times : laps;
    // Pace shortens or stretches each wait: a lap of 1 with pace 0.5 begins at 0, 1, 1.5 and 1.75.
    for (int i = 0; i < times; ++i, begin += wait, wait *= layer.pace, volume *= layer.fade) {
      float at = begin + layer.vary * Between(m_chance, -0.5F, 0.5F) * wait;
      for (const Layer::Note& note : layer.notes) {
        if (!isTune || at < end - 0.01F) Play(layer, note, at * beat, beat, volume);
        at += layer.step * static_cast<float>(note.steps);
      }
    }
  }

  void Play(const Layer& layer, const Layer::Note& note, float at, float beat, float loudest) {
    const float higher = std::exp2(layer.vary * Between(m_chance, -0.5F, 0.5F));
    const float volume = loudest * (1 - layer.vary * Between(m_chance, 0, 0.8F));
    const float pan = std::clamp(layer.pan + layer.spread * Between(m_chance, -1, 1), -1.0F, 1.0F);
    // What never ends fades into its own beginning.
    constexpr float kMeeting = 1.5F;
    Touch touch = layer.touch;
    // A note with a release is held for its steps; one without rings for the same time whatever
    // its steps.
    float seconds = layer.seconds * beat * static_cast<float>(touch.release > 0 ? note.steps : 1);
    if (layer.seconds == 0) {
      // The extra 1.5 s wrap onto the beginning in Put, where the end falls while the start rises.
      seconds = m_sound.loop + kMeeting;
      touch.attack = touch.release = kMeeting;
    }
    for (Curve pitch : note.pitches) {
      for (float& point : pitch.points) point = higher * (layer.isOfChord ? OfChord(layer, point, at) : point);
      if (layer.seconds > 0 || m_channels.size() == 1) {
        const Wave wave = sounds::Play(touch, pitch, seconds, m_chance);
        for (std::size_t side = 0; side < m_channels.size(); ++side) {
          Put(wave, m_channels[side], at, volume * Side(pan, side));
        }
      } else {
        // Each side draws its own chance, so endless noise differs left and right and sounds wide.
        // Pan is not used here.
        for (Wave& channel : m_channels) Put(sounds::Play(touch, pitch, seconds, m_chance), channel, at, volume);
      }
    }
  }

  float OfChord(const Layer& layer, float index, float at) const {
    // The small addition keeps a note on a bar line from landing in the bar before through
    // rounding. With a beat of 0.5 s, 4 s lie in bar 2, counted from 0.
    const std::size_t bar = static_cast<std::size_t>(std::max(at, 0.0F) / m_sound.beat / 4 + 0.001F);
    return ChordNote(m_sound.chords[bar % m_sound.chords.size()], layer.octave, static_cast<int>(index));
  }
  float Side(float pan, std::size_t side) const {
    if (m_channels.size() == 1) return 1;
    // The squares of both sides add up to 2, so a note is as strong at the edge as in the middle.
    return std::sqrt(side == 0 ? 1 - pan : 1 + pan);
  }

  void Put(const Wave& wave, Wave& channel, float at, float volume) const {
    // Chance can move a note before 0. In a loop of 8 s, -0.1 becomes 7.9; otherwise the note
    // starts at 0.
    const std::size_t first = Samples(m_sound.loop > 0 && at < 0 ? at + m_sound.loop : std::max(at, 0.0F));
    if (m_sound.loop == 0 && channel.size() < first + wave.size()) channel.resize(first + wave.size());
    for (std::size_t i = 0, to = first; i < wave.size(); ++i, ++to) channel[to % channel.size()] += volume * wave[i];
  }

  const Sound& m_sound;
  Chance m_chance;
  Channels m_channels;
};

// --- What comes back from the walls

void Room(Wave& wave, float wet, bool isLoop, std::size_t side) {
  constexpr float kSeconds = 1.4F;
  if (!isLoop) wave.resize(wave.size() + static_cast<std::size_t>(Rate * std::min(kSeconds, 0.2F + 2 * wet)));
  Wave answer(wave.size());
  for (const std::size_t length : {1557U, 1617U, 1491U, 1422U, 1277U, 1356U}) {
    Wave ring(length + 23 * side);
    // Softening aside, a ring loses 60 dB in 1.4 s whatever its length: one of 1557 samples keeps
    // about 0.84 a lap.
    const float keep = std::pow(0.001F, static_cast<float>(ring.size()) / (kSeconds * Rate));
    std::size_t at = 0;
    float soft = 0;
    // A loop has rung already when it begins.
    for (int lap = isLoop ? 0 : 1; lap < 2; ++lap) {
      for (std::size_t i = 0; i < wave.size(); ++i, at = (at + 1) % ring.size()) {
        if (lap == 1) answer[i] += ring[at];
        soft += 0.6F * (ring[at] - soft);
        ring[at] = wave[i] + keep * soft;
      }
    }
  }
  // These run one after the other and smear the echoes closer together without favouring a pitch.
  for (const std::size_t length : {225U, 556U, 441U}) {
    Wave ring(length + 11 * side);
    std::size_t at = 0;
    for (int lap = isLoop ? 0 : 1; lap < 2; ++lap) {
      Wave out(answer.size());
      for (std::size_t i = 0; i < answer.size(); ++i, at = (at + 1) % ring.size()) {
        const float late = ring[at];
        ring[at] = answer[i] + 0.5F * late;
        out[i] = late - 0.5F * ring[at];
      }
      if (lap == 1) answer = std::move(out);
    }
  }
  for (std::size_t i = 0; i < wave.size(); ++i) wave[i] += 0.35F * wet * answer[i];
}

// --- Loudness

// Of the loudest fifth of a second, as small loudspeakers give it.
float Loudness(const Channels& channels) {
  constexpr std::size_t kWindow = Rate / 5, kParts = 4;
  std::vector<double> parts(channels[0].size() / (kWindow / kParts) + kParts);
  for (const Wave& channel : channels) {
    Filter ear;
    ear.Tune(180, 0.7F);
    for (std::size_t i = 0; i < channel.size(); ++i) {
      ear.Step(channel[i]);
      parts[i / (kWindow / kParts)] += static_cast<double>(ear.high) * static_cast<double>(ear.high);
    }
  }
  double loudest = 0;
  for (std::size_t i = 0; i + kParts <= parts.size(); ++i) {
    loudest = std::max(loudest, parts[i] + parts[i + 1] + parts[i + 2] + parts[i + 3]);
  }
  // Divided by the whole window, so a click shorter than it counts as quieter.
  return static_cast<float>(std::sqrt(loudest / static_cast<double>(kWindow * channels.size())));
}

void Level(Channels& channels, float decibels, float peak) {
  const float loudness = Loudness(channels);
  if (loudness <= 0) throw std::runtime_error("is silent");
  const float volume = std::pow(10.0F, decibels / 20) / loudness;
  for (Wave& channel : channels) {
    for (float& sample : channel) sample *= volume;
  }
  // Peaks are rounded, never cut.
  const float soft = 0.6F * peak;
  // With peak 0.9, samples up to 0.54 stay; 0.9 itself becomes 0.54 + 0.36 * tanh(1), about 0.81.
  for (Wave& channel : channels) {
    for (float& sample : channel) {
      const float over = std::abs(sample) - soft;
      if (over > 0) sample = std::copysign(soft + (peak - soft) * std::tanh(over / (peak - soft)), sample);
    }
  }
}

void CutSilence(Wave& wave) {
  const auto isHeard = [](float sample) { return std::abs(sample) > 0.001F; };
  const auto last = std::find_if(wave.rbegin(), wave.rend(), isHeard);
  // The base of a reverse iterator points just behind its sample, so the last heard one stays.
  wave.erase(last.base(), wave.end());
  const std::size_t fade = std::min<std::size_t>(wave.size(), Rate / 100);
  for (std::size_t i = 0; i < fade; ++i) {
    wave[wave.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
  }
}

}  // namespace

Channels Mix(const Sound& sound) {
  Channels channels = Mixer(sound).Run();
  for (std::size_t side = 0; side < channels.size(); ++side) {
    if (sound.room > 0) Room(channels[side], sound.room, sound.loop > 0, side);
  }
  Level(channels, sound.level, sound.peak);
  if (sound.loop == 0) CutSilence(channels[0]);
  return channels;
}

}  // namespace sounds
