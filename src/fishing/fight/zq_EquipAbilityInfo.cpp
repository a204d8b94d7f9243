/*
 * Turns the table rows of rod, reel, lure and line into one record of fighting values. EquipProp
 * takes one item at a time; rod and reel share the path through TakeIn, their options and their
 * skills, while lure and line only fill a few fields. Options are often shares of base values, so
 * these have to be stored first. The two damage methods work at the moment of the call from the
 * player, the worn equipment and the fish, and keep their result in the record.
 */
#include "fishing/fight/zq_EquipAbilityInfo.h"

#include <algorithm>
#include <array>

#include "core/Debugger.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "engine/math.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"

namespace game {

namespace {

using Info = zq_EquipAbilityInfo;

// A value that rod and reel both have.
template <class T>
using Both = std::array<T Info::*, 2>;
// Index 0 is the rod and 1 the reel throughout: BOTH(Star) gives RodStar, then ReelStar. A field
// used here must exist under both prefixes.
#define BOTH(name) {&Info::Rod##name, &Info::Reel##name}

// An empty ofDamage or of holds null member pointers, which RodAndReel_OptionCtrl takes as "don't
// multiply".
struct Option {
  const char* code;
  Both<float> adds;
  Both<int> ofDamage{};  // the option is a share of it, of the other value, or stands for itself
  Both<float> of{};
};
// A share of 0.1 under "DB" on a base damage of 200 stores 20, while "CM" stores its table value
// as it is. Codes must be unique, since the search stops at the first match.
const std::array kOptions{
    Option{"DB", BOTH(DmgBonus), BOTH(BaseDmgNoUpg)},
    Option{"OD", BOTH(OceanDmg), BOTH(BaseDmgNoUpg)},
    Option{"LD", BOTH(LakeDmg), BOTH(BaseDmgNoUpg)},
    Option{"RD", BOTH(RiverDmg), BOTH(BaseDmgNoUpg)},
    Option{"NDD", BOTH(NightDmg), BOTH(BaseDmgNoUpg)},
    Option{"FDD", BOTH(NightFallDmg), BOTH(BaseDmgNoUpg)},
    Option{"LDD", BOTH(LightDmg), BOTH(BaseDmgNoUpg)},
    Option{"LID", BOTH(LittleDmg), BOTH(BaseDmgNoUpg)},
    Option{"BID", BOTH(BigDmg), BOTH(BaseDmgNoUpg)},
    Option{"DD", BOTH(DragDmg), {}, BOTH(BaseDragDmg)},
    Option{"SD", BOTH(StunDmg), {}, BOTH(BaseAngerDmg)},
    Option{"SS", BOTH(StunSpeed), {}, BOTH(BaseAngerSpeed)},
    Option{"ROFI", BOTH(RofiAdd), {}, BOTH(BaseRofi)},
    Option{"CRL", BOTH(CrlAdd), {}, BOTH(BaseCrl)},
    Option{"CM", BOTH(CrlMulAdd)},
    Option{"TUS", BOTH(TakeUpspeed)},
    Option{"TUR", BOTH(AddTakeUpSpeedRatio)},
    Option{"DTS", BOTH(DragTensionSpeed)},
    Option{"LINE", BOTH(Line)},
    Option{"APS", BOTH(AngerPostion)},
};

// Rod and reel differ only in part, which picks the field of each pair.
void TakeIn(Info& info, std::size_t part, const zq_PropData& row, int upgradeLevel, const EquipLookData& look) {
  const auto set = [&info, part](auto field, auto value) { info.*field[part] = value; };
  // Row and skin are rounded apart: 10.4 and 10.4 give 20, not 21. The row's share is also kept
  // alone, so damage options don't grow with the skin.
  const int damage = Math::Round(row.m_fDMG);
  set(Both<int> BOTH(BaseDmg), damage + Math::Round(look.m_fDMG));
  set(Both<int> BOTH(BaseDmgNoUpg), damage);
  set(Both<int> BOTH(Star), row.m_nStar);
  set(Both<int> BOTH(Upg), upgradeLevel);
  set(Both<float> BOTH(BaseRofi), row.rofi + look.rofi);
  set(Both<float> BOTH(BaseCrl), row.crl + look.crl);
  set(Both<float> BOTH(BaseAngerSpeed), row.angerspeed + look.angerspeed);
  set(Both<float> BOTH(BaseAngerDmg), row.angerdamage + look.angerdamage);
  set(Both<float> BOTH(BaseDragDmg), row.dragdamage + look.dragdamage);
  set(Both<float> BOTH(CircleSpeed), row.circlespeed + look.circlespeed);
  set(Both<float> BOTH(TakeUpSpeedRatio), row.m_fTakeUpSpeedRatio);
  set(Both<std::string> BOTH(WaterType), row.m_strWaterType);
  set(Both<float> BOTH(Mate), row.m_fMate);
  set(Both<float> BOTH(MisMate), row.m_fMisMate);
  set(Both<std::string> BOTH(TensionType), row.m_strTensionType);
  set(Both<float> BOTH(DragTension), row.m_fDragTensionSpeed);
  set(Both<float> BOTH(PutTension), row.m_fPutTensionSpeed);
}

}  // namespace

void zq_EquipAbilityInfo::EquipProp(const Ptr<zq_PropData>& row, zq_PropType kind,
                                    const Map<std::string, std::string>& attributes,
                                    const Map<std::string, std::string>& skills, int upgradeLevel,
                                    const Ptr<EquipLookData>& skin) {
  // Without a row the record stays as it was; without a skin, a default EquipLookData stands in
  // for its additions.
  if (!row) return;
  const EquipLookData look = skin ? *skin : EquipLookData();
  // The type of the row and the kind passed in must agree; a mismatch falls through to the last
  // branch and stores nothing.
  if (const auto* rod = dynamic_cast<const zq_PropData_Rod*>(row.get()); rod && kind == zq_PropType::PT_Rod) {
    TakeIn(*this, 0, *rod, upgradeLevel, look);
    rodID = rod->m_strID;
    RodLen = rod->m_fLen;
    // One field keeps the multiple of the bare rod, the other adds the skin's.
    RodRowCrlmultiple = rod->m_fCrlmultiple;
    RodCrlmultiple = rod->m_fCrlmultiple + look.CrlMultiple;
  } else if (const auto* reel = dynamic_cast<const zq_PropData_Reel*>(row.get());
             reel && kind == zq_PropType::PT_Reel) {
    TakeIn(*this, 1, *reel, upgradeLevel, look);
    reelID = reel->m_strID;
    ReelTakeUpSpeed = reel->takeUpSpeed + look.takeUpSpeed;
  } else if (const auto* lure = dynamic_cast<const zq_PropData_Lure*>(row.get());
             lure && kind == zq_PropType::PT_Lure) {
    lureID = lure->m_strID;
    LureRareBonus = lure->m_fFishRareAdd;
    LureWeightBonus = lure->m_fFishWeightAdd;
    LureDilicious = static_cast<float>(lure->m_iDelicious);
    return;
  } else if (const auto* line = dynamic_cast<const zq_PropData_Line*>(row.get());
             line && kind == zq_PropType::PT_Line) {
    lineID = line->m_strID;
    // The fraction is cut off, not rounded: 99.9 becomes 99.
    LineBaseLen = static_cast<int>(line->m_fLen);
    return;
  } else {
    return;
  }
  // Must follow TakeIn, because the options multiply the base values that it has just stored.
  RodAndReel_OptionCtrl(kind == zq_PropType::PT_Rod, attributes);
  RodAndReel_SkillCtrl(skills);
}

void zq_EquipAbilityInfo::RodAndReel_OptionCtrl(bool isRod, const Map<std::string, std::string>& attributes) {
  const std::size_t part = isRod ? 0 : 1;
  for (const auto& [code, level] : attributes) {
    // Codes of rod and reel gather in one list, and an unknown code is listed too before it is
    // logged and skipped.
    listArr.push_back(code);
    const auto option = std::ranges::find_if(kOptions, [&code = code](const Option& one) { return code == one.code; });
    if (option == kOptions.end()) {
      Debugger::LogError("没有此类的附加属性:" + code);
      continue;
    }
    float value = zq_GameData::GetOption(code, level);
    // At most one of the two factors is set for an option in the table, and both read the same
    // item's base, so a reel's share never counts the rod.
    if (option->ofDamage[part]) value *= static_cast<float>(this->*option->ofDamage[part]);
    if (option->of[part]) value *= this->*option->of[part];
    // Assigned, not added: a map holds each code once, so an item sets a field no more than once.
    this->*option->adds[part] = value;
  }
}

void zq_EquipAbilityInfo::RodAndReel_SkillCtrl(const Map<std::string, std::string>& skills) {
  // Only the ids are kept, those of rod and reel together; the levels are not stored.
  for (const auto& [id, level] : skills) listSkill.push_back(id);
}

// With 100 from the player, 50 from the equipment and a fish factor of 0.8 the damage is 120; a
// second full gauge with a multiplier of 2 makes it 240. The gauge is read as it stands, so call
// this before the skill drains it.
float zq_EquipAbilityInfo::GetStunDGM() {
  const NewPersonData& player = *NewPersonData::Instance;
  userStunDGM = (player.AngerDamage_Person + zq_EquipInfo::m_fAngerDamage) * NewFishData::Instance->VSAngerDamage_Fish;
  if (zq_FightingInfo::m_fCurStunValue >= zq_FightingInfo::m_fStunMaxDMG_Two) userStunDGM *= player.DoubleAngerMultiply;
  // A negative sum or factor ends as no damage at all, and the stored field gets the same value as
  // the caller.
  return userStunDGM = std::max(userStunDGM, 0.0F);
}

// Reckoned like the anger damage and with the same floor of zero, but the gauge plays no part.
float zq_EquipAbilityInfo::GetDragDGM() {
  userDragDGM = (NewPersonData::Instance->DragDamage_Person + zq_EquipInfo::m_fdragdamage) *
                NewFishData::Instance->VSDragDamage_Fish;
  return userDragDGM = std::max(userDragDGM, 0.0F);
}

}  // namespace game
