// The counters of what the player owns: gold, jewels, energy, experience and fish coins. They stand on the top bar and
// in windows; the one that was shown last receives the changes.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class OnclickEnhance;

ENUM(RoleKind, Gold, Jewel, Exp, Energy, FishCoin, Other)

class RoleValue : public Component {
 public:
  Ref<OnclickEnhance> m_btnToEvt;  // optional
  Ref<Label> m_lblContent;
  Ref<Node> m_tmParticlePoint;  // optional: where rewards arrive
  Ref<Label> lbl_AddCount;

  virtual RoleKind kind() const { return RoleKind::Other; }  // others follow nothing

  // A moment later, and counting up when it rises. `changevalue` is the difference to the value before.
  virtual void ChangeValue(int value, int changevalue, bool isJewel, bool isEnergy);
  // "+150" beside the number.
  void ShowAddCount(int count);
  virtual Vec3 GetParticlePoint() const;
  virtual void OnBtnEvt(Ref<Node>) {}

 protected:
  void OnCreated() override;
  void OnShown() override;
  void OnHidden() override;

 private:
  Routine ValueChange(int value, int changevalue, bool isJewel, bool isEnergy);
  FIELDS(RoleValue, m_btnToEvt, m_lblContent, m_tmParticlePoint, lbl_AddCount)
};

}  // namespace game
