// Animation clips; engine/animator.h plays them.
//
//   <clip name="open" length="0.3">
//     <key at="0" scale="0"/> <key at="0.3" scale="1"/>        "path" says which node below; "steps" holds the values
//                                                              "smooth" lets them run evenly through all keys
//     <key path="light" at="0" position="0 50" color="FFCC00"/>
//     <call at="0.3" name="Opened"/>                           an operation that a component of the player's node lists
//     <curve name="Height"><key at="0" value="2"/></curve>     only read back, by a StateAnimator
//   </clip>
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"
#include "engine/resources.h"

namespace engine {

ENUM(Wrap, Default = 0, Once = 1, Loop = 2, PingPong = 4, Clamp = 8)

struct ClipKey {
  float at = 0;
  float value = 0;
  FIELDS(ClipKey, at, value)
};
// One number of one object over time: "position.y", "scale", "rotation.z", "alpha", "active", "color.r", or any listed
// number of a component: "Sprite.fill", "Panel.clipOffset.y".
struct ClipTrack {
  std::string path;  // of the node below the player's; the node itself when empty
  std::string property;
  std::vector<ClipKey> keys;  // by their time
  bool steps = false;         // holds each value instead of moving on to the next
  bool smooth = false;        // runs evenly through the keys, without going beyond them
  bool isCurve = false;       // moves nothing
  float At(float time) const;
  FIELDS(ClipTrack, path, property, keys, steps, smooth, isCurve)
};
struct ClipCall {
  float at = 0;
  std::string operation;
  std::string argument;
  FIELDS(ClipCall, at, operation, argument)
};

class Clip : public Resource {
 public:
  std::string name;
  float length = 0;
  Wrap wrap = Wrap::Once;
  std::vector<ClipTrack> tracks;
  std::vector<ClipCall> calls;
  void AddCall(float at, std::string operation, std::string argument = "");
  static Ptr<Clip> FromText(std::string_view xml);  // throws with what is wrong
  FIELDS(Clip, name, length, wrap, tracks, calls)
};

}  // namespace engine
