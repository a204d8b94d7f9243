// The start-up object: the one component that lives for the whole run. It takes the game from its first scene to play,
// keeps the game-wide timers, and serves all scenes.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class NetworkPeer;
class NetworkRoute;
class NewMainQuest;
class ActivityInfo;
class View_GameStartLoading;
class ViewTiny_HandMask;
class ViewTiny_Login;
struct zq_RewardsData;
enum class ConfigDown : int;
enum class MainQuest : int;

class PreStart : public Component {
 public:
  static Ref<PreStart> Instance;

  // --- The scene's settings
  Ref<Node> UIRoot;         // all of the interface
  Ref<Camera> UI_camera3D;  // for models in it
  Ref<ViewTiny_Login> m_LoginUI;
  bool isOpenLog = false, isOpenTimer = false, isOpenTestInfo = false, isOpenTut = true, isOpenChat = true,
       isKinect = false;
  // The host of the manager components.
  Ref<Node> m_goEvt() const;

  // --- The start-up chain: a step every second frame. A step that has to wait idles, and names the next one when it is
  // done.
  void _NextJudge(ActionDefault next);  // none ends the chain
  void _WaitJudge();
  void SetNetLbl(std::string_view text);  // a status line on the loading screen

  static inline bool CanDailyVitStart = false;  // the player's data is there
  static inline bool FirstInGame = false;       // the game has been entered
  static inline bool FirstGuide = false;
  static inline float GameLoadPercent = 0;  // as shown last
  static inline float TimeLoad100 = 0;      // seconds from the start of the program to the end of the chain
  static inline int UserFreeMb = 0;

  // --- Services
  // Runs a routine on the start-up object, so that it outlives the caller's window and scene.
  static RoutineHandle GoCoroutine(Routine routine);
  static void EndCoroutine(const RoutineHandle& routine);
  Routine WaitNet(float seconds, ActionDefault act);

  // The screen in interface units; 0 before the loading screen has been set up.
  static int ScreenWidth();
  static int ScreenHeight();
  static float fScreenWidth();
  static float fScrrenHeight();
  static void ReSizeFullScreen(const Ref<Widget>& texture);

  static inline bool IsGoogleLang = false;
  static bool IsOneMoneyPay();
  // The next purchase: 0 without the money card, 1 the card lowers the price, 2 it pays all.
  static inline int MoneyCardPay = 0;

  Ref<ViewTiny_HandMask> commonMask;  // the tutorial's hand that is up
  void CommonMarkDestroy(bool scaleCtrl);

  Ref<ActivityInfo> AddShopCompent();
  void shouCall();  // the board of notices

  // --- The main quest's panel. Without it these do nothing, but for the end of the queue's step.
  bool isPlot = false;                  // a step of its story is due or runs
  static inline bool isReward = false;  // a reward is on its way, and the fishing screen's bars wait for it
  void MainQuestRefreshCtrl(bool isNewQuest);
  void MainQuestUICtr(MainQuest command, bool endQueue);
  bool IsReceiveReward() const;
  void PanelZeroCtrl(bool isShow);
  void PanelAlphaCtrl();
  void DestroyMainQuest();
  std::string GetMainQuestTsrgetFish() const;
  void OpenMainQuest();
  void IsShowMainQuest(bool isShow);
  bool MainQuestIsComplete() const;

  // --- The free gift on the fishing screen
  Ptr<zq_RewardsData> m_rewardData;  // the one on offer
  int Lv = 0;                        // the level at which the player can have it
  ActionDefault giftAct;             // runs at each refresh
  void GetFreeGift();
  void FreeGiftRefreshInGame();

  // --- Game-wide timers and what the platform tells
  static inline DateTime time_EnergyRefreshTime;  // when the next point of energy is due, by the server's clock
  float TimeMinute = 0, TimeSecond = 0;           // until then
  void RefreshPsFishInfo();
  void doRestart(int delay);
  void GiveUUID(std::string text);
  void DebugConsole(std::string text);

  // --- Login by the channel and the account
  static constexpr const char* huaweiLoginEndTime = "2019-08-18 23:59";
  static inline int UserLoginCancel = 0;      // why the channel's login failed
  static inline int SDKLoginFailCode = 0;     // its last state
  static inline int huaweiLoginFaileNum = 0;  // failures in this run
  bool m_bAndroidInitSuccess = false;         // the channel's SDK is ready, or this channel needs none

  // `act` runs once the server has accepted a registration.
  Routine Login(ActionDefault act);
  Routine ShowLoginAccountUI(ActionDefault act);
  void LoginChannelAccount(ActionDefault act);
  void LoginAccount(ActionDefault act, std::string account);
  void LoginFailedCallback(ActionDefault act, int error);
  bool isLoginOnly();
  bool AndroidNoInitCallback();
  bool OpenHuaweiLogin(std::string timeStr);
  void HuaweiLoginFaileNum();

  // Called by the platform by these names.
  void AndroidInitCallback(std::string msg);
  void AndroidSwitchAccount(std::string msg);
  void AndroidVerifyFailed(std::string msg);
  void AndroidLoginFailed(std::string msg);
  void GetTokenAndSsoidFailed(std::string msg);
  void AndroidLoginConnect(std::string msg);
  void AndroidLoginCancel(std::string msg);

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void Tick() override;
  void OnPaused(bool paused) override;
  void OnFocusChanged(bool focused) override;

 private:
  // --- The chain
  Routine RunChain();
  void _Load_LoadingView();
  void LoadBegin();
  void _Load1_AddCommonScripts();
  void _Load_Sound();
  void _Account();
  Routine WaitLogin();
  void _LoadHotUpdate();
  Routine loadingAdd();
  void _Load_ConfigData();
  void _BC_Config_Data();
  void _ReqLoadConfig(ConfigDown eConfigDownData, ConfigDown eConfigDownFont);
  void _BC_Config_Font();
  void _Load_Font();
  void _Load_Data();
  void _Load_UserInfo();
  Routine UserInfoLoad(ActionDefault act);
  void _Load_SceneSound();
  void _Load_Water();
  void _Load_AllInfoLoad();
  Routine _Load9_AllInfoLoad(ActionDefault actEnd);
  void _LoadTutorial();
  void _LoadLesson();
  void _LoadChallenge();
  void _LoadAdCount();
  void _LoadNetBoard();
  void _LoadActivity();
  void _LoadNetImage();
  void _LocalizeMutilLang();
  void _LoadEnd();
  void GameStartTo();
  Routine _ChangeMainBg();
  Routine _waitLogo();
  Routine iEPreInitAd();

  void _LoadWait();
  void SendRoleInfo();

  struct Step;
  static const Step kChain[];
  void RunStep(std::size_t step);
  // A step that a script has called goes on from its own row.
  void Enter(void (PreStart::*step)());
  // The present step is over with this routine, also with one that has failed.
  void EndWith(RoutineHandle work);
  ActionDefault m_actDone;  // ends the present step, once
  std::size_t m_step = 0;

  ActionDefault _actCurr, _ActGameStartTo, m_actLogin;
  float _fIdxLoading = 1;
  bool _bSDKLogin = false;  // the managers are there
  bool _bPreInitAd = false;

  static inline float m_fScrrenHeight = 0, m_fScrrenWidth = 0;
  static inline int m_iScrrenHeight = 0, m_iScreenWidth = 0;

  // --- The free gift
  void FreeGiftStart();
  void FreeGiftEnd();

  // --- Timers
  void CountDaily();
  void CheckEnergy();
  void TimeEnery_Ctrl();
  Routine _TimeEnergy(int seconds);
  void _timerEnergy();
  Routine _EnergyRefreshTime();
  Routine _RefreshPsFishInfo(float seconds);
  float _time = 0, timeDaily = 1;
  bool IsEnergyRefreshTime = false;
  std::string strDebug;

  // --- Login
  void _SDK_Login(ActionDefault act);
  Routine _RegistOL(ActionDefault act, std::string account);
  void _GoTourist(ActionDefault act);
  void _GoAccount(ActionDefault act);
  Routine _IOSLogin(ActionDefault act);
  void _ActBind(ActionDefault actBind, ActionDefault act);
  Routine _RegistOLFindUID(ActionDefault act);
  Routine WaitForChannel();
  Routine Announce(std::string step);
  void Regist(int type, const ActionDefault& act);
  void _BindPhone(const ActionDefault& act);

  Ref<Node> _goEvt;
  Ref<View_GameStartLoading> m_UILoading;
  Ref<Picture> m_texMain, m_texLogo;
  Ref<NetworkPeer> m_Plugins;
  Ref<NetworkRoute> m_PluginsR;
  Ref<::game::NewMainQuest> NewMainQuest;
  Ref<Label> lbl_Debug;
  bool isOneMoneyPay = false;

  FIELDS(PreStart, UIRoot, UI_camera3D, m_UILoading, m_texMain, m_texLogo, m_LoginUI, _goEvt, m_Plugins, m_PluginsR,
         isOpenLog, isOpenTimer, isOpenTestInfo, isOpenTut, isOpenChat, isKinect, isOneMoneyPay, NewMainQuest,
         lbl_Debug)
  OPERATIONS(PreStart, doRestart, GiveUUID, DebugConsole, AndroidInitCallback, AndroidSwitchAccount,
             AndroidVerifyFailed, AndroidLoginFailed, GetTokenAndSsoidFailed, AndroidLoginConnect, AndroidLoginCancel)
};

}  // namespace game
