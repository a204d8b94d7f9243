#include "boot/files/zq_FilePath.h"

namespace game {

std::string zq_FilePath::GetFileURLPath(zqEFileVersion eFileVersion, zq_FileType eType, bool bAbsolute) {
  switch (eFileVersion) {
    case zqEFileVersion::Local:
      return (bAbsolute ? "" : "file:///") + zq_AssetBundleConfig::GetLocalFilePath(eType, false);
    case zqEFileVersion::Packet:
      return zq_AssetBundleConfig::_GetDefFilePath(eType);
    case zqEFileVersion::Web:
      return zq_AssetBundleConfig::GetWebFilePath(eType);
  }
  return "";
}

}  // namespace game
