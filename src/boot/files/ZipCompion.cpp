/*
 * Unpacks a zip held in memory into a folder, and packs a single file or a whole folder tree into
 * a zip. Both ways turn an exception into false: unpacking logs the failure, packing leaves it in
 * ErrorMsg. Contents are handled whole in memory, not in pieces.
 */
#include "boot/files/ZipCompion.h"

#include <stdexcept>

#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/system/files.h"

namespace game {

namespace {

std::string FolderOf(const std::string& path) { return path.substr(0, path.rfind('/')); }
// Without a slash, npos + 1 wraps to 0 and the whole path is the name.
std::string NameOf(const std::string& path) { return path.substr(path.rfind('/') + 1); }

Bytes ReadWhole(const std::string& file) {
  auto bytes = Files::Read(file);
  if (!bytes) throw std::runtime_error(file + " cannot be read");
  return std::move(*bytes);
}

}  // namespace

bool ZipCompion::SaveZipNew(const std::string& path, const Bytes& ZipByte, const std::string& password) {
  try {
    const ZipArchive archive(ZipByte, password);
    for (std::size_t i = 0; i < archive.entries().size(); ++i) {
      const auto target = ZipArchive::Target(path, archive.entries()[i].name);
      // An entry for which Target gives no path is skipped and does not make the call fail.
      if (!target) continue;
      // A file is written only into a folder that exists, so a folder's entry has to come before
      // its files unless the folder is already there. What was written before a failure stays.
      const bool written = target->ends_with('/')
                               ? Files::MakeFolder(*target)
                               : Files::IsFolder(FolderOf(*target)) && Files::Write(*target, archive.Read(i));
      if (!written) throw std::runtime_error(*target + " cannot be written");
    }
    return true;
  } catch (...) {
    Debugger::Log(Log::Failure());
    return false;
  }
}

bool ZipCompion::CompressionZip(const std::string& folderpath, const std::string& zipedFilePath, int compressionLevel,
                                int blockSize) {
  try {
    if (blockSize <= 0) throw std::runtime_error("the size of a block has to be above 0");
    ZipWriter archive({.codePage = "gbk", .level = compressionLevel});
    if (Files::IsFolder(folderpath)) {
      ZipFloderNew(folderpath, archive, folderpath);
    } else {
      archive.Add(NameOf(folderpath), ReadWhole(folderpath));
    }
    // The archive is written only after every file was read, so a failed read leaves the target
    // file untouched.
    if (!Files::Write(zipedFilePath, archive.Pack())) throw std::runtime_error(zipedFilePath + " cannot be written");
    return true;
  } catch (...) {
    ErrorMsg = Log::Failure();
    return false;
  }
}

void ZipCompion::ZipFloderNew(const std::string& ofloderPath, ZipWriter& zos, const std::string& floderPath) {
  for (const std::string& name : Files::List(floderPath)) {
    const std::string path = floderPath + "/" + name;
    if (Files::IsFolder(path)) {
      ZipFloderNew(ofloderPath, zos, path);
    } else {
      // ofloderPath stays the same through the recursion, which keeps the names relative to it:
      // with /a/pics as the root, /a/pics/x/1.png is stored as pics/x/1.png. Only files are added,
      // so an empty folder leaves no trace.
      zos.Add(NameOf(ofloderPath) + path.substr(ofloderPath.size()), ReadWhole(path));
    }
  }
}

}  // namespace game
