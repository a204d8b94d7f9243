// Plays whole sessions with the local game server's ports, without a network. A session is a text: lines with a request
// and its arguments or content, and lines with "!" and an order for the control port (see sessions/). What begins with
// another character arrives at the game port as it is. Now and then any other request takes the place of one.
#include <algorithm>
#include <cctype>
#include <cstdlib>

#include "engine/log.h"
#include "engine/text.h"
#include "server/ports/ControlPort.h"
#include "server/ports/RoutePort.h"

namespace game::server {
namespace {

constexpr int Client = 1, FirstPlayer = 10101;

// The game's own. The fuzzer runs in the checkout.
const Tables& Sheets() {
  static const Tables tables = Tables::Load("assets/Config/dataIn.json");
  return tables;
}

void Demand(bool holds, const std::string& what) {
  if (holds) return;
  std::fprintf(stderr, "%s\n", what.c_str());
  std::abort();
}

class Session {
 public:
  Session() {
    m_game.Joined(Client);
    m_route.Joined(Client);
    m_game.SetClock(*DateTime::Parse("2023-11-14 22:13:20"));  // fish are numbered by the second
  }

  void Receive(std::span<const std::uint8_t> bytes) {
    const std::size_t half = bytes.size() / 2;
    m_game.Received(Client, bytes.first(half));
    m_game.Received(Client, bytes.subspan(half));
    m_route.Received(Client, bytes);
  }

  void Play(const std::string& line) {
    if (line.starts_with('!')) {
      const std::string order = line.substr(1) + "\n";
      return m_control.Received(Client, {reinterpret_cast<const std::uint8_t*>(order.data()), order.size()});
    }
    const std::size_t space = std::min(line.find(' '), line.size());
    std::string text = line.substr(space);
    const std::uint32_t msgID = Catalogue::MessageId(line.substr(0, space));
    const RequestRow* const request = Catalogue::Find(msgID);
    if (request && request->code != DATA_TYPE::Coming) {
      text = R"({"Code":)" + std::to_string(+request->code) + R"(,"SubArg":)" + text + "}";
    }
    Bytes frame;
    WritePacket(frame, ++m_tag, msgID, SprotoPack::pack(TextMessage(text).encode()));
    m_game.Received(Client, frame);
    CheckPlayers();
  }

 private:
  // Whatever is asked for, what the server keeps can be stored and read again, and nobody owes anything.
  void CheckPlayers() {
    for (int uid = FirstPlayer; const Player* player = m_players.Find(uid); ++uid) {
      const UserBase& base = player->Data.Base;
      Demand(std::min({base.Gold, base.Jewel, base.Energy, base.Exp}) >= 0, "a debt");
      const std::string stored = ToJson(*player);
      const auto back = FromJson<Player>(stored);
      Demand(back && ToJson(*back) == stored, "a player who can't be read again: " + stored);
    }
  }

  SocketServer m_sockets;
  Timers m_timers;
  Troubles m_troubles;
  Chance m_chance{1};
  Players m_players{""};
  GamePort m_game{m_sockets, m_timers, m_troubles, m_players, Sheets(), m_chance};
  RoutePort m_route{m_sockets, m_timers, m_troubles};
  ControlPort m_control{m_sockets, m_troubles, m_game, m_players};
  std::uint16_t m_tag = 0;
};

}  // namespace
}  // namespace game::server

extern "C" int LLVMFuzzerInitialize(int*, char***) {
  engine::Log::Listen([](engine::LogKind, const std::string&) {});
  return 0;
}

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t most);

extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t most, unsigned seed) {
  constexpr unsigned oneIn = 4;
  if (seed % oneIn != 0) return LLVMFuzzerMutate(data, size, most);
  seed /= oneIn;
  std::vector<std::string> lines = engine::Text::Split({reinterpret_cast<const char*>(data), size}, "\n");
  std::string& line = lines[seed % lines.size()];
  const auto requests = game::Catalogue::Requests();
  line.replace(0, line.find(' '), requests[seed / lines.size() % requests.size()].name);
  const std::string text = engine::Text::Join(lines, "\n").substr(0, most);
  std::ranges::copy(text, data);
  return text.size();
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  game::server::Session session;
  if (size == 0 || (data[0] != '!' && std::isalpha(data[0]) == 0)) {
    session.Receive({data, size});
    return 0;
  }
  for (const std::string& line : engine::Text::Split({reinterpret_cast<const char*>(data), size}, "\n")) {
    session.Play(line);
  }
  return 0;
}
