// The counters of gold, jewels, energy and fish coins. A tap on the first three leads to where more can be had.
#pragma once

#include "player/topbar/RoleValue.h"

namespace game {

class GoldValueS : public RoleValue {
 public:
  RoleKind kind() const override { return RoleKind::Gold; }
  void OnBtnEvt(Ref<Node>) override;
};

class JewelValueS : public RoleValue {
 public:
  RoleKind kind() const override { return RoleKind::Jewel; }
  void OnBtnEvt(Ref<Node>) override;
};

class FishCoinValue : public RoleValue {
 public:
  RoleKind kind() const override { return RoleKind::FishCoin; }
  void ChangeValue(int value, int changeValue, bool isJewel, bool isEnergy) override;  // at once
};

// The coins of an event. It follows nothing: whoever shows it tells it.
class ActivityCoinValue : public FishCoinValue {
 public:
  RoleKind kind() const override { return RoleKind::Other; }
};

// Tells also when the next point comes.
class EneValue : public RoleValue {
 public:
  RoleKind kind() const override { return RoleKind::Energy; }
  void OnBtnEvt(Ref<Node>) override;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void ShowTip(bool isShow);

  Ref<Label> m_lblCountDownTime, m_lblTip;
  Ref<Sprite> m_bg;
  Ref<OnclickEnhance> m_btnCountDown, btn_FullScreen;
  FIELDS(EneValue, m_lblCountDownTime, m_lblTip, m_bg, m_btnCountDown, btn_FullScreen)
};

}  // namespace game
