// Web requests to a server on this machine, as the local game server's. They need none of what the web needs.
#pragma once

#include "engine/system/http.h"

namespace engine {

// Nothing for any other address, when no server is there, and when its answer sends elsewhere.
std::optional<HttpAnswer> RunLocalHttp(const std::string& address, const std::optional<Bytes>& body,
                                       const HttpOptions& options, HttpWatch& watch);

}  // namespace engine
