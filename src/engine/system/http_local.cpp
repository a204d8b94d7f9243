/*
 * Speaks plain HTTP/1.0 over a Socket to a server on this machine. RunLocalHttp returns an empty
 * optional for addresses it doesn't take, when no connection is made and for redirects; other
 * failures after connecting become an answer with an error text. Written builds the request, and
 * Read gathers the head and then the body through Reader::More. More waits in short turns, so that
 * it notices a dropped request or the end of the allowed time.
 */
#include "engine/system/http_local.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <system_error>

#include "engine/system/socket.h"
#include "engine/text.h"

namespace engine {

namespace {

using Clock = std::chrono::steady_clock;

constexpr std::string_view Here = "http://127.0.0.1:";
constexpr std::size_t LargestAnswer = 1 << 30, LongestHead = 64 << 10;
constexpr float Longest = 86400;  // in seconds, when there is no limit
constexpr int Patience = 100;     // in milliseconds; then it looks whether the request has been dropped

// In this old version answers come in one piece and end with the connection.
std::string Written(const std::string& host, std::string path, const std::optional<Bytes>& body,
                    const HttpOptions& options) {
  // "?a=1" becomes "/?a=1", and an empty path "/".
  if (!path.starts_with('/')) path.insert(0, "/");
  std::string text = (body ? "POST " : "GET ") + path + " HTTP/1.0\r\nHost: " + host + "\r\nAccept: */*\r\n";
  // A GET counts as having a type, so the default for forms is added only to a POST whose caller
  // named none.
  bool hasType = !body;
  for (const std::string& header : options.headers) {
    // A line break would add headers that the caller never wrote.
    if (header.find_first_of("\r\n") != std::string::npos) continue;
    text += header + "\r\n";
    hasType |= Text::Lower(header).starts_with("content-type:");
  }
  if (!hasType) text += "Content-Type: application/x-www-form-urlencoded\r\n";
  if (body) text += "Content-Length: " + std::to_string(body->size()) + "\r\n";
  text += "\r\n";
  if (body) text.append(body->begin(), body->end());
  return text;
}

struct Reader {
  Socket& socket;
  HttpWatch& watch;
  Clock::time_point end;
  Bytes bytes{};

  // False when the connection has ended.
  bool More() {
    std::uint8_t part[16 << 10];
    while (true) {
      if (watch.dropped) throw std::runtime_error("dropped");
      if (Clock::now() > end) throw std::runtime_error("Operation timed out");
      const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(end - Clock::now()).count();
      // With 5000 milliseconds left it waits 100, with 40 left it waits 40, and never less than 1.
      socket.timeLimit(static_cast<int>(std::clamp<std::int64_t>(left, 1, Patience)));
      try {
        const std::size_t count = socket.Receive(part);
        if (bytes.size() + count > LargestAnswer) throw std::runtime_error("The answer is too large");
        bytes.insert(bytes.end(), part, part + count);
        return count > 0;
      } catch (const std::system_error& error) {
        // A turn that timed out just starts the next one, where both conditions are looked at
        // again; other socket errors end the request.
        if (error.code() != std::errc::timed_out) throw;
      }
    }
  }
};

HttpAnswer Read(Reader reader) {
  constexpr std::string_view gap = "\r\n\r\n";
  Bytes& bytes = reader.bytes;
  auto body = bytes.end();
  do {
    // The first bytes of the body may arrive with the end of the head, so one part of 16 KB is
    // allowed on top of the 64.
    if (!reader.More() || bytes.size() > LongestHead + (16 << 10)) throw std::runtime_error("No answer came");
    // Searched from the start each time: the gap may be split between two parts, and growing may
    // have moved the bytes.
    body = std::search(bytes.begin(), bytes.end(), gap.begin(), gap.end());
  } while (body == bytes.end());

  HttpAnswer answer;
  answer.headers = Text::Split(std::string(bytes.begin(), body), "\r\n");
  // The status stands at places 9 to 11. The nine added spaces keep substr(9) in range even for an
  // empty line, which then fails the test below.
  const std::string first = answer.headers[0] + "         ";  // "HTTP/1.1 200 OK"
  answer.headers.erase(answer.headers.begin());
  answer.status = static_cast<int>(Text::ToInt(first.substr(9, 3)).value_or(0));
  if (!first.starts_with("HTTP/1.") || answer.status < 100) throw std::runtime_error("This is no web server");
  if (answer.status >= 400) answer.error = Text::Trim(std::string_view(first).substr(9));
  std::optional<std::size_t> length;
  for (const std::string& header : answer.headers) {
    constexpr std::string_view name = "content-length:";
    if (Text::Lower(header).starts_with(name)) {
      const auto told = Text::ToInt(Text::Trim(std::string_view(header).substr(name.size())));
      if (told && *told >= 0) length = static_cast<std::size_t>(*told);
    }
  }
  // The iterator `body` points into these bytes, so the head is cut off before More adds to them.
  bytes.erase(bytes.begin(), body + gap.size());
  // With a length told, reading stops there even if the connection stays open: 40 of 100 bytes set
  // progress to 0.4 and read on. Without one, the end of the connection ends the body.
  while (!length || bytes.size() < *length) {
    if (length) reader.watch.progress = static_cast<float>(bytes.size()) / static_cast<float>(*length);
    if (!reader.More()) break;
  }
  if (length && bytes.size() < *length) throw std::runtime_error("The answer broke off");
  if (length) bytes.resize(*length);
  answer.bytes = std::move(bytes);
  return answer;
}

}  // namespace

std::optional<HttpAnswer> RunLocalHttp(const std::string& address, const std::optional<Bytes>& body,
                                       const HttpOptions& options, HttpWatch& watch) {
  if (!address.starts_with(Here)) return {};
  const std::size_t path = std::min(address.find_first_of("/?", Here.size()), address.size());
  const auto port = Text::ToInt(address.substr(Here.size(), path - Here.size()));
  // Spaces and line breaks would break the request line, and what follows a # is not meant for the
  // server.
  const bool isPlain = std::ranges::all_of(address, [](char c) { return c > ' ' && c < 0x7F && c != '#'; });
  if (!port || *port <= 0 || *port > 65535 || !isPlain) return {};

  Socket socket;
  try {
    socket.Connect(*Address::Parse("127.0.0.1"), *port);
  } catch (const std::system_error&) {
    return {};
  }
  // No limit, or more than a day, becomes a day, so the milliseconds fit an int.
  const float seconds = options.seconds > 0 ? std::min(options.seconds, Longest) : Longest;
  const auto end = Clock::now() + std::chrono::milliseconds(std::lround(seconds * 1000));
  try {
    const std::string text = Written(address.substr(7, path - 7), address.substr(path), body, options);
    socket.timeLimit(static_cast<int>(std::lround(seconds * 1000)));
    socket.Send({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
    HttpAnswer answer = Read({socket, watch, end});
    // Redirects are not followed here; 302 / 100 is 3.
    if (answer.status / 100 == 3) return {};
    return answer;
  } catch (const std::exception& error) {
    return HttpAnswer{error.what(), 0, {}};
  }
}

}  // namespace engine
