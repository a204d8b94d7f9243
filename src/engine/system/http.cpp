#include "engine/system/http.h"

#include <curl/curl.h>
#include <dlfcn.h>
#include <openssl/crypto.h>

#include <cmath>
#include <memory>

#include "engine/system/files.h"
#include "engine/system/http_local.h"
#include "engine/text.h"

namespace engine {

namespace {

// Requests may still run while the program ends, so OpenSSL must not tidy up under them.
[[maybe_unused]] const int keepOpenSsl = OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);

constexpr std::size_t LargestAnswer = 1 << 30;

// The library brings thirty others, so it comes with the first request that needs it, and stays.
struct Library {
  void* const file = ::dlopen("libcurl.so.4", RTLD_LAZY);
#define FUNCTION(name) \
  decltype(&::curl_##name) const name = file ? reinterpret_cast<decltype(name)>(::dlsym(file, "curl_" #name)) : nullptr
  FUNCTION(global_init);
  FUNCTION(easy_init);
  FUNCTION(easy_cleanup);
  FUNCTION(easy_setopt);
  FUNCTION(easy_perform);
  FUNCTION(easy_getinfo);
  FUNCTION(easy_strerror);
  FUNCTION(slist_append);
  FUNCTION(slist_free_all);
#undef FUNCTION
  const bool isReady = slist_free_all && global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
};

struct Transfer {
  HttpWatch& watch;
  Bytes bytes;
};

std::size_t Keep(char* data, std::size_t, std::size_t count, void* context) {
  Bytes& bytes = static_cast<Transfer*>(context)->bytes;
  if (count > LargestAnswer - bytes.size()) return 0;
  bytes.insert(bytes.end(), data, data + count);
  return count;
}

int Watch(void* context, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  HttpWatch& watch = static_cast<Transfer*>(context)->watch;
  if (total > 0) watch.progress = static_cast<float>(now) / static_cast<float>(total);
  return watch.dropped ? 1 : 0;
}

int HexDigit(char c) {
  if (c >= '0' && c <= '9') return c - '0';
  if (c >= 'a' && c <= 'f') return c - 'a' + 10;
  if (c >= 'A' && c <= 'F') return c - 'A' + 10;
  return -1;
}

std::string Unescaped(std::string_view text) {
  std::string result;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const bool isCode =
        text[i] == '%' && i + 2 < text.size() && HexDigit(text[i + 1]) >= 0 && HexDigit(text[i + 2]) >= 0;
    result += isCode ? static_cast<char>(HexDigit(text[i + 1]) * 16 + HexDigit(text[i + 2])) : text[i];
    if (isCode) i += 2;
  }
  return result;
}

// "file:///folder/name", and what callers make of it: with fewer slashes, and with a path that is not escaped.
std::optional<Bytes> ReadFileAddress(std::string_view path) {
  if (path.starts_with("//localhost/")) path.remove_prefix(11);
  while (path.starts_with("//")) path.remove_prefix(1);
  if (!path.starts_with('/')) return {};
  auto bytes = Files::Read(std::string(path));
  return bytes ? bytes : Files::Read(Unescaped(path));
}

std::string StatusError(int status, const std::string& firstLine) {
  const std::size_t space = firstLine.find(' ');
  return space == std::string::npos ? "status " + std::to_string(status) : firstLine.substr(space + 1);
}

// Of the last answer, after all that only led there.
struct Head {
  std::string firstLine;
  std::vector<std::string> headers;
};

std::size_t KeepHead(char* data, std::size_t, std::size_t count, void* context) {
  Head& head = *static_cast<Head*>(context);
  const std::string line(Text::Trim(std::string_view(data, count)));
  if (line.starts_with("HTTP/")) {
    head = {line, {}};
  } else if (!line.empty()) {
    head.headers.push_back(line);
  }
  return count;
}

HttpAnswer Fetch(const std::string& address, const std::optional<Bytes>& body, const HttpOptions& options,
                 HttpWatch& watch) {
  static const Library library;
  const std::unique_ptr<CURL, void (*)(CURL*)> handle(library.isReady ? library.easy_init() : nullptr,
                                                      library.easy_cleanup);
  if (!handle) return {"no web requests are possible", 0, {}};
  CURL* const curl = handle.get();
  const auto set = library.easy_setopt;
  Transfer transfer{watch, {}};
  Head head;
  char error[CURL_ERROR_SIZE] = "";

  curl_slist* headers = library.slist_append(nullptr, "Expect:");
  for (const std::string& header : options.headers) {
    // A line break would add headers that the caller never wrote.
    if (header.find_first_of("\r\n") == std::string::npos) headers = library.slist_append(headers, header.c_str());
  }
  const std::unique_ptr<curl_slist, void (*)(curl_slist*)> headersGuard(headers, library.slist_free_all);

  set(curl, CURLOPT_URL, address.c_str());
  set(curl, CURLOPT_PROTOCOLS_STR, "http,https");
  set(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(curl, CURLOPT_FOLLOWLOCATION, 1L);
  set(curl, CURLOPT_MAXREDIRS, 10L);
  set(curl, CURLOPT_HTTPHEADER, headers);
  set(curl, CURLOPT_NOSIGNAL, 1L);
  set(curl, CURLOPT_TIMEOUT_MS, std::lround(std::max(options.seconds, 0.0F) * 1000));
  set(curl, CURLOPT_ERRORBUFFER, error);
  set(curl, CURLOPT_WRITEFUNCTION, &Keep);
  set(curl, CURLOPT_WRITEDATA, &transfer);
  set(curl, CURLOPT_HEADERFUNCTION, &KeepHead);
  set(curl, CURLOPT_HEADERDATA, &head);
  set(curl, CURLOPT_XFERINFOFUNCTION, &Watch);
  set(curl, CURLOPT_XFERINFODATA, &transfer);
  set(curl, CURLOPT_NOPROGRESS, 0L);
  if (body) {
    set(curl, CURLOPT_POST, 1L);
    set(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body->size()));
    set(curl, CURLOPT_POSTFIELDS, body->empty() ? "" : reinterpret_cast<const char*>(body->data()));
  }
  if (!options.certificate.empty()) {
    const bool isArchive = options.certificate.ends_with(".pfx") || options.certificate.ends_with(".p12");
    set(curl, CURLOPT_SSLCERT, options.certificate.c_str());
    set(curl, CURLOPT_SSLCERTTYPE, isArchive ? "P12" : "PEM");
  }
  if (!options.key.empty()) set(curl, CURLOPT_SSLKEY, options.key.c_str());
  if (!options.password.empty()) set(curl, CURLOPT_KEYPASSWD, options.password.c_str());
  if (!options.authorities.empty()) set(curl, CURLOPT_CAINFO, options.authorities.c_str());

  const CURLcode result = library.easy_perform(curl);
  long status = 0;
  library.easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
  HttpAnswer answer{"", static_cast<int>(status), std::move(transfer.bytes), std::move(head.headers)};
  if (result != CURLE_OK) {
    answer.error = *error ? error : library.easy_strerror(result);
  } else if (status >= 400) {
    answer.error = StatusError(answer.status, head.firstLine);
  }
  return answer;
}

}  // namespace

HttpAnswer RunHttp(const std::string& address, const std::optional<Bytes>& body, const HttpOptions& options,
                   HttpWatch& watch) {
  HttpAnswer answer;
  if (Text::Lower(address.substr(0, 5)) == "file:") {
    auto bytes = ReadFileAddress(std::string_view(address).substr(5));
    if (!bytes) return {"There is no file " + address, 0, {}};
    answer.bytes = std::move(*bytes);
  } else if (auto local = RunLocalHttp(address, body, options, watch)) {
    answer = std::move(*local);
  } else {
    answer = Fetch(address, body, options, watch);
  }
  if (answer.error.empty()) watch.progress = 1;
  if (options.toFile.empty() || !answer.error.empty() || watch.dropped) return answer;
  if (!Files::Write(options.toFile, answer.bytes)) answer.error = "Cannot write " + options.toFile;
  answer.bytes.clear();
  return answer;
}

}  // namespace engine
