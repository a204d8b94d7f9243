// The words that no name and no chat line may have in the present language.
#pragma once

#include <string>
#include <vector>

namespace game {

// In the order of their file; none, which is logged, when there is no such file.
std::vector<std::string> ProhibitedWords();

}  // namespace game
