// A speech bubble beside a cell of the worn equipment. It goes by itself after a while.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class OnclickEnhance;

ENUM(HelpKind, Rod, Reel, LureOfLevel, LureAfterLosses, LureForQuest)

class CommonHelp : public Component {
 public:
  void Initialized(HelpKind kind, const Ref<Node>& cell);
  void Shrink();

 protected:
  void Tick() override;
  void OnDestroyed() override;

 private:
  Ref<OnclickEnhance> m_btnClose;
  Ref<TweenScale> m_tsHelp;
  Ref<Label> m_lblHelp;
  ActionDefault Act;  // when it has gone, however that came
  float timer = 0;    // until it goes
  FIELDS(CommonHelp, m_btnClose, m_tsHelp, m_lblHelp)
};

}  // namespace game
