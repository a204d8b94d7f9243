// Inside the engine only: values as they stand in the attributes of layout files.
//
//   numbers "3", "0.5"      vectors "640 1136", or one number for all parts; turns are degrees, "45" or "0 90 0"
//   colours "FF8800", "FF880080"      enumerations by name      lists "1 2 3" or "first text, second text"
//   textures, clips and other resources by their path
#pragma once

#include <string_view>

#include "engine/fields.h"

namespace engine {

// Throws with a text that says what is wrong.
void ReadLayoutText(const ValueType& type, void* value, std::string_view text);

// Parts between white space or commas.
std::vector<std::string> LayoutWords(std::string_view text);

}  // namespace engine
