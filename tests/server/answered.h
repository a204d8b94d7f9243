// The server's features, asked without a connection, at a time of the test's choice and with the game's tables.
//
//   struct Contests : Answered {
//     Contests() : Answered({2024, 3, 7, 11}) { player.Data.Base.Level = 20; }
//   };
//   Ask<ResCommon>(requests::ReqFishingResult, {{"fid", fid}})
#pragma once

#include <gmock/gmock.h>

#include "server/Answers.h"
#include "server/Replies.h"
#include "server/players/Rules.h"

namespace game::server {

class Answered : public ::testing::Test {
 protected:
  explicit Answered(DateTime now, Tables tables = Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json"))
      : tables(std::move(tables)), now(now) {
    player.Data = NewSave(this->tables, now);
  }
  // With a new save of this level.
  Player& NewPlayer(int level) {
    Player& added = players.Add();
    added.Data = NewSave(tables, now);
    added.Data.Base.Level = level;
    return added;
  }
  ResAccount LogIn(const Player& who) {
    ReqAccount account;
    account.UID = who.UID;
    return Replies(realm).LogIn(account, now);
  }
  ResAccount LogIn() { return LogIn(player); }

  template <class Reply>
  Reply Ask(Player& who, const RequestRow& row, Map<std::string, Any> arguments = {}, Any main = {}) {
    RequestM asked;
    asked.SubArg = std::move(arguments);
    asked.MainArg = std::move(main);
    Request request(realm, who, now, asked);
    Reply reply;
    EXPECT_TRUE(ReadJson(Answers::For(row)->run(request), reply));
    return reply;
  }
  template <class Reply>
  Reply Ask(const RequestRow& row, Map<std::string, Any> arguments = {}) {
    return Ask<Reply>(player, row, std::move(arguments));
  }

  Tables tables;
  DateTime now;
  Chance chance{1};
  Players players{""};
  Player& player = players.Add();
  Realm realm{players, tables, chance};
};

}  // namespace game::server
