// What the player has achieved, as a line that runs over everybody's screen; and the strip on which it runs.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

struct DBBulletinData;
class ViewTiny_ScrollNot;

class GoNot : public Component {
 public:
  static Ref<GoNot> Instance;
  Ref<ViewTiny_ScrollNot> m_ScrollNotice;

  // A sentence with the player's name and that of an item or fish, to all who play.
  static void SendAllEvent(std::string_view eventDesc, std::string_view itemOrFishID, int nType, int tempaction = 0,
                           int tempvalue = 0, int bulletinType = 0);
  static void TrySend(const DBBulletinData& line);

  // The strip leaves during a fight, and comes again.
  static void FadeStrip(bool isSeen);
  static void TurnStrip(bool isCrosswise);

  static int UID();
  static bool REGOK() { return UID() > 0; }
  static bool NETOK() { return Instance && Instance->bNetOK; }

 protected:
  void OnCreated() override { Instance = this; }

 private:
  Routine _waitReceive(std::string line);
  bool bNetOK = true;
  FIELDS(GoNot, m_ScrollNotice)
};

}  // namespace game
