// The world boss on the fishing screen: the time until it comes, and then until it goes.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class WorldBossActivity;

class WBIcon : public IBaseIcon {
 public:
  void Init();

 protected:
  void OnStarted() override;
  void OnShown() override { Init(); }
  void OnFocusChanged(bool hasFocus) override;
  void Tick() override;

 private:
  void UpdateIcon();
  void Close();

  Ptr<WorldBossActivity> CurrWorldBossActivity;  // none while it isn't announced
  bool isActiving = false;
  DateTime m_end;  // of what it counts down to
  float anim = 0;  // seconds since the last jump
  Ref<Label> m_lblTime;
  Ref<Node> FX;
  FIELDS(WBIcon, m_lblTime, FX)
};

}  // namespace game
