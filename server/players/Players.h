// The players, each in a file of its own.
#pragma once

#include "server/players/Player.h"

namespace game::server {

class Players {
 public:
  // Reads all files of the folder. One that can't be read is left alone, and its number isn't given again. Without a
  // folder nothing is kept.
  explicit Players(std::string folder);

  // Null when there is none.
  Player* Find(int uid);
  Player* OfAccount(std::string_view account);
  Player* OfDevice(std::string_view device);  // the first that began there and has no account
  Player* Named(std::string_view name);       // in any letter case
  Player& Add();
  const Map<int, Player>& All() const { return m_players; }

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

  std::string m_folder;
  std::string m_beginning = "{}";
  Map<int, Player> m_players;
  Map<int, bool> m_changed;
  Notes m_common;
  bool m_isCommonChanged = false;
  int m_lastUID = 10100;  // lower numbers are for players that all others share
};

}  // namespace game::server
