/*
 * Drives a test robot from the rows of m_RobotList: it draws line tensions and yes or no
 * decisions, and changes gear, upgrades and place. The row for the player's level rules all of
 * these, while the fish comes from the row for the round counter. Results go into static fields.
 * Changing gear is a chain of server requests, each started when the one before is done, with
 * OnChangeEquip true until the last has ended.
 */
#include "debug/AutoRobotCtrl.h"

#include <array>

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "debug/TestFishForTop.h"
#include "engine/log.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/page/wearing.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/places.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

using Row = zq_FightRobot;

Ptr<Row> RowOfLevel() { return zq_GameData::m_RobotList.value(zq_UserInfo::UserData()->m_nLevel()); }

// The remainder keeps the index within the table: with 10 rows, round 23 reads row 3. The test for
// an empty table also prevents a division by zero.
Ptr<Row> RowOfRound() {
  const int rows = static_cast<int>(zq_GameData::m_RobotList.size());
  return rows > 0 ? zq_GameData::m_RobotList.value(AutoRobotCtrl::_robotFishIndex % rows) : nullptr;
}

void Draw(float& value, float Row::* least, float Row::* most) {
  if (const Ptr<Row> row = RowOfLevel()) value = Random::Range((*row).*least, (*row).*most);
}

int Percent() { return Random::Range(0, 101); }

// The comparison includes the limit: with a chance of 0.5, a draw of 50 still means yes.
void Decide(bool& value, float Row::* chance) {
  if (const Ptr<Row> row = RowOfLevel()) value = static_cast<float>(Percent()) <= (*row).*chance * 100;
}

void CastAgain() {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->Once = false;
}

}  // namespace

bool AutoRobotCtrl::Switch_ChooseFish() { return TestFishForTop::_bRobotSwitchFish; }

std::string AutoRobotCtrl::GetRobotFishID() {
  const Ptr<Row> row = RowOfRound();
  return row ? row->FishID : "";
}
int AutoRobotCtrl::GetRobotFishGrade() {
  const Ptr<Row> row = RowOfRound();
  return row ? row->FishGrade : 0;
}

void AutoRobotCtrl::GetTensionMin() { Draw(_tensionMin, &Row::MinTentionMin, &Row::MinTentionMax); }
void AutoRobotCtrl::GetTensionMax() { Draw(_tensionMax, &Row::MaxTentionMin, &Row::MaxTentionMax); }
void AutoRobotCtrl::GetTensionMaxMiss() {
  // Here the limit is left out, unlike in Decide: with 0.5, a draw of 50 is no miss.
  if (const Ptr<Row> row = RowOfLevel()) _bMiss = static_cast<float>(Percent()) < row->MaxTentionMiss * 100;
}
void AutoRobotCtrl::GetAngerUse() { Decide(_bAnger, &Row::AngerUse); }
void AutoRobotCtrl::GetDragUse() { Decide(_bDrag, &Row::DragUse); }

// --- Gear

void AutoRobotCtrl::AutoRobotChangeEquip() {
  if (!RowOfLevel()) return;
  OnChangeEquip = true;
  WearFrom(0);
}

// A step that fails doesn't hold up the next one.
void AutoRobotCtrl::WearFrom(std::size_t step) {
  static constexpr std::array worn{&Row::RodID, &Row::SrID, &Row::LineID, &Row::BaitID};
  static constexpr std::array<const char*, worn.size()> endless{"", "", zq_CommonValue::DEFAULT_LINE_ID,
                                                                zq_CommonValue::DEFAULT_LURE_ID};
  // The row is read anew at each step, so a change of level during the chain affects the remaining
  // pieces. If there is no row any more, the chain ends early and still clears OnChangeEquip.
  const Ptr<Row> row = RowOfLevel();
  if (row && step < worn.size()) {
    const std::string& wanted = (*row).*worn[step];
    // A line or lure of which none is left gives way to the default one.
    const bool isUsedUp = *endless[step] && zq_UserInfo::Instance().GetDebrisNum(wanted) == 0;
    return AutoRobotEquip(isUsedUp ? endless[step] : wanted, [step] { WearFrom(step + 1); });
  }
  OnChangeEquip = false;
  CastAgain();
}

// Each path must call done, whether the piece is already worn, the server answers or the request
// fails. Otherwise the chain would stop and OnChangeEquip would stay true.
void AutoRobotCtrl::AutoRobotEquip(const std::string& id, const ActionDefault& done) {
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  if (id == on.RodID || id == on.ReelID || id == on.LineID || id == on.LureID) return done();
  const auto answered = [done](const ResEquipItem& reply) {
    Log::Guard("the robot's gear", [&reply] {
      if (reply.EquipOn || reply.State == Wearing::Failed) Wearing::PutOn(reply);
    });
    done();
  };
  AskSurely<proto::ReqEquipItem, ResEquipItem>({{"EquipID", id}}, answered, [done](int) { done(); });
}

void AutoRobotCtrl::AutoUpgradeEquip() {
  const Ptr<Row> row = RowOfLevel();
  if (!row) return;
  AutoRobotUpgrade(row->RodID, row->RodLv);
  AutoRobotUpgrade(row->SrID, row->SrLv);
  // Comes after both upgrades, so that the reset finds the new levels of rod and reel.
  zq_EquipInfo::ResetEquipAttrSet();
  if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->RefreshEquipOn();
}

// Parts and loans stay as they are.
void AutoRobotCtrl::AutoRobotUpgrade(std::string_view id, int level) {
  const Ptr<Equip> owned = zq_UserInfo::Instance().GetStoredProp(id);
  if (!owned) return;
  // The level is set on a copy, so the stored record isn't changed before AddItem_Enhance receives
  // the raised one.
  const auto raised = Ptr<Equip>::New(*owned);
  raised->UpgLv = level;
  zq_UserInfo::Instance().AddItem_Enhance(raised, true, "Upgrade", id);
}

void AutoRobotCtrl::AutoRobotChangeScene() {
  const Ptr<Row> row = RowOfLevel();
  const Ptr<zq_MapData> here = MapSInfo::CurPlace();
  // Without a current place the robot travels too; it stays only when it is already on the row's
  // map.
  if (!row || (here && here->m_iNO == row->Map)) return;
  ZqUtil::GoFishing(row->Map, false, true, "");
  CastAgain();
}

}  // namespace game
