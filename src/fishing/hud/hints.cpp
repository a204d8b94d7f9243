// What the fishing screen tells the player between casts.
#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/clip.h"
#include "engine/device.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "fishing/hud/BaitWindowCtr.h"
#include "fishing/hud/CommonHelp.h"
#include "fishing/hud/EquipSItem.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "handbook/IGA_Handbook.h"
#include "hub/icons/OpenFuncTip.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

// In seconds, counted down by Tick.
constexpr float kBetweenHints = 120;
constexpr int kEnoughEnergy = 4;
// Places in m_equipArr.
constexpr std::size_t kRod = 0, kReel = 1, kLure = 3;

Routine DestroyLater(Ref<CommonHelp> bubble) {
  co_await Seconds(1.3F);
  // The bubble is tested after the wait because it may have gone in the meantime.
  if (bubble) Destroy(bubble->node());
}

// All kinds of advice about lures share the lure's cell.
std::size_t CellOf(HelpKind kind) {
  if (kind == HelpKind::Rod) return kRod;
  return kind == HelpKind::Reel ? kReel : kLure;
}

// The guide to the kinds of water remembers where the player has left it, and ends the queue's step itself.
void GoOnWithGuide() { MessageCenter::SendMessage(MsgType::OpenUI, {"ViewTiny_GameGuide"}); }

// The first match wins: rod, reel, then the three reasons for another lure. Both changeEquip
// fields are written on each call, even when no advice comes of it.
std::optional<HelpKind> WhatHelps() {
  constexpr int knowsReels = 12;  // catches
  const zq_GameData::BestUpgrade best = zq_GameData::GetDebrisMaxPow();
  const bool isBeginner = zq_UserInfo::UserData()->m_nCatchCnt < knowsReels;
  UI_InGame::changeEquip_Rod = best.rod;
  UI_InGame::changeEquip_Reel = isBeginner ? nullptr : best.reel;
  if (UI_InGame::changeEquip_Rod) return HelpKind::Rod;
  if (UI_InGame::changeEquip_Reel) return HelpKind::Reel;
  // An upgrade that was found but not offered, such as a reel held back from a player with 5
  // catches, ends the search here, and lures are not considered.
  if (best) return std::nullopt;
  if (BaitWindowCtr::UserLv()) return HelpKind::LureOfLevel;
  if (BaitWindowCtr::FailedNum()) return HelpKind::LureAfterLosses;
  if (BaitWindowCtr::QuestLureTip()) return HelpKind::LureForQuest;
  return std::nullopt;
}

}  // namespace

void ViewInner_InGame::Tick() {
  if (OneKeyChangeEquip->node()->active()) Sweep(m_texOneKetLight);
  if (!GameMainCtrl::Instance) return;
  const FSMRule round = GameMainCtrl::Instance->GetCtrl_R();
  const bool isWaiting = round == FSMRule::GameReady_R || round == FSMRule::GameInit_R;
  // The time runs only while the round is in one of the two waiting states, and any other state
  // winds it back to 120. So a hint needs two unbroken minutes of waiting.
  TimeSpanAnim = isWaiting ? TimeSpanAnim - Time::delta() : kBetweenHints;
  if (TimeSpanAnim < 0) PlayEquipUpgradeTipAnim();
}

// Once the bars have come in.
void ViewInner_InGame::ShowHints(int turns) {
  // The counter is shared with the hints that Tick starts, so those use up turns too. With turns
  // at 1, a hint comes here only if none has been played since the counter stood at 0.
  if (TargetFishing::Index_AnimUpgrade < turns) PlayEquipUpgradeTipAnim();
  PlayChangeWaterEquipGuide();
}

// In turns: what can be upgraded, and a word of advice.
void ViewInner_InGame::PlayEquipUpgradeTipAnim() {
  // Turns 0 and 1 refresh the upgrade marks, turn 2 brings the bubble, 3 the marks again, 4 the
  // bubble, and so on.
  const int turn = TargetFishing::Index_AnimUpgrade++;
  TimeSpanAnim = kBetweenHints;
  if (turn > 0 && turn % 2 == 0) return CommonHelpAppear();
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  RefreshUpgradeMarks(worn.RodID, worn.ReelID);
}

// --- The bubble

void ViewInner_InGame::CommonHelpAppear() {
  const std::optional<HelpKind> kind = Tut_Switch::IsTutMode() ? std::nullopt : WhatHelps();
  if (!kind) return;
  const Ref<Node> cell = m_equipArr[CellOf(*kind)]->node();
  // A bubble that is already out is used again; Initialized gets the cell each time because the
  // new advice may belong to other gear.
  if (!goCommonHelp) goCommonHelp = Resources::Make("View/Collaborative/CommonHelp", cell)->Get<CommonHelp>();
  goCommonHelp->Initialized(*kind, cell);
  WaterTipCtrl();
}

void ViewInner_InGame::CommonHelpDisappear() {
  if (!goCommonHelp) return;
  goCommonHelp->Shrink();
  // The member is emptied at once, while the old bubble still has 1.3 seconds to shrink.
  // WaterTipCtrl then sees the place as free, and a new bubble can be made without touching the
  // old one.
  PreStart::GoCoroutine(DestroyLater(std::exchange(goCommonHelp, nullptr)));
  WaterTipCtrl();
}

void ViewInner_InGame::CommonHelpDestroy() {
  if (!goCommonHelp) return;
  Destroy(std::exchange(goCommonHelp, nullptr)->node());
  WaterTipCtrl();
}

// --- Energy

void ViewInner_InGame::HideEnergyHint() {
  Stop("energy");
  anim_TipForEnergy->node()->active(false);
  WaterTipCtrl();
}

// The old hint is cleared first, so calling again starts the wait anew. The result tells that the
// routine has started, not that a hint is visible yet.
bool ViewInner_InGame::IsPlayAnimForEnergy() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  HideEnergyHint();
  if (player.m_nEnergy() >= kEnoughEnergy || player.m_nLevel() < zq_GameData::FriendOpenLv) return false;
  start(PlayAnimForEnergy(), "energy");
  return true;
}

Routine ViewInner_InGame::PlayAnimForEnergy() {
  const Ref<Node> hint = anim_TipForEnergy->node();
  co_await Seconds(3);
  while (true) {
    // Energy is read again in each round, so the hint follows what the player spends or gains, and
    // the routine ends once he has 4. With none left the hint shows for 10 seconds in every 43;
    // with 1 to 3 it shows for 5 in every 158.
    const int energy = zq_UserInfo::UserData()->m_nEnergy();
    if (energy >= kEnoughEnergy) co_return;
    const bool isOut = energy < 1;
    lbl_TipForEnergy->key(isOut ? "Friend_prompt_02" : "Friend_prompt_01");
    hint->active(true);
    WaterTipCtrl();
    anim_TipForEnergy->Start(isOut ? "TipNotEnouhEnergy_1" : "TipNotEnouhEnergy");
    co_await Seconds(isOut ? 10 : 5);
    hint->active(false);
    WaterTipCtrl();
    co_await Seconds(isOut ? 33 : 153);
  }
}

// --- The water

void ViewInner_InGame::WaterTipCtrl() {
  // Everything is worked out afresh from the place, the gear and the other hints, so whoever shows
  // or removes one of those calls this afterwards. A water type "Abc" gives the sprite "water_abc"
  // and the text key "_Abc_1"; an empty type gives no name and no warning.
  const std::string& water = MapSInfo::CurPlace()->m_strWaterType;
  lbl_Place->text(ZqUtil::GetMapName(*MapSInfo::CurPlace()));
  spr_Water->sprite = "water_" + Text::Lower(water);
  const std::string name = water.empty() ? "" : LocalizationFishS::Get("_" + water + "_1");
  lbl_Water->text(name);
  ZqUtil::SetText(lbl_WaterEquipTip, "_FailWarnWater01", true, {name});
  const bool suits = m_equipArr[kRod]->IsEquipAdaptWater() && m_equipArr[kReel]->IsEquipAdaptWater();
  // The hint about energy takes its place, and so does the bubble.
  const bool isFree = !anim_TipForEnergy->node()->active() && !goCommonHelp;
  lbl_WaterEquipTip->node()->active(!suits && !water.empty() && isFree);
}

// The lesson on changing gear with the water.
void ViewInner_InGame::PlayChangeWaterEquipGuide() {
  constexpr const char* key = "Index_GuideChange";
  constexpr int changing = 4, over = -1;
  const int step = Preferences::Int(key);
  // Steps 1 to 4 are the lesson under way; anything else, including the -1 written at the end,
  // means there is nothing to do.
  if (step < 1 || step > changing) return;
  // The rod is checked before the reel, and the first that does not suit the water decides. At
  // step 4 the hand points to it; at 1 to 3 the guide is queued. If both suit, the lesson is
  // closed for good.
  for (const std::size_t cell : {kRod, kReel}) {
    if (m_equipArr[cell]->IsEquipAdaptWater()) continue;
    if (step == changing) return ShowHandGuide(m_equipArr[cell]->node());
    return ViewQueue::Begin_Add(QueueType::Tutorial, &GoOnWithGuide);
  }
  Preferences::Set(key, over);
}

// --- Events and features

// A page of the fish book has earned its next star.
void ViewInner_InGame::FishBookCtrl() {
  constexpr int common = 1;  // a type group
  const bool isCommon = TargetFishing::CurFishData()->m_iTypeGroup == common && Race::Type == RaceType::Null;
  // One page at a time: while goHandBook is set no other is made.
  if (goHandBook || !isCommon) return;
  if (!IGA_Handbook::IsDue()) return;
  goHandBook = Resources::Make("View/Collaborative/IGA_Handbook", tran_HandBookPos);
}

void ViewInner_InGame::EqpChallengeTipCtr() {
  const bool isChallenge = UISceneManager::Instance->sceneType == InGameSceneType::EquipChallenge;
  m_ChaTipPa->node()->active(isChallenge);
  if (!isChallenge) return;
  // The plus turns the enum into its number, so type 2 gives the key "EquipChallenge_type_02".
  m_lblChaTip->key("EquipChallenge_type_0" + Text::Of(+zq_EquipChallenge::m_ChallengeType));
  m_ChaTipPa->Start("EqpChaAni");
}

void ViewInner_InGame::SetNextOpenFunc() {
  if (m_FuncOpen) m_FuncOpen->Init(false);
}

}  // namespace game
