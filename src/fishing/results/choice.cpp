// A landed fish is sold or kept.
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/sim/UAquaData.h"
#include "boot/PreStart.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/json.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "fishing/hud/BaitWindowCtr.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/after.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/lessons.h"
#include "hub/topbar/flyingRewards.h"
#include "net/session/AskSurely.h"
#include "net/session/NetLogin.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "scene/SceneAni.h"
#include "scene/place/ScenePlace.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr const char* kNoRoom = "0";

}  // namespace

// Without an answer the player chooses again. If the server has taken the fish all the same, or has never known it, it
// says so then. What he really has comes with the save.
ActionGeneric<int> IViewInGame_Success::Unanswered(ActionDefault actSuc) {
  const Ref<IViewInGame_Success> screen = this;
  return [screen, actSuc = std::move(actSuc)](int state) {
    // State 0 with the screen still there only frees the buttons. In any other case the session is
    // marked as doubtful and the flow goes on as after a success, so the player is not held up.
    if (state == 0 && screen) return screen->m_shield.reset();
    NetLogin::Doubt();
    actSuc();
  };
}

void IViewInGame_Success::SellFishFunc() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::ShopInSell);
  // The sound comes even for a press that is turned away here. ChooseAgain and Unanswered drop the
  // shield when the player has to choose once more.
  if (BtnEventShield::IsOn()) return;
  m_shield.emplace();
  _OnSellOrAqua(true, {this, &IViewInGame_Success::Close});
}

void IViewInGame_Success::KeepFish() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::GoAqua);
  if (BtnEventShield::IsOn()) return;
  m_shield.emplace();
  _OnSellOrAqua(false, {this, &IViewInGame_Success::Close});
}

void IViewInGame_Success::_OnSellOrAqua(bool isSell, ActionDefault actSuc) {
  PreStart::Instance->CommonMarkDestroy(false);
  if (m_report == Report::Answered) return Choose(isSell, actSuc);
  // The cast has no answer yet, so the choice waits for it. The lambda holds its own copies of
  // isSell and actSuc, because this call has returned by the time it runs.
  start(WhenReported({this, [this, isSell, actSuc] { Choose(isSell, actSuc); }}));
}

void IViewInGame_Success::Choose(bool isSell, const ActionDefault& actSuc) {
  SceneAni::isPlayAni = true;
  if (Race::Type != RaceType::Null) {
    if (isSell) SellInRace(actSuc);
  } else {
    // Counting the success and asking for a rating belong to ordinary fishing and are left out in
    // a race.
    BaitWindowCtr::RemumberSuccessNum();
    AskForRating();
    TargetFishing::m_bIsAqua = !isSell;
    if (isSell) {
      Sell(actSuc);
    } else {
      Keep(actSuc);
    }
  }
  // These run once the request is under way and do not wait for its answer.
  ZqUtil::TutScriptCtrl();
  ZqUtil::TutSuccessToCtrl();
}

void IViewInGame_Success::ChooseAgain(std::string_view text, int state) {
  ViewTiny_CommonPrompt::InstantiateSimple(text, {}, {state});
  m_shield.reset();
}

// What the player gets he gets without the screen too.
void IViewInGame_Success::Sell(const ActionDefault& actSuc) {
  const Ref<IViewInGame_Success> screen = this;
  // The fish is captured by itself, because the screen may be gone, or show another catch, when
  // the answer comes.
  const auto answered = [screen, actSuc, fish = m_fish](const ResReward& sold) {
    if (sold.S != 1) {
      if (screen) screen->ChooseAgain("_Fail_Sell", sold.S);
      return;
    }
    GoUtilS::TutEvent_Operate("fish", 40, true);
    actSuc();
    // The amount needs both answers: RewardGold from the cast and M from the sale. 150 and 2 give
    // 300.
    const int gold = fish->RewardGold * sold.M;
    zq_UserInfo::Instance().Give(zq_CommonValue::GOLD_ID, gold, "SucSellFish");
    ZqUtil::RefreshADMCtrl(sold.ResADM, true);
    if (screen && gold > 0) ZqUtil::PlayCurrencyAnim(screen->m_card->m_Gold, 6);
    zq_UserInfo::Instance().Give(zq_CommonValue::EXP_ID, fish->RewardExp, "Success");
  };
  AskSurely<proto::ReqRewardFishingWin, ResReward>({{"fid", std::to_string(m_fish->FID)}}, answered,
                                                   Unanswered(actSuc));
}

// A race's answer tells all the gold that the player has now.
void IViewInGame_Success::SellInRace(const ActionDefault& actSuc) {
  const Ref<IViewInGame_Success> screen = this;
  const auto answered = [screen, actSuc, exp = m_fish->RewardExp](const ResRewardRaceFish& sold) {
    if (sold.S != 1) {
      if (screen) screen->ChooseAgain("_Fail_Sell", sold.S);
      return;
    }
    actSuc();
    const auto gold = Ptr<Equip>::New();
    gold->ID = zq_CommonValue::GOLD_ID;
    gold->Count = sold.G;
    // The count is a total, unlike the amount that Sell passes to Give. Adding it on top would
    // count the gold he already had twice.
    zq_UserInfo::Instance().AddItem_Enhance(gold, true, "RaceSellFish", "");
    zq_UserInfo::Instance().Give(zq_CommonValue::EXP_ID, exp, "Success");
  };
  AskSurely<proto::ReqRewardRaceFishWin, ResRewardRaceFish>({{"fid", std::to_string(m_fish->FID)}}, answered,
                                                            Unanswered(actSuc));
}

void IViewInGame_Success::Keep(const ActionDefault& actSuc) {
  const auto kept = Ptr<AquaInfo::AquaFish>::New();
  kept->t3 = zq_UserInfo::AquaData()->GetAquaForLandingFish();
  kept->t4 = ScenePlace::GetMapName();
  kept->t9 = m_fish->FID;
  // The text is made here on purpose of order: it carries only what is set so far. The fields
  // filled in below serve the player's own copy of the fish, and making the text later would send
  // them too.
  const std::string asked = ToJson(*kept);
  kept->t1 = m_fish->ID;
  kept->t2 = m_fish->Weight;
  kept->t5 = m_fish->Grade;
  kept->t8 = m_fish->RewardGold;

  const Ref<IViewInGame_Success> screen = this;
  const auto answered = [screen, actSuc, kept, exp = m_fish->RewardExp](const std::vector<Any>& texts) {
    const std::string text = texts.at(0).value<std::string>();
    // Looked at before parsing, because a lack of room is told by this bare text and not by a
    // record with a state.
    if (text == kNoRoom) {
      if (!screen) return;
      screen->ChooseAgain("_Aqua_PushFull");
      // Without room only selling is left, so that button is made usable while this one is closed.
      screen->m_card->m_btnPutInAqua->isEnabled2(false);
      screen->m_card->m_btnSell->isEnabled2(true);
      return;
    }
    const Ptr<ResPutAqua> put = FromJson<ResPutAqua>(text);
    // Covers a missing record, told with state 0, as well as a refusal, told with its own state.
    // In both cases the fish stays on the screen for another choice.
    if (!put || put->S != 1) {
      if (screen) screen->ChooseAgain("_Failed_FeedFish", put ? put->S : 0);
      return;
    }
    GoUtilS::TutEvent_Operate("fish", 50, true);
    actSuc();
    // This value exists only in the answer, so the fish for the aquarium cannot be built earlier.
    // kept is the same object that was filled before sending.
    kept->t6 = put->D;
    // If no fish can be made from the record, none is added, but the experience and the other
    // updates still follow.
    if (const Ptr<FishingAqua> fish = FishingAqua::From(*kept)) zq_UserInfo::AquaData()->AddFish(kept->t3, fish);
    AquaUISceneManager::instance()->UpdateDic();
    CommUIRem::ShowTip2(
        LocalizationFishS::Get("_Aqua_KeptIn", {LocalizationFishS::Get(UAquaData::FirstSizeOf(kept->t3))}));
    ZqUtil::RefreshADMCtrl(put->ResADM, true);
    ZqUtil::ChangeUserLive(put->Live, put->LiveWeek);
    zq_UserInfo::Instance().Give(zq_CommonValue::EXP_ID, exp, "Success");
  };
  // Unlike the two sales this goes through SendSurely, whose handler gets the raw texts and can
  // therefore recognise kNoRoom.
  SendSurely(Ptr<proto::ReqPutAqua>::New(Arguments{{"main", asked}}), answered, Unanswered(actSuc));
}

}  // namespace game
