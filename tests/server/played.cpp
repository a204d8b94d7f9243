// Apart from its header: what turns a whole save into text takes seconds to compile.
#include "server/played.h"

#include "platform/Till.h"
#include "player/F2_SaveDataS.h"
#include "server/features/payment/payments.h"

namespace game {

// --- The server

ServedPeer::ServedPeer() {
  // The realm asks this peer who is here and hands it what is to be pushed.
  realm.lines = this;
  Till::Use(server::KeptSecret(realm) + "@test");
  // The handler looks at self for each notice, so once the peer is gone a notice gets empty text.
  Till::server = [self = Ref<ServedPeer>(this)](const std::string& notice) {
    return self ? server::TakeNotice(self->realm, notice, ToolTime::SerTimeNewest) : "";
  };
}

void ServedPeer::Send(const Ptr<SprotoTypeBase>& msg, const std::type_info& type) {
  ScriptedPeer::Send(msg, type);
  // The tag is used up before the early return, so NextTag stays in step with what the game has
  // sent even while the peer is silent.
  const int tag = m_tag++;
  const SprotoTypeBase& message = *msg;
  const RequestRow* const request = Catalogue::Find(PeerManager::Instance().MsgMeta.GetByType(typeid(message)).id);
  if (isSilent || !request) return;
  if (request->name == std::string_view("ReqConnection")) replies.TellSave(player, ToolTime::SerTimeNewest);
  if (*request->reply) Reply(*request, msg.As<TextMessage>()->Data(), tag);
  realm.Deliver();  // before the answer to what is asked next
}

void ServedPeer::Reply(const RequestRow& request, const std::string& asked, int tag) {
  // The server acts here, before chance decides about the answer: when that is lost, the save has
  // changed all the same.
  TextMessage reply(replies.For(player, request, asked, ToolTime::SerTimeNewest));
  reply.DA(std::to_string(tag));
  const bool isSafe = !losesRepeated && asked.find("repack") != asked.npos;
  // Holds the reply by value, because After may run it when the local one is gone.
  const auto answer = [this, name = request.reply, reply] { Post(name, reply); };
  if (losesOneIn == 0 || isSafe || Random::Range(0, losesOneIn) != 0) return answer();
  if (Random::Range(0, 2) == 0) After(Random::Range(0.5F, 7.0F), {this, answer});
}

void ServedPeer::Post(const char* messageClass, const TextMessage& message) {
  PostStream(Catalogue::MessageId(messageClass), std::make_shared<Bytes>(SprotoPack::pack(message.encode())));
}

void ServedPeer::Tell(int, const std::string& handler, const std::string& content) {
  Post("ResCommon", TextMessage(ToJson(ResCommonData{handler, content})));
}

// --- The player

void PlayedWindows::Play(const std::function<void(SaveData&)>& change) {
  LoadPlayer();
  // The clock comes before NewSave, which reads it. The new save replaces the UID too, so that is
  // put back. The level is worked out after the change, so a test can't set Base.Level through it.
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12);
  save() = server::NewSave(peer().tables, ToolTime::SerTimeNewest);
  save().UID = peer().player.UID;
  if (change) change(save());
  save().Base.Level = server::LevelOf(peer().tables, save());
  Reload();
}

// The way through JSON gives the game a save of its own, so what it changes there doesn't reach
// the server's.
void PlayedWindows::Reload() { zq_UserInfo::Instance().LoadWithNet(*FromJson<SaveData>(ToJson(save()))); }

void PlayedWindows::LogIn() {
  ReqAccount account;
  account.UID = peer().player.UID;
  F2_SaveDataS::ParseAccount(peer().replies.LogIn(account, ToolTime::SerTimeNewest));
  zq_UserInfo::Instance().LoadWithNet(*F2_SaveDataS::saveData);
}

}  // namespace game
