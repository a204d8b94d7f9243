// What the server tells of what others do about friendship.
#include "engine/json.h"
#include "net/session/CommonRes.h"
#include "social/FriendList.h"
#include "social/friends/ViewTiny_Friends.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// Shows what has changed, in the window if it is open.
void Show(void (ViewTiny_Friends::*change)()) {
  // The handlers change FriendList before they come here, since the window reads its rows from
  // those lists. The news is shown in either case, while `change` runs only on a window that is
  // open, as Living() is dereferenced without a further test.
  FriendList::ShowNews();
  if (SingleView<ViewTiny_Friends>::IsLifeOn(true)) (*SingleView<ViewTiny_Friends>::Living().*change)();
}

// Who has done something; none when the push doesn't say.
Ptr<FriendInfo> Sender(const CommonRes::Content& content) {
  // A push without a body, or with a UID of 0 or less, gives null, and each handler then returns
  // before it touches a list.
  const Ptr<FriendInfo> who = FromJson<FriendInfo>(content.value_or(""));
  return who && who->UID > 0 ? who : nullptr;
}

}  // namespace

struct PushFriendWait : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<FriendInfo> who = Sender(content);
    if (!who) return;
    FriendList::AddWaiting(who);
    Show(&ViewTiny_Friends::JustWait);
  }
};

struct PushFriendAgree : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<FriendInfo> who = Sender(content);
    if (!who) return;
    FriendList::AddFriend(who);
    Show(&ViewTiny_Friends::JustAgree);
  }
};

struct PushFriendEnergy : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<FriendInfo> gift = Sender(content);
    if (!gift) return;
    FriendList::AddGift(gift);
    Show(&ViewTiny_Friends::JustGiveEnergy);
  }
};

struct PushFriendDelete : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<FriendInfo> who = Sender(content);
    if (!who) return;
    // A deletion needs only the UID. It doesn't go through Show, so ShowNews isn't called for it;
    // an open window gets JustDelete instead.
    FriendList::RemoveFriends({who->UID});
    if (SingleView<ViewTiny_Friends>::IsLifeOn(true)) SingleView<ViewTiny_Friends>::Living()->JustDelete();
  }
};

struct PushFriendReject : CommonRes {
  void DoRes(const Content& content) override {
    // Only the list is changed here: no news is shown and no window is called.
    if (const Ptr<FriendInfo> who = Sender(content)) FriendList::RemoveApplyList(who->UID);
  }
};

REGISTER(PushFriendWait, CommonRes)
REGISTER(PushFriendAgree, CommonRes)
REGISTER(PushFriendEnergy, CommonRes)
REGISTER(PushFriendDelete, CommonRes)
REGISTER(PushFriendReject, CommonRes)

}  // namespace game
