// Five lights that run or flash by the cycle of the fight.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/fsm/FSMRule.h"
#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(CCCState, Nil, Gray, Green, Yellow, Red, Purple)

class SubCtrl_STensionLight : public Component {
 public:
  void Init();
  void In();
  void Out();
  void ChangeColor(std::string_view prefix);
  void InActiveAll();

  // Seconds between steps, which also set how long a light takes to rise. Purple lengthens its own
  // copy as it goes.
  float m_fInterval_Green = 0.25F, m_fInterval_Yellow = 0.15F, m_fInterval_Red = 0.075F, m_fInterval_Purple = 0.25F;
  std::string m_strPrefixGreen = "green";

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Choose(FSMRule cycle);
  void Step();
  void ReadyAlphaUpDown(float upLife, float downDelay, float downLife, std::vector<Ref<Widget>> targets);
  void Fade();

  std::vector<Ref<Node>> m_goItemArr;
  // Filled once from m_goItemArr in the same order, so an index means the same light in both.
  std::vector<Ref<Sprite>> _sprArr;
  Ref<Sprite> m_FishStateTex;
  // The state in force, and the one last chosen; they part when a flash ends and only the first
  // returns to Nil.
  CCCState m_eCurrState = CCCState::Nil, _eNewState = CCCState::Nil;
  FSMRule m_ePreLoopState = FSMRule::NullRule;
  float m_fTimeInterval = 0.25F, m_fTimeCalcu = 0;
  std::size_t m_iCurrIdx = 0;
  // Which step of Purple comes next: 0 and 1 flash, 2 ends it.
  int _iPurpleIdx = 0;

  // What fades in, holds and fades out; one at a time.
  std::vector<Ref<Widget>> _listAlphaUpDown;
  // Seconds, except _fAlphaOf, which is the shared alpha from 0 to 1.
  float _fAlphaUpLife = 0, _fAlphaDownLife = 0, _fAlphaDownDelay = 0, _fAlphaDownDelayCalcu = 0, _fAlphaOf = 0;
  bool m_isRising = false;

  FIELDS(SubCtrl_STensionLight, m_goItemArr, m_FishStateTex, m_fInterval_Green, m_fInterval_Yellow, m_fInterval_Red,
         m_fInterval_Purple, m_strPrefixGreen)
  OPERATIONS(SubCtrl_STensionLight, In, Out, InActiveAll)
};

}  // namespace game
