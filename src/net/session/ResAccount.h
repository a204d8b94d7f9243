// The answer to a registration: who the player is, the whole save, the server's time and its extras.
#pragma once

#include "net/session/Netres.h"
#include "net/transport/wire/Envelopes.h"
#include "player/save/SaveData.h"

namespace game {

struct ResAccount {
  std::string Code;
  int UID = 0;
  std::string CUID;
  Ptr<SaveData> Data;
  Ptr<ResMsg> Msg;
  std::string Timer, TimeZone;
  int ZoneOffset = 0;
  Ptr<::game::Netres> Netres;
  Ptr<::game::Netres2> Netres2;
  FIELDS(ResAccount, Code, UID, CUID, Data, Msg, Timer, TimeZone, ZoneOffset, Netres, Netres2)
};

}  // namespace game
