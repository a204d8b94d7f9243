/*
 * Shows a gift's contents and drives one button through its stages: to the shop while nothing has
 * been paid, to the claim after that, and disabled once the gift is taken. Init binds the data and
 * listens to the shared pack data, whose changes redraw the button through InitButton. A
 * successful claim publishes the taken state, then runs the owner's callback, and puts the gear on
 * only after the reward window has closed. Init has to come first, since the button's methods read
 * m_GiftData without a check.
 */
#include "payment/firstpay/FirstPayGift.h"

#include "core/Debugger.h"
#include "data/Equip.h"
#include "data/tables/ShopTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "hub/house/UI_HouseMenu.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "payment/GiftOnShow.h"
#include "payment/firstpay/FirstPayPackData.h"
#include "payment/gifts.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(FirstPayGift, Component)

namespace {

constexpr int kOpen = 0, kTaken = 1;

const Ptr<FirstPayPackData>& State() { return ActivityDataManager::firstPayData; }

// --- What is in it is put on

void OnWorn(const ResEquipItem& reply, const std::string& rod) {
  if (reply.State == 0) return Debugger::LogError("装备失败");
  if (reply.EquipOn) zq_UserInfo::UserData()->m_EquipOn = *reply.EquipOn;
  for (const Ptr<Equip>& item : reply.equips) {
    // Overwrites the object that GetProp returns and leaves the pointer to it alone. Items that
    // GetProp does not find are skipped.
    if (const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(item->ID)) *owned = *item;
  }
  zq_EquipInfo::ResetEquipAttrSet();
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  ZqUtil::OneKeyUpdateEquipInGame(zq_PropCommon::TryType(rod));
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->LoadRod(false);
  if (!UISceneManager::IsInGame()) return;
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquipAll);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->OneKeyCtrl();
}

void PutOn(const std::vector<zq_QuestItem>& items) {
  // The last item of a kind wins: with rods A and B in the gift, B is sent. A kind that is not
  // among the items is sent as "Empty".
  const auto last = [&items](zq_PropType kind) {
    std::string id = "Empty";
    for (const zq_QuestItem& item : items) {
      if (zq_PropCommon::TryType(item.ID) == kind) id = item.ID;
    }
    return id;
  };
  const std::string rod = last(zq_PropType::PT_Rod);
  AskSurely<proto::ReqEquipRodReel, ResEquipItem>({{"RodID", rod},
                                                   {"ReelID", last(zq_PropType::PT_Reel)},
                                                   {"LineID", last(zq_PropType::PT_Line)},
                                                   {"LureID", last(zq_PropType::PT_Lure)}},
                                                  [rod](const ResEquipItem& reply) { OnWorn(reply, rod); });
}

// The offers for it go.
void OnGiven(const std::string& eventName) {
  GoUtilS::RewardEvt(eventName, "90-Reward", "");
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->IsShowFristPay();
  if (UISceneManager::IsInGame()) {
    const auto failure = UI_ViewPool::Living("ViewInGame_FailV2").As<ViewInGame_FailV2>();
    if (failure) failure->BuyGiftToCtrl();  // the hub hides it
  }
  // Receive has already recorded the gift as taken, so the redraw that this sets off through
  // DataChange finds 1 in InitButton and disables the button.
  if (State()) State()->State(kTaken);
}

}  // namespace

void FirstPayGift::Init(const Ptr<zq_RewardsData>& data) {
  m_GiftData = data;
  if (State()) {
    State()->DataChange -= {this, &FirstPayGift::RefreshItems};  // it may be shown again
    State()->DataChange += {this, &FirstPayGift::RefreshItems};
  }
  ZqUtil::SetText(m_lblTitle01, "_FirstPay_Worth", true, {data->m_OldPrice});
  show->node()->active(true);
  show->Show(data->m_arrItem);
  InitButton();
}

void FirstPayGift::OnDestroyed() {
  if (State()) State()->DataChange -= {this, &FirstPayGift::RefreshItems};
}

void FirstPayGift::InitButton() {
  // Reads the recorded state and not the one handed to RefreshItems, so whether an open gift can
  // be claimed is worked out here from RechargeNum. Without a record the button stays as it was.
  const std::optional<int> state = ZqUtil::GetGiftState(m_GiftData->m_ID);
  if (!state) return Debugger::LogError("no exist this gift id  :  " + m_GiftData->m_ID);
  const bool hasBought = zq_UserInfo::UserData()->RechargeNum() != 0;
  if (state == kOpen) {
    m_btnBuy->SetText(hasBought ? "_Mailbox_message_05" : "Btn_Pay");
    m_btnBuy->onClick = {this, hasBought ? &FirstPayGift::Claim : &FirstPayGift::GoToStore};
  } else if (state == kTaken) {
    m_btnBuy->SetText("Btn_Got");
    m_btnBuy->isEnabled(false);
    m_Btneffect->active(false);
  }
}

void FirstPayGift::GoToStore() {
  // The models stay hidden until ComeBack, which also redraws the button, because a payment may
  // have changed what it does.
  show->node()->active(false);
  ZqUtil::Zarn_JewelMark(
      true, [this] { GoUtilS::RewardEvt(eventName, "20-PayGo", ""); }, {this, &FirstPayGift::ComeBack}, eventName);
}

void FirstPayGift::ComeBack() {
  show->node()->active(true);
  InitButton();
}

// The popup is gone by the time it is put on.
void FirstPayGift::Claim() {
  // Blocks a second request while the first is under way. Only a failure enables the button again.
  m_btnBuy->isEnabled(false);
  ZqUtil::Receive(
      m_GiftData, "FirstPayGift",
      [name = eventName, then = taken] {
        // The name and the callback are copies, so this step and the next read nothing from the
        // component, which `then` may close.
        OnGiven(name);
        then();
      },
      [items = m_GiftData->m_arrItem] { PutOn(items); }, {this, [this] { m_btnBuy->isEnabled(true); }});
}

}  // namespace game
