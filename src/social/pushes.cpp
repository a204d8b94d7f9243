// What the server pushes about mail.
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/json.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/CommonRes.h"
#include "net/transport/records/SocialRecords.h"
#include "player/zq_UserInfo.h"
#include "social/mail/ViewTiny_Mail.h"
#include "social/mails.h"

namespace game {

// Only the harbour tells of it; what comes at the water as well is a MailPushs.
struct MailPush : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<ResAddSingleMail> mail = FromJson<ResAddSingleMail>(content.value_or(""));
    // The single mail is wrapped as a list of one, the form that TakeMails reads. False means that
    // nothing was added, and then the line that takes the last key must not run, or it would give
    // the state to another mail.
    if (!mail || !ZqUtil::TakeMails(R"({"MailData":[)" + mail->MailData.text + "]}")) return;
    const Ptr<MailInfo> state = mail->MailInfo ? mail->MailInfo : Ptr<MailInfo>::New();
    // Counts on the mail that was just added being the last key.
    zq_UserInfo::m_dicMailInfo.Set(zq_GameData::m_dicMailData.keys().back(), state);
    if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->LoadMailTips();
    ViewTiny_Mail::Refresh();
  }
};
struct MailPushs : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<ResMailInfo> mails = FromJson<ResMailInfo>(content.value_or(""));
    if (!mails) return;
    // The result isn't needed here, because the states carry their own ids.
    ZqUtil::TakeMails(*content);
    if (!mails->MailInfo) return;
    for (const auto& [id, state] : *mails->MailInfo) {
      // A state that is already known stays, so a push can't turn a letter that was read back into
      // an unread one.
      if (!zq_UserInfo::m_dicMailInfo.contains(id))
        zq_UserInfo::m_dicMailInfo.Add(id, state ? state : Ptr<MailInfo>::New());
    }
    ZqUtil::ShowMailTips();
    ViewTiny_Mail::Refresh();
  }
};

REGISTER(MailPush, CommonRes)
REGISTER(MailPushs, CommonRes)

}  // namespace game
