// Where the parts of the fishing screen are found. Each is none while the screen or the part is missing.
#pragma once

#include "engine/fwd.h"

namespace game {
using namespace engine;

class ISubCtrl_Tension;
class SubCtrl_CastSPower;
class SubCtrl_HpSDamage;
class UI_InGame_SomeEffectCtrl;
class ViewInGame_CountDown;
class ViewInGame_FailV2;
class ViewInGame_Success;
class ViewInGame_SuccessB;
class ViewInner_InGame;
class ViewTiny_InGameFighting;

struct InGameUICtrlS {
  static Ref<ViewInner_InGame> InGameActionNew();
  static Ref<ViewTiny_InGameFighting> InGameFighting();
  static Ref<UI_InGame_SomeEffectCtrl> GetCtrl_SomeEffect();
  static Ref<ViewInGame_CountDown> GetCtrl_CountDown();
  static Ref<SubCtrl_CastSPower> GetCtrl_CastPower();
  static Ref<SubCtrl_HpSDamage> GetCtrl_HP();
  static Ref<ISubCtrl_Tension> GetCtrl_Tension();
  static Ref<ViewInGame_Success> GetCtrl_Success();
  static Ref<ViewInGame_SuccessB> GetCtrl_SuccessB();
  static Ref<ViewInGame_FailV2> GetCtrl_Fail();
  static bool IsFishRank();  // a new rank shows over the result; the rig rests until it is gone
};

}  // namespace game
