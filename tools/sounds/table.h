// The table of sounds: a text as README.md describes it.
#pragma once

#include <map>
#include <utility>

#include "instruments.h"

namespace sounds {

// Notes that are played one after the other, or again and again.
struct Layer {
  struct Note {
    std::vector<Curve> pitches;  // together; none is a rest
    int steps = 1;
  };
  Touch touch;
  std::vector<Note> notes;
  bool isOfChord = false;  // the pitches count the notes of the bar's chord
  int octave = 4;
  float seconds = 0;  // 0 sounds for the whole loop
  float at = 0, step = 0, every = 0, vary = 0, volume = 1, pan = 0, spread = 0;
  int times = 0;                          // 0: once, or until the tune ends
  float pace = 1, fade = 1;               // the share of time and volume that each repetition keeps
  std::vector<std::pair<int, int>> bars;  // the first and last of each part of a tune that it plays in; none is all
};

struct Sound {
  std::string name;
  float loop = 0;   // seconds until it begins anew
  float beat = 0;   // the seconds that all times of a tune count
  float level = 0;  // decibels of its loudest moment
  float peak = 0.9F;
  float room = 0;
  bool isWide = false;
  std::vector<std::string> chords;  // one for each bar of four beats
  std::vector<Layer> layers;
};

std::vector<Sound> ReadTable(const std::string& path);
// The notes of "Am", "G7" or "Fmaj7" from the octave on, upwards without end.
float ChordNote(const std::string& chord, int octave, int index);

}  // namespace sounds
