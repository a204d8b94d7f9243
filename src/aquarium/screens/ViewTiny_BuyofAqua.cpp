/*
 * Sells a tank or its next size, from an aquarium screen or during fishing. Init decides by
 * ownership which of the two it is and which table row holds the price, and the Yes button sends
 * the matching request. A granted answer first changes the player's tanks and balance, then the
 * window, if it still exists, reacts to the result. Out brings back whatever the window had
 * covered.
 */
#include "aquarium/screens/ViewTiny_BuyofAqua.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "engine/widgets.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/AquariumRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/AquaLessons.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_BuyofAqua, IView_Tiny)

namespace {

// The fishing screen makes room for it.
void ShowRound(bool isShown) {
  CameraSubst::SetFailedBlur(!isShown);
  const Ref<IView> screen = UI_ViewPool::Find("UI_InGame"), panel = UI_ViewPool::Find("ViewInner_InGame");
  if (screen) isShown ? screen->In() : screen->Out();
  if (panel) isShown ? panel->In() : panel->Out();
  isShown ? ZqUtil::MainQuestCtr() : ZqUtil::MainQuestCloseCtr();
}

// A row without a gold price counts as priced in jewels, even if that price is 0 too.
bool IsInJewels(const zq_Data_Aquarium& row) { return row.m_iGoldCount < 1; }

// It needs the row that was shown to the player: its currency decides which of the reply's two
// counts is booked.
void Pay(const BuyAquaRes& reply, const zq_Data_Aquarium& price) {
  const bool isCash = IsInJewels(price);
  const auto balance = Ptr<Equip>::New();
  balance->ID = isCash ? zq_CommonValue::JEWEL_ID : zq_CommonValue::GOLD_ID;
  balance->Count = isCash ? reply.t4 : reply.t3;
  zq_UserInfo::Instance().AddItem_Enhance(balance, true, "ExtendAqua", reply.t2);
}

void Expand(const std::string& old, const std::string& bought) {
  const std::string tank = zq_UserInfo::AquaData()->IncreaseAquaSize(old, bought);
  // Psionic fish and the current tank are kept by tank id. Both must follow to the new id, or they
  // would go on naming the replaced tank.
  if (zq_UserInfo::m_dicPsionicFish.contains(old)) zq_UserInfo::Instance().ChangePsFishAqua(old, tank);
  if (Data_AquaCurS::m_strCurAquaID() == old) Data_AquaCurS::m_strCurAquaID(tank);
}

}  // namespace

void ViewTiny_BuyofAqua::OnCreated() {
  IView_Tiny::OnCreated();
  btnYes->onClick = {this, &ViewTiny_BuyofAqua::YesButtonClick};
}

void ViewTiny_BuyofAqua::Offer(const std::string& tank, AquaUIInterface screen) {
  const Ref<ViewTiny_BuyofAqua> shop = SingleView<ViewTiny_BuyofAqua>::Instance();
  IAquaUI::Alpha(screen, 0);
  shop->Init(tank, UPDATE_WAY::UPDATE2_OTHER, false);
  shop->Open();
  // Set anew for each offer, because Out runs it once. It gives the screen its alpha back, and
  // fills it again only if it is still the one in front.
  shop->OutAct = [screen] {
    IAquaUI::Alpha(screen, 1);
    const Ref<AquaUISceneManager> screens = AquaUISceneManager::instance();
    screens->UpdateDic();
    if (screens->CurrUI() == screen) IAquaUI::Instance(screen)->In();
  };
  Tut_Switch::GoOn(Tut_Switch::sm_bTutAquaExtend, [] {});
}

void ViewTiny_BuyofAqua::Init(std::string_view strAquaId, UPDATE_WAY, bool) {
  const Ptr<zq_Data_Aquarium> tank = zq_GameData::GetAquarium(strAquaId);
  m_strAquaID = strAquaId;
  isExpansion = zq_UserInfo::AquaData()->IsUserInclude(strAquaId);
  const Ptr<zq_Data_Aquarium> next = UAquaData::NextSizeOf(strAquaId);
  // A tank that isn't owned is priced by its own row, and an owned one by PriceRowOf as long as a
  // larger size exists. For an owned tank of the largest size there is no price: the button is
  // disabled and the labels below are left alone.
  m_price = !isExpansion ? tank : next ? UAquaData::PriceRowOf(strAquaId) : nullptr;
  btnYes->isEnabled(static_cast<bool>(m_price));
  if (!m_price) return;

  const bool isCash = IsInJewels(*m_price);
  const int price = isCash ? m_price->m_iCashCount : m_price->m_iGoldCount;
  countLabel->text(price < 1 ? LocalizationFishS::Get("_Free") : std::to_string(price));
  coinSprite->sprite = isCash ? zq_CommonValue::JEWEL_ID : zq_CommonValue::GOLD_ID;
  iconSprite->sprite = "Frame_" + UAquaData::BaseOf(strAquaId);
  nameLabel->text(LocalizationFishS::Get(UAquaData::FirstSizeOf(strAquaId)));
  promptLabel->text(LocalizationFishS::Get(isExpansion ? "Dilatation" : "_Aqua_ItemIsBuy"));
  arrowParent->active(isExpansion);
  desLabel->node()->active(!isExpansion);
  const auto room = [](const zq_Data_Aquarium& row) {
    return LocalizationFishS::Get("_Aqua_ItemCapacity", {row.m_iMaxCount});
  };
  nowCountLabel->text(room(*tank));
  // Next can't be null here, since an expansion without a next size has no price and returned
  // above.
  if (isExpansion) nextCountLabel->text(room(*next));
}

void ViewTiny_BuyofAqua::In() {
  IView_Tiny::In();
  if (UISceneManager::IsInAqua()) IAquaUI::FollowTurn(this);
  if (UISceneManager::IsInGame()) ShowRound(false);
}

void ViewTiny_BuyofAqua::Out() {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = true;
  if (zq_UserInfo::Zarn_AquaTutOn()) zq_UserInfo::Instance().SaveTutorialAqua(1, zq_LessonLifeCycle::Ready);
  if (zq_UserInfo::Zarn_AquaTutBuyOn()) zq_UserInfo::Instance().SaveTutorialAqua(2, zq_LessonLifeCycle::Ready);
  if (UISceneManager::IsInAqua()) {
    AquaUISceneManager::instance()->InitGuidance();
    AquaFishCamera::Instance->PlayBlurAnima(0, 0.5F);
  }
  if (UISceneManager::IsInGame()) ShowRound(true);
  // Runs however the sale ended, so the screen beneath also returns when nothing was bought.
  RunOnce(OutAct);
  IView_Tiny::Out();
}

// --- Buying. What the server has sold counts, whether or not the window is still there.

void ViewTiny_BuyofAqua::YesButtonClick() {
  if (!m_price) return;
  // A new tank is bought in its first size, whichever size was offered. An expansion names the
  // size that the player has.
  const std::string tank = isExpansion ? m_strAquaID : UAquaData::FirstSizeOf(m_strAquaID);
  const Ref<ViewTiny_BuyofAqua> window = this;
  // Price and kind of sale are copied, because Init may prepare the window for another tank before
  // the answer arrives. The window itself may be gone by then, so it is checked before use.
  const auto answered = [window, tank, price = m_price, isExpansion = isExpansion](const BuyAquaRes& reply) {
    // The lesson ends with any answer, also when the purchase was refused.
    if (isExpansion) AquaLessons::EndExpansion();
    if (reply.t1 == 1) {
      isExpansion ? Expand(tank, reply.t2) : zq_UserInfo::AquaData()->BuyAqua(tank, reply.t2);
      Pay(reply, *price);
      CommUIRem::ShowCommonMark(isExpansion ? "_Aqua_ExpandSuc" : "_Aqua_BuySuc");
      ZqUtil::RefreshADMCtrl(reply.ResADM, true);
    }
    if (window) window->OnAnswered(reply.t1);
  };
  if (isExpansion) {
    // Safe to follow without a check: an owned tank without a next size has no m_price, and the
    // press returned at the top.
    const std::string next = UAquaData::NextSizeOf(tank)->m_strAquaID;
    AskSurely<proto::ReqIncreaseAqua, BuyAquaRes>({{"id", tank}, {"newid", next}}, answered);
  } else {
    AskSurely<proto::ReqBuyAqua, BuyAquaRes>({{"id", tank}, {"newid", tank}}, answered);
  }
}

// The player may fetch what is missing and try again.
void ViewTiny_BuyofAqua::OnAnswered(int result) {
  // Here -2 means too little gold and 0 too few jewels; in both cases the window stays open. Any
  // other result, also the 1 of a success, closes it.
  if (result == -2) return ZqUtil::Zarn_GoldMark(false);
  if (result != 0) return Close();
  // With a price of 300 jewels and 120 in hand, the prompt is told that 180 are missing.
  const int missing = m_price->m_iCashCount - zq_UserInfo::UserData()->m_nCash();
  ViewTiny_CommonPrompt::FastType_NotEnoughCash(missing, isExpansion ? "AquaExpansion" : "BuyAqua");
}

}  // namespace game
