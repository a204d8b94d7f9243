/*
 * Tests what happens around the login: reminders for guests, bulletins and notices that are shown
 * once, and the player's details that are passed to some stores. Most inputs are stored
 * preferences, the store in SinglPay::OnlinePayType and the server's clock, so each test sets
 * these and then asks ZqUtil. A reminder is found by looking for a LoginTip in ViewQueue, which
 * the fixture adds to a node of its own.
 */
#include "boot/start/reminders.h"
#include "core/ToolTime.h"
#include "engine/device.h"
#include "net/session/login/ViewTiny_MainLoginTip.h"
#include "platform/Activity.h"
#include "platform/UsePackage.h"
#include "player/save/ProfileSave.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "ui/popup/ViewQueue.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class AroundTheLogin : public UiScene {
 protected:
  AroundTheLogin() { Node::New("Managers")->Add<ViewQueue>(); }
  static bool IsReminded() {
    // Clears what the previous call has queued; otherwise one reminder would count for all later
    // logins.
    ViewQueue::RestoreQueue();
    ZqUtil::ShowTouristTip();
    return ViewQueue::IsHaveQueue(QueueType::LoginTip);
  }
  // Those of the first logins with a reminder.
  static std::vector<int> Reminders() {
    std::vector<int> found;
    for (int login = 0; login <= 100; ++login) {
      Preferences::Set("LoginCount", login);
      if (IsReminded()) found.push_back(login);
    }
    return found;
  }
};

TEST_F(AroundTheLogin, GuestsAreRemindedMoreAndMoreRarely) {
  // The gaps are 3 logins up to the 11th and 20 from there on.
  EXPECT_THAT(Reminders(), ElementsAre(2, 5, 8, 11, 31, 51, 71, 91));
  SinglPay::OnlinePayType = PayType_Online::official;  // binds by phone
  // Here the gaps are 4 logins up to the 23rd and 14 from there on.
  EXPECT_THAT(Reminders(), ElementsAre(3, 7, 11, 15, 19, 23, 37, 51, 65, 79, 93));
  Preferences::Set("AccountLogin", 1);
  EXPECT_THAT(Reminders(), ElementsAre());
}

TEST_F(AroundTheLogin, SomeStoresDoNotRemind) {
  Preferences::Set("LoginCount", 2);
  for (const PayType_Online store : {PayType_Online::baidu, PayType_Online::samsung, PayType_Online::mi}) {
    SinglPay::OnlinePayType = store;
    EXPECT_TRUE(IsReminded());
    // All three stores queue the tip. It is only when the queue is worked off that baidu and
    // samsung drop it, leaving neither a view nor a busy queue.
    ViewQueue::RudiVize();
    const bool isShown = SingleView<ViewTiny_MainLoginTip>::IsLifeOn();
    EXPECT_EQ(store == PayType_Online::mi, isShown);
    EXPECT_EQ(isShown, ViewQueue::IsQueue());
  }
}

TEST_F(AroundTheLogin, NoticesAreSeenOnce) {
  const DateTime bulletin(2024, 3, 1, 8);
  EXPECT_TRUE(ZqUtil::IsShowVersionBulletin(bulletin));
  // Storing the bulletin's own time marks it as seen, while one dated a day later is shown again.
  Preferences::Set("VersionBulletinTime", bulletin.Text());
  EXPECT_FALSE(ZqUtil::IsShowVersionBulletin(bulletin));
  EXPECT_TRUE(ZqUtil::IsShowVersionBulletin(bulletin.AddDays(1)));

  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12);
  const auto isHidden = [](int show, const std::string& since) {
    Preferences::Set("NoticeShow", show);
    Preferences::Set("NoticeTime", since);
    // The call leaves its verdict in NotShowNotice, which is therefore read after it.
    ZqUtil::IsShowNotice();
    return ZqUtil::NotShowNotice;
  };
  // At noon on 7 March a NoticeTime of 01:00 that day hides the notice, but 23:00 on the evening
  // before does not. With NoticeShow at 0 it is not hidden either.
  EXPECT_TRUE(isHidden(1, DateTime(2024, 3, 7, 1).Text()));
  EXPECT_FALSE(isHidden(1, DateTime(2024, 3, 6, 23).Text()));
  EXPECT_FALSE(isHidden(0, DateTime(2024, 3, 7, 1).Text()));
  EXPECT_FALSE(isHidden(1, ""));
}

TEST_F(AroundTheLogin, TwoStoresLearnWhoPlays) {
  std::vector<std::string> told;
  Activity::host = [&](const std::string& method, const std::string& arguments) {
    // Keeps the part after the last dot plus the arguments, and leaves out the init calls, which
    // are not about the player.
    if (!method.ends_with(".init")) told.push_back(method.substr(method.rfind('.') + 1) + arguments);
    return std::string();
  };
  SaveData save;
  save.SettingInfo = Ptr<SettingInfo>::New();
  save.SettingInfo->Name = "Kim \"K\"";
  zq_UserInfo::Instance().LoadWithNet(save);
  // Every store is tried but only two calls are expected, so all the others must stay silent.
  for (const PayType_Online store : EnumValues<PayType_Online>()) {
    UsePackage(store);
    ZqUtil::UploadInfoByName();
  }
  EXPECT_THAT(told, ElementsAre(R"(sendRoleInfo["-1","Kim \u0022K\u0022",1,"default","default",""])",
                                R"(uploadInfo["1","Kim \u0022K\u0022"])"));
}

}  // namespace
}  // namespace game
