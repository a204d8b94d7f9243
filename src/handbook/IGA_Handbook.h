// Tells on the fishing screen that the next star of the place's page in the fish book can be taken. A tap leads there.
#pragma once

#include "engine/object.h"

namespace game {

using namespace engine;

class OnclickEnhance;
class Subscriber;

class IGA_Handbook : public Component {
 public:
  static bool IsDue();  // whether there is such a star

 protected:
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  void Show();
  Ptr<Subscriber> m_closed;
  Ref<OnclickEnhance> m_btnHandBookTop;
  Ref<Label> m_lblFishBookProgre, m_lblBadge;
  Ref<Sprite> m_spFishBookPro;
  FIELDS(IGA_Handbook, m_btnHandBookTop, m_lblFishBookProgre, m_lblBadge, m_spFishBookPro)
};

}  // namespace game
