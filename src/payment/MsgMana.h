// Spends what the player has, and asks him first. Unlike purchases from the server it is settled on this side.
#pragma once

#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class ViewTiny_CommonPrompt;

class MsgMana {
 public:
  // Jewels or gold. When there are too few, the player is told what to do about it.
  static void SpendMoney(std::string_view strReason, bool bCash, int nPrice, const ActionDefault& OKCall = {});
  void BuyGold(int nAddGold, int nPrice, ActionDefault CallBack = {}) const;
  void ConfirmConsumeCash(int nCash, ActionDefault CancelCallBack, ActionDefault OkCallBack);

  // For the old analytics: what has been paid, and how.
  static void Evt_PaySuccess(std::string_view itemType, std::string_view itemName, double rmb, bool isSanWangPay,
                             double diamond);
  static int getPayTypeOrder(std::string_view payType);  // their number for a store, 0 for those that they don't know

  bool m_bLocal = true;  // gold can be bought

 private:
  Ref<ViewTiny_CommonPrompt> m_viewConfirm;
};

}  // namespace game
