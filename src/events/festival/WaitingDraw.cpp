/*
 * Holds the result of a draw back until Give, which enters the prizes in the player's history and
 * takes in the totals. Give runs at the latest in the destructor. A map beside the history
 * remembers which wheel a prize came from, and WonAt filters by it.
 */
#include "events/festival/WaitingDraw.h"

#include <map>
#include <memory>
#include <utility>

#include "data/constants/zq_CommonValue.h"
#include "engine/log.h"
#include "net/transport/records/ShopRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {

namespace {

using V = zq_CommonValue;

// The player's history doesn't tell it.
std::map<std::weak_ptr<GeneralKVI>, int, std::owner_less<>> wheels;

// Most answers tell gold and jewels beside the things won, and there they are right.
std::vector<Ptr<Equip>> WithMoney(const ResForfunteWheel& reply) {
  std::vector<Ptr<Equip>> totals = reply.AllEquips;
  if (!reply.Base) return totals;
  // Gold and jewels in the list give way to the amounts in Base: a listed 500 with Base->Gold at
  // 1200 leaves one entry of 1200.
  std::erase_if(totals, [](const Ptr<Equip>& item) { return item->ID == V::GOLD_ID || item->ID == V::JEWEL_ID; });
  for (const auto& [id, count] : {std::pair(V::GOLD_ID, reply.Base->Gold), std::pair(V::JEWEL_ID, reply.Base->Jewel)}) {
    const auto money = totals.emplace_back(Ptr<Equip>::New());
    money->ID = id;
    money->Count = count;
  }
  return totals;
}

}  // namespace

WaitingDraw::WaitingDraw(std::vector<Ptr<Equip>> won, const std::vector<Ptr<Equip>>& totals, std::string reason,
                         int turns, int wheel)
    : m_won(std::move(won)), m_totals(totals), m_reason(std::move(reason)), m_turns(turns), m_wheel(wheel) {}

WaitingDraw::WaitingDraw(const ResForfunteWheel& reply, std::string reason, int turns, int wheel)
    : WaitingDraw(reply.Equips, WithMoney(reply), std::move(reason), turns, wheel) {}

WaitingDraw::~WaitingDraw() {
  // Give runs under the guard because an exception that left a destructor would end the program.
  Log::Guard("a draw", [this] { Give(); });
}

void WaitingDraw::Show(ActionDefault closed) {
  constexpr int received = 1;
  const auto popup = ViewTiny_MainQuestReward::Instance();
  popup->IsUpPanel = true;
  popup->Show(m_won, received, false, false, true, std::move(closed));
}

void WaitingDraw::Give() {
  // The flag is set before the user data is looked at, so a second call does nothing even if the
  // first found no player.
  if (std::exchange(m_isGiven, true) || !zq_UserInfo::UserData()) return;
  for (const Ptr<Equip>& item : m_won) {
    const auto prize = Ptr<GeneralKVI>::New(GeneralKVI{item->ID, item->Count});
    zq_UserInfo::UserData()->m_listFWRewardHistory.push_back(prize);
    // The key is weak: it tells prizes apart by ownership without keeping them alive.
    wheels[prize.shared()] = m_wheel;
  }
  m_totals.Take(m_reason, std::to_string(m_turns));
}

std::vector<Ptr<GeneralKVI>> WaitingDraw::WonAt(int wheel) {
  // Filters a copy, so the history stays whole. Prizes that Give didn't enter have no wheel here
  // and drop out.
  std::vector<Ptr<GeneralKVI>> won = zq_UserInfo::UserData()->m_listFWRewardHistory;
  std::erase_if(won, [wheel](const Ptr<GeneralKVI>& prize) {
    const auto found = wheels.find(prize.shared());
    return found == wheels.end() || found->second != wheel;
  });
  return won;
}

}  // namespace game
