// One value of a rod or reel as a bar: what it is, what a step adds to it, and the most that there is.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "items/equipment/card/LvUpType.h"

namespace game {

class BaseItemAddAttribute : public Component {
 public:
  // `skin`: what the look adds, which counts in all values; `curMax`: how far the bar's place reaches of `max`.
  void Init(float cur, float nextAdd, float max, float skin, const std::string& name, float curMax, LvUpType type);
  // Lets the gain grow; `act` runs at its end.
  void PlayAttributeAddAnim(ActionDefault act);
  void PlayTween();  // the same a moment later, and nothing follows
  void PlayNext();   // the end of that

 protected:
  void OnCreated() override;

 private:
  std::string ChangeText(float skin) const;
  void Grow();

  LvUpType _type = LvUpType::Upgrade;
  float curValue = 0, nextAddValue = 0;
  float curFl = 0, nextFl = 0;  // how far the bar is filled, before and after
  ActionDefault act;
  Ref<Sprite> spr_CurAttribute, spr_NextAttribute, spr_MaxAttribute;
  Ref<Label> lbl_AttributeName, lbl_CurAttribute, lbl_MaxAttribute;
  Ref<TweenFill> m_tweenFill;
  Ref<TweenScale> m_tweenScale;
  FIELDS(BaseItemAddAttribute, spr_CurAttribute, spr_NextAttribute, spr_MaxAttribute, lbl_AttributeName,
         lbl_CurAttribute, lbl_MaxAttribute, m_tweenFill, m_tweenScale)
};

}  // namespace game
