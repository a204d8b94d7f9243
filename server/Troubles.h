// What goes wrong on purpose, so that tests can see how a client bears it.
//
//   silent              answers get lost
//   slow 500            they come this many milliseconds late
//   split               they come in pieces
//   tag                 they have a wrong number, which ends the client's trust in the connection
//   close               the connection ends in their place
//   state -909          they have this state and no result
//   normal              all is well again
//
// With the name of a request at the end ("silent ReqSetting") it concerns that one only, and with "once" in front it
// ends after its first time.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/fields.h"

namespace game::server {
using namespace engine;

ENUM(TroubleKind, normal, silent, slow, split, tag, close, state)

struct Trouble {
  TroubleKind kind = TroubleKind::normal;
  int number = 0;
  std::string request;  // empty: all
  bool once = false;
};

class Troubles {
 public:
  // False when the line means nothing.
  bool Order(std::string_view line);
  // What happens to the answer of this request.
  Trouble Meet(std::string_view request);

 private:
  std::vector<Trouble> m_troubles;
};

}  // namespace game::server
