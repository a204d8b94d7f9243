// Finds out which files of a list are missing here or have changed.
#pragma once

#include "boot/files/zq_FileOperation.h"
#include "core/Callbacks.h"
#include "web/PS0002DownFile.h"

namespace game {

class zq_CompareListFile {
 public:
  FuncGeneric<zq_stFileName, bool> FuncCompare;  // whether to fetch such a file

  // From the package or from the web. A missing local list counts as empty; names that are paths are refused.
  void Compare(const std::string& strAll, const std::string& strLocal, bool bPacket);
  const std::vector<PS0002DownFile>& GetDownFileList() const { return m_ListDownFiles; }
  const std::vector<std::string>& GetExistFileList() const { return m_ListExistFiles; }

 private:
  std::vector<PS0002DownFile> m_ListDownFiles;
  std::vector<std::string> m_ListExistFiles;
};

struct zq_CheckListFiles {
  // What has to be copied from the package.
  static std::vector<PS0002DownFile> CreateFileList_FromPacket(const std::string& strPacket,
                                                               const std::string& strLocal);
};

}  // namespace game
