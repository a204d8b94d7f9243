/*
 * Fills the page with the items of one gift and lets the player take it once his level allows.
 * Show sets up the cells and the button, Receive asks for the gift, and its answer marks the page
 * as taken and has PreStart choose the next gift. A running lesson points at the button and ends
 * with the answer.
 */
#include "events/calendar/FreeGift1.h"

#include "boot/PreStart.h"
#include "data/tables/ShopTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/cells/ItemPrefab.h"
#include "payment/gifts.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(FreeGift1, Component)

namespace {

const Lesson lesson{Tut_Switch::sm_bTutFreeGift};

// The next one is chosen at once; its page comes with the hub's next visit.
void Advance() {
  GoUtilS::RewardEvt("Dengjilibao", "20-Reward", "");
  PreStart& game = *PreStart::Instance;
  // Cleared before the refresh, so that the gift just taken is no longer the current one; the page
  // still has its own pointer in m_giftInfo.
  game.m_rewardData = nullptr;
  game.FreeGiftRefreshInGame();
}

void EndLesson() {
  // Both answers that end the lesson come through here, also when none is running; then no mark
  // may be removed.
  if (!lesson.flag) return;
  PreStart::Instance->CommonMarkDestroy(false);
  lesson.End();
}

}  // namespace

void FreeGift1::Show(const Ptr<zq_RewardsData>& gift, int lv) {
  m_giftInfo = gift;
  ZqUtil::SetText(m_GiftTitle, "Grade_giftbag", true, {lv});
  for (const zq_QuestItem& item : gift->m_arrItem) {
    // Cells are added and none removed, so this expects an empty grid. Reposition comes after the
    // loop, when all of them are there.
    EquipObj->root->Copy(m_grid->node())->Get<ItemPrefab>()->Init(item.ID, item.Cont, ItemShow::Bag, true, true, 0);
  }
  m_grid->Reposition();
  const bool isReady = ZqUtil::IsReceiveGift(gift);
  m_sprLockBg->active(!isReady);
  if (!isReady) m_ReceiveGift->GetSprite()->sprite = "button_blue";
  m_ReceiveGift->SetText(LocalizationFishS::Get(isReady ? "Immediately_receive" : "Grade_receivegift", {lv}), false);
  // The button stays tappable below the level, but then only tells why nothing is given.
  m_ReceiveGift->onClick = isReady ? ClickDad::VoidDelegate{this, [this] { Receive(); }}
                                   : ClickDad::VoidDelegate([] { CommUIRem::ShowCommonMark("_LvNotEnough"); });
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn, 0.3F);
  if (lesson.flag) lesson.PointAt(m_ReceiveGift->node(), 0);
}

void FreeGift1::Receive() {
  // Off before the request goes out, so a second tap can't ask for the same gift again.
  m_ReceiveGift->isEnabled(false);
  // The answer may come after the page is gone, so the callbacks test this reference; ending the
  // lesson and advancing don't depend on it.
  const Ref<FreeGift1> page = this;
  const bool isLesson = lesson.flag;
  ZqUtil::Receive(
      m_giftInfo, "FreeGift",
      [page] {
        EndLesson();
        if (page) page->IsTaken();
        Advance();
      },
      [page, isLesson] {
        if (page && isLesson) lesson.PointBack(0);
      },
      [page] {
        EndLesson();
        if (page) page->m_ReceiveGift->isEnabled(true);
      });
}

void FreeGift1::IsTaken() {
  m_ReceiveGift->SetText("Btn_Got");
  m_ReceiveGift->isEnabled(false);
}

void FreeGift1::Renew() {
  if (!ZqUtil::IsBoolDisPlayGift(m_giftInfo->m_ID)) IsTaken();
}

Ptr<StoreItem> FreeGift1::CreateStoreBaseItem(std::string_view id, int itemNum) {
  using enum zq_PropType;
  // The first kind that knows the id wins. Rods and reels keep their own amount, while the other
  // four kinds take itemNum; an empty id matches none and gives nullptr.
  for (const zq_PropType kind : {PT_Rod, PT_Reel, PT_Line, PT_Lure, PT_DebrisRod, PT_DebrisReel}) {
    if (id.empty() || !zq_PropCommon::IsExistProp(kind, id)) continue;
    const auto item = Ptr<StoreItem>::New(kind, *zq_PropCommon::GetPropItem(kind, id));
    if (kind != PT_Rod && kind != PT_Reel) item->m_nBuyAmount = itemNum;
    return item;
  }
  return nullptr;
}

}  // namespace game
