// The stores with accounts of their own.
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "hub/settings/zq_SettingData.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/AndroidPayment.h"
#include "platform/stores/arguments.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

std::string Name() { return zq_UserInfo::SetData->m_strName(); }
int Level() { return zq_UserInfo::UserData()->m_nLevel(); }

// --- huawei

int HuaweiReason(int state, const std::string& message) {
  constexpr int noAccount = 3;
  if (state == 0) return message.empty() ? noAccount : 0;
  constexpr std::pair<int, int> reasons[] = {{7004, 1},  {1007, 2},  {-1007, 2}, {13, 13},       {-13, 13},
                                             {7001, 15}, {7006, 16}, {7014, 14}, {907135002, 17}};
  for (const auto& [known, reason] : reasons) {
    if (state == known) return reason;
  }
  return 0;
}

std::string HuaweiReport(int state, const std::string& message) {
  return Text::Format("huawei login fail  :{0}  msg  :{1}", {state, message});
}

JSONObject HuaweiOrder(const zq_PayAttr& order) {
  const std::string title = "购买" + std::to_string(order.amount) + "个" + order.productDescription;
  return Arguments(order.strOrderId, order.strProductId, OneMoney(order.price, 1), order.productDescription, title);
}

const StoreRows huawei{{
    .bridge = "AndroidPHuawei",
    .channels = {PayType_Online::huawei},
    .login = {.method = "login", .reason = &HuaweiReason, .report = &HuaweiReport},
    .pay = {.method = "pay", .order = &HuaweiOrder, .outcome = &TwoOutcomes, .route = PayRoute::LoginFirst},
    .exit = {.method = "exit", .entry = Entry::Sync, .way = Leaving::ByPromptThenCall},
    .others = {{.method = "uploadInfo",
                .arguments = [] { return Arguments(std::to_string(Level()), Name()); },
                .at = {RoleEvent::Started, RoleEvent::Renamed, RoleEvent::LevelUp}},
               {.method = "refreshToken",
                .arguments = [] { return Arguments(zq_UserInfo::UserData()->m_iUID); },
                .at = {RoleEvent::Started},
                .isAnswered = true},
               {.method = "reStart"}},
}};

// --- oppo

int OppoReason(int, const std::string& message) { return message == "1004" || message == "30001004" ? 1 : 0; }

// The last place that the player's level has opened.
std::string Chapter() {
  std::string name;
  for (const Ptr<zq_MapData>& place : zq_GameData::m_listPlace) {
    if (place->m_iRequireLv > Level()) break;
    name = place->m_strFileName;
  }
  return name.empty() ? "" : LocalizationFishS::Get(name);
}

std::string OppoReport(int, const std::string& message) { return "oppo login fail " + message; }

JSONObject OppoOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.strProductId, OneMoney(order.price, 1), order.productDescription,
                   AndroidPSdk::AndroidUrl());
}

JSONObject OppoRole() {
  const int player = zq_UserInfo::SetData->IPlayerID();
  return Arguments(std::to_string(player), Name(), Level(), "default", "default", Chapter());
}

const StoreRows oppo{{
    .bridge = "AndroidOppoPlugin",
    .channels = {PayType_Online::oppo},
    .login = {.method = "login", .reason = &OppoReason, .report = &OppoReport},
    .pay = {.method = "pay", .order = &OppoOrder, .outcome = &ThreeOutcomes, .route = PayRoute::LoginFirst},
    .exit = {.method = "exit", .way = Leaving::ByDialog},
    .others = {{.method = "sendRoleInfo",
                .arguments = &OppoRole,
                .at = {RoleEvent::Started, RoleEvent::Renamed, RoleEvent::LevelUp}}},
}};

}  // namespace

}  // namespace game
