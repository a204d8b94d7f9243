/*
 * Fills in the requests whose text is built individually, and reads and writes the fields of
 * LoginREQ and LoginACK. Each request constructor hands its row to SPBase and then sets Data, so
 * the object is complete once built. User id, channel and version are read at that moment, so a
 * request kept for later carries the older values.
 */
#include "net/transport/messages/Messages.h"

#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "engine/json.h"
#include "net/session/AccountX.h"
#include "net/session/NetLogin.h"
#include "net/session/ProtocolCtrl.h"
#include "net/session/RegistOl.h"
#include "net/transport/records/RequestRecords.h"
#include "net/transport/records/SocialRecords.h"
#include "net/transport/wire/Envelopes.h"
#include "web/GoUtilS.h"

namespace game::proto {

namespace {

// Shared by ReqLogin and ReqRegist, which therefore send the same account record and differ only
// in their row.
std::string Account() {
  return ToJson(ReqAccount{AccountX::UID(), BuildManagerS::GetChannelId(), RegistOl::Get_RegInfo()});
}

}  // namespace

// Runs only for a reply made from received bytes; a default-built one leaves the fishing state
// alone. The base decodes first, so if that throws, the flag stays set and the dictionary is not
// cleared.
CastReply::CastReply(std::span<const std::uint8_t> body) : SPBase(body) {
  NetLogin::IsReqFishing = false;
  ProtocolCtrl::ClearDic();
}

void CastBegins() { NetLogin::IsReqFishing = true; }

ReqServerAddr::ReqServerAddr() : SPBase(requests::ReqServerAddr) {
  Data(ToJson(ReqRouter{BuildManagerS::GetChannelId(), BuildManagerS::GetInnerVersion()}));
  Debugger::Log("ReqServerAddr : " + Data());
}

// Sends the account record with its default values, where login and registration fill it.
ReqRouteConnect::ReqRouteConnect() : SPBase(requests::ReqRouteConnect) { Data(ToJson(ReqAccount())); }
ReqLogin::ReqLogin() : SPBase(requests::ReqLogin) { Data(Account()); }
ReqRegist::ReqRegist() : SPBase(requests::ReqRegist) { Data(Account()); }
ReqConnection::ReqConnection() : SPBase(requests::ReqConnection) { Data(std::to_string(GoUtilS::UID())); }
ReqHeartBeat::ReqHeartBeat() : SPBase(requests::ReqHeartBeat) { Data(""); }

ReqConfigB::ReqConfigB(int i) : SPBase(requests::ReqConfigB) {
  // LoadConfig goes into the text, while the object's own Type becomes Coming afterwards; the two
  // differ from here on.
  Data(CreateReqM(DATA_TYPE::LoadConfig, i));
  Type = DATA_TYPE::Coming;  // it does not go through the request pipeline
}

ReqFeedBack::ReqFeedBack(const std::string& strfb, const std::string& email) : SPBase(requests::ReqFeedBack) {
  // The values fill the record by position. User id and channel go as text here, while
  // ReqCDKReward passes the user id as it is.
  Data(ToJson(ReqFB{std::to_string(GoUtilS::UID()), std::to_string(BuildManagerS::GetChannelId()),
                    BuildManagerS::GetInnerVersion(), strfb, email}));
}

ReqCDKReward::ReqCDKReward(const std::vector<CDKRewardData>& data) : SPBase(requests::ReqCDKReward) {
  Data(ToJson(CDKRewardDel{GoUtilS::UID(), data}));
}

NewReqCDKReward::NewReqCDKReward(const CDKRequest& data) : SPBase(requests::NewReqCDKReward) { Data(ToJson(data)); }

ReqBoardImage::ReqBoardImage() : SPBase(requests::ReqBoardImage) {
  Data(std::to_string(BuildManagerS::GetChannelId()));
}

ReqAutoRobotEquip::ReqAutoRobotEquip(const zq_AutoRobotEquipData& data) : SPBase(requests::ReqAutoRobotEquip) {
  Data(ToJson(data));
}

ReqAutoRobotUpgradeEquip::ReqAutoRobotUpgradeEquip(int i) : SPBase(requests::ReqAutoRobotUpgradeEquip) {
  // The text is the bare number, with no JSON object around it.
  Data(std::to_string(i));
}

ReqOwnFishRankUp::ReqOwnFishRankUp(const Any& main, bool bSilent) : SPBase(requests::ReqOwnFishRankUp) {
  // Set after the base is built, so it overrides the wait mode that stood there.
  if (bSilent) _eNetWait = NetWait::While_Silent;
  Data(CreateReqM(DATA_TYPE::OwnFishRankUp, nullptr, main, 0));
}

ReqChatLobby::ReqChatLobby(const std::string& msg) : SPBase(requests::ReqChatLobby) {
  Data(ToJson(ReqChatLobbyInfo{GoUtilS::UID(), msg}));
}

ReqXinChunAct::ReqXinChunAct(int index, int isComplete, int rewardCount, const std::string& addDate)
    : SPBase(requests::ReqXinChunAct) {
  // Three of these are ints in a row, so a swapped pair would still compile; keep the order of the
  // record's members.
  Data(ToJson(zq_ReqXinChunData{GoUtilS::UID(), index, isComplete, rewardCount, addDate}));
}

void LoginREQ::WriteFields(SprotoTypeSerialize& writer) const {
  // An unset optional is left out altogether, so the reader can tell it from an empty text.
  if (PlatformToken) writer.write_string(*PlatformToken, 0);
}

void LoginREQ::ReadField(int tag, SprotoTypeDeserialize& reader) {
  if (tag == 0) {
    PlatformToken = reader.read_string();
  } else {
    // The unknown value has to be consumed, or the next field would be read from the wrong place.
    reader.read_unknow_data();
  }
}

void LoginACK::WriteFields(SprotoTypeSerialize& writer) const {
  // Tags must rise in the order written and match those in ReadField. With only Data set, tag 2
  // alone is written, and the reader leaves Result and Token unset.
  if (Result) writer.write_integer(*Result, 0);
  if (Token) writer.write_string(*Token, 1);
  if (Data) writer.write_string(*Data, 2);
}

void LoginACK::ReadField(int tag, SprotoTypeDeserialize& reader) {
  switch (tag) {
    case 0:
      Result = reader.read_int32();
      break;
    case 1:
      Token = reader.read_string();
      break;
    case 2:
      Data = reader.read_string();
      break;
    default:
      reader.read_unknow_data();
  }
}

}  // namespace game::proto
