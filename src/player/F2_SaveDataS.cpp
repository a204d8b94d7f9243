/*
 * Spreads one registration answer over static state: ids, server clock and save data first, then
 * lists and switches. ParseAccount runs the sequence and hands the two optional blocks to Netres
 * and Netres2. Texts and tables that an answer leaves out mostly keep their earlier value.
 * ParseRegion depends on save data that ParseAccount has stored, so it has to come later.
 */
#include "player/F2_SaveDataS.h"

#include "boot/View_GameStartLoading.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/device.h"
#include "engine/json.h"
#include "events/framework/ActivityDataManager.h"
#include "net/session/AccountX.h"
#include "player/zq_UserInfo.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// An empty text counts as not sent: it is logged and the earlier value stays.
void TakeText(std::string& to, const std::string& from, const char* missing) {
  if (from.empty()) return Debugger::Log(missing);
  to = from;
}

}  // namespace

void F2_SaveDataS::ParseAccount(const ResAccount& res) {
  AccountX::CUID(res.CUID);
  AccountX::UID(res.UID);
  EVT::Tut("GoFishing", "9");
  saveData = res.Data;
  if (View_GameStartLoading::Instance) View_GameStartLoading::Instance->SetIDNew(res.UID);
  ToolTime::SetSerTime(res.Timer);
  ToolTime::SerTimeZone(res.TimeZone);
  ToolTime::SerZoneOffset(res.ZoneOffset);
  Netres(res.Netres);
  Netres2(res.Netres2);
  EVT::Tut("GoFishing", "10");
  // Comes last, when the ids, the clock and the lists of this answer are in place.
  GoUtilS::Login();
}

void F2_SaveDataS::Netres(const Ptr<::game::Netres>& res) {
  if (!res) return Debugger::LogError("Netres res == nil");
  using U = zq_UserInfo;
  TakeText(U::PayMallInfo, res->PayMall, "PayMallRes == null");
  TakeText(U::BoardResInfo, res->Board, "BoardRes == null");
  TakeText(U::DataMD5, res->DataMD5, "res.DataVer == 0");
  TakeText(U::FontMD5, res->FontMD5, "res.FontVer == 0");
  TakeText(U::AllMD5, res->AllMD5, "res.AllMD5 == 0");
  // Taken without the test for empty, unlike the texts above and unlike NetresBool.
  U::ActivityRes = res->Activity;

  if (res->MainTain.empty()) {
    Debugger::Log("res.MainTain == null");
  } else if (const Ptr<MainTain> limits = FromJson<MainTain>(res->MainTain)) {
    // Replaced only after a successful parse, so text that can't be read leaves the earlier limits
    // in force.
    U::m_MainTen = limits;
  }
  if (!U::m_MainTen) Debugger::Log("Parsing MainTain error!");

  // A table that was sent replaces the earlier one whole, nothing is merged; a null one changes
  // nothing.
  if (res->NewPlayerAct) U::DicNewPlayerActs = *res->NewPlayerAct;
  if (res->ActivityInfo) ActivityDataManager::Dic_ActivityInfos = *res->ActivityInfo;
  U::m_IsSixDayNew = res->IsSixDayNew;
  U::m_ACTime = res->ACTime;
#define TAKE(name) U::name = res->name
  TAKE(AOrBBoxTut);
  TAKE(AOrBTeach);
  TAKE(AOrBNewPlayerAngerTeach);
  TAKE(AOrBSixLvFishFish);
  TAKE(AOrBLineTolerance);
  TAKE(AOrBReelCast);
  TAKE(AorBTutRace);
  TAKE(AorBSmallGift);
  TAKE(AorBDragAnger);
  TAKE(AorBTutTrial);
  TAKE(AorBCameraShoot);
  TAKE(AorBDailyJewel);
  TAKE(AorBSuccessUI);
#undef TAKE
}

void F2_SaveDataS::NetresBool(const std::string& pmr, const std::string& br, const std::string& ar) {
  TakeText(zq_UserInfo::PayMallInfo, pmr, "PayMallRes == null");
  TakeText(zq_UserInfo::BoardResInfo, br, "BoardRes == null");
  TakeText(zq_UserInfo::ActivityRes, ar, "ActivityRes == null");
}

void F2_SaveDataS::Netres2(const Ptr<::game::Netres2>& res) {
  if (!res) return;
  if (res->SignDatas) zq_UserInfo::DicSQLSignData = *res->SignDatas;
  if (res->MonthCards) zq_UserInfo::m_dicMonthCard = *res->MonthCards;
}

void F2_SaveDataS::ParseRegion(const std::string& region) {
  // Without save data there has been no registration yet, so the region is refused and not stored.
  if (!saveData || region.empty()) return Debugger::LogError("ParseRegion region == empty region : " + region);
  Preferences::Set(zq_CommonValue::REGION, region);
  Preferences::Save();
}

}  // namespace game
