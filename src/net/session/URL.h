// Where the next connection goes. The scene says which servers a build uses.
#pragma once

#include <optional>
#include <string>

#include "engine/object.h"
#include "net/session/Shared.h"

namespace game {
using namespace engine;

struct ResAddr;

// The first two connect to the game server at once; the others ask a route server for it.
ENUM(ServerMode, Local, OnlineTest, OnlineRealease, OnlineGoogle)

struct Endpoint {
  std::string ConnAddr;
  int Port = 0;
  std::string Domian;  // a name to look up; empty when the address is to be used
};

class URL : public Component {
 public:
  static Ref<URL> Instance;
  // Set as a whole, so that a connection never gets the address of one server and the port of another.
  static inline Shared<Endpoint>& Target = Shared<Endpoint>::Lasting();

  // In place of the scene's servers, for this run: "host:port" of a game server, or of a route server. False when the
  // text is no address.
  static bool Use(ServerMode mode, const std::string& address);

  // The notice service in the same way.
  static bool UseNotices(const std::string& address);

  static ServerMode Mode();
  static bool IsOL() { return Mode() == ServerMode::OnlineRealease || Mode() == ServerMode::OnlineGoogle; }
  static bool IsOLRealease() { return Mode() == ServerMode::OnlineRealease; }
  static bool IsOLTest() { return Mode() == ServerMode::OnlineTest; }
  static bool IsTest() { return Mode() == ServerMode::Local || Mode() == ServerMode::OnlineTest; }

  static std::string ConnAddr() { return Target.Get().ConnAddr; }
  static int Port() { return Target.Get().Port; }
  static std::string Domian() { return Target.Get().Domian; }
  static void Init();                             // back to the mode's first server
  static void ReInitAddr(const ResAddr& answer);  // what the route server says

  // The device's own, by its name; empty when it has none. May take long.
  static std::string GetLocalIp();

  // The notice service of this mode; empty when there is none.
  static std::string GetNoticeRecvUrl() { return NoticeUrl("/recvNotice"); }
  static std::string GetNoticeSendUrl() { return NoticeUrl("/sendNotice"); }
  // Where the board's pictures come from; empty when nobody has named a host.
  static std::string GetPictureUrl();
  static const std::string& PicturePassword();  // of the client's certificate

 protected:
  void OnCreated() override;

 private:
  static std::string NoticeUrl(const char* path);

  ServerMode _serverMode = ServerMode::Local;
  std::string LOCAL_IP, TEST_IP, ROUTE_IP, GOOGLE_IP;  // GOOGLE_IP serves the notices of its mode too
  std::string LOCAL_NOTICE_IP, NOTICE_IP, PICTURE_IP, picturePassword;
  FIELDS(URL, _serverMode, LOCAL_IP, TEST_IP, ROUTE_IP, GOOGLE_IP, LOCAL_NOTICE_IP, NOTICE_IP, PICTURE_IP,
         picturePassword)
};

}  // namespace game
