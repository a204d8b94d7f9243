// A game server that can go and come back at the same address.
#pragma once

#include <memory>
#include <thread>

#include "engine/system/files.h"
#include "server/client.h"

namespace game::server {

class Host {
 public:
  // With the events that always run, and those of the day that `clock` chooses.
  Host() {
    const std::string board = m_folder + "/board", events = "/activities.json";
    Files::MakeFolder(board);
    Files::Write(board + events, Files::Read(SOURCE_DIR "/server/board" + events).value());
    Start();
  }
  ~Host() { Stop(); }

  bool isThere() const { return m_server != nullptr; }
  int port() const { return m_game; }
  void Order(const std::string& line) const { server::Order(m_control, line); }

  void Start() {
    if (m_server) return;
    const Options options{.players = m_folder,
                          .tables = SOURCE_DIR "/assets/Config/dataIn.json",
                          .gamePort = m_game,
                          .controlPort = m_control,
                          .board = m_folder + "/board"};
    // While it was away somebody else's connection may have taken its port for a moment.
    for (int tries = 0; !m_server; ++tries) {
      try {
        m_server = std::make_unique<GameServer>(options);
      } catch (const std::exception&) {
        if (tries == 50) throw;
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
      }
    }
    m_game = m_server->gamePort();
    m_control = m_server->controlPort();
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

  // What it keeps of a player, who does nothing meanwhile. It writes once a second.
  SaveData Kept(int uid) const {
    std::this_thread::sleep_for(std::chrono::milliseconds(1200));
    const auto player = FromJson<Player>(Files::ReadText(m_folder + "/" + std::to_string(uid) + ".json").value_or(""));
    return player ? player->Data : SaveData();
  }

 private:
  const std::string m_folder = Files::NewTemporaryFolder();
  int m_game = 0, m_control = 0;
  std::unique_ptr<GameServer> m_server;
  std::thread m_thread;
};

}  // namespace game::server
