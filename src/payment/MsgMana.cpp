/*
 * Takes jewels or gold from the player's balance and runs a callback once the price is covered.
 * BuyGold builds on SpendMoney by putting the giving of the gold into that callback. The
 * confirmation popup only passes on the answer and spends nothing itself, so the confirm callback
 * has to do that. Payments in real money are merely reported here, to two analytics services.
 */
#include "payment/MsgMana.h"

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "platform/SinglPay.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/DataESDK.h"
#include "web/UmenSDK.h"

namespace game {

void MsgMana::SpendMoney(std::string_view strReason, bool bCash, int nPrice, const ActionDefault& OKCall) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const int missing = nPrice - (bCash ? player.m_nCash() : player.m_nGold());
  // A balance equal to the price is enough. With 50 jewels and a price of 80, missing is 30, the
  // prompt gets 30 and OKCall doesn't run; with 80 jewels it is 0 and the sale goes on.
  if (missing > 0) {
    return bCash ? ViewTiny_CommonPrompt::FastType_NotEnoughCash(missing, "") : ZqUtil::Zarn_GoldMark(false);
  }
  zq_UserInfo::Instance().Give(bCash ? zq_CommonValue::JEWEL_ID : zq_CommonValue::GOLD_ID, -nPrice, strReason);
  OKCall();
}

void MsgMana::BuyGold(int nAddGold, int nPrice, ActionDefault CallBack) const {
  if (!m_bLocal) return;
  SpendMoney("钻石消耗-购买金币", true, nPrice, [nAddGold, CallBack = std::move(CallBack)] {
    zq_UserInfo::Instance().Give(zq_CommonValue::GOLD_ID, nAddGold, "CashToGold");
    CallBack();
  });
}

void MsgMana::ConfirmConsumeCash(int nCash, ActionDefault CancelCallBack, ActionDefault OkCallBack) {
  // One question at a time: while the last prompt is still referenced, a new request is dropped
  // and neither of its callbacks runs.
  if (m_viewConfirm) return;
  m_viewConfirm = ViewTiny_CommonPrompt::InstantiateIt();
  if (!m_viewConfirm) return;
  m_viewConfirm->ContentText("_ConfirmPayWithJewel", true, {nCash});
  m_viewConfirm->ActHide = {};
  m_viewConfirm->ActJudge1 = [cancel = std::move(CancelCallBack), confirm = std::move(OkCallBack)](
                                 const ViewTiny_CommonPrompt::Self& prompt, bool isYes) {
    prompt->Hide(false);
    isYes ? confirm() : cancel();
  };
  m_viewConfirm->Show();
}

void MsgMana::Evt_PaySuccess(std::string_view itemType, std::string_view itemName, double rmb, bool isSanWangPay,
                             double diamond) {
  const std::string way =
      isSanWangPay ? engine::EnumName(SinglPay::SanWangType) : engine::EnumName(SinglPay::OnlinePayType);
  if (zq_OldDataEyesCtrl::OldDataEyes) DataESDK::Instance->PaymentSuccess(itemType, itemName, rmb, way);
  const int store = getPayTypeOrder(way);
  // The 0 of a store without a number keeps the payment out of this report, though the one above
  // may still have it.
  if (store != 0 && UmenSDK::Instance) UmenSDK::Instance->CashBuyJewel(rmb, store, diamond);
}

int MsgMana::getPayTypeOrder(std::string_view payType) {
  static const Map<std::string, int> stores = {{"mm", 5},  {"union", 6}, {"telcom", 7}, {"qihoo", 21}, {"oppo", 22},
                                               {"uc", 23}, {"mi", 24},   {"anzhi", 25}, {"match", 25}};
  return stores.value(payType);
}

}  // namespace game
