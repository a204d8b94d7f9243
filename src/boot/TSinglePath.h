// Where the package and the run keep their files.
#pragma once

#include <string>

#include "engine/resources.h"

namespace game {

struct TSinglePath {
  static constexpr const char* PathURL = "";  // in front of packaged files
  static const std::string& ANDROIDSTEAMPATH() { return engine::Resources::assets(); }
  static const std::string& STEAMPATH() { return engine::Resources::assets(); }
  static const std::string& PERSISTENTPATH() { return engine::Resources::dataFolder(); }
  // The packaged bundles.
  static std::string Streaming() { return STEAMPATH() + "/Android"; }
  static std::string WWWStreaming() { return ANDROIDSTEAMPATH() + "/Android"; }
};

}  // namespace game
