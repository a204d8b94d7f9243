// A line of a quest's story, and how a story is written: "1[[speaker|line|number|leaves]]speaker|…]]".
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

// Who speaks: the player, or the portraits in the order in which they come.
enum NPCNUM { USER = 1, NPC1, NPC2, NPC3, NPC4, NPC5, NPC6, NPC7, NPC8, NPC9 };

struct NPC {
  static constexpr std::string_view Player = "NPC00";  // has no portrait

  std::string NPCName, NPCTalk;
  int npcNum = USER;
  int Gogogo = 0;  // 1: leaves after this line

  // Broken lines are logged and left out.
  static std::vector<NPC> Read(std::string_view text);
};

}  // namespace game
