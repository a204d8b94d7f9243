// The parts of which nicknames are drawn. A list may be empty.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct zq_NickNameData {
  std::vector<std::string> strFirstName, strLastName;                 // one of each
  std::vector<std::string> strFirstName1, strMidName1, strLastName1;  // or one of each of these

  // Read anew in the present language.
  static zq_NickNameData Instance();
};

}  // namespace game
