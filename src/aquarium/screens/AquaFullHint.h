// Tells on arrival that there is no room left, or that the quest wants fish to be sold.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class AquaFullHint : public Component {
 public:
  ActionDefault OnHintStart, OnHintExit;
  void StartHint();
  void CloseHint();
  void condition(bool isFull);
  void Fill();  // after a sale there is room
  void OpenFishInfo() { start(WaitToOpenFishInfo()); }

 protected:
  void OnStarted() override { start(Tell()); }

 private:
  Routine Tell();
  Routine WaitToOpenFishInfo();
  bool m_isTold = false;
  std::string m_otherwise;  // what it says when there is nothing to tell
  Ref<Widget> title, SellFish;
  Ref<BoxCollider> m_Collider;
  Ref<Label> text;
  FIELDS(AquaFullHint, title, SellFish, m_Collider, text)
  OPERATIONS(AquaFullHint, StartHint, CloseHint, OpenFishInfo)
};

}  // namespace game
