#include "platform/ios/ApplePayTrackS.h"

#include "core/Debugger.h"
#include "core/JSONObject.h"
#include "engine/text.h"
#include "hub/settings/zq_SettingData.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "player/zq_UserInfo.h"
#include "web/GoUtilS.h"

namespace game {

Ref<ApplePayTrackS> ApplePayTrackS::Instance;
REGISTER(ApplePayTrackS, Component)

namespace {

// {0} the player, {1} the product, {2} his jewels, {3} how many things he has, {4} and {5} the counts.
constexpr std::pair<const char*, const char*> kSteps[] = {
    {"begin", "begin"},
    {"complete", "completeTranscation :{0}  {1} jewel: {2} equipNum: {3}"},
    {"failed", "failedTranscation"},
    {ApplePayTrackS::StrEncode, "encoding"},
    {ApplePayTrackS::StrGiveSuc, "giveSuc : {0} {1} jewel: {2}  equipgive: {4} equipAll : {5}"},
    {"finishGivefailed2", "givefailed , code : 2"},
    {"finishGivefailed5", "givefailed , code : 5"},
    {"finishGivefailedOther", "givefailed , code : other"},
    {ApplePayTrackS::StrGiveFailedCode_1, "givefailed , code :#1"},
    {ApplePayTrackS::StrGiveFailedCode_2, "givefailed , code : #2"},
    {ApplePayTrackS::StrGiveFailedCode_3, "givefailed , code : #3"},
    {ApplePayTrackS::StrGiveFailedCode_4, "givefailed , code : #4"},
    {ApplePayTrackS::StrGiveFailedCode_5, "givefailed , code : #5"},
    {"finish", "finishTranscation"},
};

}  // namespace

void ApplePayTrackS::OnCreated() {
  Instance = this;
  SingleIOSPluginS::GetIosNativePayTrackNew("_IosPayTrack");
}

void ApplePayTrackS::IosPayTrack(const std::string& step, const std::string& productId, int count1, int count2) {
  for (const auto& [name, text] : kSteps) {
    if (step != name) continue;
    const SaveData_User& player = *zq_UserInfo::UserData();
    return GoUtilS::Evt("iosPay", Text::Format(text, {zq_UserInfo::SetData->IPlayerID(), productId, player.m_nCash(),
                                                      static_cast<int>(player.m_listProp.size()), count1, count2}));
  }
  Debugger::LogError("iosPay Error");
}

void ApplePayTrackS::_IosPayTrack(std::string text) {
  const JSONObject step(text);
  IosPayTrack(step["step"].str(), step["id"].str(), 0, 0);
}

void ApplePayTrackS::TestIosPayT() {
  constexpr int last = 5;
  m_iTestIosPayTime = m_iTestIosPayTime % last + 1;
  _IosPayTrack(std::to_string(m_iTestIosPayTime));
}

}  // namespace game
