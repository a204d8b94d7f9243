// A file to be fetched, as lists of downloads name it.
#pragma once

#include <string>

#include "boot/files/zq_AssetBundleConfig.h"

namespace game {

class JSONObject;

struct PS0002DownFile {
  std::string name, url, md5;
  int size = 0;
  zq_FileType fileType = zq_FileType::FishPatches;

  // From an entry of such a list; the file is named like the end of its address.
  void Read(const JSONObject& node);

  FIELDS(PS0002DownFile, name, url, md5, size, fileType)
};

}  // namespace game
