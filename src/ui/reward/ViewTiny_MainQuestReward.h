// The popup that shows what the player has got. Every feature uses it after a reply that gives something; the items are
// in the player's hands already.
//
//   ViewTiny_MainQuestReward::Instance()->Show(reply->GiveEquips);
//
// A tap closes it, or it goes by itself.
#pragma once

#include <string_view>
#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class ItemPrefab;
struct Equip;
struct zq_QuestItem;

class ViewTiny_MainQuestReward : public IView_Tiny {
 public:
  static Ref<ViewTiny_MainQuestReward> Instance();

  // isType       the title: 1 "received", 2 "take the reward" (without the button as 1), 3 "bought", 4 and 5
  //              (items only) those of purchases, else "quest reward"
  // alpha        dims less of what lies behind
  // show         with the receive button
  // isClickClose stays until it is tapped; else it goes after 1.8 s
  // actOut       runs once after it has closed. What is shown while the popup is still open joins what is there, and
  //              all actions run.
  void Show(const std::vector<Ptr<Equip>>& equips, int isType = 0, bool alpha = false, bool show = false,
            bool isClickClose = false, ActionDefault actOut = {});
  void Show(const std::vector<Ptr<zq_QuestItem>>& m_arrQuestItem, int isType = 0, bool alpha = false, bool show = false,
            bool isClickClose = false, ActionDefault actOut = {});

  bool IsUpPanel = false;  // above the top bar from now on

  void In() override;
  void Out() override;
  void OnTinyEscape() override {}

 protected:
  void OnCreated() override;
  // However it goes, what waits for its end must not wait for ever.
  void OnDestroyed() override { std::exchange(_actOut, {})(); }

 private:
  template <class Item>
  void Add(const std::vector<Ptr<Item>>& items);
  void Present(std::string_view title, bool alpha, bool show, bool isClickClose, ActionDefault actOut);
  void Arrange();
  void PlayStartAnim();
  void ShowCells();
  Routine CloseLater();

  Ref<Label> lbl_Title;
  Ref<Node> m_top, m_bottom;  // with the title and the button, above and below the cells
  Ref<Grid> grid_Rewards;
  Ref<ItemPrefab> RewardPrefab;  // a template
  Ref<ClickDad> m_Receive;
  Ref<Widget> spr_BgLight, texture_Bg;
  Ref<Particles> go_Effect;
  ActionDefault _actOut;
  bool m_isClickClose = false;
  float m_lightHeight = 0, m_bgHeight = 0;  // with one row
  FIELDS(ViewTiny_MainQuestReward, lbl_Title, m_top, m_bottom, grid_Rewards, RewardPrefab, m_Receive, spr_BgLight,
         texture_Bg, go_Effect)
};

}  // namespace game
