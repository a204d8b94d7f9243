/*
 * Plays one change of a card as a clip with steps. InitData stores the type, the counts and the
 * level and starts the clip; the clip then calls the private steps, which work from those stored
 * values, so InitData has to come first. Some steps check the type and do nothing for the others.
 * SucceedPlayAnim ends the run by calling `act`.
 */
#include "items/equipment/card/BaseItemInfo.h"

#include "engine/animator.h"
#include "engine/particles.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(BaseItemInfo, Component)

namespace {

void Burst(const Ref<Node>& effect) {
  effect->active(true);
  for (const Ref<Particles>& particles : effect->AllBelow<Particles>()) particles->Play();
}

constexpr Color kSilhouette{0.11F, 0.11F, 0.11F, 1};

}  // namespace

void BaseItemInfo::InitData(LvUpType type, int debrisCount, int cost, int level, int num) {
  _type = type;
  _lv = level;
  _debris = debrisCount;
  _needdebris = cost;
  const Ref<ClipPlayer> anim = Get<ClipPlayer>();
  // With `num` 1 an upgrade plays "UpGradeItemAnim1", with 3 "UpGradeItemAnim". The Advanced clip
  // is the same for both.
  const std::string large = num == 1 ? "1" : "";
  switch (type) {
    case LvUpType::Synthetic:
      // The grade stays hidden until PlayStampAnim, and the picture dark until BoomEffect.
      head->m_EquipLvBg->node()->active(false);
      head->m_EquipIcon->color(kSilhouette);
      anim->Start("SynthItemAnim" + large);
      break;
    case LvUpType::Upgrade:
      anim->Start("UpGradeItemAnim" + large);
      break;
    case LvUpType::Advanced:
      anim->Start("AdenceItemAnim");
      break;
    case LvUpType::Skin:
      break;
  }
}

void BaseItemInfo::PlayAttributeAnim() {
  // In an upgrade the level is stamped when the count ends; a synthesis gets there through
  // CloseSynthAnim instead.
  const bool stamps = _type == LvUpType::Upgrade;
  debris->CountOff(_debris, _needdebris, stamps ? ActionDefault{this, &BaseItemInfo::PlayStampAnim} : ActionDefault());
}

void BaseItemInfo::PlayStampAnim() {
  if (_type == LvUpType::Skin) return;
  head->m_EquipLvBg->node()->active(true);
  head->Level(_lv);
}

void BaseItemInfo::PlaySythParticle() {
  if (_type == LvUpType::Synthetic) synthParticle->active(true);
}

void BaseItemInfo::CloseSynthAnim() {
  synthParticle->active(false);
  PlayStampAnim();
}

void BaseItemInfo::SynthBoomEffect() { synthBoomEffect->active(true); }

void BaseItemInfo::PlayUpGradeParticle() {
  if (_type != LvUpType::Upgrade) return;
  Burst(upGradeParticle);
  upGradeParticle->Get<TweenPosition>()->Restart();
}

void BaseItemInfo::BoomEffect() {
  Burst(BoomParticle);
  head->m_EquipIcon->color(White);  // what has been made comes out of the dark
}

void BaseItemInfo::PlayLockAnim() {
  head->m_EquipLvBg->node()->active(false);
  // The lock grows to scale 5 in half a second, and the grade comes back only when that ends.
  Tween::Scale(LockIcon, 5, 0.5F).OnEnd({this, [this] { head->m_EquipLvBg->node()->active(true); }});
  tweenAlpha->Play();
}

void BaseItemInfo::SucceedPlayAnim() {
  upGradeParticle->active(false);
  act();
}

}  // namespace game
