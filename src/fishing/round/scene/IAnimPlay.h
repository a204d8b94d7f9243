// A little story in the scene of a fishing place. It enters itself in the list of InGameCoreCtrlV2.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class IAnimPlay : public Component {
 public:
  virtual float GetTime() = 0;  // seconds
  virtual int index() = 0;      // its place in the list
  virtual void PlayAnim() = 0;
  virtual void StopAnim() = 0;
  virtual bool GetAnimState() = 0;  // it plays
  bool IsLoadCompleted = false;
};

}  // namespace game
