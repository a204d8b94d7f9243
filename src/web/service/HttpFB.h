// Sends what players write to the makers of the game.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

struct ReqFeedBack;

class HttpFB : public Component {
 public:
  static Ref<HttpFB> Instance;

  // `act` gets the answer's state, or 0 when none comes in time.
  void SendFeedBack(const ReqFeedBack& req, ActionGeneric<int> act);

  std::string url;

 protected:
  void OnCreated() override;

 private:
  Routine Post(std::string body, ActionGeneric<int> act);
};

}  // namespace game
