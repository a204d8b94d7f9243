/*
 * Turns the bytes of each connection into HTTP/1.x calls and writes the answers back. Bytes gather
 * in m_waiting under the client's number until a head and its whole body are there; then the head
 * is parsed, the answer function runs, and its reply goes out through the socket server. All of
 * this happens on the thread that steps the server, so the waiting texts have no lock. A call that
 * can't be read or is too long gets an error status, and its connection ends.
 */
#include "engine/system/http_server.h"

#include "engine/log.h"
#include "engine/text.h"

namespace engine {

namespace {

constexpr std::size_t LongestHead = 64 << 10, LongestBody = 64 << 20;

const char* Reason(int status) {
  switch (status) {
    case 200:
      return "OK";
    case 302:
      return "Found";
    case 400:
      return "Bad Request";
    case 404:
      return "Not Found";
    case 411:
      return "Length Required";
    case 413:
      return "Content Too Large";
    case 500:
      return "Internal Server Error";
    default:
      return status < 400 ? "Fine" : "Failed";
  }
}

// The length is always written: on a connection that stays open, the client finds the end of the
// body by it.
std::string Written(const HttpReply& reply, bool stays) {
  std::string text = "HTTP/1.1 " + std::to_string(reply.status) + " " + Reason(reply.status);
  text += "\r\nContent-Type: " + reply.type;
  text += "\r\nContent-Length: " + std::to_string(reply.body.size());
  if (!reply.location.empty()) text += "\r\nLocation: " + reply.location;
  text += stays ? "\r\n\r\n" : "\r\nConnection: close\r\n\r\n";
  return text + reply.body;
}

std::span<const std::uint8_t> Raw(const std::string& text) {
  return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

// The first line and the headers, or nothing when they are none.
std::optional<HttpCall> ReadHead(std::string_view head) {
  const std::vector<std::string> lines = Text::Split(head, "\r\n");
  const std::vector<std::string> first = Text::Split(lines[0], " ");
  if (first.size() != 3 || !first[2].starts_with("HTTP/1.")) return {};
  HttpCall call{first[0], first[1], {}, {}};
  for (std::size_t i = 1; i < lines.size(); ++i) {
    const std::size_t colon = lines[i].find(':');
    if (colon == std::string::npos) return {};
    call.headers.Set(Text::Lower(lines[i].substr(0, colon)), std::string(Text::Trim(lines[i].substr(colon + 1))));
  }
  // HTTP/1.0 closes after each answer unless asked otherwise; written in as a header, this reaches
  // the test in Received.
  if (first[2] == "HTTP/1.0" && !call.headers.contains("connection")) call.headers.Set("connection", "close");
  return call;
}

}  // namespace

// This erases the text that Received holds a reference to, so callers must return at once.
void HttpService::Refuse(int client, int status) {
  m_waiting.erase(client);
  m_server.Send(client, Raw(Written({status, "", "text/plain", ""}, false)));
  m_server.Drop(client);
}

void HttpService::Received(int client, std::span<const std::uint8_t> bytes) {
  std::string& waiting = m_waiting[client];
  waiting.append(reinterpret_cast<const char*>(bytes.data()), bytes.size());
  while (true) {
    const std::size_t end = waiting.find("\r\n\r\n");
    // Tested also while the end has not come, or an endless head would grow without limit.
    if (end == std::string::npos ? waiting.size() > LongestHead : end > LongestHead) return Refuse(client, 413);
    if (end == std::string::npos) return;
    std::optional<HttpCall> call = ReadHead(std::string_view(waiting).substr(0, end));
    if (!call) return Refuse(client, 400);
    if (call->headers.contains("transfer-encoding")) return Refuse(client, 411);
    const auto length = Text::ToInt(call->headers.value("content-length", "0"));
    if (!length || *length < 0) return Refuse(client, 400);
    if (static_cast<std::size_t>(*length) > LongestBody) return Refuse(client, 413);
    // With the blank line at 100 and a body of 20 bytes, the call takes 100 + 4 + 20 = 124. What
    // follows belongs to the next call and stays.
    const std::size_t whole = end + 4 + static_cast<std::size_t>(*length);
    if (waiting.size() < whole) return;

    call->body.assign(waiting.begin() + static_cast<std::ptrdiff_t>(end + 4),
                      waiting.begin() + static_cast<std::ptrdiff_t>(whole));
    waiting.erase(0, whole);
    const bool stays = !Text::SameWithoutCase(call->headers.value("connection"), "close");
    std::optional<HttpReply> reply;
    if (!Log::Guard("answer to " + call->path, [&] { reply = m_answer(*call); })) reply = HttpReply{500, "", {}, {}};
    if (!reply) return;
    m_server.Send(client, Raw(Written(*reply, stays)));
    // The client may have sent further calls without waiting for this answer.
    if (stays) continue;
    m_waiting.erase(client);
    return m_server.Drop(client);
  }
}

// The port is open before the thread starts, as the class declares its members in this order. So
// Listen doesn't change the list of ports while Run goes through it.
HttpServer::HttpServer(HttpService::Answer answer)
    : m_service(m_server, std::move(answer)),
      m_port(m_server.Listen(m_service)),
      m_thread([this] { m_server.Run(); }) {}

HttpServer::~HttpServer() {
  m_server.Stop();
  m_thread.join();
}

}  // namespace engine
