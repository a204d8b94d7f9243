// The bar at the top of all screens: the player's values, and the way back. It belongs to the scene that asked for it.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class OnclickEnhance;
class RoleValue;

// The screen that it serves.
ENUM(CurrUIView, Main, Select, InGame, Aqua, FishBook, Chest, Achv, Bag, Transition, Activity, ActHero, WorldBoss,
     EquipChallenge, FishingSucceed, ListChallenge, LimitStore, DailyQuest, ActivityUIIntegration, WelfareUIIntegration,
     DecompositionEquip, WorldBossForWheel, SeasonTheory, SeasonTheoryBuy, SeasonTheoryNotice)

ENUM(TopInMode, With_Head, With_Back)

class ViewInner_CommTops : public IViewInner {
 public:
  static Ref<ViewInner_CommTops> Instance();
  void SetParent(Ref<Node> parent = nullptr) override;
  void TryIn(int panelDepth, TopInMode eInMode);           // above a screen's panel
  void INCtrlBySceneType(CurrUIView type);                 // shows what that screen needs
  static void SetCurrUI(CurrUIView type);                  // the way to it has ended
  void ResetTopBar(bool bMain);                            // with the player's picture, or with the way back
  void SwitchTopBar(bool bShow, bool bAtOnce, bool bGap);  // slides it in or out
  bool IsGoFishing() const { return m_eCurrUI == CurrUIView::Select; }  // it serves the choice of a place

  Ref<OnclickEnhance> m_btnBack, m_btnEnergy, m_btnGold, m_btnJewel;

  void TryExit();               // what its back button does
  static void ExitGame();       // leaves the fishing place in any case
  static void HideHeadBadge();  // the red point on the avatar, which guests see

 protected:
  void OnCreated() override;

 private:
  void Slide(bool in);
  CurrUIView m_eCurrUI = CurrUIView::Main;
  Ref<RoleValue> currEnergy, currGold, currJewel;
  Ref<Node> m_tmTopBar, m_tmTopBarIn, m_tmTopBarOut, m_tmWithHead, m_tmWithBack;
  FIELDS(ViewInner_CommTops, m_btnBack, currEnergy, currGold, currJewel, m_tmTopBar, m_tmTopBarIn, m_tmTopBarOut,
         m_tmWithHead, m_tmWithBack)
};

namespace ZqUtil {

// The buttons of the top bar. `isShowOther` leaves on all but the back button.
void m_TopBackBtnCtrl(bool enable, bool isShowOther = false);

}  // namespace ZqUtil

}  // namespace game
