// Layout files: a window, cell, model or scene as XML.
//
//   <window class="ViewTiny_Set">
//     <panel name="Panel">
//       <column sprite="frame" size="560 840" gap="16">
//         <label id="m_lblSet" font="36"/>
//         <row><label id="m_lblMusic"/><button id="m_btnMusicOn" sprite="on"/></row>
//         <button id="m_btnClose" sprite="close" at="250 390" click="Out"/>
//
// An element in small letters is a node with the components of its kind: node, panel, widget, sprite, picture, label,
// toggle, slider, input, popup, scroll, grid, table, collider, row, column, camera, light, model, body, particles,
// sound, animator, and those that the game registers, `button` among them. An element with the name of a component
// class adds that component to the node around it: <TweenAlpha from="0" to="1"/>. An element with the name of a record
// member fills it, and adds to a list: <rewards id="3" count="10"/>.
//
//   id           fills the member of that name in the nearest component above that declares it; several names with
//                spaces between, "Class.member" when another one stands nearer; a list takes several elements
//   name         what look-ups see; the first id when there is none
//   component    adds components by their classes; `class` on a root says the same, and a <window> has that of its file
//   at, turn, scale, active, layer, tag     the node's own
//   size, depth, alpha, color, sprite …     members of its components; what it has no component for adds a widget or
//                sprite; text and font on another box add a label "text" inside
//   collider     "true", "false", or its size;  touch="always": also where it is transparent
//   <body>, <light>, <particles> … inside a node are nodes of their own; for the node itself it is component="Body"
//   click, change, finish                   a listed operation of the nearest component that has it
//   m_tmTarget="rod/tip"                    a member that points to another element, by its name or path
//   key          of the text that a label, button … shows in the player's language
//   <English font="22" size="200 40"/>   inside an element: its values in that language
//   depth        of a widget; without one that of the widget around it, and later in the file is in front
//   times="5"    the element stands five times, which suits lists and rows
//   template     fills the member with another file, of which the code makes copies; <copy of="path"> puts one here
//   <copy of="name" color="FF0000" label.key="_New"/>   an earlier element of this file again, with values of its own
//   and
//                of the elements in it, which are called by their name, id or kind
//   <row>, <column>   arrange what has no `at` once, at load, see engine/layout/place.h; with live="true" again
//   whenever
//                something in them is shown, hidden or resized
//
// A Ref that a class of the game lists and the file does not fill is a fault, unless without="m_btnGo" names it.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/object.h"

namespace pugi {
class xml_node;
}

namespace engine {

struct Layouts {
  // The template in a file. Throws with all that is wrong in it: file, line, element and member.
  static Ref<Node> ReadTemplate(const std::string& file);

  // Element names for classes of the game: `<button>` becomes a Sprite with a ClickDad and a collider. `make` adds the
  // components to the new node; attributes are set afterwards.
  static bool AddElement(std::string_view name, std::function<void(Ref<Node>)> make);
  // Element names for several elements around the content, which comes where `xml` says <inside/>. Attributes that
  // stand at the element around that place are set there, all others at the outermost.
  static bool AddFrame(std::string_view name, const char* xml);
  // Inside the engine: elements that are no nodes and are read by their own module, as <clip> is.
  static bool AddPart(std::string_view name, void (*read)(Ref<Node> node, const pugi::xml_node& element));
};

}  // namespace engine
