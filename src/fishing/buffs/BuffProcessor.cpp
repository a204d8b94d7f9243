/*
 * Carries out the single changes of a buff and takes them back. Three tables say which factor
 * belongs to which flag, fish value or player value; the remaining factors have branches of their
 * own in Apply and Restore. The numbers are always worked out from the usual value beside the
 * current one, so Apply can run in each frame and Restore needs no memory of what was changed.
 * Begin sets the flags before a fight, and Guard among them decides whether some of the fish's
 * values can be changed at all.
 */
#include "fishing/buffs/BuffProcessor.h"

#include <algorithm>
#include <iterator>

#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"

namespace game {

namespace {

using Factor = EBuffProcessor;
using Fish = NewFishData;
using Person = NewPersonData;

constexpr float kFrightened = 2.5F;  // speed of a fish that has to flee faster
// The width that Restore gives back to the icon.
constexpr int kIconWidth = 62;

// Ties a factor to a current value and the usual one from which it is worked out. With needsGuard,
// both Apply and Restore leave the value alone while Guard is false.
struct FishStat {
  Factor factor;
  float Fish::* now;
  float Fish::* usual;
  bool needsGuard = false;
};
constexpr FishStat kFishStats[] = {
    {Factor::Defense, &Fish::Defense_Fish, &Fish::Defense_Fish_Original, true},
    {Factor::ByCRL, &Fish::ByCRL_Fish, &Fish::ByCRL_Fish_Original, true},
    {Factor::ByCRLMultiple, &Fish::ByCRLMultiple_Fish, &Fish::ByCRLMultiple_Fish_Original, true},
    {Factor::ROfIFish, &Fish::ROfI_Fish, &Fish::ROfI_Fish_Original, true},
    {Factor::EscapeSpeed, &Fish::EscapeSpeed_Fish, &Fish::EscapeSpeed_Fish_Original},
    {Factor::PullTensionSpeed, &Fish::PullTensionSpeed_Fish, &Fish::PullTensionSpeed_Fish_Original},
    {Factor::VSAngerSpeed, &Fish::VSAngerSpeed_Fish, &Fish::VSAngerSpeed_Fish_Original},
    {Factor::VSAngerDamage, &Fish::VSAngerDamage_Fish, &Fish::VSAngerDamage_Fish_Original},
    {Factor::VSAngerPostion, &Fish::VSAngerPostion_Fish, &Fish::VSAngerPostion_Fish_Original}};

// Works like FishStat, but can also multiply. Several factors may share a value, as CRLUP and
// CRLDouble do; they don't add up, since each starts from the usual one and the last to be applied
// stands.
struct PersonStat {
  Factor factor;
  float Person::* now;
  float Person::* usual;
  float times = 0;  // "true" multiplies by this; 0: the value is a number to add
};
constexpr PersonStat kPersonStats[] = {
    {Factor::DGMUP, &Person::Damage_Person, &Person::Damage_Person_Original},
    {Factor::TensionUp, &Person::DragTensionSpeed_Person, &Person::DragTensionSpeed_Person_Original},
    {Factor::CRLUP, &Person::CRL_Person, &Person::CRL_Person_Original},
    {Factor::CRLDouble, &Person::CRL_Person, &Person::CRL_Person_Original, 100},
    {Factor::CRLMultiple, &Person::CRLMultiple_Person, &Person::CRLMultiple_Person_Original},
    {Factor::CRLMulDouble, &Person::CRLMultiple_Person, &Person::CRLMultiple_Person_Original, 2},
    {Factor::TakeUpSpeed, &Person::TakeUpSpeed_Person, &Person::TakeUpSpeed_Person_Original},
    {Factor::ROfI, &Person::ROfI_Person, &Person::ROfI_Person_Original},
    {Factor::ROfIDouble, &Person::ROfI_Person, &Person::ROfI_Person_Original, 100},
    {Factor::AngerSpeed, &Person::AngerSpeed_Person, &Person::AngerSpeed_Person_Original},
    {Factor::AngerDamage, &Person::AngerDamage_Person, &Person::AngerDamage_Person_Original},
    {Factor::AngerPostion, &Person::AngerPostion_Person, &Person::AngerPostion_Person_Original}};

// Ties a factor to a switch of BuffProcessor. Since Apply writes whether the text is "true", a
// buff can also turn one off, as GuardLose does with Guard.
struct Flag {
  Factor factor;
  bool* value;
  bool atStart;
  bool endsWithBuff;  // the others last for the rest of the fight
};
constexpr Flag kFlags[] = {{Factor::FishGuard, &BuffProcessor::Guard, true, false},
                           {Factor::FishIsSuper, &BuffProcessor::Super, false, true},
                           {Factor::CantCounter, &BuffProcessor::CanCounter, true, false},
                           {Factor::TensionConstant, &BuffProcessor::TensionConstant, false, true},
                           {Factor::TensionCantUp, &BuffProcessor::TensionCantUp, false, true},
                           {Factor::TensionCantDown, &BuffProcessor::TensionCantDown, false, true},
                           {Factor::HighDropBlood, &BuffProcessor::HighDropBlood, false, false},
                           {Factor::DoubleAnger, &BuffProcessor::DoubleAnger, false, false}};

// Null tells the caller to try the next table. It works for any row type with a member called
// factor.
template <class Row, std::size_t Count>
const Row* Find(const Row (&rows)[Count], Factor factor) {
  const auto found = std::ranges::find(rows, factor, &Row::factor);
  return found == std::end(rows) ? nullptr : &*found;
}

// The share is of the full health, not of what is left: with 2000 in full and 600 left, 0.5 gives
// 1600, and with 1500 left it stops at 2000.
void Recover(float share) {
  const double full = TargetFishing::m_fHP;
  TargetFishing::m_fCurHP = std::min(full, TargetFishing::m_fCurHP + full * double{share});
}

// A fish in the middle of its leap finishes that first.
bool IsLeaping() { return TargetFishing::FishState == FSMRule::DirectionalJumpCycle_R; }

// The bar or its icon may not be there, and then nothing happens. The height stays.
void IconWidth(int width) {
  const Ref<SubCtrl_HpSDamage> bar = InGameUICtrlS::GetCtrl_HP();
  if (bar && bar->m_sprFishState) bar->m_sprFishState->size({width, bar->m_sprFishState->size().y});
}

}  // namespace

// Sets the flags alone; the values of fish and player are not touched here.
void BuffProcessor::Begin() {
  for (const Flag& flag : kFlags) *flag.value = flag.atStart;
}

void BuffProcessor::Apply(const BuffFactor& change) {
  const bool isTrue = Text::SameWithoutCase(change.value, "true");
  // The text is read both ways in advance, and each branch uses the reading that suits its factor.
  const float number = Text::Float(change.value);
  if (const Flag* flag = Find(kFlags, change.factor)) {
    *flag->value = isTrue;
  } else if (const FishStat* fish = Find(kFishStats, change.factor)) {
    if (fish->needsGuard && !Guard) return;
    const Ref<GameFishCtrl> swimmer = FSMManager::GetGameFishCtrl();
    // The swimming speed is a fixed one, whatever number the buff has; that number goes into
    // EscapeSpeed_Fish below.
    if (change.factor == Factor::EscapeSpeed && swimmer) swimmer->MoveSpeedCtrl(kFrightened);
    (*Fish::Instance).*fish->now = (*Fish::Instance).*fish->usual + number;
  } else if (const PersonStat* person = Find(kPersonStats, change.factor)) {
    // Starting from the usual value keeps repeated calls from adding up: a usual damage of 2000
    // with "1000" is 3000 in each frame. CRLDouble turns a usual 3 into 300, and with any text but
    // "true" it changes nothing.
    const float usual = (*Person::Instance).*person->usual;
    if (person->times == 0 || isTrue) {
      (*Person::Instance).*person->now = person->times == 0 ? usual + number : usual * person->times;
    }
  } else if (change.factor == Factor::Recover) {
    Recover(number);
  } else if (change.factor == Factor::AngerDown) {
    // Adds to the current value and so builds up: "-15" takes off 60 in four frames, and Restore
    // doesn't give it back.
    zq_FightingInfo::m_fCurStunValue += number;
  } else if (change.factor == Factor::ChangeFishState) {
    // A name that isn't an FSMRule gives no value, and the fish keeps its state.
    const auto cycle = EnumFrom<FSMRule>(change.value);
    if (cycle && !IsLeaping()) GameFishStateCtrl::Instance->ChangeRule(*cycle);
  } else if (change.factor == Factor::DelPersonCombo) {
    if (isTrue) zq_FightingInfo::RestorefCurAngle();
  } else if (change.factor == Factor::DelReelAngle) {
    if (isTrue && GameReelUICtrl::Instance) GameReelUICtrl::Instance->ResetRotAngle();
  } else if (change.factor == Factor::FishIconSize) {
    IconWidth(Text::Int(change.value));
  }
}

// Undoes by factor alone, without the number that was applied. Recover, AngerDown, DelPersonCombo
// and DelReelAngle have no branch, as what they did is meant to last beyond the buff.
void BuffProcessor::Restore(EBuffProcessor factor) {
  if (const Flag* flag = Find(kFlags, factor)) {
    // False is also the starting value of the flags that end with their buff. One added to the
    // table that starts as true would need atStart here.
    if (flag->endsWithBuff) *flag->value = false;
  } else if (const FishStat* fish = Find(kFishStats, factor)) {
    if (fish->needsGuard && !Guard) return;
    (*Fish::Instance).*fish->now = (*Fish::Instance).*fish->usual;
    const Ref<GameFishCtrl> swimmer = FSMManager::GetGameFishCtrl();
    if (factor == Factor::EscapeSpeed && swimmer) swimmer->RestoreMoveSpeed();
  } else if (const PersonStat* person = Find(kPersonStats, factor)) {
    (*Person::Instance).*person->now = (*Person::Instance).*person->usual;
  } else if (factor == Factor::Blindness) {
    if (const auto screen = InGameUICtrlS::InGameFighting()) screen->BlindnessCtrl(false);
  } else if (factor == Factor::ChangeFishState) {
    // Leaves the forced state for a random one of the fight, unless the fish is leaping, which
    // Apply spares as well.
    if (!IsLeaping()) GameFishStateCtrl::Instance->SetRandomFightingCycle();
  } else if (factor == Factor::FishIconSize) {
    IconWidth(kIconWidth);
  }
}

}  // namespace game
