#include "boot/PreStart.h"
#include "engine/device.h"
#include "engine/script/script.h"
#include "net/session/AccountX.h"
#include "net/session/NetLogin.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "player/zq_UserInfo.h"
#include "ui/stage.h"

namespace game {
namespace {

using enum PayType_Online;

class StartLogin : public UiScene {
 protected:
  StartLogin() {
    script.Offer("took", [this](const std::vector<Any>& way) {
      taken += way.at(0).value<std::string>() + " ";
      return Any();
    });
    script.Run(R"(
      for _, way in ipairs {"_GoTourist", "_GoAccount", "_ActBind", "LoginChannelAccount"} do
        hook("PreStart", way, function() took(way) end)
      end)",
               "ways");
    NetLogin::ConnState = NetLogin::ConnOk;
  }
  std::string WayOf(PayType_Online channel, int uid, int logins, bool byAccount, const char* account) {
    SinglPay::OnlinePayType = channel;
    AccountX::UID(uid);
    AccountX::CUID(account);
    Preferences::Set("LoginCount", logins);
    zq_UserInfo::Instance().AccountLogin(byAccount);
    taken.clear();
    PreStart::Instance->m_bAndroidInitSuccess = true;
    PreStart::GoCoroutine(PreStart::Instance->Login({}));
    drive::Run(1.2F);
    return taken;
  }
  Script script;
  std::string taken;
};

TEST_F(StartLogin, GoesTheWayOfTheChannelAndThePlayer) {
  const struct {
    PayType_Online channel;
    int uid, logins;
    bool byAccount;
    const char *account, *way;
  } cases[] = {
      {baidu, 0, 0, false, "", "_GoTourist "},         {samsung, 7, 3, true, "", "_GoTourist "},
      {oppo, 7, 3, false, "", "LoginChannelAccount "}, {huawei, 0, 0, false, "", "LoginChannelAccount "},
      {mi, 0, 0, false, "", "LoginChannelAccount "},   {mi, 7, 3, true, "", "LoginChannelAccount "},
      {taptap, 0, 0, false, "", "_GoTourist "},        {taptap, 7, 3, false, "138", "_GoAccount "},
      {taptap, 7, 3, false, "", "_ActBind "},          {taptap, 7, 4, false, "", "_GoTourist "},
      {lenovo, 7, 4, false, "", "_GoTourist "},
  };
  for (const auto& each : cases) {
    EXPECT_EQ(each.way, WayOf(each.channel, each.uid, each.logins, each.byAccount, each.account))
        << EnumName(each.channel) << " " << each.uid << " " << each.logins;
  }
}

}  // namespace
}  // namespace game
