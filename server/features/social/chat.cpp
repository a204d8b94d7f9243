// What players say to all. Nothing of it is kept.
#include "engine/text.h"
#include "net/transport/records/SocialRecords.h"
#include "player/save/ProfileSave.h"
#include "player/save/SaveData.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// As the game lets a player write it.
std::string Line(std::string_view text) {
  std::u32string letters = Text::ToUtf32(text);
  std::erase_if(letters, [](char32_t letter) { return letter < ' ' || letter == 0x7F; });
  return Text::Cut16(Text::FromUtf32(letters), 0, static_cast<std::size_t>(Limits().ChatCharLtd));
}

// Who speaks is the player of the connection, whatever the request says.
ResChatState Say(Request& request) {
  const auto said = FromJson<ReqChatLobbyInfo>(request.text);
  const std::string line = Line(said ? said->Message : "");
  if (Text::Trim(line).empty()) return {1};
  const SettingInfo& speaker = *request.save.SettingInfo;
  const zq_ChatPushData push{request.player.UID, speaker.Head, speaker.Name, line, request.save.Base.Level};
  request.realm.PushToAll("zq_ChatPush", ToJson(push));
  return {1};
}

const Answers answers = {{requests::ReqChatLobby, Say}};

}  // namespace

}  // namespace game::server
