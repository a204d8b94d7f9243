#include "engine/system/log_file.h"

#include <cstdio>

#include "engine/log.h"
#include "engine/system/files.h"

namespace engine {

void KeepLog(const std::string& path, bool showAll) {
  Files::MakeFolder(path.substr(0, path.rfind('/')));
  std::FILE* const file = std::fopen(path.c_str(), "w");  // open as long as anything can log
  if (file) std::setvbuf(file, nullptr, _IOLBF, BUFSIZ);  // a crash must not take the last lines along
  Log::Listen([file, showAll](LogKind kind, const std::string& line) {
    const char* mark = kind == LogKind::Error ? "error: " : kind == LogKind::Warning ? "warning: " : "";
    if (file) std::fprintf(file, "%s%s\n", mark, line.c_str());
    if (showAll || kind != LogKind::Info) std::fprintf(stderr, "%s%s\n", mark, line.c_str());
  });
  if (!file) Log::Warning("The log can't be written to " + path);
}

}  // namespace engine
