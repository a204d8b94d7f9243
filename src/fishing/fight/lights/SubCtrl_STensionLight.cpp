/*
 * Turns the cycle of the fight into a pattern of lights. Tick() calls Choose() when the cycle
 * changes, Step() when the interval has run out, and Fade() every frame. Step() hands a set of
 * lights to ReadyAlphaUpDown(), and Fade() carries that one set up, through its hold and down
 * again. In() and Out() both reset the timer and pattern before switching the component on or off.
 */
#include "fishing/fight/lights/SubCtrl_STensionLight.h"

#include <algorithm>

#include "engine/time.h"
#include "engine/widgets.h"
#include "fishing/round/TargetFishing.h"

namespace game {

REGISTER(SubCtrl_STensionLight, Component)

void SubCtrl_STensionLight::OnCreated() {
  for (const Ref<Node>& item : m_goItemArr) _sprArr.push_back(item->Get<Sprite>());
  InActiveAll();
}

void SubCtrl_STensionLight::Init() {
  m_eCurrState = CCCState::Nil;
  m_fTimeCalcu = 0;
  m_iCurrIdx = 0;
  m_FishStateTex->sprite = m_strPrefixGreen;
}

void SubCtrl_STensionLight::In() {
  Init();
  enabled(true);
}

void SubCtrl_STensionLight::Out() {
  Init();
  enabled(false);
}

void SubCtrl_STensionLight::ChangeColor(std::string_view prefix) {
  // Sprite names count from 1: the prefix "green" gives "green1" for the first light.
  for (std::size_t i = 0; i < _sprArr.size(); ++i) _sprArr[i]->sprite = std::string(prefix) + std::to_string(i + 1);
}

void SubCtrl_STensionLight::InActiveAll() {
  for (const Ref<Sprite>& light : _sprArr) light->alpha(0);
}

void SubCtrl_STensionLight::Tick() {
  m_fTimeCalcu += Time::delta();
  if (TargetFishing::FishState != m_ePreLoopState) {
    m_ePreLoopState = TargetFishing::FishState;
    Choose(m_ePreLoopState);
  }
  if (m_fTimeCalcu > m_fTimeInterval) Step();
  Fade();
}

void SubCtrl_STensionLight::Choose(FSMRule cycle) {
  const auto choose = [this](CCCState state, float interval) {
    _eNewState = state;
    m_fTimeInterval = interval;
  };
  switch (cycle) {
    case FSMRule::FishNull_R:
      _eNewState = CCCState::Nil;
      break;
    case FSMRule::Fighting1StepCycle_R:
      choose(CCCState::Green, m_fInterval_Green);
      break;
    case FSMRule::Fighting2StepCycle_R:
      choose(CCCState::Yellow, m_fInterval_Yellow);
      break;
    case FSMRule::Fighting3StepCycle_R:
    case FSMRule::JerkingFail1Cycle_R:
    case FSMRule::JerkingFail2Cycle_R:
    case FSMRule::RunAwayCycle_R:
      choose(CCCState::Red, m_fInterval_Red);
      break;
    case FSMRule::DizzyCycle_R:
    case FSMRule::StunCycle_R:
      choose(CCCState::Gray, 0.15F);
      // Starting from zero puts a pause of 0.15 seconds before the flash.
      m_fTimeCalcu = 0;
      m_iCurrIdx = 0;
      break;
    case FSMRule::DirectionalJumpCycle_R:
      choose(CCCState::Purple, m_fInterval_Purple);
      // Puts the timer past the interval, so Step() runs in this same frame and the first flash
      // starts without a wait.
      m_fTimeCalcu = m_fTimeInterval + 1;
      _iPurpleIdx = 0;
      break;
    default:
      break;
  }
  // Step() ends Gray and Purple by setting the current state to Nil, so choosing the same one
  // again counts as a change and flashes anew.
  if (_eNewState == m_eCurrState) return;
  m_eCurrState = _eNewState;
  m_FishStateTex->sprite = m_strPrefixGreen;
}

void SubCtrl_STensionLight::Step() {
  const std::vector<Ref<Widget>> all(_sprArr.begin(), _sprArr.end());
  const float step = m_fTimeInterval;
  switch (m_eCurrState) {
    case CCCState::Nil:
      return;
    case CCCState::Gray:
      ReadyAlphaUpDown(0.16F, 0, 0.6F, all);
      // The interval covers the whole flash, 0.16 up and 0.6 down, and Nil then keeps it from
      // repeating.
      m_fTimeInterval = 0.76F;
      m_eCurrState = CCCState::Nil;
      break;
    case CCCState::Purple: {
      constexpr float hold = 0.2F;
      // The second flash builds on the interval left by the first. From 0.25, the first rises and
      // falls in 0.25 each and sets 0.5; the second takes 0.5 up, 0.2 held and 0.5 down, 1.2 in
      // all. The third step ends the pattern.
      if (_iPurpleIdx == 0) {
        ReadyAlphaUpDown(step, 0, step, all);
        m_fTimeInterval = step * 2;
      } else if (_iPurpleIdx == 1) {
        ReadyAlphaUpDown(step, hold, step, all);
        m_fTimeInterval = step * 2 + hold;
      } else {
        m_eCurrState = CCCState::Nil;
      }
      _iPurpleIdx = (_iPurpleIdx + 1) % 3;
      break;
    }
    default:
      if (all.empty()) return;
      // The next step comes after about one rise, and it puts this light out as it lights its
      // neighbour.
      ReadyAlphaUpDown(step, 0, step, {all[m_iCurrIdx]});
      m_iCurrIdx = (m_iCurrIdx + 1) % all.size();
  }
  m_fTimeCalcu = 0;
}

void SubCtrl_STensionLight::ReadyAlphaUpDown(float upLife, float downDelay, float downLife,
                                             std::vector<Ref<Widget>> targets) {
  // Whatever was still fading is put out first, since Fade() will no longer reach it.
  for (const Ref<Widget>& light : _listAlphaUpDown) light->alpha(0);
  _listAlphaUpDown = std::move(targets);
  _fAlphaUpLife = upLife;
  _fAlphaDownDelay = downDelay;
  _fAlphaDownLife = downLife;
  _fAlphaDownDelayCalcu = _fAlphaOf = 0;
  m_isRising = true;
}

void SubCtrl_STensionLight::Fade() {
  if (_listAlphaUpDown.empty()) return;
  const float passed = Time::delta();
  if (m_isRising) {
    _fAlphaOf = std::min(_fAlphaOf + passed / _fAlphaUpLife, 1.0F);
    m_isRising = _fAlphaOf < 1;
  } else if (_fAlphaDownDelayCalcu < _fAlphaDownDelay) {
    _fAlphaDownDelayCalcu += passed;
  } else {
    _fAlphaOf = std::max(_fAlphaOf - passed / _fAlphaDownLife, 0.0F);
  }
  for (const Ref<Widget>& light : _listAlphaUpDown) light->alpha(_fAlphaOf);
  // The check for rising keeps a set that has not yet left zero from being dropped.
  if (!m_isRising && _fAlphaOf == 0) _listAlphaUpDown.clear();
}

}  // namespace game
