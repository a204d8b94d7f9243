/*
 * Gathers the skills of the player's level, of the fish and of the gear in Init, then moves each
 * through its states once per Tick. A running skill changes the shared fight values through
 * BuffProcessor and gives them back when it ends. The skills take their turn in the order in which
 * they were added, so when two set the same value in one frame, the later one wins.
 */
#include "fishing/buffs/BuffMonitor.h"

#include <algorithm>
#include <utility>

#include "core/Debugger.h"
#include "core/util/numbers.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "player/zq_UserInfo.h"

namespace game {

REGISTER(BuffMonitor, Component)

namespace {

using Running = BuffMonitor::Running;

// Takes one start off the count. Zero means that none are left; a negative count passes and stays
// as it is.
bool UseStart(Running& running) {
  if (running.skillCount == 0) return false;
  if (running.skillCount > 0) --running.skillCount;
  return true;
}

// The state that follows; the buff works in each frame that starts in Begin, also in the one that ends it.
SkillState Next(Running& running, bool isTriggered) {
  using enum SkillState;
  const tempSkill& skill = *running.skill;
  switch (running.state) {
    case Idel:
      // Refilled in each idle frame, so a new run has its full time.
      running.buff_AllTimer = skill.timer_All;
      // Fail leads back to Idel in the next frame, so a lost roll is repeated two frames later if
      // the trigger holds then. From BuffOdds 100 on there is no roll.
      if (!isTriggered || (skill.BuffOdds < 100 && ZqUtil::Random100() >= skill.BuffOdds)) return Fail;
      if (!UseStart(running)) return Idel;
      return skill.timer_Begin < skill.timer_All ? Ready : Begin;
    case Ready:
      // The timer counts down. With timer_All 100, timer_Begin 80 and timer_End 20, the skill
      // waits until 80 are left, then its buff is applied in the 60 frames from 79 to 20.
      if (running.buff_AllTimer <= skill.timer_Begin) return Begin;
      // The start was already used up on leaving Idel, so a break costs one.
      return SkillManager::IsSkill() || SkillManager::IsDrag() ? Break : Ready;
    case Begin:
      running.isAtWork = true;
      // Repeated in each frame: values set from their usual ones don't pile up, but Recover and
      // AngerDown add again each time.
      for (const BuffFactor& change : running.buff->factors) BuffProcessor::Apply(change);
      return running.buff_AllTimer <= skill.timer_End || !isTriggered ? End : Begin;
    case End:
    case Fail:
    case Break:
      // One that only waits must not undo what another one does to the same value.
      if (!std::exchange(running.isAtWork, false)) return Idel;
      // Resets the value even if another skill still changes it; that one sets it again on its
      // next turn in Begin.
      for (const BuffFactor& change : running.buff->factors) BuffProcessor::Restore(change.factor);
      return Idel;
  }
  return Idel;
}

}  // namespace

void BuffMonitor::Init() {
  SkillManager::UnCombo();
  SkillManager::UnDrag();
  SkillManager::UnSkill();
  SkillManager::UnSkillCount();
  SkillManager::UnCRL();
  SkillManager::UnCounter();
  SkillManager::UnCRLNumComplete();
  // Flags that outlast their buff would otherwise carry over from the last fight.
  BuffProcessor::Begin();
  m_skills.clear();
  if (const Ptr<zq_NewPersionCSV> level = zq_GameData::GetPersionCSV(zq_UserInfo::UserData()->m_nLevel())) {
    for (const auto* id : {&level->skill1, &level->skill2, &level->skill3, &level->skill4, &level->skill5})
      SkillAdd(*id);
  }
  const zq_FishData& fish = *TargetFishing::CurFishData();
  for (const auto* id : {&fish.m_sSkill1, &fish.m_sSkill2, &fish.m_sSkill3, &fish.m_sSkill4, &fish.m_sSkill5}) {
    SkillAdd(*id);
  }
  for (const std::string& id : zq_EquipInfo::GetCurEquip()->listSkill) SkillAdd(id);
}

void BuffMonitor::SkillAdd(std::string_view id) {
  if (id.empty() || id == "DontHave") return;
  const tempSkill* const skill = SkillData::Find(id);
  const tempBuff* const buff = skill ? BuffData::Find(skill->BuffId) : nullptr;
  if (!buff) return Debugger::LogError("There is no skill " + std::string(id));
  // A skill that comes from two sources runs once, with one timer and one count of starts.
  if (std::ranges::find(m_skills, skill, &Running::skill) != m_skills.end()) return;
  m_skills.push_back({skill, buff, SkillState::Idel, skill->timer_All, skill->TriggerCount});
}

void BuffMonitor::Tick() {
  const Ref<GameMainCtrl>& round = GameMainCtrl::Instance;
  // Outside the fighting state the timers stand still and nothing is applied or restored.
  if (!round || m_skills.empty() || round->GetCtrl_R() != FSMRule::GameFighting_R) return;
  if (SkillManager::IsCRLNumComplete()) SkillManager::UnCRLNumComplete();
  for (Running& running : m_skills) {
    const bool isTriggered = SkillManager::Holds(running.skill->BuffA1);
    const bool isCounting = running.state != SkillState::Idel && running.state != SkillState::Break;
    // Counted before Next, which compares the time that is left after this frame.
    if (isCounting && running.buff_AllTimer > 0) --running.buff_AllTimer;
    running.state = Next(running, isTriggered);
  }
}

}  // namespace game
