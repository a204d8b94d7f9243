// What the server pushes of the chat, and a way to say something without the window.
#include "core/Debugger.h"
#include "engine/json.h"
#include "engine/letters.h"
#include "net/session/Ask.h"
#include "net/session/CommonRes.h"
#include "net/transport/records/SocialRecords.h"
#include "player/zq_UserInfo.h"
#include "social/StandIns.h"
#include "social/chat/ViewTiny_ChatSystem.h"
#include "social/chat/zq_Chat.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

struct zq_ChatPush : CommonRes {
  void DoRes(const Content& content) override {
    // Missing content is read as empty text, and a push from which no line can be read is dropped
    // before any list is touched.
    const Ptr<zq_ChatPushData> line = FromJson<zq_ChatPushData>(content.value_or(""));
    if (!line) return;
    // The server doesn't know in which language the others speak.
    line->Word = StandIn::Is(line->UID) ? LocalizationFishS::Get(line->Word) : Letters::Plain(line->Word);
    // Stored before it is shown, with its text already turned: the next call does nothing without
    // a window, and one made later takes its lines from this store.
    zq_UserInfo::AddWorldListData(line);
    ViewTiny_ChatSystem::AddWorldChat(*line);
  }
};

struct zq_SystemChatPush : CommonRes {
  void DoRes(const Content& content) override {
    const Ptr<zq_SysPushData> line = FromJson<zq_SysPushData>(content.value_or(""));
    if (!line) return;
    // Turned once here, so that the list and the window get the same finished text.
    const std::string text = LocalizationFishS::Get(line->SysString);
    zq_UserInfo::AddSystemListData(text);
    ViewTiny_ChatSystem::AddSystemChat(text);
  }
};

REGISTER(zq_ChatPush, CommonRes)
REGISTER(zq_SystemChatPush, CommonRes)

void zq_Chat::ChatLobby(const std::string& message) {
  // The answer only goes to the log, and only with a message in it; nothing here adds it to the
  // lists.
  Ask<proto::ReqChatLobby, ResChatLobbyInfo>(message, [](const ResChatLobbyInfo& answer) {
    if (!answer.Message.empty()) Debugger::Log(answer.NickName + ": " + answer.Message);
  });
}

}  // namespace game
