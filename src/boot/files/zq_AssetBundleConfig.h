// Where downloadable resources lie: a folder for each kind of file, with the kind's name.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {

ENUM(zq_FileType, FishPatches, FishTexture, FileList, FileListMD5, IsFileDownFinish, APK)

struct zq_AssetBundleConfig {
  static constexpr const char *StrBundleSuffix = ".kelb3d", *StrFileSuffix = ".txt";
  static inline std::string StrWebUrl;  // the folder on the resource server; no server is asked while it is empty

  static std::string GetFileName(zq_FileType emType);
  static std::string GetFilePath(zq_FileType emType);
  static std::string GetLocalFilePath(zq_FileType emType, bool bTemp);
  static std::string _GetDefFilePath(zq_FileType emType);
  static std::string GetWebFilePath(zq_FileType) { return StrWebUrl; }
  static std::string GetServiceFileName(const std::string& sysVersion) { return "resources-" + sysVersion + ".zip"; }
};

}  // namespace game
