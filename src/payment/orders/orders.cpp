/*
 * Reads the money card's amount, zero without a card, and makes order numbers on the device. Such
 * a number is the player's number, a time stamp and a random number of at least seven digits,
 * joined without separators; SetData must exist by then.
 */
#include "payment/orders/orders.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/util/dates.h"
#include "engine/math.h"
#include "hub/settings/zq_SettingData.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"

namespace game {

int ZqUtil::GetMoneyCardAmount() {
  const Ptr<MoneycardSave>& card = zq_UserInfo::UserData()->MoneyCard;
  return card ? card->Amount : 0;
}

std::string ZqUtil::CreateOrderID() {
  const std::string id = std::to_string(zq_UserInfo::SetData->IPlayerID()) + GetTimeStamp() +
                         std::to_string(Random::Range(1'000'000, 100'000'000));
  if (zq_DebugSwitch::IosLog) Debugger::Log("CreateOrderID  strOrderId : " + id);
  return id;
}

}  // namespace game
