/*
 * Carries out one request on the calling thread and tells failures in the answer's error text.
 * RunHttp reads "file:" addresses from the disk and gives the others to Fetch, which sets up a
 * curl handle and blocks in curl_easy_perform. Meanwhile curl calls Keep with the body, KeepHead
 * with each head line and Watch with the progress, and these fill the Transfer and Head on Fetch's
 * stack. Other threads take part through HttpWatch, which must live until the call returns.
 */
#include "engine/system/http.h"

#include <curl/curl.h>
#include <openssl/crypto.h>

#include <cmath>
#include <memory>

#include "engine/system/files.h"
#include "engine/text.h"

namespace engine {

namespace {

// Requests may still run while the program ends, so OpenSSL must not tidy up under them.
[[maybe_unused]] const int keepOpenSsl = OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);

constexpr std::size_t LargestAnswer = 1 << 30;

struct Transfer {
  HttpWatch& watch;
  Bytes bytes;
};

// The unnamed size is 1 in curl, so count is in bytes. Returning less than count makes curl break
// off with a write error, which is how too large an answer ends.
std::size_t Keep(char* data, std::size_t, std::size_t count, void* context) {
  Bytes& bytes = static_cast<Transfer*>(context)->bytes;
  if (count > LargestAnswer - bytes.size()) return 0;
  bytes.insert(bytes.end(), data, data + count);
  return count;
}

int Watch(void* context, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  HttpWatch& watch = static_cast<Transfer*>(context)->watch;
  // The total is 0 while the length is unknown; progress then keeps its value.
  if (total > 0) watch.progress = static_cast<float>(now) / static_cast<float>(total);
  // Anything but 0 makes curl abort. It calls this now and then even when no data flow, so a
  // silent server can't hold up a dropped request.
  return watch.dropped ? 1 : 0;
}

std::string Unescaped(std::string_view text) {
  int length = 0;
  const std::unique_ptr<char, void (*)(void*)> plain(
      curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &length), &curl_free);
  return plain ? std::string(plain.get(), static_cast<std::size_t>(length)) : "";
}

// "file:///folder/name", and what callers make of it: with fewer slashes, and with a path that is not escaped.
std::optional<Bytes> ReadFileAddress(std::string_view path) {
  // The prefix has 12 characters; taking 11 leaves the slash that starts the path.
  if (path.starts_with("//localhost/")) path.remove_prefix(11);
  while (path.starts_with("//")) path.remove_prefix(1);
  if (!path.starts_with('/')) return {};
  // The path is tried as it stands first, so a file with a real percent sign in its name is found;
  // then "/my%20map" is tried as "/my map".
  auto bytes = Files::Read(std::string(path));
  return bytes ? bytes : Files::Read(Unescaped(path));
}

// "HTTP/1.1 404 Not Found" gives "404 Not Found"; a line without a space gives "status 404".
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
  // Each answer on the way, such as a redirect, begins with its own status line. Starting afresh
  // there leaves the headers of the last one.
  if (line.starts_with("HTTP/")) {
    head = {line, {}};
  } else if (!line.empty()) {
    head.headers.push_back(line);
  }
  return count;
}

HttpAnswer Fetch(const std::string& address, const std::optional<Bytes>& body, const HttpOptions& options,
                 HttpWatch& watch) {
  // A static local is initialised once even when several threads arrive together, and the others
  // wait for it.
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  const std::unique_ptr<CURL, void (*)(CURL*)> handle(ready == CURLE_OK ? curl_easy_init() : nullptr,
                                                      &curl_easy_cleanup);
  if (!handle) return {"no web requests are possible", 0, {}};
  CURL* const curl = handle.get();
  Transfer transfer{watch, {}};
  Head head;
  char error[CURL_ERROR_SIZE] = "";

  // An empty value removes the header that curl may add to larger posts, which would make it wait
  // for the server's consent before sending the body.
  curl_slist* headers = curl_slist_append(nullptr, "Expect:");
  for (const std::string& header : options.headers) {
    // A line break would add headers that the caller never wrote.
    if (header.find_first_of("\r\n") == std::string::npos) headers = curl_slist_append(headers, header.c_str());
  }
  const std::unique_ptr<curl_slist, void (*)(curl_slist*)> headersGuard(headers, &curl_slist_free_all);

  curl_easy_setopt(curl, CURLOPT_URL, address.c_str());
  // The network's proxy can't reach the game server on this machine.
  if (address.starts_with("http://127.0.0.1")) curl_easy_setopt(curl, CURLOPT_PROXY, "");
  curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
  // Redirects are held to the same two protocols, so a server can't lead the request to a "file:"
  // address.
  curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
  curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  // 1.5 seconds become 1500; a negative number counts as 0, no limit. curl reads a long here,
  // which lround returns.
  curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, std::lround(std::max(options.seconds, 0.0F) * 1000));
  curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, error);
  curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Keep);
  curl_easy_setopt(curl, CURLOPT_WRITEDATA, &transfer);
  curl_easy_setopt(curl, CURLOPT_HEADERFUNCTION, &KeepHead);
  curl_easy_setopt(curl, CURLOPT_HEADERDATA, &head);
  curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, &Watch);
  curl_easy_setopt(curl, CURLOPT_XFERINFODATA, &transfer);
  // Without this curl would not call Watch, and a request could be neither followed nor dropped.
  curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
  if (body) {
    curl_easy_setopt(curl, CURLOPT_POST, 1L);
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body->size()));
    // curl keeps this pointer without copying, so the body must outlive the transfer. An empty
    // body may have a null pointer, which curl would take as no data given, hence the "".
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body->empty() ? "" : reinterpret_cast<const char*>(body->data()));
  }
  if (!options.certificate.empty()) {
    const bool isArchive = options.certificate.ends_with(".pfx") || options.certificate.ends_with(".p12");
    curl_easy_setopt(curl, CURLOPT_SSLCERT, options.certificate.c_str());
    curl_easy_setopt(curl, CURLOPT_SSLCERTTYPE, isArchive ? "P12" : "PEM");
  }
  if (!options.key.empty()) curl_easy_setopt(curl, CURLOPT_SSLKEY, options.key.c_str());
  if (!options.password.empty()) curl_easy_setopt(curl, CURLOPT_KEYPASSWD, options.password.c_str());
  if (!options.authorities.empty()) curl_easy_setopt(curl, CURLOPT_CAINFO, options.authorities.c_str());

  const CURLcode result = curl_easy_perform(curl);
  long status = 0;
  curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
  HttpAnswer answer{"", static_cast<int>(status), std::move(transfer.bytes), std::move(head.headers)};
  if (result != CURLE_OK) {
    // Some failures leave the buffer empty; then curl's general text for the code is used.
    answer.error = *error ? error : curl_easy_strerror(result);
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
  } else {
    answer = Fetch(address, body, options, watch);
  }
  if (answer.error.empty()) watch.progress = 1;
  // A failed or dropped request leaves the old file alone. An answer with status 400 or more keeps
  // its bytes in memory.
  if (options.toFile.empty() || !answer.error.empty() || watch.dropped) return answer;
  if (!Files::Write(options.toFile, answer.bytes)) answer.error = "Cannot write " + options.toFile;
  answer.bytes.clear();
  return answer;
}

}  // namespace engine
