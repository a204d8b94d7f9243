// An offer of an event's shop, as a row: what it costs, what it brings, and the button that exchanges them. The server
// checks and does it; its answer counts without the page too.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/object.h"
#include "ui/mask/View_Masks.h"

namespace game {
using namespace engine;

class ClickDad;
class EventShop;
class InnerItemBIC;
class ItemSmallPrefab;
struct ActShopData;
struct ResForfunteWheel;

class InnerItem : public Component {
 public:
  void Initialize(Ptr<ActShopData> offer);
  void RefreshCoins();  // the player has more or fewer of them

 protected:
  virtual void CreateInnerItem() {}                  // its pictures, once
  virtual void ShowCoins() {}                        // how many there are, where it says so
  virtual bool CanExchange() const { return true; }  // as far as the game knows
  static int Held(const std::string& coin);
  int Held(int kind) const;  // of the event's coins
  Ref<EventShop> Shop() const;

  Ptr<ActShopData> actShopData;
  std::string reason;         // in reports
  bool locksTouches = false;  // until it is done, and after a refusal until the player has read that

 private:
  void ExchangeReward();
  void Rest();

  bool m_isAsking = false;
  std::optional<InputLock> m_lock;
  Ref<ClickDad> button;
  FIELDS(InnerItem, reason, locksTouches, button)
};

// One that takes a single kind of coins.
class InnerItemExchange : public InnerItem {
 private:
  void CreateInnerItem() override;
  void ShowCoins() override;
  bool CanExchange() const override;
  std::vector<Ref<InnerItemBIC>> gridMoney, grid;  // costs, rewards
  FIELDS(InnerItemExchange, gridMoney, grid)
};

// One that takes several. What it brings shows when its picture is tapped.
class InnerItemCollect : public InnerItem {
 private:
  void CreateInnerItem() override;
  std::vector<Ref<InnerItemBIC>> grid;
  Ref<Sprite> reward;
  Ref<ClickDad> buttonReward;
  FIELDS(InnerItemCollect, grid, reward, buttonReward)
};

// One of the green fish's, which takes some of all four kinds.
class CNGreenItem : public InnerItem {
 private:
  void CreateInnerItem() override;
  void ShowCoins() override;
  bool CanExchange() const override;
  int Needed(std::size_t cost) const;
  std::vector<Ref<Label>> m_lblNeedNum, m_lblCurrNum;
  Ref<ItemSmallPrefab> itemCNGreenPrefab;
  FIELDS(CNGreenItem, m_lblNeedNum, m_lblCurrNum, itemCNGreenPrefab)
};

}  // namespace game
