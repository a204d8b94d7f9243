// Lines that wait to be shown: the player's own first, then what the notice service has told last.
#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/object.h"
#include "net/transport/records/BulletinRecords.h"

namespace game {

class Bulletin : public Tracked {
 public:
  const int BulletinType;   // a LineSource
  const int BulletinCount;  // how many are asked for

  std::string PopBulletin();                                 // empty when none waits
  bool HasLines() const { return !QueueBulletins.empty(); }  // of others
  void RefreshBulletinData(const std::vector<DBBulletinData>& res);
  void AddLocal(const std::string& line);
  // Asks the service for ever.
  Routine TryScrollNotice(float duration);

 protected:
  explicit Bulletin(LineSource source) : BulletinType(+source), BulletinCount(20) {}

 private:
  std::deque<std::string> QueueBulletins, QueueLocalBulletins;
};

struct ScollBulletin : Bulletin {
  ScollBulletin() : Bulletin(LineSource::Marquee) {}
};
struct MermailBulletin : Bulletin {
  MermailBulletin() : Bulletin(LineSource::MermaidWheel) {}
};
struct KunForWheelBulletin : Bulletin {
  KunForWheelBulletin() : Bulletin(LineSource::KunWheel) {}
};

}  // namespace game
