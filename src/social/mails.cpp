/*
 * Keeps the known mails and the player's reading state in step with the server. UpdateMailInfo
 * sends the ids of the known mails, and OnUpdated passes the answer to TakeMails, which fills
 * zq_GameData::m_dicMailData, before it replaces zq_UserInfo::m_dicMailInfo. Only then are the
 * hints and the mail windows refreshed, so that they see both maps in their new state.
 */
#include "social/mails.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/registry/DataText.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/text.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/Ask.h"
#include "net/transport/records/SocialRecords.h"
#include "player/save/ProfileSave.h"
#include "player/zq_UserInfo.h"
#include "social/mail/ViewTiny_Mail.h"
#include "social/mail/ViewTiny_MailContent.h"

namespace game {

namespace {

void OnUpdated(const std::string& answer) {
  ZqUtil::TakeMails(answer);
  const Ptr<ResMailInfo> mails = FromJson<ResMailInfo>(answer);
  // The whole state is replaced, so ids that the answer leaves out are gone. An answer without
  // states keeps the old ones.
  if (mails && mails->MailInfo) zq_UserInfo::m_dicMailInfo = *mails->MailInfo;
  ZqUtil::ShowMailTips();
  ViewTiny_Mail::Refresh();
  ViewTiny_MailContent::Refresh();
}

}  // namespace

bool ZqUtil::TakeMails(const std::string& answer, bool areAll) {
  std::string problem;
  const DataText text(answer, problem);
  if (!problem.empty()) {
    Debugger::LogError("The mails can't be read: " + problem);
    return false;
  }
  // Cleared only after the answer could be read, so a broken one doesn't empty the mailbox.
  if (areAll) zq_GameData::m_dicMailData.clear();
  // Counted after the clearing: with areAll, one accepted mail is enough for true, even if there
  // were more before.
  const std::size_t before = zq_GameData::m_dicMailData.size();
  for (const DataRow& row : text.rows("MailData")) {
    const Ptr<zq_MailData> mail = ReadRow<zq_MailData>(row);
    // A known mail keeps its first text, and a repeated id within one answer is skipped too.
    if (zq_GameData::m_dicMailData.contains(mail->MailID)) continue;
    if (!zq_GameData::GetIsRewardWorldBoosOrRaceMail(mail)) zq_GameData::m_dicMailData.Add(mail->MailID, mail);
  }
  return zq_GameData::m_dicMailData.size() > before;
}

bool ZqUtil::HasNewMail() {
  return std::ranges::any_of(zq_UserInfo::m_dicMailInfo, [](const auto& entry) {
    const Ptr<MailInfo>& mail = entry.second;
    return mail && mail->Delete == 0 && mail->Expired == 0 && mail->Read == 0;
  });
}

void ZqUtil::ShowMailTips() {
  if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->LoadMailTips();
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->LoadMailTips();
}

void ZqUtil::UpdateMailInfo() {
  Arguments::Values known;
  for (const auto& [id, mail] : zq_GameData::m_dicMailData) known.Set(id, Text::Int(id));
  Ask<proto::ReqUpdateMailInfo2, std::string>(known, &OnUpdated);
}

}  // namespace game
