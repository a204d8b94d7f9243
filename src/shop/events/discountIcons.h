// The tabs of the events that lower the prices of chests and of the hot products. They show while their event runs,
// with a mark until the player has looked.
#pragma once

#include "core/MessageCenter.h"
#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class DiscountActBase;

class DiscountIcon : public WelfareRewardIconBase {
 public:
  void ShowCtr() override;
  void RefreshUI();

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  virtual Ptr<DiscountActBase> Record() const { return nullptr; }

 private:
  void HandleMessage(KeyValuesUpdate message);
  void SetReceiveNum(bool show);
  void Follow(const Ptr<DiscountActBase>& event);
  Ptr<DiscountActBase> data;  // its event
};

class GaChaIconCtr : public DiscountIcon {
  Ptr<DiscountActBase> Record() const override;
};

class LimitShopIconCtr : public DiscountIcon {
 public:
  void ShowCtr() override;

 private:
  Ptr<DiscountActBase> Record() const override;
};

}  // namespace game
