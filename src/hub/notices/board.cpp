// The notices of the board, and the ways out of the game that the server asks for.
#include <algorithm>

#include "boot/BuildManagerS.h"
#include "boot/start/reminders.h"
#include "core/ToolTime.h"
#include "core/zq_EventManager.h"
#include "engine/device.h"
#include "engine/text.h"
#include "engine/time.h"
#include "hub/notices/BoardRecords.h"
#include "hub/notices/CallBorad_QueueData.h"
#include "hub/notices/NetRec.h"
#include "hub/notices/ViewTiny_CallSBoard.h"
#include "net/session/NetSManager.h"
#include "net/session/login/ViewTiny_SyncPrompt.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "player/zq_UserInfo.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GiftCodes.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// A limit of 3 lets everybody in. With any other, the own number has to be in the list, so "5,7"
// admits 7 but not 6, and an empty list admits nobody.
bool IsFor(int own, int limit, const std::vector<std::string>& list) {
  constexpr int everybody = 3;
  return limit == everybody || NetRec::CompareIsHave(list, own);
}

// A notice may name one of the game's own texts, which all players can read.
std::string Readable(const std::string& text) {
  return LocalizationFishS::IsExists(text) ? LocalizationFishS::Get(text) : text;
}

Ptr<CallItemData> Made(const Border& told) {
  const auto notice = Ptr<CallItemData>::New();
  notice->ShowLevel_Max = told.showLevel.maxLevel;
  notice->ShowLevel_Min = told.showLevel.minLevel;
  notice->apk_version = Text::Split(told.versionLimit.apkVersion, ",");
  notice->channelid = Text::Split(told.channelLimit.channelIds, ",");
  notice->CurrentUIEnum = told.type;
  if (notice->IsPicture() || notice->Is(NoticeLayout::LoginBackground)) notice->Picture_Name = told.texturename;
  notice->NexUIEnum = told.buttonEvt;
  notice->border_order = told.sort;
  notice->title = Readable(told.title);
  // The lookup comes before the bars are replaced, so that the name of a text is looked up just as
  // the server wrote it.
  notice->text_content = NetRec::SetContent(Readable(told.content));
  notice->isShow = told.isShow;
  notice->Button_Name_1 = notice->Button_Name_2 = told.buttonText;
  notice->startTime = ToolTime::StringToDate(told.LimitTime.StartTime);
  notice->endTime = ToolTime::StringToDate(told.LimitTime.EndTime);
  return notice;
}

// The background is not a notice to read: its picture and its times, as the server's own text, go
// into the player's data. If the list holds several that fit, the last one stays.
void KeepLoginBackground(const Border& told) {
  SaveData_User& player = *zq_UserInfo::UserData();
  player.m_nextDailyLoginBg = told.texturename;
  player.m_dateDailyLoginBgTime(told.LimitTime.StartTime);
  player.m_endDateDailyLoginBgTime(told.LimitTime.EndTime);
}

// The list may be another one when its turn comes.
void ShowInQueue(QueueType kind, const Ptr<CallItemData>& notice, const ActionDefault& before = {}) {
  ViewQueue::Begin_Add(kind, [notice, before] {
    // Runs when the turn comes and not when the notice is queued, so whatever it records is true
    // of a notice that is about to be shown.
    before();
    const Ref<ViewTiny_CallSBoard> board = ViewTiny_CallSBoard::Instance();
    // Closing the board is what hands the turn back to the queue, so this is set before the notice
    // is shown.
    board->m_actCloseDef = &ViewQueue::End_ChangeExecute;
    board->Show(notice);
  });
}

void QueueNotice(const Ptr<CallItemData>& notice) {
  if (notice->Is(NoticeLayout::Version) && ZqUtil::IsShowVersionBulletin(notice->startTime)) {
    // The start time serves as the mark of the news last seen. It is copied into the action, which
    // runs after this function has returned.
    const std::string seen = notice->startTime.Text();
    ShowInQueue(QueueType::VersionBulletin, notice, [seen] { Preferences::Set("VersionBulletinTime", seen); });
  }
  if (notice->Is(NoticeLayout::Announcement) && !ZqUtil::NotShowNotice) ShowInQueue(QueueType::Board, notice);
  // Activities share the queue kind of the version news, while announcements have their own.
  if (notice->Is(NoticeLayout::Activity)) ShowInQueue(QueueType::VersionBulletin, notice);
}

}  // namespace

// Rebuilds the list of notices from the server's answer and queues those that should come up by
// themselves. A notice has to fit both the version and the channel of this build. Login
// backgrounds are set aside for the player, and the others stay in the list, where the settings
// window finds them too.
void NetRec::Receive_CallBoardList(std::string_view, const Ptr<BoardRes>& board) {
  constexpr int firstCatches = 2;
  using Board = CallBorad_QueueData;
  b_ShouldDLImg = false;
  // Cleared before the answer is looked at, so a missing answer leaves an empty list, which the
  // settings window reports as a failed connection if nothing can be shown.
  Board::CallBoardDatas.clear();
  m_CurrTime = ToolTime::SerTimeNewest;
  if (!board) return;
  for (const Border& told : board->newannouncements) {
    const Ptr<CallItemData> notice = Made(told);
    if (!IsFor(BuildManagerS::GetInnerVersion(), told.versionLimit.type, notice->apk_version) ||
        !IsFor(BuildManagerS::GetChannelId(), told.channelLimit.type, notice->channelid)) {
      continue;
    }
    notice->Is(NoticeLayout::LoginBackground) ? KeepLoginBackground(told) : Board::CallBoardDatas.push_back(notice);
  }
  ZqUtil::IsShowNotice();
  // Has to follow the filling of CallBoardDatas and precede the loop below, which reads the list
  // of usable notices made here.
  Board::CreatNewListData();
  // Nothing comes up by itself before the third catch, unless the tutorial is skipped. The list is
  // ready all the same for whoever opens the board.
  if (zq_UserInfo::UserData()->m_nCatchCnt > firstCatches || GoUtilS::IsSkipTut()) {
    for (const Ptr<CallItemData>& notice : Board::CanUseBoardDatas) QueueNotice(notice);
  }
  // Asks about the list as it was sent: one whose notices were all left out above does not count
  // as empty.
  if (board->newannouncements.empty()) zq_UserInfo::Instance().firstInGame = false;
}

bool NetRec::CompareIsHave(const std::vector<std::string>& list, int value) {
  // Compared as numbers, so each entry of the list is converted first.
  return std::ranges::any_of(list, [value](const std::string& text) { return Text::ToInt(text) == value; });
}

// A bar stands for a space in the server's texts: "a|b" becomes "a b".
std::string NetRec::SetContent(std::string_view data) { return Text::Replace(data, "|", " "); }

void NetRec::DogReceive_CDKFind(std::string_view strTransCode, const Ptr<exchangeResponse>& resp,
                                const Ptr<ErrorBeans>& error) {
  // Listeners are told under the code of the request. An error takes precedence over the response,
  // and the flag tells them which of the two they hold.
  error ? zq_EventManager::Notify(strTransCode, {false, error}) : zq_EventManager::Notify(strTransCode, {true, resp});
}

void NetRec::NeedUpdateApk(std::string_view text, std::string_view url, int i) {
  static constexpr std::string_view stores[] = {
      "baidu", "qihoo", "oppo",  "nearme.gamecenter", "mi", "m4399", "huawei", "uc", "wdj", "yybb", "mz", "fsk",
      "vivo",  "anzhi", "alipay"};
  SingleView<ViewTiny_SyncPrompt>::Instance()->Show(
      text.empty() ? BuiltIn("客户端版本过旧，请更新至最新版", "This version is too old. Please update it.",
                             "Versi ini sudah lama. Perbarui dulu.")
                   : text,
      [url = std::string(url)] {
        Time::scale(0);
        // The channel has to match a name in full. On any other channel the button just ends the
        // game, without opening the address.
        if (std::ranges::count(stores, BuildManagerS::GetChannelNew()) > 0) {
          Device::OpenAddress(url);
        }
        Device::Quit();
      },
      i);
  // Does not wait for an answer to the prompt.
  SingleIOSPluginS::GoToAppStore();
}

// The device asks with which of its stores; the named one is only a wish.
void NetRec::RateToOther(std::string_view appPkg, std::string_view) {
  Device::OpenAddress("market://details?id=" + std::string(appPkg));
}

}  // namespace game
