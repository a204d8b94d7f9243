// A file's bytes, read by looking at them: only those that are needed are brought in, and all can be let go again.
#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace engine {

class MappedFile {
 public:
  explicit MappedFile(const std::string& path);
  ~MappedFile();
  MappedFile(const MappedFile&) = delete;
  MappedFile& operator=(const MappedFile&) = delete;

  std::span<const std::uint8_t> bytes() const { return m_bytes; }  // none when it can't be read

 private:
  std::span<const std::uint8_t> m_bytes;
};

}  // namespace engine
