// What the server pushes about mail, friends and chat.
#include <algorithm>

#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/json.h"
#include "engine/log.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/CommonRes.h"
#include "net/transport/records/SocialRecords.h"
#include "player/zq_UserInfo.h"
#include "social/FriendList.h"
#include "social/mails.h"

namespace game {

namespace {

using Friends = std::vector<Ptr<FriendInfo>>;

Ptr<FriendInfo> Sender(const CommonRes::Content& content) { return FromJson<FriendInfo>(content.value_or("")); }

void Remove(Friends& list, const FriendInfo& who) {
  std::erase_if(list, [&who](const Ptr<FriendInfo>& one) { return one->UID == who.UID; });
}

void Add(Friends& list, const CommonRes::Content& content) {
  const Ptr<FriendInfo> who = Sender(content);
  if (!who) return;
  list.push_back(who);
  if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->FriendBtnShine(true);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->FriendBtnShine(true);
}

}  // namespace

// --- Mail

struct MailPush : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<ResAddSingleMail> mail = FromJson<ResAddSingleMail>(content.value_or(""));
    if (!mail || !ZqUtil::TakeMails(R"({"MailData":[)" + mail->MailData.text + "]}")) return;
    const Ptr<MailInfo> state = mail->MailInfo ? mail->MailInfo : Ptr<MailInfo>::New();
    zq_UserInfo::m_dicMailInfo.Set(zq_GameData::m_dicMailData.keys().back(), state);
    ZqUtil::ShowMailTips();
  }
};
struct MailPushs : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<ResMailInfo> mails = FromJson<ResMailInfo>(content.value_or(""));
    if (!mails) return;
    ZqUtil::TakeMails(*content);
    if (!mails->MailInfo) return;
    for (const auto& [id, state] : *mails->MailInfo) {
      if (!zq_UserInfo::m_dicMailInfo.contains(id))
        zq_UserInfo::m_dicMailInfo.Add(id, state ? state : Ptr<MailInfo>::New());
    }
    ZqUtil::ShowMailTips();
  }
};

// --- Friends

struct PushFriendWait : CommonRes {
  void DoRes(const Content& content) override { Add(FriendList::ListWaitAgreeInfo, content); }
};
struct PushFriendEnergy : CommonRes {
  void DoRes(const Content& content) override { Add(FriendList::ListFriendsEnergy, content); }
};
struct PushFriendAgree : CommonRes {
  void DoRes(const Content& content) override {
    Add(FriendList::ListFriendsInfo, content);
    std::ranges::sort(FriendList::ListFriendsInfo, {}, [](const Ptr<FriendInfo>& one) {
      return std::pair(one->IsRead, one->UID);  // the new ones first
    });
  }
};
struct PushFriendDelete : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<FriendInfo> who = Sender(content);
    if (!who) return;
    Remove(FriendList::ListFriendsInfo, *who);
    Remove(FriendList::ListApplyInfo, *who);
  }
};
struct PushFriendReject : CommonRes {
  void DoRes(const Content& content) override {
    if (const Ptr<FriendInfo> who = Sender(content)) Remove(FriendList::ListApplyInfo, *who);
  }
};

// --- Chat

struct zq_ChatPush : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
struct zq_SystemChatPush : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};

REGISTER(MailPush, CommonRes)
REGISTER(MailPushs, CommonRes)
REGISTER(PushFriendWait, CommonRes)
REGISTER(PushFriendAgree, CommonRes)
REGISTER(PushFriendEnergy, CommonRes)
REGISTER(PushFriendDelete, CommonRes)
REGISTER(PushFriendReject, CommonRes)
REGISTER(zq_ChatPush, CommonRes)
REGISTER(zq_SystemChatPush, CommonRes)

}  // namespace game
