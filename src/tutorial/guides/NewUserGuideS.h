// Two pages on how to fish, over the whole fishing screen. The second tap on its button ends it.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;

class NewUserGuideS : public Component {
 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void _CloseOnclick();

  Ref<ClickDad> m_btnClose;
  Ref<Picture> m_txFirst, m_txEnd;
  Ref<Label> m_lblText;
  FIELDS(NewUserGuideS, m_btnClose, m_txFirst, m_txEnd, m_lblText)
};

}  // namespace game
