/*
 * Takes the result from the landed fish to the moment when the player can sell or keep it.
 * LoadResult1 counts the catch and defers LoadResult, which compares it with the player's bests,
 * picks stamps and buttons, fills the card and starts MainRun. Depending on the form, either
 * MainRun or the clip then starts ActionMarkInA, which strikes the stamps in turn and ends in
 * ShowChoice. The flags about the catch are read from TargetFishing all along, so they must stay
 * as they are until then.
 */
#include "fishing/results/IViewInGame_Success.h"

#include "aquarium/sim/UAquaData.h"
#include "core/util/dates.h"
#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/festival/specialFish.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/ViewInGame_Success.h"
#include "fishing/results/ViewInGame_SuccessB.h"
#include "fishing/results/after.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/StanTrade.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_DropItemShow.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(IViewInGame_Success, Component)

using Fish = TargetFishing;
using enum FishStampType;

namespace {

enum LandsAs { AKey = 2, ASpecialItem = 3 };
constexpr int kCommonFish = 1;  // a type group
constexpr int kGrowth = 10;     // how much more a grown fish is worth

// Told by how it lands and not by its type group: keys and special items are no fish.
bool IsThing() {
  const int kind = Fish::CurFishData()->m_iLandingType;
  return kind == AKey || kind == ASpecialItem;
}
bool IsOfEvent() { return ZqUtil::IsSpecialFish(Fish::CurFishData()->m_iTypeGroup); }

void Cheer() {
  const Ref<InGameCoreCtrlV2> scene = FSMManager::GetGameCoreCtrl();
  if (scene) scene->SafePlayEffectSound(INGAME_EFFECT_SOUND::LandingResultBig);
}

}  // namespace

Ref<IViewInGame_Success> IViewInGame_Success::Current() {
  // Asked anew on each call, so Living follows the form that the player has now.
  if (zq_UserInfo::BoolAorBSuccessUI()) {
    Living = ViewInGame_Success::Instance();
  } else {
    Living = ViewInGame_SuccessB::Instance();
  }
  return Living;
}

void IViewInGame_Success::OnCreated() {
  m_card->m_btnSell->onClick = {this, &IViewInGame_Success::SellFishFunc};
  m_card->m_btnPutInAqua->onClick = {this, &IViewInGame_Success::KeepFish};
  ZqUtil::SetText(m_card->m_lblUnlock, "_Level_Open", true, {zq_GameData::AquaOpenLv});
}

// --- The card comes in

void IViewInGame_Success::LoadResult1() {
  CountCatchHere();
  After(0, {this, [this] {
              // If filling the card fails, the screen closes, so that the player isn't left before
              // a half-finished result.
              if (!Log::Guard("The result", [this] { LoadResult(); })) Close();
            }});
}

void IViewInGame_Success::LoadResult() {
  node()->active(false);
  node()->active(true);
  m_shield.reset();
  m_fish = zq_UserInfo::m_latestFishRes;
  // What was known before this catch.
  const zq_UserInfo& player = zq_UserInfo::Instance();
  // Has to be read before Record adds this catch. Afterwards the best would include it, and no
  // catch could beat it.
  const float best = player.GetMyBestFish(m_fish->ID);
  _IsNewfish = Fish::m_bNew;
  // A higher grade or a greater weight is enough: after a best of 2.4 at grade 3, a fish of 2.1 at
  // grade 4 is a record. A new kind is never one as well, and ActionMarkInA relies on that.
  _IsNewRecord =
      !_IsNewfish && (player.GetMyBestFishGrade(m_fish->ID) < Fish::m_nFishGrade || best < Fish::m_fFishWeight);
  ChooseStamps();
  ChooseWays();
  const bool isCommon = Fish::CurFishData()->m_iTypeGroup == kCommonFish && InGameInfoS::IsNormalModeNew();
  // Only common fish of the normal mode, caught outside races, enter the player's records.
  if (isCommon && Race::Type == RaceType::Null) Record();

  // A new kind has no earlier best, so its own weight stands in for it.
  m_card->Show(*m_fish, m_form, _IsNewfish ? Fish::m_fFishWeight : best);
  ShowDrop();
  if (Race::Type == RaceType::Null) {
    TellOthers(*m_fish);
  } else {
    _RaceResult();
  }
  ZqUtil::m_TopBackBtnCtrl(false, false);
  // The buttons stay hidden until ShowChoice.
  BtnCtrl(false);
  start(MainRun());
}

void IViewInGame_Success::Record() const {
  zq_UserInfo::Instance().AppendFish(Ptr<FishingRec>::New(
      FishingRec{m_fish->ID, Fish::m_nFishGrade, Fish::m_fFishLen, Fish::m_fFishWeight, ZqUtil::GetDate8Now(), 0, 1}));
  zq_UserInfo::SaveNow("FightingSuccess");
}

void IViewInGame_Success::ChooseStamps() {
  m_stamps.clear();
  // Things never get stamps. Fish of events, and those that may not jump, get them only in a form
  // with stampsAll.
  if (IsThing() || (!m_form.stampsAll && (!Fish::m_bAllowFishJump || IsOfEvent()))) return;
  // Going through the form's list gives the earned stamps the order in which they land.
  for (const FishStampType kind : m_form.stamps) {
    if ((kind == FishReward_Boss && Fish::m_bBoss) || (kind == FishReward_New && _IsNewfish) ||
        (kind == FishReward_NewRecord && _IsNewRecord) || (kind == FishReward_Special && Fish::m_bSpecial) ||
        (kind == FishReward_Big && Fish::m_bBig)) {
      m_stamps.push_back(kind);
    }
  }
}

// A thing can only be kept, but there is always a way on.
void IViewInGame_Success::ChooseWays() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // The stored level doesn't have this catch's rise yet: if the aquarium opens at 5, a player at 4
  // who rises now may already use it.
  const bool opensNow = isLevelUp && player.m_nLevel() + 1 == zq_GameData::AquaOpenLv;
  const bool isOpen = opensNow || zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENAQUA);
  m_canKeep = isOpen && (Fish::m_bAllowFishJump || IsThing()) && !IsOfEvent() && Race::Type == RaceType::Null;
  // One way is always left: a thing that can be kept can't be sold, one that can't be kept can,
  // and a fish can be sold in any case.
  m_canSell = !IsThing() || !m_canKeep;
  m_card->m_btnSell->isEnabled2(m_canSell);
  m_card->m_btnPutInAqua->isEnabled2(m_canKeep);
  m_card->m_lblUnlock->node()->active(!isOpen);
  // A fish that sells for 30 is announced as worth 300 when grown. Things, and fish that may not
  // jump, give 0, which hides the label below.
  const int grown = Fish::m_bAllowFishJump && !IsThing() ? m_fish->RewardGold * kGrowth : 0;
  m_card->m_lblMaxGrowth->node()->active(isOpen && grown > 0);
  const bool asksToKeep = ZqUtil::IsPutInAquaQuest();
  // The warning of a full aquarium takes the place of the worth, but not while a quest asks to put
  // a fish in.
  if (!asksToKeep && zq_UserInfo::AquaData()->IsFullAqua(1)) {
    ZqUtil::SetText(m_card->m_lblMaxGrowth, "_SucAquaWarn");
  } else {
    ZqUtil::SetText(m_card->m_lblMaxGrowth, "_GrownWorth", true, {grown});
  }
  m_card->m_goCultureQuestWarn->active(m_canKeep && (asksToKeep || player.CurrQuestID == "Q01010"));
  m_card->m_goSellQuestWarn->active(ZqUtil::IsSellFishQuest());
}

// What came up with it glitters before the darkened place until it is taken.
void IViewInGame_Success::ShowDrop() {
  // Called without a drop too, which clears a curtain left from before.
  m_card->Darken(Fish::m_bIsDropItem);
  if (!Fish::m_bIsDropItem) return;
  const Ref<GameFishCtrl> fish = FSMManager::GetGameFishCtrl();
  // Stays null when no equipment came up, as with a coupon alone. The glitter then shows without
  // the colour of a grade.
  const Ptr<StoreItem> item =
      m_fish->DropEquip.empty() ? nullptr : StoreItem::CreateStoreItemData(m_fish->DropEquip.front()->ID);
  WithEffects([&](ParticleEffManagerS& effects) {
    if (fish && fish->tmFish) effects.TryShowEffect(ParticleEffType::Diaoluo, fish->tmFish->position());
    if (item) effects.DiaoLuoColorCtrl(item->m_nGrade);
  });
}

Routine IViewInGame_Success::MainRun() {
  co_await Seconds(0.2F);
  if (const Ref<ViewInner_InGame> panel = InGameUICtrlS::InGameActionNew()) panel->ActiveOnSuccess();
  m_card->Enter();
  // In this form the clip calls OpenActionMarkCtrl. Going on here would strike the stamps twice.
  if (m_form.opensByClip) co_return;
  constexpr int rare = 4;
  if (!m_stamps.empty() || Fish::CurFishData()->m_iRareRate >= rare) Cheer();
  co_await ActionMarkInA();
}

// In the first form each catch has its noise: when the card comes in, and when the grade strikes.
void IViewInGame_Success::PlaySound() {
  if (m_form.opensByClip) VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn, 1);
}

void IViewInGame_Success::PlayRecordSound() {
  if (!m_form.opensByClip) return;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Record, 1);
  Cheer();
}

void IViewInGame_Success::OpenActionMarkCtrl() {
  if (m_form.opensByClip) start(ActionMarkInA());
}

Routine IViewInGame_Success::ActionMarkInA() {
  if (m_stamps.empty()) {
    co_await Seconds(m_form.untilChoice);
    ShowChoice();
    co_return;
  }
  co_await Seconds(m_form.untilStamps);
  // There are five kinds but four places. That is enough, since a new kind and a new record
  // exclude each other.
  for (std::size_t i = 0; i < m_stamps.size() && i < m_form.places.size(); ++i) {
    // Started and not awaited, so the pause below sets the pace. A strike takes 0.7 seconds and
    // its slide 0.15 more, so after 0.8 the next one begins while this one is still settling.
    start(m_card->Strike(m_stamps[i], m_form.places[i]));
    // The longer pause goes with the kind that stands last in the form's list, not with the last
    // stamp earned.
    co_await Seconds(m_stamps[i] == m_form.stamps.back() ? 1.2F : 0.8F);
  }
  ShowChoice();
}

void IViewInGame_Success::ShowChoice() {
  BtnCtrl(true);
  m_card->m_Barrier->active(false);
  if (const Ref<GameFishCtrl> fish = FSMManager::GetGameFishCtrl()) fish->isShoot = true;  // it can be turned
  // An empty list still lets the name and the grade of a great catch shine.
  m_card->Shine(m_form.stampsShine ? m_stamps : std::vector<FishStampType>());
  // What came up with the fish goes first. After equipment, PlayConversation follows when its
  // window is dismissed.
  if (DelegateDropItem()) return;
  PlayConversation();
  TutSellAndAquaCtrl(isLevelUp);
}

void IViewInGame_Success::BtnCtrl(bool isShow) {
  constexpr float aside = 148;
  const bool isChoice = !IsOfEvent() && Race::Type == RaceType::Null;
  const Ref<Node> sell = m_card->m_btnSell->node();
  sell->active(isShow);
  // With only one way on, as in races and for fish of events, the button to sell stands in the
  // middle; otherwise it moves 148 to the left to make room for the other.
  sell->localPosition({isChoice ? -aside : 0, sell->localPosition().y, 0});
  m_card->m_btnPutInAqua->node()->active(isShow && isChoice);
}

bool IViewInGame_Success::DelegateDropItem() {
  // Reading the flag also clears it, so a drop is handed over once, however often this is called.
  if (!std::exchange(Fish::m_bIsDropItem, false)) return false;
  m_toCome.reset();
  // Taken out of the shared place, so that the next catch doesn't find it again. A coupon with an
  // ID of 0 counts as none, and the equipment gets its turn.
  const Ptr<CouponDrop> coupon = std::exchange(zq_UserInfo::m_couponlist, nullptr);
  if (coupon && coupon->ID != 0) {
    StanTrade::CouponGetDropItem(*coupon, isLevelUp);
  } else if (!m_fish->DropEquip.empty()) {
    const Ptr<Equip>& item = m_fish->DropEquip.front();
    if (item->ID.find("Ie_act_150") == std::string::npos) {
      StanTrade::JudgeGetDropItem(item, isLevelUp);
    } else {
      StanTrade::JudgeGetDropCNGreenItem(item);
    }
    ViewTiny_DropItemShow::Instance()->SetOnceAct_DisMissAfter({this, &IViewInGame_Success::PlayConversation});
  }
  VoiceCtrl_UIS::Play(zq_UI_SOUND::DropItemGet);
  // Ends what ShowDrop began, the glitter and the dark curtain.
  WithEffects([](ParticleEffManagerS& effects) { effects.StopEffectNew(ParticleEffType::Diaoluo, false); });
  m_card->Darken(false);
  return true;
}

}  // namespace game
