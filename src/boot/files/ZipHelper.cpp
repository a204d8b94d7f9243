/*
 * Unpacks an archive into a folder, and packs a file or a folder tree into one. Unpacking writes
 * entry by entry and turns whatever goes wrong into a log line, an event and false. Packing
 * gathers all contents in a ZipWriter first and writes the archive last, so an input that cannot
 * be read leaves the target file untouched.
 */
#include "boot/files/ZipHelper.h"

#include <stdexcept>

#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/system/files.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Without a slash, rfind gives npos and npos + 1 wraps to 0, so the whole path is the name.
// "a/b.txt" gives "b.txt"; "a/b/" gives an empty name.
std::string NameOf(const std::string& path) { return path.substr(path.rfind('/') + 1); }

bool Save(const ZipWriter& archive, const std::string& file) {
  return Log::Guard("zip", [&] {
    // Thrown inside the guard, so that a failed write comes back from Save as false like any other
    // failure.
    if (!Files::Write(file, archive.Pack())) throw std::runtime_error(file + " cannot be written");
  });
}

}  // namespace

bool ZipHelper::UnZip(const std::string& zipfilepath, const std::string& unzippath,
                      std::vector<std::string>& unzipFiles) {
  unzipFiles.clear();
  bool result = false;
  try {
    const ZipArchive archive = ZipArchive::Open(zipfilepath);
    Files::MakeFolder(unzippath);
    for (std::size_t i = 0; i < archive.entries().size(); ++i) {
      const ZipEntry& entry = archive.entries()[i];
      const auto target = ZipArchive::Target(unzippath, entry.name);
      if (!target || entry.isFolder() || entry.size == 0) continue;
      if (!Files::Write(*target, archive.Read(i))) throw std::runtime_error(*target + " cannot be written");
      // Added only after its file is written, so after a failure the list names just what has been
      // unpacked. It is the name within the archive, not the path on the disk.
      unzipFiles.push_back(entry.name);
    }
    result = true;
  } catch (...) {
    const std::string problem = "UnZip ex : " + Log::Failure();
    Debugger::LogError(problem);
    GoUtilS::ExEvent(problem);
  }
  Debugger::Log(std::string("unzip result : ") + (result ? "True" : "False"));
  return result;
}

bool ZipHelper::Zip(const std::string& fileToZip, const std::string& zipedFile, const std::string& password) {
  return Files::IsFolder(fileToZip) ? ZipDirectory(fileToZip, zipedFile, password)
                                    : ZipFile(fileToZip, zipedFile, password);
}

bool ZipHelper::ZipFile(const std::string& fileToZip, const std::string& zipedFile, const std::string& password) {
  auto bytes = Files::Read(fileToZip);
  if (!bytes) return false;
  ZipWriter archive({.password = password});
  archive.Add(NameOf(fileToZip), std::move(*bytes));
  return Save(archive, zipedFile);
}

bool ZipHelper::ZipDirectory(const std::string& folderToZip, const std::string& zipedFile,
                             const std::string& password) {
  ZipWriter archive({.password = password});
  return Files::IsFolder(folderToZip) && ZipDirectory(folderToZip, archive, "") && Save(archive, zipedFile);
}

bool ZipHelper::ZipDirectory(const std::string& folderToZip, ZipWriter& zipStream,
                             const std::string& parentFolderName) {
  // With an empty parent, "x/pics" gives "pics/"; its subfolder "old" is then called with "pics/"
  // and gives "pics/old/".
  const std::string name = parentFolderName + NameOf(folderToZip) + "/";
  // The folder has an entry of its own, so one without files is in the archive too.
  zipStream.Add(name);
  std::vector<std::string> folders;
  for (const std::string& inside : Files::List(folderToZip)) {
    const std::string path = folderToZip + "/" + inside;
    if (Files::IsFolder(path)) {
      folders.push_back(path);
      continue;
    }
    auto bytes = Files::Read(path);
    if (!bytes) return false;
    zipStream.Add(name + inside, std::move(*bytes));
  }
  // Subfolders come after the folder's own files; the first that fails ends the packing at every
  // level above.
  for (const std::string& folder : folders) {
    if (!ZipDirectory(folder, zipStream, name)) return false;
  }
  return true;
}

}  // namespace game
