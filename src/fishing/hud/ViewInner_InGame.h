// The panel of buttons and worn equipment on the fishing screen.
#pragma once

#include <string_view>

#include "fishing/hud/UI_InGame.h"

namespace game {
using namespace engine;

class EquipSItem;
class IconFreeGift;
class IconLiveness;
class IconMapGift;
class IconSurpriseGift;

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
  void ShowQuest();  // as it stands now
  void ReEnter();  // takes the top bar back
  FunctionType eFunctionType = FunctionType::Close;  // the list of functions
  void CloseFunc(bool isOpenInGameUI);
  void Refresh(bool force);  // the worn equipment
  void UpdateEquipItem();
  void RefreshEquipArr();
  void OneKeyCtrl();
  void FishBookCtrl();
  void EqpChallengeTipCtr();
  void GoToBag();
  void InGameToAqua(InGameActionEntry entry);
  void Exit();                                 // unless a line is out
  void _Exit();                                // in any case
  static inline bool FishingFastMode = false;  // fish are landed without a fight
  Ref<IconFreeGift> icon_FreeGift;
  Ref<IconLiveness> icon_Live;
  Ref<IconMapGift> icon_MapGift;
  Ref<IconSurpriseGift> icon_Surprise;
  // The bars at the sides slide out and back in. Without `isShow` the list of functions goes too, and comes back only
  // when no reward is on its way.
  static void CloseIngameUI(bool isShow);
  static void OpenInGameUI(ActionDefault de, bool isShow);
  void PlayAnimForEquipTip();
  // A new rod or reel has been put on with one press.
  void OneKeyAnimCtrl();
  // The marks on the cells of the worn rod and reel; their hint may play again.
  void RefreshUpgradeMarks(std::string_view rod, std::string_view reel);
  void SetNextOpenFunc();    // the hint at what opens next
  void CommonHelpDestroy();  // takes the bubble with a hint away
  void BtnClickCtrl();       // binds the buttons to what is open to the player

 protected:
  void OnCreated() override;
  void OnShown() override;

 private:
  void _OnInGameAction(InGameActionEntry entry);
  void SlideBars(bool in, ActionDefault arrived);
  void BindFunctions();
  void OpenFunc();
  void UnfoldFunctions(bool open);

  bool _bInAtiveOnPlay = false;    // a cast, fight or result is on
  bool _bActiveOnSuccess = false;  // the success screen is up
  Ref<Node> m_tmBarContainerTopInfo, m_tmBarActionEntries, m_tmBarEquip, m_goQuest;
  Ref<Node> m_btnShowFunctionList, m_functionRows;
  std::vector<Ref<Node>> m_functions;
  Ref<Label> lbl_Place, lbl_QuestTitle, lbl_Quest;
  Ref<Sprite> spr_Water;
  std::vector<Ref<EquipSItem>> m_equipArr;  // rod, reel, line, lure
  FIELDS(ViewInner_InGame, m_tmBarContainerTopInfo, m_tmBarActionEntries, m_tmBarEquip, m_goQuest, lbl_Place,
         lbl_QuestTitle, lbl_Quest, spr_Water, m_equipArr, m_btnShowFunctionList, m_functionRows, m_functions)
};

}  // namespace game
