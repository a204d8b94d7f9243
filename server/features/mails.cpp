// The mailbox, which is empty.
#include "net/transport/records/SocialRecords.h"
#include "server/Answers.h"

namespace game::server {

namespace {

ResMailInfo Tell(Request& request) {
  ResMailInfo mails;
  mails.MailInfo.emplace();
  if (request.save.MailInfo) {
    for (const auto& [id, state] : *request.save.MailInfo) mails.MailInfo->Set(id, state);
  }
  return mails;
}

const Answers answers = {{requests::ReqUpdateMailInfo2, Tell}, {requests::ReqLoadMailData, Tell}};

}  // namespace

}  // namespace game::server
