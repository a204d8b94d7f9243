// The players, each in a file of its own, which is read when he is asked for.
#pragma once

#include <set>

#include "server/players/Player.h"

namespace game::server {

// By what players are found, and how others see them.
struct ListedPlayer {
  int UID = 0;
  std::string Device, Account, Name;
  int Head = 1, Level = 0;
  std::string LandTime;      // when he came last
  std::int64_t written = 0;  // the time of the file that says so
  ListedPlayer() = default;
  explicit ListedPlayer(const Player& player, std::int64_t written = 0);
  FIELDS(ListedPlayer, UID, Device, Account, Name, Head, Level, LandTime, written)
};

class Players {
 public:
  // A file that can't be read is left alone, and its number isn't given again. Without a folder nothing is kept.
  explicit Players(std::string folder);

  // Null when there is none.
  Player* Find(int uid);
  // Enough to show him to others.
  std::optional<ListedPlayer> Listed(int uid) const;
  Player* OfAccount(std::string_view account);
  Player* OfDevice(std::string_view device);  // the first there who has no account
  Player* Named(std::string_view name);       // in any letter case
  Player& Add();
  std::vector<ListedPlayer> All() const;  // as they are now

  // Saves of new players get what stands in this file: part of a save, as JSON. False when it can't be read.
  bool BeginWith(const std::string& file);
  bool givesOneOfEach = false;  // gear, skins, effects, loans and coupons, at the first login; to try them out
  void Prepare(SaveData& save) const;

  // What belongs to no player, in a file of its own beside theirs.
  const Notes& common() const { return m_common; }
  Notes& ChangeCommon() {
    m_isCommonChanged = true;
    return m_common;
  }

  // Remembers that the player's file has to be written; Save writes them.
  void Changed(const Player& player) { m_changed.Set(player.UID, true); }
  void Save();
  bool Save(const Player& player);  // now; false when his file can't be written

 private:
  template <class Test>
  Player* First(Test test);
  std::string FileOf(int uid) const { return m_folder + "/" + std::to_string(uid) + ".json"; }
  std::optional<Player> Read(int uid) const;
  bool Keep(const Player& player, bool lasts);

  std::string m_folder;
  std::string m_beginning = "{}";
  Map<int, Player> m_players;       // those who have been asked for
  Map<int, ListedPlayer> m_listed;  // all, as their files say
  std::set<int> m_unlisted;         // whose files are newer than that of the list
  Map<int, bool> m_changed;
  Notes m_common;
  bool m_isCommonChanged = false, m_hasCommonFailed = false;
  int m_lastUID = 10100;  // lower numbers are for players that all others share
};

}  // namespace game::server
