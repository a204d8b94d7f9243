// The bar at the top of all screens: the player's values, and the way back.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class OnclickEnhance;

// The screen that it serves.
ENUM(CurrUIView, Main, Select, InGame, Aqua, FishBook, Chest, Achv, Bag, Transition, Activity, ActHero, WorldBoss,
     EquipChallenge, FishingSucceed, ListChallenge, LimitStore, DailyQuest, ActivityUIIntegration, WelfareUIIntegration,
     DecompositionEquip, WorldBossForWheel, SeasonTheory, SeasonTheoryBuy, SeasonTheoryNotice)

class ViewInner_CommTops : public IViewInner {
 public:
  static Ref<ViewInner_CommTops> Instance();
  void INCtrlBySceneType(CurrUIView type);  // shows what that screen needs
  static void SetCurrUI(CurrUIView type);   // the way to it has ended
  void SwitchTopBar(bool bShow, bool bAtOnce, bool bGap);  // slides it in or out
  bool IsGoFishing() const;                 // it serves the choice of a place

  Ref<OnclickEnhance> m_btnBack, m_btnEnergy, m_btnGold, m_btnJewel;

  void TryExit();               // what its back button does
  static void HideHeadBadge();  // the red point on the avatar, which guests see
};

}  // namespace game
