/*
 * Makes the samples of one note. Play finds the instrument by its name, lets it fill a silent
 * wave, and then filters and drives that wave and gives it its rise and fall. Many instruments go
 * through Turn, which keeps the phase and asks a shape for each sample; others filter noise or
 * feed the wave back into itself. Turn adds to the wave, so that several voices can lie on each
 * other, while Drum, Pluck and White overwrite it. All draws come from one Chance, so their order
 * decides how a note sounds.
 */
#include "instruments.h"

#include <array>
#include <map>
#include <stdexcept>
#include <utility>

#include "filter.h"

namespace sounds {

namespace {

constexpr float kTurn = 2 * std::numbers::pi_v<float>;
constexpr float kSilent = 6.9F;  // the exponent at which a sound has lost 60 dB

// Only borrows its touch, pitch and chance, so it must not outlive the call it is made for.
struct Note {
  const Touch& touch;
  const Curve& pitch;
  float seconds;
  Chance& chance;

  float Share(std::size_t i) const { return static_cast<float>(i) / (seconds * Rate); }
};

// --- Sounds that turn

// Rounds the edges of a saw, which would else whistle.
float Edge(float phase, float step) {
  // Runs from -1 just after the jump to 1 just before it. Saw takes this away, so both sides of
  // the jump meet at 0.
  if (phase < step) return phase / step * (2 - phase / step) - 1;
  if (phase > 1 - step) return std::pow((phase - 1) / step + 1, 2.0F);
  return 0;
}
float Saw(float phase, float step) { return 2 * phase - 1 - Edge(phase, step); }

template <class Shape>
void Turn(const Note& note, Wave& wave, float detune, Shape&& shape) {
  // A detuned voice starts anywhere in its turn, so that voices played together do not all begin
  // in step.
  float phase = Between(note.chance, 0, detune == 1 ? 0.0F : 1.0F);
  const Touch& touch = note.touch;
  float hz = 0;
  for (std::size_t i = 0; i < wave.size(); ++i) {
    if (i % 16 == 0) {
      const float time = static_cast<float>(i) / Rate;
      hz = detune * note.pitch.At(note.Share(i)) * (1 + touch.vibratoDepth * std::sin(kTurn * touch.vibrato * time));
    }
    const float step = hz / Rate;
    phase += step;
    phase -= std::floor(phase);
    wave[i] += shape(phase, step, note.Share(i));
  }
}

void Sine(const Note& note, Wave& wave) {
  Turn(note, wave, 1, [](float phase, float, float) { return std::sin(kTurn * phase); });
}
void Triangle(const Note& note, Wave& wave) {
  Turn(note, wave, 1, [](float phase, float, float) { return 1 - 4 * std::abs(phase - 0.5F); });
}
void SawTooth(const Note& note, Wave& wave) {
  Turn(note, wave, 1, [](float phase, float step, float) { return Saw(phase, step); });
}
void Square(const Note& note, Wave& wave) {
  Turn(note, wave, 1, [](float phase, float step, float) {
    // Two saws half a turn apart leave two flat levels: at phase 0.25 it is -0.5 - 0.5 = -1, at
    // 0.75 it is 1. Both jumps stay rounded.
    return Saw(phase, step) - Saw(phase < 0.5F ? phase + 0.5F : phase - 0.5F, step);
  });
}
void Strings(const Note& note, Wave& wave) {
  for (const float detune : {0.994F, 0.9985F, 1.0025F, 1.0065F}) {
    Turn(note, wave, detune, [](float phase, float step, float) { return 0.4F * Saw(phase, step); });
  }
}
// One sine shakes the other; the shaking calms down.
void Metal(const Note& note, Wave& wave) {
  const Touch& touch = note.touch;
  Turn(note, wave, 1, [&touch, turns = 0.0F, last = 0.0F](float phase, float, float share) mutable {
    // Whole turns are counted because the shaking sine need not be back at its start when phase
    // is: with ratio 1.5 it is half way through after one turn, and would jump without the count.
    if (phase < last) ++turns;
    last = phase;
    const float depth = touch.index * std::exp(-4 * share);
    return std::sin(kTurn * phase + depth * std::sin(kTurn * std::fmod(touch.ratio * (turns + phase), 1.0F)));
  });
}

// --- Sounds that are struck or plucked

struct Partial {
  float ratio, volume, life;
};

void Strike(const Note& note, Wave& wave, std::initializer_list<Partial> partials) {
  for (const Partial& partial : partials) {
    // Near half the rate a partial would soon fold back as a wrong tone: at 3000 Hz a bell loses
    // its 8.93, which would lie at 26790 Hz.
    if (note.pitch.At(0) * partial.ratio > 0.45F * Rate) continue;
    Turn(note, wave, partial.ratio, [&partial](float phase, float, float share) {
      // Play lets a note without release fall by kSilent as well, so the two together make the
      // partial die at its life: with 0.5 it has lost 60 dB half way through.
      return partial.volume * std::exp(-kSilent * share * (1 / partial.life - 1)) * std::sin(kTurn * phase);
    });
  }
}
void Bell(const Note& note, Wave& wave) {
  Strike(note, wave, {{1, 1, 1}, {2.01F, 0.5F, 0.7F}, {2.76F, 0.4F, 0.5F}, {5.4F, 0.25F, 0.3F}, {8.93F, 0.12F, 0.15F}});
}
void Glass(const Note& note, Wave& wave) {
  Strike(note, wave, {{1, 1, 1}, {2.32F, 0.6F, 0.8F}, {4.25F, 0.45F, 0.6F}, {6.63F, 0.3F, 0.4F}, {9.38F, 0.2F, 0.3F}});
}
void Mallet(const Note& note, Wave& wave) {
  Strike(note, wave, {{1, 1, 1}, {3.93F, 0.35F, 0.25F}, {9.2F, 0.15F, 0.1F}});
}
void Drum(const Note& note, Wave& wave) {
  float phase = 0;
  for (std::size_t i = 0; i < wave.size(); ++i) {
    const float time = static_cast<float>(i) / Rate;
    phase += note.pitch.At(note.Share(i)) * (1 + 3 * std::exp(-time * 45)) / Rate;
    wave[i] = std::sin(kTurn * phase) + 0.4F * std::exp(-time * 250) * Between(note.chance, -1, 1);
  }
}
// A string: what runs around in it loses its edges.
void Pluck(const Note& note, Wave& wave) {
  // One lap of the string lasts Rate / hz samples. The averaging below delays by soft samples, so
  // the string itself is that much shorter, or the note would be flat.
  const float hz = note.pitch.At(0), soft = 0.5F - 0.45F * note.touch.bright, length = Rate / hz - soft;
  const std::size_t whole = static_cast<std::size_t>(length);
  // hz * seconds laps fit into the note, and keep is chosen so that, softening aside, a tenth is
  // left after them.
  const float rest = length - static_cast<float>(whole), keep = std::pow(0.1F, 1 / (hz * note.seconds));
  Filter finger;
  finger.Tune(hz * (2 + 14 * note.touch.bright), 0.7F);
  const auto at = [&wave](std::size_t i, std::size_t back) { return i >= back ? wave[i - back] : 0; };
  for (std::size_t i = 0; i < wave.size(); ++i) {
    // The pluck is one lap of noise; afterwards the string only hears itself.
    finger.Step(i <= whole ? Between(note.chance, -1, 1) : 0);
    const float now = (1 - rest) * at(i, whole) + rest * at(i, whole + 1);
    const float before = (1 - rest) * at(i, whole + 1) + rest * at(i, whole + 2);
    wave[i] = finger.low + keep * ((1 - soft) * now + soft * before);
  }
  // Takes out the slow drift that goes round the string with little loss.
  Sweep(wave, {{hz / 2}}, 0.7F, &Filter::high);
}

// --- Air, water and throats

void White(const Note& note, Wave& wave) {
  for (float& sample : wave) sample = Between(note.chance, -1, 1);
}
void Noise(const Note& note, Wave& wave) {
  White(note, wave);
  Sweep(wave, note.pitch, note.touch.q, &Filter::band);
}
void Air(const Note& note, Wave& wave) {
  White(note, wave);
  Sweep(wave, note.pitch, note.touch.q, &Filter::low);
}
void Hiss(const Note& note, Wave& wave) {
  White(note, wave);
  Sweep(wave, note.pitch, note.touch.q, &Filter::high);
}
// A bubble rings higher as it comes up.
void Drop(const Note& note, Wave& wave) {
  Curve rising = note.pitch;
  if (rising.points.size() == 1) rising.points.push_back(1.7F * rising.points[0]);
  Sine({note.touch, rising, note.seconds, note.chance}, wave);
}
void Voice(const Note& note, Wave& wave) {
  static const std::map<char, std::array<float, 3>> kVowels{{'a', {730, 1250, 2600}},
                                                            {'e', {530, 1840, 2500}},
                                                            {'i', {290, 2250, 3000}},
                                                            {'o', {480, 850, 2500}},
                                                            {'u', {310, 780, 2300}}};
  Turn(note, wave, 1, [&note](float phase, float step, float) {
    return Saw(phase, step) + note.touch.bright * 0.6F * Between(note.chance, -1, 1);
  });
  const Wave throat = std::exchange(wave, Wave(wave.size()));
  for (std::size_t formant = 0; formant < 3; ++formant) {
    Curve hz;
    // Several vowels make a curve: "ai" moves the first formant from 730 to 290 Hz. The lookup
    // throws for a letter that is not in the table.
    for (const char vowel : note.touch.vowels) hz.points.push_back(kVowels.at(vowel)[formant]);
    Wave part = throat;
    Sweep(part, hz, 5, &Filter::band);
    for (std::size_t i = 0; i < wave.size(); ++i) wave[i] += part[i] / static_cast<float>(1 + formant);
  }
}

const std::map<std::string, void (*)(const Note&, Wave&), std::less<>> kInstruments{
    {"sine", &Sine},       {"triangle", &Triangle}, {"saw", &SawTooth}, {"square", &Square},
    {"strings", &Strings}, {"metal", &Metal},       {"bell", &Bell},    {"glass", &Glass},
    {"mallet", &Mallet},   {"drum", &Drum},         {"pluck", &Pluck},  {"noise", &Noise},
    {"air", &Air},         {"hiss", &Hiss},         {"drop", &Drop},    {"voice", &Voice}};

// Rises and falls like a sine, so that two noises that meet halfway keep their loudness.
float Slope(float share) { return share >= 1 ? 1 : std::sin(kTurn / 4 * std::max(share, 0.0F)); }

}  // namespace

float Curve::At(float share) const {
  if (points.size() < 2) return points.empty() ? 0 : points[0];
  // Staying below 1 keeps from + 1 inside the points.
  const float place = std::clamp(share, 0.0F, 0.9999F) * static_cast<float>(points.size() - 1);
  const std::size_t from = static_cast<std::size_t>(place);
  // Equal shares multiply by equal factors: {100, 400} gives 200 half way. So a curve that moves
  // needs points above 0.
  return points[from] * std::pow(points[from + 1] / points[from], place - static_cast<float>(from));
}

Wave Play(const Touch& touch, const Curve& pitch, float seconds, Chance& chance) {
  const auto instrument = kInstruments.find(touch.instrument);
  if (instrument == kInstruments.end()) throw std::runtime_error("there is no instrument \"" + touch.instrument + "\"");
  Wave wave(static_cast<std::size_t>(seconds * Rate));
  const Note note{touch, pitch, seconds, chance};
  instrument->second(note, wave);
  if (!touch.low.points.empty()) Sweep(wave, touch.low, 0.7F, &Filter::low);
  if (!touch.high.points.empty()) Sweep(wave, touch.high, 0.7F, &Filter::high);
  // Even a note without release gets 4 ms, so that it does not end in a click.
  const float release = touch.release > 0 ? touch.release : 0.004F;
  for (std::size_t i = 0; i < wave.size(); ++i) {
    const float time = static_cast<float>(i) / Rate;
    float volume = Slope(time / touch.attack) * Slope((seconds - time) / release);
    if (touch.release == 0) volume *= std::exp(-kSilent * note.Share(i));
    if (touch.tremolo > 0) volume *= 1 - touch.tremoloDepth * (0.5F + 0.5F * std::sin(kTurn * touch.tremolo * time));
    // Driven before the volume is applied, so a fading note stays as rough as it began. The
    // division leaves a sample of 1 at 1.
    if (touch.drive > 0) wave[i] = std::tanh(wave[i] * (1 + touch.drive)) / std::tanh(1 + touch.drive);
    wave[i] *= volume;
  }
  return wave;
}

}  // namespace sounds
