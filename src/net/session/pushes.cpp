// The pushes that concern the session itself.
#include "core/Debugger.h"
#include "core/U.h"
#include "events/competitive/Race.h"
#include "net/session/CommonRes.h"
#include "net/session/NetLogin.h"
#include "net/transport/records/ProgressRecords.h"
#include "social/FriendList.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {

// A feature is closed for maintenance, until the next start.
struct Mainten : CommonRes {
  void DoRes(const Content& resContent) override {
    constexpr int friends = -991, races = -990;
    const int state = U::parse<ResTempClose>(resContent.value_or(""))->S;
    if (state == friends) {
      FriendList::IsMaintain = true;
    } else if (state == races) {
      Race::IsMaintain = true;
    } else {
      Debugger::LogError("push Mainten not do it");
    }
  }
};
REGISTER(Mainten, CommonRes)

// The account is used on another device.
struct LogoutAccount : CommonRes {
  void DoRes(const Content& resContent) override {
    if (!resContent) return;
    Debugger::Log("LogoutAccount " + *resContent);
    ViewTiny_CommonPrompt::RepeatLoginTips("Account_Other_Device");
    // He is logged in no longer: from the game itself a new greeting would take him back from there.
    NetLogin::EConnStage = NetConnStage::SDKLogin;
  }
};
REGISTER(LogoutAccount, CommonRes)

struct passCommon : CommonRes {
  void DoRes(const Content&) override { Debugger::LogError("111111"); }
};
REGISTER(passCommon, CommonRes)

struct pass2Common : CommonRes {
  void DoRes(const Content&) override { Debugger::LogError("2222"); }
};
REGISTER(pass2Common, CommonRes)

}  // namespace game
