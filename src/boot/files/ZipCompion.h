// Zip archives that come from memory, and packing with a chosen level. Names of packed files are written in GBK.
#pragma once

#include <string>

#include "engine/system/zip.h"

namespace game {
using namespace engine;

struct ZipCompion {
  static inline std::string ErrorMsg;  // why the last packing failed

  // Writes the archive's folders and files below a folder. What would lie outside is left out; a file whose folder
  // does not exist and is not in the archive before it ends the unpacking.
  static bool SaveZipNew(const std::string& path, const Bytes& ZipByte, const std::string& password = "");

  // A file, or all files of a folder. `blockSize` has to be above 0.
  static bool CompressionZip(const std::string& folderpath, const std::string& zipedFilePath, int compressionLevel,
                             int blockSize);
  // Adds the files below a folder, named from the root folder on.
  static void ZipFloderNew(const std::string& ofloderPath, ZipWriter& zos, const std::string& floderPath);
};

}  // namespace game
