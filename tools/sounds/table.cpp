/*
 * Turns the text of a sound table into Sound values and computes the frequencies of chord notes.
 * ReadTable splits the text into lines and each line into words, then hands them to ReadOptions
 * for a sound or ReadLayer for one of its layers. Both bind setting names to fields through a
 * Setters map and let Set apply each "name=value" word. Bad input throws from wherever it is
 * found, and ReadTable puts the path and line number in front.
 */
#include "table.h"

#include <cmath>
#include <functional>
#include <stdexcept>

#include "engine/system/files.h"
#include "engine/text.h"

namespace sounds {

using engine::Text;
using std::string;

namespace {

float Number(const string& text) {
  const auto number = Text::ToDouble(text);
  if (!number) throw std::runtime_error("\"" + text + "\" is no number");
  return static_cast<float>(*number);
}

// "Bb": steps above C.
int Key(const string& text, std::size_t& at) {
  // Indexed from 'A', though steps count from C, so the letter must be A to G. "Bb" gives 11 - 1 =
  // 10 and leaves at on 2, where the caller reads on.
  constexpr int kKeys[] = {9, 11, 0, 2, 4, 5, 7};
  int key = kKeys[text.at(0) - 'A'];
  for (at = 1; at < text.size() && (text[at] == '#' || text[at] == 'b'); ++at) key += text[at] == '#' ? 1 : -1;
  return key;
}

// Key 9 in octave 4 is the A of 440 Hz, and twelve steps double it. A key below 0 or above 11
// simply runs into the next octave: "Cb4" has key -1 and sounds as B3.
float Hertz(int key, int octave) { return 440 * std::exp2(static_cast<float>(key - 9 + 12 * (octave - 4)) / 12); }

float Pitch(const string& text) {
  // Text without a note letter is a plain number, which also lets the layers of a chord give note
  // counts instead of names.
  if (text.empty() || text[0] < 'A' || text[0] > 'G') return Number(text);
  std::size_t at = 0;
  const int key = Key(text, at);
  return Hertz(key, static_cast<int>(Number(text.substr(at))));
}

Curve ReadCurve(const string& text) {
  Curve curve;
  for (const string& point : Text::Split(text, ">")) curve.points.push_back(Pitch(point));
  return curve;
}

Layer::Note ReadNote(const string& text) {
  Layer::Note note;
  const std::vector<string> parts = Text::Split(text, "*");
  // Read before the check for a rest, so that "-*3" is a rest of three steps.
  if (parts.size() > 1) note.steps = static_cast<int>(Number(parts[1]));
  if (parts[0] == "-") return note;
  for (const string& pitch : Text::Split(parts[0], "+")) note.pitches.push_back(ReadCurve(pitch));
  return note;
}

// "1-16,33-48"
std::vector<std::pair<int, int>> ReadBars(const string& text) {
  std::vector<std::pair<int, int>> bars;
  for (const string& part : Text::Split(text, ",")) {
    const std::vector<string> ends = Text::Split(part, "-");
    // A single bar such as "5" has the same front and back and becomes 5 to 5.
    bars.emplace_back(static_cast<int>(Number(ends.front())), static_cast<int>(Number(ends.back())));
  }
  return bars;
}

using Setters = std::map<string, std::function<void(const string&)>, std::less<>>;

// The setter keeps a reference, so it must not outlive the value it writes to.
std::function<void(const string&)> Into(float& value) {
  return [&value](const string& text) { value = Number(text); };
}
// "6*0.02"
std::function<void(const string&)> Into(float& first, float& second) {
  return [&](const string& text) {
    const std::vector<string> parts = Text::Split(text, "*");
    first = Number(parts.at(0));
    second = Number(parts.at(1));
  };
}

void Set(const Setters& setters, const string& word) {
  const std::size_t equals = word.find('=');
  const auto setter = setters.find(word.substr(0, equals));
  if (setter == setters.end()) throw std::runtime_error("\"" + word + "\" says nothing");
  // Without "=" the setter gets empty text; npos + 1 would wrap to 0 and pass the whole word.
  setter->second(equals == string::npos ? "" : word.substr(equals + 1));
}

std::vector<string> Words(const string& line) {
  std::vector<string> words;
  for (const string& word : Text::Split(line, " ")) {
    // Indentation and repeated spaces leave empty parts, which would shift the fixed positions
    // that ReadLayer counts on.
    if (!word.empty()) words.push_back(word);
  }
  return words;
}

// The first three words are instrument, notes and seconds, in that order, and at() throws if one
// is missing. The rest are settings in any order; a repeated one overwrites the earlier.
Layer ReadLayer(const std::vector<string>& words) {
  Layer layer;
  Touch& touch = layer.touch;
  touch.instrument = words.at(0);
  for (const string& note : Text::Split(words.at(1), ",")) layer.notes.push_back(ReadNote(note));
  layer.seconds = words.at(2) == "always" ? 0 : Number(words[2]);
  const Setters setters{
      {"at", Into(layer.at)},
      {"step", Into(layer.step)},
      {"every", Into(layer.every)},
      {"vary", Into(layer.vary)},
      {"pace", Into(layer.pace)},
      {"fade", Into(layer.fade)},
      {"vol", Into(layer.volume)},
      {"pan", Into(layer.pan)},
      {"spread", Into(layer.spread)},
      {"in", Into(touch.attack)},
      {"out", Into(touch.release)},
      {"vibrato", Into(touch.vibrato, touch.vibratoDepth)},
      {"tremolo", Into(touch.tremolo, touch.tremoloDepth)},
      {"ratio", Into(touch.ratio)},
      {"index", Into(touch.index)},
      {"bright", Into(touch.bright)},
      {"drive", Into(touch.drive)},
      {"q", Into(touch.q)},
      {"vowels", [&](const string& text) { touch.vowels = text; }},
      {"low", [&](const string& text) { touch.low = ReadCurve(text); }},
      {"high", [&](const string& text) { touch.high = ReadCurve(text); }},
      {"bars", [&](const string& text) { layer.bars = ReadBars(text); }},
      {"times", [&](const string& text) { layer.times = static_cast<int>(Number(text)); }},
      {"chord", [&](const string& text) { layer.isOfChord = true, layer.octave = static_cast<int>(Number(text)); }}};
  for (std::size_t i = 3; i < words.size(); ++i) Set(setters, words[i]);
  return layer;
}

void ReadOptions(Sound& sound, const std::vector<string>& words, std::size_t first) {
  const Setters setters{{"loop", Into(sound.loop)},
                        {"level", Into(sound.level)},
                        {"peak", Into(sound.peak)},
                        {"room", Into(sound.room)},
                        {"tempo", [&](const string& text) { sound.beat = 60 / Number(text); }},
                        {"chords", [&](const string& text) { sound.chords = Text::Split(text, ","); }}};
  for (std::size_t i = first; i < words.size(); ++i) Set(setters, words[i]);
  // Waits until all words are read, so tempo and chords may come in either order, and replaces any
  // given loop. At tempo 120 a beat is 0.5 seconds, so four chords loop after 0.5 * 4 * 4 = 8
  // seconds.
  if (!sound.chords.empty()) sound.loop = sound.beat * 4 * static_cast<float>(sound.chords.size());
  sound.isWide = sound.loop > 0;
}

}  // namespace

float ChordNote(const string& chord, int octave, int index) {
  static const std::map<string, std::vector<int>, std::less<>> kKinds{
      {"", {0, 4, 7}},    {"m", {0, 3, 7}},       {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}}, {"maj7", {0, 4, 7, 11}},
      {"sus", {0, 5, 7}}, {"add9", {0, 2, 4, 7}}, {"dim", {0, 3, 6}},   {"5", {0, 7}}};
  std::size_t at = 0;
  const int root = Key(chord, at);
  const auto kind = kKinds.find(chord.substr(at));
  if (kind == kKinds.end()) throw std::runtime_error("there is no chord \"" + chord + "\"");
  const int count = static_cast<int>(kind->second.size());
  // Past the chord's last note the index starts over an octave higher. For "Am", octave 3, index
  // 4: 4 % 3 picks 3 steps, 9 + 3 = 12, and the octave becomes 4, which is C5.
  return Hertz(root + kind->second[static_cast<std::size_t>(index % count)], octave + index / count);
}

std::vector<Sound> ReadTable(const string& path) {
  std::vector<Sound> sounds;
  Sound usual;
  int number = 0;
  for (const string& line : Text::Split(engine::Files::ReadText(path).value_or(""), "\n")) {
    ++number;
    const std::vector<string> words = Words(line);
    if (words.empty() || words[0][0] == '#') continue;
    try {
      if (line[0] == ' ') {
        // With no sound yet, size() - 1 wraps to a huge index and at() throws, so a layer before
        // the first sound is reported.
        sounds.at(sounds.size() - 1).layers.push_back(ReadLayer(words));
      } else if (words[0] == "usually") {
        ReadOptions(usual, words, 1);
      } else {
        // A copy, so a "usually" line affects only the sounds below it.
        sounds.push_back(usual);
        sounds.back().name = words[0];
        ReadOptions(sounds.back(), words, 1);
      }
    } catch (const std::exception& fault) {
      throw std::runtime_error(path + ":" + std::to_string(number) + ": " + fault.what());
    }
  }
  return sounds;
}

}  // namespace sounds
