// What the server pushes about mail and chat.
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/json.h"
#include "engine/log.h"
#include "net/session/CommonRes.h"
#include "net/transport/records/SocialRecords.h"
#include "player/zq_UserInfo.h"
#include "social/mails.h"

namespace game {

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

// --- Chat

struct zq_ChatPush : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};
struct zq_SystemChatPush : CommonRes {
  void DoRes(const Content&) override { NOT_BUILT(); }
};

REGISTER(MailPush, CommonRes)
REGISTER(MailPushs, CommonRes)
REGISTER(zq_ChatPush, CommonRes)
REGISTER(zq_SystemChatPush, CommonRes)

}  // namespace game
