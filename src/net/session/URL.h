// Where the next connection goes.
#pragma once

#include <string>

#include "net/session/Shared.h"

namespace game {

struct Endpoint {
  std::string ConnAddr;
  int Port = 0;
  std::string Domian;  // a name to look up; empty when the address is to be used
};

struct URL {
  // Set as a whole, so that a connection never gets the address of one server and the port of another.
  static inline Shared<Endpoint>& Target = Shared<Endpoint>::Lasting();

  static std::string ConnAddr() { return Target.Get().ConnAddr; }
  static int Port() { return Target.Get().Port; }
  static std::string Domian() { return Target.Get().Domian; }
};

}  // namespace game
