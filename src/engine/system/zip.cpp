/*
 * Reads and builds zip archives in memory through libzip, with iconv for names that are not in
 * UTF-8. Opening an archive takes its bytes over and lists its entries once; reading and unpacking
 * go by the indexes of that list and unpack content only when asked. The writer merely gathers
 * names and bytes until it packs them, in the order of adding, into a memory source from which the
 * finished archive is read back. Errors are thrown by one helper, so the C handles are mostly held
 * by owners that release them on the way out.
 */
#include "engine/system/zip.h"

#include <iconv.h>
#include <zip.h>

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "engine/system/files.h"

namespace engine {

namespace {

[[noreturn]] void Fail(const std::string& what, const char* reason) {
  throw std::runtime_error("zip: " + what + (what.empty() ? "" : ": ") + reason);
}

// Releases libzip's error state also when Fail throws; the message has been copied into the
// exception by then.
struct Failure {
  Failure() { zip_error_init(&error); }
  ~Failure() { zip_error_fini(&error); }
  zip_error_t error;
};

std::string Convert(const std::string& text, const char* to, const char* from) {
  const iconv_t converter = ::iconv_open(to, from);
  if (converter == reinterpret_cast<iconv_t>(-1)) Fail(std::string(from) + " to " + to, "unknown code page");
  const std::unique_ptr<void, int (*)(iconv_t)> guard(converter, &::iconv_close);
  // Four bytes for each one given leave room for growth, as when a two-byte GBK letter takes three
  // in UTF-8. The unused rest is cut off below.
  std::string result(text.size() * 4, '\0');
  char* in = const_cast<char*>(text.data());
  char* out = result.data();
  std::size_t inLeft = text.size(), outLeft = result.size();
  if (::iconv(converter, &in, &inLeft, &out, &outLeft) == static_cast<std::size_t>(-1)) {
    Fail("\"" + text + "\"", "a name does not fit its code page");
  }
  result.resize(result.size() - outLeft);
  return result;
}

bool IsAscii(std::string_view text) {
  return std::ranges::all_of(text, [](char c) { return static_cast<unsigned char>(c) < 128; });
}

// With a code page, the raw bytes are compared with libzip's strict form, which converts unmarked
// names from CP437. An unmarked name beyond ASCII comes out different there and is then converted
// from the code page.
std::string NameOf(zip_t* archive, zip_uint64_t index, const std::string& codePage) {
  const auto read = [&](zip_flags_t flags) {
    const char* name = zip_get_name(archive, index, flags);
    return std::string(name ? name : "");
  };
  if (codePage.empty()) return read(ZIP_FL_ENC_GUESS);
  const std::string raw = read(ZIP_FL_ENC_RAW);
  // The strict form stays as it is only when the archive says that it is UTF-8.
  if (IsAscii(raw) || read(ZIP_FL_ENC_STRICT) == raw) return raw;
  return Convert(raw, "UTF-8", codePage.c_str());
}

// Names whose bytes in the code page could be taken for UTF-8 are written, and marked, as UTF-8.
template <class Add>
zip_int64_t AddNamed(const std::string& name, const std::string& codePage, Add add) {
  if (!codePage.empty() && !IsAscii(name)) {
    // CP437 only makes libzip leave the UTF-8 mark off; the bytes are in the code page. When it
    // refuses them, the add is tried again below with the UTF-8 name.
    const zip_int64_t index = add(Convert(name, codePage.c_str(), "UTF-8").c_str(), ZIP_FL_ENC_CP437);
    if (index >= 0) return index;
  }
  return add(name.c_str(), ZIP_FL_ENC_UTF_8);
}

}  // namespace

// libzip reads from `bytes` without a copy, so both live together behind a pointer, and moving the
// ZipArchive leaves their address alone. The destructor's body runs before the members go: the
// archive is discarded while its bytes still exist.
struct ZipArchive::Handle {
  Bytes bytes;
  std::string password;
  zip_t* archive = nullptr;

  ~Handle() { zip_discard(archive); }
};

ZipArchive::ZipArchive(ZipArchive&&) noexcept = default;
ZipArchive::~ZipArchive() = default;

ZipArchive::ZipArchive(Bytes bytes, std::string password, const std::string& codePage)
    : m_handle(new Handle{std::move(bytes), std::move(password)}) {
  Failure failure;
  zip_source_t* source = zip_source_buffer_create(m_handle->bytes.data(), m_handle->bytes.size(), 0, &failure.error);
  zip_t* archive = source ? zip_open_from_source(source, ZIP_RDONLY, &failure.error) : nullptr;
  if (!archive) {
    // Only a successful open takes the source over, so here it must still be freed; null is
    // accepted.
    zip_source_free(source);
    Fail("", zip_error_strerror(&failure.error));
  }
  // Stored before the loop: when Fail throws in there, m_handle still discards the archive.
  m_handle->archive = archive;
  const auto count = static_cast<zip_uint64_t>(zip_get_num_entries(archive, 0));
  for (zip_uint64_t i = 0; i < count; ++i) {
    zip_stat_t stat;
    if (zip_stat_index(archive, i, 0, &stat) != 0) Fail("", zip_strerror(archive));
    m_entries.push_back({NameOf(archive, i, codePage), stat.size, stat.comp_size});
  }
}

ZipArchive ZipArchive::Open(const std::string& path, std::string password, const std::string& codePage) {
  auto bytes = Files::Read(path);
  if (!bytes) Fail(path, "there is no such file");
  return ZipArchive(std::move(*bytes), std::move(password), codePage);
}

Bytes ZipArchive::Read(std::size_t index, std::size_t limit) const {
  const ZipEntry& entry = m_entries.at(index);
  // Judged by the stated size before anything is unpacked. The loop below holds the content to
  // that size, so the limit covers what really comes out as well.
  if (entry.size > limit) Fail(entry.name, "larger than is allowed");
  zip_t* const archive = m_handle->archive;
  const char* const password = m_handle->password.empty() ? nullptr : m_handle->password.c_str();
  const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index_encrypted(archive, index, 0, password),
                                                               &zip_fclose);
  if (!file) Fail(entry.name, zip_strerror(archive));
  Bytes result;
  std::uint8_t piece[16384];
  // Zero ends the loop, while -1 counts as true and reaches the check inside.
  while (const zip_int64_t count = zip_fread(file.get(), piece, sizeof piece)) {
    if (count < 0) Fail(entry.name, zip_file_strerror(file.get()));
    // The size that the archive states is a claim.
    if (result.size() + static_cast<std::size_t>(count) > entry.size) Fail(entry.name, "longer than it says");
    result.insert(result.end(), piece, piece + count);
  }
  if (result.size() != entry.size) Fail(entry.name, "shorter than it says");
  return result;
}

// Backslashes become slashes first, so that ".." is found in either spelling. Below "out",
// "a/../b.txt" gives "out/b.txt", while "a/../../b.txt" resolves to "../b.txt" and gives nothing.
std::optional<std::string> ZipArchive::Target(const std::string& folder, std::string_view name) {
  if (name.empty() || name.find('\0') != std::string_view::npos) return {};
  std::string path(name);
  std::ranges::replace(path, '\\', '/');
  if (path.starts_with('/')) return {};
  const std::string resolved = std::filesystem::path(path).lexically_normal().string();
  if (resolved == ".." || resolved.starts_with("../")) return {};
  return folder + (folder.ends_with('/') ? "" : "/") + (resolved == "." || resolved == "./" ? "" : resolved);
}

std::vector<std::string> ZipArchive::Unpack(const std::string& folder) const {
  std::vector<std::string> names;
  for (std::size_t i = 0; i < m_entries.size(); ++i) {
    const auto target = Target(folder, m_entries[i].name);
    if (!target) continue;
    // The closing slash survives the resolving and tells folders from files. "a/.." resolves to
    // the target folder itself and counts as a folder too.
    if (target->ends_with('/') ? !Files::MakeFolder(*target) : !Files::Write(*target, Read(i))) {
      Fail(*target, "cannot be written");
    }
    if (!target->ends_with('/')) names.push_back(m_entries[i].name);
  }
  return names;
}

Bytes ZipWriter::Pack() const {
  Failure failure;
  zip_source_t* const memory = zip_source_buffer_create(nullptr, 0, 0, &failure.error);
  if (!memory) Fail("", zip_error_strerror(&failure.error));
  const std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> source(memory, &zip_source_free);
  // A second reference: the opened archive uses one up when it is closed or discarded, and
  // `source` holds the other, so the written bytes can still be read afterwards.
  zip_source_keep(memory);
  zip_t* const opened = zip_open_from_source(memory, ZIP_CREATE | ZIP_TRUNCATE, &failure.error);
  if (!opened) {
    zip_source_free(memory);
    Fail("", zip_error_strerror(&failure.error));
  }
  std::unique_ptr<zip_t, void (*)(zip_t*)> archive(opened, &zip_discard);

  for (const auto& [name, bytes] : m_files) {
    zip_int64_t index = -1;
    if (name.ends_with('/')) {
      index = AddNamed(name, m_options.codePage, [opened](const char* written, zip_flags_t flags) {
        return zip_dir_add(opened, written, flags);
      });
      if (index < 0) Fail(name, zip_strerror(opened));
      continue;
    }
    zip_source_t* const content = zip_source_buffer(opened, bytes.data(), bytes.size(), 0);
    if (content) {
      index = AddNamed(name, m_options.codePage, [opened, content](const char* written, zip_flags_t flags) {
        return zip_file_add(opened, written, content, flags);
      });
    }
    if (index < 0) {
      // The archive owns the content only once it is added. A file name given twice is refused and
      // ends here.
      zip_source_free(content);
      Fail(name, zip_strerror(opened));
    }
    const auto entry = static_cast<zip_uint64_t>(index);
    const int level = std::clamp(m_options.level, 0, 9);
    const bool packs = zip_set_file_compression(opened, entry, level == 0 ? ZIP_CM_STORE : ZIP_CM_DEFLATE,
                                                static_cast<zip_uint32_t>(level)) == 0;
    const bool locks = m_options.password.empty() ||
                       zip_file_set_encryption(opened, entry, ZIP_EM_TRAD_PKWARE, m_options.password.c_str()) == 0;
    if (!packs || !locks) Fail(name, zip_strerror(opened));
  }
  // Only here are the contents read from m_files and written. A failed close leaves the archive
  // for its guard to discard; a successful one has freed it, so the guard must let go.
  if (zip_close(opened) != 0) Fail("", zip_strerror(opened));
  archive.release();

  zip_stat_t stat;
  zip_stat_init(&stat);
  if (zip_source_open(memory) != 0) return {};  // an archive without entries has no bytes
  zip_source_stat(memory, &stat);
  Bytes result(stat.size);
  const zip_int64_t count = zip_source_read(memory, result.data(), result.size());
  zip_source_close(memory);
  if (count != static_cast<zip_int64_t>(result.size())) Fail("", "the archive cannot be read back");
  return result;
}

}  // namespace engine
