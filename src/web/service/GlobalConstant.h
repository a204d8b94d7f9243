// What features that speak to web services share.
#pragma once

#include <string>
#include <vector>

namespace game {

struct GlobalConstant {
  // For posts of JSON.
  static inline const std::vector<std::string> HTTPPostHeader{"Content-Type: application/json",
                                                              "Accept: application/json"};
};

}  // namespace game
