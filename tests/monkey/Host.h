// A game server that can go and come back at the same address.
#pragma once

#include <unistd.h>

#include <memory>
#include <thread>

#include "engine/system/files.h"
#include "platform/Till.h"
#include "server/client.h"

namespace game::server {

class Host {
 public:
  // With the events that always run, and those of the day that `clock` chooses. The players may have been there before.
  explicit Host(unsigned seed = Seed(), std::string folder = Files::NewTemporaryFolder())
      : m_seed(seed), m_folder(std::move(folder)) {
    const std::string board = m_folder + "/board", events = "/activities.json";
    Files::MakeFolder(board);
    Files::Write(board + events, Files::Read(SOURCE_DIR "/server/board" + events).value());
    Start();
  }
  ~Host() { Stop(); }

  bool isThere() const { return m_server != nullptr; }
  int port() const { return m_game; }
  const std::string& folder() const { return m_folder; }
  void Order(const std::string& line) const { server::Order(m_control, line); }

  void Start() {
    if (m_server) return;
    Options options{.players = m_folder,
                    .tables = SOURCE_DIR "/assets/Config/dataIn.json",
                    .gamePort = m_game,
                    .controlPort = 0,
                    .board = m_folder + "/board",
                    .smallTalk = true,
                    .chance = Chance(m_seed)};
    // None that the system gives to connections: while the server is away they would take it, even the game's own.
    constexpr int first = 20000, count = 12000;
    for (int tries = 0; !m_server; ++tries) {
      if (m_game == 0) options.gamePort = first + (getpid() + tries) % count;
      try {
        m_server = std::make_unique<GameServer>(options);
      } catch (const std::exception&) {
        if (tries == 50) throw;
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
      }
    }
    m_game = options.gamePort;
    m_control = m_server->controlPort();
    Till::Use(m_server->payAddress());
    m_thread = std::thread([this] { m_server->Run(); });
  }
  void Stop() {
    if (!m_server) return;
    m_server->Stop();
    m_thread.join();
    m_server.reset();
  }
  // What it has not written yet is lost.
  void Kill() {
    Map<std::string, std::string> written;
    for (const std::string& name : Files::List(m_folder, ".json")) {
      written.Set(m_folder + "/" + name, Files::ReadText(m_folder + "/" + name).value_or(""));
    }
    Stop();
    for (const auto& [path, text] : written) Files::Write(path, text);
  }

  // What it keeps of a player.
  SaveData Kept(int uid) const {
    Order("save");  // its seconds pass with the frames, and none comes now
    const auto player = FromJson<Player>(Files::ReadText(m_folder + "/" + std::to_string(uid) + ".json").value_or(""));
    return player ? player->Data : SaveData();
  }

 private:
  const unsigned m_seed;
  const std::string m_folder;
  int m_game = 0, m_control = 0;
  std::unique_ptr<GameServer> m_server;
  std::thread m_thread;
};

}  // namespace game::server
