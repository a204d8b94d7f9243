/*
 * Keeps each player in a JSON file of his own and reads him only when he is needed. A short entry
 * for each known player stays in memory; searches run over these entries, and Find then loads the
 * one that was found. Changed players wait in m_changed until Save writes them, and one that fails
 * stays there for the next try. The list file only makes a start quicker, as the players' own
 * files decide. With an empty folder name nothing is read or written, and all lives in memory.
 */
#include "server/players/Players.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/system/files.h"
#include "engine/text.h"

namespace game::server {

namespace {

// None has a player's number. Whoever adds to ListedPlayer renames the list: an old one would be taken for whole.
constexpr const char *kCommon = "/common.json", *kBroken = "/common.broken", *kList = "/list.json";
// So many files at most are read at a start, since the list is only written when more have changed.
constexpr std::size_t MostUnlisted = 50;

struct Common {
  Notes notes;
  FIELDS(Common, notes)
};

struct PlayerList {
  std::vector<ListedPlayer> players;
  FIELDS(PlayerList, players)
};

bool Write(const std::string& path, const std::string& text, bool lasts) {
  return lasts ? Files::WriteSurely(path, text) : Files::Write(path, text);
}

}  // namespace

// The time of the file goes into the entry, so that a later start can tell whether the entry still
// fits. A player without settings has no name or head here.
ListedPlayer::ListedPlayer(const Player& player, std::int64_t written)
    : UID(player.UID),
      Device(player.Device),
      Account(player.Account),
      Level(player.Data.Base.Level),
      LandTime(player.Data.PlayData.LandTime),
      written(written) {
  if (!player.Data.SettingInfo) return;
  Name = player.Data.SettingInfo->Name;
  Head = player.Data.SettingInfo->Head;
}

Players::Players(std::string folder) : m_folder(std::move(folder)) {
  if (m_folder.empty()) return;
  Common common;
  const auto kept = Files::ReadText(m_folder + kCommon);
  // A missing file is a normal first start. One that is there but can't be read is moved aside,
  // because the next save would write over it.
  if (Files::Exists(m_folder + kCommon) && !(kept && ReadJson(*kept, common))) {
    Log::Error("What belongs to no player can't be read, and begins anew; it is kept as " + m_folder + kBroken);
    Files::Rename(m_folder + kCommon, m_folder + kBroken);
  }
  m_common = std::move(common.notes);

  PlayerList list;
  // Without a usable list no entry fits, and the files of all players are read below.
  ReadJson(Files::ReadText(m_folder + kList).value_or("{}"), list);
  Map<int, ListedPlayer> known;
  for (ListedPlayer& one : list.players) known.Set(one.UID, std::move(one));
  for (const std::string& name : Files::List(m_folder, ".json")) {
    // The last five characters are ".json", so "12.json" gives 12. The files that belong to no
    // player give no number and are passed over.
    const int uid = Text::Int(name.substr(0, name.size() - 5));
    if (uid <= 0) continue;
    // Raised before the file is read, so that even a broken one keeps its number and Add can't
    // write a new player over it.
    m_lastUID = std::max(m_lastUID, uid);
    const std::int64_t written = Files::Written(m_folder + "/" + name);
    // The entry counts only if the file has the same time as when the entry was made; otherwise
    // the file is read and the player counts as missing from the list.
    if (const ListedPlayer* const one = known.get(uid); one && one->written == written) {
      m_listed.Set(uid, *one);
    } else if (const auto player = Read(uid)) {
      m_listed.Set(uid, ListedPlayer(*player, written));
      m_unlisted.insert(uid);
    }
  }
}

std::optional<Player> Players::Read(int uid) const {
  std::optional<Player> player(std::in_place);
  const auto json = Files::ReadText(FileOf(uid));
  // The number inside has to be that of the file: a copy of 7.json named 9.json would otherwise
  // bring the same player twice.
  if (json && ReadJson(*json, *player) && player->UID == uid) return player;
  Log::Error("There is no player in " + FileOf(uid));
  return {};
}

std::optional<ListedPlayer> Players::Listed(int uid) const {
  // A loaded player may have changed since he was last saved, so he goes before his stored entry.
  if (const Player* const player = m_players.get(uid)) return ListedPlayer(*player);
  const ListedPlayer* const listed = m_listed.get(uid);
  return listed ? std::optional(*listed) : std::nullopt;
}

std::vector<ListedPlayer> Players::All() const {
  std::vector<ListedPlayer> all;
  all.reserve(m_listed.size());
  for (const auto& [uid, listed] : m_listed) all.push_back(*Listed(uid));
  return all;
}

template <class Test>
Player* Players::First(Test test) {
  // A copy, so Find may drop an entry from m_listed meanwhile. If the file of the one found can't
  // be read, the answer is null, and no further match is tried.
  const std::vector<ListedPlayer> all = All();
  const auto found = std::ranges::find_if(all, test);
  return found == all.end() ? nullptr : Find(found->UID);
}

Player* Players::Find(int uid) {
  Player* const player = m_players.get(uid);
  if (player || !m_listed.contains(uid)) return player;
  if (auto read = Read(uid)) return &m_players.Add(uid, std::move(*read));
  // His entry goes, so that later searches don't come upon the broken file again.
  m_listed.erase(uid);
  return nullptr;
}

Player* Players::OfAccount(std::string_view account) {
  if (account.empty()) return nullptr;
  return First([account](const ListedPlayer& player) { return player.Account == account; });
}

Player* Players::OfDevice(std::string_view device) {
  if (device.empty()) return nullptr;
  // Players with an account are left out: a device alone finds only a guest.
  return First([device](const ListedPlayer& player) { return player.Device == device && player.Account.empty(); });
}

Player* Players::Named(std::string_view name) {
  if (name.empty()) return nullptr;
  return First([name](const ListedPlayer& player) { return Text::SameWithoutCase(player.Name, name); });
}

Player& Players::Add() {
  Player player;
  player.UID = player.Data.UID = ++m_lastUID;
  Changed(player);
  // Made before the player is moved away. All goes by these entries, so he can be found before he
  // has a file.
  m_listed.Set(player.UID, ListedPlayer(player));
  return m_players.Add(player.UID, std::move(player));
}

bool Players::BeginWith(const std::string& file) {
  const auto json = Files::ReadText(file);
  SaveData save;
  if (!json || !ReadJson(*json, save)) return false;
  // The text is kept, not the save: Prepare reads it over each new player's save. It has been
  // tried here once, which is why Prepare doesn't look at the result.
  m_beginning = *json;
  return true;
}

void Players::Prepare(SaveData& save) const { ReadJson(m_beginning, save); }

bool Players::Keep(const Player& player, bool lasts) {
  const int uid = player.UID;
  if (!m_folder.empty()) {
    if (!Write(FileOf(uid), ToJson(player), lasts)) {
      // It is tried again each second, and told once for each change.
      if (m_changed.value(uid, true)) Log::Error("Player " + std::to_string(uid) + " could not be saved");
      // He stays among the changed, so the next Save tries again; false keeps that try from being
      // logged too.
      m_changed.Set(uid, false);
      return false;
    }
    // The time is asked for after writing, as the next start compares it with the file's. The list
    // on disk is now out of date for him.
    m_listed.Set(uid, ListedPlayer(player, Files::Written(FileOf(uid))));
    m_unlisted.insert(uid);
  }
  m_changed.erase(uid);
  return true;
}

void Players::Save() {
  constexpr std::size_t few = 20;  // with more, their answers would have to wait
  // With 20 changed players each file is written the surer way, with 21 none is.
  const bool lasts = m_changed.size() <= few;
  // Over the keys, since Keep erases from the map. Whoever is marked as changed must be loaded, or
  // at finds nobody.
  for (const int uid : m_changed.keys()) Keep(m_players.at(uid), lasts);
  if (m_folder.empty()) return;
  if (m_isCommonChanged) {
    // The mark goes only when writing has worked. A failure is logged once, and again only after a
    // success in between.
    m_isCommonChanged = !Write(m_folder + kCommon, ToJson(Common{m_common}), lasts);
    if (m_isCommonChanged && !m_hasCommonFailed) Log::Error("What belongs to no player could not be saved");
    m_hasCommonFailed = m_isCommonChanged;
  }
  if (m_unlisted.size() <= MostUnlisted) return;
  PlayerList list;
  for (const auto& [uid, listed] : m_listed) list.players.push_back(listed);
  // If this fails, the numbers stay and the next Save tries again. An old list does no harm, since
  // entries that don't fit are read anew at a start.
  if (Files::Write(m_folder + kList, ToJson(list))) m_unlisted.clear();
}

// Written at once and the surer way, without waiting for the others; false if it failed, and then
// he stays among the changed.
bool Players::Save(const Player& player) { return Keep(player, true); }

}  // namespace game::server
