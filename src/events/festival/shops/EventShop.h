// A page on which the coins of an event buy things: the offers, what the player has, and a box that says where such
// coins come from. <eventshop> is all of that; the layout of a page adds its kind of rows.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class InnerItem;
class InnerItemBIC;
struct ActShopData;
struct ActivityItemData;

ENUM(HubPicture, Usual, Event, Festival)

class EventShop : public Component {
 public:
  void Show(Ptr<ActivityItemData> event);
  void RefreshCoins();
  void ShowReward(const ActShopData& offer);  // in a box of its own
  bool IsOver() const;                        // its event has ended while the page shows

 protected:
  void OnCreated() override;
  void OnShown() override;

 private:
  void Renew() { RefreshCoins(); }

  Ptr<ActivityItemData> m_event;
  HubPicture behind = HubPicture::Usual;  // of what lies below the page
  Ref<Sprite> m_giver;                    // who brings the coins
  Ref<Label> m_lblTitle, m_lblLimitTime;
  Ref<Grid> grid;
  Ref<InnerItem> innerItem;  // a template
  // One for each kind of coins, on the page and in the box.
  std::vector<Ref<Sprite>> m_coinIconItem, m_coinIconItemHelp;
  std::vector<Ref<Label>> m_lblBingJingNum, m_lblCoinName;
  Ref<Node> m_goGetBing;
  Ref<ClickDad> Btn_GetBingJing, Btn_CloseGetBingJing;
  Ref<Label> LabelIceRule;
  Ref<Node> GetReward_MainBg, rewardParent;
  std::vector<Ref<InnerItemBIC>> ItemBIC;
  Ref<ClickDad> Btn_CloseGetReward;
  FIELDS(EventShop, behind, m_giver, m_lblTitle, m_lblLimitTime, grid, innerItem, m_coinIconItem, m_coinIconItemHelp,
         m_lblBingJingNum, m_lblCoinName, m_goGetBing, Btn_GetBingJing, Btn_CloseGetBingJing, LabelIceRule,
         GetReward_MainBg, rewardParent, ItemBIC, Btn_CloseGetReward)
  OPERATIONS(EventShop, Show, Renew)
};

}  // namespace game
