// Orders: what has been paid for comes once, whatever breaks in between.
#pragma once

#include <string>

#include "server/Request.h"

namespace game::server {

// With which the stores sign. It is the same after a restart.
std::string KeptSecret(Realm& realm);

// What a store says about a payment, an HttpPayCall in JSON. The answer is "success" when the payment is on record,
// also when it has been for long, else "refused"; it is empty when the disk refuses, and the notice has to come again.
std::string TakeNotice(Realm& realm, const std::string& text, DateTime now);

// How often the player has got this product.
int TimesBought(const Player& player, const std::string& product);

}  // namespace game::server
