/*
 * Keeps what the wheels differ in as rows of a constant table, so that the page can treat them
 * alike. Of finds the row for a code and a look. The row's `ask` sends the request that suits its
 * wheel and hands back a ResForfunteWheel whatever the server's own form was; IsDone then judges
 * that reply, TakeCoins books its coins, and Announce tells others of great prizes.
 */
#include "events/festival/wheels/WheelKinds.h"

#include <algorithm>
#include <optional>

#include "boot/PreStart.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/framework/ActivityDataManager.h"
#include "hub/notices/GoNot.h"
#include "items/StoreItem.h"
#include "net/session/Ask.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/BulletinRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

using V = zq_CommonValue;
using Answered = ActionGeneric<const ResForfunteWheel&>;
using Failed = ActionGeneric<int>;

constexpr int kLucky = 13, kIce = 130, kMermaid = 138, kKun = 139;

// The code goes unused, as the type of the request already tells which wheel is meant.
template <class Request>
void AskByNumber(int, int turns, const Answered& answered, const Failed& failed) {
  AskSurely<Request, ResForfunteWheel>(turns, answered, failed);
}

void AskByType(int code, int turns, const Answered& answered, const Failed& failed) {
  AskSurely<proto::ReqWheelNewYear, ResForfunteWheel>(
      {{"type", std::to_string(code)}, {"count", std::to_string(turns)}}, answered, failed);
}

// These know no ten turns.
void AskForOne(int code, int, const Answered& answered, const Failed& failed) { AskByType(code, 0, answered, failed); }

// --- The Kun's wheel speaks as the world boss does

Ptr<Equip> Coins(const std::string& id, int count) {
  const auto coins = Ptr<Equip>::New();
  coins->ID = id;
  coins->Count = count;
  return coins;
}

// Its scales belong to a fish of the aquarium, which may be new.
void TakeFish(const ResWBBuy& reply) {
  if (!reply.AllPAqua) return;
  zq_UserInfo::Instance().TestPsionicFish(*reply.AllPAqua);
  PreStart::Instance->RefreshPsFishInfo();
}

void AskForKun(int, int, const Answered& answered, const Failed& failed) {
  constexpr int done = 1;
  // Puts the world boss's reply into the form that the page knows. If nothing was won, `told` goes
  // out empty: IsDone finds no Equips, and the page refuses the turn instead of waiting on.
  const auto read = [answered](const ResWBBuy& reply) {
    ResForfunteWheel told;
    if (reply.State == done && reply.Item) {
      TakeFish(reply);
      // Equips has what is given in place of the drawn item, if there is such a thing; AllEquips
      // has the drawn item itself.
      told.Equips = {reply.GiveItem ? reply.GiveItem : reply.Item};
      told.AllEquips = {reply.Item};
      told.Moneys = {Coins(zq_GameData::ReturnCurrCoinsID(kKun, 1), reply.CurCurrency)};
      told.Rander = reply.Rander;
    }
    answered(told);
  };
  AskSurely<proto::ReqWBFortuneWheel, ResWBBuy, Arguments>({}, read, failed);
}

struct BossInfo {
  std::optional<int> WBCurrency;
  FIELDS(BossInfo, WBCurrency)
};

void AskForPearls(const ActionDefault& told) {
  Ask<proto::ReqWBInfo, BossInfo>({}, [told](const BossInfo& answer) {
    // The optional tells a missing balance from one of 0. If it is missing, the known balance
    // stays and `told` doesn't run.
    if (!answer.WBCurrency) return;
    WorldBossActivity::WBCurrency(*answer.WBCurrency);
    told();
  });
}

// --- The table

constexpr WheelKind Festive(int code) {
  return {.code = code,
          .reason = "Wheel_NewYear",
          .ask = &AskForOne,
          .poor = "CoinNotEnough",
          .restsLate = true,
          .balance = "",
          .blink = 2};
}
// A second row for the same event, told apart by its look: Of(131, "NewYear") finds this one and
// not the Festive one, from which it differs in its balance text and its blinking too.
constexpr WheelKind Red(int code) {
  WheelKind kind = Festive(code);
  kind.balance = "x";
  kind.blink = 0.3F;
  kind.look = "NewYear";
  return kind;
}

// Pages and pending answers keep pointers to these rows, so the table has to last for the whole
// run. Code and look together must be unique, since Of takes the first row that fits.
constexpr WheelKind kinds[] = {
    {.code = kLucky, .reason = "Wheel", .ask = &AskByNumber<proto::ReqWheel>, .knowsPoor = true},
    {.code = kIce,
     .reason = "Wheel_Activity",
     .ask = &AskByNumber<proto::ReqWheelActivity>,
     .poor = "IceNoteEnough",
     .knowsPoor = true},
    {.code = kMermaid,
     .reason = "Wheel_Activity",
     .ask = &AskByType,
     .poor = "Mermail_03",
     .balance = "",
     .isTold = true},
    {.code = kKun,
     .reason = "KunWheel",
     .ask = &AskForKun,
     .poor = "_NotEnoughDebris",
     .balance = "",
     .update = &AskForPearls},
    Festive(131),
    Festive(137),
    Red(131),
    Red(137)};

}  // namespace

const WheelKind* WheelKind::Of(int code, std::string_view look) {
  const auto* kind =
      std::ranges::find_if(kinds, [&](const WheelKind& one) { return one.code == code && one.look == look; });
  return kind == std::end(kinds) ? nullptr : kind;
}

std::string WheelKind::Coin() const {
  if (code == kLucky) return V::JEWEL_ID;
  return code == kIce ? V::ActivityCoin_ID : zq_GameData::ReturnCurrCoinsID(code, 1);
}

// Has to read the same purse that Coin names: jewels and activity coins have fields of their own,
// and the others lie in m_DCoinS under Coin's id.
int WheelKind::Held() const {
  const SaveData_User& player = *zq_UserInfo::UserData();
  if (code == kLucky) return player.m_nCash();
  return code == kIce ? player.m_nActivityCoin : player.m_DCoinS.value(Coin());
}

// A good state isn't enough without prizes. The lucky wheel accepts states from 0 up, the others
// just 1. The Kun's wheel needs no Base, because AskForKun has judged the state already and fills
// Equips on success alone.
bool WheelKind::IsDone(const ResForfunteWheel& reply) const {
  if (reply.Equips.empty()) return false;
  return code == kKun || (reply.Base && (code == kLucky ? reply.Base->State >= 0 : reply.Base->State == 1));
}

void WheelKind::TakeCoins(const ResForfunteWheel& reply) const {
  // They come with what has been won. If that is more, nobody else notices that some were spent.
  if (code == kLucky) return ActivityDataManager::RefreshJewel();
  // To be called after IsDone has said yes, since Base is read here without a test. The ice and
  // mermaid wheels bring their coins as JewelPrice, the remaining ones in Moneys.
  const bool isAPrice = code == kIce || code == kMermaid;
  for (const Ptr<Equip>& coins : isAPrice ? std::vector{Coins(Coin(), reply.Base->JewelPrice)} : reply.Moneys) {
    zq_UserInfo::Instance().AddItem_Enhance(coins, true, reason, "");
  }
}

void WheelKind::Announce(const std::vector<Ptr<Equip>>& won) const {
  constexpr int best = 5, notice = 3;
  if (!isTold) return;
  for (const Ptr<Equip>& item : won) {
    const Ptr<StoreItem> goods = StoreItem::CreateStoreItemData(item->ID);
    // Of prizes with grades 3, 5 and 4, just the second is announced; an item without goods is
    // passed over.
    if (!goods || goods->m_nGrade < best) continue;
    GoNot::SendAllEvent("_Mermail_Bulletin01", item->ID, notice, 0, item->Count, +LineSource::MermaidWheel);
  }
}

}  // namespace game
