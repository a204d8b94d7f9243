// A player whose requests the server's own answers reply to, without a network: the normal way to test a feature from
// the tap to the bag. Scripted replies (ScriptedPeer) are for refusals, silence and the order of messages.
//
//   TEST_F(PlayedWindows, AnOrderIsPaid) {
//     Play([](SaveData& save) { save.Base.FishCoin = 500; });
//     …
//     Press<Make>("btn_Buy");
//     EXPECT_EQ(68, save().Base.FishCoin);      what the server keeps; zq_UserInfo has what the game made of it
//   }
#pragma once

#include "core/ToolTime.h"
#include "platform/Till.h"
#include "player/F2_SaveDataS.h"
#include "player/windows.h"
#include "server/Replies.h"
#include "server/features/payment/payments.h"
#include "server/players/Rules.h"

namespace game {

class ServedPeer : public ScriptedPeer, private server::Lines {
 public:
  server::Tables tables = server::Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json");
  server::Chance chance{1};
  server::Players players{""};
  server::Player& player = players.Add();
  bool isSilent = false;
  int losesOneIn = 0;          // answers; some come late after all
  bool losesRepeated = false;  // also those to repeated requests
  server::Realm realm{players, tables, chance};
  server::Replies replies{realm};

  ServedPeer() {
    realm.lines = this;
    Till::Use("secret@test");
    Till::server = [self = Ref<ServedPeer>(this)](const std::string& notice) {
      return self ? server::TakeNotice(self->realm, notice, "secret", ToolTime::SerTimeNewest) : "";
    };
  }
  int NextTag() const override { return m_tag; }
  // What is due by the game's clock is done in the next frame; so is what the server tells unasked.
  void Tick() override {
    ScriptedPeer::Tick();
    if (!isSilent) realm.Pass(ToolTime::SerTimeNewest);
  }

 protected:
  void Send(const Ptr<SprotoTypeBase>& msg, const std::type_info& type) override {
    ScriptedPeer::Send(msg, type);
    const int tag = m_tag++;
    const SprotoTypeBase& message = *msg;
    const RequestRow* const request = Catalogue::Find(PeerManager::Instance().MsgMeta.GetByType(typeid(message)).id);
    if (isSilent || !request) return;
    if (request->name == std::string_view("ReqConnection")) replies.TellSave(player, ToolTime::SerTimeNewest);
    if (!*request->reply) return;
    const std::string asked = msg.As<TextMessage>()->Data();
    TextMessage reply(replies.For(player, *request, asked, ToolTime::SerTimeNewest));
    reply.DA(std::to_string(tag));
    const bool isSafe = !losesRepeated && asked.find("repack") != asked.npos;
    const auto answer = [this, request, reply] { Post(request->reply, reply); };
    if (losesOneIn == 0 || isSafe || Random::Range(0, losesOneIn) != 0) return answer();
    if (Random::Range(0, 2) == 0) After(Random::Range(0.5F, 7.0F), {this, answer});
  }

 private:
  int m_tag = 1;
  void Post(const char* messageClass, const TextMessage& message) {
    PostStream(Catalogue::MessageId(messageClass), std::make_shared<Bytes>(SprotoPack::pack(message.encode())));
  }
  std::vector<int> Here() const override { return {player.UID}; }
  void Tell(int, const std::string& handler, const std::string& content) override {
    Post("ResCommon", TextMessage(ToJson(ResCommonData{handler, content})));
  }
};

class PlayedWindows : public PlayerWindows {
 protected:
  PlayedWindows() : PlayerWindows(&ScriptedPeer::New<ServedPeer>) { Play(); }

  // Begins, or begins anew, with the game's tables and the save of a new player, changed as the test needs it.
  void Play(const std::function<void(SaveData&)>& change = {}) {
    LoadPlayer();
    ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12);
    save() = server::NewSave(peer().tables, ToolTime::SerTimeNewest);
    save().UID = peer().player.UID;
    if (change) change(save());
    save().Base.Level = server::LevelOf(peer().tables, save());
    zq_UserInfo::Instance().LoadWithNet(*FromJson<SaveData>(ToJson(save())));
  }

  // What a login does on both sides.
  void LogIn() {
    ReqAccount account;
    account.UID = peer().player.UID;
    F2_SaveDataS::ParseAccount(peer().replies.LogIn(account, ToolTime::SerTimeNewest));
    zq_UserInfo::Instance().LoadWithNet(*F2_SaveDataS::saveData);
  }

  SaveData& save() const { return peer().player.Data; }
  ServedPeer& peer() const { return dynamic_cast<ServedPeer&>(*server); }
};

}  // namespace game
