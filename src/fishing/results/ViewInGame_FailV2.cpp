#include "fishing/results/ViewInGame_FailV2.h"

#include "boot/PreStart.h"
#include "core/U.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "engine/log.h"
#include "engine/math.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameReelUICtrl.h"
#include "fishing/hud/BaitWindowCtr.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/reports.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/ViewInner_CommTops.h"
#include "items/StanTrade.h"
#include "net/session/Ask.h"
#include "net/session/ProtocolCtrl.h"
#include "net/transport/records/FishingRecords.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "scene/SceneAni.h"
#include "scene/place/MapSInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/widgets/ItemStar.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewInGame_FailV2, IView_Tiny)

using Fish = TargetFishing;

namespace {

std::array<std::string, 4> Worn() {
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  return {on.RodID, on.ReelID, on.LureID, on.LineID};
}

// Of this round, and only once.
std::string TakeDamage() {
  const Ptr<WorldBossActivity>& boss = WorldBossActivity::CurrActivity;
  if (zq_ActHeroFishing::isWorldBoss && boss) return std::to_string(std::exchange(boss->CurrDamage, 0));
  return Text::Of(std::exchange(Fish::m_fFishingDamage, 0.0F));
}

// What would have helped, or else one of the general hints.
std::string Advice() {
  constexpr int general = 4, end = 8;
  const int why = +Fish::m_lastLineBreakWhy;
  const bool isKnown = why >= +Fish::LineBreak::PullLow && why <= +Fish::LineBreak::BeyondLineLen;
  return "fail_Help_0" + std::to_string(isKnown ? why + 1 : Random::Range(general, end));
}

void OnReported(const ResCommon& reply) {
  ZqUtil::RefreshADMCtrl(reply.ResADM, reply.State == 1);
  ZqUtil::OddGiftQueueShowCtrl(reply.OddsType == 0, reply.OddsTime);
}

}  // namespace

Ref<ViewInGame_FailV2> ViewInGame_FailV2::Instance() { return SingleView<ViewInGame_FailV2>::Instance(); }

void ViewInGame_FailV2::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnAgain->onClick = {this, &ViewInGame_FailV2::_OnAgain};
  m_btnQuit->onClick = {this, [this] {
                          if (isShowMapGift) Quit();
                        }};
}

// --- A fish is lost

void ViewInGame_FailV2::Shit() {
  GoUtilS::TutEvent_Operate("fish", 30, false);
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->ClosePlayHint();
  isShowMapGift = false;
  BaitWindowCtr::RemumberFailedNum();
  PreStart::GoCoroutine(_RunForward(this));
  SendFailedProto();
}

void ViewInGame_FailV2::SendFailedProto() {
  Ask<proto::ReqFishingFailed, ResCommon>(FightReport({{"lose", std::to_string(+Fish::m_lastLineBreakWhy)},
                                                       {"SceneID", std::to_string(MapSInfo::CurPlace()->m_iNO)},
                                                       {"damg", TakeDamage()}}),
                                          &OnReported);
}

Routine ViewInGame_FailV2::_RunForward(Ref<ViewInGame_FailV2> screen) {
  const InputLock lock;
  co_await Seconds(0.1F);
  if (!screen) co_return;
  screen->Open();
  CameraSubst::SetFailedBlur(true);
  co_await Seconds(0.3F);
  if (screen) screen->isShowMapGift = true;
}

void ViewInGame_FailV2::In() {
  IView_Tiny::In();
  m_shield.reset();
  m_worn = Worn();
  UISceneManager::IsInFail = true;
  if (const Ref<ViewInner_CommTops> top = ViewInner_CommTops::Instance()) {
    top->In();
    top->SwitchTopBar(true, true, false);
  }
  Log::Guard("A lost fish", [this] { Fill(); });
}

void ViewInGame_FailV2::Fill() {
  const Ptr<ResFishing>& fish = zq_UserInfo::m_latestFishRes;
  m_RetryJewel = fish ? fish->RetryJewel : 0;
  m_goAgainParent->active(m_RetryJewel > 0);
  m_lblRetryCost->text(std::to_string(m_RetryJewel));
  m_btnAgain->SetText(m_RetryJewel > 0 ? "_HookRecover" : "_FreeReFishing");
  ZqUtil::SetText(m_lblDesc, Advice());
  _ShowFishInfo();
}

void ViewInGame_FailV2::_ShowFishInfo() {
  const std::string& id = Fish::CurFishData()->m_strID;
  ZqUtil::SetText(m_lblFishName, id);
  ZqUtil::SetTextBold(m_lblFishName);
  m_lblFishLength->text(LocalizationFishS::GetFishWeight(Fish::m_fFishWeight, true));
  mFishIcon->sprite = id;
  m_itemStar->Star(Fish::m_nFishGrade + 1);
  m_sliFishHP->value(Fish::m_fHP > 0 ? static_cast<float>(Fish::m_fCurHP / Fish::m_fHP) : 1);
}

// --- It is hooked again

void ViewInGame_FailV2::_OnAgain() {
  if (BtnEventShield::IsOn() || !isShowMapGift) return;
  m_shield.emplace();
  ++Fish::m_iRetrynum;
  const Ref<ViewInGame_FailV2> screen = this;
  const auto failed = [screen] {
    ProtocolCtrl::ClearDic();
    if (screen) screen->m_shield.reset();
  };
  // It is sent again after a reconnect.
  ProtocolCtrl::CacheIt(
      DATA_TYPE::FishingRetry,
      [screen](const std::vector<Any>& texts) { OnRetried(screen, texts.at(0).value<std::string>()); },
      {{"fid", std::to_string(zq_UserInfo::m_latestFishRes->FID)}, {"racetype", "0"}}, failed);
  ProtocolCtrl::SendIt();
  SceneAni::isPlayAni = true;
}

void ViewInGame_FailV2::OnRetried(const Ref<ViewInGame_FailV2>& screen, const std::string& text) {
  View_Masks::LockCircle(false);
  ProtocolCtrl::ClearDic();
  const Ptr<ResRetry> reply = U::parse<ResRetry>(text);
  if (!reply || reply->State != 1) {
    if (screen) screen->_RetryErr(reply ? reply->State : 0);
    return;
  }
  const auto jewels = Ptr<Equip>::New();
  jewels->ID = zq_CommonValue::JEWEL_ID;
  jewels->Count = reply->Jewel;
  zq_UserInfo::Instance().AddItem_Enhance(jewels, true, "RetryFish", "");
  StanTrade::ConsumeN(reply->Consume, false, "RetryFish");
  PreStart::GoCoroutine(_Reverse(screen, false));
}

void ViewInGame_FailV2::_RetryErr(int code) {
  m_shield.reset();
  if (code == +StateUnit::NoJewel) {
    ViewTiny_CommonPrompt::FastType_NotEnoughCash(m_RetryJewel - zq_UserInfo::UserData()->m_nCash(), "");
  } else {
    ViewTiny_CommonPrompt::InstantiateSimple("_Error_ReFish", {}, {code});
  }
}

// --- It is given up

void ViewInGame_FailV2::Quit() {
  SceneAni::isPlayAni = true;
  _WillExit();
}

void ViewInGame_FailV2::_WillExit() {
  if (BtnEventShield::IsOn()) return;
  m_shield.emplace();
  PreStart::GoCoroutine(_Reverse(this, true));
  Log::Guard("After a lost fish", [] {
    const Ref<FSMManager>& scene = FSMManager::Instance;
    if (scene && scene->gameLureCtrl) scene->gameLureCtrl->ChangeRule(FSMRule::LureReady_R);
    if (const Ref<ViewInner_CommTops> top = ViewInner_CommTops::Instance()) top->In();
    if (const Ref<ViewInner_InGame> panel = InGameUICtrlS::InGameActionNew()) {
      panel->In();
      panel->ActiveOnReady(true);
    }
    if (const Ref<InGameCoreCtrlV2> core = FSMManager::GetGameCoreCtrl()) core->PlayEnvirSound();
  });
}

// On the start-up object, because it closes the screen.
Routine ViewInGame_FailV2::_Reverse(Ref<ViewInGame_FailV2> screen, bool isQuit) {
  co_await Seconds(0.15F);
  Log::Guard("After a lost fish", [isQuit] {
    const Ref<GameMainCtrl>& round = GameMainCtrl::Instance;
    if (round) round->ChangeRule(isQuit ? FSMRule::GameReady_R : FSMRule::GameRetry_R);
  });
  CameraSubst::SetFailedBlur(false);
  if (screen) screen->Out();
}

void ViewInGame_FailV2::Out() {
  UISceneManager::IsInFail = false;
  m_shield.reset();
  IView_Tiny::Out();
}

void ViewInGame_FailV2::JudgeRefreshEquipInfo() {
  if (m_worn == Worn()) return;
  if (FSMManager::Instance) FSMManager::Instance->SceneFishingEquipRefresh_Fail();
  EquipUtilInfo::SetEquipInfo();
  zq_UserInfo::SaveNow("InGameFailRefresh");
}

}  // namespace game
