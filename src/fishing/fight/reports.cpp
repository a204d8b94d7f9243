/*
 * Gathers what a fight leaves behind, in two separate ways. DicFishing reads the counters of
 * TargetFishing, the gear and the place at the moment of the call and packs them as text under the
 * keys of the request. FightStrAdd collects entries in the list behind FightInfo, and
 * WriteFightInfoToLocal saves that list as JSON and empties it.
 */
#include "fishing/fight/reports.h"

#include <cmath>

#include "core/ToolTime.h"
#include "core/U.h"
#include "core/fsm/FSMRule.h"
#include "data/tables/WorldTables.h"
#include "debug/AutoRobotCtrl.h"
#include "debug/zq_FightInfoData.h"
#include "engine/math.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "fishing/fight/zq_EquipAbilityInfo.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/round/TargetFishing.h"
#include "items/EquipProperties.h"
#include "net/transport/records/FishingRecords.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"

namespace game {

namespace {

EquipProperties Properties() {
  // Scales first and then cuts the fraction off, so small values keep some digits in a whole
  // number: 0.1239 times 1000 becomes 123, not 124.
  const auto whole = [](float value, float times = 1) { return Math::Round(std::trunc(value * times)); };
  const zq_EquipAbilityInfo& gear = *zq_EquipInfo::GetCurEquip();
  const std::string& water = MapSInfo::CurPlace()->m_strWaterType;
  using Info = zq_EquipInfo;
  return {.rodDmg = whole(Info::m_fPower, 1000),
          .reelDmg = gear.ReelBaseDmg,
          .crlDmg = whole(Info::m_fCrlmultiple, 10),
          .crlProbability = whole(Info::m_fCrl, 10'000),
          .angerSpeed = whole(Info::m_fAngerSpeed, 100),
          .angerDmg = whole(Info::m_fAngerDamage),
          .dragDmg = whole(Info::m_fdragdamage),
          .lineSpeed = whole(Info::m_fReelTakeUpSpeed, 100),
          .lineLength = whole(Info::m_fLineTotalLen),
          .rodWaterSuitable = water != gear.RodWaterType,
          .reelWaterSuitable = water != gear.ReelWaterType};
}

}  // namespace

Map<std::string, std::string> ZqUtil::DicFishing() {
  using Fight = TargetFishing;
  const auto text = [](auto number) { return std::to_string(number); };
  // The keys are part of what the server receives, so renaming one changes the request. The latest
  // fish, the current gear and the current place must be set by the time of the call.
  return {{"fid", text(zq_UserInfo::m_latestFishRes->FID)},
          {"scene", text(ScenePlace::LastEnterStageIdx)},
          {"jump", text(Fight::m_iJumpTime)},
          {"drag", text(Fight::m_iDragTime)},
          {"anger", text(Fight::m_iAngerPosTime)},
          {"combo", text(Fight::m_iComboTime)},
          {"jerk", text(Fight::m_iAngerUseTime)},
          {"crl", text(Fight::m_iCRLTime)},
          {"press", text(Fight::m_iPressTime)},
          {"fight", text(Fight::m_iFightTime)},
          {"time", Text::Of((ToolTime::SerTimeNewest - Fight::StarTTime).totalSeconds())},
          {"retry", text(Fight::m_iRetrynum)},
          {"protect", text(Fight::m_iProtectnum)},
          {"properties", U::convert(Properties())}};
}

std::vector<zq_FightInfoData>& ZqUtil::FightInfo() {
  // The vector is on the heap and is not deleted, so the reference stays good even while static
  // objects are destroyed at exit.
  static std::vector<zq_FightInfoData>& entries = *new std::vector<zq_FightInfoData>;
  return entries;
}

void ZqUtil::FightStrAdd(std::string_view name, std::string_view value, std::string_view time) {
  if (!AutoRobotCtrl::_ctrlFightRecord) return;
  FightInfo().push_back({std::string(name), std::string(value), std::string(time)});
}

std::string ZqUtil::FishState(FSMRule state) {
  static const char* const names[] = {"Green",           "Orange",        "Red(Normal)",
                                      "Gray(Die)",       "Gray(Skill)",   "Red(SkillFail1)",
                                      "Red(SkillFail2)", "Red(Run Away)", "Violet(Jump)"};
  // The names follow the order of the enum from Fighting1StepCycle_R on: an offset of 0 gives
  // Green and 8 gives Violet(Jump). A state put in between would shift the names after it.
  const int index = +state - +FSMRule::Fighting1StepCycle_R;
  return index >= 0 && index < std::ssize(names) ? names[index] : "Warnning";
}

void ZqUtil::WriteFightInfoToLocal() {
  const std::string file = "/FightInfo_" + DateTime::Now().Text("yyyyMMdd_HHmmss") + ".json";
  // Only a successful write empties the list; after a failed one the entries stay and go into the
  // next file.
  if (Files::Write(Resources::dataFolder() + file, U::convert(FightInfo()))) FightInfo().clear();
}

}  // namespace game
