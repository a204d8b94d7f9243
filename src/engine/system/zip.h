// Zip archives, read and written in memory. Failures are thrown with a clear text.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"

namespace engine {

struct ZipEntry {
  std::string name;  // in UTF-8; ends with "/" for a folder
  std::uint64_t size = 0, packedSize = 0;

  bool isFolder() const { return name.ends_with('/'); }
};

class ZipArchive {
 public:
  // `codePage` is that of names which the archive does not mark as UTF-8, as "gbk"; without one it is guessed.
  explicit ZipArchive(Bytes bytes, std::string password = "", const std::string& codePage = "");
  static ZipArchive Open(const std::string& path, std::string password = "", const std::string& codePage = "");
  ~ZipArchive();
  ZipArchive(ZipArchive&&) noexcept;

  // In the archive's order.
  const std::vector<ZipEntry>& entries() const { return m_entries; }
  Bytes Read(std::size_t index, std::size_t limit = 256 << 20) const;
  // Writes all files and folders below a folder and gives the files' names. What would lie outside is left out.
  std::vector<std::string> Unpack(const std::string& folder) const;

  // Where an entry of this name belongs below a folder, with "." and ".." resolved; nothing when that is outside of it.
  static std::optional<std::string> Target(const std::string& folder, std::string_view name);

 private:
  struct Handle;
  std::unique_ptr<Handle> m_handle;
  std::vector<ZipEntry> m_entries;
};

class ZipWriter {
 public:
  struct Options {
    std::string password{};
    std::string codePage{};  // for the names, in place of UTF-8
    int level = 6;           // 0 stores, 9 packs best
  };
  ZipWriter() = default;
  explicit ZipWriter(Options options) : m_options(std::move(options)) {}

  // A name that ends with "/" makes a folder.
  void Add(std::string name, Bytes bytes = {}) { m_files.emplace_back(std::move(name), std::move(bytes)); }
  Bytes Pack() const;

 private:
  Options m_options;
  std::vector<std::pair<std::string, Bytes>> m_files;
};

}  // namespace engine
