// The last steps of the start-up chain, and where it leads.
#include "boot/BetaModes.h"
#include "boot/BuildManagerS.h"
#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "core/DebugSwitches.h"
#include "core/MessageCenter.h"
#include "core/timers/NewDate.h"
#include "engine/device.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/script/hook.h"
#include "engine/time.h"
#include "events/calendar/JewelSignActivity.h"
#include "events/calendar/SignLandManager.h"
#include "events/competitive/Contests.h"
#include "events/competitive/tries.h"
#include "events/framework/ActivityBase.h"
#include "events/framework/ActivityDataManager.h"
#include "hub/notices/HttpBor.h"
#include "hub/topbar/screens.h"
#include "items/BagDataTool.h"
#include "payment/monthcards/MonthCard.h"
#include "payment/orders/FaHuoXiTong.h"
#include "payment/orders/HttpPayCtrl.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "platform/StoreRow.h"
#include "platform/ios/AppleEva.h"
#include "platform/ios/AppleTradeS.h"
#include "player/save/AutoSaveValue.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/daily/renewal.h"
#include "quests/liveness.h"
#include "scene/place/places.h"
#include "tutorial/Tut_Switch.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/widgets/splashEffect.h"
#include "ui/window/TinyPanelMgr.h"
#include "ui/window/UISceneManager.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"
#include "web/TalkingData.h"

namespace game {

namespace {

// Given as the free space when there is no SDK and the device is not asked.
constexpr int kUnknownSpace = 10000;  // megabytes

}  // namespace

void PreStart::_Load_AllInfoLoad() {
  SCRIPT_HOOK(PreStart, _Load_AllInfoLoad, this);
  Enter(&PreStart::_Load_AllInfoLoad);
  // `m_actDone` travels into the routine, which calls it after its last part; the step is not over
  // when this method returns.
  EndWith(start(_Load9_AllInfoLoad(m_actDone)));
}

// Each guarded part fails on its own, so one that throws costs neither the parts after it nor the
// call of `actEnd`.
Routine PreStart::_Load9_AllInfoLoad(ActionDefault actEnd) {
  SCRIPT_HOOK_ROUTINE(PreStart, _Load9_AllInfoLoad, this, actEnd);
  if (BetaModes::IsHaveSDK) Log::Guard("CheckSpace", &AutoSaveValue::CheckSpace);
  co_await NextFrame();
  Log::Guard("LoadPayData", [] {
    // Leaves only the lambda; the parts below still run. On C_IOS the callbacks are set up before
    // LoadApplePro is called.
    if (BetaModes::SDKMode != zq_eSDKMode::C_IOS) return FaHuoXiTong::Instance->LoadPayData();
    AppleTradeS::InitIosCallBack();
    AppleEva::InitEvaluate();
    AppleTradeS::Instance->LoadApplePro();
  });
  for (const auto part : {&PreStart::_LoadTutorial, &PreStart::_LoadLesson, &PreStart::_LoadAdCount}) {
    Log::Guard("AllInfoLoad", [this, part] { (this->*part)(); });
  }
  // Has to exist before _LoadNetBoard, _LoadActivity and _LoadNetImage, which use
  // HttpBor::Instance without a check.
  _goEvt->Add<HttpBor>();
  actEnd();
}

void PreStart::_LoadTutorial() {
  SCRIPT_HOOK(PreStart, _LoadTutorial, this);
  zq_UserInfo::Instance().LoadTutorialKBK();
  zq_UserInfo::Instance().LoadTutorialAqua();
}

void PreStart::_LoadLesson() {
  SCRIPT_HOOK(PreStart, _LoadLesson, this);
  // Sets the same final action as RunChain does at its beginning.
  _ActGameStartTo = {this, &PreStart::GameStartTo};
  FirstGuide = false;
  JewelSignActivity::AllowRedSign();
  // Beta and entry-test runs leave here, so neither the splash advertisement's event nor the union
  // gift concerns them.
  if (BetaModes::IsBeta || zq_DebugSwitch::bGameEntryTest) return;
  if (SinglPay::OnlinePayType == PayType_Online::mz) GoUtilS::Evt("MZSplashAd", "1");
  if (SinglPay::SanWangType == PayType_SanWang::union_) zq_UserInfo::Instance().LoadUnionGift();
}

void PreStart::_LoadChallenge() {
  SCRIPT_HOOK(PreStart, _LoadChallenge, this);
  zq_UserInfo& player = zq_UserInfo::Instance();
  player.LoadChallengState();
  player.LoadFishState();
  player.LoadPassReset();
  player.LoadAllResetTime();
  player.LoadLevelOpenChallenge();
  // Comes after the loads, since a load that followed could overwrite what has been reset.
  player.ChallengeResetData();
}

void PreStart::_LoadAdCount() {
  SCRIPT_HOOK(PreStart, _LoadAdCount, this);
  // The counts and dates below are loaded for this one channel; on others the values stay as they
  // are.
  if (SinglPay::OnlinePayType != PayType_Online::aligames) return;
  zq_UserInfo::Instance().LoadVideoAdCount();
  zq_UserInfo::Instance().LoadDateFreeFishing();
  zq_UserInfo::Instance().LoadDateFreeCopperChest();
}

void PreStart::_LoadNetBoard() {
  SCRIPT_HOOK(PreStart, _LoadNetBoard, this);
  Enter(&PreStart::_LoadNetBoard);
  const Ref<HttpBor> board = HttpBor::Instance;
  // Started on the board instead of on this component, so the routine belongs to the board's life.
  // It gets `m_actDone` to report the end of the step.
  EndWith(board->start(board->StartGetBorad(m_actDone)));
}

void PreStart::_LoadActivity() {
  SCRIPT_HOOK(PreStart, _LoadActivity, this);
  Enter(&PreStart::_LoadActivity);
  const Ref<HttpBor> board = HttpBor::Instance;
  EndWith(board->start(board->GetActivity(m_actDone, 0)));
}

void PreStart::_LoadNetImage() {
  SCRIPT_HOOK(PreStart, _LoadNetImage, this);
  Enter(&PreStart::_LoadNetImage);
  const bool received = zq_UserInfo::Instance().IsRecevieBoard;
  // Without a received board there is nothing to download, and the step has to end itself;
  // otherwise the chain would wait for a callback that nobody holds.
  if (!received) return m_actDone();
  EVT::Tut("GoFishing", "33");
  HttpBor::Instance->DownLoadImage(m_actDone);
}

void PreStart::_LocalizeMutilLang() {
  SCRIPT_HOOK(PreStart, _LocalizeMutilLang, this);
  Enter(&PreStart::_LocalizeMutilLang);
  // In this mode the step has no work and finishes at once; otherwise LocalizeMultiLang receives
  // the callback.
  if (LangS::eMode() == LangMode::MultiLang) return m_actDone();
  LangS::LocalizeMultiLang(m_actDone);
}

void PreStart::_LoadEnd() {
  SCRIPT_HOOK(PreStart, _LoadEnd, this);
  Enter(&PreStart::_LoadEnd);
  // Called before the features below, so the chain's way on does not depend on them.
  m_actDone();
  // Each of these is a feature of its own; one that fails costs the others nothing.
  Log::Guard("SetAccount", &TalkingData::SetAccount);
  Log::Guard("SendRoleInfo", [this] { SendRoleInfo(); });
  Log::Guard("GetFreeGift", [this] { GetFreeGift(); });
  Log::Guard("GetListItem", &BagDataTool::GetListItem);
  Log::Guard("CreateSignInfo", &SignLandManager::CreateSignInfo);
  Log::Guard("MonthCard", &MonthCard::Create);
  Log::Guard("GetActivityData", &ActivityDataManager::GetActivityData);
  for (const auto begin : {&ZqUtil::RefreshDaily, &ZqUtil::RefreshLiveness, &RenewTries, &OpenScreen::Renew}) {
    NewDate::Follow(begin);
  }
  Log::Guard("ResetQuestCasting", [] { MainQuestSystem::ResetQuestCasting(true); });
  Log::Guard(MsgType::LoadEnd, [] { MessageCenter::SendMessage(MsgType::LoadEnd); });
  // Whole megabytes; the fraction is cut off.
  UserFreeMb = BetaModes::IsHaveSDK ? static_cast<int>(Device::freeMegabytes()) : kUnknownSpace;
}

void PreStart::SendRoleInfo() { StoreChannel::Tell(RoleEvent::Started); }

// The end of the chain. A beginner goes straight to fishing, whereas everyone else has the main
// scene set as the target and gets there through the loading scene. The quest check, the search
// for lost purchases and the activities' set-up apply to both.
void PreStart::GameStartTo() {
  SCRIPT_HOOK(PreStart, GameStartTo, this);
  // Taken first, so that the time does not include the scene changes below.
  TimeLoad100 = static_cast<float>(Time::real());
  const bool isBeginner = Tut_Switch::sm_bFirstInGame || Tut_Switch::sm_bNovice;  // stands at the water at once
  if (isBeginner) {
    if (splashEffect::Instance) splashEffect::Instance->Block(false);
    ZqUtil::GoFishing(1, false, false, "");
    // A novice who is not in the game for the first time goes fishing too, but without this flag.
    if (Tut_Switch::sm_bFirstInGame) FirstInGame = true;
  }
  // Holds for 0, 1 and 2 catches; from the third on the quest is not opened here.
  if (zq_UserInfo::UserData()->m_nCatchCnt <= 2) OpenMainQuest();
  if (AppleTradeS::Instance) AppleTradeS::Instance->FindLost();
  // Asked a second time because the quest and the lost purchases come between the two branches for
  // every player.
  if (!isBeginner) {
    if (AppleEva::Instance) AppleEva::ReqShow();
    UISceneManager::Instance->CurrSceneTypeCtrlNew(SCENEType::UI_Main);
    Contests::End();
    // Set before the loading scene is loaded, so the target already stands when that scene comes
    // up.
    GlobeBundle::ETargetScene = ESceneType::UIMain;
    Scene::Load(GlobeBundle::LOADING);
    if (ViewGrayBg::Instance) ViewGrayBg::Instance->_Reset();
  }
  ActivityBase::InitActInfo();
  if (HttpPayCtrl::Instance) HttpPayCtrl::Instance->GetChargePointBuyNum();
}

}  // namespace game
