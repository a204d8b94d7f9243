// Files and folders. Paths are whole ones; see `Inside` for names that come from elsewhere.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"

namespace engine {

struct Files {
  static std::optional<Bytes> Read(const std::string& path);
  // Without a byte-order mark.
  static std::optional<std::string> ReadText(const std::string& path);
  // Written beside and renamed, so that a failure leaves the old file whole. Makes missing folders. False when the disk
  // refuses.
  static bool Write(const std::string& path, const Bytes& bytes);
  static bool Write(const std::string& path, std::string_view text);
  // The same for what has to outlive a power cut: it is on the disk itself afterwards. That takes some milliseconds.
  static bool WriteSurely(const std::string& path, std::string_view text);

  static bool Exists(const std::string& path);
  static bool IsFolder(const std::string& path);
  static std::int64_t Size(const std::string& path);     // -1 when there is none
  static std::int64_t Written(const std::string& path);  // when, in nanoseconds of a clock of its own; 0 likewise
  static bool MakeFolder(const std::string& path);
  static bool Rename(const std::string& from, const std::string& to);
  static bool Copy(const std::string& from, const std::string& to);
  // A file, or a folder with all in it.
  static bool Delete(const std::string& path);
  // Names in a folder, sorted; those that end with `ending`.
  static std::vector<std::string> List(const std::string& folder, std::string_view ending = "");
  static std::int64_t FreeMegabytes(const std::string& folder);

  // The path of a name inside a folder, or nothing when it would lead out of it.
  static std::optional<std::string> Inside(const std::string& folder, std::string_view name);
  // A new empty folder of its own below the machine's folder for temporary files.
  static std::string NewTemporaryFolder();
};

}  // namespace engine
