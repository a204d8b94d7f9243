// The numbers for orders that wait on this device.
#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/Ask.h"
#include "payment/orders/HttpPayCtrl.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

constexpr std::string_view kMark = "\xEF\xBB\xBF";  // that it is UTF-8
constexpr std::size_t kFew = 3;
constexpr int kRefill = 6;

// Without SetData it is -1, and the file then lies in a folder of that name.
int Player() { return zq_UserInfo::SetData ? zq_UserInfo::SetData->IPlayerID() : -1; }

std::string FolderOf(int player) { return Resources::dataFolder() + "/" + std::to_string(player); }
std::string FileOf(int player) { return FolderOf(player) + "/od.wtf"; }

}  // namespace

// Makes the current player the owner of the list: _UserId names the file that later saves write
// to. A missing file gives an empty list, and so does one that can't be parsed, which is deleted
// first.
void HttpPayCtrl::_LoadLocalOrder() {
  _UserId = Player();
  _localOrder = nullptr;
  const std::string file = FileOf(_UserId);
  if (const auto content = Files::ReadText(file)) {
    _localOrder = FromJson<LocalOrder>(*content);
    if (!_localOrder) {
      Debugger::LogError("localPrder ParseErr:" + file);
      Files::Delete(file);
    }
  }
  if (!_localOrder) _localOrder = Ptr<LocalOrder>::New();
}

void HttpPayCtrl::_NeedOrder() {
  // Counted before a number is taken: with four left nothing is asked, with three left six more
  // are, while the current order still gets one of the three.
  if (_localOrder && _localOrder->listUnUse.size() <= kFew) GetOrderList(kRefill);
}

void HttpPayCtrl::GetOrderList(int iNeedOrderNum) {
  const Arguments what = {{"UserID", std::to_string(_UserId)},
                          {"ChannelID", std::to_string(BuildManagerS::GetChannelId())},
                          {"Count", std::to_string(iNeedOrderNum)},
                          {"Level", std::to_string(zq_UserInfo::UserData()->m_nLevel())},
                          {"Version", std::to_string(BuildManagerS::GetInnerVersion())}};
  game::Ask<proto::ReqGetOrderList, std::vector<std::string>>(
      what, {this, [this, player = _UserId](const std::vector<std::string>& ids) {
               if (player != _UserId) return;  // somebody else plays by now
               // New numbers go behind those still left, as _TryUnuseOrder takes from the front.
               _localOrder->listUnUse.insert(_localOrder->listUnUse.end(), ids.begin(), ids.end());
               _AutoSaveLocalOrder();
             }});
}

void HttpPayCtrl::TestGetOrderList() {
  game::Ask<proto::ReqGetOrderList, std::string>(
      {{"UserID", "1"}, {"ChannelID", "8000"}, {"Count", "2"}, {"Level", "2"}, {"Version", "123"}}, {});
}

// Takes the oldest number off the list. It returns an empty string when no list was ever loaded or
// when the list has run out; numbers that _NeedOrder's request brings afterwards serve a later
// call.
std::string HttpPayCtrl::_TryUnuseOrder() {
  if (!_localOrder) return "";
  if (Player() != _UserId) _LoadLocalOrder();  // the numbers are another player's
  _NeedOrder();
  // Bound only after the possible reload, which replaces _localOrder and would leave an earlier
  // reference dangling.
  std::vector<std::string>& ids = _localOrder->listUnUse;
  if (ids.empty()) return "";
  const std::string id = ids.front();
  ids.erase(ids.begin());
  // Saved before the number is handed out, so that a restart doesn't find it in the file and give
  // it again.
  _AutoSaveLocalOrder();
  return id;
}

void HttpPayCtrl::_AutoSaveLocalOrder() const {
  if (!_localOrder) return;
  const bool isSaved =
      Files::MakeFolder(FolderOf(_UserId)) && Files::Write(FileOf(_UserId), std::string(kMark) + ToJson(*_localOrder));
  if (isSaved) return;
  Debugger::LogError("order存到本地错误" + FileOf(_UserId));
  Files::Delete(FileOf(_UserId));  // the old list would give a number twice, and who pays under it gets nothing
}

}  // namespace game
