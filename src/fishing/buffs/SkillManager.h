// What happens in a fight, as flags on which skills are triggered.
#pragma once

namespace game {

struct SkillManager {
  static void Combo() { isCombo = true; }
  static void UnCombo() { isCombo = false; }
  static bool IsCombo() { return isCombo; }
  static void Drag() { isDrag = true; }
  static void UnDrag() { isDrag = false; }
  static bool IsDrag() { return isDrag; }
  static void Skill() { isSkill = true; }
  static void UnSkill() { isSkill = false; }
  static bool IsSkill() { return isSkill; }
  static void SkillCount() { ++isSkillCount; }
  static void UnSkillCount() { isSkillCount = 0; }
  static int IsSkillCount() { return isSkillCount; }
  static void CRL() { isCRL = true; }
  static void UnCRL() { isCRL = false; }
  static bool IsCRL() { return isCRL; }
  static void Counter() { isCounter = true; }
  static void UnCounter() { isCounter = false; }
  static bool IsCounter() { return isCounter; }

 private:
  static inline bool isCombo = false, isDrag = false, isSkill = false, isCRL = false, isCounter = false;
  static inline int isSkillCount = 0;
};

}  // namespace game
