// The log of a whole run in a file. The terminal gets warnings and errors, or everything on request.
#pragma once

#include <string>

namespace engine {

void KeepLog(const std::string& path, bool showAll);

}  // namespace engine
