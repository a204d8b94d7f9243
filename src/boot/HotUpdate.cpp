/*
 * Gives the folder for scripts below the data folder, creating it before the path is returned.
 */
#include "boot/HotUpdate.h"

#include "engine/resources.h"
#include "engine/system/files.h"

namespace game {
using namespace engine;

std::string HotUpdate::Path() {
  std::string path = Resources::dataFolder() + "/res";
  Files::MakeFolder(path);
  return path;
}

}  // namespace game
