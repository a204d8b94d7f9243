/*
 * Decides by counts of logins and saved dates what is shown around the login, and queues the
 * reminder for guests. ShowTouristTip only puts Remind into ViewQueue; whether the store allows a
 * prompt is asked through BindPrompt when its turn comes. The login itself asks PopupTapLoginUI,
 * which has a rhythm of its own.
 */
#include "boot/start/reminders.h"

#include <algorithm>

#include "boot/BuildManagerS.h"
#include "core/ToolTime.h"
#include "engine/device.h"
#include "net/session/login/ViewTiny_MainLoginTip.h"
#include "platform/SMS.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "platform/StoreRow.h"
#include "player/zq_UserInfo.h"
#include "ui/popup/ViewQueue.h"

namespace game {

namespace {

// Every few logins at first, rarely later.
bool IsReminded(int login) {
  if (SMS::IsShow() || BuildManagerS::OnPlatform() == PlayPlatform::Editor) {
    // True at logins 3, 7, 11, 15, 19 and 23, then at 37, 51 and so on. The other rhythm gives 2,
    // 5, 8 and 11, then 31 and 51.
    return login < 24 ? login % 4 == 3 : (login - 23) % 14 == 0;
  }
  return login < 12 ? login % 3 == 2 : (login - 11) % 20 == 0;
}

void Remind() {
  const Ref<ViewTiny_MainLoginTip> prompt = ZqUtil::BindPrompt() ? ViewTiny_MainLoginTip::Instance() : nullptr;
  // Without a prompt the turn must be ended here, or the queue would stand still.
  if (!prompt) return ViewQueue::End_ChangeExecute();
  prompt->Open();
}

}  // namespace

bool ZqUtil::IsShowVersionBulletin(DateTime bulletinTime) {
  return Preferences::Text("VersionBulletinTime") != bulletinTime.Text();
}

void ZqUtil::IsShowNotice() {
  const std::string since = Preferences::Text("NoticeTime");
  NotShowNotice = !since.empty() && Preferences::Int("NoticeShow") != 0 &&
                  ToolTime::StringToDate(since).date() == ToolTime::SerTimeNewest.date();
}

bool ZqUtil::BindPrompt() {
  using enum PayType_Online;
  constexpr PayType_Online silent[] = {aligames, baidu, mz, wdj, yyb, samsung};
  return (SMS::IsShow() || StoreChannel::HasLogin()) && std::ranges::count(silent, SinglPay::OnlinePayType) == 0;
}

// Often at first, then every ninth login, later every nineteenth.
bool ZqUtil::PopupTapLoginUI() {
  const int count = zq_UserInfo::Instance().LoginCount();
  // Gives 1, 3, 5, 7, 9, 11, then 20, 29, 38, 47, 56, then 75, 94. A count of 0 never asks.
  if (count <= 11) return count > 0 && count % 2 == 1;
  return count <= 56 ? (count - 11) % 9 == 0 : (count - 56) % 19 == 0;
}

void ZqUtil::ShowTouristTip() {
  const zq_UserInfo& player = zq_UserInfo::Instance();
  if (player.AccountLogin() == 0 && IsReminded(player.LoginCount())) {
    ViewQueue::Begin_Add(QueueType::LoginTip, &Remind);
  }
}

void ZqUtil::UploadInfoByName() { StoreChannel::Tell(RoleEvent::Renamed); }

}  // namespace game
