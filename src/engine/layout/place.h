// Inside the engine only: rows and columns of layout files, which arrange their content once.
//
// What has an `at` stands there; everything else follows in the order of the file, in the middle unless `align` says
// otherwise. Pictures without a size take their natural one, rows and columns that of their content. Labels without a
// size, and rows and columns inside others, take the room that is left.
#pragma once

#include <vector>

#include "engine/math.h"

namespace engine {

class Node;

struct LayoutBox {
  enum Kind { Plain, Row, Column, Caption };
  Kind kind = Plain;
  Node* node = nullptr;
  bool isPlaced = false, isSized = false;
  bool isCopy = false;  // of another file, arranged there
  bool isLive = false;  // arranged again and again; what is hidden in it takes no room
  float gap = 0;
  Vec2 padding{0};
  int alignX = 0, alignY = 0;  // -1 is left or bottom
  bool isSpread = false;       // the room that is left goes between
  std::vector<LayoutBox> inside;
  Vec2 size{0};
};

void MeasureBoxes(LayoutBox& root);  // gives all their sizes
void ArrangeBoxes(LayoutBox& root);

}  // namespace engine
