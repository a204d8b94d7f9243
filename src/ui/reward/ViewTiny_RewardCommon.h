// A set of rewards in one row below a title and a description, with a button to confirm.
#pragma once

#include <string_view>
#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class IconItem;
struct Equip;

class ViewTiny_RewardCommon : public IView_Tiny {
 public:
  // The texts are those of rewardID with "_Title" and "_Desc"; at the player's 17th catch `failOrWin` follows. `act`
  // runs after the button has closed the window.
  void Init(std::string_view rewardID, const std::vector<Ptr<Equip>>& arrEquips, std::string_view failOrWin,
            ActionDefault act = {});

  void In() override;
  void Out() override;
  void OnTinyEscape() override {}

 private:
  Ref<ClickDad> btnSure;
  Ref<Label> lblTitle, lblDesc;
  Ref<Node> tmParent;
  std::vector<Ref<Node>> arrRewardItem;
  std::vector<Ref<Sprite>> arrRewardStar;
  std::vector<Ref<IconItem>> arrRewardIcon;
  std::vector<Ref<Label>> arrRewardDuring;
  FIELDS(ViewTiny_RewardCommon, btnSure, lblTitle, lblDesc, tmParent, arrRewardItem, arrRewardStar, arrRewardIcon,
         arrRewardDuring)
};

}  // namespace game
