// What the server pushes about mail, friends and chat.
#include "engine/log.h"
#include "net/session/CommonRes.h"

namespace game {

struct MailPush : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
struct MailPushs : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
struct PushFriendWait : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
struct PushFriendAgree : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
struct PushFriendEnergy : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
struct PushFriendDelete : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
struct PushFriendReject : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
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
