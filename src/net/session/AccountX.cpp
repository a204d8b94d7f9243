/*
 * Keeps the player's number and account in the preferences and binds an account to the player
 * through the game server. Bind sends the request by NetLogin, and its reply goes through Answer
 * before anything is stored or the caller's action runs.
 */
#include "net/session/AccountX.h"

#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "engine/device.h"
#include "engine/json.h"
#include "engine/text.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/NetLogin.h"
#include "net/session/RegistOl.h"
#include "net/transport/messages/Messages.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/toast/CommUIRem.h"

namespace game {

int AccountX::UID() { return Preferences::Int("_uid"); }
void AccountX::UID(int value) { Preferences::Set("_uid", value); }
std::string AccountX::CUID() { return Preferences::Text("_cuid"); }
void AccountX::CUID(const std::string& value) { Preferences::Set("_cuid", value); }

namespace {

// The server's answer is a number in a JSON text.
std::optional<int> Answer(const Any& result) {
  std::string text;
  // Two steps, since the number comes in quotes: "1" is first read as a JSON text and then turned
  // into the number 1.
  if (!ReadJson(result.value<std::string>(), text)) {
    Debugger::LogError("Parse json data failed: BindAccount");
    return {};
  }
  const std::optional<std::int64_t> number = Text::ToInt(text);
  return number ? std::optional(static_cast<int>(*number)) : std::nullopt;
}

}  // namespace

void AccountX::Bind(const std::string& account, ActionGeneric<int> act) {
  const Arguments arguments{{"Account", account},
                            {"IMEI", RegistOl::UNIQUE_ID()},
                            {"ChannelID", std::to_string(BuildManagerS::GetChannelId())}};
  const auto reply = Ptr<proto::ResBindAccount>::New();
  // The account and the action are captured by value, because the answer comes after Bind has
  // returned.
  reply->Act = [account, act = std::move(act)](const std::vector<Any>& result) {
    const std::optional<int> answer = Answer(result.at(0));
    // Without a readable number the action doesn't run at all, so a caller must not count on being
    // called.
    if (!answer) return;
    if (*answer == 1) {
      zq_UserInfo::Instance().AccountLogin(1);
      CUID(account);
      CommUIRem::ShowCommonMark(
          LocalizationFishS::PreFont("BindAccount_Success", BuiltIn("账号绑定成功", "Linked", "Terhubung")));
      if (zq_UserInfo::UserData()) ViewInner_CommTops::HideHeadBadge();
    }
    // Runs for refusals too, and last, so that after a success it already finds the new CUID.
    act(*answer);
  };
  NetLogin::Req(Ptr<proto::ReqBindAccount>::New(arguments, nullptr), reply);
}

}  // namespace game
