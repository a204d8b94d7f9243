// The menu of the house, from which all features are reached. Its parts stand in house/: menu.cpp the bar that slides,
// buttons.cpp what each button does and when it is locked, ways.cpp the flights to other screens, badges.cpp what waits
// for the player, props.cpp the rod and the things that glow, gifts.cpp the offers at the side, ranks.cpp the fish
// rankings.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/resources.h"

namespace game {

class ClickDad;
class GofishingAniCtr;
class IView_Tiny;
class OpenFuncTip;
class RaceIConCtr;
class ClockDial;
enum class ERankChange : int;
enum class RaceSituation : int;
struct FishRkInfo;

ENUM(zq_GoSceneType, GoFishing, GoAquarium, HandBook, Achieve, Length, Bag, SeasonTheory)

class UI_HouseMenu : public Component {
 public:
  static Ref<UI_HouseMenu> Instance;

  // --- The bar
  void OpenFunc();  // brings it back and binds all buttons anew: after each return to the house
  void CloseFunc();
  void BtnClickCtrl();        // what each button does now
  void SceneShow(bool show);  // the harbour
  void ExecuteToStart();
  void CheckLock();
  void BCanClick(bool canClick) { _bCanClick = canClick; }

  // --- The ways to other screens
  void GoScene(zq_GoSceneType type, ActionDefault actGo);  // flies there; then the action runs
  void _GoFishing();
  void GoBag() { _Bag(); }
  void _Chest();
  void SeasonTheoryCtrl(bool isShowFirst);
  void StayHome();            // a way has led nowhere
  void ShowBook(int place);   // the fish book at a place's page
  void FishRankOpenFactor();  // brings the way to the fish rankings

  // --- What waits for the player
  void LoadMailTips();
  void LoadMailBtn();
  void FriendBtnShine(bool bActive);
  void GiveChatDetails(std::string_view title, std::string_view text);
  void IsShowBagNew(const std::vector<int>& canUpgrade);
  void DailyRedWarnCtrl();             // the mark of daily quests, after a change of ZqUtil::inotGetRewardNum
  void SetLiveRewardNum();             // the badge of the day's activity
  void ShowEventButtons();             // of those that run
  void ShowActivityRedSign();          // marks the news while energy or jewels wait; both mark icons of their own
  void SetNextOpenFunc();              // the hint at what opens next
  void RankChange(ERankChange State);  // the player's place in the rankings
  void SetRaceTime(RaceSituation raceState, TimeSpan span);  // until the next race

  // --- The harbour
  void LoadRod(bool isLoading);  // as the player wears it now; or as the start has prepared it
  Ref<Node> m_tfHousePar;        // how it stands before the eye, see HouseEye

  // --- Offers
  void LoadGift();
  void IsShowFristPay();
  Routine SetFreeGift(int lv, bool isLevelUp);

  Ref<ClickDad> m_btnGoFishing1, m_btnAqua;

 protected:
  void OnCreated() override;
  void OnShown() override;
  void Tick() override;

 private:
  struct Entry;
  struct Flight;
  struct Screen;
  enum class Glow { Rod, Book, Trophies };

  void Bind(const Entry& entry);
  void _ShowFriend();
  void _WeekSign();
  void ArrangeTray();
  void ChallengeOpenFactor();
  void backGroundWidth(const Ref<Node>& t);
  void BindAds();
  void Greet();
  void RankBtnMainCtrl(bool bSilent, bool bRegionAfter);
  void FishRank();
  void _ShowFishRank(const Ptr<FishRkInfo>& result);

  void _Bag();
  void _Book() { Enter(zq_GoSceneType::HandBook); }
  void _Achv() { Enter(zq_GoSceneType::Achieve); }
  void _Aqua();
  void ChoosePlace();
  void LeaveForAquarium();
  void Enter(zq_GoSceneType type);
  bool Depart();
  void Arrive(const Ref<IView_Tiny>& window);
  void ComeBack();
  void ResetHouse();
  Routine Fly(zq_GoSceneType type, ActionDefault arrived);

  void StepGlow();
  void RodFlowAnimCtrl();
  Routine PlayGoFishingAni(float seconds);
  Routine Shine(Ref<Renderer> thing, bool isWanted, Glow next);
  void FillTank();
  std::vector<int> _GetRandomPlacePosY(std::size_t count) const;

  void BindCheap();
  void FollowFreeGift();
  void _playGiftAnim();
  Routine PlayFreeGiftAni();

  bool m_isBarOpen = true;
  bool _bCanClick = true, bFirst = true;
  Ptr<Scene::Loading> asy;  // the aquarium, held back until the flight has ended
  Ref<Node> _goRod;
  Ref<ClipPlayer> _aRodFlowLightAnim;
  std::optional<Glow> m_glow = Glow::Rod;  // the next thing to glow; none while one does
  float m_glowTimer = 3, _waitPlayGiftAnimTime = 0;
  std::size_t GiftIndex = 0;
  int m_giftLevel = 0;  // the player's, when the free gift was last shown

  Ref<TweenPosition> m_MenuBar;
  Ref<TweenAlpha> m_twAlNew;
  Ref<Node> m_bgPos, m_giftObj;
  Ref<Widget> grid_TopBg;
  Ref<Grid> grid_Top, grid_RightIcons;
  // Each may have children that show as they are needed: "lock", "new", "badge" with a number, "light" behind it.
  Ref<ClickDad> m_BtnChat, m_btnGoFishing, m_btnGoFishing2, m_btnBag, m_btnBag1, m_btnAchv, m_btnAchi, m_btnFriend,
      m_btnBook, m_btnBook1, m_btnChest, m_btnChallenge, m_btnDaily, btn_Liveness, btn_DecompositionEquip, btn_WeekSign,
      m_btnMailBox, m_btnActivity;
  Ref<Label> m_ChatTitle, m_ChatText;
  Ref<OpenFuncTip> m_FuncOpen;
  Ref<RaceIConCtr> m_RaceTime;
  // Fish rankings
  Ref<Node> FishRankParent, FishRankLock, m_FishRankPos;
  Ref<ClickDad> btnFishRank;
  Ref<Sprite> FishRankArrowUp, FishRankArrowDown;
  Ref<::game::ClockDial> ClockDial;
  // Offers; the parent shows and hides with them.
  Ref<ClickDad> m_btnAds, m_btnCheap01, m_fristPay, m_freeGift;
  std::vector<Ref<ClickDad>> m_btnGifts;
  Ref<Node> m_freeGiftTrans, m_giftEffect;
  Ref<TweenScale> m_freeGiftTw;
  // The harbour's things
  Ref<Node> m_tfAqua, m_tfGofishing, mTfAquaMove, mTfGoAqua, mTfGoFishing, m_goRodModel, m_tfFishPar, m_GofishignAniObj;
  Ref<Node> m_goRodFlowLight;  // a template
  Ref<Renderer> m_mBook, m_mAchv;
  Ref<GofishingAniCtr> m_GofishingAni;
  FIELDS(UI_HouseMenu, m_tfHousePar, m_btnGoFishing1, m_MenuBar, m_twAlNew, m_bgPos, m_giftObj, grid_TopBg, grid_Top,
         grid_RightIcons, m_BtnChat, m_btnGoFishing, m_btnGoFishing2, m_btnBag, m_btnBag1, m_btnAchv, m_btnAchi,
         m_btnFriend, m_btnBook, m_btnBook1, m_btnAqua, m_btnChest, m_btnChallenge, m_btnDaily, btn_Liveness,
         btn_DecompositionEquip, btn_WeekSign, m_btnMailBox, m_btnActivity, m_ChatTitle, m_ChatText, m_FuncOpen,
         m_RaceTime, FishRankParent, FishRankLock, m_FishRankPos, btnFishRank, FishRankArrowUp, FishRankArrowDown,
         ClockDial, m_btnAds, m_btnCheap01, m_fristPay, m_freeGift, m_btnGifts, m_freeGiftTrans, m_giftEffect,
         m_freeGiftTw, m_tfAqua, m_tfGofishing, mTfAquaMove, mTfGoAqua, mTfGoFishing, m_goRodModel, m_tfFishPar,
         m_GofishignAniObj, m_goRodFlowLight, m_mBook, m_mAchv, m_GofishingAni)
};

}  // namespace game
