/*
 * Books bought goods into the player's data first and shows them later. GiveReward adds the items,
 * then branches by type; its windows go through ShowWhenCalm, which looks each frame whether one
 * may open. Closing the jewels' window leads to the first-purchase offer and then to CallBack_Pay,
 * while a pack sends that message at once. Separately, SDKPayOK_WaitServiceOK and CloseWaitService
 * start and stop the dialog that asks for patience.
 */
#include "payment/orders/FaHuoXiTong.h"

#include "boot/start/reminders.h"
#include "core/MessageCenter.h"
#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "events/calendar/SignLandManager.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/AccountX.h"
#include "net/session/login/ViewTiny_BangDingTiShi.h"
#include "payment/GiftSave.h"
#include "payment/gifts.h"
#include "payment/losses/ViewTiny_SmallGift.h"
#include "platform/SMS.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "quests/achievements/UI_PopupAch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/MayOpen.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

Ref<FaHuoXiTong> FaHuoXiTong::Instance;
REGISTER(FaHuoXiTong, Component)

namespace {

using Prompt = ViewTiny_CommonPrompt;

// Compared with the `type` that the server sends, so the order is fixed: Jewels is 0 and Things is
// 6. A new kind belongs at the end.
enum Kind { Jewels, Pack, MonthCard, Season, SeasonLv, SeasonMax, Things };

// On the way out of a scene all touches are locked. An achievement's banner goes by itself, and isn't read below a
// window.
Routine ShowWhenCalm(ActionDefault show) {
  const auto isBusy = [] { return View_Masks::IsLock() || SingleView<UI_PopupAch>::IsLifeOn(true); };
  while (!FaHuoXiTong::IsCalm() || isBusy()) co_await NextFrame();
  // Nothing is awaited between the last test and this call, so the state just tested still holds.
  show();
}

std::vector<Ptr<zq_QuestItem>> Entries(const FaHuoXiTong::Items& items) {
  std::vector<Ptr<zq_QuestItem>> entries;
  for (const Ptr<Equip>& item : items) {
    // Rods and reels are shown as one piece whatever their Count says; 20 of another item are
    // shown as 20.
    const bool isGear = zq_PropCommon::HavePropRod(item->ID) || zq_PropCommon::HavePropReel(item->ID);
    entries.push_back(Ptr<zq_QuestItem>::New(zq_QuestItem{item->ID, isGear ? 1 : item->Count, 0}));
  }
  return entries;
}

void ShowReward(const FaHuoXiTong::Items& items, ActionDefault closed = {}) {
  constexpr int bought = 3;
  ViewTiny_MainQuestReward::Instance()->Show(Entries(items), bought, false, false, false, std::move(closed));
}

void RemindOfAccount() {
  if (AccountX::CUID().empty() && ZqUtil::BindPrompt()) SingleView<ViewTiny_BangDingTiShi>::Instance()->Open();
}

// The window in which he has bought them, if it is still open.
Ref<IView_Tiny> Counter() {
  for (const char* name : {"ViewTiny_BuyJewel_MakeSure", "ViewTiny_PayMall"}) {
    const Ref<IView_Tiny> window = UI_ViewPool::Living(name).As<IView_Tiny>();
    if (UIManager::IsLifeOn(window)) return window;
  }
  return UI_ViewPool::Living("ViewTiny_RandomStore").As<IView_Tiny>();
}

// Who has just bought jewels for the first time may take a gift for it. He may be opening a chest meanwhile; the gift
// has its place in the hub too, and the account in the settings.
void OfferFirstPurchase() {
  if (!ZqUtil::MayOpenByItself(Counter())) return;
  const bool isOffered = ZqUtil::IsBoolDisPlayGift("first_pay") && OpenWindows::IsLimitShop();
  // Without the gift the account reminder comes right away. With it, the reminder waits until the
  // gift's window has gone, and then also needs SMS::IsShow().
  if (!isOffered) return RemindOfAccount();
  const Ref<IView_Tiny> gift = UI_ViewPool::GiveTinyUI("ViewTiny_FirstPay");
  gift->SetOnceAct_DisMissAfter([] {
    if (SMS::IsShow()) RemindOfAccount();
  });
  OpenWindows::Open(gift);
}

void GoToBag() {
  // In other scenes than these two nothing opens. That is why SetCommonText labels the button
  // differently in the aquarium.
  if (UISceneManager::IsInGame()) {
    UI_InGame::Instance()->JudgeInGameAction(InGameActionEntry::EntryBag);
  } else if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->GoBag();
  }
}

// What was offered is sold now.
void RefreshOffers() {
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) UI_HouseMenu::Instance->LoadGift();
  if (!UISceneManager::IsInGame()) return;
  // The panel may exist without running, and is refreshed only while it runs. The failure window
  // below is looked up independently of it.
  if (const Ref<ViewInner_InGame> panel = ViewInner_InGame::Instance; panel && panel->Running()) panel->OneKeyCtrl();
  const auto failure = UI_ViewPool::Living("ViewInGame_FailV2").As<ViewInGame_FailV2>();
  if (failure) failure->BuyGiftToCtrl();  // also below the hub, which hides it
}

}  // namespace

// The pack message that GiveReward sends reaches this listener too, with the product as its key.
void FaHuoXiTong::OnCreated() {
  Instance = this;
  // Also when its window has closed, or the game since.
  MessageCenter::AddMsgListener(MsgType::CallBack_Pay, {this, [](KeyValuesUpdate sold) {
                                                          if (sold.Key == zq_CommonValue::SmallGift)
                                                            ViewTiny_SmallGift::SmallGift(true);
                                                        }});
}

bool FaHuoXiTong::IsCalm() {
  // The house and the aquarium count as calm without further questions.
  if (UISceneManager::IsInMain() || UISceneManager::IsInAqua()) return true;
  const Ref<GameMainCtrl>& round = GameMainCtrl::Instance;
  // Without a round the game scene is never calm, as it may still be starting or ending. Any other
  // scene depends on IViewTiny() alone.
  if (!UISceneManager::IsInGame() || !round) return !UISceneManager::IsInGame() && UISceneManager::IViewTiny();
  // Within a round there are two calm moments: before the cast, while the state is ready and no
  // cast is under way, and after a defeat.
  const bool isReady = round->GetCtrl_R() == FSMRule::GameReady_R && !ZqUtil::IsCasting();
  return isReady || round->GetCtrl_R() == FSMRule::GameDefeat_R;
}

void FaHuoXiTong::GiveReward(int type, const std::string& productId, const Items& giveEquips, const Items& totalEquips,
                             const Ptr<GiftInfo>& giftInfo) {
  // Comes before any window, so the goods don't depend on what is shown. If he had 100 jewels and
  // bought 60, totalEquips says 160 here and giveEquips says 60 in the window.
  for (const Ptr<Equip>& item : totalEquips) {
    // Each item has its own guard under its own ID, instead of one around the whole loop.
    Log::Guard("Recharge " + item->ID, [&] { zq_UserInfo::Instance().AddItem_Enhance(item, true, "Recharge", ""); });
  }
  // Doesn't wait for the window: what follows a show() in a case may run long before the player
  // sees anything. Hence the lambdas copy giveEquips, as the reference may be gone by then.
  const auto show = [this](ActionDefault action) { start(ShowWhenCalm(std::move(action))); };
  switch (type) {
    case Jewels:
      return show([giveEquips] {
        ShowReward(giveEquips, [] {
          // Runs when the reward window closes. The offer is tried first, then the listeners hear
          // of the jewels.
          Log::Guard("OfferFirstPurchase", &OfferFirstPurchase);
          MessageCenter::SendMessage(MsgType::CallBack_Pay, {KeyType::BuyJewel});
        });
      });
    case Pack: {
      show({this, [this] {
              // A pack gets the general dialog instead of a list of its items. The fireworks
              // started after it are ended by the dialog's ActHide.
              SetCommonText();
              RoleValueCtrlS::PlayFireWork(true, true);
            }});
      // get() gives the place in the map, so the new info replaces the old one there. A product
      // that isn't in the map is not added.
      Ptr<GiftInfo>* const known = giftInfo ? zq_UserInfo::m_dicGiftInfo.get(productId) : nullptr;
      if (known) *known = giftInfo;
      // Follows the update of the gift info and precedes the message, so listeners are told last.
      Log::Guard("RefreshOffers", &RefreshOffers);
      return MessageCenter::SendMessage(MsgType::CallBack_Pay, {productId});
    }
    case MonthCard:
      // With nothing to show the window is left out, but the card is still booked below.
      if (!giveEquips.empty()) show([giveEquips] { ShowReward(giveEquips); });
      for (const Ptr<MonthCardData>& card : zq_GameData::m_ListMonthCardData) {
        // A card is sold under two products, the regular one and the one for the sale; both lead
        // to the same card Id.
        if (card->ProductId == productId || card->ProductSaleId == productId) SignLandManager::BuyMonthCard(card->Id);
      }
      return;
    case Season:
      return SeasonTheoryCtrl::SeasonTheoryChangeStyleCtrl();
    case SeasonLv:
      // The number of levels travels in PopUp; without gift info it is 0.
      return SeasonTheoryCtrl::SeasonTheoryBuyLv(giftInfo ? giftInfo->PopUp : 0);
    case SeasonMax:
      return SeasonTheoryCtrl::SeasonTheoryChangeStyleMaxCtrl();
    case Things:
      return show([giveEquips] { ShowReward(giveEquips); });
    // For an unknown type the items have been booked above, but no window tells of them.
    default:
      return;
  }
}

void FaHuoXiTong::SetCommonText() {
  const Prompt::Self prompt = Prompt::InstantiateIt();
  if (!prompt) return;
  prompt->stopsQueue = true;  // the quest's story has waited for the pack's window, and may begin now
  prompt->TwoButtons();
  prompt->TitleText("_BuyComplete");
  prompt->ContentText("_Gift_BuySuc");
  prompt->AquaBtnRightText(UISceneManager::IsInAqua() ? "_Btn_Sure" : "_Bag_Goto");
  // Only the right button stays, so it is moved to the middle, at x = 0.
  prompt->m_btnAquaA->node()->active(false);
  prompt->m_btnAquaB->node()->localPosition({0, -120, 0});
  prompt->ActHide = [] { RoleValueCtrlS::PlayFireWork(false, true); };
  prompt->ActJudge1 = [](Prompt::Self self, bool isToBag) {
    // The dialog is hidden before the bag opens.
    self->Hide(false);
    if (isToBag) GoToBag();
  };
  prompt->Show();
}

// --- Patience

void FaHuoXiTong::SDKPayOK_WaitServiceOK() { start(_WaitService(), "_WaitService"); }

Routine FaHuoXiTong::_WaitService() {
  {
    // Lives only in this block, so it is gone before the dialog is made.
    const WaitCircle circle;
    co_await Seconds(5);
  }
  _viewWaitService = Prompt::InstantiateSimple("_Pay_SucWaitGive");
  if (_viewWaitService) _viewWaitService->Btn1Text("_IGotIt");
}

void FaHuoXiTong::CloseWaitService() {
  // Both steps are needed: in the first five seconds there is only the routine to stop, afterwards
  // only the dialog to hide.
  Stop("_WaitService");
  if (_viewWaitService) _viewWaitService->Hide(false);
}

// Here Cont is the amount to add, whereas GiveReward's totalEquips state the new total.
void S_Reward::Judge(const std::vector<zq_QuestItem>& rewards) {
  for (const zq_QuestItem& reward : rewards) zq_UserInfo::Instance().Give(reward.ID, reward.Cont, "Recharge");
}

}  // namespace game
