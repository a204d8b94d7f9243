// Lists of files with their digests, as text: "&name md5 force kind local text new", one after the other.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "boot/files/zq_AssetBundleConfig.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_stFileName {
  std::string strFileMD5Content;
  bool bForceUpdate = false;
  zq_FileType emType = zq_FileType::FishPatches;
  bool bLocal = false;  // comes with the package
  bool bText = false;
  bool bNewAdd = false;

  bool operator==(const zq_stFileName&) const = default;
};

struct zq_FileOperation {
  using FileList = Map<std::string, zq_stFileName>;

  // A text with a name that comes twice or a kind that is no number gives no list, and so does no text at all.
  // Records with parts missing are passed over.
  static Bytes DictionaryToBytes(const FileList& dictionary);
  static std::optional<FileList> StringToDictionary(const std::optional<std::string>& strContent);
  static std::optional<FileList> BytesToDictionary(const Bytes& bytes);
  static std::optional<FileList> FileToDictionary(const std::string& strFile, bool bEncrypt);
  static std::optional<Map<std::string, std::string>> StringToName_MD5Dic(const std::optional<std::string>& strContent);
  // Throws when the file cannot be read.
  static std::string GetFileMD5Content(const std::string& strFile);
};

}  // namespace game
