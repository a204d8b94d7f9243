/*
 * Shows one recommended player and sends him a request. Whether he has been asked is read from
 * FriendList::ListApplyInfo and not kept in the row, so a row that is filled again shows the right
 * button. A successful request adds him to that list and then refreshes the row.
 */
#include "social/friends/FriendRecItem.h"

#include <algorithm>

#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "net/transport/records/SocialRecords.h"
#include "player/avatar/LoadHeadImage.h"
#include "social/FriendList.h"
#include "social/friends/notices.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {

REGISTER(FriendRecItem, Component)

void FriendRecItem::OnCreated() { m_btnAdd->onClick = {this, &FriendRecItem::Apply}; }

void FriendRecItem::Init(const Ptr<FriendRec>& recInfo) {
  _recInfo = recInfo;
  m_lblName->text(recInfo->Name);
  m_lblLv->text(std::to_string(recInfo->Lv));
  LoadHeadImage::ShowHead(m_texHead, recInfo->UID, zq_SettingData::AvatarOf(recInfo->Head));
  ShowState();
}

void FriendRecItem::ShowState() {
  const int uid = _recInfo->UID;
  const bool isAsked =
      std::ranges::any_of(FriendList::ListApplyInfo, [uid](const auto& one) { return one->UID == uid; });
  m_btnAdd->node()->active(!isAsked);
  m_btnHadAdd->node()->active(isAsked);
}

void FriendRecItem::Apply() {
  // The record is kept apart from the row, which may show somebody else, or be gone, when the
  // answer comes.
  FriendList::Apply(_recInfo->UID, [row = Ref(this), one = _recInfo](const ResFriend& answer) {
    if (answer.State == FriendState::Nobody) return FriendNotices::Show("_NotExistUser");
    if (answer.State != FriendState::Done) {
      ViewTiny_CommonPrompt::InstantiateSimple("_AddFriendsFail", {}, {answer.State});
      return;
    }
    // Made from the recommendation, as the answer isn't used for it. It must be in the list before
    // ShowState looks there for him.
    FriendList::ListApplyInfo.push_back(
        Ptr<FriendInfo>::New(FriendInfo{one->UID, one->Lv, one->Head, one->Name, 0, "", 0, 0}));
    FriendNotices::Show("_HaveApply");
    if (row) row->ShowState();
  });
}

}  // namespace game
