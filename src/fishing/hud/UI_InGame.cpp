/*
 * Runs the fishing screen: it clears what the last round left, opens feature windows over the
 * water and restores the screen when they close. JudgeInGameAction turns an entry into a window
 * name and starts Visit, which notes the worn equipment, puts reel and action panel aside and
 * registers UnitiveOut for the window's dismissal. UnitiveOut then hands over to the defeat view
 * or applies changed equipment and brings the reel back. The banner for a lost boss fight is
 * driven separately, by a pair of open and end calls.
 */
#include "fishing/hud/UI_InGame.h"

#include "boot/PreStart.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/ViewInner_InGameRaces.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/BaitWindowCtr.h"
#include "fishing/hud/BarrageSwitch.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewInGame_CountDown.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_GameSuspended.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/SubCtrl_CastSPower.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/screens.h"
#include "items/BagDataTool.h"
#include "items/ViewTiny_NewBag.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestType.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(UI_InGame, IView_UI)

namespace {

constexpr float kBannerAway = 566;

// None for what opens nothing.
const char* WindowOf(InGameActionEntry entry) {
  using enum InGameActionEntry;
  // EntryAqua also falls to the default, but JudgeInGameAction has dealt with it before asking for
  // a name.
  switch (entry) {
    case EntryBox:
    case EntryShop:
      return "ViewTiny_RandomStore";
    case EntryBag:
    case OpenByRod:
    case OpenReel:
    case OpenByLure:
    case OpenByLine:
    case FailChestOpenRod:
      return "ViewTiny_NewBag";
    case EntryAch:
      return "ViewTiny_Accomplishment";
    case EntryHandBook:
      return "ViewTiny_FishBook";
    case EntryDecomposition:
      return "ViewTiny_DecompositionEquip";
    case EntrySetting:
      return "ViewTiny_Set";
    default:
      return nullptr;
  }
}

// What the bag shows at the top.
BagViewItemType KindOf(InGameActionEntry entry) {
  // EntryBag, OpenByRod and FailChestOpenRod end in the default, so they open on rods and also get
  // the rod hints of PointInBag.
  switch (entry) {
    case InGameActionEntry::OpenReel:
      return BagViewItemType::Reel;
    case InGameActionEntry::OpenByLure:
      return BagViewItemType::Lure;
    case InGameActionEntry::OpenByLine:
      return BagViewItemType::Line;
    default:
      return BagViewItemType::Rod;
  }
}

bool IsForSameWater(const zq_PropData& better, const std::string& worn) {
  // An id without a row, such as that of an empty slot, counts as different water, so no upgrade
  // is offered for it.
  const Ptr<zq_PropData> row = zq_PropCommon::TryData(worn);
  return row && row->m_strWaterType == better.m_strWaterType;
}

bool IsUpgradeQuest() {
  using enum QuestType;
  const auto quest = static_cast<QuestType>(zq_GameData::GetMainQuestType());
  return quest == equipupg || quest == equipupglv || quest == equipupgrod || quest == equipupgreel;
}

// What the player came for: to make stronger what he wears, after a loss, or what the bubble has told him of.
Routine PointInBag(Ref<ViewTiny_NewBag> bag, BagViewItemType kind) {
  const bool isRod = kind == BagViewItemType::Rod;
  if (!isRod && kind != BagViewItemType::Reel) co_return;
  // The bag asks the server before it opens.
  constexpr float patience = 20;
  // Frame times are added up to 20 at most, and the bag is tested in each round because it may go
  // away during the wait.
  for (float waited = 0; bag && !bag->Running() && waited < patience; waited += Time::delta()) co_await NextFrame();
  co_await Seconds(0.5F);
  constexpr int looksForGear = 4;  // the bag itself guides him then
  // Everything is tested again here, since the loop may have ended by running out of patience and
  // the bag may have closed in the half second after it.
  if (!bag || !bag->Running() || Tut_Switch::IsTutMode() || Preferences::Int("Index_GuideChange") == looksForGear) {
    co_return;
  }
  // Levelling up comes before swapping: with this switch on, the hand points at the first child
  // for a rod or the second for a reel, and the better equipment below is not considered.
  if (Tut_Switch::sm_ShowCanLevelUp) {
    if (IsUpgradeQuest()) co_return;
    const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
    PreStart::Instance->commonMask = hand;
    hand->NotForcedHand(bag->node()->FindDeep("m_gridBagEquipItem")->Child(isRod ? 0 : 1));
    co_return;
  }
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  // Rod and reel pointers have no common type of their own, so one is converted to the base and
  // the other follows.
  const Ptr<zq_PropData> better = isRod ? Ptr<zq_PropData>(UI_InGame::changeEquip_Rod) : UI_InGame::changeEquip_Reel;
  if (!better || !IsForSameWater(*better, isRod ? on.RodID : on.ReelID)) co_return;
  BagDataTool::GetSameWaterEquip(better);
  GoUtilS::Evt("EquipUpdate");
}

// The unused resources are dropped while the reel is still hidden and input is locked, so a hitch
// there does not fall into play.
Routine BringReelBack() {
  const InputLock lock;
  co_await Seconds(0.3F);
  Resources::DropUnused();
  UI_InGame::ReelActive(true);
}

}  // namespace

Ref<UI_InGame> UI_InGame::Instance() { return SingleView<UI_InGame>::Instance(); }

void UI_InGame::SetParent(Ref<Node> parent) {
  IView_UI::SetParent(parent);
  mGo->parent(parent);
}

void UI_InGame::OnCreated() {
  IView_UI::OnCreated();
  OnclickEnhance::GetNew(m_btnPause)->onClick = {this, &UI_InGame::Pause};
  BulletCtrl(false);
  BaitWindowCtr::Reset();
}

// All parts of the fight have been created by now.
void UI_InGame::OnShown() { m_fighingCtrl->node()->active(false); }

// A first note gives LandingAfterEquipChange something to compare with even if no window has been
// opened yet.
void UI_InGame::OnStarted() { NoteEquip(); }

// Fight and failure views are sent out only if they are there: the first by its active node, the
// second through Living, which leaves a missing view missing.
void UI_InGame::In() {
  IView_UI::In();
  if (VoiceCtrl_UIS::Instance) VoiceCtrl_UIS::Instance->Stop_BGM();
  if (m_fighingCtrl->node()->active()) m_fighingCtrl->Out();
  if (const auto failure = SingleView<ViewInGame_FailV2>::Living()) failure->Out();
  m_CountDownCtrl->ResetItNew();
  m_btnPause->active(false);
}

void UI_InGame::Exit() {
  m_actionCtrl->Out();
  if (m_fighingCtrl->node()->active()) m_fighingCtrl->Out();
  Out();
}

void UI_InGame::Pause() {
  const Ref<ViewTiny_GameSuspended> window = SingleView<ViewTiny_GameSuspended>::Instance();
  CameraSubst::SetDepth(1);
  window->Show();
  ViewInner_InGame::ShowIntertitialAd();
}

// One press does one thing. It is ignored in a tutorial, then goes to an open list of the races,
// and reaches the top bar only if no list was closed.
void UI_InGame::OnSceneEscape() {
  if (Tut_Switch::IsTutMode()) return;
  const auto races = SingleView<ViewInner_InGameRaces>::Living();
  if (races && races->CloseList()) return;
  if (const auto top = SingleView<ViewInner_CommTops>::Living()) top->TryExit();
}

void UI_InGame::SetTopBarPanelNew(int depth, bool bShow, bool bGap) {
  const Ref<ViewInner_CommTops> top = ViewInner_CommTops::Instance();
  top->TryIn(depth, TopInMode::With_Back);
  top->SwitchTopBar(bShow, true, bGap);
}

void UI_InGame::ReelActive(bool active) {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->TweenReelActive(active);
}

// From the fourth catch on, and then as the player wants it.
void UI_InGame::BulletCtrl(bool isShow) {
  // With 3 catches nothing is offered. At exactly 4 the barrage is on whatever the preference
  // says; at 5 with "Bullet" stored as 0 the switch is shown but the barrage is off. In a boss
  // event, or when called with false, both are off.
  const int catches = zq_UserInfo::UserData()->m_nCatchCnt;
  const bool isOffered = isShow && catches >= 4 && !zq_ActHeroFishing::isActHero;
  zq_SettingData::SetBullet(isOffered && (catches == 4 || Preferences::Int("Bullet", 1) == 1));
  if (BarrageSwitch::Instance) BarrageSwitch::Instance->Show(isOffered);
}

// --- Features

void UI_InGame::JudgeInGameAction(InGameActionEntry entry) {
  if (entry == InGameActionEntry::EntryAqua) return m_actionCtrl->InGameToAqua(entry);
  const char* name = WindowOf(entry);
  if (!name) return;
  const Ref<IView_Tiny> window = UI_ViewPool::GiveTinyUI(name);
  // A window already running is left alone, so a second press cannot start another Visit for it.
  // The lock of 0.8 s outlasts the 0.35 s that Visit waits before opening.
  if (window->Running()) return;
  View_Masks::LockSecond(0.8F);
  start(Visit(window, entry));
}

Routine UI_InGame::Visit(Ref<IView_Tiny> window, InGameActionEntry entry) {
  ReelActive(false);
  // Must come before the window opens, because the player may change equipment in it and
  // UnitiveOut compares against this note.
  NoteEquip();
  m_actionCtrl->ActiveOnReady(false);
  co_await Seconds(0.35F);
  // Registered before either way of opening, so that the way back is in place however soon the
  // window is dismissed.
  window->SetOnceAct_DisMissAfter(&UI_InGame::UnitiveOut);
  if (const Ref<ViewTiny_NewBag> bag = window.As<ViewTiny_NewBag>()) {
    bag->Open({}, KindOf(entry));
    // Started through PreStart and not on this screen; the routine holds its own reference to the
    // bag.
    PreStart::GoCoroutine(PointInBag(bag, KindOf(entry)));
  } else {
    if (entry == InGameActionEntry::EntryBox) {
      ZqUtil::RewardEvtEnterName = "BoxIcon";
      GoUtilS::RewardEvt("RandomStore", "10-Show", "");
    }
    OpenWindows::Open(window);
  }
  // The cast relies on WindowOf giving "ViewTiny_RandomStore" for EntryBox. EntryShop opens the
  // same window but leaves its position alone.
  if (entry == InGameActionEntry::EntryBox) window.As<ViewTiny_RandomStore>()->LocateStore(StoreType::BoxStore);
}

// Windows that open in the house too end with it there. After one that fills the screen the water comes back first
// (hub/topbar/screens.cpp), and then calls this.
void UI_InGame::UnitiveOut() {
  if (UISceneManager::IsInMain()) return ZqUtil::MainQuestCtr();
  // Being static, this has to look the screen up. It goes on only in the game scene with no other
  // window open and the whole water back; otherwise the screen stays as Visit left it.
  const Ref<UI_InGame> screen = SingleView<UI_InGame>::Living();
  if (!screen || !UISceneManager::IsInGame() || OpenScreen::Find().window) return;
  if (FSMManager::Instance->water != Water::Whole) return;
  const Ref<ViewInner_InGame>& panel = screen->m_actionCtrl;
  panel->ReEnter();
  const bool isLost = FSMManager::Instance->IsGetGameSate(FSMRule::GameDefeat_R);
  // After a defeat the failure view refreshes the equipment itself, so the panel is not made ready
  // and the reel stays away.
  if (isLost) return ViewInGame_FailV2::Instance()->JudgeRefreshEquipInfo();
  screen->LandingAfterEquipChange();
  panel->ActiveOnReady(true);
  panel->UpdateEquipItem();
  screen->start(BringReelBack());
}

void UI_InGame::NoteEquip() { m_worn = BagDataTool::Worn(); }

void UI_InGame::LandingAfterEquipChange() {
  // Same four entries as noted: no new line, no recalculation and no save. The note is not renewed
  // here but at the next Visit, so a second call before that would do the work again.
  if (m_worn == BagDataTool::Worn()) return;
  FSMManager::GetGameCoreCtrl()->ChangeFishLine();
  EquipUtilInfo::SetEquipInfo();
  zq_UserInfo::SaveNow("InGameCheckEquip");
}

// --- Against a boss

void UI_InGame::TellDefeat(const std::string& title, const std::string& text) {
  m_lblDefeat->text(title);
  m_lblDefeatWhy->text(text);
}

void UI_InGame::OpenActHeroDefeat(ActionDefault act, float time) {
  // The banner stays active until EndActHeroDefeat, so that call must come before it can be opened
  // again.
  if (ActHeroDefeat->active()) return;
  ActHeroDefeat->active(true);
  // For the top half and a time of 4, the moves go to 121 in 1 s, back to 180 in 0.5 s and across
  // to -566 in 2 s, which makes 3.5 s in all. The bottom half mirrors this through side -1.
  const auto close = [time](const Ref<Node>& half, float side) {
    return Sequence()
        .Append(Tween::MoveY(half, side * 121, time * 0.25F))
        .Append(Tween::MoveY(half, side * 180, time * 0.125F))
        .Append(Tween::MoveY(half, side * -kBannerAway, time * 0.5F));
  };
  // The action hangs on the top half alone, so it is not run a second time by the other.
  close(ActHeroDefeat_Top, 1).Call(std::move(act));
  close(ActHeroDefeat_Bottom, -1);
}

void UI_InGame::EndActHeroDefeat() {
  ActHeroDefeat->active(false);
  // Each half has ended on the opposite side, so both are put back to where the next opening
  // starts.
  ActHeroDefeat_Top->localPosition({0, kBannerAway, 0});
  ActHeroDefeat_Bottom->localPosition({0, -kBannerAway, 0});
}

void UI_InGame::PlayerBeat() {
  MPlayerBeat->alpha(1);
  Tween::Alpha(MPlayerBeat, 0, 1).Delayed(0.5F);
}

}  // namespace game
