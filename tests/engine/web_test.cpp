#include "engine/web.h"

#include <gtest/gtest.h>

#include "engine/object.h"
#include "engine/system/files.h"
#include "engine/system/http_server.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

// Paths without a case of their own are echoed as method, "code" header and body, such as "GET|m|"
// for a GET with "code: m" and no body. An empty optional leaves the call without an answer.
std::optional<HttpReply> Answer(const HttpCall& call) {
  if (call.path == "/silent") return {};
  if (call.path == "/missing") return HttpReply{404, "not here", "text/plain", ""};
  if (call.path == "/moved") return HttpReply{302, "", "text/plain", "/echo"};
  if (call.path == "/away") return HttpReply{302, "", "text/plain", "file:///etc/hostname"};
  if (call.path == "/broken") throw std::runtime_error("the answer failed");
  if (call.path == "/large") return HttpReply{200, std::string(3 << 20, 'x'), "text/plain", ""};
  return HttpReply{200, call.method + "|" + call.headers.value("code") + "|" + call.text(), "text/plain", ""};
}

bool Wait(const Ptr<WebRequest>& request) {
  return drive::Until([&] { return request->done(); });
}

TEST(Web, GetsAndPostsBytes) {
  ::setenv("http_proxy", "http://127.0.0.1:1", 1);  // of no concern to a server on this machine
  HttpServer server(Answer);
  // The redirect from /moved has to end at the echo with the header intact. The second header
  // hides another "code" behind a line break, and the reply must still show only "m".
  const auto got = WebRequest::Get(server.address() + "/moved", {.headers = {"code: m", "x: 1\r\ncode: forged"}});
  const std::string large(2 << 20, 'y');
  const auto posted = WebRequest::Post(server.address() + "/echo", large, {.headers = {"Connection: close"}});
  const auto empty = WebRequest::Post(server.address() + "/echo", "");
  EXPECT_FALSE(got->done());
  ASSERT_TRUE(Wait(got) && Wait(posted) && Wait(empty));
  EXPECT_EQ("", got->error());
  EXPECT_EQ(200, got->status());
  EXPECT_EQ("GET|m|", got->text());
  EXPECT_EQ("POST||" + large, posted->text());
  EXPECT_EQ("POST||", empty->text());
}

TEST(Web, FailuresAreErrorsNotHangs) {
  HttpServer server(Answer);
  int closed = 0;
  {
    // The listener is a temporary that is gone at the end of this statement. Its port was free a
    // moment ago and now has nobody listening, which gives a refused connection.
    closed = Listener().port();
  }
  // The expected texts are only beginnings, since the check below cuts the error to their length.
  // That leaves room for details such as the port number.
  const std::pair<std::string, std::string> cases[] = {
      {server.address() + "/missing", "404 Not Found"},
      {server.address() + "/broken", "500 Internal Server Error"},
      {server.address() + "/away", "Protocol \"file\" not supported or disabled in libcurl"},
      {"http://127.0.0.1:" + std::to_string(closed), "Failed to connect to 127.0.0.1 port"},
      {"", "URL using bad/illegal format or missing URL"},
      {"ftp://127.0.0.1/", "Protocol \"ftp\" not supported or disabled in libcurl"},
      {"file:///no/such/file", "There is no file file:///no/such/file"},
  };
  for (const auto& [address, error] : cases) {
    const auto request = WebRequest::Get(address);
    ASSERT_TRUE(Wait(request)) << address;
    EXPECT_EQ(error, request->error().substr(0, error.size())) << address;
  }
  // Without an answer only the time limit of 0.05 seconds can end this request.
  const auto silent = WebRequest::Get(server.address() + "/silent", {.seconds = 0.05F});
  ASSERT_TRUE(Wait(silent));
  EXPECT_NE("", silent->error());
}

TEST(Web, ReadsFilesAndWritesToFiles) {
  const std::string folder = Files::NewTemporaryFolder();
  Files::Write(folder + "/鱼 100%.txt", "swims");
  // Both addresses mean the same file. In the first, the "%" is followed by ".t", which is no
  // escape and stays as it is; in the second, everything special is escaped.
  for (const std::string& address :
       {"file://" + folder + "/鱼 100%.txt", "file:" + folder + "/%E9%B1%BC%20100%25.txt"}) {
    const auto request = WebRequest::Get(address);
    ASSERT_TRUE(Wait(request));
    EXPECT_EQ("swims", request->text()) << request->error();
  }
  HttpServer server(Answer);
  const std::string file = folder + "/deep/large";
  const auto large = WebRequest::Get(server.address() + "/large", {.toFile = file});
  ASSERT_TRUE(Wait(large));
  EXPECT_EQ(3 << 20, Files::Size(file));
  // What goes to a file is not kept in memory as well.
  EXPECT_TRUE(large->bytes().empty());
  EXPECT_EQ(1, large->progress());
  const auto missing = WebRequest::Get(server.address() + "/missing", {.toFile = file});
  ASSERT_TRUE(Wait(missing));
  // The 404 reply must not replace the file of the earlier download, so its size is still 3 MiB.
  EXPECT_EQ(3 << 20, Files::Size(file));
  Files::Delete(folder);
}

class Reader : public Component {
 public:
  std::string read;
  Routine Read(std::string address) {
    const auto request = WebRequest::Get(address);
    // The routine sleeps here until the request is done, so the text is complete in the next line.
    co_await request;
    read = request->text();
  }
};

TEST(Web, RoutinesWaitAndUnfinishedRequestsAreDropped) {
  HttpServer server(Answer);
  const Ref<Reader> reader = Node::New("reader")->Add<Reader>();
  reader->start(reader->Read(server.address() + "/echo"));
  EXPECT_TRUE(drive::Until([&] { return reader->read == "GET||"; }));
  WebRequest::Get(server.address() + "/silent");  // its connection would stay open for 30 s
}

TEST(Web, TestsCanAnswerInPlaceOfTheNetwork) {
  std::string sent;
  drive::AnswerWeb([&](const drive::WebCall& call) -> std::optional<HttpAnswer> {
    sent = call.address + " " + call.text();
    if (call.address == "silent") return {};
    return HttpAnswer{"", 200, {'o', 'k'}};
  });
  const auto request = WebRequest::Post("anywhere", "body");
  // The answering function has already run inside Post(), before any frame, yet the request counts
  // as done only after the next frames.
  EXPECT_EQ("anywhere body", sent);
  EXPECT_FALSE(request->done());
  const auto silent = WebRequest::Get("silent");
  drive::Frames();
  EXPECT_EQ("ok", request->text());
  EXPECT_TRUE(request->done());
  EXPECT_FALSE(silent->done());
}

}  // namespace
}  // namespace game
