// Zip files on the disk.
#pragma once

#include <string>
#include <vector>

#include "engine/system/zip.h"

namespace game {
using namespace engine;

struct ZipHelper {
  // Writes the archive's files below a folder and tells their names. Empty ones and those that would lie outside are
  // left out. A failure is reported, and what has been written stays.
  static bool UnZip(const std::string& zipfilepath, const std::string& unzippath, std::vector<std::string>& unzipFiles);

  // A file, or a folder with all in it. False when it is missing or cannot be read, or the archive not be written.
  static bool Zip(const std::string& fileToZip, const std::string& zipedFile, const std::string& password = "");
  static bool ZipFile(const std::string& fileToZip, const std::string& zipedFile, const std::string& password = "");
  static bool ZipDirectory(const std::string& folderToZip, const std::string& zipedFile,
                           const std::string& password = "");
  // Adds a folder, under its own name below another one of the archive.
  static bool ZipDirectory(const std::string& folderToZip, ZipWriter& zipStream, const std::string& parentFolderName);
};

}  // namespace game
