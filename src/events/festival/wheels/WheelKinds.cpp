#include "events/festival/wheels/WheelKinds.h"

#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

using V = zq_CommonValue;
using Answered = ActionGeneric<const ResForfunteWheel&>;
using Failed = ActionGeneric<int>;

constexpr int kLucky = 13, kIce = 130, kMermaid = 138;

template <class Request>
void AskByNumber(int, int turns, const Answered& answered, const Failed& failed) {
  AskSurely<Request, ResForfunteWheel>(turns, answered, failed);
}

void AskByType(int code, int turns, const Answered& answered, const Failed& failed) {
  AskSurely<proto::ReqWheelNewYear, ResForfunteWheel>(
      {{"type", std::to_string(code)}, {"count", std::to_string(turns)}}, answered, failed);
}

constexpr WheelKind kinds[] = {
    {.code = kLucky, .reason = "Wheel", .ask = &AskByNumber<proto::ReqWheel>, .knowsPoor = true},
    {.code = kIce,
     .reason = "Wheel_Activity",
     .ask = &AskByNumber<proto::ReqWheelActivity>,
     .poor = "IceNoteEnough",
     .knowsPoor = true},
    {.code = kMermaid, .reason = "Wheel_Activity", .ask = &AskByType, .poor = "Mermail_03", .balance = ""},
    {.code = 131,
     .reason = "Wheel_NewYear",
     .ask = &AskByType,
     .poor = "CoinNotEnough",
     .restsLate = true,
     .balance = "",
     .blink = 2},
    {.code = 137,
     .reason = "Wheel_NewYear",
     .ask = &AskByType,
     .poor = "CoinNotEnough",
     .restsLate = true,
     .balance = "",
     .blink = 2},
};

}  // namespace

const WheelKind* WheelKind::Of(int code) {
  const auto* kind = std::ranges::find(kinds, code, &WheelKind::code);
  return kind == std::end(kinds) ? nullptr : kind;
}

std::string WheelKind::Coin() const {
  if (code == kLucky) return V::JEWEL_ID;
  return code == kIce ? V::ActivityCoin_ID : zq_GameData::ReturnCurrCoinsID(code, 1);
}

int WheelKind::Held() const {
  const SaveData_User& player = *zq_UserInfo::UserData();
  if (code == kLucky) return player.m_nCash();
  return code == kIce ? player.m_nActivityCoin : player.m_DCoinS.value(Coin());
}

bool WheelKind::IsDone(const ResForfunteWheel& reply) const {
  return reply.Base && !reply.Equips.empty() && (code == kLucky ? reply.Base->State >= 0 : reply.Base->State == 1);
}

void WheelKind::TakeCoins(const ResForfunteWheel& reply) const {
  if (code == kLucky) return;  // they come with what has been won
  std::vector<Ptr<Equip>> coins = reply.Moneys;
  if (code == kIce || code == kMermaid) {
    const auto coin = Ptr<Equip>::New();
    coin->ID = Coin();
    coin->Count = reply.Base->JewelPrice;
    coins = {coin};
  }
  for (const Ptr<Equip>& coin : coins) zq_UserInfo::Instance().AddItem_Enhance(coin, true, reason, "");
}

}  // namespace game
