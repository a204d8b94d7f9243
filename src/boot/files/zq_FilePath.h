// Where a file of some kind lies: downloaded, in the package or on the resource server.
#pragma once

#include <string>

#include "boot/files/zq_AssetBundleConfig.h"

namespace game {

enum class zqEFileVersion { Local, Packet, Web };

struct zq_FilePath {
  // Downloaded files have an address ("file:///…") unless the path itself is wanted.
  static std::string GetFileURLPath(zqEFileVersion eFileVersion, zq_FileType eType, bool bAbsolute);
  static std::string GetFileURL(zqEFileVersion eFileVersion, zq_FileType eType, const std::string& strName,
                                bool bAbsolute) {
    return GetFileURLPath(eFileVersion, eType, bAbsolute) + strName;
  }
};

}  // namespace game
