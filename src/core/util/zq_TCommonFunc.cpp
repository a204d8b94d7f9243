/*
 * Clears the way for writing a file; a folder is made only when no old file exists and the path
 * has a slash.
 */
#include "core/util/zq_TCommonFunc.h"

#include "engine/system/files.h"

namespace game {

void zq_TCommonFunc::CheckFileExist(const std::string& strFile) {
  const std::size_t slash = strFile.rfind('/');
  if (Files::Exists(strFile)) {
    Files::Delete(strFile);
  } else if (slash != std::string::npos) {
    Files::MakeFolder(strFile.substr(0, slash));
  }
}

}  // namespace game
