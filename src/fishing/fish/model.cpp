// What all fish models share: <fish shape="fish 4" tint="FFE070"/>. They swim along their forward, and the line holds
// them at their mouth. The clips bend the body "node": things that are stiff give it another name.
#include "engine/layout.h"

namespace game {

namespace {

const bool fish = engine::Layouts::AddFrame("fish", R"(
  <node>
    <node name="bones" component="ClipPlayer">
      <node name="node" component="SkinnedRenderer" shape="fish 4" tint="FFFFFF"><inside/></node>
      <node name="yachi01" at="0 0 0.5"/>
      <clip file="Clip/Fish/yd01"/>
      <clip file="Clip/Fish/ty01"/>
      <clip file="Clip/Fish/cs01"/>
      <clip file="Clip/Fish/dd01"/>
    </node>
  </node>)");

}  // namespace

}  // namespace game
