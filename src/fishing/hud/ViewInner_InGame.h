// The panel of buttons, worn equipment and hints on the fishing screen before a cast.
#pragma once

#include <string_view>

#include "fishing/hud/UI_InGame.h"

namespace game {
using namespace engine;

class CommonHelp;
class EquipSItem;
class IconFirstPay;
class IconFreeGift;
class IconLiveness;
class IconMapGift;
class IconSurpriseGift;
class OnclickEnhance;
class OpenFuncTip;
class RaceIConCtr;
class WBIcon;
enum class RaceSituation : int;

ENUM(FunctionType, Open, Close)

class ViewInner_InGame : public IViewInner {
 public:
  static Ref<ViewInner_InGame> Instance;
  void In() override;
  void Out() override;
  void Active(bool b);
  void ActiveOnReady(bool b);
  void ActiveOnCast();
  void ActiveOnSuccess();
  void SetActiveOnPlay(bool b) { _bInAtiveOnPlay = b; }
  void SetActiveOnSuccess(bool b) { _bActiveOnSuccess = b; }
  void TryTweenIn(bool isHideTop);
  void TryTweenOut();
  void PanelAlphaCtrl(bool isShow);
  void AllInfo_GO_Show(bool show);
  void QuestActionCtrl(bool show);
  void ReEnter();  // takes the top bar back
  // The bars at the sides slide out and back in. Without `isShow` the list of functions goes too, and comes back only
  // when no reward is on its way.
  static void CloseIngameUI(bool isShow);
  static void OpenInGameUI(ActionDefault de, bool isShow);

  // --- The list of functions
  FunctionType eFunctionType = FunctionType::Close;  // changes once the buttons have arrived
  void CloseFunc(bool isOpenInGameUI);
  void BtnClickCtrl();  // binds the buttons to what is open to the player
  void _OnInGameAction(InGameActionEntry entry);
  void GoToBag();
  void SetCanClickBtn(bool click);  // those that open a screen of their own
  // Red points
  void LoadMailTips();
  void IsXianshiIsNew();
  void _InitBtnFriend();
  void FriendBtnShine(bool bActive);
  void SetRipe(int Num) { _ripeCot = Num; }  // fish of the aquarium, ready to be harvested
  void RipeCot(int fish) { _ripeCot = fish; }
  int RipeCot() const { return _ripeCot; }
  Ref<Node> m_PsFishNew;  // fish of the aquarium have brought something
  Ref<OnclickEnhance> m_btnChest, btn_LimitShop, btn_Decomposition, btn_Frind, m_btnMailBox;
  Ref<OnclickEnhance> btn_Setting, m_btnAqua, m_btnHandBook, m_btnAch;
  Ref<OnclickEnhance> m_btnShowFunctionList;

  // --- The small icons. Each shows itself when it has something to offer.
  Ref<IconFreeGift> icon_FreeGift;
  Ref<IconLiveness> icon_Live;
  Ref<IconFirstPay> icon_FirstPayGift;
  Ref<IconMapGift> icon_MapGift;
  Ref<IconSurpriseGift> icon_Surprise;
  Ref<WBIcon> wBicon;
  Ref<RaceIConCtr> m_RaceTime;
  void SetRaceTime(RaceSituation raceState, TimeSpan span);
  Ref<Node> m_giftPa;                 // of the offers; not in a race
  Ref<Node> m_tmBarContainerTopInfo;  // the place; the list of races hides it

  // --- The worn equipment
  std::vector<Ref<EquipSItem>> m_equipArr;  // rod, reel, line, lure
  void Refresh(bool) { UpdateEquipItem(); }
  void UpdateEquipItem();
  void UpdateRodReel();  // after a change to RodID and ReelID: what can be upgraded says so
  void RefreshEquipArr();
  void PlayAnimForEquipTip() { UpdateEquipItem(); }
  // The marks on the cells of the worn rod and reel; their hint may play again.
  void RefreshUpgradeMarks(std::string_view rod, std::string_view reel);
  // Offers the best rod and reel that the player has for this water, with one press.
  void OneKeyCtrl();
  void OneKeyAnimCtrl();           // they have been put on
  std::string RodID, ReelID;       // of the last offer; empty where nothing changes
  float RodDMG = 0, ReelRofi = 0;  // by how much they are stronger
  Ref<Widget> m_RodLight, m_ReelLight;

  // --- Hints between casts
  void PlayEquipUpgradeTipAnim();
  void CommonHelpAppear();  // the bubble at a cell
  void CommonHelpDisappear();
  void CommonHelpDestroy();
  bool IsPlayAnimForEnergy();
  void WaterTipCtrl();
  void PlayChangeWaterEquipGuide();
  void FishBookCtrl();  // the mark of a page of the fish book that is complete
  void EqpChallengeTipCtr();
  void SetNextOpenFunc();  // what opens next

  // --- The ways elsewhere
  void InGameToAqua(InGameActionEntry entry);
  void Exit();   // unless a line is out
  void _Exit();  // in any case
  void RaceExit() { _Exit(); }
  void OpenRank();                             // the story that tells of the regional ranking
  static void ShowIntertitialAd();             // while the game pauses
  static inline bool FishingFastMode = false;  // fish are landed without a fight

 protected:
  void OnCreated() override;
  void OnShown() override;
  void OnHidden() override;
  void Tick() override;

 private:
  void SlideBars(bool in, ActionDefault arrived);
  void ShowSidePanel(bool show);
  void HideFromBeginners();
  void ShowHints(int turns);

  void BindFunctions();
  void OpenFunc();
  void Fan(bool open);
  void Arrived(bool open);
  void _BtnFriendClick();

  void HideEnergyHint();
  Routine PlayAnimForEnergy();
  void StoryOfRanks();
  void SwitchFastMode();

  bool _bInAtiveOnPlay = false;    // a cast, fight or result is on
  bool _bActiveOnSuccess = false;  // the success screen is up
  int _ripeCot = -1;
  float TimeSpanAnim = 120;  // seconds until the next hint
  Ref<CommonHelp> goCommonHelp;
  Ref<Node> goHandBook;

  Ref<Node> m_tmBarActionEntries, m_tmBarEquip, m_goQuest;
  Ref<Widget> tran_TopGift;     // all icons
  Ref<Widget> widget_Parent;    // what beginners don't see
  Ref<Widget> m_functionPlate;  // behind the unfolded buttons
  Ref<Node> m_MenuTip, m_sprTips, m_goachNew, m_gohandBookNew;
  Ref<Label> lbl_Place, lbl_Water, lbl_WaterEquipTip;
  Ref<Sprite> spr_Water;
  Ref<OnclickEnhance> OneKeyChangeEquip, m_btnTest;
  Ref<Picture> m_texOneKetLight;
  Ref<ClipPlayer> anim_TipForEnergy, m_ChaTipPa;
  Ref<Label> lbl_TipForEnergy, m_lblChaTip;
  Ref<Node> tran_HandBookPos;
  Ref<OpenFuncTip> m_FuncOpen;
  FIELDS(ViewInner_InGame, m_tmBarContainerTopInfo, m_tmBarActionEntries, m_tmBarEquip, m_goQuest, tran_TopGift,
         m_giftPa, icon_FreeGift, icon_Live, icon_FirstPayGift, icon_MapGift, icon_Surprise, wBicon, m_RaceTime,
         m_PsFishNew, widget_Parent, m_functionPlate, m_btnShowFunctionList, m_btnChest, btn_LimitShop,
         btn_Decomposition, btn_Frind, m_btnMailBox, btn_Setting, m_btnAqua, m_btnHandBook, m_btnAch, m_MenuTip,
         m_sprTips, m_goachNew, m_gohandBookNew, lbl_Place, lbl_Water, lbl_WaterEquipTip, spr_Water, m_equipArr,
         OneKeyChangeEquip, m_texOneKetLight, m_RodLight, m_ReelLight, anim_TipForEnergy, lbl_TipForEnergy, m_ChaTipPa,
         m_lblChaTip, tran_HandBookPos, m_FuncOpen, m_btnTest)
};

}  // namespace game
