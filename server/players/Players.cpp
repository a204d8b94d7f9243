#include "server/players/Players.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>

#include "engine/log.h"
#include "engine/system/files.h"
#include "engine/text.h"

namespace game::server {

namespace {

constexpr const char *kCommon = "/common.json", *kBroken = "/common.broken";  // no player's number

struct Common {
  Notes notes;
  FIELDS(Common, notes)
};

// What lasts is on the disk itself before the old file goes, in case the power does. That takes some milliseconds.
bool Write(const std::string& path, const std::string& text, bool lasts) {
  const std::string beside = path + ".new";
  if (!lasts) return Files::Write(path, text);
  if (!Files::Write(beside, text)) return false;
  const int file = ::open(beside.c_str(), O_RDONLY | O_CLOEXEC);
  const bool isThere = file >= 0 && ::fsync(file) == 0;
  if (file >= 0) ::close(file);
  return isThere && Files::Rename(beside, path);
}

bool Keep(const std::string& folder, const Player& player, bool lasts) {
  const std::string uid = std::to_string(player.UID);
  if (folder.empty() || Write(folder + "/" + uid + ".json", ToJson(player), lasts)) return true;
  Log::Error("Player " + uid + " could not be saved");
  return false;
}

}  // namespace

Players::Players(std::string folder) : m_folder(std::move(folder)) {
  Common common;
  const auto kept = m_folder.empty() ? std::nullopt : Files::ReadText(m_folder + kCommon);
  if (kept && !ReadJson(*kept, common)) {
    Log::Error("What belongs to no player can't be read, and begins anew; it is kept as " + m_folder + kBroken);
    Files::Rename(m_folder + kCommon, m_folder + kBroken);
  }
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
  constexpr std::size_t few = 20;  // with more, their answers would have to wait
  const bool lasts = m_changed.size() <= few;
  for (const int uid : m_changed.keys()) {
    if (Keep(m_folder, m_players.at(uid), lasts)) m_changed.erase(uid);
  }
  if (m_folder.empty() || !m_isCommonChanged) return;
  m_isCommonChanged = !Write(m_folder + kCommon, ToJson(Common{m_common}), lasts);
  if (m_isCommonChanged) Log::Error("What belongs to no player could not be saved");
}

bool Players::Save(const Player& player) {
  const bool isKept = Keep(m_folder, player, true);
  if (isKept) m_changed.erase(player.UID);
  return isKept;
}

}  // namespace game::server
