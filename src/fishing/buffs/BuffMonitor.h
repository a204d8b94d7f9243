// Runs the skills of player and fish while they fight: each waits for its condition, changes the fight by its buff
// while it goes on, and takes that back at its end.
#pragma once

#include <string_view>
#include <vector>

#include "core/Singletons.h"
#include "fishing/buffs/BuffData.h"
#include "fishing/buffs/SkillData.h"

namespace game {

ENUM(SkillState, Idel, Ready, Begin, End, Fail, Break)

class BuffMonitor : public Only<BuffMonitor> {
 public:
  void Init();  // before each fight

  struct Running {
    const tempSkill* skill = nullptr;
    const tempBuff* buff = nullptr;
    SkillState state = SkillState::Idel;
    int buff_AllTimer = 0;  // frames left
    int skillCount = 0;     // starts left; -1: without limit
    bool isAtWork = false;  // its buff has changed something
  };
  const std::vector<Running>& skills() const { return m_skills; }

 protected:
  void Tick() override;

 private:
  void SkillAdd(std::string_view id);
  std::vector<Running> m_skills;
};

}  // namespace game
