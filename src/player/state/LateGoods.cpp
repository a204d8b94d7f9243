/*
 * Notes how many of each good the player holds when it is built; Take later adds those whose count
 * has not moved. Build it before anything else can bring the goods.
 */
#include "player/state/LateGoods.h"

#include "data/Equip.h"
#include "net/session/NetLogin.h"
#include "player/zq_UserInfo.h"

namespace game {

LateGoods::LateGoods(const std::vector<Ptr<Equip>>& goods, Told told) : m_told(told) {
  for (const Ptr<Equip>& one : goods) m_goods.emplace_back(one, Held(one->ID));
}

LateGoods::LateGoods(const Map<std::string, int>& totals) : m_told(Told::Totals) {
  for (const auto& [id, count] : totals) {
    const auto total = Ptr<Equip>::New();
    total->ID = id;
    total->Count = count;
    m_goods.emplace_back(total, Held(id));
  }
}

void LateGoods::Take(std::string_view reason, std::string_view detail) const {
  // First, since several may be of one kind.
  std::vector<Ptr<Equip>> missing;
  for (const auto& [goods, before] : m_goods) {
    // A count that went from 5 to 7 means the good has already arrived, and adding it again would
    // double it.
    if (Held(goods->ID) == before) missing.push_back(goods);
  }
  if (missing.size() < m_goods.size()) NetLogin::Doubt();
  for (const Ptr<Equip>& one : missing) {
    zq_UserInfo::Instance().AddItem_Enhance(one, m_told == Told::Totals, reason, detail);
  }
}

}  // namespace game
