// What purchases for real money need in tests without the game's start, and the player's answer at the till.
#pragma once

#include "core/MessageCenter.h"
#include "engine/testing.h"
#include "payment/orders/FaHuoXiTong.h"
#include "payment/orders/HttpPayCtrl.h"
#include "platform/SinglPay.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game::paying {

// After the player is there.
inline void Begin() {
  SinglPay::OnlinePayType = PayType_Online::demo;
  const Ref<Node> host = Node::New("Managers");
  host->Add<FaHuoXiTong>();
  host->Add<HttpPayCtrl>();
  MessageCenter::SendMessage(MsgType::LoadEnd);
  drive::Run(1.5F);  // the numbers for orders have come
}

// False when nothing is asked.
inline bool Answer(bool yes) {
  const Ref<ViewTiny_CommonPrompt> till = ViewTiny_CommonPrompt::Instance;
  const bool isTapped = till && drive::Tap(till->node()->FindDeep(yes ? "m_btnAquaB" : "m_btnAquaA"));
  drive::Run(0.5F);
  return isTapped;
}

}  // namespace game::paying
