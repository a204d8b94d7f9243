/*
 * Builds the record that describes player, build and device, and gathers fault texts until they
 * are sent. ExDataIn appends to one of the component's two buffers and CheckExData empties both
 * through SendExData; without an Instance neither does anything. The UID is kept in the
 * preferences, the device id in memory only.
 */
#include "net/session/RegistOl.h"

#include "boot/BuildManagerS.h"
#include "core/util/WithoutSecrets.h"
#include "core/util/dates.h"
#include "engine/device.h"
#include "engine/json.h"
#include "net/session/AccountX.h"
#include "net/transport/records/AccountRecords.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "player/zq_UserInfo.h"
#include "web/GoUtilS.h"

namespace game {

Ref<RegistOl> RegistOl::Instance;
REGISTER(RegistOl, Component)

namespace {

std::string deviceId;

}  // namespace

int RegistOl::UID() { return Preferences::Int("reguidOl"); }
void RegistOl::UID(int value) { Preferences::Set("reguidOl", value); }

std::string RegistOl::UNIQUE_ID() {
  // The device is asked only while no id is held. One set through the overload below takes
  // precedence, and setting an empty one makes the next call ask again.
  if (deviceId.empty()) deviceId = Device::id();
  return deviceId;
}
void RegistOl::UNIQUE_ID(const std::string& id) { deviceId = id; }

Ptr<RegInfo> RegistOl::Get_RegInfo() {
  const auto info = Ptr<RegInfo>::New();
  info->UID = AccountX::UID();
  const bool isNew = Preferences::Int("newplayer") == 1;
  // For a new player the level keeps RegInfo's default, even if user data is loaded.
  if (zq_UserInfo::UserData() && !isNew) info->Level = zq_UserInfo::UserData()->m_nLevel();
  info->ChannelID = BuildManagerS::GetChannelId();
  info->ApkVer = BuildManagerS::GetInnerVersion();
  info->RegistType = zq_UserInfo::REGIST_TYPE;
  info->Account = zq_UserInfo::ACCOUNT;
  info->IMEI = UNIQUE_ID();
  info->RealIMEI = zq_UserInfo::REALIMEI();
  info->ClientTime = ZqUtil::GetDate8Now();
  info->PhoneModel = Device::model();
  if (SinglPay::OnlinePayType == PayType_Online::yyb) info->Ext = StoreChannel::Nickname;
  return info;
}

void RegistOl::ExDataIn(const std::string& text) {
  if (Instance) (zq_UserInfo::LoadEnd ? Instance->sbSave : Instance->sbLoad) += text + "\n";
}

void RegistOl::SendExData(const std::string& text) {
  const Ptr<RegInfo> info = GoUtilS::Get_RegInfo();
  info->ExWhy = WithoutSecrets(text);
  GoUtilS::TrySend({GoProtocol::reg, "ex", {ToJson(*info)}, {}});
}

void RegistOl::CheckExData() {
  if (!Instance) return;
  for (std::string* text : {&Instance->sbLoad, &Instance->sbSave}) {
    // The buffer is emptied before the sending starts, so a fault reported meanwhile is gathered
    // for the next time.
    if (!text->empty()) SendExData(std::exchange(*text, ""));
  }
}

}  // namespace game
