// The gift on the fishing screen that costs nothing.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

struct zq_RewardsData;

class IconFreeGift : public IBaseIcon {
 public:
  // Without a gift it hides. The player can have it from this level on.
  void SetFreeGift(const Ptr<zq_RewardsData>& gift, int lv);

 protected:
  void OnStarted() override;
  void OnShown() override;

 private:
  Ref<Sprite> m_freeGift;
  Ref<Label> m_freeGiftLbl;
  Ref<Node> m_giftEffect;  // it can be taken
  FIELDS(IconFreeGift, m_freeGift, m_freeGiftLbl, m_giftEffect)
};

}  // namespace game
