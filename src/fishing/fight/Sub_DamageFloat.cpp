/*
 * Takes damage as it is dealt, adds it to the round's total and holds one number of each kind
 * until the next Tick(). Tick() then passes each waiting number to Show(), which refreshes the hit
 * points and starts a pooled copy of the matching display.
 */
#include "fishing/fight/Sub_DamageFloat.h"

#include "core/pool/GameObjectPool.h"
#include "core/util/numbers.h"
#include "engine/widgets.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/damage/numbers.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/TargetFishing.h"

namespace game {

REGISTER(Sub_DamageFloat, Component)

namespace {

void CountForRound(int damage) {
  // Hit points of 1 or less count as used up, so further damage is shown but no longer added to
  // the total.
  if (TargetFishing::m_fCurHP <= 1) return;
  if (!zq_ActHeroFishing::isWorldBoss) {
    TargetFishing::m_fFishingDamage += static_cast<float>(damage);
  } else if (const auto& activity = WorldBossActivity::CurrActivity) {
    activity->CurrDamage = Sum(activity->CurrDamage, damage);
  }
}

}  // namespace

void Sub_DamageFloat::DamageNormalRunning(int damage) {
  iNormalDamage = damage;
  CountForRound(damage);
}
void Sub_DamageFloat::DamageCRLRunning(int damage) {
  iCRLDamage = damage;
  CountForRound(damage);
}
void Sub_DamageFloat::DamageSkillRunning(int damage) {
  iSkillDamage = damage;
  CountForRound(damage);
}

void Sub_DamageFloat::RiseBelow(bool isBelow) { mainPanel->node()->localPosition({0, isBelow ? -270.0F : 0.0F, 0}); }

void Sub_DamageFloat::Tick() {
  // The waiting numbers are kept here, not cleared.
  if (zq_ActHeroFishing::isWorldBoss && TargetFishing::m_fCurHP <= 1.1) return;
  if (const auto fight = InGameUICtrlS::InGameFighting(); fight && fight->panel_HP) {
    // Lifts the numbers just above the hit point panel if they would lie behind it.
    if (mainPanel->depth() < fight->panel_HP->depth()) mainPanel->depth(fight->panel_HP->depth() + 1);
  }
  // A hero's damage shows in his bar alone.
  const bool isHero = zq_ActHeroFishing::isActHero && !zq_ActHeroFishing::isWorldBoss;
  // Without an original, the number is still used up and the hit points refreshed; nothing floats
  // up.
  Show(iNormalDamage, isHero ? nullptr : goDamageNormal, &Damage_Normal::NormalInit);
  Show(iCRLDamage, goDamageCRL, &Damage_CRL::CRLInit);
  Show(iSkillDamage, goDamageSkill, &Damage_Skill::SkillInit);
}

template <class Number>
void Sub_DamageFloat::Show(std::optional<int>& damage, const Ref<Node>& original, void (Number::*init)(int)) {
  if (!damage) return;
  // Emptying the slot while reading it makes each number show once.
  const int value = *std::exchange(damage, std::nullopt);
  SubCtrl_HpSDamage::Instance->Recore_HpUpdate();
  if (!original) return;
  const Ref<Node> made = GameObjectPool::instance()->CreateObject(original->name(), original, pool);
  (*made->Get<Number>().*init)(value);
}

}  // namespace game
