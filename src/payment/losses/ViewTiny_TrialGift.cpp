/*
 * Lends the items of the trial gift: In lists them, a tap asks the server for them, and the answer
 * adds them to the player's equipment and shows them in a reward window. The lesson runs alongside
 * through the static fields of Tut_Switch, which this code both reads and sets. When the reward
 * has been seen, the lesson goes on or ends, depending on the record that came with the answer.
 */
#include "payment/losses/ViewTiny_TrialGift.h"

#include "boot/PreStart.h"
#include "data/Equip.h"
#include "data/tables/ShopTables.h"
#include "engine/resources.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/parts.h"
#include "items/cells/ItemPrefab.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "payment/GiftSave.h"
#include "payment/gifts.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_TrialGift, IView_Tiny)

namespace {

void GoOnWithLesson() { PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutEquipTrial, 0.4F)); }

// Clears the flag that Tick tests as well, so the lesson's first step no longer hides the close
// button.
void EndLesson() {
  Tut_Switch::sm_bTutEquipTrial = false;
  Tut_Switch::tutIndex = 0;
}

// Who has borrowed twice knows it.
void OnSeen() {
  const Ptr<TrialGiftSave>& trial = zq_UserInfo::UserData()->TrialGiftSave;
  // Times of 0 or 1 goes on with the lesson; 2 or more, or no record, ends it.
  trial && trial->Times < 2 ? GoOnWithLesson() : EndLesson();
}

// False when he may not borrow any more.
bool OnReceived(const ResTrialGift& reply, const std::vector<zq_QuestItem>& lent) {
  constexpr int tooOften = -1;
  if (reply.State == tooOften) {
    EndLesson();
    CommUIRem::ShowCommonMark("领取次数上限");
    return false;
  }
  // Stored before the reward is shown, because OnSeen reads it afterwards. An answer without a
  // record leaves the old one.
  if (reply.TrialGift) zq_UserInfo::UserData()->TrialGiftSave = reply.TrialGift;
  for (const Ptr<Equip>& item : reply.Equips) {
    zq_UserInfo::Instance().AddItem_Enhance(item, true, "trial", item->ID);
  }
  // The order of the gift's items matters: the first is taken for the rod, the second for the
  // reel. With fewer than two, the ids keep their former values.
  if (lent.size() > 1) {
    Tut_Switch::TrialRodID = lent[0].ID;
    Tut_Switch::TrialReelID = lent[1].ID;
  }
  std::vector<Ptr<zq_QuestItem>> items;
  for (const zq_QuestItem& item : lent) items.push_back(Ptr<zq_QuestItem>::New(item));
  constexpr int bought = 3;
  ViewTiny_MainQuestReward::Instance()->Show(items, bought, false, false, false, &OnSeen);
  return true;
}

}  // namespace

void ViewTiny_TrialGift::OnCreated() {
  constexpr int beginner = 5;
  // Only at exactly level 5, not above it.
  isFullScreen = zq_UserInfo::UserData()->m_nLevel() == beginner;
  bDestroyOnClose = true;
  IView_Tiny::OnCreated();
  m_ReceiveGift->onClick = {this, &ViewTiny_TrialGift::ReceiveRewards};
}

void ViewTiny_TrialGift::In() {
  IView_Tiny::In();
  // Out turns this on again, unless the round is lost.
  if (UISceneManager::IsInGame()) ZqUtil::PressToCastCtrl(false);
  m_giftInfo = ZqUtil::TrialGiftData();
  Fill();
  if (Tut_Switch::sm_bTutEquipTrial) GoOnWithLesson();
}

// While the hand insists on the other button this one would do nothing.
void ViewTiny_TrialGift::Tick() {
  const bool isInsisting = (PreStart::Instance && PreStart::Instance->commonMask) ||
                           (Tut_Switch::sm_bTutEquipTrial && Tut_Switch::tutIndex == 0);
  m_CloseGift->node()->active(!isInsisting);
}

void ViewTiny_TrialGift::Fill() {
  for (const Ref<Node>& cell : m_grid->node()->children()) Destroy(cell);
  for (const zq_QuestItem& item : m_giftInfo->m_arrItem) {
    const Ref<Node> cell = Resources::Make("View/Collaborative/ItemPrefab", m_grid->node());
    cell->Get<ItemPrefab>()->Init(item, false, true);
  }
  m_grid->Reposition();
}

void ViewTiny_TrialGift::ReceiveRewards() {
  if (Tut_Switch::sm_bTutEquipTrial) PreStart::Instance->CommonMarkDestroy(false);
  // Stops a second request while the first is under way. A refusal or a failure enables the button
  // again; success closes the window instead.
  m_ReceiveGift->isEnabled(false);
  const Ref<ViewTiny_TrialGift> window = this;
  AskSurely<proto::ReqTrialGiftCode, ResTrialGift>(
      {{"GiftId", m_giftInfo->m_ID}},
      [window, lent = m_giftInfo->m_arrItem](const ResTrialGift& reply) {
        if (OnReceived(reply, lent)) {
          if (window) window->Out();
        } else if (window) {
          window->m_ReceiveGift->isEnabled(true);
        }
      },
      [window](int) {
        if (window) window->m_ReceiveGift->isEnabled(true);
      });
}

void ViewTiny_TrialGift::PanelAlphaCtrl(bool) { Tween::Alpha(mPanel, 1, 0.5F); }

// The screen of a lost fish stays as it is.
void ViewTiny_TrialGift::Out() {
  if (UISceneManager::IsInGame() && !IsRoundLost()) {
    ViewInner_InGame::OpenInGameUI({}, true);
    CameraSubst::SetFailedBlur(false);
    ZqUtil::PressToCastCtrl(true);
  }
  // Reading and clearing the flag in one step ends the queue's turn once, even if Out runs again.
  if (std::exchange(Tut_Switch::sm_bTutFreeGift, false)) ViewQueue::End_ChangeExecute();
  IView_Tiny::Out();
}

}  // namespace game
