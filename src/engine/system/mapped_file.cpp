/*
 * Maps a whole file for reading as long as the object lives; a file that is empty or can't be
 * opened can't be mapped either, and leaves no bytes.
 */
#include "engine/system/mapped_file.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>

#include "engine/system/files.h"

namespace engine {

MappedFile::MappedFile(const std::string& path) {
  const auto size = static_cast<std::size_t>(std::max<std::int64_t>(Files::Size(path), 0));
  const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
  void* const bytes = ::mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0);
  // The mapping stays valid without the descriptor.
  if (file >= 0) ::close(file);
  if (bytes != MAP_FAILED) m_bytes = {static_cast<const std::uint8_t*>(bytes), size};
}

MappedFile::~MappedFile() {
  if (!m_bytes.empty()) ::munmap(const_cast<std::uint8_t*>(m_bytes.data()), m_bytes.size());
}

}  // namespace engine
