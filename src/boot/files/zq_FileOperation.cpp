/*
 * Turns file lists into text and back, and takes the digests of files. Reading passes through
 * stages, from file to text, decrypted if asked for, then to records and entries; a missing text
 * travels on as no list instead of an empty one.
 */
#include "boot/files/zq_FileOperation.h"

#include <stdexcept>

#include "core/Debugger.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "player/save/DataProtectS.h"

namespace game {

namespace {

using Fields = std::vector<std::string>;

// Dropping short records also disposes of an empty piece before the leading "&". Longer ones pass,
// and their further fields are not read.
std::vector<Fields> RecordsOf(const std::string& list, std::size_t fewestFields) {
  std::vector<Fields> records;
  for (const std::string& record : Text::Split(list, "&")) {
    Fields fields = Text::Split(record, " ");
    if (fields.size() >= fewestFields) records.push_back(std::move(fields));
  }
  return records;
}

}  // namespace

Bytes zq_FileOperation::DictionaryToBytes(const FileList& dictionary) {
  std::string text;
  for (const auto& [name, file] : dictionary) {
    // A name must hold neither a space nor "&", since the reader splits at both. The kind goes out
    // as a number, which is the form the reader accepts.
    text += Text::Format("&{0} {1} {2} {3} {4} {5} {6}", {name, file.strFileMD5Content, file.bForceUpdate, +file.emType,
                                                          file.bLocal, file.bText, file.bNewAdd});
  }
  return {text.begin(), text.end()};
}

std::optional<zq_FileOperation::FileList> zq_FileOperation::StringToDictionary(
    const std::optional<std::string>& strContent) {
  if (!strContent) return {};
  FileList list;
  for (const Fields& fields : RecordsOf(*strContent, 7)) {
    const auto kind = Text::ToInt(fields[3]);
    // One such record discards the whole list, including what has been read before it.
    if (!kind || list.contains(fields[0])) return {};
    // Anything but "0" counts as set, so "1" and "True" mean the same.
    const auto flag = [&fields](std::size_t i) { return fields[i] != "0"; };
    // Lower case matches the form in which digests are computed here, so the two can be compared
    // as texts.
    list.Set(fields[0], {Text::Lower(fields[1]), flag(2), static_cast<zq_FileType>(*kind), flag(4), flag(5), flag(6)});
  }
  return list;
}

std::optional<zq_FileOperation::FileList> zq_FileOperation::BytesToDictionary(const Bytes& bytes) {
  if (bytes.empty()) return {};
  return StringToDictionary(std::string(bytes.begin(), bytes.end()));
}

std::optional<zq_FileOperation::FileList> zq_FileOperation::FileToDictionary(const std::string& strFile,
                                                                             bool bEncrypt) {
  const auto text = Files::ReadText(strFile);
  // A file that could not be read skips the decryption and arrives as no text.
  return StringToDictionary(text && bEncrypt ? DataProtectS::DecryptTextStr(*text) : text);
}

std::optional<Map<std::string, std::string>> zq_FileOperation::StringToName_MD5Dic(
    const std::optional<std::string>& strContent) {
  if (!strContent) return {};
  Debugger::Log("strContent : " + *strContent);
  Map<std::string, std::string> digests;
  // Five fields are asked for, though only the name and the digest are used.
  for (const Fields& fields : RecordsOf(*strContent, 5)) {
    if (digests.contains(fields[0])) return {};
    digests.Set(fields[0], Text::Lower(fields[1]));
  }
  return digests;
}

std::string zq_FileOperation::GetFileMD5Content(const std::string& strFile) {
  const auto bytes = Files::Read(strFile);
  if (!bytes) throw std::runtime_error(strFile + " cannot be read");
  return Codec::Md5(*bytes);
}

}  // namespace game
