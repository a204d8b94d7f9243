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

  ServedPeer();
  int NextTag() const override { return m_tag; }
  // What is due by the game's clock is done in the next frame; so is what the server tells unasked.
  void Tick() override {
    ScriptedPeer::Tick();
    if (!isSilent) realm.Pass(ToolTime::SerTimeNewest);
  }

 protected:
  void Send(const Ptr<SprotoTypeBase>& msg, const std::type_info& type) override;

 private:
  int m_tag = 1;
  void Reply(const RequestRow& request, const std::string& asked, int tag);
  void Post(const char* messageClass, const TextMessage& message);
  std::vector<int> Here() const override { return {player.UID}; }
  void Tell(int, const std::string& handler, const std::string& content) override;
};

class PlayedWindows : public PlayerWindows {
 protected:
  PlayedWindows() : PlayerWindows(&ScriptedPeer::New<ServedPeer>) { Play(); }

  // Begins, or begins anew, with the game's tables and the save of a new player, changed as the test needs it.
  void Play(const std::function<void(SaveData&)>& change = {});

  // The game takes over what the server keeps now.
  void Reload();
  // What a login does on both sides.
  void LogIn();

  SaveData& save() const { return peer().player.Data; }
  ServedPeer& peer() const { return dynamic_cast<ServedPeer&>(*server); }
};

}  // namespace game
