// The steps of the start-up chain, in their order.
#include <algorithm>

#include "boot/BetaModes.h"
#include "boot/BuildManagerS.h"
#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "boot/View_GameStartLoading.h"
#include "boot/files/LoadConfig.h"
#include "boot/start/reminders.h"
#include "boot/update/HotUpdate.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "engine/log.h"
#include "engine/script/hook.h"
#include "engine/text.h"
#include "engine/time.h"
#include "events/calendar/zq_DailyVitReward.h"
#include "events/competitive/Race.h"
#include "hub/notices/BulletScreen.h"
#include "hub/notices/NetRec.h"
#include "net/session/AccountX.h"
#include "net/session/ManageNetUI.h"
#include "net/session/NetLogin.h"
#include "net/transport/NetworkPeer.h"
#include "platform/BuglyPlugin.h"
#include "platform/PluginManage.h"
#include "platform/ios/AppleReqPfuS.h"
#include "player/F2_SaveDataS.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "social/FriendList.h"
#include "social/friends/SocialCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr const char* kFirst[] = {"RegistOl", "DataColl", "ViewEffectCtrl"};
constexpr const char* kManagers[] = {"AutoSaveValue", "OtherBundle",  "CreateFishing", "EventManager",  "ViewQueue",
                                     "MarkSMgr",      "IconManagerS", "EtcLoad",       "FaHuoXiTong",   "NetSManager",
                                     "HttpPayCtrl",   "HttpNot",      "LocalizePic",   "LocalizeFontS", "RaceClock"};

constexpr const char* kOnIos[] = {"SingleIOSPluginS", "AppleReqPfuS",   "AppleTradeS",
                                  "AppleEva",         "ApplePayTrackS", "IosUISPlugin"};

// A start knows nothing of an earlier one in the same process. Only tests that run together have one.
void ForgetTheLastSession() {
  // Above all saveData and LoadEnd must be reset, because UserInfoLoad polls both. Values left
  // from before would let it pass without waiting for this login's save.
  NetLogin::EConnStage = NetConnStage::SDKLogin;
  NetLogin::SetRegistState(RegistStage::Well);
  NetLogin::ConnState.clear();
  F2_SaveDataS::saveData = nullptr;
  zq_UserInfo::LoadEnd = false;
}

void AddTo(const Ref<Node>& host, std::span<const char* const> components) {
  for (const char* name : components) host->Add(name);
}

}  // namespace

// One row of the chain. An empty reached tells the server nothing, and a row without isWanted is
// always run.
struct PreStart::Step {
  void (PreStart::*run)();
  const char* reached = "";  // told to the server when it is done
  bool (*isWanted)() = nullptr;
};

// The order of the rows is the order of the start, and steps rely on it: _Load_UserInfo asks
// zq_GameData which functions are open, so _Load_Data must come before it. A new step needs a row
// here, because Enter finds its number by its method.
const PreStart::Step PreStart::kChain[] = {
    {&PreStart::LoadBegin},
    {&PreStart::_Load1_AddCommonScripts, "11"},
    {&PreStart::_Load_Sound, "12"},
    {&PreStart::_Account, "12100"},
    {&PreStart::_LoadHotUpdate, "13"},
    {&PreStart::_Load_ConfigData, "13100"},
    {&PreStart::_BC_Config_Font, "14"},
    {&PreStart::_Load_Font, "15"},
    {&PreStart::_Load_Data, "16"},
    {&PreStart::_Load_UserInfo, "20"},
    {&PreStart::_Load_SceneSound},
    {&PreStart::_Load_Water, "21"},
    {&PreStart::_Load_AllInfoLoad, "30"},
    {&PreStart::_LoadNetBoard, "31"},
    {&PreStart::_LoadActivity, "32"},
    {&PreStart::_LoadNetImage, "", [] { return NetRec::b_ShouldDLImg; }},
    {&PreStart::_LocalizeMutilLang},
    {&PreStart::_LoadEnd, "34"},
};

// Enter goes first, so that m_step and m_actDone belong to this step before its code runs. The
// step then calls Enter once more, which finds both set and returns.
void PreStart::RunStep(std::size_t step) {
  Enter(kChain[step].run);
  (this->*kChain[step].run)();
}

// The chain idles until the step is done, in this call or later.
void PreStart::Enter(void (PreStart::*run)()) {
  // The row's index is the step's number, so run must stand in kChain. If that step is already
  // current and its end still awaited, nothing is set up twice. A step called directly, without
  // RunStep, gets its set-up here.
  const auto row = std::ranges::find(kChain, run, &Step::run);
  const auto step = static_cast<std::size_t>(row - std::begin(kChain));
  if (m_step == step && m_actDone) return;
  _WaitJudge();
  m_step = step;
  m_actDone = {this, [this, step] {
                 // A step can report its end twice, as _Load_UserInfo does through act and again
                 // through EndWith. The first report moves m_step on, so the second no longer
                 // matches and cannot push the chain one step too far.
                 if (m_step != step) return;
                 m_actDone = nullptr;
                 if (const char* reached = kChain[step].reached; *reached) EVT::Tut("GoFishing", reached);
                 // Moves on by one row and then past the unwanted ones. After _LoadActivity, row
                 // 14 counted from 0, m_step becomes 15; if b_ShouldDLImg is false it goes on to
                 // 16, _LocalizeMutilLang. The question is put only now, so earlier steps can
                 // still decide the answer.
                 do {
                   ++m_step;
                 } while (m_step < std::size(kChain) && kChain[m_step].isWanted && !kChain[m_step].isWanted());
                 // Behind the last row there is nothing left to run, so _NextJudge gets no action.
                 if (m_step == std::size(kChain)) return _NextJudge(nullptr);
                 _NextJudge({this, [this, next = m_step] { RunStep(next); }});
               }};
}

namespace {

// Both parameters are taken by value, since they must live in the coroutine's frame while it
// waits; references could dangle by then.
Routine GoOnAfter(RoutineHandle work, ActionDefault done) {
  co_await work;
  done();
}

}  // namespace

// Calls the step's end when the work is over, whether or not the work has called it itself.
// m_actDone is copied at this moment, so it must still be the end of the step that started the
// work.
void PreStart::EndWith(RoutineHandle work) { start(GoOnAfter(std::move(work), m_actDone)); }

void PreStart::LoadBegin() {
  SCRIPT_HOOK(PreStart, LoadBegin, this);
  Enter(&PreStart::LoadBegin);
  m_actLogin = m_actDone;
  ForgetTheLastSession();
  PluginManage::Load();
  const Ref<NetLogin> session = m_Plugins->node()->Add<NetLogin>();
  session->peer = m_Plugins;
  session->router = m_PluginsR;
  ManageNetUI::CanShowConnErrUI = true;
  AddTo(_goEvt, kFirst);
  if (zq_GoDoor::V2 && zq_GoDoor::Daddy) _goEvt->Add<SocialCtrl>();
  CommUIRem::ShowLongTimeTip();
  // Without a login the step ends at once; otherwise Login is handed the same end and the chain
  // waits for it.
  if (!BetaModes::IsLogin) return m_actLogin();
  start(Login(m_actLogin));
}

void PreStart::_Load1_AddCommonScripts() {
  SCRIPT_HOOK(PreStart, _Load1_AddCommonScripts, this);
  Enter(&PreStart::_Load1_AddCommonScripts);
  CommUIRem::HideLongTimeTip();
  AddTo(_goEvt, kManagers);
  if (BetaModes::SDKMode == zq_eSDKMode::C_IOS) AddTo(_goEvt, kOnIos);
  // From here on OnPaused sends its events and OnFocusChanged writes its log; both check this
  // flag.
  _bSDKLogin = true;
  Preferences::Set("UserInGame", Preferences::Int("UserInGame") + 1);
  m_actDone();
}

void PreStart::_Load_Sound() {
  SCRIPT_HOOK(PreStart, _Load_Sound, this);
  Enter(&PreStart::_Load_Sound);
  const Ref<VoiceCtrl_UIS> sounds = VoiceCtrl_UIS::Instance;
  EndWith(sounds->start(sounds->LoadSound(m_actDone)));
}

void PreStart::_Account() {
  SCRIPT_HOOK(PreStart, _Account, this);
  Enter(&PreStart::_Account);
  // Two waits follow each other: first for the answer of CheckCID, then in WaitLogin for the login
  // itself.
  AccountX::CheckCID({this, [this] { EndWith(start(WaitLogin())); }});
}

Routine PreStart::WaitLogin() {
  SCRIPT_HOOK_ROUTINE(PreStart, WaitLogin, this);
  while (!NetLogin::IsLogin()) co_await NextFrame();
  if (BuildManagerS::OnPlatform() == PlayPlatform::IOS) AppleReqPfuS::Instance()->ReqShow(ReqPfuType::CDK);
  m_actDone();
}

void PreStart::_LoadHotUpdate() {
  SCRIPT_HOOK(PreStart, _LoadHotUpdate, this);
  Enter(&PreStart::_LoadHotUpdate);
  // Started ahead of the check, because loadingAdd takes the present _fIdxLoading as its mark and
  // the check may end the step.
  start(loadingAdd());
  HotUpdate::Instance->Check(m_actDone);
}

// The bar creeps on while the scripts are being fetched.
Routine PreStart::loadingAdd() {
  SCRIPT_HOOK_ROUTINE(PreStart, loadingAdd, this);
  constexpr float kSteps = 17, kFurthest = 0.6F, kBySecond = 0.1F;
  const float before = _fIdxLoading;
  Debugger::Log(Text::Format("loadingAdd _fIdxLoading : {0}", {before}));
  // Every second adds a tenth of a step, out of 17. Starting from 4, the first value shown is 4.1
  // / 17, about 0.24. Beyond 0.6, which is step 10.2, the loop gives up, here after roughly 62
  // seconds. It also ends when it finds that _fIdxLoading has changed.
  for (float count = before; _fIdxLoading == before;) {
    co_await Seconds(1);
    count += kBySecond;
    if (count / kSteps > kFurthest) break;
    if (m_UILoading) m_UILoading->UpdateProgress_GameLoad(count / kSteps);
  }
  Debugger::Log(Text::Format("loadingAdd idx : {0}     _fIdxLoading : {1}", {before, _fIdxLoading}));
}

void PreStart::_Load_ConfigData() {
  SCRIPT_HOOK(PreStart, _Load_ConfigData, this);
  Enter(&PreStart::_Load_ConfigData);
  LoadConfig::Instance->ReadDFMD5();
  _BC_Config_Data();
}

// Does not call Enter, so the step must already be entered, as _Load_ConfigData does, for
// m_actDone to be set.
void PreStart::_BC_Config_Data() {
  SCRIPT_HOOK(PreStart, _BC_Config_Data, this);
  LoadConfig::Instance->ConfigData_Hot();
  m_actDone();
}

// Fetches the texts that the server has in another form.
void PreStart::_ReqLoadConfig(ConfigDown eConfigDownData, ConfigDown eConfigDownFont) {
  SCRIPT_HOOK(PreStart, _ReqLoadConfig, this, eConfigDownData, eConfigDownFont);
  _WaitJudge();
  Debugger::Log("net connect  config ...");
  const ConfigDown kind = LoadConfig::IsReqConfig(eConfigDownData, eConfigDownFont);
  EVT::Tut("GoFishing", "13300");
  // With nothing to fetch, ActOk is called without any request.
  if (kind == ConfigDown::None) return LoadConfig::Instance->ActOk();
  const ActionDefault ask = [kind] { NetLogin::Instance->ReqConfig(kind); };
  // Set before the first request goes out, so that an error at any moment finds an action that
  // repeats the request for the same kind.
  NetLogin::NetErrAct = [ask] {
    Debugger::Log("NetErrAct ReqConfig");
    ask();
  };
  ask();
}

void PreStart::_BC_Config_Font() {
  SCRIPT_HOOK(PreStart, _BC_Config_Font, this);
  Enter(&PreStart::_BC_Config_Font);
  // From here on a lost connection is made anew by itself.
  NetLogin::Instance->SetNetStage_Game();
  LoadConfig::Instance->ConfigFont_Hot();
  m_actDone();
}

void PreStart::_Load_Font() {
  SCRIPT_HOOK(PreStart, _Load_Font, this);
  Enter(&PreStart::_Load_Font);
  // The exchange takes the text out of the config while handing it over, so the config does not go
  // on holding it.
  LocalizationFishS::LoadFont(std::exchange(LoadConfig::Instance->Config().Font, ""));
  if (BulletScreen::Instance) BulletScreen::Instance->AddTips();
  m_actDone();
}

void PreStart::_Load_Data() {
  SCRIPT_HOOK(PreStart, _Load_Data, this);
  // Has to be set ahead of LoadData, so that problems met while the tables are read are already
  // reported.
  zq_GameData::onProblem = &GoUtilS::ExEvent;
  Enter(&PreStart::_Load_Data);
  zq_GameData::LoadData(std::exchange(LoadConfig::Instance->Config().Data, ""));
  m_actDone();
}

void PreStart::_Load_UserInfo() {
  SCRIPT_HOOK(PreStart, _Load_UserInfo, this);
  Enter(&PreStart::_Load_UserInfo);
  EndWith(start(UserInfoLoad(m_actDone)));
}

Routine PreStart::UserInfoLoad(ActionDefault act) {
  SCRIPT_HOOK_ROUTINE(PreStart, UserInfoLoad, this, act);
  if (!F2_SaveDataS::saveData) Debugger::Log("Go.Save.F2_SaveData.saveData == null");
  while (!F2_SaveDataS::saveData) co_await NextFrame();
  ManageNetUI::DestroyUI();
  // A save that cannot be taken in is asked for again, as often as the player wants.
  while (!Log::Guard("LoadWithNet", [] { zq_UserInfo::Instance().LoadWithNet(*F2_SaveDataS::saveData); })) {
    // The refused save must be cleared before the wait below. That wait ends as soon as saveData
    // is set, so the old save would be tried again without a new answer from the server.
    F2_SaveDataS::saveData = nullptr;
    ViewTiny_CommonPrompt::ShowGetDataErr("获取数据出错，请重新获取", [] { NetLogin::Instance->Regist({}); });
    while (!F2_SaveDataS::saveData) co_await NextFrame();
  }
  zq_UserInfo::Instance().LoadMailData();
  CanDailyVitStart = true;
  zq_DailyVitReward::RefreshDailyVitReward();
  BuglyPlugin::SetUserId(std::to_string(AccountX::UID()));
  while (!zq_UserInfo::LoadEnd) co_await NextFrame();
  // These extras have a guard of their own and act() stands outside it. If one of them fails,
  // those after it are left out, but the chain still goes on.
  Log::Guard("UserInfoLoad", [this] {
    _timerEnergy();
    if (zq_GameData::CanOpenFun("competitive")) Race::GetRaceInfo();
    if (zq_GameData::CanOpenFun("friend")) FriendList::GetFriendsBaseInfo();
    const SaveData_User& player = *zq_UserInfo::UserData();
    if (player.m_nCastingCnt <= 0) Tut_Switch::sm_bFirstInGame = true;
    // Levels 1 and 2 count as novice unless the tutorial is skipped. The flag is only raised here,
    // not lowered.
    if (player.m_nLevel() <= 2 && !GoUtilS::IsSkipTut()) Tut_Switch::sm_bNovice = true;
    ZqUtil::ShowTouristTip();
  });
  act();
}

void PreStart::_Load_SceneSound() {
  SCRIPT_HOOK(PreStart, _Load_SceneSound, this);
  Enter(&PreStart::_Load_SceneSound);
  GlobeBundle::Init();
  m_actDone();
}

void PreStart::_Load_Water() {
  SCRIPT_HOOK(PreStart, _Load_Water, this);
  Enter(&PreStart::_Load_Water);
  // The step has no work of its own; ending it is what sends "21".
  m_actDone();
}

}  // namespace game
