/*
 * Holds the fixed tables of skills and looks them up by exact text. A tester's choice goes from a
 * name in one of the two lists through ChineseToEnglish to an id, and Find turns that id into the
 * row with its buff, condition and timing. The tables are constant and shared, so nothing has to
 * be set up or released.
 */
#include "fishing/buffs/SkillData.h"

#include <algorithm>

namespace game {

namespace {

using enum ESkillManager;

// The numbers are timer_All, timer_Begin, timer_End and TriggerCount. A row without them takes the
// defaults: one frame of countdown, once in a fight. With "1, 1, -1, -1" a skill begins at once,
// goes on while its condition holds and may come back without limit. SPEEDING waits for 300 of 300
// frames, so it doesn't wait either. No row sets BuffOdds, which leaves all at 100 per cent.
constexpr tempSkill kSkills[] = {
    {"SPEEDING", "EscapeSpeed", FightBegin1Second, 300, 300, -1, -1},
    {"USESKILL", "Skill", CRL},
    {"INDOMITABLE", "EscapeSpeed", UseDrag},
    {"CRL", "PersonCRLUP", UseDrag},
    {"NEGATIVE", "RecoverAnger", UseDrag},
    {"FISHVSCRL", "FishCRLAdd", FishHpDottom},
    {"MORALE", "PersonDGMUP", FightBegin3Second, 1, 1, -1, -1},
    {"FINALBATTLE", "DGMTension", FishHpDottom},
    {"DISTURBED", "Disturbed", FishHpDottom},
    {"TOUGH", "RecoverAnger", FishHpMoreDottom},
    {"GUARD", "Guard", FishHpDottom},
    {"GUARDLOSE", "GuardLose", FightBegin1Second},
    {"BREAKCOMBO", "BreakePersonCombo", Counter},
    {"ALLDMGDOWN", "DefenseAdd", UseDrag, 1, 1, -1, -1},
    {"FIREBEHAVIOR", "EscapeSpeed", FishHpDottom},
    {"HEEOIC", "EscapeSpeed", Counter, 1, 1, -1, -1},
    {"BLINDNESS", "Blindness", Counter},
    {"FALLDOWN", "Falldown", Counter},
    {"CUT", "cut", FishHpDottom, 1, 1, -1, -1},
    {"EYEING", "eyeing", Counter, 1, 1, -1, -1},
    {"HIDE", "hide", FightBegin1Second},
    {"LEISURE", "Leisure", FishNormal},
    {"KO", "ko", CRLByFixedTime},
    {"STABILIZE", "Stabilize", Counter},
    {"COUNTERANGER", "CounterAnger", Counter},
    {"HIGHDROPBLOOD", "HighDropBlood", FightBegin1Second},
    {"DOUBLEANGER", "DoubleAnger", FightBegin1Second},
    {"SUPERFISHBEGIN", "SuperFishBegin", UseCount_1, 1, 1, -1, -1},
    {"FONE", "SuperRecover", FishHpMoreDottom},
    {"FTWO", "MinRecover", UseDrag, 1, 1, -1, -1},
    {"FTHREE", "EscapeSpeedThree", UseSkill},
    {"PONE", "CRLAndMUL", FishHpDottom},
    {"PTWO", "ROFIGOGO", FightBegin},
    {"PTHREE", "FishStunTen", LineWarning},
    {"PFOUR", "AngerSpeedUP", UseDrag, 1, 1, -1, -1},
};

// Joins the name that testers pick, the id in kSkills and the text that explains the skill.
struct Name {
  std::string_view name, id, what;
};
// An id here has to be spelled as in kSkills, or Find returns null for what ChineseToEnglish
// gives. The texts are for reading only: the condition and timing that count are those in kSkills.
constexpr Name kNames[] = {
    {"狂奔", "SPEEDING", "狂奔:开局前5秒--逃跑速度增加10,持续5s"},
    {"不屈", "INDOMITABLE", "不屈:被拽钓----逃跑速度+10,持续5s"},
    {"逆反", "NEGATIVE", "逆反:被拽钓----回复50%生命"},
    {"抗暴率", "FISHVSCRL", "抗暴率:血量=85%--抗暴率增加20%,持续5s"},
    {"不安", "DISTURBED", "不安:血量=85%--防御力-10,持续5s"},
    {"坚韧", "TOUGH", "坚韧:血量<=5%----回复血量50%"},
    {"守护", "GUARD", "守护:血量<=50%----防御增加100，持续10S"},
    {"打断连击", "BREAKCOMBO", "打断连击:鱼反击----打断连击"},
    {"伤害降低", "ALLDMGDOWN", "伤害降低:被拽钓--鱼防御+500,持续5s"},
    {"火势场力", "FIREBEHAVIOR", "火势场力:鱼血量低于50%----逃跑速度+10;,10s"},
    {"英姿", "HEEOIC", "英姿:鱼反击----逃跑速度+10，持续10秒"},
    {"失明", "BLINDNESS", "失明:鱼反击----玩家失明，持续3秒"},
    {"摔倒", "FALLDOWN", "摔倒:鱼反击----伤害降低3,拉近速度降低20%,持续5s"},
    {"反击怒气", "COUNTERANGER", "反击怒气:反击----怒气值减少15"},
    {"无敌鱼", "SUPERFISHBEGIN", "无敌鱼:直到人放怒气----鱼不掉血"},
    {"鱼一", "FONE", "鱼一:血量低于5%时回复50%血量"},
    {"鱼二", "FTWO", "鱼二:被拽钓时回复20%血量"},
    {"鱼三", "FTHREE", "鱼三:释放技能后逃跑速度增加100，持续3秒"},
    {"斗志", "MORALE", "斗志:开局前三秒----人攻击力+1000"},
    {"决战", "FINALBATTLE", "决战:持续----伤害增加500,拉力条速度200%"},
    {"暴击UP", "CRL", "暴击UP:拽钓----暴击率+0.3,持续10s"},
    {"失去守护", "GUARDLOSE", "失去守护:鱼的防御力和抗暴击类技能无效"},
    {"怒气", "USESKILL", "怒气:暴击时--怒气获得量+30,持续3s"},
    {"居合", "CUT", "居合:鱼血量=85%--暴击率=100%,暴击威力*2,持续5s"},
    {"虎视眈眈", "EYEING", "虎视眈眈:鱼反击----怒气伤害=500,持续4s"},
    {"躲躲", "HIDE", "躲躲:鱼反击无效"},
    {"清闲", "LEISURE", "清闲:鱼绿色----伤害增加500"},
    {"KO术", "KO", "KO术:连续暴击4次----人破防+50，持续1s"},
    {"稳定", "STABILIZE", "稳定:鱼反击--张力条不减少，1.5s"},
    {"高频掉血", "HIGHDROPBLOOD", "高频掉血:开始----释放怒气高频掉血"},
    {"双怒气", "DOUBLEANGER", "双怒气:开始----怒气变为两罐"},
    {"逆转", "PONE", "逆转:鱼血量低于50%时100%暴击，暴击伤害翻倍，持续10秒"},
    {"扬威", "PTWO", "扬威:开局破防增加100%，持续10秒"},
    {"挣扎", "PTHREE", "挣扎:当鱼距离快达到最大值时使鱼眩晕，持续3秒"},
    {"怒气提升", "PFOUR", "怒气提升:使用拽钓后怒气获得增加50，持续10秒"},
};

// Apart from "DontHave", these have to match the names in kNames letter for letter, as
// ChineseToEnglish compares whole texts. "DontHave" has no row there and so yields no id.
constexpr std::string_view kFishNames[] = {"DontHave", "狂奔",     "不屈",     "逆反",     "抗暴率", "不安", "坚韧",
                                           "守护",     "打断连击", "伤害降低", "火势场力", "英姿",   "失明", "摔倒",
                                           "反击怒气", "无敌鱼",   "鱼一",     "鱼二",     "鱼三"};
constexpr std::string_view kUserNames[] = {"DontHave", "斗志",     "决战", "暴击UP", "失去守护", "怒气",
                                           "居合",     "虎视眈眈", "躲躲", "清闲",   "KO术",     "稳定",
                                           "高频掉血", "双怒气",   "人一", "人二",   "人三",     "人四"};

}  // namespace

// The spans only point at the arrays above, which live as long as the program.
const std::span<const std::string_view> SkillData::FishAllSkill = kFishNames, SkillData::UserAllSkill = kUserNames;

const tempSkill* SkillData::Find(std::string_view id) {
  // Compares the Id of one row after another and stops at the first match. The pointer leads into
  // the constant table, so the caller may keep it but doesn't own it.
  const auto found = std::ranges::find(kSkills, id, &tempSkill::Id);
  return found == std::end(kSkills) ? nullptr : &*found;
}

std::string SkillData::ChineseToEnglish(std::string_view name) {
  const auto found = std::ranges::find(kNames, name, &Name::name);
  return found == std::end(kNames) ? "" : std::string(found->id);
}

std::string SkillData::EnglishToChinese(std::string_view id) {
  // Gives the whole explanation, not the bare name, so the result can't be passed back to
  // ChineseToEnglish: "SPEEDING" brings the text that starts with "狂奔:".
  const auto found = std::ranges::find(kNames, id, &Name::id);
  return found == std::end(kNames) ? "" : std::string(found->what);
}

}  // namespace game
