// The fishing screen.
#pragma once

#include "ui/window/IView.h"

namespace game {

class SubCtrl_CastSPower;
class UI_InGame_SomeEffectCtrl;
class ViewInGame_CountDown;
class ViewInner_InGame;
class ViewTiny_InGameFighting;
struct zq_PropData_Reel;
struct zq_PropData_Rod;

// Features that open from the fishing screen.
ENUM(InGameActionEntry, EntryQuest, EntryBox, EntryAqua, EntryShop, EntryBag, EntryAch, EntryHandBook,
     EntryDecomposition, EntrySetting, OpenByRod, OpenReel, OpenByLure, OpenByLine, FailChestOpenRod)

class UI_InGame : public IView_UI {
 public:
  static Ref<UI_InGame> Instance();

  void In() override;
  void Exit();  // before the scene is left
  void JudgeInGameAction(InGameActionEntry entry);
  void UnitiveOut();
  void LandingAfterEquipChange();
  static void ReelActive(bool active);
  // Shows or hides the barrage and its button.
  static void BulletCtrl(bool isShow);
  void OpenActHeroDefeat(ActionDefault act, float time);
  void EndActHeroDefeat();
  void PlayerBeat();
  static void SetTopBarPanelNew(int depth, bool bShow, bool bGap);
  void OnSceneEscape() override;

  Ref<ViewInner_InGame> m_actionCtrl;
  Ref<ViewTiny_InGameFighting> m_fighingCtrl;
  Ref<UI_InGame_SomeEffectCtrl> m_SomeEffectCtrl;
  Ref<ViewInGame_CountDown> m_CountDownCtrl;
  Ref<SubCtrl_CastSPower> m_castPower;
  Ref<Node> m_btnPause;
  Ref<Node> ViewTF;  // the results stand below it

  // What the player could upgrade to now.
  static inline Ptr<zq_PropData_Rod> changeEquip_Rod;
  static inline Ptr<zq_PropData_Reel> changeEquip_Reel;

 private:
  FIELDS(UI_InGame, m_actionCtrl, m_fighingCtrl, m_SomeEffectCtrl, m_CountDownCtrl, m_castPower, m_btnPause, ViewTF)
};

}  // namespace game
