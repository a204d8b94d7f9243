// The answer to a registration: who the player is, the whole save, the server's time and its extras.
#pragma once

#include "net/session/Netres.h"

namespace game {

struct ResAccount {
  struct Message {
    int State = 0;
    JsonText ArgO;
    FIELDS(Message, State, ArgO)
  };
  std::string Code;
  Message Msg;
  int UID = 0;
  std::string CUID;
  Ptr<SaveData> Data;
  std::string Timer, TimeZone;
  int ZoneOffset = 0;
  Ptr<::game::Netres> Netres;
  Ptr<::game::Netres2> Netres2;
  FIELDS(ResAccount, Code, Msg, UID, CUID, Data, Timer, TimeZone, ZoneOffset, Netres, Netres2)
};

}  // namespace game
