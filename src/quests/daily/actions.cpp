// What the buttons of a daily quest's card ask of the server.
#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/topbar/screens.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/QuestRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"
#include "quests/RenwuSItem.h"
#include "quests/daily/DailyChest.h"
#include "quests/daily/NewDailyItem.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoRecords.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

void TellFailure(int state) {
  ViewTiny_CommonPrompt::InstantiateSimple(LocalizationFishS::Get("_DailyFailed", {state}));
}

// A quest that has no row in the table gets the chest of grade 1.
ChestType ChestOf(const std::string& quest) {
  const Ptr<zq_DailyQuestData> row = zq_GameData::GetQuest(quest);
  return DailyChest::Of(row ? row->m_iQGrade : 1).type;
}

// Doesn't stop at the first match, so entries that share an id stay alike. Without a match nothing
// happens.
template <class Change>
void EachOf(const std::string& quest, Change change) {
  for (const Ptr<FishQuestParam>& own : zq_UserInfo::UserData()->m_listQuestDailyParam) {
    if (own->m_strQuestID == quest) change(*own);
  }
}

}  // namespace

// Overwrites the entry where it stands, so the new quest takes the old one's place and the others
// keep their order. The seconds lose their sign, and a progress below 0 sets the last flag.
void NewDailyItem::Replace(const std::string& quest, const DailyItem& by) {
  EachOf(quest,
         [&by](FishQuestParam& own) { own = {by.ID, by.Prog, by.Date, by.MapIdx, std::abs(by.Sec), by.Prog < 0}; });
  OpenScreen::Renew();
}

// --- The reward

void NewDailyItem::RequestQuestComplete() {
  // Stays off until the reply, so that a second press can't ask for the same reward. A refusal or
  // a failed request switches it on again.
  btnReward->isEnabled(false);
  // A copy, because by the time of the reply the card may show another quest or be gone.
  const std::string quest = CurrData->m_param->m_strQuestID;
  AskSurely<proto::ReqRewardDaily, ResRewardDaily>(
      quest,
      [quest, card = Ref<NewDailyItem>(this)](const ResRewardDaily& reply) {
        if (reply.S != 1) {
          if (card) card->btnReward->isEnabled(true);
          NetLogin::Doubt();  // to the server it isn't done
          return TellFailure(reply.S);
        }
        TakeReward(card, quest, reply);
      },
      {this, [this](int) { btnReward->isEnabled(true); }});
}

// The card is stamped, and what the chest holds comes last.
Routine NewDailyItem::RewardAnim(Ref<NewDailyItem> card, ActionDefault open) {
  // The whole show lasts 0.25 + 0.7 = 0.95 seconds. If the card is gone or hidden, it is left out
  // and the chest comes at once. After the first wait the card isn't touched again, so it may
  // vanish meanwhile.
  constexpr float strike = 0.25F, rest = 0.7F;
  if (card && card->node()->active()) {
    const Ref<Widget> stamp = card->m_stamp;
    for (const Ref<ClickDad>& button : {card->btnReward, card->btnGiveUp, card->btnRefresh}) button->isEnabled(false);
    card->m_goComplete->active(false);
    stamp->node()->active(true);
    stamp->alpha(0);
    stamp->node()->localScale(2.2F);
    // Both run for the same 0.25 seconds, from unseen and 2.2 times the size to solid and normal.
    // Waiting for the second therefore covers the first.
    Tween::Alpha(stamp, 1, strike);
    co_await Tween::Scale(stamp->node(), 1, strike).Ease(Ease::InQuad);
    VoiceCtrl_UIS::Play(zq_UI_SOUND::Record);
    co_await Seconds(rest);
  }
  // The quest's entry was changed before the show began. Drawing it waits until here, so that the
  // stamp falls on the card of the finished quest.
  OpenScreen::Renew();
  // Has to run with or without the stamp, since it is what leads to the end of the queue's step.
  open();
}

// Everything is booked before anything is shown, so the reward doesn't depend on the card still
// being there.
void NewDailyItem::TakeReward(Ref<NewDailyItem> card, const std::string& quest, const ResRewardDaily& reply) {
  for (const Ptr<Equip>& item : reply.ArrEquips) zq_UserInfo::Instance().AddItem_Enhance(item, false, "Daily", "");
  // The entry stays in the list as a placeholder that waits for its successor. A T of 3600 or
  // -3600 both mean 3600 seconds.
  EachOf(quest, [&reply](FishQuestParam& own) {
    own.m_iParam = RenwuSItem::Daily_Wait;
    own.m_fSec = std::abs(reply.T);
    own.m_bIsComplete = true;
  });
  GoUtilS::DailyQuestEvent({.ID = quest, .State = 1});
  ZqUtil::ChangeUserLive(reply.Live, reply.LiveWeek);
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  Tut_Switch::EndDaily();
  // While another one is stamped, this one has its reward without a show.
  if (ViewQueue::IsHaveQueue(QueueType::DailyOpenBox)) return OpenScreen::Renew();
  // The step may begin much later, when the reply and the id are gone. It therefore takes the
  // items and the kind of chest with it.
  ViewQueue::Begin_Add(QueueType::DailyOpenBox, [card, items = reply.ArrEquips, chest = ChestOf(quest)] {
    PreStart::GoCoroutine(RewardAnim(card, [items, chest] {
      // With no items there is no chest to end the step, so it ends here. Otherwise the opening
      // does so through act.
      if (items.empty()) return ViewQueue::End_ChangeExecute();
      // The sure reward is among the cards.
      const auto opening = SingleView<ViewTiny_OpenBoxAnim>::Instance();
      opening->act = &ViewQueue::End_ChangeExecute;
      opening->Show(chest, items);
    }));
  });
}

// --- Another quest

void NewDailyItem::RefreshDailyQuest(bool isOwn, const Callback<void(bool)>& ended) {
  btnRefresh->isEnabled(false);
  const std::string quest = CurrData->m_param->m_strQuestID;
  // Read now, because the reply replaces the entry. Fractions are cut off: 90.7 becomes 90.
  const auto left = static_cast<int>(CurrData->m_param->m_fSec);
  const Ref<NewDailyItem> card = this;
  // Both the reply and a failed request go through here. The caller counts on it: without this
  // call, ViewTiny_QuestStatus::Count would wait forever and renew no other card.
  const auto end = [card, ended](bool worked) {
    if (card) card->btnRefresh->isEnabled(true);
    ended(worked);
  };
  AskSurely<proto::ReqRefreshDaily, ResRefreshDaily>(
      quest, [=](const ResRefreshDaily& reply) { end(TakeRefresh(quest, reply, isOwn, left)); },
      [end](int) { end(false); });
}

bool NewDailyItem::TakeRefresh(const std::string& quest, const ResRefreshDaily& reply, bool isOwn, int secondsLeft) {
  // A success without a new quest counts as a failure too. A refresh that came by itself fails in
  // silence, as Count tries again. The player's own one tells why, unless DoBuyError has dealt
  // with it.
  if (reply.S != 1 || !reply.D) {
    if (isOwn && !ZqUtil::DoBuyError(reply.S, reply.G, "DailyQuestRefresh")) TellFailure(reply.S);
    return false;
  }
  constexpr int inGold = 1;
  const auto balance = Ptr<Equip>::New();
  // M names the currency: 1 is gold, and any other value counts as jewels.
  balance->ID = reply.M == inGold ? zq_CommonValue::GOLD_ID : zq_CommonValue::JEWEL_ID;
  balance->Count = reply.G;
  zq_UserInfo::Instance().AddItem_Enhance(balance, true, "RefreshDaily", "", true);
  zq_UserInfo::UserData()->m_iDailyRefreshTime = reply.R;
  GoUtilS::DailyQuestEvent(isOwn ? DQEvent{quest, 4, 1, secondsLeft, reply.R, std::abs(reply.G)}
                                 : DQEvent{.ID = quest, .State = 4});
  // The exchange comes before the progress news. RefreshDailyQuest in MainQuestSystem looks
  // entries up by id, so news about the new quest would find nothing until it is in the list.
  Replace(quest, *reply.D);
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  return true;
}

void NewDailyItem::GiveUpDailyQuest() {
  const std::string quest = CurrData->m_param->m_strQuestID;
  // Takes along just the id. Replace works on the player's list and the open screen, so the reply
  // doesn't need the card.
  AskSurely<proto::ReqGiveUpDaily, ResGiveUpDaily>(quest, [quest](const ResGiveUpDaily& reply) {
    if (reply.S != 1 || !reply.D) return TellFailure(reply.S);
    GoUtilS::DailyQuestEvent({.ID = quest, .State = 3});
    Replace(quest, *reply.D);
  });
}

}  // namespace game
