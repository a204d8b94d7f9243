// The cast, and what the player is told in its place: what is missing, and where to get it.
#include <algorithm>

#include "aquarium/screens/ViewTiny_BuyofAqua.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "data/zq_PropCommon.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "events/framework/activities.h"
#include "events/framework/invitations.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameReelCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "hub/settings/zq_SettingData.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/looks.h"
#include "items/equipment/upgrades.h"
#include "net/session/Ask.h"
#include "net/session/NetQAS.h"
#include "net/session/Netres.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "scene/CameraSubst.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/MayOpen.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/TinyPanelMgr.h"
#include "ui/window/UISceneManager.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

using enum FSMRule;

namespace {

bool IsGearChallenge() {
  const Ref<UISceneManager>& scenes = UISceneManager::Instance;
  return scenes && scenes->sceneType == InGameSceneType::EquipChallenge;
}

// Each of these tells whether the cast may go on, and the player why not.

bool CanPay(int price, const char* what) {
  // With a price of 500 and 380 in cash, 120 is missing, and the error is given that shortfall
  // rather than the price. With exactly 500 nothing is missing and the cast may go on.
  const int missing = price - zq_UserInfo::UserData()->m_nCash();
  if (missing > 0) ZqUtil::DoBuyError(-1, missing, what);
  return missing <= 0;
}

// Only compares prices with the cash and takes nothing. A boss round is priced by the player's
// level there, unless it is the world boss, and a gear challenge by its difficulty; elsewhere this
// check passes. The first price that can't be met ends it, so one message appears at a time.
bool CanPay() {
  const bool isHero = IsBossRound() && !zq_ActHeroFishing::isWorldBoss;
  if (isHero && !CanPay(ZqUtil::GetActHeroPrice(zq_UserInfo::UserData()->m_nAHLevel), "ActHero")) return false;
  return !IsGearChallenge() ||
         CanPay(ZqUtil::GetEquipChallengePrice(+zq_EquipChallenge::m_ChallengeDif), "EquipChallenge");
}

// Undoes what HasNothingElseToDo switched off before it showed the tip. The tip may be answered
// after the reel has gone, so the instance is tested first.
void GoOnAfterTip() {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = true;
  ZqUtil::PressToCastCtrl(true);
  With(SingleView<ViewTiny_StoryMode>::Living(), [](ViewTiny_StoryMode& story) { story.StoryClose(true); });
}

bool HasNothingElseToDo(GameReelUICtrl& reel) {
  // In these modes quests are not consulted at all. Only a race whose time is out stops the cast
  // here, and it is closed on the way.
  if (Race::Type != RaceType::Null || IsBossRound() || IsGearChallenge()) {
    const bool isOver = Race::Type != RaceType::Null && Race::IsMyTimeOut;
    if (isOver) ZqUtil::RaceClose(true);
    return !isOver;
  }
  const Ref<PreStart>& game = PreStart::Instance;
  if (game && (game->IsReceiveReward() || game->isPlot)) return false;
  const std::string tip = MainQuestSystem::IsCanCast();
  // The story window is asked for only when there is a tip. If it can't be had the cast goes on,
  // since a tip that nobody sees could never be answered.
  const Ref<ViewTiny_StoryMode> story = tip.empty() ? nullptr : SingleView<ViewTiny_StoryMode>::Instance();
  if (!story) return true;
  // IsReadyToCast refuses while this is off, so flicks made under the tip do nothing until
  // GoOnAfterTip switches it on again.
  reel.canCast = false;
  ZqUtil::PressToCastCtrl(false);
  story->StoryShow(LocalizationFishS::Get("QuestCastTip", {tip}), &GoOnAfterTip, 2, true);
  story->mainBg->localPosition({0, -363, 0});
  return false;
}

// Kept because the notice's text and the window that follows it are chosen after HasTackle has
// found the fault. It changes only when a new notice goes up, so both speak of the same fault.
zq_UserInfo::CastingFaults missing;  // at the last cast

bool HasTackle(GameReelUICtrl& reel) {
  const zq_UserInfo::CastingFaults faults = zq_UserInfo::Instance().CheckCastingEquip();
  if (!faults.line_fail && !faults.lure_fail) return true;
  // Some notice is already up: the cast is still refused, but without a second one on top of it.
  if (reel.bOnPopInfo) return false;
  missing = faults;
  reel.bOnPopInfo = true;
  reel.canCast = false;
  ZqUtil::PressToCastCtrl(false);
  CommUIRem::ShowCommonMark(GameReelUICtrl::InitEndSceneAndReminder(), "", {&reel, [&reel] {
                                                                              // Runs when the notice is done. The flag falls last,
                                                                              // so until the way to the shop has been dealt with,
                                                                              // HasTackle puts up no other notice and TakeDrag
                                                                              // ignores drags in the fight.
                                                                              GameReelUICtrl::Zarn_DelayShowRepair();
                                                                              reel.bOnPopInfo = false;
                                                                            }});
  return false;
}

bool HasEnergy(GameReelUICtrl& reel) {
  const Ptr<MainTain>& rules = zq_UserInfo::m_MainTen;
  // Having exactly UseEnergy is enough. Gear challenges need none, and as long as the rules
  // haven't arrived nobody is held back by them.
  if (IsGearChallenge() || !rules || zq_UserInfo::UserData()->m_nEnergy() >= rules->UseEnergy) return true;
  reel.bReelOnPress = reel.canCast = false;
  ZqUtil::DoBuyError(-3, 0, "FishEnergyNotEnough");
  return false;
}

bool IsReachable(GameReelUICtrl& reel) {
  if (NetQAS::ENetState != NetState::Error) return true;
  reel.canCast = false;
  ViewTiny_CommonPrompt::ShowFishingErr({});
  return false;
}

// --- What to do about a full aquarium

bool CanGrow(const UAquaData& aquarium, const std::string& tank) {
  constexpr int large = 20;
  // Both must hold: a tank of size 20 is finished even if a next size is known, and a smaller one
  // without a next size can't grow either.
  return aquarium.GetAquaMaxSize(tank) < large && UAquaData::NextSizeOf(tank);
}

// The first tank in the list's order that the player owns and that can still grow, or an empty
// string.
std::string GetHaveNextAquaId(const UAquaData& aquarium) {
  for (const Ptr<FishAquarium>& one : aquarium.m_ListData) {
    const std::string& tank = one->m_strAquaID;
    if (aquarium.IsUserInclude(tank) && CanGrow(aquarium, tank)) return tank;
  }
  return "";
}

// "Aqua_02_01" is the second tank; the first five are for sale here.
std::string GetNullAquaId(const UAquaData& aquarium) {
  // Index of the second digit, which is '2' in "Aqua_02_01". The size is tested before it is read,
  // so a shorter name is passed over instead of being read beyond its end.
  constexpr std::size_t number = 6;
  for (const Ptr<FishAquarium>& one : aquarium.m_ListData) {
    const std::string& tank = one->m_strAquaID;
    const bool isForSale = tank.size() > number && tank[number] >= '0' && tank[number] <= '5';
    if (isForSale && !aquarium.IsUserInclude(tank)) return tank;
  }
  return "";
}

// Left at its defaults it means that there is nothing to buy, which is why WhatToBuy can simply
// return {}.
struct Offer {
  std::string tank;  // none when all that helps is to move fish
  UPDATE_WAY way = UPDATE_WAY::UPDATE3_MOVE;
};

// Tries the remedies in a fixed order: enlarge the main tank, enlarge another owned one, buy a new
// one, and at last only move fish. Without aquarium data or an owned tank it goes straight to the
// last.
Offer WhatToBuy() {
  const Ptr<UAquaData>& aquarium = zq_UserInfo::AquaData();
  if (!aquarium || aquarium->GetUserAqua().empty()) return {};
  const std::string& main = aquarium->m_strMainAquaID;
  Data_AquaCurS::m_strCurAquaID(main);
  if (const std::string tank = CanGrow(*aquarium, main) ? main : GetHaveNextAquaId(*aquarium); !tank.empty()) {
    return {tank, UPDATE_WAY::UPDATE1_EXPAND};
  }
  if (const std::string tank = GetNullAquaId(*aquarium); !tank.empty()) return {tank, UPDATE_WAY::UPDATE2_OTHER};
  return {};
}

void AquaFastIns(const ViewTiny_CommonPrompt::Self& view, const Offer& offer) {
  // The shop has to know the tank and the way before it opens. The prompt is hidden after that in
  // any case.
  With(SingleView<ViewTiny_BuyofAqua>::Instance(), [&offer](ViewTiny_BuyofAqua& shop) {
    shop.Init(offer.tank, offer.way, false);
    shop.Open();
  });
  view->Hide(false);
}

void GoToAquarium() {
  With(InGameUICtrlS::InGameActionNew(),
       [](ViewInner_InGame& panel) { panel.InGameToAqua(InGameActionEntry::EntryAqua); });
}

// Follows the notice of a full aquarium with a prompt that offers remedies. It holds a Ref because
// the reel may be destroyed during the wait, and it is tested again afterwards.
Routine _WaitCastFailView(Ref<GameReelUICtrl> reel) {
  using Prompt = ViewTiny_CommonPrompt::Self;
  // Waits one frame at least, even with an empty queue, then until the queued small panels are
  // through, so that the prompt doesn't come up among them.
  do {
    co_await NextFrame();
  } while (TinyPanelMgr::QueueSize() > 0);
  const Prompt prompt = reel && !reel->bOnPopInfo ? ViewTiny_CommonPrompt::InstantiateIt() : nullptr;
  if (!prompt) co_return;
  reel->bOnPopInfo = true;
  const Offer offer = WhatToBuy();
  prompt->TwoButtons();
  // With no tank to offer, one of the two buttons goes and the other moves to the middle, at x 0.
  if (offer.tank.empty()) {
    prompt->m_btnAquaA->node()->active(false);
    prompt->m_btnAquaB->node()->localPosition({0, -120, 0});
  }
  // Set on hiding, not on a button, so whichever way the prompt goes away the reel is freed for
  // other notices.
  prompt->ActHide = [reel](const Prompt&) {
    if (reel) reel->bOnPopInfo = false;
  };
  prompt->ActAquaJudge = [offer](const Prompt& view) { AquaFastIns(view, offer); };
  prompt->ActJudge1 = [](const Prompt& view, bool yes) {
    view->Hide(false);
    if (yes) GoToAquarium();
  };
  prompt->ContentText("_Aqua_MakeRoom");
  prompt->TitleText("_Aqua_Full");
  prompt->Show();
  Tut_Switch::TutAquaExtend(prompt);
}

bool HasRoom(GameReelUICtrl& reel) {
  const Ptr<UAquaData>& aquarium = zq_UserInfo::AquaData();
  // Boss rounds and gear challenges don't look at the aquarium. Elsewhere missing aquarium data
  // counts as a full one, so the cast is refused rather than made without knowing.
  if (IsBossRound() || IsGearChallenge() || (aquarium && !aquarium->IsFullAqua(0))) return true;
  reel.canCast = false;
  CommUIRem::ShowCommonMark("_Aqua_PushFull", "", {&reel, [&reel] { reel.start(_WaitCastFailView(&reel)); }});
  return false;
}

// --- Gear whose time is over

void TakeOff(const ResEquipItem& reply, const char* notice, const char* reason) {
  CommUIRem::ShowCommonMark(notice);
  // The items from the reply go in first; the rod, the panel and the attributes are refreshed
  // after them, so that these can reflect the change.
  for (const Ptr<Equip>& item : reply.equips) {
    zq_UserInfo::Instance().AddItem_Enhance(item, true, reason, item->ID);
  }
  ZqUtil::UpdateEquipInGame(zq_PropType::PT_Rod);
  With(InGameUICtrlS::InGameActionNew(), [](ViewInner_InGame& panel) { panel.RefreshEquipArr(); });
  zq_EquipInfo::ResetEquipAttrSet();
  // The next change begins without it.
  zq_UserInfo::UserData()->changeEquipAttribute->SetSkin();
  zq_UserInfo::UserData()->changeEquipAttribute->SetEffect();
}

}  // namespace

template <class Request>
void GameReelUICtrl::AskIfOver(bool GameReelUICtrl::* isAsked, const char* notice, const char* reason) {
  // Set before the request leaves, so that IsGearValid, which called this, already refuses the
  // present cast and a quick second flick doesn't send the same question again. The pointer to
  // member lets skins and effects share this code with a flag each.
  this->*isAsked = true;
  const auto answered = [reel = Ref(this), isAsked, notice, reason](const ResEquipItem& reply) {
    if (reel) (*reel).*isAsked = false;
    // A state of -1 with items means that the time is over: the gear is changed and the player has
    // to flick again. Any other answer makes the cast that was held up. The wait may have changed
    // the scene, so IsReadyToCast is asked once more; the other checks of CastCtrl are not
    // repeated.
    if (reply.State == -1 && !reply.equips.empty()) return TakeOff(reply, notice, reason);
    if (reel && reel->IsReadyToCast()) reel->Casting();
  };
  // Whatever went wrong, the next flick asks again.
  Ask<Request, ResEquipItem>({}, answered, {this, [this, isAsked](int) { this->*isAsked = false; }});
}

void GameReelUICtrl::UseSkinIsExpire() {
  AskIfOver<proto::ReqEquipSkinExpire>(&GameReelUICtrl::isSkinExpire, "涂装过期，已自动更换成默认涂装", "ChangeSkin");
}
void GameReelUICtrl::UseEffectIsExpire() {
  AskIfOver<proto::ReqEquipEffectExpire>(&GameReelUICtrl::isEffectExpire, "特效过期，已自动更换成默认", "ChangeEffect");
}

// Skins come last: one that lasts for ever is asked about at each cast.
bool GameReelUICtrl::IsGearValid() {
  // One call starts one question at most, and any question still open refuses the cast. With a
  // trial and an effect both due, the first flick asks about the trial alone.
  if (!isTrialExpire && zq_PropCommon::EquipedTrialIsExpire()) {
    isTrialExpire = true;
    // Unlike the answers in AskIfOver, this one doesn't cast. It only clears the flag, and the
    // player's next flick goes on.
    const auto settled = [reel = Ref(this)] {
      ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
      if (reel) reel->isTrialExpire = false;
    };
    zq_PropCommon::IsTrialExoiredFromNet(settled, false);
  } else if (!isEffectExpire && ZqUtil::IsUsrEffect()) {
    UseEffectIsExpire();
  } else if (!isSkinExpire && ZqUtil::IsUsrSkin()) {
    UseSkinIsExpire();
  }
  return !isSkinExpire && !isEffectExpire && !isTrialExpire;
}

// --- The cast

// What has opened since the flick began would hide the fight, and nothing leads out of it then.
bool GameReelUICtrl::IsReadyToCast() const {
  // Looks up what a touch at the button's place would hit. If that lies below a mask or an open
  // window, the button is covered; if nothing is hit, it counts as free.
  const Ref<Node> top = Touch::Find(Screen::ToPixels(Vec2(tmReelButton->position())));
  const auto covers = [&top](const Ref<Component>& view) { return top && view && top->IsBelow(view->node().get()); };
  // The masks lie there while a window opens, or while he waits for an answer that may open one.
  const bool isCovered = covers(View_Masks::Instance) || std::ranges::any_of(IView_Tiny::StackUI(), covers);
  if (!canCast || Tut_Switch::IsTutMode() || OpenWindows::IsLimitShop() || isCovered) return false;
  // A missing rod doesn't hold up the cast, but a missing round does: it yields NullRule, which is
  // neither of the two states allowed below.
  if (GameRodCtrl::Instance && !GameRodCtrl::Instance->isAtRest()) return false;
  const FSMRule round = GameMainCtrl::Instance ? GameMainCtrl::Instance->GetCtrl_R() : NullRule;
  return (round == GameReady_R || round == TutDragLead_R) && GetCtrl_R() == ReelUIReadyToCast_R;
}

void GameReelUICtrl::CastCtrl() {
  if (!IsReadyToCast()) return;
  CanPressCtrl(false);
  // The checks stop at the first that fails, so the player hears one reason at a time. Those that
  // need no answer from the server come first. The connection is tested before IsGearValid because
  // that one may send a request.
  if (!CanPay() || !HasNothingElseToDo(*this) || !HasTackle(*this) || !HasEnergy(*this) || !HasRoom(*this)) return;
  if (IsReachable(*this) && IsGearValid()) Casting();
}

// Checks nothing itself, and is also reached through PublicCasting and from the answers in
// AskIfOver. Whoever calls it must have made sure that a cast is allowed.
void GameReelUICtrl::Casting() {
  View_Masks::LockSecond(0.5F);  // until the bars are out
  MessageCenter::SendMessage(MsgType::Casting, {KeyType::IsCast, true});
  if (UISceneManager::IsInGame()) CameraSubst::SetFailedBlur(false);
  const Ref<ViewInner_InGame> panel = InGameUICtrlS::InGameActionNew();
  if (panel) panel->CloseFunc(false);
  ReelSprAnimChange(false, true);
  // Leaves ReelUIReadyToCast_R, the only state of the reel in which IsReadyToCast agrees, so a
  // further flick can't cast a second time.
  ChangeRule(ReelUIPressActive_R);
  Play(INGAME_EFFECT_SOUND::ThrowRod);
  const Ref<FSMManager>& scene = FSMManager::Instance;
  if (scene) game::Ask(scene->gameRodCtrl, RodPreCast_R);
  if (panel) panel->ActiveOnCast();
  ZqUtil::PressToCastCtrl(false);
  GoUtilS::TutEvent_Operate("fish", 0, false);
  EVT::TutEvent_Operate("fish", 0, false);
  EVT::CastRecord();
  ++zq_UserInfo::UserData()->m_nCastingCnt;
  Tut_Switch::sm_bFirstInGame = false;
  UI_InGame::BulletCtrl(false);
  zq_SettingData::SetBullet(false);
  if (scene) With(scene->gameReelCtrl, [](GameReelCtrl& model) { model.PlayReelForward(2); });
}

// --- The way to new line and lures

std::string GameReelUICtrl::InitEndSceneAndReminder() {
  // When both line and lure are missing, only the line is named. Zarn_DelayShowRepair prefers the
  // line too, so the window that opens fits the notice; keep the two in step.
  if (missing.line_fail) return "_Line_NotEnough";
  return missing.lure_fail ? "_Lure_NotEnough" : "";
}

void GameReelUICtrl::Zarn_DelayShowRepair() {
  if (!ZqUtil::MayOpenByItself()) {
    // The player has gone elsewhere, and casts when he comes back.
    With(Instance, [](GameReelUICtrl& reel) { reel.canCast = true; });
    return ZqUtil::PressToCastCtrl(true);
  }
  With(SingleView<UI_InGame>::Living(), [](UI_InGame& screen) {
    screen.JudgeInGameAction(missing.line_fail ? InGameActionEntry::OpenByLine : InGameActionEntry::OpenByLure);
  });
}

}  // namespace game
