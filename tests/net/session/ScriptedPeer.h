// A game server without a network, for tests of what asks and gets answers:
//
//   const Ref<ScriptedPeer> server = ScriptedPeer::New();      with a session that is in the game
//   … NetLogin::Req(…) …
//   server->Answer<proto::ResSign>(1, ToJson(reward));
//
// An answer is delivered in the next frame.
#pragma once

#include <cmath>

#include "engine/json.h"
#include "engine/testing.h"
#include "net/session/NetLogin.h"
#include "net/session/URL.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/wire/Envelopes.h"

namespace game {

class ScriptedPeer : public NetworkPeer {
 public:
  template <class Peer = ScriptedPeer>
  static Ref<Peer> New() {
    drive::Frames();
    URL::Use(ServerMode::OnlineRealease, "127.0.0.1:1");  // so that the session makes no connection of its own
    const Ref<Node> node = Node::New("net");
    const Ref<Peer> peer = node->Add<Peer>();
    node->Add<NetLogin>()->peer = peer;
    NetLogin::EConnStage = NetConnStage::Game;
    drive::Frames();
    peer->Taken();
    return peer;
  }

  bool Valid() const override { return valid; }
  void ErrDeal() override { Note("error"); }
  void SocketReConnect(bool) override { Note("reconnect"); }

  template <class Reply>
  void Answer(int state, std::string arg1 = "", std::string arg2 = "") {
    const ResponseM answer{"", Ptr<ResMsg>::New(state), {DataType{{}, {}, std::move(arg1), std::move(arg2)}}};
    AnswerText<Reply>(ReplyText::Wrap(ToJson(answer)));
  }
  template <class Reply>
  void AnswerText(const std::string& data) {
    PostStream(IdOf<Reply>(), std::make_shared<Bytes>(SprotoPack::pack(TextMessage(data).encode())));
  }
  template <class Event>
  void Happens() {
    PostStream(IdOf<Event>(), nullptr);
    drive::Frames(2);
  }

  // What was sent and done since the last call, with its second: "Sign 0".
  std::vector<std::string> Taken() {
    start = Time::real();
    return std::exchange(notes, {});
  }
  void Note(const std::string& what) {
    notes.push_back(what + " " + std::to_string(std::lround(Time::real() - start)));
  }

  bool valid = true;
  std::string last;  // the text of the last request

 protected:
  void Send(const Ptr<SprotoTypeBase>& msg, const std::type_info&) override {
    if (msg.As<proto::ReqGetServerTime>()) return;  // the start-up object asks now and then
    const SprotoTypeBase& message = *msg;
    last = msg.As<TextMessage>()->Data();
    Note(PeerManager::Instance().MsgMeta.GetByType(typeid(message)).name.substr(std::string("proto.Req").size()));
  }

 private:
  template <class T>
  static std::uint32_t IdOf() {
    return PeerManager::Instance().MsgMeta.GetByType<T>().id;
  }
  double start = 0;
  std::vector<std::string> notes;
};

}  // namespace game
