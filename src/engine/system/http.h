// Web requests that block their thread. The game uses engine/web.h.
#pragma once

#include <atomic>
#include <optional>
#include <string>
#include <vector>

#include "engine/values.h"

namespace engine {

// Its members can be given by name: `{.seconds = 5, .toFile = path}`.
struct HttpOptions {
  std::vector<std::string> headers{};  // "Name: value"
  float seconds = 30;                  // then it fails; 0 is no limit
  std::string certificate{};           // of the client: a PEM file, or a .pfx or .p12 file with the key in it
  std::string key{};                   // a PEM file, when the key is not in the first one
  std::string password{};              // of the key
  std::string authorities{};           // a PEM file of those who vouch for the server, in place of the machine's own
  std::string toFile{};                // gets the answer, which is not kept then; a failure leaves the old file
};

struct HttpAnswer {
  std::string error;  // empty when it came through; a status of 400 or more is one, with the answer's bytes
  int status = 0;
  Bytes bytes;
  std::vector<std::string> headers{};  // "Name: value", as they came
};

// For other threads.
struct HttpWatch {
  std::atomic<bool> dropped{false};  // set it, and the request ends soon
  std::atomic<float> progress{0};    // 0 to 1, when the server tells the length
};

// http, https and "file:" addresses. Without a body it is a GET, with one a POST.
HttpAnswer RunHttp(const std::string& address, const std::optional<Bytes>& body, const HttpOptions& options,
                   HttpWatch& watch);

}  // namespace engine
