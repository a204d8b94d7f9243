// From the first frame to the end of the chain: who runs its steps, and what its progress is shown on.
#include "boot/PreStart.h"

#include <cmath>

#include "boot/BetaModes.h"
#include "boot/BuildManagerS.h"
#include "boot/View_GameStartLoading.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "engine/camera.h"
#include "engine/device.h"
#include "engine/log.h"
#include "engine/script/hook.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "net/session/login/ViewTiny_Login.h"
#include "net/transport/NetworkPeer.h"
#include "platform/Activity.h"
#include "platform/BuglyPlugin.h"
#include "quests/NewMainQuest.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

Ref<PreStart> PreStart::Instance;

REGISTER(PreStart, Component)
SCRIPT_VALUES(PreStart, Instance, CanDailyVitStart, FirstInGame, FirstGuide, GameLoadPercent, TimeLoad100, UserFreeMb,
              IsGoogleLang, MoneyCardPay, isReward, time_EnergyRefreshTime, UserLoginCancel, SDKLoginFailCode,
              huaweiLoginFaileNum);

namespace {

// Divides the step counter for the progress: a counter of 5 shows 5 / 17, about 0.29. It has to
// follow the number of steps in the chain, or the bar ends short of 1 or beyond it.
constexpr float kSteps = 17;

// What the player has chosen himself holds on every device.
void _AddLocalizationPlugin(const Ref<Node>& host) {
  const bool isIos = BuildManagerS::OnPlatform() == PlayPlatform::IOS || BetaModes::SDKMode == zq_eSDKMode::C_IOS;
  if (isIos && LangS::eMode() == LangMode::MultiLang && !Preferences::Has(LangS::kChosen)) host->Add("AppleLang");
}

}  // namespace

void PreStart::OnCreated() {
  if (Instance) Destroy(Instance->node());  // of a start before this one, which only tests have
  Instance = this;
  node()->Persist();
  SCRIPT_HOOK(PreStart, OnCreated, this);
  Debugger::useLog = isOpenLog;
  if (BuildManagerS::OnPlatform() == PlayPlatform::Android) {
    Debugger::Log("InvokeAndroidInit()");
    // Cleared before the call, so that an answer arriving at once is not wiped out.
    // AndroidInitCallback sets it, and WaitForChannel waits for it.
    m_bAndroidInitSuccess = false;
    Activity::Invoke(Activity::Init, "[]");
  }
  CanDailyVitStart = false;
  // In seconds: UTC+8 gives 28800.
  ToolTime::LocalZoneOffset(static_cast<int>(ToolTime::GetUtcOffset().totalSeconds()));
}

void PreStart::OnStarted() {
  SCRIPT_HOOK(PreStart, OnStarted, this);
  BuglyPlugin::InitBugly();
  _AddLocalizationPlugin(_goEvt);
  // Without connections it only serves its scene.
  if (m_Plugins) start(RunChain());
}

// Drives the chain from a single loop. Each round runs `_actCurr`; _NextJudge puts the following
// step there, and an empty action ends the loop. While `_LoadWait` stands in it, rounds pass
// without work.
Routine PreStart::RunChain() {
  _ActGameStartTo = {this, &PreStart::GameStartTo};  // whatever a step fails at
  Log::Guard("PreStart", [this] {
    _Load_LoadingView();
    RunStep(0);
  });
  // Lives in the routine's frame, so it lasts over all steps and until the final action has
  // returned.
  const InputLock lock;
  while (_actCurr) {
    co_await NextFrame();
    // A copy, because the step may replace `_actCurr` while it is still running.
    const ActionDefault step = _actCurr;
    // Whatever a step has failed at, the game goes on without it.
    if (!Log::Guard("PreStart", [step] { step(); })) m_actDone();
    co_await NextFrame();
  }
  co_await NextFrame();
  Log::Guard("PreStart", [this] { RunOnce(_ActGameStartTo); });
}

void PreStart::_NextJudge(ActionDefault next) {
  SCRIPT_HOOK(PreStart, _NextJudge, this, next);
  _actCurr = std::move(next);
  // The empty action that ends the chain is not counted and leaves the progress as it is.
  if (!_actCurr) return;
  ++_fIdxLoading;
  const float fraction = _fIdxLoading / kSteps;
  if (m_UILoading) m_UILoading->UpdateProgress_GameLoad(fraction);
  GameLoadPercent = fraction;
  if (zq_DebugSwitch::LoadLog) {
    Debugger::Log(Text::Format("UpdateProgress_GameLoad :{0}/{1}--{2}", {_fIdxLoading, kSteps, fraction}));
    Debugger::Log(Text::Format("    all : {0}", {Time::real()}));
  }
}

// Parks the chain: the loop goes on calling `_LoadWait` until _NextJudge sets a real step.
void PreStart::_WaitJudge() {
  SCRIPT_HOOK(PreStart, _WaitJudge, this);
  _actCurr = {this, &PreStart::_LoadWait};
}

void PreStart::_LoadWait() { SCRIPT_HOOK(PreStart, _LoadWait, this); }

// --- The loading screen

void PreStart::_Load_LoadingView() {
  SCRIPT_HOOK(PreStart, _Load_LoadingView, this);
  // 960 / 640 = 1.5 divides tall screens from others. 1080 x 1920 pixels have 1.78 and get a
  // height of 1920 * 640 / 1080, rounded to 1138; 1536 x 2048 have 1.33 and get 960.
  constexpr float kLowest = 960, kWidth = 640, kView = 60;
  if (!UIRoot) {
    if (zq_DebugSwitch::GameLog) Debugger::LogError("LoadingView LoadingError.");
    return;
  }
  const float width = static_cast<float>(Screen::pixelWidth()), height = static_cast<float>(Screen::pixelHeight());
  m_fScrrenHeight = Screen::height();
  // The width in the same units as the height: 960 units on 1080 x 1920 pixels give 960 / 1920 *
  // 1080 = 540.
  m_fScrrenWidth = m_fScrrenHeight / height * width;
  // Rounded up, so that the whole numbers do not fall short of the screen by a fraction.
  m_iScrrenHeight = static_cast<int>(std::ceil(m_fScrrenHeight));
  m_iScreenWidth = static_cast<int>(std::ceil(m_fScrrenWidth));
  if (m_UILoading) {
    m_UILoading->InitSize(m_iScreenWidth, m_iScrrenHeight);
  } else if (zq_DebugSwitch::GameLog) {
    Debugger::LogError("LoadingView InitError.");
  }
  // Tall screens are 640 units wide, others 960 high.
  Screen::height(height / width > kLowest / kWidth ? Math::Round(height * kWidth / width) : kLowest);
  // Uses the height from before the change above: 960 leaves the view at 60, 1152 makes it 72.
  if (UI_camera3D) UI_camera3D->view = static_cast<float>(m_iScrrenHeight) / kLowest * kView;
}

void PreStart::SetNetLbl(std::string_view text) {
  SCRIPT_HOOK(PreStart, SetNetLbl, this, text);
  if (m_UILoading) m_UILoading->SetLbLProgress(text);
}

Routine PreStart::_ChangeMainBg() {
  SCRIPT_HOOK_ROUTINE(PreStart, _ChangeMainBg, this);
  m_texMain->texture = LangS::ResTex("LoadingBg");
  co_return;
}

Routine PreStart::_waitLogo() {
  SCRIPT_HOOK_ROUTINE(PreStart, _waitLogo, this);
  co_await Seconds(1);
  m_texLogo->node()->active(false);
}

}  // namespace game
