// What a quest asks for, and how the player reads it.
#pragma once

#include <string>

namespace game {

struct UserTargetDesc {
  static constexpr float Unknown = -2;  // in place of a progress: only the goal is told

  std::string ID, Condition;
  int Scene = 0, Category = 0;
  float Progress = 0, Target = 0, Param = 0;
  std::string strChar;  // the end of the text's key
};

struct QuestContent {
  std::string target, bgName;  // the sentence, and the picture behind it
  // Without the count at its end.
  std::string Goal() const { return target.substr(0, target.find('(')); }
};

}  // namespace game
