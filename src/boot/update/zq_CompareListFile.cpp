#include "boot/update/zq_CompareListFile.h"

#include "boot/files/zq_FilePath.h"
#include "core/Debugger.h"
#include "engine/system/files.h"

namespace game {

namespace {

bool IsPlainName(const std::string& name) {
  return !name.empty() && name != "." && name != ".." && name.find_first_of("/\\") == std::string::npos;
}

}  // namespace

void zq_CompareListFile::Compare(const std::string& strAll, const std::string& strLocal, bool bPacket) {
  m_ListDownFiles.clear();
  m_ListExistFiles.clear();
  if (strAll.empty()) Debugger::LogError("CheckListFiles Compare   strAll is Error !!!");
  const auto all = zq_FileOperation::StringToDictionary(strAll);
  const auto local = zq_FileOperation::StringToDictionary(strLocal);
  if (!all) return Debugger::LogError("CheckListFiles Compare DicAllFiles null !!");

  for (const auto& [name, file] : *all) {
    if (!IsPlainName(name)) {
      Debugger::LogError("CheckListFiles Compare refuses the name " + name);
      continue;
    }
    const zq_stFileName* own = local ? local->get(name) : nullptr;
    if (own && own->strFileMD5Content == file.strFileMD5Content &&
        Files::Exists(zq_FilePath::GetFileURL(zqEFileVersion::Local, file.emType, name, true))) {
      m_ListExistFiles.push_back(name);
    } else if (FuncCompare(file)) {
      const zqEFileVersion from = bPacket ? zqEFileVersion::Packet : zqEFileVersion::Web;
      m_ListDownFiles.push_back(
          {name, zq_FilePath::GetFileURL(from, file.emType, name, false), file.strFileMD5Content, 0, file.emType});
    }
  }
}

std::vector<PS0002DownFile> zq_CheckListFiles::CreateFileList_FromPacket(const std::string& strPacket,
                                                                         const std::string& strLocal) {
  zq_CompareListFile comparer;
  comparer.FuncCompare = [](const zq_stFileName& file) { return file.bLocal; };
  comparer.Compare(strPacket, strLocal, true);
  return comparer.GetDownFileList();
}

}  // namespace game
