// The reply to each request of a player: what its feature answers, in the form in which it travels.
#pragma once

#include "net/session/ResAccount.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/wire/Catalogue.h"
#include "server/Request.h"

namespace game::server {

class Replies {
 public:
  explicit Replies(Realm& realm) : m_realm(realm) {}

  std::string board;  // the folder of what the login tells: notices.json, activities.json

  std::string For(Player& player, const RequestRow& request, const std::string& text, DateTime now);
  // Lets a player in. Who has to use his account instead is told so, and nothing else happens.
  ResAccount LogIn(const ReqAccount& asked, DateTime now);
  // Tells the player his whole save, as it is now.
  void TellSave(Player& player, DateTime now);
  // Part of Netres, as JSON, for all logins from now on. False when it can't be read.
  bool TellAtLogin(const std::string& json);

  // Without a result.
  static std::string StateOnly(int state);
  // Of what is only taken notice of, whoever sends it.
  static std::string Noted(const RequestRow& request);

 private:
  Realm& m_realm;
  std::string m_told = "{}";
};

}  // namespace game::server
