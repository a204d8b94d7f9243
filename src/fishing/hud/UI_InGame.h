// The fishing screen. It belongs to the place's scene and goes with it.
#pragma once

#include <array>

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
  void SetParent(Ref<Node> parent = nullptr) override;

  void In() override;
  void Exit();  // before the scene is left
  // One that isn't there yet is a short message and nothing else.
  void JudgeInGameAction(InGameActionEntry entry);
  static void UnitiveOut();        // back from a feature's window
  void LandingAfterEquipChange();  // the player may wear something else now
  static void ReelActive(bool active);
  // Shows or hides the barrage.
  static void BulletCtrl(bool isShow);
  void TellDefeat(const std::string& title, const std::string& text);  // on that banner
  void OpenActHeroDefeat(ActionDefault act, float time);               // the action is dropped while the banner is up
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

 protected:
  void OnCreated() override;
  void OnShown() override;
  void OnStarted() override;

 private:
  void Pause();
  Routine Visit(Ref<IView_Tiny> window, InGameActionEntry entry);
  void NoteEquip();

  std::array<std::string, 4> m_worn;  // when a feature opened
  Ref<Panel> MPlayerBeat;
  Ref<Node> ActHeroDefeat, ActHeroDefeat_Top, ActHeroDefeat_Bottom;
  Ref<Label> m_lblDefeat, m_lblDefeatWhy;
  FIELDS(UI_InGame, m_actionCtrl, m_fighingCtrl, m_SomeEffectCtrl, m_CountDownCtrl, m_castPower, m_btnPause, ViewTF,
         MPlayerBeat, ActHeroDefeat, ActHeroDefeat_Top, ActHeroDefeat_Bottom, m_lblDefeat, m_lblDefeatWhy)
};

}  // namespace game
