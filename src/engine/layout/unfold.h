// Inside the engine only: what layout files say in short is written out before anything is made of it. These are the
// values of a language, frames, copies of elements of the same file, and elements that stand several times.
#pragma once

#include <functional>
#include <string_view>

namespace pugi {
class xml_node;
}

namespace engine {

using LayoutFault = std::function<void(const pugi::xml_node& element, std::string_view text)>;

void UnfoldLayout(pugi::xml_node document, const LayoutFault& fault);

}  // namespace engine
