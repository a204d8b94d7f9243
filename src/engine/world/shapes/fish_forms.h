// Inside the engine only: the forms that fish have.
#pragma once

#include <array>
#include <string_view>

#include "engine/values.h"

namespace engine::fishes {

// Half of the body's height above and below its middle, and half its width, in parts of the greatest.
struct Slice {
  // Places along the fish are given in z, which falls from the front to the tail: the outlines
  // below start at 0.50 and end at kRoot. The other three are factors, so one outline can serve
  // bodies of different height and width.
  float z, top, bottom, wide;
};
using Outline = std::array<Slice, 8>;
// Each outline ends here, and the long fins of the eel and the oarfish do too, so they move
// together when it changes. It has to stay below -0.29, the lowest z of a slice before the last,
// or the slices would no longer run in order from front to back.
inline constexpr float kRoot = -0.345F;  // of the tail

// Back and belly need not be greatest in the same slice: here the back is highest at 0.16 and the
// belly deepest at 0.00. The last slice keeps 0.24 of the height but only 0.08 of the width, which
// leaves the body upright and thin where the tail begins.
inline constexpr Outline kRound{{{0.50F, 0.15F, 0.20F, 0.26F},
                                 {0.45F, 0.48F, 0.46F, 0.60F},
                                 {0.34F, 0.84F, 0.78F, 0.92F},
                                 {0.16F, 1.00F, 0.96F, 1.00F},
                                 {0.00F, 0.98F, 1.00F, 0.96F},
                                 {-0.16F, 0.66F, 0.68F, 0.64F},
                                 {-0.28F, 0.30F, 0.32F, 0.28F},
                                 {kRoot, 0.24F, 0.24F, 0.08F}}};
// Height and width are all greatest in one slice, at 0.12, and shrink from there to both ends.
// Trout, tuna and shark share it and differ in tall and wide.
inline constexpr Outline kSlender{{{0.50F, 0.18F, 0.22F, 0.26F},
                                   {0.44F, 0.54F, 0.52F, 0.64F},
                                   {0.30F, 0.86F, 0.84F, 0.94F},
                                   {0.12F, 1.00F, 1.00F, 1.00F},
                                   {-0.06F, 0.88F, 0.90F, 0.90F},
                                   {-0.20F, 0.58F, 0.58F, 0.56F},
                                   {-0.29F, 0.30F, 0.30F, 0.28F},
                                   {kRoot, 0.24F, 0.24F, 0.08F}}};
// The front rises steeply, from 0.24 to 0.72 of the height above the middle between z 0.45 and
// 0.34. The ray uses it as well: with a height of 0.1 and a width of 0.9 the same slices give a
// flat body instead of an upright one.
inline constexpr Outline kDisc{{{0.50F, 0.07F, 0.09F, 0.28F},
                                {0.45F, 0.24F, 0.26F, 0.56F},
                                {0.34F, 0.72F, 0.68F, 0.92F},
                                {0.16F, 0.98F, 0.96F, 1.00F},
                                {-0.02F, 1.00F, 1.00F, 0.90F},
                                {-0.18F, 0.76F, 0.76F, 0.62F},
                                {-0.29F, 0.28F, 0.28F, 0.34F},
                                {kRoot, 0.13F, 0.13F, 0.10F}}};
// Stays thick far back: at -0.28 it still has 0.60 of its height, twice what kRound has there.
inline constexpr Outline kLong{{{0.50F, 0.26F, 0.34F, 0.40F},
                                {0.43F, 0.68F, 0.66F, 0.84F},
                                {0.32F, 0.96F, 0.92F, 1.00F},
                                {0.16F, 1.00F, 1.00F, 1.00F},
                                {-0.02F, 0.96F, 0.96F, 0.92F},
                                {-0.18F, 0.80F, 0.80F, 0.72F},
                                {-0.28F, 0.60F, 0.60F, 0.46F},
                                {kRoot, 0.34F, 0.34F, 0.12F}}};
// A long, low front: at 0.40 the back has only 0.28 of its height, while kRound has 0.48 already
// at 0.45.
inline constexpr Outline kSnout{{{0.50F, 0.10F, 0.14F, 0.30F},
                                 {0.40F, 0.28F, 0.32F, 0.46F},
                                 {0.29F, 0.70F, 0.66F, 0.80F},
                                 {0.14F, 1.00F, 0.96F, 1.00F},
                                 {-0.06F, 1.00F, 1.00F, 0.96F},
                                 {-0.20F, 0.74F, 0.74F, 0.66F},
                                 {-0.29F, 0.42F, 0.42F, 0.34F},
                                 {kRoot, 0.32F, 0.32F, 0.10F}}};
// The first two slices make the bill, which grows only from 0.015 to 0.10 above the middle over
// 0.19 of the length. The head follows at once, with 0.56 just 0.07 further back, so moving the
// second slice changes where the bill ends.
inline constexpr Outline kBill{{{0.50F, 0.015F, 0.015F, 0.02F},
                                {0.31F, 0.10F, 0.09F, 0.16F},
                                {0.24F, 0.56F, 0.50F, 0.66F},
                                {0.12F, 1.00F, 0.92F, 1.00F},
                                {-0.03F, 0.94F, 1.00F, 0.94F},
                                {-0.18F, 0.60F, 0.62F, 0.56F},
                                {-0.28F, 0.28F, 0.28F, 0.26F},
                                {kRoot, 0.20F, 0.20F, 0.10F}}};

// On the back or below the body: where it begins and ends, its height there, and how far it leans back.
struct Fin {
  // As z falls towards the tail, from is greater than to in the fins below: the carp's first one
  // runs from 0.12 to -0.17. The height at the beginning is high and the one at the end is low,
  // but low may be the greater, as in the angel with 0.06 and 0.14. Lean may exceed 1.
  float from = 0, to = 0, high = 0, low = 0, lean = 0.5F;
};
// Forms with None still need a colour for marks, because those below set areMarked and wear it on
// their fins.
enum class Marks { None, Bars, Band, Spots, Scales, Patches };
// One value for each form, so a fish can't have two of these at once.
enum class More { None, Barbels, Spikes, Plates, Crest, Gills };

// The parts of a fish: its body in parts of its length, and its fins.
struct Build {
  // Only a view: the text must outlive the form, as the literals in kForms do.
  std::string_view name;
  // Refers to one of the outlines above rather than holding a copy. It must therefore name an
  // object that lives as long as the form, and a Form can be copied but not assigned to.
  const Outline& outline;
  float tall, wide;
  Marks marks;
  More more;
  // Written as 0xRRGGBB, which Rgb turns into a Color.
  int back, belly, mark;  // colours, unless others are asked for
};
// A fin that a fish lacks is given as kNone; the place in the list can't be skipped, since the
// values are assigned by position.
struct Fins {
  Fin dorsal, second, anal;
};
struct Rays {
  // A fork below zero is the reverse of a cut, as in the eel with -0.9. Since tail is only half
  // the height, the carp's 0.14 makes a tail 0.28 high.
  float tail, fork;  // half the tail's height, and how deep it is cut
  float side;        // length of the fins at its sides
  bool areMarked;    // fins have the colour of the marks, not of the back
  float ragged;      // how far the rays stand out
};
// An aggregate of three bases, so each entry of kForms has one inner list for each base, in this
// order. Reordering the bases or their fields would give the numbers below other meanings, often
// without an error.
struct Form : Build, Fins, Rays {};

// Gives an opaque colour with parts from 0 to 1: 0xC07A2C becomes 192, 122 and 44 of 255, or about
// 0.75, 0.48 and 0.17. Bits above the lowest 24 are ignored.
constexpr Color Rgb(int hex) {
  // The cast comes before the division; whole numbers would give 0 for every part below 255.
  const auto part = [hex](int shift) { return static_cast<float>((hex >> shift) & 255) / 255; };
  return {part(16), part(8), part(0), 1};
}

// Begins and ends at 0 and has no height, but keeps the usual lean of 0.5, so test its extent or
// height and not its lean.
inline constexpr Fin kNone;
// The compiler counts the entries, so a new form needs no other change here. Where a fin has only
// four numbers its lean is 0.5: the trout's first fin leans by 0.5, its second by the 1 that is
// written out.
inline constexpr std::array kForms{
    Form{{"carp", kRound, 0.31F, 0.18F, Marks::Scales, More::Barbels, 0xC07A2C, 0xFCE6B0, 0x9A5420},
         {{0.12F, -0.17F, 0.10F, 0.05F}, kNone, {-0.13F, -0.22F, 0.08F, 0.04F}},
         {0.14F, 0.45F, 0.13F, true, 0.08F}},
    Form{{"trout", kSlender, 0.23F, 0.14F, Marks::Spots, More::None, 0x5C8478, 0xF6E2DA, 0xC85A50},
         {{0.08F, -0.05F, 0.09F, 0.05F}, {-0.20F, -0.24F, 0.04F, 0.02F, 1}, {-0.13F, -0.2F, 0.07F, 0.03F}},
         {0.12F, 0.25F, 0.11F, false, 0.08F}},
    Form{{"clown", kRound, 0.37F, 0.18F, Marks::Bars, More::None, 0xF07A20, 0xFFA850, 0xFFFFFF},
         {{0.20F, -0.20F, 0.07F, 0.08F, 0.3F}, kNone, {-0.06F, -0.21F, 0.07F, 0.06F}},
         {0.11F, -0.25F, 0.14F, false, 0.08F}},
    Form{{"tuna", kSlender, 0.28F, 0.19F, Marks::None, More::None, 0x24446E, 0xE8F0F4, 0xE8C040},
         {{0.13F, 0, 0.09F, 0.02F}, {-0.05F, -0.1F, 0.11F, 0.01F, 1.3F}, {-0.08F, -0.13F, 0.11F, 0.01F, 1.3F}},
         {0.19F, 0.8F, 0.17F, true, 0.04F}},
    Form{{"golden", kRound, 0.29F, 0.18F, Marks::Patches, More::Barbels, 0xF8F4EC, 0xFFFFFF, 0xE8502C},
         {{0.12F, -0.15F, 0.12F, 0.06F}, kNone, {-0.13F, -0.21F, 0.10F, 0.05F}},
         {0.16F, 0.5F, 0.17F, false, 0.08F}},
    Form{{"tang", kDisc, 0.48F, 0.12F, Marks::None, More::None, 0x2456C8, 0x4A8EF0, 0xFFD52E},
         {{0.22F, -0.27F, 0.05F, 0.08F, 0.4F}, kNone, {0.06F, -0.27F, 0.05F, 0.08F, 0.4F}},
         {0.15F, 0.35F, 0.14F, true, 0.08F}},
    Form{{"shark", kSlender, 0.21F, 0.19F, Marks::None, More::Gills, 0x6C7C8C, 0xF2F4F4, 0x4A5664},
         {{0.11F, -0.03F, 0.16F, 0.02F, 0.9F}, {-0.21F, -0.26F, 0.05F, 0.01F, 1}, {-0.2F, -0.25F, 0.05F, 0.01F, 1}},
         {0.17F, 0.6F, 0.24F, true, 0.02F}},
    Form{{"pike", kSnout, 0.16F, 0.12F, Marks::Spots, More::None, 0x5A6E34, 0xEEEAC4, 0xD8D890},
         {{-0.13F, -0.26F, 0.08F, 0.05F}, kNone, {-0.15F, -0.26F, 0.08F, 0.04F}},
         {0.12F, 0.45F, 0.09F, false, 0.08F}},
    Form{{"puffer", kRound, 0.44F, 0.38F, Marks::Spots, More::Spikes, 0xD8A83C, 0xFFFAEC, 0x8A5A24},
         {{-0.14F, -0.22F, 0.09F, 0.06F}, kNone, {-0.15F, -0.22F, 0.08F, 0.05F}},
         {0.09F, -0.2F, 0.12F, false, 0.08F}},
    Form{{"snapper", kRound, 0.35F, 0.17F, Marks::Scales, More::None, 0xD8443C, 0xFFD4C8, 0xB02C2C},
         {{0.18F, -0.22F, 0.09F, 0.07F}, kNone, {-0.12F, -0.22F, 0.08F, 0.05F}},
         {0.14F, 0.4F, 0.15F, false, 0.2F}},
    Form{{"bass", kRound, 0.29F, 0.16F, Marks::Band, More::None, 0x5A7A44, 0xF2F2D8, 0x33502C},
         {{0.17F, 0, 0.10F, 0.04F, 0.3F}, {-0.02F, -0.19F, 0.10F, 0.05F}, {-0.12F, -0.21F, 0.08F, 0.05F}},
         {0.12F, 0.25F, 0.13F, false, 0.2F}},
    Form{{"angel", kDisc, 0.56F, 0.11F, Marks::Bars, More::None, 0xFFD22E, 0xFFF2B8, 0x2B3640},
         {{0.17F, -0.24F, 0.06F, 0.14F, 0.8F}, kNone, {0.06F, -0.24F, 0.06F, 0.14F, 0.8F}},
         {0.12F, 0.05F, 0.12F, false, 0.08F}},
    Form{{"eel", kLong, 0.11F, 0.09F, Marks::None, More::None, 0x5A5448, 0xD8D0B8, 0x3A362E},
         {{0.18F, kRoot, 0.035F, 0.04F, 0.4F}, kNone, {0, kRoot, 0.03F, 0.04F, 0.4F}},
         {0.05F, -0.9F, 0.07F, true, 0.08F}},
    Form{{"ray", kDisc, 0.1F, 0.9F, Marks::Spots, More::None, 0x6A6258, 0xF2EEE4, 0xB8AC98},
         {kNone, kNone, kNone},
         {0, 0, 0, false, 0}},
    Form{{"catfish", kLong, 0.20F, 0.19F, Marks::None, More::Barbels, 0x5C6068, 0xE8E4DC, 0x30343C},
         {{0.16F, 0.08F, 0.12F, 0.03F}, {-0.19F, -0.25F, 0.04F, 0.02F, 1}, {-0.06F, -0.25F, 0.07F, 0.04F}},
         {0.13F, 0.45F, 0.13F, true, 0.08F}},
    Form{{"billfish", kBill, 0.20F, 0.13F, Marks::Bars, More::None, 0x1E3C78, 0xE4ECF4, 0x4A7CC8},
         {{0.19F, -0.16F, 0.17F, 0.03F, 0.6F}, kNone, {-0.12F, -0.18F, 0.07F, 0.01F, 1}},
         {0.20F, 0.85F, 0.15F, false, 0.05F}},
    Form{{"flounder", kDisc, 0.46F, 0.07F, Marks::Spots, More::None, 0x8A7654, 0xB8A47C, 0x54442C},
         {{0.32F, -0.29F, 0.05F, 0.07F, 0.2F}, kNone, {0.28F, -0.29F, 0.05F, 0.07F, 0.2F}},
         {0.10F, -0.3F, 0.09F, false, 0.08F}},
    Form{{"oarfish", kLong, 0.10F, 0.035F, Marks::Spots, More::Crest, 0xB8C8D4, 0xEEF4F8, 0xE8443C},
         {{0.40F, kRoot, 0.06F, 0.03F, 0.4F}, kNone, kNone},
         {0.03F, -0.9F, 0.12F, true, 0.3F}},
    Form{{"sunfish", kDisc, 0.60F, 0.13F, Marks::Scales, More::None, 0x8494A0, 0xE4E8EA, 0x5C6C78},
         {{-0.18F, -0.30F, 0.30F, 0.06F, 0.3F}, kNone, {-0.18F, -0.30F, 0.30F, 0.06F, 0.3F}},
         {0.16F, -0.1F, 0.09F, true, 0.04F}},
    Form{{"sturgeon", kSnout, 0.15F, 0.14F, Marks::Band, More::Plates, 0x5C6468, 0xE6E2D6, 0xC8C4B4},
         {{-0.15F, -0.24F, 0.08F, 0.02F, 0.8F}, kNone, {-0.17F, -0.24F, 0.06F, 0.02F, 0.8F}},
         {0.15F, 0.7F, 0.13F, false, 0.04F}},
    Form{{"arowana", kLong, 0.22F, 0.10F, Marks::Scales, More::Barbels, 0xA8B4AC, 0xF0F2E4, 0xD89060},
         {{-0.08F, -0.30F, 0.05F, 0.05F, 0.4F}, kNone, {0.02F, -0.30F, 0.05F, 0.05F, 0.4F}},
         {0.08F, -0.4F, 0.16F, true, 0.08F}},
    Form{{"lionfish", kRound, 0.31F, 0.18F, Marks::Bars, More::None, 0xA8402C, 0xF6E6D4, 0xFFF4E6},
         {{0.22F, -0.14F, 0.20F, 0.13F, 0.3F}, {-0.16F, -0.24F, 0.11F, 0.08F}, {-0.14F, -0.23F, 0.1F, 0.07F}},
         {0.13F, -0.3F, 0.27F, false, 0.45F}},
};

}  // namespace engine::fishes
