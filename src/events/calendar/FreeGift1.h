// The hub's page for the present that a player gets at every fifth level.
#pragma once

#include "engine/resources.h"

namespace game {
using namespace engine;

class ClickDad;
struct StoreItem;
struct zq_RewardsData;

class FreeGift1 : public Component {
 public:
  // `lv`: the level from which he can have it.
  void Show(const Ptr<zq_RewardsData>& gift, int lv);
  // What a cell shows of one of its items; none for other things than gear.
  static Ptr<StoreItem> CreateStoreBaseItem(std::string_view id, int itemNum);

 private:
  void Receive();
  void IsTaken();
  void Renew();

  Ptr<zq_RewardsData> m_giftInfo;
  Ref<Label> m_GiftTitle;
  Ref<ClickDad> m_ReceiveGift;
  Ref<Node> m_sprLockBg;
  Ref<Grid> m_grid;
  Ptr<Template> EquipObj;  // of a cell
  FIELDS(FreeGift1, m_GiftTitle, m_ReceiveGift, m_sprLockBg, m_grid, EquipObj)
  OPERATIONS(FreeGift1, Renew)
};

}  // namespace game
