// Stands where a store would take the money: it asks the player, takes nothing, and tells the game server what a store
// would tell.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {

struct HttpPayCall;
struct zq_PayAttr;

struct Till {
  // Asks, and gives what the server has to be told; none after No.
  static void Sign(const Ptr<zq_PayAttr>& order, ActionGeneric<Ptr<HttpPayCall>> then);
  // Whether the server has taken it. When it can't be reached, the player is told.
  static void Send(const Ptr<HttpPayCall>& notice, ActionGeneric<bool> then);
  // Both. Nothing follows after No.
  static void Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<bool> then);

  // Brings a notice to the server's port for stores, and again after so many seconds as long as that can't be reached.
  // The answer is empty when it never could.
  static void Post(const std::string& path, const std::string& notice, int tries, float pause,
                   ActionGeneric<std::string> then);

  static std::string PriceText(int price);  // "¥6", from hundredths

  // "secret@host:port" of the server's port for stores. False when the text is none.
  static bool Use(const std::string& address);
  static std::string Url(std::string_view path);  // there
  // Takes the notices in place of the network, and answers; with nothing as if it couldn't be reached.
  static inline std::function<std::string(const std::string& notice)> server;
};

}  // namespace game
