// The bar at the top of all screens: the player's values, and the way back. It knows which screen it serves.
//
// From one screen to the next:
//   1  who leads there calls SetCurrToLock, which locks the touches, and slides the bar out
//   2  a window that fills the screen gets the bar by its row in topbar/screens.cpp; a scene takes it with TryIn,
//      INCtrlBySceneType and SetCurrUI, which gives the touches back
// Its back button, and the back key of most screens, close the uppermost one (topbar/back.cpp).
#pragma once

#include <array>
#include <memory>
#include <optional>

#include "core/MessageCenter.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class InputLock;
class OnclickEnhance;
class RoleValue;
struct OpenScreen;

// The screen that it serves.
ENUM(CurrUIView, Main, Select, InGame, Aqua, FishBook, Chest, Achv, Bag, Transition, Activity, ActHero, WorldBoss,
     EquipChallenge, FishingSucceed, ListChallenge, LimitStore, DailyQuest, ActivityUIIntegration, WelfareUIIntegration,
     DecompositionEquip, WorldBossForWheel, SeasonTheory, SeasonTheoryBuy, SeasonTheoryNotice)

ENUM(TopInMode, With_Head, With_Back)

class ViewInner_CommTops : public IViewInner {
 public:
  static Ref<ViewInner_CommTops> Instance();
  void SetParent(Ref<Node> parent = nullptr) override;

  // --- The screen that it serves
  static void SetCurrUI(CurrUIView eUi);
  static void SetCurrToLock();
  static bool IsInMain() { return Serves(CurrUIView::Main); }
  static bool IsInGame() { return Serves(CurrUIView::InGame); }
  static bool IsGoFishing() { return Serves(CurrUIView::Select); }
  static bool IsGoBook() { return Serves(CurrUIView::FishBook); }
  static bool IsOnTheWay() { return Serves(CurrUIView::Transition); }

  // --- How it looks
  void TryIn(int panelDepth, TopInMode eInMode);  // above a screen's panel
  void SetPanelDepth(bool bInit, int depthBase);
  void ResetPanelDepth() { SetPanelDepth(true, 0); }
  void ResetTopBar(bool bMain) { _ResetTopBarInner(bMain); }  // with the player's picture, or with the way back
  void SetTopBarActive(bool bActive) { mGo->active(bActive); }
  void PanelAlphaCtrl(bool isShow);
  void PanelAlphaNowCtrl(bool isShow);
  void UpdateFishMode();  // the player's picture

  // Slides it in or out at once. Otherwise out and in again, and bShow says what comes in: the player's picture or the
  // way back.
  void SwitchTopBar(bool bShow, bool bAtOnce, bool bGap);
  void SwitchTopBar_AtOnce(bool bIn);

  // Shows what this screen needs; the others take back what theirs has changed.
  void INCtrlBySceneType(CurrUIView type);
  void ExitActivityUI();
  void ExitAchvNew();
  void ExitSeasonTheoryNew();
  void ExitFishBook();
  void ExitDecompositionEquipTitle();

  void SetPanel();       // back to the house, without its way
  void _MainUISwtich();  // slides back to the house

  // --- The way back
  static void TryExit();
  void _Exit();
  static void ExitGame();               // leaves the fishing place in any case
  static void HideHeadBadge();          // the red point on the avatar, which guests see
  ActionDefault actOut, actUpgradeOut;  // of popups over the bag: back closes them first

  Ref<OnclickEnhance> m_btnBack, m_btnAvatar, m_btnEnergy, m_btnGold, m_btnJewel;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  static bool Serves(CurrUIView screen);
  void HandleMessage(KeyValuesUpdate v);
  void _Fit();
  void _ResetTopBarInner(bool bMain);
  float EndOf(bool in) const;  // where the sliding part rests
  Routine _SwitchTopBar(bool bShow, bool bGap);
  Routine BackToMain();
  // The parts of the bar, a bit each (topbar/screens.cpp).
  void Show(unsigned shown, unsigned hidden);
  std::array<Ref<Node>, 10> Parts() const;

  // Whom it serves is derived from the windows that stand (topbar/screens.cpp).
  friend OpenScreen;
  static Routine ComeIn(Ref<IView_Tiny> window, CurrUIView kind);  // both fade in, the bar above with the way back
  void Serve(const OpenScreen& open);
  void ServeScene(bool atOnce);
  void FindDepth();
  void SetKind(CurrUIView screen);
  bool CanGoBack() const;
  void LeaveRound();
  void BeginWay();
  void EndWay();  // nothing has come of it

  CurrUIView m_eCurrUI = CurrUIView::Main;
  std::shared_ptr<InputLock> m_lock;  // on the way to another screen
  RoutineHandle m_switching, m_goingHome;
  bool m_isSliding = false;    // by SwitchTopBar_AtOnce
  std::optional<bool> m_next;  // where it goes when it has arrived
  bool isInLock = false;       // the market explains its locks

  Ref<RoleValue> currEnergy, currGold, currJewel, m_ExpValue, currFishCoin;
  Ref<Picture> m_texAvatar;
  Ref<Sprite> m_BG;
  Ref<Node> m_tmTopBar, m_tmTopBarIn, m_tmTopBarOut, m_tmWithHead, m_tmWithBack, go_RedPoint_Head, m_LeadScencOut_Hand;
  Ref<Node> m_BagAndStoreParent, m_goBag, m_goStore, m_goDebris, m_goAchv, m_goSeasonTheory, m_goFishBook,
      go_DecompositionEquip, m_goFishAndAquaParent;
  FIELDS(ViewInner_CommTops, m_btnBack, m_btnAvatar, currEnergy, currGold, currJewel, m_ExpValue, currFishCoin,
         m_texAvatar, m_BG, m_tmTopBar, m_tmTopBarIn, m_tmTopBarOut, m_tmWithHead, m_tmWithBack, go_RedPoint_Head,
         m_LeadScencOut_Hand, m_BagAndStoreParent, m_goBag, m_goStore, m_goDebris, m_goAchv, m_goSeasonTheory,
         m_goFishBook, go_DecompositionEquip, m_goFishAndAquaParent)
};

namespace ZqUtil {

// The buttons of the top bar. `isShowOther` leaves on all but the back button.
void m_TopBackBtnCtrl(bool enable, bool isShowOther = false);

}  // namespace ZqUtil

}  // namespace game
