/*
 * Decides where the next connection goes and builds the addresses of the notice and picture
 * services. Init fills Target from what Use was given, else from the scene's host for the mode;
 * ReInitAddr replaces that with the route server's answer until Init runs again. Given values are
 * kept outside the component, so Use may come before it exists: the Init in OnCreated then finds
 * them.
 */
#include "net/session/URL.h"

#include <unistd.h>

#include <array>

#include "core/Debugger.h"
#include "engine/system/socket.h"
#include "engine/text.h"
#include "net/transport/records/AccountRecords.h"

namespace game {

Ref<URL> URL::Instance;
REGISTER(URL, Component)

namespace {

constexpr std::array kPorts{7668, 7668, 8001, 7780};  // by mode
constexpr int kNoticePort = 8206, kPicturePort = 2227;

struct Given {
  ServerMode mode;
  Endpoint first;
};
std::optional<Given> given;
std::string givenNotices;

// Of "host:port"; 0 when it is no address.
int PortOf(const std::string& address) {
  // For "game:8001" the colon is at 4 and the port 8001. ":8001" gives 0 because the host is
  // missing, and "game:70000" because the port is out of range.
  const std::size_t colon = address.rfind(':');
  const int port = colon == address.npos ? 0 : Text::Int(address.substr(colon + 1));
  return colon == 0 || port < 1 || port > 65535 ? 0 : port;
}

}  // namespace

void URL::OnCreated() {
  Instance = this;
  Init();
}

bool URL::Use(ServerMode mode, const std::string& address) {
  const int port = PortOf(address);
  if (port == 0) return false;
  const std::string host = address.substr(0, address.rfind(':'));
  const bool isNumeric = Address::Parse(host).has_value();
  // Only one of address and name is filled, since an empty Domian tells that the address is to be
  // used.
  given = Given{mode, {isNumeric ? host : "", port, isNumeric ? "" : host}};
  Init();
  return true;
}

bool URL::UseNotices(const std::string& address) {
  if (PortOf(address) == 0) return false;
  givenNotices = address;
  return true;
}

ServerMode URL::Mode() {
  if (given) return given->mode;
  return Instance ? Instance->_serverMode : ServerMode::Local;
}

void URL::Init() {
  if (given) {
    Target = given->first;
  } else if (Instance) {
    const std::array hosts{Instance->LOCAL_IP, Instance->TEST_IP, Instance->ROUTE_IP, Instance->GOOGLE_IP};
    // The mode is the index into hosts and kPorts alike, so both must keep the order of
    // ServerMode. A mode without an entry makes at() throw.
    const auto mode = static_cast<std::size_t>(+Mode());
    Target = Endpoint{hosts.at(mode), kPorts.at(mode), ""};
  }
}

void URL::ReInitAddr(const ResAddr& answer) {
  Target = Endpoint{answer.IP, answer.Port, answer.Domain};
  Debugger::Log("ConnAddr:" + answer.IP + " Port:" + std::to_string(answer.Port) + " Domian:" + answer.Domain);
}

std::string URL::GetLocalIp() {
  std::array<char, 256> host{};
  std::string last;
  try {
    // One byte less than the buffer is offered, so the zeroed last one ends the text even if a
    // long name is cut.
    if (::gethostname(host.data(), host.size() - 1) != 0) return "";
    for (const Address& address : Address::LookUp(host.data())) {
      if (address.v6) continue;
      Debugger::Log(address.text);
      // With several IPv4 addresses the last one wins; if an exception ends the search, what was
      // found before it is still returned.
      last = address.text;
    }
  } catch (const std::exception& error) {
    Debugger::LogError(error.what());
  }
  return last;
}

std::string URL::NoticeUrl(const char* path) {
  // A given notice address wins in every mode and needs no component; it brings its own port in
  // place of kNoticePort.
  if (!givenNotices.empty()) return "http://" + givenNotices + path;
  if (!Instance) return "";
  const std::string& host = Mode() == ServerMode::Local          ? Instance->LOCAL_NOTICE_IP
                            : Mode() == ServerMode::OnlineGoogle ? Instance->GOOGLE_IP
                                                                 : Instance->NOTICE_IP;
  return host.empty() ? "" : "http://" + host + ":" + std::to_string(kNoticePort) + path;
}

std::string URL::GetPictureUrl() {
  if (!Instance || Instance->PICTURE_IP.empty()) return "";
  return "https://" + Instance->PICTURE_IP + ":" + std::to_string(kPicturePort) + "/downloadimage";
}

const std::string& URL::PicturePassword() { return Instance->picturePassword; }

}  // namespace game
