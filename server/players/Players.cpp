#include "server/players/Players.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/system/files.h"
#include "engine/text.h"

namespace game::server {

namespace {

constexpr const char* kCommon = "/common.json";  // no player's number

struct Common {
  Notes notes;
  FIELDS(Common, notes)
};

}  // namespace

Players::Players(std::string folder) : m_folder(std::move(folder)) {
  Common common;
  const auto kept = m_folder.empty() ? std::nullopt : Files::ReadText(m_folder + kCommon);
  if (kept && !ReadJson(*kept, common)) Log::Error("What belongs to no player can't be read, and begins anew");
  m_common = std::move(common.notes);
  for (const std::string& name : Files::List(m_folder, ".json")) {
    const int uid = Text::Int(name.substr(0, name.size() - 5));
    if (uid <= 0) continue;
    m_lastUID = std::max(m_lastUID, uid);
    Player player;
    const auto json = Files::ReadText(m_folder + "/" + name);
    if (json && ReadJson(*json, player) && player.UID == uid) {
      m_players.Set(uid, std::move(player));
    } else {
      Log::Error("There is no player in " + name);
    }
  }
}

template <class Test>
Player* Players::First(Test test) {
  const auto found =
      std::find_if(m_players.begin(), m_players.end(), [&](const auto& item) { return test(item.second); });
  return found == m_players.end() ? nullptr : &found->second;
}

Player* Players::Find(int uid) { return m_players.get(uid); }

Player* Players::OfAccount(std::string_view account) {
  if (account.empty()) return nullptr;
  return First([account](const Player& player) { return player.Account == account; });
}

Player* Players::OfDevice(std::string_view device) {
  if (device.empty()) return nullptr;
  return First([device](const Player& player) { return player.Device == device && player.Account.empty(); });
}

Player* Players::Named(std::string_view name) {
  if (name.empty()) return nullptr;
  return First([name](const Player& player) {
    return player.Data.SettingInfo && Text::SameWithoutCase(player.Data.SettingInfo->Name, name);
  });
}

Player& Players::Add() {
  Player player;
  player.UID = player.Data.UID = ++m_lastUID;
  Changed(player);
  return m_players.Add(player.UID, std::move(player));
}

bool Players::BeginWith(const std::string& file) {
  const auto json = Files::ReadText(file);
  SaveData save;
  if (!json || !ReadJson(*json, save)) return false;
  m_beginning = *json;
  return true;
}

void Players::Prepare(SaveData& save) const { ReadJson(m_beginning, save); }

void Players::Save() {
  for (const int uid : m_changed.keys()) Save(m_players.at(uid));
  if (m_folder.empty() || !m_isCommonChanged) return;
  m_isCommonChanged = !Files::Write(m_folder + kCommon, ToJson(Common{m_common}));
  if (m_isCommonChanged) Log::Error("What belongs to no player could not be saved");
}

bool Players::Save(const Player& player) {
  const std::string uid = std::to_string(player.UID);
  if (!m_folder.empty() && !Files::Write(m_folder + "/" + uid + ".json", ToJson(player))) {
    Log::Error("Player " + uid + " could not be saved");
    return false;
  }
  m_changed.erase(player.UID);
  return true;
}

}  // namespace game::server
