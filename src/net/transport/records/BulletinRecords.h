// The short lines about what players catch and win, and how the notice service is asked for them.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

// Who shows a line: the strip at the top, or a wheel's window.
ENUM(LineSource, Marquee, MermaidWheel, KunWheel)

struct DBBulletinData {
  int UID = 0;  // who made it
  int NType = 0, NAction = 0, NValue = 0;
  std::string N;         // the line
  int BulletinType = 0;  // a LineSource
  FIELDS(DBBulletinData, UID, NType, NAction, NValue, N, BulletinType)
};

struct HttpReqBulletin {
  int BulletinType = 0, BUlletinCount = 0;
  FIELDS(HttpReqBulletin, BulletinType, BUlletinCount)
};

}  // namespace game
