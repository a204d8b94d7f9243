/*
 * Runs the screen that follows a lost fish, from the loss to the return to casting. Shit starts a
 * delayed opening and reports the loss at the same time, so the server's answer may come before or
 * after In has filled the page. Fill draws on the static data of the round and on the latest
 * cast's answer. Leaving goes through _WillExit, which blocks further choices and brings back the
 * fishing panel, while _Reverse changes the round's rule and closes the screen. The coroutines
 * hold the screen as a Ref and test it after waiting, because it may be gone by then.
 */
#include "fishing/results/ViewInGame_FailV2.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "engine/log.h"
#include "engine/math.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/festival/specialFish.h"
#include "events/framework/invitations.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/BaitWindowCtr.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/CatchCard.h"
#include "fishing/results/after.h"
#include "fishing/results/reports.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/BagDataTool.h"
#include "net/session/Ask.h"
#include "net/transport/records/FishingRecords.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "scene/SceneAni.h"
#include "scene/place/MapSInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/ItemStar.h"
#include "ui/widgets/fishGrades.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewInGame_FailV2, IView_Tiny)

using Fish = TargetFishing;

namespace {

// Of this round, and only once.
std::string TakeDamage() {
  // Each counter is read and set to zero in one step, so a second call for the same loss finds
  // nothing. Without a current boss activity the damage comes from the fish's own counter, even if
  // the boss flag is set.
  const Ptr<WorldBossActivity>& boss = WorldBossActivity::CurrActivity;
  if (zq_ActHeroFishing::isWorldBoss && boss) return std::to_string(std::exchange(boss->CurrDamage, 0));
  return Text::Of(std::exchange(Fish::m_fFishingDamage, 0.0F));
}

}  // namespace

Ref<ViewInGame_FailV2> ViewInGame_FailV2::Instance() { return SingleView<ViewInGame_FailV2>::Instance(); }

void ViewInGame_FailV2::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnAgain->onClick = {this, &ViewInGame_FailV2::_OnAgain};
  btn_Advert->onClick = {this, &ViewInGame_FailV2::WatchAdvert};
  m_btnDescDown->onClick = {this, [this] { LabelIndex(_labelIndex - 1); }};
  m_btnDescUp->onClick = {this, [this] { LabelIndex(_labelIndex + 1); }};
  m_btnHelp->onClick = [] { OpenWindows::Visit("ViewTiny_HelpNovice"); };
  m_btnMoveToBag->onClick = [] {
    if (Tut_Switch::sm_bTutEquipTrial) PreStart::Instance->CommonMarkDestroy(false);
    UI_InGame::Instance()->JudgeInGameAction(InGameActionEntry::EntryBag);
  };
  m_btnQuit->onClick = {this, [this] {
                          if (isShowMapGift) Quit();
                        }};
  node()->active(false);  // it is empty until it comes in
}

// --- A fish is lost

void ViewInGame_FailV2::Shit() {
  GoUtilS::TutEvent_Operate("fish", 30, false);
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->ClosePlayHint();
  // The quit button does nothing while this is false. _RunForward sets it again once the screen
  // has come in.
  isShowMapGift = false;
  // The last loss's advert offer must not show while this loss's answer is on its way.
  fishRetry = nullptr;
  BaitWindowCtr::RemumberFailedNum();
  PreStart::GoCoroutine(_RunForward(this));
  SendFailedProto();
}

void ViewInGame_FailV2::SendFailedProto() {
  // Taken once and kept, because both the report and the callback need it and a second call would
  // give zero.
  const std::string damage = TakeDamage();
  // What the world boss's fight has told before lacks its last seconds.
  const auto tellDamage = [damage, isOfBoss = zq_ActHeroFishing::isWorldBoss](int state) {
    // The flag was copied when the report was sent, so a fight that ends or begins meanwhile does
    // not change who gets the damage. Any state other than NONE uploads nothing here.
    if (isOfBoss && state == +StateUnit::NONE) WorldBossActivity::UpLoadDmg(Text::Int(damage));
  };
  Ask<proto::ReqFishingFailed, ResCommon>(FightReport({{"lose", std::to_string(+Fish::m_lastLineBreakWhy)},
                                                       {"SceneID", std::to_string(MapSInfo::CurPlace()->m_iNO)},
                                                       {"damg", damage}}),
                                          &OnReported, tellDamage);
  RaceGoesOn();
}

void ViewInGame_FailV2::OnReported(const ResCommon& reply) {
  // The screen may be gone when the answer comes. The offers further down are refreshed all the
  // same.
  const Ref<ViewInGame_FailV2> screen = SingleView<ViewInGame_FailV2>::Living();
  if (screen) {
    screen->fishRetry = reply.AdvertRetry;
    // Fill calls this too. Whichever of the answer and the opening comes later makes the call that
    // finds fishRetry already set.
    screen->AdvertShowCtrl();
  }
  ZqUtil::RefreshADMCtrl(reply.ResADM, reply.State == 1);
  ZqUtil::OddGiftQueueShowCtrl(reply.OddsType == 0, reply.OddsTime);
}

Routine ViewInGame_FailV2::_RunForward(Ref<ViewInGame_FailV2> screen) {
  // As a local of the coroutine the lock lasts through both waits, about 0.4 seconds, and the
  // early co_return releases it too.
  const InputLock lock;
  co_await Seconds(0.1F);
  // Who has paused in that moment may have given up the fish meanwhile.
  const bool isGivenUp = GameMainCtrl::Instance && GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameReady_R;
  if (!screen || isGivenUp) co_return;
  screen->Open();
  // Stays on until _Reverse switches it off.
  CameraSubst::SetFailedBlur(true);
  co_await Seconds(0.3F);
  if (screen) screen->isShowMapGift = true;
}

void ViewInGame_FailV2::In() {
  IView_Tiny::In();
  m_shield.reset();
  // JudgeRefreshEquipInfo compares with this copy to learn whether the equipment was changed while
  // the screen was open.
  m_worn = BagDataTool::Worn();
  UISceneManager::IsInFail = true;
  PreStart::GoCoroutine(ShowGift());
  if (const Ref<ViewInner_CommTops> top = ViewInner_CommTops::Instance()) {
    top->In();
    top->SwitchTopBar(true, true, false);
  }
  Log::Guard("A lost fish", [this] { Fill(); });
}

void ViewInGame_FailV2::Fill() {
  const Ptr<ResFishing>& fish = zq_UserInfo::m_latestFishRes;
  // A missing answer counts as a price of 0. A price of 20 shows the cost and the text
  // _HookRecover; 0 hides m_goAgainParent and turns the text into _FreeRetry.
  m_RetryJewel = fish ? fish->RetryJewel : 0;
  m_goAgainParent->active(m_RetryJewel > 0);
  m_lblRetryCost->text(std::to_string(m_RetryJewel));
  m_btnAgain->SetText(m_RetryJewel > 0 ? "_HookRecover" : "_FreeRetry");
  AdvertShowCtrl();
  ChooseTips();
  _ShowFishInfo();
  ShowGiftBottom();
}

void ViewInGame_FailV2::_ShowFishInfo() {
  const std::string& id = Fish::CurFishData()->m_strID;
  ZqUtil::SetText(m_lblFishName, id);
  ZqUtil::SetTextBold(m_lblFishName);
  m_lblFishLength->text(LocalizationFishS::GetFishWeight(Fish::m_fFishWeight, true));
  mFishIcon->sprite = id;
  const bool isSpecial = ZqUtil::IsSpecialFish(Fish::CurFishData()->m_iTypeGroup);
  m_sprGradeS1->sprite = isSpecial ? ZqUtil::NO_GRADE : ZqUtil::RarityPicture(Fish::CurFishData()->m_iRareRate);
  if (isSpecial) {
    CatchCard::ColourName(m_lblFishName, *Fish::CurFishData());
  } else {
    // The label may still carry a special fish's colours from an earlier loss, and white to white
    // takes them off.
    ZqUtil::SetLblGradient(m_lblFishName, White, White);
  }
  m_itemStar->Star(Fish::m_nFishGrade + 1);
  // The share of strength left: 30 of 120 gives 0.25. Without a maximum the bar stands full, which
  // also avoids a division by zero.
  m_sliFishHP->value(Fish::m_fHP > 0 ? static_cast<float>(Fish::m_fCurHP / Fish::m_fHP) : 1);
}

// --- Advice

// The first page says what would have helped. Who has lost by the same cause twice in a row reads nothing else.
void ViewInGame_FailV2::ChooseTips() {
  std::vector<int>& tips = list_RandomLabelIndex;
  tips = {4, 5, 6, 7};
  // A Fisher-Yates shuffle: i runs through 4, 3 and 2, and the last open place is swapped with one
  // of the places 0 to i - 1. Range must leave out its upper bound, or the first step could reach
  // past the end.
  for (std::size_t i = tips.size(); i > 1; --i) {
    std::swap(tips[i - 1], tips[static_cast<std::size_t>(Random::Range(0, static_cast<int>(i)))]);
  }
  // The order must match the numbers of m_lastLineBreakWhy, because the cause is the index here
  // and the cause plus one is the page. Cause 1 reads Index_HighPower and puts page 2 in front,
  // for example 2, 6, 4, 7, 5.
  const int inARow[] = {Fish::Index_LowPower, Fish::Index_HighPower, Fish::Index_LineBreak};
  const int why = +Fish::m_lastLineBreakWhy;
  // Any other cause adds no page, and the four shuffled ones remain.
  if (why >= 0 && why < std::ssize(inARow)) {
    tips.insert(tips.begin(), why + 1);
    if (inARow[why] >= 2) tips.resize(1);
  }
  LabelIndex(0);
}

void ViewInGame_FailV2::LabelIndex(int page) {
  const int pages = static_cast<int>(list_RandomLabelIndex.size());
  // The arrows may ask for -1 or for one past the end. Adding pages first keeps the remainder from
  // being negative: with 5 pages, -1 gives 4 and 5 gives 0. The list must not be empty, or this
  // divides by zero; ChooseTips leaves at least one page.
  _labelIndex = (page + pages) % pages;
  // The 0 is part of the key, so page numbers must have one digit: 4 reads fail_Help_04.
  ZqUtil::SetText(m_lblDesc,
                  "fail_Help_0" + std::to_string(list_RandomLabelIndex[static_cast<std::size_t>(_labelIndex)]));
  m_lblIndex->text(std::to_string(_labelIndex + 1) + "/" + std::to_string(pages));
  for (const Ref<Component>& part :
       {Ref<Component>(m_btnDescDown), Ref<Component>(m_btnDescUp), Ref<Component>(m_lblIndex)}) {
    part->node()->active(pages > 1);
  }
}

// --- It is given up

void ViewInGame_FailV2::Quit() {
  SceneAni::isPlayAni = true;
  _WillExit();
}

void ViewInGame_FailV2::_WillExit() {
  // A choice that is still running holds a shield, so a second press ends here and the exit cannot
  // start twice.
  if (BtnEventShield::IsOn()) return;
  m_shield.emplace();
  if (Race::Type != RaceType::Null && Race::IsMyTimeOut) ZqUtil::RaceClose(false);
  // It waits before it changes anything, so the lure and the panel are ready again before the
  // round's rule changes and the screen closes.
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
  const InputLock lock;  // the top bar goes back to its place, below whatever it would open now
  co_await Seconds(0.15F);
  Log::Guard("After a lost fish", [isQuit] {
    const Ref<GameMainCtrl>& round = GameMainCtrl::Instance;
    if (!round) return;
    if (isQuit) return round->ChangeRule(FSMRule::GameReady_R);
    // He may have given up while the answer was on its way, and from there no second try can begin.
    if (round->GetCtrl_R() != FSMRule::GameReady_R) round->ChangeRule(FSMRule::GameRetry_R);
  });
  // The returns above leave only the lambda. Blur and screen are therefore cleared even when there
  // is no round any more.
  CameraSubst::SetFailedBlur(false);
  if (screen) screen->Out();
}

void ViewInGame_FailV2::Out() {
  UISceneManager::IsInFail = false;
  m_shield.reset();
  IView_Tiny::Out();
}

void ViewInGame_FailV2::JudgeRefreshEquipInfo() {
  // With all four entries as they were at the opening, the scene needs no refresh and nothing has
  // to be saved.
  if (m_worn == BagDataTool::Worn()) return;
  if (FSMManager::Instance) FSMManager::Instance->SceneFishingEquipRefresh_Fail();
  EquipUtilInfo::SetEquipInfo();
  zq_UserInfo::SaveNow("InGameFailRefresh");
}

}  // namespace game
