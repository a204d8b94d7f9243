// The ways to the windows with offers, events and daily gifts. They come and go with what there is in them.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class ClickDad;

class HubIcon : public IBaseIcon {
 protected:
  void OnCreated() override;
  void OnShown() override { Follow(true); }
  void LateTick() override { Follow(false); }
  void ShowNews();
  virtual bool HasNews() const = 0;
  virtual bool IsWanted() const = 0;
  virtual void Enter() = 0;

 private:
  void Follow(bool isNew);
  Ref<ClickDad> btn_FirstPay;
  Ref<Node> m_RedDot;
  FIELDS(HubIcon, btn_FirstPay, m_RedDot)
};

// Offers and events.
class IconReward : public HubIcon {
  bool HasNews() const override;
  bool IsWanted() const override;
  void Enter() override;
};

// The same, in the list of events.
class IconActivity : public IconReward {};

// Sign-ins and gifts.
class IconWellfare : public HubIcon {
  bool HasNews() const override;
  bool IsWanted() const override;
  void Enter() override;
};

class ChallengeIcon : public IBaseIcon {
  void OnShown() override { Show(); }
};

}  // namespace game
