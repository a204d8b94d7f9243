// The card of a rod or reel that is made, upgraded or advanced: its clips call the steps, and the last one tells the
// page that it is over. From View/Collaborative/GearCard, with its head and the bar of its parts.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"
#include "items/equipment/card/LvUpType.h"

namespace game {

class DebrisBar;
class ItemHead;

class BaseItemInfo : public Component {
 public:
  Ref<ItemHead> head;
  Ref<DebrisBar> debris;
  ActionDefault act;  // at the end; set before InitData

  // Of so many parts it takes its cost, and reaches the level. `num` 1: the page shows it large.
  void InitData(LvUpType type, int debrisCount, int cost, int level, int num);

 private:
  // Called by the clips
  void PlayAttributeAnim();  // the parts are spent
  void PlayStampAnim();      // the new level
  void SynthBoomEffect();
  void PlayLockAnim();
  void BoomEffect();
  void PlaySythParticle();
  void PlayUpGradeParticle();
  void CloseSynthAnim();
  void SucceedPlayAnim();

  LvUpType _type = LvUpType::Upgrade;
  int _lv = 0, _debris = 0, _needdebris = 0;
  Ref<Node> synthParticle, upGradeParticle, synthBoomEffect, BoomParticle, LockIcon;
  Ref<TweenAlpha> tweenAlpha;
  FIELDS(BaseItemInfo, head, debris, synthParticle, upGradeParticle, synthBoomEffect, BoomParticle, LockIcon,
         tweenAlpha)
  OPERATIONS(BaseItemInfo, PlayAttributeAnim, PlayStampAnim, SynthBoomEffect, PlayLockAnim, BoomEffect,
             PlaySythParticle, PlayUpGradeParticle, CloseSynthAnim, SucceedPlayAnim)
};

}  // namespace game
