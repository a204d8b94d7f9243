/*
 * Reads, writes and looks up files and folders. The std::filesystem calls that touch the disk get
 * an error_code, so their failures come back as false, -1, 0, an empty list or an empty optional.
 * Write and WriteSurely both go through Replace, and Copy reads the whole source and then writes
 * the same way. The counter in Replace is the one piece of shared state, and it is atomic so that
 * threads can write at once.
 */
#include "engine/system/files.h"

#include <fcntl.h>
#include <sys/statvfs.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace engine {

namespace fs = std::filesystem;

namespace {

// Has the disk itself write a file, or the names in a folder.
bool Sync(const std::string& path) {
  // Reading rights are enough for fsync, and a folder can't be opened for writing at all.
  const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return false;
  const bool isThere = ::fsync(file) == 0;
  ::close(file);
  return isThere;
}

// Makes a file beside, which takes the old one's place once it is whole.
bool Replace(const std::string& path, std::string_view text, bool surely) {
  // With the process number it keeps writers of one path apart: "a.txt.812-1.part" and
  // "a.txt.812-2.part" can be written at the same time.
  static std::atomic<int> count{0};
  std::error_code failure;
  const fs::path folder = fs::path(path).parent_path();
  // A failure needs no check here: without the folder the file beside can't be opened, and isWhole
  // becomes false.
  if (!folder.empty()) fs::create_directories(folder, failure);
  const std::string beside = path + "." + std::to_string(::getpid()) + "-" + std::to_string(++count) + ".part";
  std::ofstream file(beside, std::ios::binary | std::ios::trunc);
  file.write(text.data(), static_cast<std::streamsize>(text.size()));
  // Closing flushes the buffer, so a full disk may show only now; the stream is tested after it.
  file.close();
  const bool isWhole = file && (!surely || Sync(beside));
  // The content has to be synced before the rename, or a power cut could leave the new name on an
  // unfinished file. The rename itself is an entry in the folder, which is why the folder is
  // synced after it.
  if (isWhole) fs::rename(beside, path, failure);
  if (isWhole && !failure) return !surely || Sync(folder.empty() ? "." : folder.string());
  fs::remove(beside, failure);
  return false;
}

template <class Content>
std::optional<Content> ReadAll(const std::string& path) {
  std::error_code failure;
  // On Linux a folder can be opened like a file, so it is ruled out first.
  if (fs::is_directory(path, failure)) return {};
  std::ifstream file(path, std::ios::binary | std::ios::ate);
  if (!file) return {};
  // The file was opened at its end, so the position is the size. An empty file gives empty
  // content, and one that shrinks before the read gives nothing.
  const std::streamoff size = file.tellg();
  Content content(size > 0 ? static_cast<std::size_t>(size) : 0, {});
  file.seekg(0);
  file.read(reinterpret_cast<char*>(content.data()), static_cast<std::streamsize>(content.size()));
  if (!file) return {};
  return content;
}

}  // namespace

std::optional<Bytes> Files::Read(const std::string& path) { return ReadAll<Bytes>(path); }

std::optional<std::string> Files::ReadText(const std::string& path) {
  std::optional<std::string> text = ReadAll<std::string>(path);
  if (text && text->starts_with("\xEF\xBB\xBF")) text->erase(0, 3);
  return text;
}

bool Files::Write(const std::string& path, const Bytes& bytes) {
  return Write(path, std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
}

bool Files::Write(const std::string& path, std::string_view text) { return Replace(path, text, false); }

bool Files::WriteSurely(const std::string& path, std::string_view text) { return Replace(path, text, true); }

bool Files::Exists(const std::string& path) {
  std::error_code failure;
  return fs::exists(path, failure);
}

bool Files::IsFolder(const std::string& path) {
  std::error_code failure;
  return fs::is_directory(path, failure);
}

std::int64_t Files::Size(const std::string& path) {
  std::error_code failure;
  const auto size = fs::file_size(path, failure);
  return failure ? -1 : static_cast<std::int64_t>(size);
}

std::int64_t Files::Written(const std::string& path) {
  std::error_code failure;
  const auto time = fs::last_write_time(path, failure);
  return failure ? 0 : std::chrono::duration_cast<std::chrono::nanoseconds>(time.time_since_epoch()).count();
}

bool Files::MakeFolder(const std::string& path) {
  std::error_code failure;
  fs::create_directories(path, failure);
  // create_directories also returns false when the folder was there already, so the outcome is
  // looked up instead.
  return IsFolder(path);
}

bool Files::Rename(const std::string& from, const std::string& to) {
  std::error_code failure;
  fs::rename(from, to, failure);
  return !failure;
}

bool Files::Copy(const std::string& from, const std::string& to) {
  const auto bytes = Read(from);
  return bytes && Write(to, *bytes);
}

bool Files::Delete(const std::string& path) {
  std::error_code failure;
  // The count is 0 when there was nothing to delete, which gives false. On an error it is the
  // largest number, so the failure has to be tested too.
  return fs::remove_all(path, failure) > 0 && !failure;
}

std::vector<std::string> Files::List(const std::string& folder, std::string_view ending) {
  std::vector<std::string> names;
  std::error_code failure;
  for (fs::directory_iterator entry(folder, failure), end; !failure && entry != end; entry.increment(failure)) {
    std::string name = entry->path().filename().string();
    if (name.ends_with(ending)) names.push_back(std::move(name));
  }
  std::ranges::sort(names);
  return names;
}

std::int64_t Files::FreeMegabytes(const std::string& folder) {
  struct statvfs disk{};
  if (::statvfs(folder.c_str(), &disk) != 0) return 0;
  // Blocks open to ordinary users times their size: 2621440 blocks of 4096 bytes are 10240
  // megabytes.
  return static_cast<std::int64_t>(disk.f_bavail) * static_cast<std::int64_t>(disk.f_frsize) / (1024 * 1024);
}

std::optional<std::string> Files::Inside(const std::string& folder, std::string_view name) {
  if (name.empty() || name.find('\0') != std::string_view::npos || name.find('\\') != std::string_view::npos) return {};
  const fs::path path(name);
  if (path.is_absolute()) return {};
  // Whole parts are compared, so "maps/../x" is refused while "a..b" passes.
  for (const fs::path& part : path) {
    if (part == "..") return {};
  }
  return folder + "/" + std::string(name);
}

std::string Files::NewTemporaryFolder() {
  std::error_code failure;
  // mkdtemp puts the chosen name over the six X in place, so the text must be writable, and it is
  // also the result.
  std::string pattern = (fs::temp_directory_path(failure) / "fishing-XXXXXX").string();
  if (!::mkdtemp(pattern.data())) throw std::runtime_error("No temporary folder can be made");
  return pattern;
}

}  // namespace engine
